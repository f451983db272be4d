/*
 * Shows a unit as a card with its picture, count and health. Created looks up the effects and
 * animator below it, Show binds a unit and fills in everything, and Refresh repaints just the
 * count and the health. A press on the card goes to the bound unit, which is held by a plain
 * pointer and must therefore stay alive while the card can be pressed.
 */
#include "Game/Units/VardunCardUnit.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Art/Look.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Grid/Cell.h"
#include "Game/Units/Fraction.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitStack.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::VardunCardUnit);

namespace Vardun
{

void VardunCardUnit::Created()
{
    m_Effects = Owner().GetBelow<IUnitEffects>(Engine::Search::All);
    m_Animator = Owner().GetBelow<IUnitAnimator>(Engine::Search::All);
}

IUnitEffects& VardunCardUnit::Effects()
{
    // Without effects on the card, callers get the shared default and need no null check.
    return m_Effects ? *m_Effects : IUnitView::Effects();
}

IUnitAnimator& VardunCardUnit::Animator()
{
    return m_Animator ? *m_Animator : IUnitView::Animator();
}

void VardunCardUnit::Show(IUnit& unit)
{
    m_Unit = &unit;
    Owner().Name = unit.Identification();
    const IUnitTemplate& kind = unit.Template();
    m_UnitImage->SetPicture(kind.UnitSkin().UnitSprite);
    if (UnitTypeImage && unit.UnitType())
        UnitTypeImage->SetPicture(unit.UnitType()->Icon);
    // The token and the other pictures guarded here are optional; the unit's picture, count and
    // health bar are used unchecked and must be set.
    if (m_Token && unit.Fraction())
        m_Token->SetPicture(
            Engine::Sprite::Load("tokens/token-" + Engine::Look::Faction(unit.Fraction()->Asset::Name()).Ending));
    if (m_CountPlate && m_CountPlates)
        m_CountPlate->SetPicture(m_CountPlates->GetGraphic(unit.PlayerNumber()));
    // At level 1 this is the rarity itself; rarity 2 at level 3 shows 4.
    if (LevelText)
        LevelText->SetText(std::to_string(kind.Rarity() + kind.Level() - 1));
    Refresh(unit);
}

void VardunCardUnit::Refresh(const IUnit& unit)
{
    StackCount->SetText(std::to_string(unit.Stack().Count));
    const float health = unit.UnitStats().Health;
    // 30 of 120 fills a quarter. A maximum of zero empties the bar instead of dividing by it.
    HealthImage->SetFillAmount(health > 0.0f ? static_cast<float>(unit.CurrentHealth()) / health : 0.0f);
}

void VardunCardUnit::OnOrientation(const IUnit& unit)
{
    // Two cells wide, it stands on the front one.
    auto& place = static_cast<Engine::UIPlace&>(Owner().GetPlace());
    // The pivot moves to the middle of one half: on a card 200 wide, to 150 or 50. Units of one
    // cell keep theirs.
    if (unit.Template().UnitSize() > 1)
        place.SetPivot({unit.Orientation() == UnitOrientation::Left ? 0.75f : 0.25f, place.Pivot().y});
}

void VardunCardUnit::PlaceOn(const Cell& cell)
{
    Owner().GetPlace().SetPosition(cell.Position());
}

Engine::Task<> VardunCardUnit::TravelTo(const Cell& cell, float seconds, Engine::Ease ease)
{
    // The destination is read once at the start, and the task ends with the movement.
    co_await Engine::MoveTo(Owner().GetPlace(), cell.Position(), seconds).SetEase(ease);
}

glm::vec3 VardunCardUnit::Position() const
{
    return Owner().GetPlace().Position();
}

Engine::SceneObject* VardunCardUnit::UnitGraphicRoot() const
{
    return m_GraphicRoot.Get();
}

void VardunCardUnit::PointerPressed(const Engine::Pointer& pointer)
{
    // A press before the first Show has no unit to go to and is ignored.
    if (m_Unit)
        m_Unit->UnitClicked(*m_Unit);
}

}
