/*
 * Answers questions about a running battle: which units stand on which side, whether it is
 * decided, and who may pass. Most answers are worked out afresh from the unit collection at each
 * call, so they follow each arrival and removal. The lists returned are copies, which later
 * changes to the collection do not touch.
 */
#include "Game/Battle/BattleContext.h"

#include <algorithm>

#include "Game/Battle/IBattleView.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

bool TurnContext::CanPass() const
{
    // The unit now playing is already out of the queue, so the front is the next in line.
    return !TurnQueue.empty() && !TurnQueue.front()->Passed();
}

void BattleUnitsCollection::Add(IUnit& unit)
{
    m_Units.push_back(&unit);
    OnAdded(unit);
}

void BattleUnitsCollection::Remove(IUnit& unit)
{
    // Erased before the event, so listeners find the unit gone. The event is sent even if it was
    // not in the list.
    std::erase(m_Units, &unit);
    OnRemoved(unit);
}

bool BattleUnitsCollection::Contains(const IUnit& unit) const
{
    return std::ranges::find(m_Units, &unit) != m_Units.end();
}

// One shared instance for all battles without a view, so that View always refers to something.
static IBattleView& NoView()
{
    static IBattleView none;
    return none;
}

BattleContext::BattleContext(CombatSetup setup, ICellHolder& grid, IBattleView* view)
    : Setup(std::move(setup)), Grid(grid), View(view ? *view : NoView()),
      Random(Setup.Seed ? Orlamet::SeedRandom(*Setup.Seed) : Orlamet::SeedRandom())
{
}

/// Or of none.
static bool AreOfOneSide(const std::ranges::forward_range auto& units)
{
    // Looks for two neighbours with different sides: 1, 1, 2 has such a pair, while 2, 2 and an
    // empty list have none.
    return std::ranges::adjacent_find(units, std::ranges::not_equal_to(), &IUnit::PlayerNumber) ==
           std::ranges::end(units);
}

bool BattleContext::GameFinished() const
{
    return AreOfOneSide(Units);
}

bool BattleContext::IsDecided() const
{
    return AreOfOneSide(LivingUnits());
}

std::vector<IUnit*> BattleContext::Enemies() const
{
    std::vector<IUnit*> enemies;
    // Takes all units still in the collection, whereas UnitsAgainst leaves out those no longer
    // alive. There must be a current player.
    std::ranges::copy_if(Units, std::back_inserter(enemies), [this](const IUnit* unit) {
        return unit->PlayerNumber() != CurrentPlayingPlayer->PlayerNumber;
    });
    return enemies;
}

Engine::SceneObject* BattleContext::SpellOrigin() const
{
    return SpellOrigin(CurrentPlayingPlayer->PlayerNumber);
}

Engine::SceneObject* BattleContext::SpellOrigin(int playerNumber) const
{
    for (const auto& setup : Setup.PlayersSetup)
        if (setup->PlayerNumber == playerNumber)
            return setup->SpellOrigin.Get();
    // An unknown side throws, while a known side without an origin gives null.
    throw std::out_of_range("Side " + std::to_string(playerNumber) + " is not in the set-up");
}

std::vector<IUnit*> BattleContext::LivingUnits() const
{
    std::vector<IUnit*> living;
    std::ranges::copy_if(Units, std::back_inserter(living), &IUnit::Alive);
    return living;
}

std::vector<IUnit*> BattleContext::UnitsOf(int playerNumber) const
{
    std::vector<IUnit*> units = LivingUnits();
    std::erase_if(units, [playerNumber](const IUnit* unit) { return unit->PlayerNumber() != playerNumber; });
    return units;
}

std::vector<IUnit*> BattleContext::UnitsAgainst(int playerNumber) const
{
    std::vector<IUnit*> units = LivingUnits();
    std::erase_if(units, [playerNumber](const IUnit* unit) { return unit->PlayerNumber() == playerNumber; });
    return units;
}

IVardunPlayer& BattleContext::Player(int playerNumber) const
{
    for (IVardunPlayer* player : Players)
        if (player->PlayerNumber == playerNumber)
            return *player;
    throw std::out_of_range("No side " + std::to_string(playerNumber) + " in this battle");
}

}
