/*
 * Turns what a unit is doing into calls on its view: entering a state colours the tile and
 * switches pulses, glows and animator bools, and some states undo that on leaving. Nothing is
 * drawn here directly; the effects and the animator are fetched anew from the unit's view. States
 * that cover the tile first store what they found, so an exit only makes sense after its enter.
 */
#include "Game/Battle/Units/Views/UnitStates.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::TileStateGraphic);
ENGINE_TYPE(Vardun::TileStateBasedGraphic);
ENGINE_TYPE(Vardun::UnitGraphicsConfiguration);

namespace Vardun
{

IUnitEffects& UnitState::Effects() const
{
    return m_Unit.View().Effects();
}

void UnitState::ShowSide() const
{
    // Without a configuration or its colours the tile keeps the colour it has.
    const UnitGraphicsConfiguration* graphics = Effects().GraphicsSource();
    if (graphics && graphics->PlayerColors)
        Effects().SetTileColor(graphics->PlayerColors->GetColor(m_Unit.PlayerNumber()));
}

void UnitStateCombatStart::OnStateEnter()
{
    Effects().OnStart(m_Unit);
    m_Unit.View().Animator().SetOrienationFlip(m_Unit.Orientation() == UnitOrientation::Right);
}

void UnitStateNormal::OnStateEnter()
{
    ShowSide();
    Effects().ActivateTargetGraphic(false);
    Effects().ActivateSelectedGraphic(false);
}

void UnitStateSelectedForPlay::OnStateEnter()
{
    // Read before the tile is painted below; otherwise leaving would bring back the playing colour
    // instead of the former one.
    m_StartingColor = Effects().GetTileColor();
    Effects().StartPulse(0.0f, 1.0f, 0.9f);
    Effects().SetTileColor(TileColours::Playing);
    Effects().ActivateSelectedGraphic(true);
    m_Unit.View().Animator().SetReady(true);
}

void UnitStateSelectedForPlay::OnStateExit()
{
    Effects().StopPulse();
    Effects().SetTileColor(m_StartingColor);
    Effects().ActivateSelectedGraphic(false);
    m_Unit.View().Animator().SetReady(false);
}

void UnitStateMarked::OnStateEnter()
{
    m_StartingColor = Effects().GetTileColor();
    m_StartingTarget = Effects().GetTargetGraphic();
}

void UnitStateMarked::OnStateExit()
{
    Effects().SetTileColor(m_StartingColor);
    Effects().SetTargetGraphic(m_StartingTarget);
}

void UnitStateMarked::Mark(const Engine::Colour& colour, GridGraphics graphic)
{
    // Named with its class to skip virtual dispatch: a plain call would reach the derived
    // OnStateEnter, which calls Mark again without end.
    UnitStateMarked::OnStateEnter();
    Effects().SetTileColor(colour);
    const UnitGraphicsConfiguration* graphics = Effects().GraphicsSource();
    // The enum value is the key of the picture: Enemy asks for 1, Friendly for 4.
    if (graphics && graphics->GridGraphics)
        Effects().SetTargetGraphic(graphics->GridGraphics->GetGraphic(static_cast<int>(graphic)));
}

void UnitStateMarkedAsReachableEnemy::OnStateEnter()
{
    Mark(TileColours::Danger, GridGraphics::Enemy);
}

void UnitStateMarkedAsFriendly::OnStateEnter()
{
    Mark(TileColours::Help, GridGraphics::Friendly);
}

void UnitStateMarkAsTarget::OnStateEnter()
{
    UnitStateMarked::OnStateEnter();
    Effects().MarkAsTarget();
}

void UnitStateMarkAsTarget::OnStateExit()
{
    // Undone in reverse order of entering, so the stored colour and picture are put back last.
    Effects().UnMarkAsTarget();
    UnitStateMarked::OnStateExit();
}

void UnitStateDefending::OnStateEnter()
{
    // A dead unit gets no glow, yet the exit stops it in either case.
    if (m_Unit.Alive())
        Effects().StartGlow(TileColours::Danger, 0.6f);
}

void UnitStateDefending::OnStateExit()
{
    Effects().StopGlow();
}

void UnitStatePassed::OnStateEnter()
{
    ShowSide();
    Effects().ShowStance(UnitStance::Waiting);
}

void UnitStateFinishedPlay::OnStateEnter()
{
    ShowSide();
}

void UnitStateCombatFinish::OnStateEnter()
{
    m_Unit.View().Animator().Reset();
    Effects().ClearEffectImpacts();
}

}
