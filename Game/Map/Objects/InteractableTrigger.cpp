/*
 * Starts a use when something enters the trigger, and gives triggers of a map their context, place
 * and exhaust message.
 */
#include "Game/Map/Objects/InteractableTrigger.h"

#include "Engine/Objects/Place.h"
#include "Game/Core/ChannelId.h"

namespace Vardun
{

ENGINE_TYPE(InteractableTrigger);
ENGINE_TYPE(MapInteractableTrigger);

void InteractableTrigger::TriggerEntered(Engine::Collider& entered)
{
    Orlamet::LogOf<InteractableTrigger>().Info(Name(), " trigger entered");
    // Entering again during a run does nothing, as InteractAsync then returns at once.
    if (CollisionEnterApplicable(entered))
        Interact();
}

void MapInteractableTrigger::Initialize(IVardunGameContext& context)
{
    Initialize();
    InitializeBehaviours(context);
}

void MapInteractableTrigger::SetInteractionPoint(const glm::vec3& worldPosition)
{
    Owner().GetPlace().SetPosition(worldPosition);
}

void MapInteractableTrigger::Exhaust()
{
    Orlamet::Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, m_Id);
}

void MapInteractableTrigger::CheckFields()
{
    // Makes the collider a trigger whatever it was set to; an object without one is left alone.
    if (auto* collider = Owner().Get<Engine::Collider>())
        collider->SetTrigger(true);
}

}
