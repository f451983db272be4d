#pragma once

#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/Settings/PickableItemTypes.h"

namespace Vardun
{

struct ResourceInteractableSettings;

/// Items that are picked up. By itself it hands nothing over and minds no guards.
class PickupInteractionBehaviour : public GuardableBaseInteractionBehaviour,
                                   public IInteractionBehaviour,
                                   public ISettingsTarget<ResourceInteractableSettings>
{
public:
    std::vector<PickableItem> Items;

    std::vector<const IPickupItem*> PickableItems() const;
    /// The object looks and sounds like its first item.
    bool EffectOverride() const { return m_OverridesGraphic; }

    void Setup(IInteractable& interactable) override;
    Interaction OnInteraction(IInteractable& interactable) override;
    void LoadFrom(const ResourceInteractableSettings& settings) override;

protected:
    /// False refuses, and cancels the run.
    virtual Engine::Task<bool> OnPickup(IInteractable& interactable, std::vector<const IPickupItem*> items);

private:
    bool m_OverridesGraphic = true;

    BOOST_DESCRIBE_CLASS(PickupInteractionBehaviour, (GuardableBaseInteractionBehaviour), (Items), (),
                         (m_OverridesGraphic))
};

/// A pile: it tells the map service, which pays it out, and the map screen, which shows it.
class TriggerPickupEventPickupBehaviour final : public PickupInteractionBehaviour
{
    Engine::Task<bool> OnPickup(IInteractable& interactable, std::vector<const IPickupItem*> items) override;

    BOOST_DESCRIBE_CLASS(TriggerPickupEventPickupBehaviour, (PickupInteractionBehaviour), (), (), ())
};

}
