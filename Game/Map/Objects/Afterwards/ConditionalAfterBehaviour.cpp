/*
 * Decides from the results of an interaction whether a behaviour acts, and awaits its Trigger if
 * so.
 */
#include "Game/Map/Objects/Afterwards/ConditionalAfterBehaviour.h"

namespace Vardun
{

ENGINE_TYPE(ConditionalAfterBehaviour);

Engine::Task<> ConditionalAfterBehaviour::OnInteractionFinished(const InteractionResultsCollection& results,
                                                                IInteractable& interactable)
{
    if (ShouldTrigger(results))
        co_await Trigger(results, interactable);
}

bool ConditionalAfterBehaviour::ShouldTrigger(const InteractionResultsCollection& results) const
{
    if (TriggerCondition == InteractionCondition::WasPicked)
        return results.Get<PickupResult>() != nullptr;
    // NoCondition ends here and acts after any use, even a lost battle. BattleWon goes on and
    // fails both for a lost battle and for no battle at all.
    if (TriggerCondition != InteractionCondition::BattleWon)
        return true;
    const auto* battle = results.Get<BattleInteractionResult>();
    return battle && battle->BattleWon();
}

}
