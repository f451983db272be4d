/*
 * Two steps that play on the dungeon's entrance screen. Both let the base class wait for that
 * screen and then look at its unlock button, which is inactive when there is nothing to unlock.
 * They take over the overlay for their hint, wait for the tap, and in the end close the screen.
 */
#include "Game/Tutorials/Map/DungeonSteps.h"

#include "Game/Core/Currencies/Screens/CurrencyViews.h"

namespace Vardun
{

Engine::Task<> IntroduceKeyOnEnterScreen::OnStartAsync()
{
    co_await WaitForScreen::OnStartAsync();
    const Engine::SceneObject& unlock = Awaited().UnlockButton().Owner();
    // With the button inactive there is no price to explain, and the screen is closed without a
    // word.
    if (unlock.IsActiveInScene())
    {
        const Engine::SceneObject& price = unlock.GetBelow<CurrencyChangeView>()->Owner();
        m_TutorialOverlay->SetTarget(*price.Get<Engine::UIPlace>());
        SetHint(price);
        co_await m_TutorialOverlay->WaitForAnyClick();
        m_TutorialOverlay->Default();
    }
    co_await Screens().Close(DungeonEnterScreen::ID).WaitForFinish();
}

Engine::Task<> EnterDungeonStep::OnStartAsync()
{
    co_await WaitForScreen::OnStartAsync();
    m_TutorialOverlay->SetAlpha(0.4f);
    co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    Engine::SceneObject& unlock = Awaited().UnlockButton().Owner();
    if (!unlock.IsActiveInScene())
        co_return Complete(); // it is open already
    SetTarget(*unlock.Get<Engine::UIPlace>());
    ShowGuide();
    SetHint(unlock);
    co_await m_TutorialOverlay->WaitForTargetClick();
    m_TutorialOverlay->Default();
    ClickOn(unlock);
    // The step completes right after the press; the last word and the closing below still run
    // after that.
    Complete();
    co_await Awaited().WaitForHide();

    m_TutorialOverlay->SetAlpha(m_Tutorial->BackgroundAlpha());
    m_TutorialOverlay->WithHint().WithAvatar(Avatar::Ranger).WithText(m_LastWord.Description.Text);
    // Drops the tap on the unlock button, so that it cannot also dismiss the last word.
    m_TutorialOverlay->InvalidateLastClick();
    co_await m_TutorialOverlay->WaitForAnyClick();
    co_await Screens().Close(DungeonEnterScreen::ID).WaitForFinish();
}

}
