#pragma once

#include <deque>

#include <gtest/gtest.h>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/BaseAiPlayerBrain.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Battle/Units/VardunUnitBase.h"
#include "Game/Battle/VardunPlayer.h"
#include "Game/Cards/Units/UnitTemplate.h"
#include "Tests/Game/ServiceContext.h"

namespace Vardun
{

/// Plays its units as a test says.
class ScriptedBrain final : public BaseAiPlayerBrain
{
public:
    using Script = std::function<Engine::Task<>(BattleContext&, IUnit&, Engine::CancelToken)>;

    explicit ScriptedBrain(Script script) : BaseAiPlayerBrain(nullptr, 0), m_Script(std::move(script)) {}
    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override
    {
        co_await m_Script(context, *context.CurrentPlayingUnit, token);
    }

private:
    Script m_Script;
};

/// A hero whose abilities a test gives.
class TestHero final : public BattleHero
{
public:
    using BattleHero::BattleHero;

    std::vector<std::shared_ptr<IHeroAbilityEffect>> Abilities;

    std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects() const override { return Abilities; }
};

/// Real battles between a few units that stand where a test puts them, led by the real states.
///     Add("A", 0, {1, 1}, {.Movement = 5});
///     Begin();
///     RunToEnd();
class Skirmish : public testing::Test, public IUnitGenerator
{
protected:
    struct Fighter
    {
        UnitTemplate Kind;
        int Player;
        glm::ivec2 At;
        int Count;
    };

    Skirmish();
    void TearDown() override;

    void Add(const std::string& name, int player, const glm::ivec2& at, const UnitStats& stats = {}, int count = 1);
    void SetBrain(int player, std::shared_ptr<IPlayerBrain> brain);
    /// Plays the units of both sides as a test says.
    void Play(const ScriptedBrain::Script& script);
    void Prepare();
    void Begin();
    /// Frames of a tenth of a second.
    void Step(int frames = 1);
    /// False when it does not end.
    bool RunToEnd();
    IUnit& Unit(const std::string& name);
    BattleContext& Context() { return *Machine->Context(); }
    /// Nobody and nothing is left on the field.
    bool IsFieldClear() const;

    std::vector<Cell*> GetPlayerSpawnCells(BattleContext& context, int playerNumber) override;
    std::vector<IUnit*> SpawnPlayerUnits(BattleContext& context) override;
    IUnit* SpawnUnit(BattleContext& context, int playerNumber, std::shared_ptr<IUnitStack> stack, Cell& cell) override;
    void DestroyUnit(IUnit& unit) override {}

    HeadlessCellGrid Grid{9, 7};
    CombatTimingSettings Timing;
    BattleEnvironmentSetup Environment;
    std::deque<Fighter> Fighters;
    std::shared_ptr<TestHero> Heroes[2] = {std::make_shared<TestHero>(), std::make_shared<TestHero>()};
    std::unique_ptr<CombatStateMachine> Machine;
    int Started = 0;
    std::vector<bool> Finished; // whether side 0 won

private:
    void OnStarted(BattleContext&) { Started++; }
    void OnFinished(const CombatEndedArgs& end);

    ServiceContext m_Game;
    std::shared_ptr<IPlayerBrain> m_Brains[2];
    std::deque<VardunUnitBase> m_Units;
};

}
