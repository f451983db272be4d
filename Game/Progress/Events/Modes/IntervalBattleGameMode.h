#pragma once

#include "Game/Progress/Events/Modes/EventGameBase.h"
#include "Game/Progress/Events/Modes/IntervalBattleSettings.h"

namespace Vardun
{

class IScreenHolderLocator;

struct IntervalBattles
{
    std::vector<std::optional<bool>> Battles; // won; a record cannot hold a list of plain bools
};
BOOST_DESCRIBE_STRUCT(IntervalBattles, (), (Battles))

struct IntervalBattleId
{
    int IntervalIndex = 0;
    int BattleIndex = 0;

    bool operator==(const IntervalBattleId&) const = default;
};
BOOST_DESCRIBE_STRUCT(IntervalBattleId, (), (IntervalIndex, BattleIndex))

struct IntervalBattleData
{
    Orlamet::SerializableTimeSpan BattleInterval;
    int Seed = 0;
    float GeneratedScore = -1.0f; // of the player's army when the event began
    int CurrentInterval = 0;
    int IntervalCount = 0;
    std::vector<Vardun::IntervalBattles> IntervalBattles;
    std::vector<int> CompletedIntervals;
    std::vector<IntervalBattleId> UnlockedIntevals; // paid for
    int FinalRankPaid = 0;
    PlayerStanding Player; // when the event began
};
BOOST_DESCRIBE_STRUCT(IntervalBattleData, (),
                      (BattleInterval, Seed, GeneratedScore, CurrentInterval, IntervalCount, IntervalBattles,
                       CompletedIntervals, UnlockedIntevals, FinalRankPaid, Player))

/// A few battles in each interval, fought in turn; one that was missed can be unlocked for a price. Wins bring chests,
/// and the completed intervals one more when the event ends.
class IntervalBattleGameMode final : public IntervalBasedGameMode
{
public:
    explicit IntervalBattleGameMode(const IntervalBattleGameModeDefinition& definition) : Definition(definition) {}

    const IntervalBattleGameModeDefinition& Definition;

    int IntervalCount() const override { return m_ModeData.IntervalCount; }
    int CompletedIntervalCount() const { return static_cast<int>(m_ModeData.CompletedIntervals.size()); }
    const IntervalBattleSetup& Setup() const { return *m_Setup; }
    const BattleEnvironmentSetup& Environment() const { return *m_Environment; }
    const std::vector<GeneratedOpponent>& Opponents(int interval) const;

    std::vector<bool> GetIntervalBattleResults(int interval) const;
    int GetBattlesCompletedInInterval(int interval) const;
    /// It has its turn, is won or was paid for.
    bool IsIntervalBattleUnlocked(int interval, int battle) const;
    /// What the end of the event would bring now, or none.
    const RankReachedRewards* GetFinalReward() const;

    /// Asks the player whether he will pay.
    Engine::Task<> UnlockBattle(int interval, int battle);
    /// Chooses the battle of the next `StartGame`; without it, that is the one whose turn it is.
    void SetupGame(int interval, int battle) { m_GameSetup = {interval, battle}; }

    void Initialize(IVardunGameContext& context) override;
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    Engine::Task<> StartGame() override;
    void EventFinish() override;
    void SaveData(TimedEventData& data) override;

private:
    void SetupOpponents();
    void FitRecordToSetup();
    /// The first of the current interval that is not won; beyond the last when all are.
    int CurrentBattle() const;
    bool IsWon(IntervalBattleId battle) const;
    bool IsCompleted(int interval) const;
    /// What winning it now would bring, or none. One that was won before brings nothing.
    const VardunRewardChest* ChestOf(IntervalBattleId battle) const;
    void NoteWin(IntervalBattleId battle);

    EventBattles m_Battles;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IntervalBattleData m_ModeData;
    std::shared_ptr<const IntervalBattleSetup> m_Setup;
    std::shared_ptr<BattleEnvironmentSetup> m_Environment;
    std::vector<std::vector<GeneratedOpponent>> m_Oponents;
    std::optional<IntervalBattleId> m_GameSetup;
};

}
