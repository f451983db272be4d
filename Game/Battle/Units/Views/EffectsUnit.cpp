/*
 * Draws the tile beneath a unit along with its marks, signs and tints. OnStart binds the unit and
 * sets the first look, and later calls change single aspects of it. They meet in m_TileColor:
 * SetTileColor stores it, a glow fades towards it and StopGlow paints it. The pulse works on the
 * scale of the tiles' rects and the glow on the tint of the images, so one can be stopped without
 * the other.
 */
#include "Game/Battle/Units/Views/EffectsUnit.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::EffectsUnit);

namespace Vardun
{

void EffectsUnit::OnStart(IUnit& unit)
{
    m_Unit = &unit;
    StopPulse();
    ShowStance(UnitStance::None);
    for (Orlamet::ColoredObject& graphic : ColorizeGraphic)
    {
        // Restored first, so that a tint left by ColorizeUnit is not taken for the new default.
        graphic.RestoreColor();
        graphic.SetDefaultColor();
    }
    if (m_GraphicsSource && m_GraphicsSource->PlayerColors)
        for (const auto& image : PlayerGraphics)
            image->SetTint(m_GraphicsSource->PlayerColors->GetColor(unit.PlayerNumber()));
    for (const auto& object : HeightComponents)
    {
        // The cast is unchecked: what is listed here must be placed by a UIPlace. The x stays, the
        // height replaces y.
        auto& place = static_cast<Engine::UIPlace&>(object->GetPlace());
        place.SetAnchoredPosition({place.AnchoredPosition().x, unit.Template().UnitHeight()});
    }
    IUnitAnimator& animator = unit.View().Animator();
    animator.Initialize();
    animator.SetRandomSeed();
}

void EffectsUnit::SetTileColor(const Engine::Colour& colour)
{
    m_TileColor = colour;
    // StopGlow is what paints the tiles, with m_TileColor, so the new colour has to be stored
    // before.
    StopGlow();
    ShowWhetherDone();
}

void EffectsUnit::ShowWhetherDone()
{
    const bool isDone = m_Unit && m_Unit->PlayedThisTurn();
    // Stores the new answer and compares the old one, so the looks are touched only on a change.
    // Without a unit it counts as not done.
    if (std::exchange(m_IsDone, isDone) == isDone)
        return;
    for (const Engine::Ref<Engine::Drawable>& drawn : m_DullWhenDone)
        drawn->SetLook(isDone ? Engine::Material::Load("Materials/Finished") : nullptr);
}

void EffectsUnit::ShowStance(UnitStance stance)
{
    // At most one sign is shown; None hides both.
    ShowIf(m_WaitingSign, stance == UnitStance::Waiting);
    ShowIf(m_SkippingSign, stance == UnitStance::Skipping);
}

Engine::Colour EffectsUnit::GetTileColor() const
{
    return UnitTile.empty() ? Engine::Colour::Clear : m_TileColor;
}

void EffectsUnit::SetTargetGraphic(const Engine::Sprite* sprite)
{
    for (const auto& image : TargetGraphic)
        image->SetPicture(sprite);
    // A null sprite hides the images instead of leaving them empty.
    ActivateTargetGraphic(sprite != nullptr);
}

const Engine::Sprite* EffectsUnit::GetTargetGraphic() const
{
    // The first image answers for all, since SetTargetGraphic gives them the same picture. A
    // hidden one counts as no graphic.
    return TargetGraphic.empty() || !TargetGraphic[0]->Owner().IsActive() ? nullptr : TargetGraphic[0]->Picture();
}

void EffectsUnit::ActivateTargetGraphic(bool active)
{
    for (const auto& image : TargetGraphic)
        image->Owner().SetActive(active);
}

void EffectsUnit::ActivateSelectedGraphic(bool active)
{
    for (const auto& object : ShowOnSelect)
        object->SetActive(active);
}

void EffectsUnit::ColorizeUnit(const Engine::Colour& colour)
{
    for (Orlamet::ColoredObject& graphic : ColorizeGraphic)
        graphic.SetColor(colour);
}

void EffectsUnit::UnColorize()
{
    for (Orlamet::ColoredObject& graphic : ColorizeGraphic)
        graphic.RestoreColor();
}

void EffectsUnit::ClearEffectImpacts()
{
    for (const auto& object : EffectAffectedTransforms)
    {
        auto& place = static_cast<Engine::UIPlace&>(object->GetPlace());
        place.SetLocalAngles(glm::vec3(0.0f));
        place.SetAnchoredPosition(glm::vec2(0.0f));
    }
}

void EffectsUnit::MarkAsTarget()
{
    for (const auto& image : RaycastTargetted)
        image->SetCatchesPointer(true);
    if (m_GraphicsSource && m_GraphicsSource->GridGraphics)
        SetTargetGraphic(m_GraphicsSource->GridGraphics->GetGraphic(static_cast<int>(GridGraphics::AttackMarker)));
}

void EffectsUnit::UnMarkAsTarget()
{
    // Ends the tapping alone; the marker stays visible until UnMark or ActivateTargetGraphic hides
    // it.
    for (const auto& image : RaycastTargetted)
        image->SetCatchesPointer(false);
}

void EffectsUnit::Mark(const Engine::Colour& colour)
{
    SetTileColor(colour);
    if (m_GraphicsSource && m_GraphicsSource->GridGraphics)
        SetTargetGraphic(m_GraphicsSource->GridGraphics->GetGraphic(static_cast<int>(GridGraphics::Friendly)));
}

void EffectsUnit::MarkAsSelected()
{
    if (!IsWorking())
        return;
    StartPulse(0.0f, 1.0f, 0.9f);
    // Does not disturb the pulse just begun: StopGlow kills the tweens of the images, not those of
    // their rects.
    SetTileColor(TileColours::Playing);
    ActivateSelectedGraphic(true);
}

void EffectsUnit::MarkAsDestroyed()
{
    StopPulse();
    StopGlow();
}

void EffectsUnit::UnMark()
{
    // Without a unit or player colours the tile keeps its present colour, but the marks below
    // still go.
    if (m_Unit && m_GraphicsSource && m_GraphicsSource->PlayerColors)
        SetTileColor(m_GraphicsSource->PlayerColors->GetColor(m_Unit->PlayerNumber()));
    ActivateTargetGraphic(false);
    ActivateSelectedGraphic(false);
}

void EffectsUnit::OnUnitDeselected()
{
    StopPulse();
    UnMark();
}

Engine::Task<> EffectsUnit::Pulse(float breakTime, float duration, float scale)
{
    // Without tiles there would be no tween to wait for, so the loop ends.
    while (!UnitTile.empty())
    {
        // A duration of 1 and a scale of 0.9 shrink the tiles for 0.5 seconds and let them grow
        // back for 0.5. The tweens of one step are equally long, so waiting for the last covers
        // them all.
        for (const float size : {scale, 1.0f})
        {
            Engine::Tween last;
            for (const auto& image : UnitTile)
                last = Engine::ScaleTo(image->Rect(), size, duration * 0.5f).SetEase(Engine::Ease::InOutSine);
            co_await last;
        }
        co_await Engine::WaitGame(breakTime);
    }
}

void EffectsUnit::StartPulse(float breakTime, float duration, float scale)
{
    // Otherwise an earlier pulse would go on beside the new one and both would scale the same
    // rects.
    StopPulse();
    if (IsWorking())
        m_Pulse = Engine::RunOn(*this, Pulse(breakTime, duration, scale));
}

void EffectsUnit::StopPulse()
{
    // The routine goes before its tweens, so that it cannot start new ones; the scale is then
    // reset, as a tween may have been cut off halfway.
    m_Pulse.Stop();
    for (const auto& image : UnitTile)
    {
        Engine::Tween::KillAll(image->Rect());
        image->Rect().SetLocalScale(1.0f);
    }
}

void EffectsUnit::StartGlow(const Engine::Colour& colour, float coolOut)
{
    // Begins at the given colour and cools down to the tile's own within `coolOut` seconds.
    for (const auto& image : UnitTile)
        Engine::ColourTo(*image, m_TileColor, coolOut).From(colour);
}

void EffectsUnit::StopGlow()
{
    for (const auto& image : UnitTile)
    {
        // A tween left running would paint over the tint set next.
        Engine::Tween::KillAll(*image);
        image->SetTint(m_TileColor);
    }
}

}
