/*
 * Listens to the clip player on the same object and turns the text argument of a moment into the
 * type of the event to raise. Without a player nothing is subscribed.
 */
#include "Packages/GameEvents/AnimationEventTrigger.h"

#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Text.h"

namespace Orlamet
{

void AnimationEventTrigger::Created()
{
    if (auto* player = Owner().Get<Engine::ClipPlayer>())
        player->Reached.Add(this, &AnimationEventTrigger::Relay);
}

void AnimationEventTrigger::Relay(const Engine::ClipEvent& moment)
{
    if (moment.Name != "OnAnimationEvent")
        return;
    // The whole number must be tried before the float, since "3" reads as either. Text comes last
    // because it would take anything.
    if (moment.Argument.empty())
        OnAnimationEvent(moment);
    else if (const auto whole = Engine::FromText<int>(moment.Argument))
        OnAnimationEvent(*whole);
    else if (const auto real = Engine::FromText<float>(moment.Argument))
        OnAnimationEvent(*real);
    else
        OnAnimationEvent(moment.Argument);
}

}

ENGINE_TYPE(Orlamet::AnimationEventTrigger);
