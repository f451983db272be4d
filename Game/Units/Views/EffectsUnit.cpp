/*
 * Tints, scales and marks the pictures that make up a unit. OnStart binds the unit from which the
 * side's colour and the finished look are read. SetTileColor and the glow both tint the same
 * tiles, so setting a colour stops the glow first. The pulse changes only the scale of the tiles
 * and can run beside either.
 */
#include "Game/Units/Views/EffectsUnit.h"

#include <numbers>

#include "Engine/Drawing/Material.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/UnitStates.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::EffectsUnit);

namespace Vardun
{

void EffectsUnit::OnStart(IUnit& unit)
{
    m_Unit = &unit;
    if (!m_Animator)
        m_Animator = Owner().Get<IUnitAnimator>();
    // Any tint left from before is taken off first, or SetDefaultColor would adopt it as the
    // picture's own colour.
    UnColorize();
    for (Orlamet::ColoredObject& object : ColorizeGraphic)
        object.SetDefaultColor();
    if (m_Animator)
    {
        m_Animator->Initialize();
        m_Animator->SetRandomSeed();
    }
    ShowWhetherDone();
}

void EffectsUnit::TintTiles(const Engine::Colour& colour)
{
    for (const Engine::Ref<Engine::Image>& tile : UnitTile)
        tile->SetTint(colour);
}

void EffectsUnit::SetTileColor(const Engine::Colour& colour)
{
    // A glow still running would paint over the new colour at its next step.
    StopGlow();
    TintTiles(colour);
    ShowWhetherDone();
}

Engine::Colour EffectsUnit::GetTileColor() const
{
    return UnitTile.empty() ? Engine::Colour::Clear : UnitTile.front()->Tint();
}

void EffectsUnit::ShowWhetherDone()
{
    const bool isDone = m_Unit && (m_Unit->PlayedThisTurn() || m_Unit->Passed());
    // The materials are touched only when the state changes. m_IsDone survives a new OnStart, so a
    // fresh unit after a finished one still gets its look reset.
    if (std::exchange(m_IsDone, isDone) == isDone)
        return;
    for (const Engine::Ref<Engine::Drawable>& part : Figure)
        part->SetLook(isDone ? Engine::Material::Load("Materials/Finished") : nullptr);
}

void EffectsUnit::SetTargetGraphic(const Engine::Sprite* sprite)
{
    for (const Engine::Ref<Engine::Image>& image : TargetGraphic)
        image->SetPicture(sprite);
    ActivateTargetGraphic(sprite != nullptr);
}

// Null while the first image is hidden, even though it keeps its picture and ActivateTargetGraphic
// can show it again.
const Engine::Sprite* EffectsUnit::GetTargetGraphic() const
{
    return TargetGraphic.empty() || !TargetGraphic.front()->Owner().IsActive() ? nullptr
                                                                               : TargetGraphic.front()->Picture();
}

void EffectsUnit::ActivateTargetGraphic(bool active)
{
    for (const Engine::Ref<Engine::Image>& image : TargetGraphic)
        image->Owner().SetActive(active);
}

void EffectsUnit::ActivateSelectedGraphic(bool active)
{
    for (const Engine::Ref<Engine::SceneObject>& object : ShowOnSelect)
        object->SetActive(active);
}

void EffectsUnit::ColorizeUnit(const Engine::Colour& colour)
{
    for (Orlamet::ColoredObject& object : ColorizeGraphic)
        object.SetColor(colour);
}

void EffectsUnit::UnColorize()
{
    for (Orlamet::ColoredObject& object : ColorizeGraphic)
        object.RestoreColor();
}

// Puts the parts back to zero position and turn, so they must have no offset of their own at rest.
void EffectsUnit::ClearEffectImpacts()
{
    for (const Engine::Ref<Engine::SceneObject>& object : EffectAffectedTransforms)
    {
        object->GetPlace().SetLocalPosition(glm::vec3(0.0f));
        object->GetPlace().SetLocalTurn(0.0f);
    }
}

void EffectsUnit::ScaleTiles(float scale)
{
    for (const Engine::Ref<Engine::Image>& tile : UnitTile)
        tile->Owner().GetPlace().SetLocalScale(scale);
}

void EffectsUnit::StartPulse(float breakTime, float duration, float scale)
{
    // Ends the earlier pulse, which would otherwise go on setting the same scale.
    StopPulse();
    const auto breathe = [this, duration, scale](float seconds) {
        // Held at 1 during the break, where the sine is zero and the tiles rest at full size. With
        // a duration of 2 and a scale of 0.9, second 1 gives a share of 0.5 and a size of 0.9.
        const float share = std::min(seconds / duration, 1.0f);
        ScaleTiles(1.0f + (scale - 1.0f) * std::sin(share * std::numbers::pi_v<float>));
    };
    // One loop is pulse and break together, and the linear ease makes the tweened value equal to
    // the seconds passed.
    const float round = duration + breakTime;
    m_Pulse = Engine::TweenValue(0.0f, round, round, breathe).SetEase(Engine::Ease::Linear).Loop().OwnedBy(*this);
}

void EffectsUnit::StopPulse()
{
    m_Pulse.Kill();
    // The pulse may be cut off halfway, so the normal size is set here.
    ScaleTiles(1.0f);
}

void EffectsUnit::StartGlow(const Engine::Colour& colour, float coolOut)
{
    StopGlow();
    // The glow fades toward transparent white, so the tiles vanish before ShowSide colours them
    // again.
    const Engine::Colour cold = Engine::Colour::White.WithAlpha(0.0f);
    m_Glow = Engine::TweenValue(colour, cold, coolOut, [this](const Engine::Colour& tint) { TintTiles(tint); })
                 .SetEase(Engine::Ease::Linear)
                 .OwnedBy(*this)
                 .OnEnd({this, &EffectsUnit::ShowSide});
}

void EffectsUnit::StopGlow()
{
    m_Glow.Kill();
}

void EffectsUnit::ShowSide()
{
    // Without a source or its player colours the tiles stay as the glow left them. Otherwise a
    // unit must have been bound by OnStart.
    if (m_GraphicsSource && m_GraphicsSource->PlayerColors)
        TintTiles(m_GraphicsSource->PlayerColors->GetColor(m_Unit->PlayerNumber()));
}

}
