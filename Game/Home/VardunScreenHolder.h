#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Packages/Screens/ScreenHolder.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ICommandService;

/// The screens of the game.
class VardunScreenHolder final : public Orlamet::ScreenHolder<IVardunGameContext>,
                                 public Orlamet::IInitializable<IVardunGameContext>,
                                 public virtual Orlamet::IService,
                                 public IScreenChange
{
public:
    void Initialize(IVardunGameContext& context) override;
    /// The screens stay until the scene goes.
    void DeInitialize() override {}

    /// Ends when the home screen is there, and fails when it cannot be shown.
    Engine::Task<> ShowFirstScreen();

    /// Keeps the player from doing anything, whatever happens on the stack.
    void SetInputBlocker(bool active) { m_InputBlocker.SetBlocker(active); }

private:
    void OnCloseLastScreen() override {}
    /// Tells the command service first, then everybody else.
    void OnTopScreenChanged(const Engine::Type* fromScreen, const Engine::Type& newTopScreen) override;
    void OnScreenClosed(const Engine::Type& closedScreen, const Engine::Type& topScreen) override {}

    Orlamet::InputBlocker m_InputBlocker;
    ICommandService* m_CommandService = nullptr;

    BOOST_DESCRIBE_CLASS(VardunScreenHolder, (Orlamet::ScreenHolder<IVardunGameContext>), (), (), ())
};

}
