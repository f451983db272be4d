#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Units/UnitEvents.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Vardun
{

class BattleContext;
class IUnitAttack;
class IUnitBuff;
class IUnitDefense;
class IUnitMovement;
class IUnitStack;
class IUnitTemplate;
class IUnitView;
class ISpell;
class UnitBuffsCollection;
class UnitType;
class Fraction;
class UnitCombat;

/// On which side of the field a unit belongs; it looks at the other one. The number is used as a sign: a large unit's
/// second cell lies that many columns west of its front.
enum class UnitOrientation
{
    Left = 1,  // side 0; the front is the rightmost cell
    Right = -1 // side 1
};

enum class TargetType
{
    None,
    Friendly,
    Enemy
};

/// What a unit may still do in this turn. The attack, defence and movement types spend it.
struct UnitPoints
{
    int ActionPoints = 0;   // attacks
    int DefensePoints = 0;  // answers
    int MovementPoints = 0; // cells
    bool IsMoving = false;
    bool IsAttacking = false;
};

/// A stack on the battlefield. The generator owns it and takes it back when it is dead: a pointer to it stays good for
/// the whole battle, and longer; ask `Alive`.
class IUnit : public UnitPoints, public IUnitEvents
{
public:
    virtual ~IUnit() = default;

    // How it is made: the generator calls these in this order, then the orientation and the front cell.
    virtual void SetUnit(std::shared_ptr<IUnitStack> stack, int uniqueId) = 0;
    virtual void SetPlayerNumber(int playerNumber) = 0;
    virtual void SetAttack(std::unique_ptr<IUnitAttack> attack) = 0;
    virtual void SetDefense(std::unique_ptr<IUnitDefense> defense) = 0;
    virtual void SetMovement(std::unique_ptr<IUnitMovement> movement) = 0;
    /// None: one of its own, which shows nothing.
    virtual void SetView(IUnitView* view) = 0;
    /// Fit for another stack.
    virtual void Clear() = 0;

    // Who it is.
    virtual int InstanceUniqueId() const = 0;
    virtual int PlayerNumber() const = 0;
    virtual const IUnitTemplate& Template() const = 0;
    virtual IUnitStack& Stack() const = 0;
    virtual std::string Name() const = 0;
    /// "Pikeman player 0", for logs.
    virtual std::string Identification() const = 0;
    virtual int UnitLevel() const = 0;
    virtual const Vardun::UnitType* UnitType() const = 0;
    virtual const Vardun::Fraction* Fraction() const = 0;

    // How it is.
    virtual Vardun::UnitStats& UnitStats() = 0;
    virtual const Vardun::UnitStats& UnitStats() const = 0;
    virtual UnitBuffsCollection& BuffsCollection() = 0;
    virtual const UnitBuffsCollection& BuffsCollection() const = 0;
    /// Of the top unit; all others of the stack are well.
    virtual int CurrentHealth() const = 0;
    virtual int MaxHealth() const = 0;
    virtual float Initiative() const = 0;
    virtual bool Alive() const = 0;
    virtual bool Passed() const = 0;
    virtual bool PlayedThisTurn() const = 0;
    virtual bool CanPass() const = 0;

    // Where it is.
    virtual Cell* FrontCell() const = 0;
    virtual const std::vector<Cell*>& OccupiedCells() const = 0;
    virtual UnitOrientation Orientation() const = 0;
    virtual void SetUnitOrientation(UnitOrientation orientation) = 0;
    virtual void SetFrontCell(const CellList& grid, Cell& cell) = 0;
    /// With its front on the cell; holds none where the grid ends.
    virtual std::vector<Cell*> GetCellsToOccupy(const CellList& grid, Cell& cell) const = 0;

    // Its kinds of attack, defence and movement: copies of its own.
    virtual IUnitAttack& Attack() const = 0;
    virtual IUnitDefense& Defense() const = 0;
    virtual IUnitMovement& Movement() const = 0;
    /// What the player sees; never none, but without a screen it shows nothing.
    virtual IUnitView& View() const = 0;

    // Its battle.
    virtual void Initialize(BattleContext& context) = 0;
    virtual Engine::Task<> BattleStarted(BattleContext& context) = 0;
    virtual void BattleFinished(BattleContext& context) = 0;
    virtual void OnTurnStart(bool extraTurn) = 0;
    virtual void OnTurnEnd() = 0;
    virtual Engine::Task<> OnUnitStartedPlay(Engine::CancelToken token) = 0;
    virtual void OnUnitSelected() = 0;
    virtual void OnUnitDeselected() = 0;
    virtual Engine::Task<> OnUnitFinishedPlay(bool turnEnd, Engine::CancelToken token) = 0;
    virtual void OnUnitFinishAfter() = 0;
    virtual void OnUnitPassed() = 0;

    // Moving.
    virtual bool CanMove() const = 0;
    /// Kept by the unit until its play is over; asking again searches anew.
    virtual const CellSet& GetAvailableDestinations(BattleContext& context) = 0;
    virtual CellPath FindPath(Cell& destination) = 0;
    virtual bool IsCellMovableTo(Cell& cell) const = 0;
    /// An empty path is found by the way.
    virtual Engine::Task<> Move(Cell& destination, CellPath path, Engine::CancelToken token) = 0;
    virtual void OnUnitMoved(Cell& origin, Cell& destination, const CellPath& path, bool stillMoving) = 0;

    // Striking.
    virtual bool CanAttack() const = 0;
    /// From where it stands.
    virtual bool CanAttackTarget(const IUnit& target) const = 0;
    virtual bool CanAttackTargetFrom(const IUnit& other, Cell& source) const = 0;
    virtual bool IsUnitReachableForAttack(const IUnit& other, const CellSet& reachable,
                                          Cell* source = nullptr) const = 0;
    virtual std::vector<Cell*> GetAttackPositions(const IUnit& other, const CellSet& reachable) const = 0;
    virtual Engine::Task<AttackResult> DealDamage(IUnit& other, Engine::CancelToken token) = 0;
    virtual void OnUnitAttacking(IUnit& other) = 0;
    virtual void OnUnitAttackFinished(IUnit& other) = 0;

    // Being struck. The result must live until the task ends.
    virtual Engine::Task<> Defend(IUnit* attacker, AttackResult& damage, Engine::CancelToken token) = 0;
    virtual void Hit(IUnit* attacker, const AttackResult& result) = 0;
    /// Once.
    virtual Engine::Task<> Die(AttackResult& result) = 0;

    // Being helped and hindered.
    /// False when the collection refused it.
    virtual bool AddBuff(std::shared_ptr<IUnitBuff> buff, bool silent) = 0;
    virtual void OnUnitCombatEffect(std::string caption, const Engine::Colour& colour) = 0;
    /// Percent.
    virtual float SpellResistance(const ISpell& spell) const = 0;
    /// Its losses in this battle; none for a unit that came later.
    virtual UnitCombat* GetCasualties() const = 0;
    virtual void Resurrect(int stackCount) = 0;
    virtual void Heal(int amount) = 0;
    virtual void SetHealth(int amount) = 0;

    // Being pointed at.
    virtual void TargetUnit(const AttackPrewiev& preview) = 0;
    virtual void UnTargetUnit() = 0;
    virtual void SetAsPossibleTarget(TargetType type) = 0;
};

}
