/*
 * Puts the battle together and ties it to the game's context. RegisterServices checks the
 * settings, builds the unit generator, the state machine that uses it and the grid effects that
 * use the machine, then registers the grid and the battleground. Initialize starts effects and
 * texts on what was built there, so it must come later; DeInitialize stops the effects.
 */
#include "Game/Battle/GamePlayInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Effects/CombatTexts.h"
#include "Game/Battle/Effects/GridEffects.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Screens/BattleGroundService.h"
#include "Game/Battle/Screens/BattleView.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::GamePlayInstaller);

namespace Vardun
{

// Constructor and destructor are defined here because the unique_ptr to GridEffects needs the
// complete type to destroy it.
GamePlayInstaller::GamePlayInstaller() = default;
GamePlayInstaller::~GamePlayInstaller() = default;

void GamePlayInstaller::RegisterServices(IVardunGameContext& context)
{
    // Checked before anything is built, since the settings are dereferenced below.
    Orlamet::Guard::ThrowIfNull(m_Generator.PlayerRanges);
    Orlamet::Guard::ThrowIfNull(m_Generator.AttackFactory);
    Orlamet::Guard::ThrowIfNull(m_Generator.DefenseTypeFactory);
    Orlamet::Guard::ThrowIfNull(EffectsSettings);
    Orlamet::Guard::ThrowIfNull(TimingSettings);
    m_UnitGenerator = std::make_unique<VardunCardsUnitGenerator>(m_Generator);
    m_StateMachine = &Install<CombatStateMachine>(context, *m_grid, *m_UnitGenerator, m_UnitGenerator.get(),
                                                  *TimingSettings, View.Get());
    m_GridEffects = std::make_unique<GridEffects>(*m_StateMachine, *EffectsSettings, *View);
    context.DependencyManager().Register(m_grid.Get());
    context.DependencyManager().Register(BattleGround.Get());
}

void GamePlayInstaller::Initialize(IVardunGameContext& context)
{
    m_GridEffects->Initialize();
    Texts->Listen(*m_StateMachine);
}

void GamePlayInstaller::DeInitialize()
{
    m_GridEffects->DeInitialize();
}

}
