/*
 * Keeps one unit of a battle: its stack, the health of the top one in it, its points, buffs, cells
 * and present state. How it attacks, defends and moves is left to three exchangeable objects; this
 * class guards the calls to them, stores what comes of them and tells the view and the listeners.
 * SetUnit, the three objects, the view and the place come first, then Initialize, then the turns,
 * and BattleFinished or Clear before the next Initialize. Outside a battle m_BattleContext is
 * null, and questions such as CanMove or CanAttack are answered with no.
 */
#include "Game/Battle/Units/VardunUnitBase.h"

#include <stdexcept>

#include "Engine/Numbers/Rounding.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Game/Battle/Units/Views/UnitStates.h"

namespace Vardun
{

VardunUnitBase::VardunUnitBase() = default;
VardunUnitBase::~VardunUnitBase() = default;

void VardunUnitBase::SetUnit(std::shared_ptr<IUnitStack> stack, int uniqueId)
{
    m_Stack = std::move(stack);
    // Losses from earlier battles do not count: the stack starts this one with what it has now.
    m_Stack->StartingCount = m_Stack->Count;
    m_Template = m_Stack->UnitTemplate();
    m_UnitStats = m_Template->CurrentStats();
    m_InstanceUniqueId = uniqueId;
}

void VardunUnitBase::SetAttack(std::unique_ptr<IUnitAttack> attack)
{
    m_UnitAttack = std::move(attack);
}

void VardunUnitBase::SetDefense(std::unique_ptr<IUnitDefense> defense)
{
    m_UnitDefense = std::move(defense);
}

void VardunUnitBase::SetMovement(std::unique_ptr<IUnitMovement> movement)
{
    m_UnitMovement = std::move(movement);
}

// Ends the tie to a battle but keeps the stack, the cells and the buffs; BattleFinished sees to
// the buffs itself.
void VardunUnitBase::Clear()
{
    m_CachedPaths.Clear();
    m_Destinations.Clear();
    // Initialize throws as long as a context is set, so this is what makes the unit usable again.
    m_BattleContext = nullptr;
    m_Passed = false;
    // The next stack finds its view as it was.
    if (const auto state = std::exchange(m_State, nullptr))
        state->OnStateExit();
}

// Leaves the old state before the new one is entered. Asking for the state the unit is already in
// does nothing, so its entry does not run a second time; a state derived from the one asked for
// counts as the same.
template <class State>
void VardunUnitBase::SetState()
{
    if (dynamic_cast<State*>(m_State.get()))
        return;
    if (m_State)
        m_State->OnStateExit();
    m_State = std::make_unique<State>(*this);
    m_State->OnStateEnter();
}

std::string VardunUnitBase::Name() const
{
    return m_Template->Name();
}

std::string VardunUnitBase::Identification() const
{
    return Name() + " player " + std::to_string(m_PlayerNumber);
}

int VardunUnitBase::UnitLevel() const
{
    return m_Template->Level();
}

const UnitType* VardunUnitBase::UnitType() const
{
    return m_Template->UnitType();
}

const Fraction* VardunUnitBase::Fraction() const
{
    return m_Template->UnitFraction();
}

int VardunUnitBase::MaxHealth() const
{
    return Engine::Truncate(m_UnitStats.Health);
}

// Goes by the count alone: a unit whose last one fell in Hit is not alive even before Die has run.
bool VardunUnitBase::Alive() const
{
    return m_Stack && m_Stack->Count > 0;
}

// Finds the front by position, not by order in the list. With cells in columns 3 and 4,
// orientation 1 compares 3 with 4 and takes column 4, while -1 compares -3 with -4 and takes
// column 3. None when the unit stands nowhere.
Cell* VardunUnitBase::FrontCell() const
{
    const auto towardsFoe = [this](const Cell* cell) {
        return cell->OffsetCoord().x * static_cast<int>(m_Orientation);
    };
    const auto front = std::ranges::max_element(m_OccupiedCells, {}, towardsFoe);
    return front == m_OccupiedCells.end() ? nullptr : *front;
}

void VardunUnitBase::SetUnitOrientation(UnitOrientation orientation)
{
    m_Orientation = orientation;
    m_View->OnOrientation(*this);
}

// Only notes where the unit stands; marking cells as taken is up to the callers.
void VardunUnitBase::SetFrontCell(const CellList& grid, Cell& cell)
{
    m_OccupiedCells = GetCellsToOccupy(grid, cell);
    // Dropping the places beyond the grid lets the rest of the class use the occupied cells
    // without testing for none.
    std::erase(m_OccupiedCells, nullptr);
}

std::vector<Cell*> VardunUnitBase::GetCellsToOccupy(const CellList& grid, Cell& cell) const
{
    return UnitsHelper::GetOccupiedCells(grid, cell, *m_Template, m_Orientation);
}

void VardunUnitBase::Initialize(BattleContext& context)
{
    if (m_BattleContext)
        throw std::logic_error("Something wrong trying to use uncleared unit");
    if (!m_Stack)
        throw std::logic_error("Unit not set");
    m_BattleContext = &context;
    // Resets only the inherited UnitPoints part, not the whole unit.
    static_cast<UnitPoints&>(*this) = {};
    m_Died = m_Passed = m_PlayedThisTurn = m_ExtraTurn = m_ExtraTurnFinished = m_BuffsDecreased = false;
    // Each battle begins with full health for the top one, taken from the stats that SetUnit
    // stored.
    m_CurrentHealth = MaxHealth();
    m_BuffsCollection.Clear();
    m_View->Show(*this);
    // Entered and left at once: the next line runs its exit and settles the unit in the normal
    // state.
    SetState<UnitStateCombatStart>();
    SetState<UnitStateNormal>();
}

// The defense is done before the attack begins, as each is awaited in turn.
Engine::Task<> VardunUnitBase::BattleStarted(BattleContext& context)
{
    co_await m_UnitDefense->OnUnitEnteredBattle(context, *this);
    co_await m_UnitAttack->OnUnitEnteredBattle(context, *this);
}

void VardunUnitBase::BattleFinished(BattleContext& context)
{
    Clear();
    // Has to come before Clear, which leaves no buffs to undo.
    m_BuffsCollection.UndoAll();
    m_BuffsCollection.Clear();
    m_Passed = m_PlayedThisTurn = false;
    // Clear above has emptied the state, so this one is entered without another being left.
    SetState<UnitStateCombatFinish>();
    SetState<UnitStateNormal>();
}

void VardunUnitBase::OnTurnStart(bool extraTurn)
{
    MovementPoints = m_UnitStats.Movement;
    ActionPoints = m_UnitStats.ActionPoints;
    DefensePoints = m_UnitStats.DefensePoints;
    m_ExtraTurn = extraTurn;
    // These marks let the buffs be counted down once more in the turn that begins.
    m_ExtraTurnFinished = false;
    m_BuffsDecreased = false;
    m_PlayedThisTurn = false;
    SetState<UnitStateNormal>();
    m_View->Effects().ShowWhetherDone();
    m_View->Effects().ShowStance(UnitStance::None);
}

void VardunUnitBase::OnTurnEnd()
{
    SetState<UnitStateNormal>();
    m_View->Refresh(*this);
}

Engine::Task<> VardunUnitBase::OnUnitStartedPlay(Engine::CancelToken token)
{
    m_View->Effects().ShowStance(UnitStance::None);
    if (UnitActive())
        co_await m_BuffsCollection.UnitStartedPlay(m_ExtraTurn);
    if (UnitActive()) // poison may have killed it
        co_await m_UnitDefense->OnUnitStartToPlay(*m_BattleContext, *this, token);
}

void VardunUnitBase::OnUnitSelected()
{
    SetState<UnitStateSelectedForPlay>();
}

void VardunUnitBase::OnUnitDeselected()
{
    SetState<UnitStateNormal>();
}

// Closes the unit's play, also for one that died meanwhile: then the defense is left out, but
// UnitFinished is still reported, last of all, when buffs and state are settled.
Engine::Task<> VardunUnitBase::OnUnitFinishedPlay(bool turnEnd, Engine::CancelToken token)
{
    m_CachedPaths.Clear();
    m_Destinations.Clear();
    MovementPoints = 0;
    IsMoving = IsAttacking = m_Passed = false;
    m_PlayedThisTurn = true;
    SetState<UnitStateFinishedPlay>();
    if (UnitActive())
        co_await m_UnitDefense->OnUnitFinished(*m_BattleContext, *this, token);
    if (turnEnd)
        CountBuffsDown();
    UnitFinished(*this);
}

// In a normal turn the first call counts the buffs down. In an extra turn the first call only sets
// m_ExtraTurnFinished, and the second one counts.
void VardunUnitBase::OnUnitFinishAfter()
{
    // An extra turn is granted before the normal play gets here, so the first call belongs to that one.
    if (!m_ExtraTurn || std::exchange(m_ExtraTurnFinished, true))
        CountBuffsDown();
}

void VardunUnitBase::CountBuffsDown()
{
    // Both OnUnitFinishedPlay and OnUnitFinishAfter may lead here in one turn; only the first call
    // takes effect until OnTurnStart resets the mark.
    if (std::exchange(m_BuffsDecreased, true))
        return;
    m_BuffsCollection.UnitTurnEnded();
    if (UnitActive())
        m_View->Refresh(*this);
}

void VardunUnitBase::OnUnitPassed()
{
    m_Passed = true;
    SetState<UnitStatePassed>();
}

bool VardunUnitBase::CanMove() const
{
    return m_BattleContext && m_UnitMovement->CanMove(*m_BattleContext, *this);
}

// Searches anew at each call and returns the unit's own set, which changes with the next call and
// is emptied when the unit finishes its play. A unit that cannot move gets an empty set.
const CellSet& VardunUnitBase::GetAvailableDestinations(BattleContext& context)
{
    m_CachedPaths.Clear();
    m_Destinations.Clear();
    if (!CanMove())
        return m_Destinations;
    m_UnitMovement->CachePaths(context, *this, m_CachedPaths);
    const CellList& cells = context.Grid.Cells();
    const Cell* from = FrontCell();
    const int size = m_Template->UnitSize();
    // Every cell the unit would cover must lie within reach of its present front. With size 2,
    // orientation 1, 3 points and the front in column 4, column 1 of the same row is refused: the
    // rear would stand in column 0, at a distance of 4. So is a place where part of the unit would
    // leave the grid.
    const auto isNear = [&](Cell& destination) {
        for (int i = 0; i < size; i++)
        {
            const Cell* cell = UnitsHelper::GetOccupiedCell(cells, destination, size, m_Orientation, i);
            if (!cell || cell->GetDistance(from) > MovementPoints)
                return false;
        }
        return true;
    };
    for (Cell* destination : m_CachedPaths.Destinations())
    {
        const int cost = m_CachedPaths.Cost(*destination);
        // A negative cost rules a cell out, as does one above the points that are left.
        if (cost >= 0 && cost <= MovementPoints && IsCellMovableTo(*destination) && isNear(*destination))
            m_Destinations.Add(*destination);
    }
    return m_Destinations;
}

CellPath VardunUnitBase::FindPath(Cell& destination)
{
    // The stored paths hold only while the unit stands where they begin; after a move the way is
    // searched again. The set is asked first: if it holds the cell, the list of destinations
    // cannot be empty and front() is allowed.
    if (m_Destinations.Contains(&destination) && m_CachedPaths.Destinations().front() == FrontCell())
        return m_CachedPaths.To(destination);
    return m_BattleContext ? m_UnitMovement->FindPath(*m_BattleContext, destination, *this) : CellPath();
}

bool VardunUnitBase::IsCellMovableTo(Cell& cell) const
{
    return m_BattleContext && m_UnitMovement->IsCellMovableTo(*m_BattleContext, *this, cell);
}

// Not a coroutine itself: the unit is deselected at the call, before anyone awaits the task
// returned.
Engine::Task<> VardunUnitBase::Move(Cell& destination, CellPath path, Engine::CancelToken token)
{
    if (!UnitActive())
        return {};
    OnUnitDeselected();
    return m_UnitMovement->MoveAsync(*m_BattleContext, *this, destination, std::move(path), token);
}

void VardunUnitBase::OnUnitMoved(Cell& origin, Cell& destination, const CellPath& path, bool stillMoving)
{
    if (!UnitActive())
        return;
    // Comes first, so that the attack, the view and the listeners below find the unit in its new
    // place.
    SetFrontCell(m_BattleContext->Grid.Cells(), destination);
    // Cells that are only passed through are not marked as taken; those of the last stop are.
    if (!stillMoving)
    {
        m_UnitAttack->UnitMoved(*m_BattleContext, *this, path);
        for (Cell* cell : m_OccupiedCells)
            cell->IsTaken = true;
        m_View->PlaceOn(destination);
    }
    UnitMoved(*this, {&origin, &destination, path, stillMoving});
}

bool VardunUnitBase::CanAttack() const
{
    return m_BattleContext && m_UnitAttack->CanAttack(*m_BattleContext, *this);
}

bool VardunUnitBase::CanAttackTarget(const IUnit& target) const
{
    // Any cell of a large unit may serve as the source, not just its front.
    return std::ranges::any_of(m_OccupiedCells, [&](Cell* cell) { return CanAttackTargetFrom(target, *cell); });
}

bool VardunUnitBase::CanAttackTargetFrom(const IUnit& other, Cell& source) const
{
    return m_BattleContext && m_UnitAttack->CanAttackTargetFrom(*m_BattleContext, *this, other, source);
}

bool VardunUnitBase::IsUnitReachableForAttack(const IUnit& other, const CellSet& reachable, Cell* source) const
{
    if (!m_BattleContext)
        return false;
    // With a source the question is about that cell and the target's front, so the target must
    // stand on the grid; without one the attack goes by the reachable cells.
    return source ? m_UnitAttack->IsUnitReachableForAttack(*m_BattleContext, *this, other, *source, *other.FrontCell(),
                                                           reachable)
                  : m_UnitAttack->IsUnitReachableForAttack(*m_BattleContext, *this, other, reachable);
}

std::vector<Cell*> VardunUnitBase::GetAttackPositions(const IUnit& other, const CellSet& reachable) const
{
    return m_BattleContext ? m_UnitAttack->GetAttackPositions(*m_BattleContext, *this, other, reachable)
                           : std::vector<Cell*>();
}

Engine::Task<AttackResult> VardunUnitBase::DealDamage(IUnit& other, Engine::CancelToken token)
{
    if (UnitActive())
        co_return co_await m_UnitAttack->Attack(*m_BattleContext, *this, other, token);
    // An attacker that can no longer act ends its play instead, without counting buffs down, and
    // the result stays empty.
    co_await OnUnitFinishedPlay(false, token);
    co_return AttackResult();
}

void VardunUnitBase::OnUnitAttacking(IUnit& other)
{
    SetState<UnitStateAttacking>();
}

void VardunUnitBase::OnUnitAttackFinished(IUnit& other)
{
    SetState<UnitStateNormal>();
}

Engine::Task<> VardunUnitBase::Defend(IUnit* attacker, AttackResult& damage, Engine::CancelToken token)
{
    // The damage is left as it came when the defense does not take part.
    if (token.IsCancelled() || !UnitActive())
        co_return;
    SetState<UnitStateDefending>();
    co_await m_UnitDefense->Defend(*m_BattleContext, damage, *this, attacker, token);
    SetState<UnitStateNormal>();
}

// Takes the fallen off the stack, then the damage off the one on top. With 5 of 10 health each,
// the top one at 4, 2 dead and 3 damage, 3 remain and the top one has 10 - 3 = 7. So when some
// have fallen, Damage has to be what is left for the next one, not the whole. Dying is not started
// here.
void VardunUnitBase::Hit(IUnit* attacker, const AttackResult& result)
{
    if (!Alive())
        return;
    // Alive above guarantees a count over 0, which std::clamp needs as its upper bound; more dead
    // than there are bring it to 0.
    m_Stack->Count -= std::clamp(result.StackDead, 0, m_Stack->Count);
    if (result.StackDead > 0)
        m_CurrentHealth = MaxHealth();
    SetHealth(m_CurrentHealth - std::max(Engine::Truncate(result.Damage), 0));
    UnitHit(*this, {attacker, this, result});
}

Engine::Task<> VardunUnitBase::Die(AttackResult& result)
{
    result.TargetKilled = true;
    // A second call still marks its result as a kill, but frees no cells and reports nothing:
    // others may stand there by then.
    if (std::exchange(m_Died, true))
        return {};
    // The cells are free before the listeners hear of the death.
    for (Cell* cell : m_OccupiedCells)
        cell->IsTaken = false;
    UnitDestroyed(*this, {result});
    return {};
}

bool VardunUnitBase::AddBuff(std::shared_ptr<IUnitBuff> buff, bool silent)
{
    // No buff at all counts as refused.
    const bool isTaken = buff && m_BuffsCollection.AddBuff(buff);
    m_View->Refresh(*this); // also one that is refused may make another last longer
    if (!isTaken)
        return false;
    if (!silent)
        OnUnitCombatEffect(buff->Caption(), buff->Template() ? buff->Template()->Color : Engine::Colour::White);
    return true;
}

void VardunUnitBase::OnUnitCombatEffect(std::string caption, const Engine::Colour& colour)
{
    CombatEffectTriggered(*this, {this, std::move(caption), colour});
}

float VardunUnitBase::SpellResistance(const ISpell& spell) const
{
    return Alive() ? m_UnitDefense->GetMagicResistance(spell) : 100.0f;
}

// The entry belongs to the battle's result and is found by side and unit number. None outside a
// battle or when the unit is not listed, so callers must test it.
UnitCombat* VardunUnitBase::GetCasualties() const
{
    if (!m_BattleContext || m_PlayerNumber >= static_cast<int>(m_BattleContext->Result.Result.size()))
        return nullptr;
    auto& stacks = m_BattleContext->Result.Result[static_cast<std::size_t>(m_PlayerNumber)].UnitState;
    const auto found = std::ranges::find(stacks, m_InstanceUniqueId, &UnitCombat::InstanceId);
    return found == stacks.end() ? nullptr : &*found;
}

void VardunUnitBase::Resurrect(int stackCount)
{
    // Without this, raising nobody would still set the health of the top one to 0.
    if (stackCount == 0)
        return;
    m_Stack->Count += stackCount;
    // The raised no longer count as lost: with 4 casualties and 2 raised, 2 stay on the list.
    if (UnitCombat* casualties = GetCasualties())
        casualties->Count -= stackCount;
    m_CurrentHealth = 0; // the new top unit's; `Heal` follows
    m_View->Refresh(*this);
}

void VardunUnitBase::Heal(int amount)
{
    m_CurrentHealth += std::clamp(amount, 0, MaxHealth());
    if (amount != 0)
        m_View->Refresh(*this);
}

// As long as the stack lives, its top one keeps at least 1: at 4 health, 6 damage with nobody dead
// leaves 1. Only a lower count kills. The upper bound is at least 1 as well, since std::clamp must
// not get bounds that cross.
void VardunUnitBase::SetHealth(int amount)
{
    m_CurrentHealth = std::clamp(amount, Alive() ? 1 : 0, std::max(MaxHealth(), 1));
    m_View->Refresh(*this);
}

void VardunUnitBase::TargetUnit(const AttackPrewiev& preview)
{
    if (!UnitActive())
        return;
    // Listeners hear of it before the state changes.
    UnitTargeted(*this, {this, preview});
    SetState<UnitStateMarkAsTarget>();
}

void VardunUnitBase::UnTargetUnit()
{
    if (!UnitActive())
        return;
    UnitUnTargeted(*this);
    // Back to the mark of a reachable enemy, not to normal: it can still be chosen.
    // SetAsPossibleTarget with None takes the mark away.
    SetState<UnitStateMarkedAsReachableEnemy>();
}

void VardunUnitBase::SetAsPossibleTarget(TargetType type)
{
    switch (type)
    {
    case TargetType::None:
        SetState<UnitStateNormal>();
        break;
    case TargetType::Friendly:
        SetState<UnitStateMarkedAsFriendly>();
        break;
    case TargetType::Enemy:
        SetState<UnitStateMarkedAsReachableEnemy>();
        break;
    }
}

}
