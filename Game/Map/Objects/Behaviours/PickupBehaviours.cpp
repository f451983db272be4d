/*
 * Turns an interaction into a pickup of the listed items. OnInteraction gathers the items and asks
 * the virtual OnPickup, whose answer decides between a pickup result and a cancelled run. The base
 * agrees at once; the derived class first checks its guards and then publishes the pickup on the
 * map's channel.
 */
#include "Game/Map/Objects/Behaviours/PickupBehaviours.h"

#include "Game/Core/ChannelId.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"

namespace Vardun
{

ENGINE_TYPE(PickupInteractionBehaviour);
ENGINE_TYPE(TriggerPickupEventPickupBehaviour);

std::vector<const IPickupItem*> PickupInteractionBehaviour::PickableItems() const
{
    std::vector<const IPickupItem*> items;
    // The pointers lead into Items and hold only until that vector is changed.
    for (const PickableItem& item : Items)
        items.push_back(&item);
    return items;
}

void PickupInteractionBehaviour::Setup(IInteractable& interactable)
{
    auto* graphic = dynamic_cast<IOverridableGraphic*>(&interactable);
    // Only the first item lends its icon; without items, or on an object whose graphic cannot be
    // overridden, nothing changes.
    if (m_OverridesGraphic && !Items.empty() && graphic)
        graphic->SetGraphic(Items.front().Type().Icon);
}

Interaction PickupInteractionBehaviour::OnInteraction(IInteractable& interactable)
{
    if (co_await OnPickup(interactable, PickableItems()))
        co_return std::make_shared<PickupResult>();
    co_return InteractionResult::Empty(true);
}

void PickupInteractionBehaviour::LoadFrom(const ResourceInteractableSettings& settings)
{
    // Replaces the whole list with a single item; settings without a type leave the list alone.
    if (settings.Type)
        Items = {PickableItem(*settings.Type, settings.Value)};
}

Engine::Task<bool> PickupInteractionBehaviour::OnPickup(IInteractable&, std::vector<const IPickupItem*>)
{
    co_return true;
}

Engine::Task<bool> TriggerPickupEventPickupBehaviour::OnPickup(IInteractable& interactable,
                                                               std::vector<const IPickupItem*> items)
{
    // Checked before publishing, so a guarded pile is never announced as taken.
    if (IsGuarded())
        co_return false;
    Orlamet::Messages::Publish(ChannelId::Map::PICKUP_OBJECT,
                               ObjectPickupArgs::Create(interactable.WorldPosition(), items));
    Orlamet::LogOf<TriggerPickupEventPickupBehaviour>().Debug(items.empty() ? "" : items.front()->Type().Name(),
                                                              " picked up");
    co_return true;
}

}
