/*
 * Runs several games inside one event, each as a TimedGameEvent with its own setting and record.
 * EventStart prepares the unlock conditions and begins the games that are unlocked and scheduled;
 * IsGameRunning begins the others later, when it is asked about them. Running games are held in
 * one list, through which updates, progress and the end reach them. Their states are copied into
 * the shared record on each save and at the end, so that Run can hand a game its own state back.
 */
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"

#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"
#include "Game/Progress/Events/Screens/MultipleTimedEventsPrefab.h"
#include "Game/Progress/Events/TimedGameEvent.h"

namespace Vardun
{

ENGINE_TYPE(UnlockGameCondition);
ENGINE_TYPE(MultipleTimedEventGameModeDefinition);
ENGINE_TYPE(EventGameData);
ENGINE_TYPE(MultipleEventData);

std::unique_ptr<IEventGame> MultipleTimedEventGameModeDefinition::GetEventGame() const
{
    return std::make_unique<MultipleEventGameMode>(*this);
}

void MultipleEventGameMode::Initialize(IVardunGameContext& context)
{
    EventGameBase::Initialize(context);
    m_Context = &context;
    m_EventVisual = std::make_unique<MultipleTimedEventGameModeVisual>(*this, Definition.EventPrefab, context);
}

void MultipleEventGameMode::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    EventGameBase::EventStart(timedEvent, eventData);
    m_ModeData = ReadRecord<MultipleEventData>(eventData).value_or(MultipleEventData());

    // The conditions must be in place before the first game is looked at, because IsGameUnlocked
    // takes a game without an entry as unlocked.
    for (const auto& [game, conditions] : Definition.GameUnlockConditions)
    {
        m_UnlockConditions.push_back({game, conditions.GetInstance()});
        m_UnlockConditions.back().Conditions.SetContexts(m_Context->GeneralLocator());
    }
    for (const TimedEventSetting* game : Definition.EventGames)
        if (IsGameUnlocked(game->Id()))
            CheckGameScheduleAndRun(*game);
}

bool MultipleEventGameMode::IsGameUnlocked(int gameId) const
{
    // The first entry for the game decides; a second one for the same game is not asked.
    for (const auto& [game, conditions] : m_UnlockConditions)
        if (game && game->Id() == gameId)
            return conditions.IsTrue();
    return true;
}

bool MultipleEventGameMode::IsGameRunning(int gameId)
{
    // A running game is found first, so it goes on even if its conditions no longer hold, and it
    // is not begun twice.
    if (GetGame(gameId))
        return true;
    if (m_IsOver || !IsGameUnlocked(gameId))
        return false;
    const auto setting = std::ranges::find(Definition.EventGames, gameId, &TimedEventSetting::Id);
    return setting != Definition.EventGames.end() && CheckGameScheduleAndRun(**setting);
}

// Does not look whether the game already runs; the caller has to make sure of that, or Run would
// add it a second time.
bool MultipleEventGameMode::CheckGameScheduleAndRun(const TimedEventSetting& setting)
{
    const ScheduleAnswer answer = setting.Schedule->ShouldRun(setting, m_TimeService->Now());
    if (answer.Run)
        Run(setting, answer.ScheduledIn);
    return answer.Run;
}

void MultipleEventGameMode::Run(const TimedEventSetting& setting, Engine::DateTime scheduledIn)
{
    TimedEventData data{.Id = setting.Id()};
    if (const EventGameData* saved = SavedGame(setting.Id()))
    {
        data.Progress = saved->Progress;
        data.EventData = saved->GameData;
    }
    const auto game = std::make_shared<TimedGameEvent>(std::move(data), setting, *m_Context);
    // Begun before it joins the list, so GetGame does not find it until its start is done.
    game->StartEvent(scheduledIn);
    m_RunningGames.push_back(game);
}

std::shared_ptr<TimedGameEvent> MultipleEventGameMode::GetGame(int gameId) const
{
    const auto found = std::ranges::find(m_RunningGames, gameId, &TimedGameEvent::Id);
    return found == m_RunningGames.end() ? nullptr : *found;
}

const TimedEventData* MultipleEventGameMode::GetGameData(int gameId) const
{
    const std::shared_ptr<TimedGameEvent> game = GetGame(gameId);
    // The pointer leads into the game and is good only as long as the game lives; EventFinish lets
    // go of the list's hold on it.
    return game ? &game->GetData() : nullptr;
}

void MultipleEventGameMode::OnUpdate()
{
    for (const std::shared_ptr<TimedGameEvent>& game : m_RunningGames)
        game->OnUpdate();
}

Engine::Task<> MultipleEventGameMode::StartGame()
{
    // The choice is used up here, so another StartGame without SetGameId plays nothing and just
    // finishes. The local pointer keeps the game alive through the wait, even if the festival ends
    // and clears the list meanwhile.
    if (const std::shared_ptr<TimedGameEvent> game = std::exchange(m_CurrentGame, nullptr))
        co_await game->StartGame();
    GameFinished();
}

/// A game that was played and has not run since the last start is owed its end, too: that is when it pays.
void MultipleEventGameMode::EventFinish()
{
    // Set first, so that IsGameRunning begins no further game from here on.
    m_IsOver = true;
    for (const TimedEventSetting* setting : Definition.EventGames)
        if (SavedGame(setting->Id()) && !GetGame(setting->Id()))
            Run(*setting, m_Event->ScheduledIn());

    std::ranges::for_each(m_RunningGames, &TimedGameEvent::EventFinished);
    // Must come before the list is cleared, since only running games are noted; a later SaveData
    // then still writes their last state.
    NoteGames();
    m_RunningGames.clear();
}

EventGameData* MultipleEventGameMode::SavedGame(int gameId)
{
    const auto found = std::ranges::find(m_ModeData.GamesData, gameId, &EventGameData::GameId);
    return found == m_ModeData.GamesData.end() ? nullptr : &*found;
}

void MultipleEventGameMode::NoteGames()
{
    // Records of games that do not run stay as they are. With records for games 3 and 7 and only 7
    // and 9 running, 3 is kept, 7 is overwritten and 9 is added.
    for (const std::shared_ptr<TimedGameEvent>& game : m_RunningGames)
    {
        EventGameData* saved = SavedGame(game->Id());
        if (!saved)
            saved = &m_ModeData.GamesData.emplace_back();
        *saved = {game->Id(), game->GetData().EventData, game->GameProgress()};
    }
}

void MultipleEventGameMode::SaveData(TimedEventData& data)
{
    NoteGames();
    data.EventData = Engine::Json::Write(m_ModeData);
}

}
