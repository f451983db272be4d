#pragma once

#include "Game/Progress/Events/Modes/EventGameBase.h"
#include "Game/Progress/Events/TimedEventSetting.h"

namespace Vardun
{

class TimedGameEvent;

struct UnlockGameCondition
{
    const TimedEventSetting* Game = nullptr;
    ConditionCollection Conditions;
};
BOOST_DESCRIBE_STRUCT(UnlockGameCondition, (), (Game, Conditions))

/// Several games, each an event of its own, with one shop.
class MultipleTimedEventGameModeDefinition final : public TimedEventGameModeDefinition, public IShopEventGameMode
{
public:
    std::vector<const TimedEventSetting*> EventGames; // their own conditions are not asked
    std::vector<UnlockGameCondition> GameUnlockConditions;
    std::string EventPrefab; // the path of its template
    std::vector<const TimedEventShopSettings*> ShopSettings;
    std::vector<const TimedEventSpecialOfferSettings*> SpecialOfferSettings; // those that its shop shows

    std::unique_ptr<IEventGame> GetEventGame() const override;
    const std::vector<const TimedEventShopSettings*>& EventShopSettings() const override { return ShopSettings; }

private:
    void CheckFields() override { std::erase(EventGames, nullptr); }

    BOOST_DESCRIBE_CLASS(MultipleTimedEventGameModeDefinition, (TimedEventGameModeDefinition),
                         (EventGames, GameUnlockConditions, EventPrefab, ShopSettings, SpecialOfferSettings), (), ())
};

struct EventGameData
{
    int GameId = 0;
    std::string GameData; // the record of that game, as JSON
    float Progress = 0.0f;
};
BOOST_DESCRIBE_STRUCT(EventGameData, (), (GameId, GameData, Progress))

struct MultipleEventData
{
    std::vector<EventGameData> GamesData;
};
BOOST_DESCRIBE_STRUCT(MultipleEventData, (), (GamesData))

/// A festival. Each of its games begins once it is unlocked and its own schedule runs; all end with the festival.
class MultipleEventGameMode final : public EventGameBase
{
public:
    explicit MultipleEventGameMode(const MultipleTimedEventGameModeDefinition& definition) : Definition(definition) {}

    const MultipleTimedEventGameModeDefinition& Definition;

    bool IsGameUnlocked(int gameId) const;
    /// Begins it, if its time has come.
    bool IsGameRunning(int gameId);
    /// Both are none when it does not run.
    std::shared_ptr<TimedGameEvent> GetGame(int gameId) const;
    const TimedEventData* GetGameData(int gameId) const;
    /// Chooses the game of the next `StartGame`.
    void SetGameId(int gameId) { m_CurrentGame = GetGame(gameId); }

    void Initialize(IVardunGameContext& context) override;
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    void OnUpdate() override;
    Engine::Task<> StartGame() override;
    void EventFinish() override;
    void SaveData(TimedEventData& data) override;

private:
    bool CheckGameScheduleAndRun(const TimedEventSetting& setting);
    void Run(const TimedEventSetting& setting, Engine::DateTime scheduledIn);
    EventGameData* SavedGame(int gameId);
    void NoteGames();

    IVardunGameContext* m_Context = nullptr;
    MultipleEventData m_ModeData;
    std::vector<UnlockGameCondition> m_UnlockConditions; // live ones
    std::vector<std::shared_ptr<TimedGameEvent>> m_RunningGames;
    std::shared_ptr<TimedGameEvent> m_CurrentGame;
    bool m_IsOver = false;
};

}
