/*
 * Shows the booths of a festival and, for towers and intervals, the detail that opens from them. A
 * plain booth reports a click at once with its game's id. A booth with a detail opens that first,
 * and reports only when the detail itself is clicked. SetEvent is the way in for new state: it
 * stores the event, refreshes the progress and decides whether the detail stays open.
 */
#include "Game/Progress/Events/Screens/TimedEventViews.h"

#include "Engine/Text/Format.h"
#include "Game/Core/Widgets/Fillers.h"
#include "Game/Core/Widgets/Toggles.h"
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"
#include "Game/Progress/Events/Modes/MapGameModes.h"
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"
#include "Game/Progress/Events/Screens/IntervalBattleGameModePrefab.h"
#include "Game/Progress/Events/Screens/TowerBattleGameModeVisualPrefab.h"
#include "Game/Progress/Events/TimedEventSetting.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventView);
ENGINE_TYPE(MapEventView);
ENGINE_TYPE(DetailEventView);
ENGINE_TYPE(TowerEventView);
ENGINE_TYPE(IntervalEventView);

void TimedEventView::Click()
{
    // Needs SetGameDefinition to have been called, since the id comes from the settings.
    OnClick(m_EventSettings->Id());
}

void TimedEventView::SetGameDefinition(const TimedEventSetting& setting)
{
    m_EventSettings = &setting;
    Name->SetText(setting.EventName());
}

void TimedEventView::SetLocked(bool isLocked)
{
    LockedToggle->SetValue(isLocked);
}

void TimedEventView::SetRunning(bool isRunning)
{
    RunningToggle->SetValue(isRunning);
}

void TimedEventView::UpdateUnlockTime(Engine::TimeSpan span)
{
    if (Timer)
        m_Countdown.Show(*Timer, span);
}

void TimedEventView::ShowProgress(float share, const std::string& text)
{
    ProgressFill->fillAmount = share;
    Progress->SetText(text);
}

void MapEventView::SetEvent(ITimedEvent& event)
{
    TimedEventView::SetEvent(event);
    // With an event of another mode the progress stays as it was.
    if (const auto* game = Game<MapGameMode>())
    {
        const float progress = game->Map().Instance().Progress();
        ShowProgress(progress, Engine::Format("{0:P0}", progress));
    }
}

// Booths with a detail.

void DetailEventView::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Detail().OnClick.Add(this, &DetailEventView::HandleDetailClick);
}

void DetailEventView::Click()
{
    // The detail needs the game's mode, which is known only once there is an event, so it is set
    // up on the first click that finds one. Until then a click has no effect, and Event() below is
    // never null.
    if (!m_DetailInitialised)
        m_DetailInitialised = InitializeDetail(*m_Context);
    if (!m_DetailInitialised)
        return;
    Detail().Owner().SetActive(true);
    Detail().Setup(*Event());
}

void DetailEventView::HandleDetailClick()
{
    m_IsPlaying = true;
    // The base version is named on purpose: a plain Click() would open the detail again instead of
    // reporting the game.
    TimedEventView::Click();
}

void DetailEventView::SetEvent(ITimedEvent& event)
{
    TimedEventView::SetEvent(event);
    // The flag is used up here: the first SetEvent after a click in the detail opens it again, the
    // next one closes it. The base call must come before, as Click works with the stored event.
    if (std::exchange(m_IsPlaying, false))
        Click();
    else
        DetailClose();
}

void TowerEventView::SetEvent(ITimedEvent& event)
{
    DetailEventView::SetEvent(event);
    if (const auto* game = Game<TowerBattleGameMode>())
        ShowProgress(static_cast<float>(game->CurrentRank()) / static_cast<float>(game->BattleCount()),
                     Engine::Format("{0} / {1}", game->CurrentRank(), game->BattleCount()));
}

EventVisualPrefab& TowerEventView::Detail() const
{
    return *TowerDetail;
}

bool TowerEventView::InitializeDetail(IVardunGameContext& context)
{
    auto* game = Game<TowerBattleGameMode>();
    if (game)
        TowerDetail->Initialize(context, *game);
    // False lets Click try again next time.
    return game != nullptr;
}

void IntervalEventView::SetEvent(ITimedEvent& event)
{
    DetailEventView::SetEvent(event);
    // 2 of 8 intervals completed give a fill of 0.25 and the text "2 / 8".
    if (const auto* game = Game<IntervalBattleGameMode>())
        ShowProgress(static_cast<float>(game->CompletedIntervalCount()) / static_cast<float>(game->IntervalCount()),
                     Engine::Format("{0} / {1}", game->CompletedIntervalCount(), game->IntervalCount()));
}

EventVisualPrefab& IntervalEventView::Detail() const
{
    return *IntervalDetail;
}

bool IntervalEventView::InitializeDetail(IVardunGameContext& context)
{
    auto* game = Game<IntervalBattleGameMode>();
    if (game)
        IntervalDetail->Initialize(context, *game);
    return game != nullptr;
}

}
