/*
 * Steps that run after an interaction and use its object up: one calls Exhaust on it, the others
 * destroy objects or the component that is tapped. Trigger acts in play, and LoadProgress repeats
 * the removal when the progress is no longer active. Both reach the virtual Remove, whose source
 * tells an override which of the two it was.
 */
#include "Game/Map/Objects/Afterwards/UsedUpBehaviours.h"

#include "Game/Map/Objects/InteractableClickObject.h"

namespace Vardun
{

ENGINE_TYPE(ExhaustObjectAfterBehaviour);
ENGINE_TYPE(DestroyObjectAfterBehaviour);
ENGINE_TYPE(DisableInteractionAfterBehaviour);

Engine::Task<> ExhaustObjectAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable& interactable)
{
    // An interactable without IExhaustable passes through unchanged.
    if (auto* exhaustable = dynamic_cast<IExhaustable*>(&interactable))
        exhaustable->Exhaust();
    co_return;
}

Engine::Task<> DestroyObjectAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable& interactable)
{
    Remove(interactable, ExhaustSource::Interaction);
    co_return;
}

void DestroyObjectAfterBehaviour::LoadProgress(IInteractableProgressData& progress, IInteractable& target)
{
    if (!progress.Active())
        Remove(target, ExhaustSource::Load);
}

void DestroyObjectAfterBehaviour::Remove(IInteractable&, ExhaustSource)
{
    // The owner is destroyed only when the list is empty; otherwise it stays unless the list names
    // it.
    if (m_Objects.empty() && HasOwner())
        Engine::Destroy(&Owner());
    for (const Engine::Ref<Engine::SceneObject>& object : m_Objects)
        Engine::Destroy(object.Get());
}

Engine::Task<> DisableInteractionAfterBehaviour::Trigger(const InteractionResultsCollection&,
                                                         IInteractable& interactable)
{
    Remove(interactable, ExhaustSource::Interaction);
    // Set before the event, so a listener that asks Disabled() already gets true.
    m_Disabled = true;
    OnTriggerDisable();
    co_return;
}

void DisableInteractionAfterBehaviour::LoadProgress(IInteractableProgressData& progress, IInteractable& target)
{
    if (progress.Active())
        return;
    Remove(target, ExhaustSource::Load);
    m_Disabled = true;
}

void DisableInteractionAfterBehaviour::Remove(IInteractable&, ExhaustSource)
{
    if (auto* tapped = HasOwner() ? Owner().Get<InteractableClickObject>() : nullptr)
    {
        tapped->SetFocus(false);
        Engine::Destroy(tapped);
    }
}

}
