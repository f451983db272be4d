#pragma once

#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

namespace Vardun
{

// A declaration is enough because m_State holds it in a unique_ptr. The full type is needed where
// that pointer is reset or destroyed, which is why the constructor and destructor are not defined
// in this header.
class UnitState;

/// The unit that fights. It keeps the books of its stack (losses, health, points, buffs, cells) and leaves it to its
/// attack, defence and movement how things are done.
class VardunUnitBase final : public IUnit
{
public:
    VardunUnitBase();
    // A copy could not work: m_BuffsCollection is tied to this very unit, and m_View may point at
    // the unit's own m_NoView. Deleting the copy also keeps the compiler from supplying a move.
    VardunUnitBase(const VardunUnitBase&) = delete;
    ~VardunUnitBase() override;

    void SetUnit(std::shared_ptr<IUnitStack> stack, int uniqueId) override;
    void SetPlayerNumber(int playerNumber) override { m_PlayerNumber = playerNumber; }
    // Ownership passes to the unit, here and in the next two setters. References got earlier from
    // Attack(), Defense() or Movement() must not be used once their object is replaced.
    void SetAttack(std::unique_ptr<IUnitAttack> attack) override;
    void SetDefense(std::unique_ptr<IUnitDefense> defense) override;
    void SetMovement(std::unique_ptr<IUnitMovement> movement) override;
    // Null selects m_NoView, so View() can be called without a check. The unit does not own the
    // view: whoever destroys one has to set another, or null, beforehand.
    void SetView(IUnitView* view) override { m_View = view ? view : &m_NoView; }
    void Clear() override;

    int InstanceUniqueId() const override { return m_InstanceUniqueId; }
    int PlayerNumber() const override { return m_PlayerNumber; }
    const IUnitTemplate& Template() const override { return *m_Template; }
    IUnitStack& Stack() const override { return *m_Stack; }
    std::string Name() const override;
    std::string Identification() const override;
    int UnitLevel() const override;
    // The types are written with their namespace because the methods of the same name hide them
    // inside the class.
    const Vardun::UnitType* UnitType() const override;
    const Vardun::Fraction* Fraction() const override;

    Vardun::UnitStats& UnitStats() override { return m_UnitStats; }
    const Vardun::UnitStats& UnitStats() const override { return m_UnitStats; }
    UnitBuffsCollection& BuffsCollection() override { return m_BuffsCollection; }
    const UnitBuffsCollection& BuffsCollection() const override { return m_BuffsCollection; }
    int CurrentHealth() const override { return m_CurrentHealth; }
    int MaxHealth() const override;
    // Derived on each call: a Movement of 5 gives 5.0, and a buff that changes Movement shows here
    // at once.
    float Initiative() const override { return static_cast<float>(m_UnitStats.Movement); }
    bool Alive() const override;
    bool Passed() const override { return m_Passed; }
    bool PlayedThisTurn() const override { return m_PlayedThisTurn; }
    // Compares with the current Movement, not with the value at the start of the turn. With
    // Movement 4, 4 points left allow a pass and 3 do not; a change to Movement alone also breaks
    // the equality.
    bool CanPass() const override { return MovementPoints == m_UnitStats.Movement && !m_Passed; }

    Cell* FrontCell() const override;
    // This is the live list, not a copy, so a caller that goes on while the unit changes cells
    // should copy it first.
    const std::vector<Cell*>& OccupiedCells() const override { return m_OccupiedCells; }
    UnitOrientation Orientation() const override { return m_Orientation; }
    void SetUnitOrientation(UnitOrientation orientation) override;
    void SetFrontCell(const CellList& grid, Cell& cell) override;
    std::vector<Cell*> GetCellsToOccupy(const CellList& grid, Cell& cell) const override;

    IUnitAttack& Attack() const override { return *m_UnitAttack; }
    IUnitDefense& Defense() const override { return *m_UnitDefense; }
    IUnitMovement& Movement() const override { return *m_UnitMovement; }
    IUnitView& View() const override { return *m_View; }

    /// Throws std::logic_error for a unit without a stack and for one that was not cleared since its last battle.
    void Initialize(BattleContext& context) override;
    Engine::Task<> BattleStarted(BattleContext& context) override;
    void BattleFinished(BattleContext& context) override;
    void OnTurnStart(bool extraTurn) override;
    void OnTurnEnd() override;
    Engine::Task<> OnUnitStartedPlay(Engine::CancelToken token) override;
    void OnUnitSelected() override;
    void OnUnitDeselected() override;
    Engine::Task<> OnUnitFinishedPlay(bool turnEnd, Engine::CancelToken token) override;
    void OnUnitFinishAfter() override;
    void OnUnitPassed() override;

    bool CanMove() const override;
    const CellSet& GetAvailableDestinations(BattleContext& context) override;
    CellPath FindPath(Cell& destination) override;
    bool IsCellMovableTo(Cell& cell) const override;
    // The path comes by value, so a coroutine keeps it in its own frame. The destination is a
    // reference and has to outlive the task.
    Engine::Task<> Move(Cell& destination, CellPath path, Engine::CancelToken token) override;
    void OnUnitMoved(Cell& origin, Cell& destination, const CellPath& path, bool stillMoving) override;

    bool CanAttack() const override;
    bool CanAttackTarget(const IUnit& target) const override;
    bool CanAttackTargetFrom(const IUnit& other, Cell& source) const override;
    bool IsUnitReachableForAttack(const IUnit& other, const CellSet& reachable, Cell* source) const override;
    std::vector<Cell*> GetAttackPositions(const IUnit& other, const CellSet& reachable) const override;
    Engine::Task<AttackResult> DealDamage(IUnit& other, Engine::CancelToken token) override;
    void OnUnitAttacking(IUnit& other) override;
    void OnUnitAttackFinished(IUnit& other) override;

    // The damage is a reference that can be changed, so it must stay alive until the task has
    // ended.
    Engine::Task<> Defend(IUnit* attacker, AttackResult& damage, Engine::CancelToken token) override;
    void Hit(IUnit* attacker, const AttackResult& result) override;
    Engine::Task<> Die(AttackResult& result) override;

    bool AddBuff(std::shared_ptr<IUnitBuff> buff, bool silent) override;
    void OnUnitCombatEffect(std::string caption, const Engine::Colour& colour) override;
    float SpellResistance(const ISpell& spell) const override;
    UnitCombat* GetCasualties() const override;
    void Resurrect(int stackCount) override;
    void Heal(int amount) override;
    void SetHealth(int amount) override;

    void TargetUnit(const AttackPrewiev& preview) override;
    void UnTargetUnit() override;
    void SetAsPossibleTarget(TargetType type) override;

private:
    /// Nothing happens when it looks like this already.
    template <class State>
    void SetState();
    /// In a battle and alive.
    bool UnitActive() const { return m_BattleContext && Alive(); }
    /// Once a turn, however often it plays.
    void CountBuffsDown();

    std::shared_ptr<IUnitStack> m_Stack;
    std::shared_ptr<const IUnitTemplate> m_Template;
    int m_InstanceUniqueId = 0;
    int m_PlayerNumber = 0;
    Vardun::UnitStats m_UnitStats; // a copy of its own: buffs change it
    // Receives the unit while it is still being built: the members declared below do not exist
    // yet, so the collection's constructor may keep the reference but not read them.
    UnitBuffsCollection m_BuffsCollection{*this};
    int m_CurrentHealth = 0;

    std::vector<Cell*> m_OccupiedCells; // none is missing
    UnitOrientation m_Orientation = UnitOrientation::Left;
    CellPaths m_CachedPaths;
    CellSet m_Destinations;

    std::unique_ptr<IUnitAttack> m_UnitAttack;
    std::unique_ptr<IUnitDefense> m_UnitDefense;
    std::unique_ptr<IUnitMovement> m_UnitMovement;
    IUnitView m_NoView;
    IUnitView* m_View = &m_NoView;
    // Declared after the strategies and the view, and therefore destroyed before them.
    std::unique_ptr<UnitState> m_State;

    // UnitActive() tests this before it asks Alive(), so outside of a battle the stack is not
    // consulted there.
    BattleContext* m_BattleContext = nullptr; // none: cleared
    bool m_Died = false;
    bool m_Passed = false;
    bool m_PlayedThisTurn = false;
    bool m_ExtraTurn = false;
    bool m_ExtraTurnFinished = false;
    bool m_BuffsDecreased = false;
};

}
