/*
 * Draws the looks of a unit through the effects and the animator of its view. UnitHighlight lets
 * the old look clean up before the new one draws, so a look that saves the tile's colour on entry
 * saves what the last one left behind. The looks for the start and the finish of a battle pass on
 * to the normal one at once.
 */
#include "Game/Battle/UnitState.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/UnitGraphicsConfiguration.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitView.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::UnitGraphicsConfiguration);

namespace Vardun
{

namespace
{

constexpr Engine::Colour SelectedColor{1.0f, 1.0f, 1.0f, 0.6f};
constexpr Engine::Colour EnemyColor{1.0f, 0.0f, 0.0f, 0.5f};
constexpr Engine::Colour FriendlyColor{0.26f, 1.0f, 0.2f, 0.5f};
constexpr Engine::Colour DoneColor{0.5f, 0.5f, 0.5f, 0.5f};
constexpr float PulseSeconds = 1.0f;
constexpr float PulseScale = 0.9f;
constexpr float GlowSeconds = 0.6f;

// Without a graphics source only the colour changes and the target graphic stays as it is.
void ShowTile(IUnitEffects& effects, const Engine::Colour& colour, GridGraphics graphic)
{
    effects.SetTileColor(colour);
    if (const UnitGraphicsConfiguration* graphics = effects.GraphicsSource())
        effects.SetTargetGraphic(graphics->GridGraphics->GetGraphic(static_cast<int>(graphic)));
}

}

IUnitEffects& UnitState::Effects() const
{
    return m_Unit.View().Effects();
}

IUnitAnimator& UnitState::Animator() const
{
    return m_Unit.View().Animator();
}

void UnitHighlight::Change(std::unique_ptr<UnitState> state)
{
    if (m_State)
        m_State->OnStateExit();
    // The old one stays until the end: it may be the one that asks for the change.
    const std::unique_ptr<UnitState> old = std::exchange(m_State, std::move(state));
    // The new look is already in place here, so it may itself ask for the next one while it is
    // entered.
    m_State->OnStateEnter();
}

void UnitStateNormal::UnMark()
{
    if (const UnitGraphicsConfiguration* graphics = Effects().GraphicsSource())
        Effects().SetTileColor(graphics->PlayerColors->GetColor(m_Unit.PlayerNumber()));
    Effects().ActivateTargetGraphic(false);
    Effects().ActivateSelectedGraphic(false);
}

void UnitStateCombatStart::OnStateEnter()
{
    Effects().OnStart(m_Unit);
    Animator().SetOrienationFlip(m_Unit.Orientation() == UnitOrientation::Right);
    // This must stay the last step: the nested change destroys this state before it returns, so no
    // member may be touched afterwards.
    m_Highlight.Set<UnitStateNormal>();
}

void UnitStateCombatFinish::OnStateEnter()
{
    Animator().Reset();
    Effects().ClearEffectImpacts();
    m_Highlight.Set<UnitStateNormal>();
}

void UnitStateSelectedForPlay::OnStateEnter()
{
    // Has to be read before MarkAsSelected paints over it, as the exit puts this colour back.
    m_StartingColor = Effects().GetTileColor();
    MarkAsSelected();
    Animator().SetReady(true);
}

void UnitStateSelectedForPlay::MarkAsSelected()
{
    Effects().StartPulse(0.0f, PulseSeconds, PulseScale);
    Effects().SetTileColor(SelectedColor);
    Effects().ActivateSelectedGraphic(true);
}

void UnitStateSelectedForPlay::OnStateExit()
{
    Effects().StopPulse();
    Effects().SetTileColor(m_StartingColor);
    Effects().ActivateSelectedGraphic(false);
    Animator().SetReady(false);
}

void UnitStateMarked::OnStateEnter()
{
    // When one mark follows another, the first has already put back the colour it found, so this
    // saves that colour and not the first mark's red or green.
    m_StartingColor = Effects().GetTileColor();
    m_StartingTarget = Effects().GetTargetGraphic();
    Mark();
}

void UnitStateMarked::OnStateExit()
{
    Effects().SetTileColor(m_StartingColor);
    Effects().SetTargetGraphic(m_StartingTarget);
}

void UnitStateMarkedAsReachableEnemy::Mark()
{
    ShowTile(Effects(), EnemyColor, GridGraphics::Enemy);
}

void UnitStateMarkedAsFriendly::Mark()
{
    ShowTile(Effects(), FriendlyColor, GridGraphics::Friendly);
}

void UnitStateMarkAsTarget::Mark()
{
    Effects().MarkAsTarget();
}

void UnitStateMarkAsTarget::OnStateExit()
{
    // The target mark goes first, then the base puts back the colour and graphic saved on entry.
    Effects().UnMarkAsTarget();
    UnitStateMarked::OnStateExit();
}

void UnitStateDefending::OnStateEnter()
{
    // Remembers whether a glow was started, because the unit may die while it defends and the exit
    // must still stop the glow.
    m_ColorModification = m_Unit.Alive();
    if (m_ColorModification)
        Effects().StartGlow(EnemyColor, GlowSeconds);
}

void UnitStateDefending::OnStateExit()
{
    if (m_ColorModification)
        Effects().StopGlow();
}

void UnitStatePassed::OnStateEnter()
{
    // There is no exit to undo this, so the grey stays until a later look paints the tile.
    Effects().SetTileColor(DoneColor);
}

void UnitStateFinishedPlay::OnStateEnter()
{
    Effects().SetTileColor(DoneColor);
}

}
