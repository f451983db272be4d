#pragma once

#include <any>
#include <functional>

#include "Engine/Tasks/Task.h"
#include "Engine/UI/Image.h"
#include "Packages/Legacy/Screens/IScreenManager.h"
#include "Packages/Legacy/Screens/ScreenComponentsLayout.h"

namespace Orlamet::Legacy
{

/// The fact that makes a class a view of the manager:
///     ENGINE_FACT(ShopView, (ViewAttribute{"Templates/Shop"}));
struct ViewAttribute
{
    std::string PrefabPath;
    bool IsPopup = false;
    bool HideScreensUnder = false;
    int LoadOrder = 0;
};

/// The base of what views are shown with.
struct ScreenInitParams
{
    virtual ~ScreenInitParams() = default;
};

class ScreenInitException : public std::invalid_argument
{
public:
    using std::invalid_argument::invalid_argument;
};

class IScreenView
{
public:
    virtual ~IScreenView() = default;
};

/// A screen or popup of the ScreenManager. A class that overrides `FirstFrame` calls it here, too.
class ScreenView : public Engine::Component, public IScreenView
{
public:
    using Params = std::shared_ptr<const ScreenInitParams>;

    Engine::Event<ScreenView&> OnBackClick;

    void SetScreenManager(IScreenManager& manager) { m_ScreenManager = &manager; }
    bool HasScreenManager() const { return static_cast<bool>(m_ScreenManager); }
    virtual bool IsPopup() const { return false; }
    virtual void OnCreate() {}
    virtual void OnOpen() {}
    virtual void OnClose() {}
    virtual void Back() { OnBackClick(*this); }
    virtual void OptionsClick() {}

    /// Leads to `Init`: at once, or two frames after the view's first.
    void InitScreen(Params initParams);
    void InitScreen(std::vector<std::any> initParams);
    void EnsureAfterStartRun(std::function<void()> action);

    /// The picture on its own object, if it has one.
    Engine::Image* Background();
    void SetBackground(const Engine::Image* other);
    /// Fills the background with a blurred picture of the screen: a new one, or the one taken last.
    virtual Engine::Task<Engine::Image*> RenderBackground(bool render);

    template <class T>
    T* GetScreenComponent() const
    {
        return m_ScreenLayout ? m_ScreenLayout->GetScreenComponent<T>() : nullptr;
    }
    template <class T>
    T* GetScreenComponent(std::string_view componentName) const
    {
        return m_ScreenLayout ? m_ScreenLayout->GetScreenComponent<T>(componentName) : nullptr;
    }

    /// Throws ScreenInitException when they are something else, or none.
    template <class T>
    static const T& CheckParams(const ScreenInitParams* initParams)
    {
        if (const auto* fitting = dynamic_cast<const T*>(initParams))
            return *fitting;
        ThrowWrongParams(typeid(T), initParams);
    }

    void FirstFrame() override;

protected:
    virtual void Init(const ScreenInitParams* initParams) {}
    virtual void Init(const std::vector<std::any>& initParams) {}
    IScreenManager& Manager() const { return *m_ScreenManager; }

private:
    [[noreturn]] static void ThrowWrongParams(const std::type_info& wanted, const ScreenInitParams* found);
    void InitializeComponents();
    Engine::Task<> RunStartExecutions();

    Engine::Ref<Engine::Image> m_BackgroundImage;
    Engine::Ref<ScreenComponentsLayout> m_ScreenLayout;

    Engine::Ref<IScreenManager> m_ScreenManager;
    std::shared_ptr<const Engine::Sprite> m_Screenshot; // lives as long as the background shows it
    std::shared_ptr<Engine::Material> m_ShaderedMaterial;
    std::vector<std::function<void()>> m_StartExecutions;
    bool m_Started = false;

    BOOST_DESCRIBE_CLASS(ScreenView, (Engine::Component), (Back, OptionsClick), (), (m_BackgroundImage, m_ScreenLayout))
};

}
