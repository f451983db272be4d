/*
 * Shows one unit on the battlefield and keeps its picture, count plate, health bar and pivot in
 * step with the unit's data. Show ties the view to a unit and ends in Refresh, which can then be
 * called by itself whenever the stack or its health changes. Cell positions go through PlaceFor
 * for both jumps and travels. Fall and Clear drop the unit again, and Clear also undoes the "Dead"
 * state that Fall sets, so it has to run before the view serves another unit.
 */
#include "Game/Units/Views/UnitView.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/StateAnimator.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Grid/Cell.h"
#include "Game/Units/Fraction.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitStack.h"
#include "Game/Units/IUnitTemplate.h"
#include "Game/Units/Views/AnimationUnitDead.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::UnitView);

namespace Vardun
{

/// Seconds until nothing is left of a fallen unit.
static constexpr float FallTime = 1.0f;

IUnitEffects& UnitView::Effects()
{
    // The search runs until it has found something, after which the pointer is kept. Without a
    // find, the interface's own default answers and the next call searches again.
    if (!m_Effects)
        m_Effects = Owner().GetBelow<IUnitEffects>(Engine::Search::All);
    return m_Effects ? *m_Effects : IUnitView::Effects();
}

IUnitAnimator& UnitView::Animator()
{
    if (!m_Animator)
        m_Animator = Owner().GetBelow<IUnitAnimator>(Engine::Search::All);
    return m_Animator ? *m_Animator : IUnitView::Animator();
}

void UnitView::Show(IUnit& unit)
{
    m_Unit = &unit;
    const IUnitTemplate& kind = unit.Template();
    // The icon stands in for a skin that has no sprite.
    m_UnitImage->SetPicture(kind.UnitSkin().UnitSprite ? kind.UnitSkin().UnitSprite : kind.Icon());
    if (TokenGraphics && kind.UnitFraction())
        for (const Engine::Ref<Engine::Image>& token : Tokens)
            token->SetPicture(TokenGraphics->GetGraphic(kind.UnitFraction()->Id()));
    if (CountPlateGraphics)
        CountPlate->SetPicture(CountPlateGraphics->GetGraphic(unit.PlayerNumber()));
    if (Animations)
        Animations->SetBool("Fly", kind.UnitType() && kind.UnitType()->Flying);
    Refresh(unit);
}

void UnitView::Refresh(const IUnit& unit)
{
    const int count = unit.Stack().Count;
    m_HasFallen = count <= 0;
    StackCount->SetText(std::to_string(count));
    CountPlate->Owner().SetActive(count > 0);
    // The cast keeps this from being a whole-number division: 30 of 40 gives 0.75 and shows the
    // bar, 40 of 40 gives 1 and hides it.
    const float health = static_cast<float>(unit.CurrentHealth()) / unit.UnitStats().Health;
    Health->SetActive(health < 1.0f);
    HealthImage->SetFillAmount(health);
}

void UnitView::OnOrientation(const IUnit& unit)
{
    if (unit.Template().UnitSize() < 2)
        return;
    // Only the pivot's x depends on the side faced; y is kept as it was.
    auto& place = static_cast<Engine::UIPlace&>(Owner().GetPlace());
    place.SetPivot({unit.Orientation() == UnitOrientation::Left ? 0.75f : 0.25f, place.Pivot().y});
}

glm::vec3 UnitView::PlaceFor(const Cell& cell) const
{
    // The result is in the parent's space, as SetLocalPosition and MoveLocalTo need it.
    return Owner().Parent()->GetPlace().ToLocal(cell.Position());
}

void UnitView::PlaceOn(const Cell& cell)
{
    Owner().GetPlace().SetLocalPosition(PlaceFor(cell));
}

Engine::Task<> UnitView::TravelTo(const Cell& cell, float seconds, Engine::Ease ease)
{
    co_await Engine::MoveLocalTo(Owner().GetPlace(), PlaceFor(cell), seconds).SetEase(ease);
}

glm::vec3 UnitView::Position() const
{
    return Owner().GetPlace().Position();
}

void UnitView::Click()
{
    if (m_Unit)
        m_Unit->UnitClicked(*m_Unit);
}

Engine::Task<> UnitView::Fall()
{
    // Dropped before the wait, so that a Click on the falling unit does nothing.
    m_Unit = nullptr;
    if (Animations)
        Animations->SetBool("Dead", true);
    if (Death)
    {
        Death->Owner().SetActive(true);
        Death->AnimateProgress(1.0f, 0.0f, FallTime, 0.0f);
    }
    // The burning gets the same FallTime, so both end together.
    co_await Engine::WaitGame(FallTime);
}

void UnitView::Clear()
{
    m_Unit = nullptr;
    Effects().StopPulse();
    Effects().StopGlow();
    Animator().Reset();
    Animator().SetOrienationFlip(false);
    if (Animations)
        Animations->SetBool("Dead", false);
}

}
