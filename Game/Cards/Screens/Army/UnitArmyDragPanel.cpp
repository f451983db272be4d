/*
 * Carries the selected card under the pointer and reports how the drag ended. Between start and
 * end the card takes no raycasts and the list cannot scroll; both ways of ending meet in Finish,
 * which restores this before it tells the listeners.
 */
#include "Game/Cards/Screens/Army/UnitArmyDragPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Army/CardDragPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Packages/Utilities/Components/SoundEffect.h"

ENGINE_TYPE(Vardun::UnitArmyDragPanel);

namespace Vardun
{

bool UnitArmyDragPanel::WantsDrag(const Engine::Pointer& pointer) const
{
    // The base class is asked first, as the source is dereferenced right after.
    return DragHandler::WantsDrag(pointer) && SourceAt(pointer)->IsSelected();
}

void UnitArmyDragPanel::OnDragStarted(UnitArmyCardPrefab& card, const Engine::Pointer& pointer)
{
    constexpr float CarriedScale = 0.62f; // it must not hide the slot that it is carried to

    // The card lies under the pointer and would otherwise cover the slot beneath it.
    card.Raycast(false);
    card.Lift();
    HoldAtTop(*BlockingScroller);
    OnDragStartedEvent(card);
    // Comes after the event, so that a motion which a listener starts on the card does not compete
    // with the scaling.
    Engine::Tween::KillAll(card.Owner().GetPlace());
    Engine::ScaleTo(card.Owner().GetPlace(), CarriedScale, 0.15f);
    PlayIfSet(DragStartSound);
}

void UnitArmyDragPanel::OnDragging(UnitArmyCardPrefab& card, const Engine::Pointer& pointer)
{
    card.Owner().GetPlace().SetPosition({pointer.World, 0.0f});
}

void UnitArmyDragPanel::OnSucesfullDragFinished(UnitArmyCardPrefab& card, HeroArmyCardSlot& slot,
                                                const Engine::Pointer& pointer)
{
    Finish({card, &slot});
}

void UnitArmyDragPanel::OnUnSucesfullDragFinished(UnitArmyCardPrefab& card, const Engine::Pointer& pointer)
{
    // Nothing at all under the pointer counts as broken off, anything other than a slot as a drop
    // elsewhere.
    Finish({card, nullptr, !pointer.Under});
}

void UnitArmyDragPanel::Finish(const CardDragFinished& drag)
{
    drag.Card.Raycast(true);
    BlockingScroller->SetOn(true);
    PlayIfSet(DragEndSound);
    OnDragFinishedEvent(drag);
}

}
