/*
 * Runs small battles through the real combat states with units that a test has placed. The fixture
 * is itself the machine's unit generator: Add only notes a Fighter, and SpawnPlayerUnits turns the
 * notes into units when the machine asks for them. Step moves the machine and the frame clock
 * together, and the start and end of a battle come back as messages that fill Started and
 * Finished. Fighters, heroes and brains have to be in place before Begin.
 */
#include "Tests/Game/Battle/Skirmish.h"

#include "Engine/Objects/Frames.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

namespace Vardun
{

namespace
{

// Owns the player of one side and reports an empty army, since the units come from the fixture's
// Fighters. The number is read from m_Player because the constructor's argument is empty after the
// move.
class Side final : public IPlayerSetup
{
public:
    explicit Side(std::unique_ptr<VardunPlayer> player) : m_Player(std::move(player))
    {
        PlayerNumber = m_Player->PlayerNumber;
    }
    IVardunPlayer& Player() const override { return *m_Player; }
    std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return {}; }
    int GetUnitPosition(const IUnitTemplate&) const override { return -1; }

private:
    std::unique_ptr<VardunPlayer> m_Player;
};

}

// Subscriptions are shared beyond a single fixture, so those of an earlier test are cleared first.
// Clearing them after Initialize would also drop whatever the machine subscribes to there.
Skirmish::Skirmish() : Machine(std::make_unique<CombatStateMachine>(Grid, *this, nullptr, Timing))
{
    Orlamet::Messages::ClearAll();
    Machine->Initialize(m_Game);
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, this, &Skirmish::OnStarted);
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, this, &Skirmish::OnFinished);
    for (auto& brain : m_Brains)
        brain = std::make_shared<VardunSimpleAiPlayerBrain>();
}

// The machine goes while messages and frames still work. Clearing the messages afterwards removes
// the handlers bound to this fixture before it is destroyed.
void Skirmish::TearDown()
{
    Machine.reset();
    Orlamet::Messages::ClearAll();
    Engine::Frames::Reset();
}

void Skirmish::OnFinished(const CombatEndedArgs& end)
{
    Finished.push_back(end.PlayerWin);
}

void Skirmish::Add(const std::string& name, int player, const glm::ivec2& at, const UnitStats& stats, int count)
{
    Fighter& fighter = Fighters.emplace_back();
    fighter.Kind.SetName(name);
    fighter.Kind.Stats = stats;
    // A value equal to the default of its type counts as not given: a Movement of 0 becomes 3, so
    // a test cannot ask for a unit that stands still in this way. Attack and Defense have no such
    // fallback and may be 0.
    const auto orElse = [](auto& value, auto usual) { value = value == decltype(usual)() ? usual : value; };
    orElse(fighter.Kind.Stats.Health, 10.0f);
    orElse(fighter.Kind.Stats.Movement, 3);
    orElse(fighter.Kind.Stats.AttackRange, 1);
    orElse(fighter.Kind.Stats.Damage, glm::vec2(3.0f, 6.0f));
    fighter.Player = player;
    fighter.At = at;
    fighter.Count = count;
}

void Skirmish::SetBrain(int player, std::shared_ptr<IPlayerBrain> brain)
{
    m_Brains[player] = std::move(brain);
}

void Skirmish::Play(const ScriptedBrain::Script& script)
{
    // Each side gets its own brain with a copy of the script, which can tell the sides apart by
    // the unit that it is given. Prepare hands the brains to the players, so a later call does not
    // reach a battle already prepared.
    for (auto& brain : m_Brains)
        brain = std::make_shared<ScriptedBrain>(script);
}

void Skirmish::Prepare()
{
    CombatSetup setup{.EnvironmentSetup = &Environment, .Seed = 7};
    for (int i = 0; i < 2; i++)
        setup.PlayersSetup.push_back(
            std::make_shared<Side>(std::make_unique<VardunPlayer>(i, "", Heroes[i], m_Brains[i])));
    Machine->PrepareCombat(std::move(setup));
}

void Skirmish::Begin()
{
    Prepare();
    Machine->StartCombat();
}

void Skirmish::Step(int frames)
{
    for (int i = 0; i < frames; i++)
    {
        Machine->OnUpdate();
        Engine::Frames::Step(0.1);
    }
}

bool Skirmish::RunToEnd()
{
    const std::size_t before = Finished.size();
    // Ends are counted from the value before the call, so a second battle in the same test works
    // too. The limit is 5000 steps of 0.1 seconds, or 500 seconds of battle. The two steps after
    // the loop give a second end message time to arrive, and the exact comparison then fails.
    for (int i = 0; i < 5000 && Finished.size() == before; i++)
        Step();
    Step(2);
    return Finished.size() == before + 1;
}

// Fallen units are found as well, since DestroyUnit does nothing and m_Units is emptied only by
// the next SpawnPlayerUnits. Of units with the same name the first one spawned is returned, and an
// unknown name throws.
IUnit& Skirmish::Unit(const std::string& name)
{
    for (VardunUnitBase& unit : m_Units)
        if (unit.Name() == name)
            return unit;
    throw std::out_of_range(name);
}

bool Skirmish::IsFieldClear() const
{
    return std::ranges::none_of(Grid.Cells(), &Cell::IsTaken) && Machine->Context()->Units.IsEmpty();
}

std::vector<Cell*> Skirmish::GetPlayerSpawnCells(BattleContext& context, int playerNumber)
{
    std::vector<Cell*> cells;
    std::ranges::copy_if(Grid.Cells(), std::back_inserter(cells), [&](const Cell* cell) {
        // Side 0 has the first column and side 1 the last of the nine.
        return !cell->IsTaken && cell->OffsetCoord().x == (playerNumber == 0 ? 0 : 8);
    });
    return cells;
}

std::vector<IUnit*> Skirmish::SpawnPlayerUnits(BattleContext& context)
{
    // Destroys the units of the battle before, so references that a test got from Unit end here.
    m_Units.clear();
    std::vector<IUnit*> units;
    for (const Fighter& fighter : Fighters)
        units.push_back(SpawnUnit(context, fighter.Player, std::make_shared<UnitStack>(fighter.Kind, fighter.Count),
                                  *Grid.GetByOffset(fighter.At.x, fighter.At.y)));
    return units;
}

IUnit* Skirmish::SpawnUnit(BattleContext&, int playerNumber, std::shared_ptr<IUnitStack> stack, Cell& cell)
{
    // Two fighters noted for the same cell fail the test but do not stop it.
    EXPECT_FALSE(cell.IsTaken) << cell.ToString();
    VardunUnitBase& unit = m_Units.emplace_back();
    // The unit is already in the deque, so identifiers run from 1 in the order of spawning. The
    // deque keeps the returned address valid while more units are added.
    unit.SetUnit(std::move(stack), static_cast<int>(m_Units.size()));
    unit.SetPlayerNumber(playerNumber);
    Arm(unit);
    unit.SetUnitOrientation(playerNumber == 0 ? UnitOrientation::Left : UnitOrientation::Right);
    unit.SetFrontCell(Grid.Cells(), cell);
    cell.IsTaken = true;
    return &unit;
}

}
