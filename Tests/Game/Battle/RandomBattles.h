/*
 * Sets up battles between two random armies, drawn from six unit kinds, and runs them without
 * waits. The constructor ties grid, obstacles, generator and timing into one CombatStateMachine,
 * Begin draws the armies and starts the combat, and RunToEnd updates the machine until it stops.
 * One seed feeds both the drawing of the armies and the combat itself. The machine works on
 * members of this object, which therefore has to outlive the battle.
 */
#pragma once

#include <deque>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/Attacks/DoubleAttacks.h"
#include "Game/Battle/Units/Attacks/ReturningAttack.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/Defenses/BasicDefense.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Battle/VardunPlayer.h"
#include "Game/Cards/Units/UnitTemplate.h"
#include "Tests/Game/ServiceContext.h"

namespace Vardun
{

/// Battles between random armies with all ways to attack, defend and move, on a field that nobody sees. A seed gives
/// the same battle again.
///     RandomBattles battles;
///     battles.Begin(7, 6);
///     battles.RunToEnd();
class RandomBattles
{
public:
    explicit RandomBattles(IBattleView* view = nullptr)
    {
        // The far corner of side 1, (14, 10), is the last cell of the 15 by 11 grid. The rocks'
        // range below runs from column 4 to column 10, between the two sides, so that no rock is
        // placed from a cell where an army starts.
        Ranges.Ranges = {{0, {{0, 0}, {1, 10}}}, {1, {{13, 0}, {14, 10}}}};
        MakeKinds();
        Rock.GenerationRange = {{4, 0}, {10, 10}};
        Rock.ConcreteOcupiedCoordinates = {{1, -1, 0}};
        Rocks.NumberOfObstacles = 8;
        Rocks.Obstacles = {{.Obstacle = &Rock}};
        Environment.Obstacles = &Rocks;
        Machine = std::make_unique<CombatStateMachine>(Grid, Generator, &Generator, Timing, view);
        // RunToEnd calls OnUpdate without moving any clock forward, so waits have to be skipped
        // rather than sat out.
        Machine->SkipsWaits = true;
        Machine->Initialize(m_Game);
    }
    // The machine was initialised with m_Game, which is declared after Machine and so destroyed
    // before it. It has to let go here, while all members still exist.
    ~RandomBattles() { Machine->DeInitialize(); }

    /// Up to so many stacks a side, or exactly so many.
    void Begin(int seed, int stacks, bool isExact = true)
    {
        // The order of the draws is part of what a seed means: side 0 before side 1, the number of
        // stacks first, then kind and count for each stack. With isExact the number is not drawn,
        // so the same seed gives other armies than without it.
        Orlamet::SeedRandom random(seed);
        CombatSetup setup{.EnvironmentSetup = &Environment, .Seed = seed};
        for (int side = 0; side < 2; side++)
        {
            auto army = std::make_shared<Army>();
            army->PlayerNumber = side;
            army->MaxArmySize = 6;
            const int count = isExact ? stacks : random.Range(1, stacks + 1);
            for (int i = 0; i < count; i++)
            {
                // Range leaves out its upper end, as the index needs: six kinds give 0 to 5. In
                // the same way a stack has 1 to 29 units.
                const auto kind = static_cast<std::size_t>(random.Range(0, static_cast<int>(m_Kinds.size())));
                army->Stacks.push_back(std::make_shared<UnitStack>(m_Kinds[kind], random.Range(1, 30)));
            }
            // A side without an entry in Brains gets a new computer brain with each Begin, while a
            // given brain is shared and keeps its state from one battle to the next.
            army->Leader = std::make_unique<VardunPlayer>(side, "", std::make_shared<BattleHero>(),
                                                          Brains[side] ? Brains[side]
                                                                       : std::make_shared<VardunSimpleAiPlayerBrain>());
            setup.PlayersSetup.push_back(std::move(army));
        }
        Machine->PrepareCombat(std::move(setup));
        Machine->StartCombat();
    }
    /// As fast as the machine can, for brains that do so. False when it does not end.
    bool RunToEnd()
    {
        // The limit turns a battle that never comes to an end into a false result instead of a
        // test that hangs.
        for (int i = 0; i < 20000 && Machine->CombatRunning(); i++)
            Machine->OnUpdate();
        return !Machine->CombatRunning();
    }

    HeadlessCellGrid Grid{15, 11};
    CombatTimingSettings Timing;
    BattleEnvironmentSetup Environment;
    PlayerRanges Ranges;
    ObstaclesSetup Rocks;
    VardunCardsUnitGenerator Generator{{.PlayerRanges = &Ranges}};
    std::unique_ptr<CombatStateMachine> Machine;
    std::shared_ptr<IPlayerBrain> Brains[2]; // none: the computer's

private:
    struct Kind : UnitTemplate
    {
        int Size = 1;
        int UnitSize() const override { return Size; }
    };

    // Owns the leader and shares the stacks of one side. Player dereferences Leader, so it has to
    // be set before the army is handed to the machine.
    struct Army : IPlayerSetup
    {
        std::vector<std::shared_ptr<IUnitStack>> Stacks;
        std::unique_ptr<VardunPlayer> Leader;

        IVardunPlayer& Player() const override { return *Leader; }
        std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return Stacks; }
        int GetUnitPosition(const IUnitTemplate&) const override { return -1; }
    };

    void MakeKinds()
    {
        // The kinds keep pointers to these shared attack, defence and movement members, so a value
        // changed here holds for all kinds that use the member.
        for (UnitAttack* attack :
             std::initializer_list<UnitAttack*>{&m_Blow, &m_Shot, &m_TwoBlows, &m_TwoShots, &m_Raid})
            attack->BattleCalculations = &m_Calculations;
        m_TwoBlows.Chance = m_TwoShots.Chance = 0.5f;
        m_Archers.Ranged = true;
        for (UnitMovementType* movement : std::initializer_list<UnitMovementType*>{&m_Walk, &m_Retreat})
            movement->MovementSpeed = 0.2f;
        m_Flight.MovementSpeed = 0.1f;

        AddKind("Pikeman", m_Blow, m_Answers, m_Walk, 4);
        AddKind("Rider", m_TwoBlows, m_Answers, m_Walk, 7, 2);
        AddKind("Archer", m_Shot, m_Takes, m_Retreat, 4);
        AddKind("Marksman", m_TwoShots, m_Answers, m_Retreat, 5);
        AddKind("Harpy", m_Raid, m_Takes, m_Flight, 8);
        AddKind("Dragon", m_Blow, m_Answers, m_Flight, 9, 2);
    }
    void AddKind(const char* name, const UnitAttack& attack, const UnitDefense& defense,
                 const UnitMovementType& movement, int speed, int size = 1)
    {
        Kind& kind = m_Kinds.emplace_back();
        kind.SetName(name);
        kind.Attack = &attack;
        kind.Defense = &defense;
        kind.Movement = &movement;
        // The unit type and the range below both follow from the attack, so a kind cannot be
        // marked as an archer and still have the reach of a fighter.
        kind.Type = attack.Ranged() ? &m_Archers : &m_Fighters;
        kind.Size = size;
        // Size 1 gives 20 health and size 2 gives 30.
        kind.Stats.Health = 10.0f + static_cast<float>(size) * 10.0f;
        kind.Stats.Movement = speed;
        kind.Stats.Attack = 5.0f;
        kind.Stats.Defense = 3.0f;
        kind.Stats.Damage = {2.0f, 6.0f};
        kind.Stats.AttackRange = attack.Ranged() ? 6 : 1;
    }

    ServiceContext m_Game;
    UnitsCalculations m_Calculations;
    BasicAttack m_Blow;
    RangedAttack m_Shot;
    DoubleMeleeAttack m_TwoBlows;
    DoubleRangedAttack m_TwoShots;
    ReturningAttack m_Raid;
    BasicDefense m_Takes;
    RetaliationDefense m_Answers;
    BasicMovement m_Walk;
    RangedMovement m_Retreat;
    FlyingMovement m_Flight;
    UnitType m_Fighters;
    UnitType m_Archers;
    // A deque leaves its elements in place as it grows at the end, so references to earlier kinds
    // stay valid while AddKind goes on; a vector would move them.
    std::deque<Kind> m_Kinds;
    Obstacle Rock;
};

}
