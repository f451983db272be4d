#pragma once

#include <deque>

#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/InputBlocker.h"
#include "Packages/Screens/ScreenLoaders.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IInitializeWithContextAsync.h"

namespace Orlamet
{

class ScreenItem;
class ScreenLoadingOverlay;

/// The screen holder without the context that its screens are initialised with.
class ScreenHolderBase : public Engine::Component, public IScreenHolder, public IApplicationState
{
public:
    Engine::UIPlace& GetTransform() const override { return *m_ScreenRootTransform; }
    Screen* GetTopOnStack() const override;
    std::vector<const Engine::Type*> GetStackToBe() const override;
    using IScreenHolder::Close;
    using IScreenHolder::CloseUntil;
    CloseScreenOperation Close(const Engine::Type& screenType) override;
    CloseScreenOperation CloseUntil(const Engine::Type& screenType, bool fast) override;
    void Hold(float seconds) override;
    void SetBackAction(bool enabled) override { m_BackActionEnabled = enabled; }
    void RegisterTransparency(IScreenTransparency& receiver) override;
    void UnregisterTransparency(IScreenTransparency& receiver) override;

    /// Hides the visible screens until the game comes back.
    void ApplicationPause(bool paused) override;
    void ApplicationFocus(bool hasFocus) override {}

protected:
    /// Before anything is shown.
    void SetUp(std::unique_ptr<IScreenLoader> screenLoader) { m_ScreenLoader = std::move(screenLoader); }
    void SetLoadingOverlay(ScreenLoadingOverlay& overlay);

    /// Something was to be closed while there was only one screen.
    virtual void OnCloseLastScreen() = 0;
    /// `fromScreen` is none when there was no other screen before.
    virtual void OnTopScreenChanged(const Engine::Type* fromScreen, const Engine::Type& newTopScreen) = 0;
    virtual void OnScreenClosed(const Engine::Type& closedScreen, const Engine::Type& topScreen) = 0;

    virtual Engine::Task<> InitializeWithContext(Engine::Component& part) = 0;

    void EachFrame() override;
    void Destroyed() override { Shutdown(); }

private:
    friend class ScreenItem;

    IScreenLoader& Loader() const { return *m_ScreenLoader; }
    Screen* FindOnStack(const Engine::Type& screenType, bool onlyTopPosition) const override;
    ScreenOperationBase ShowScreen(const Engine::Type& screenType, std::unique_ptr<IScreenData> data,
                                   bool addOnTop) override;

    ScreenItem& ItemOf(const Engine::Type& screenType);
    ScreenItem* Top() const { return m_ScreenStack.empty() ? nullptr : m_ScreenStack.back(); }
    ScreenItem& AtPosition(int fromTop) const;
    /// From the top; -1 when it is not there.
    int PositionOf(const Engine::Type& screenType) const;

    std::shared_ptr<ScreenRequest> Enqueue(std::shared_ptr<ScreenRequest> request);
    Engine::Task<> ProcessOperationQueue();
    Engine::Task<> ProcessShow(ScreenRequest& request);
    Engine::Task<> BringUp(ScreenItem& item, bool addOnTop);
    void TakeBack(ScreenItem& item);
    Engine::Task<> ProcessClose(const Engine::Type& screenType);
    Engine::Task<> ProcessCloseUntil(const Engine::Type& screenType, bool fast);
    Engine::Task<> CloseScreenAt(int fromTop);

    /// Draws the stack in its order, with the screen that goes on top of it.
    void Arrange(ScreenItem* leaving = nullptr) const;
    /// Shows and hides what is below the top.
    void SetScreenTransparency();
    void ProcessTransparency();
    void Shutdown();

    Engine::Ref<Engine::UIPlace> m_ScreenRootTransform;

    std::unique_ptr<IScreenLoader> m_ScreenLoader;
    std::vector<ScreenItem*> m_Items;                              // in the order in which they were first asked for
    std::vector<ScreenItem*> m_ScreenStack;                        // the last one is on top
    std::deque<std::shared_ptr<ScreenRequest>> m_ScreenOperations; // the first one is under way
    std::vector<IScreenTransparency*> m_TransparencyReceivers;
    Engine::Ref<ScreenLoadingOverlay> m_Loading;
    InputBlocker m_InputBlocker;
    bool m_ProcessIsRunning = false;
    bool m_TransparentStack = true;
    bool m_BackActionEnabled = true;
    bool m_WasPaused = false;
    bool m_IsShutDown = false;

    BOOST_DESCRIBE_CLASS(ScreenHolderBase, (Engine::Component), (), (), (m_ScreenRootTransform))
};

/// Holds the stack of screens. The game derives its own from it.
template <class TContext>
class ScreenHolder : public ScreenHolderBase
{
protected:
    void SetUp(TContext& sceneContext, std::unique_ptr<IScreenLoader> screenLoader)
    {
        m_Context = &sceneContext;
        ScreenHolderBase::SetUp(std::move(screenLoader));
    }

private:
    Engine::Task<> InitializeWithContext(Engine::Component& part) override
    {
        if (auto* initializable = dynamic_cast<IInitializable<TContext>*>(&part))
            initializable->Initialize(*m_Context);
        else if (auto* waiting = dynamic_cast<IInitializeWithContextAsync<TContext>*>(&part))
            return waiting->Initialize(*m_Context);
        else if constexpr (std::derived_from<TContext, IGameContext>)
            if (auto* general = dynamic_cast<IInitializable<IGameContext>*>(&part))
                general->Initialize(*m_Context);
        return {};
    }

    TContext* m_Context = nullptr;

    BOOST_DESCRIBE_CLASS(ScreenHolder, (ScreenHolderBase), (), (), ())
};

}
