/*
 * Fills a unit's token on the screen from the battle's data and moves it between cells. Show binds
 * a unit and sets what depends on its kind, then Refresh sets what changes in a fight: count,
 * health and buffs. The bound unit is also the one that gets the presses, until Fall or Clear lets
 * go of it. Clear takes back the look of death, so that Show can follow with another unit.
 */
#include "Game/Battle/Units/Views/VardunCardUnit.h"

#include <glm/geometric.hpp>

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/StateAnimator.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Grid/Cell.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/Units/Views/AnimationUnitDead.h"
#include "Game/Battle/Units/Views/BuffIcons.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::VardunCardUnit);

namespace Vardun
{

int VardunCardUnit::ShownLevel(const IUnitTemplate& kind)
{
    // Level 1 shows the rarity itself: rarity 3 at level 1 reads 3, at level 4 it reads 6.
    return kind.Rarity() + kind.Level() - 1;
}

void VardunCardUnit::Created()
{
    // Looked up once; if nothing is found, the getters below fall back to those of IUnitView.
    m_Effects = Owner().GetBelow<IUnitEffects>(Engine::Search::All);
    m_Animator = Owner().GetBelow<IUnitAnimator>(Engine::Search::All);
}

IUnitEffects& VardunCardUnit::Effects()
{
    return m_Effects ? *m_Effects : IUnitView::Effects();
}

IUnitAnimator& VardunCardUnit::Animator()
{
    return m_Animator ? *m_Animator : IUnitView::Animator();
}

void VardunCardUnit::Show(IUnit& unit)
{
    // Not owned: the unit must live until Fall, Clear or the next Show replaces the pointer.
    m_Unit = &unit;
    Owner().Name = unit.Identification();
    const IUnitTemplate& kind = unit.Template();
    m_UnitImage->SetPicture(kind.UnitSkin().UnitSprite);
    if (UnitTypeImage && unit.UnitType())
        UnitTypeImage->SetPicture(unit.UnitType()->Icon);
    if (unit.Fraction())
        for (const Engine::Ref<Engine::Image>& token : m_Tokens)
            token->SetPicture(unit.Fraction()->Art("tokens/token"));
    if (m_CountPlate && m_CountPlates)
        m_CountPlate->SetPicture(m_CountPlates->GetGraphic(unit.PlayerNumber()));
    if (LevelText)
        LevelText->SetText(std::to_string(ShownLevel(kind)));
    // Set for units that do not fly, too, since Clear leaves this bool as the last unit had it.
    if (m_Animations)
        m_Animations->SetBool("Fly", unit.UnitType() && unit.UnitType()->Flying);
    Refresh(unit);
}

void VardunCardUnit::Refresh(const IUnit& unit)
{
    m_HasFallen = !unit.Alive();
    if (m_Numbers)
        m_Numbers->SetActive(!m_HasFallen);
    if (BuffsVisual)
        BuffsVisual->Create(unit.BuffsCollection());
    StackCount->SetText(std::to_string(unit.Stack().Count));
    const float health = unit.UnitStats().Health;
    // 15 of 20 fills 0.75 and shows the bar; 20 of 20 gives 1 and hides it. A maximum of zero
    // counts as empty instead of being divided by.
    const float share = health > 0.0f ? static_cast<float>(unit.CurrentHealth()) / health : 0.0f;
    HealthImage->SetFillAmount(share);
    if (m_HealthBar)
        m_HealthBar->SetActive(share < 1.0f);
}

void VardunCardUnit::OnOrientation(const IUnit& unit)
{
    // The side comes from the sign alone, because abs drops the old one: with an orientation of 1,
    // both 30 and -30 become -30. Repeated calls therefore change nothing more.
    const auto backwards = -static_cast<float>(unit.Orientation());
    for (const Engine::Ref<Engine::UIPlace>& part : m_Behind)
        part->SetAnchoredPosition({std::abs(part->AnchoredPosition().x) * backwards, part->AnchoredPosition().y});
}

glm::vec3 VardunCardUnit::PlaceFor(const Cell& cell) const
{
    // Cells give a scene position, while the token is placed relative to its parent; without a
    // parent the position is used unchanged.
    const Engine::SceneObject* row = Owner().Parent();
    return row ? row->GetPlace().ToLocal(cell.Position()) : cell.Position();
}

void VardunCardUnit::PlaceOn(const Cell& cell)
{
    Owner().GetPlace().SetLocalPosition(PlaceFor(cell));
}

Engine::Task<> VardunCardUnit::TravelTo(const Cell& cell, float seconds, Engine::Ease ease)
{
    co_await Engine::MoveLocalTo(Owner().GetPlace(), PlaceFor(cell), seconds).SetEase(ease);
}

glm::vec3 VardunCardUnit::Position() const
{
    return Owner().GetPlace().Position();
}

float VardunCardUnit::DistanceTo(const Cell& cell) const
{
    // Both points are in the space of the row, so the result is in its units.
    return glm::distance(Owner().GetPlace().LocalPosition(), PlaceFor(cell));
}

Engine::SceneObject* VardunCardUnit::UnitGraphicRoot() const
{
    return m_GraphicRoot.Get();
}

Engine::Task<> VardunCardUnit::Fall()
{
    static constexpr float Seconds = 1.0f;
    // Dropped before the wait, so that presses during the fall reach nobody.
    m_Unit = nullptr;
    Effects().StopPulse();
    Effects().ActivateTargetGraphic(false);
    Effects().ActivateSelectedGraphic(false);
    if (m_Animations)
        m_Animations->SetBool("Dead", true);
    if (m_Ashes)
    {
        m_Ashes->Owner().SetActive(true);
        m_Ashes->AnimateProgress(1.0f, 0.0f, Seconds, 0.0f);
    }
    // As long as the time given to the ashes; the caller goes on only after it.
    co_await Engine::WaitGame(Seconds);
}

void VardunCardUnit::Clear()
{
    // m_HasFallen stays as it is here; the Refresh inside the next Show sets it anew.
    m_Unit = nullptr;
    Effects().StopPulse();
    Effects().StopGlow();
    Animator().Reset();
    Animator().SetOrienationFlip(false);
    if (m_Animations)
        m_Animations->SetBool("Dead", false);
    if (m_Ashes)
        m_Ashes->Owner().SetActive(false);
}

void VardunCardUnit::PointerPressed(const Engine::Pointer& pointer)
{
    if (m_Unit)
        m_Unit->UnitClicked(*m_Unit);
}

}
