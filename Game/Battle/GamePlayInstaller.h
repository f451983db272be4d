/*
 * Holds the parts from which a battle is put together and those made out of them. Grid, view,
 * texts and settings are set from outside; RegisterServices uses them to fill the generator, the
 * state machine and the grid effects. Until then these three are null, so it must run before
 * Initialize and DeInitialize.
 */
#pragma once

#include <memory>

#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class BattleGroundService;
class BattleView;
class CellGrid;
class CombatStateMachine;
class CombatTexts;
class CombatTimingSettings;
class GridEffects;
class GridEffectsSettings;

/// Brings the battle into the game: the machine that leads it, and the field on which it takes place.
class GamePlayInstaller final : public ServiceInstaller, public IInitializableContext
{
public:
    GamePlayInstaller();
    ~GamePlayInstaller() override;

    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    Engine::Ref<CellGrid> m_grid;
    UnitGeneratorSetup m_Generator;
    Engine::Ref<BattleGroundService> BattleGround;
    Engine::Ref<BattleView> View;
    Engine::Ref<CombatTexts> Texts;
    const GridEffectsSettings* EffectsSettings = nullptr;
    const CombatTimingSettings* TimingSettings = nullptr;

    std::unique_ptr<VardunCardsUnitGenerator> m_UnitGenerator;
    // Points at the machine that Install returned; this class does not delete it.
    CombatStateMachine* m_StateMachine = nullptr;
    // Declared after the generator, so it is destroyed before it.
    std::unique_ptr<GridEffects> m_GridEffects;

    BOOST_DESCRIBE_CLASS(GamePlayInstaller, (ServiceInstaller), (), (),
                         (m_grid, m_Generator, BattleGround, View, Texts, EffectsSettings, TimingSettings))
};

}
