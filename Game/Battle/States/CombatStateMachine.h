#pragma once

#include <deque>

#include "Game/Battle/ICombatController.h"
#include "Game/Battle/States/StateMachine.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class Cell;
class CombatStateBase;
class CombatTimingSettings;
class IBattleView;
class ICellHolder;
class IObstacleGenerator;
class IPlayerBrain;
class IUnitGenerator;
class PlayingUnitPlayCombatState;
struct UnitDiedEventArgs;

/// Leads battles from their set-up to their end, one after the other on the same field. The service container updates
/// it once a frame; without a screen, whoever likes does, as fast as the machine can:
///     machine.SkipsWaits = true;
///     machine.PrepareCombat(setup);
///     machine.StartCombat();
///     while (machine.CombatRunning())
///         machine.OnUpdate();
class CombatStateMachine final : public ICombatController,
                                 public ICombatEvents,
                                 public Orlamet::IUpdateable,
                                 public Orlamet::IInitializable<IVardunGameContext>
{
public:
    /// Without a view nothing is seen. Everything given must live longer than the machine.
    CombatStateMachine(ICellHolder& cellGrid, IUnitGenerator& unitGenerator, IObstacleGenerator* obstacleGenerator,
                       const CombatTimingSettings& timingSettings, IBattleView* view = nullptr);
    ~CombatStateMachine() override;

    /// For the battles prepared from now on.
    bool SkipsWaits = false;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnUpdate() override { m_StateMachine.Tick(); }

    bool CombatRunning() const override { return m_CombatStarted; }
    std::shared_ptr<BattleContext> Context() const override { return m_BattleContext; }
    void PrepareCombat(CombatSetup setup) override;
    void StartCombat() override;
    void CancelCombat() override;

    const IState* CurrentState() const { return m_StateMachine.CurrentState(); }

    // For the states.

    ICellHolder& CellHolder() const { return m_CellGrid; }
    IUnitGenerator& UnitGenerator() const { return m_UnitGenerator; }
    IObstacleGenerator* ObstacleGenerator() const { return m_ObstacleGenerator; }
    const CombatTimingSettings& TimingSettings() const { return m_CombatTimingSettings; }
    /// None without a game around the battle; then heroes have no abilities.
    IVardunGameContext* GameContext() const { return m_GameContext; }
    /// The battle was left before it was decided.
    bool WasLeft() const { return m_Left != nullptr; }
    void OnCombatFinished();
    void AnnounceEnd();
    void RegisterCell(Cell& cell);
    void UnRegisterCell(Cell& cell);
    void RemoveUnit(IUnit& unit);

private:
    template <class State>
    State& Make();
    void MakeStates();
    void LogTransition(const IState* from, const StateTransition& transition);

    void SwapPlayerBrain(std::shared_ptr<IPlayerBrain> brain, int playerNumber);
    void AddUnit(IUnit& unit);
    void OnCellClicked(Cell& cell);
    void OnUnitClicked(IUnit& unit);
    void OnUnitHit(IUnit& unit, const AttackEventArgs& hit);
    void OnUnitBuffed(IUnit& unit, const UnitCombatEffectEventArgs& effect);
    void OnUnitDestroyed(IUnit& unit, const UnitDiedEventArgs& death);
    void OnSpellCast(IVardunPlayer& player, const DynamicHeroSpell& spell);

    ICellHolder& m_CellGrid;
    IUnitGenerator& m_UnitGenerator;
    IObstacleGenerator* m_ObstacleGenerator;
    const CombatTimingSettings& m_CombatTimingSettings;
    IBattleView* m_View;
    IVardunGameContext* m_GameContext = nullptr;
    Orlamet::DependencyLocator m_CombatLocator{false};

    StateMachine m_StateMachine;
    std::vector<std::unique_ptr<CombatStateBase>> m_States;
    CombatStateBase* m_SetupCombatState = nullptr;
    PlayingUnitPlayCombatState* m_PlayState = nullptr;
    CombatStateBase* m_CleanupState = nullptr;

    std::shared_ptr<BattleContext> m_BattleContext;
    bool m_CombatStarted = false;
    std::shared_ptr<BattleContext> m_Left; // until its end is announced
};

}
