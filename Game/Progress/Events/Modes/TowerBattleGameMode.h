#pragma once

#include "Game/Progress/Events/Modes/EventGameBase.h"
#include "Game/Progress/Events/Modes/TowerBattleSettings.h"

namespace Vardun
{

struct TowerData
{
    int Seed = 0;
    float GeneratedScore = -1.0f; // of the player's army when the event began
    int BattleIndex = 0;          // floors won
    PlayerStanding Player;        // when the event began
};
BOOST_DESCRIBE_STRUCT(TowerData, (), (Seed, GeneratedScore, BattleIndex, Player))

/// A row of opponents, beaten one after the other; some floors hold a chest. A lost battle changes nothing.
class TowerBattleGameMode final : public EventGameBase
{
public:
    explicit TowerBattleGameMode(const TowerBattleGameModeDefinition& definition) : Definition(definition) {}

    const TowerBattleGameModeDefinition& Definition;

    const TowerBattleSetup& TowerSetup() const { return *m_TowerSetup; }
    /// None after the event.
    const std::vector<GeneratedOpponent>& Oponents() const { return m_Oponents; }
    int BattleCount() const { return static_cast<int>(m_TowerSetup->OponentsSetups.size()); }
    /// The floor to fight for, from 0; `BattleCount` at the top.
    int CurrentRank() const { return m_ModeData.BattleIndex; }
    const BattleEnvironmentSetup& Environment() const { return *m_Environment; }

    void Initialize(IVardunGameContext& context) override;
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    Engine::Task<> StartGame() override;
    void EventFinish() override { m_Oponents.clear(); }
    void SaveData(TimedEventData& data) override;

private:
    void SetupOpponents();
    const VardunRewardChest* NextChest() const { return ChestForRank(m_TowerSetup->Rewards, CurrentRank() + 1); }
    Engine::Task<> BattleFinished(BattleResult result);

    EventBattles m_Battles;
    TowerData m_ModeData;
    std::shared_ptr<const TowerBattleSetup> m_TowerSetup;
    std::shared_ptr<BattleEnvironmentSetup> m_Environment;
    std::vector<GeneratedOpponent> m_Oponents;
};

}
