#include "Game/Progress/Events/Screens/TimedEventPopup.h"

#include "Engine/Input/Input.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Shop/Screens/EventShopPanel.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"
#include "Game/Progress/Events/Screens/EventVisualPrefab.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventPopup);

namespace
{

std::vector<const TimedEventSpecialOfferSettings*> OffersOf(const TimedEventGameModeDefinition& game)
{
    if (const auto* festival = dynamic_cast<const MultipleTimedEventGameModeDefinition*>(&game))
        return festival->SpecialOfferSettings;
    if (const auto* mode = dynamic_cast<const ISpecialOfferEventGameMode*>(&game); mode && mode->SpecialOffersSetup())
        return {mode->SpecialOffersSetup()};
    return {};
}

std::vector<const TimedEventShopSettings*> ShopsOf(const TimedEventGameModeDefinition& game)
{
    if (const auto* mode = dynamic_cast<const IShopEventGameMode*>(&game))
        return mode->EventShopSettings();
    return {};
}

}

void TimedEventPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_EventSystem, m_Tutorials);
}

void TimedEventPopup::SetEvent(std::shared_ptr<ITimedEvent> event)
{
    m_GameEvent = std::move(event);
    if (Name)
        Name->SetText(m_GameEvent->EventName());

    const TimedEventGameModeDefinition& game = *m_EventSystem->GetSettings(m_GameEvent->Id())->GameDefinition;
    ShopPopup->SetupEventShop(OffersOf(game), ShopsOf(game));
}

Engine::Task<> TimedEventPopup::OnSetupBeforeShow(std::shared_ptr<ITimedEvent> event)
{
    SetEvent(std::move(event));
    TimerObject->SetActive(!m_GameEvent->Finished());
    FinishedObject->SetActive(m_GameEvent->Finished());
    m_Countdown.Show(*Timer, m_GameEvent->TimeRemaining());

    if (m_VisualPrefab)
        m_VisualPrefab->OnClick.Remove(this, &TimedEventPopup::HandleClick);
    m_VisualPrefab = &m_GameEvent->EventVisual().UpdateEventVisual(*PrefabParent, *m_GameEvent);
    m_VisualPrefab->OnClick.Add(this, &TimedEventPopup::HandleClick);
    m_EventActive = true;
    return {};
}

void TimedEventPopup::OnShow(bool)
{
    m_VisualPrefab->OnShow();
    ShopPopup->Shown();
}

void TimedEventPopup::OnUpdate(float, bool isTopScreen)
{
    if (!TimerObject->IsActive())
        return;
    m_Countdown.Show(*Timer, m_GameEvent->TimeRemaining());
    if (isTopScreen && m_GameEvent->Finished()) // a command brings it back, with what has come of the event
    {
        TimerObject->SetActive(false);
        CloseScreen();
    }
}

void TimedEventPopup::OnHide(bool, bool)
{
    if (Owner().IsDoomedInScene())
        return; // the game ends, and its services with it
    m_VisualPrefab->OnHide();
    ShopPopup->Hidden();
}

/// A question or the shop's details over it do not end the visit; one of the main screens does.
void TimedEventPopup::OnStackChange(bool visible, int stackPositionFromTop)
{
    if (visible || stackPositionFromTop == 0 || m_GameActive || Owner().IsDoomedInScene())
        return;
    if (dynamic_cast<INavigationScreenView*>(m_ScreenHolder->GetTopOnStack()))
        CloseScreen();
}

void TimedEventPopup::OnCleanUp()
{
    if (Owner().IsDoomedInScene())
        return;
    ShopPopup->Hide();
    if (!m_GameActive)
        m_EventActive = false;
    if (m_GameEvent->Finished())
        DestroyChildren(*PrefabParent);
}

Engine::Task<> TimedEventPopup::WaitForExit()
{
    while (m_EventActive)
        co_await Engine::NextFrame();
}

void TimedEventPopup::EventExit()
{
    m_EventActive = false;
    CloseScreen();
}

void TimedEventPopup::HandleClick()
{
    auto event = std::dynamic_pointer_cast<IGameEvent>(m_GameEvent);
    if (event && !m_GameActive && !event->Finished())
        Play(std::move(event)).Forget();
}

Engine::Task<> TimedEventPopup::Play(std::shared_ptr<IGameEvent> event)
{
    m_GameActive = true;
    bool comesBack = false;
    try
    {
        // The game's screen comes first: were home on top for a moment, all that waits for it would push in between.
        const Engine::Task<> game = event->StartGame();
        co_await m_ScreenHolder->Close(ID).WaitForFinish();
        co_await game;
        HandleGameFinished(*event);
        if (event->Finished())
            m_EventSystem->FinishEvent(event); // it has waited for the game
        comesBack = co_await IsHomeAgain() && !event->Finished();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<TimedEventPopup>().Error("The game of event ", event->Id(), " has failed: ", error.what());
    }

    m_GameActive = false;
    m_EventActive = comesBack;
    if (comesBack)
        m_ScreenHolder->Show(ID, event);
}

Engine::Task<bool> TimedEventPopup::IsHomeAgain()
{
    bool wasLedAway = false; // by a lesson, and not of his own will
    while (true)
    {
        {
            // Requests are carried out in turn: when this idle one is over, so are all that the game and its rewards
            // made. Nothing that he taps at home may add one.
            const Engine::InputBlock block;
            co_await Engine::NextFrame();
            co_await m_ScreenHolder->Close(CombatFinishedPopup::ID).WaitForFinish();
        }
        Orlamet::Screen* top = m_ScreenHolder->GetTopOnStack();
        if (m_Tutorials->IsTutorialRunning())
        {
            co_await Engine::WaitUntil([this] { return !m_Tutorials->IsTutorialRunning(); });
            wasLedAway = true;
        }
        else if (dynamic_cast<BattleScreen*>(top))
            co_return true;
        else if (dynamic_cast<INavigationScreenView*>(top) && !std::exchange(wasLedAway, false))
            co_return false;
        else
            co_await top->WaitForHide(); // a reward, an offer, the end of another event
    }
}

void TimedEventPopup::HandleGameFinished(IGameEvent& gameEvent)
{
    Orlamet::Messages::Publish(ChannelId::TimedEvents::EVENT_GAME_FINISHED, gameEvent);
}

}
