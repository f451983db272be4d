/*
 * Runs a tower of battles that are fought one after another, each win moving the player on to the
 * next. EventStart restores the record or draws a new seed, then builds the environment and all
 * opponents from that seed. StartGame prepares and fights the current battle, and BattleFinished
 * moves the index on and concludes with the chest. SaveData stores the seed, the index and the
 * player's values, not the opponents.
 */
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Progress/Events/Screens/TowerBattleGameModeVisualPrefab.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Vardun
{

ENGINE_TYPE(TowerData);

void TowerBattleGameMode::Initialize(IVardunGameContext& context)
{
    EventGameBase::Initialize(context);
    m_Battles.Initialize(context.ServiceLocator());
    m_EventVisual = std::make_unique<TowerGamePrefabVisual>(*this, Definition.EventMapVisualPrefab, context);
}

void TowerBattleGameMode::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    EventGameBase::EventStart(timedEvent, eventData);
    const std::optional<TowerData> saved = ReadRecord<TowerData>(eventData);
    m_ModeData = saved ? *saved : TowerData{.Seed = NewSeed()};
    SetupOpponents();
    // The upper end is the count itself and not the last index, so a tower that is fully won stays
    // so. With 10 battles, a saved 12 becomes 10.
    m_ModeData.BattleIndex = std::clamp(m_ModeData.BattleIndex, 0, BattleCount());
}

void TowerBattleGameMode::SetupOpponents()
{
    const TowerBattleSettings& settings = *Definition.ModeSetup;
    // The environment and the opponents draw from this one generator in turn. The same seed gives
    // the same tower after a restart only while the order of the draws is kept.
    Orlamet::SeedRandom random(m_ModeData.Seed);
    m_Environment = settings.DrawEnvironment(random);
    m_Environment->Unitbuffs = settings.UnitBuffs;

    EnsureScore(m_ModeData.GeneratedScore, *m_Environment);
    m_Battles.EnsureStanding(m_ModeData.Player);
    m_TowerSetup = settings.BattleSetup->GetSettings(m_ModeData.GeneratedScore);
    m_Oponents = m_Battles.MakeOpponents(m_TowerSetup->OponentsSetups, m_ModeData.Player, random, *m_Environment);
}

Engine::Task<> TowerBattleGameMode::StartGame()
{
    // With no opponent left, nothing is started or finished.
    if (CurrentRank() >= std::ssize(m_Oponents))
        co_return;

    const GeneratedOpponent& opponent = m_Oponents[static_cast<std::size_t>(CurrentRank())];
    if (auto setup = co_await m_Battles.Prepare(opponent, *m_Environment, m_Event->Id(), NextChest()))
    {
        GameStarted();
        co_await BattleFinished(co_await m_Battles.Fight(std::move(*setup)));
    }
    // Also reached when Prepare yields no setup; the index then stays, and the same battle comes
    // next time.
    GameFinished();
}

Engine::Task<> TowerBattleGameMode::BattleFinished(BattleResult result)
{
    // Asked before the index moves on, so that it is the chest of the battle just won, the one
    // shown to Prepare.
    const VardunRewardChest* chest = result.Won() ? NextChest() : nullptr;
    if (result.Won())
    {
        m_ModeData.BattleIndex++;
        m_Event->SetProgress(static_cast<float>(CurrentRank()) / static_cast<float>(BattleCount() - 1));
    }
    return m_Battles.Conclude(std::move(result), chest);
}

void TowerBattleGameMode::SaveData(TimedEventData& data)
{
    data.EventData = Engine::Json::Write(m_ModeData);
}

}
