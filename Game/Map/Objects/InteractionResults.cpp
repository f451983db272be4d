/*
 * Keeps the one shared empty result and gathers the results of one use.
 */
#include "Game/Map/Objects/InteractionResults.h"

namespace Vardun
{

std::shared_ptr<InteractionResult> InteractionResult::Empty(bool cancelInteraction)
{
    static const auto s_Empty = std::make_shared<InteractionResult>();
    s_Empty->m_WasCancelled = cancelInteraction;
    return s_Empty;
}

InteractionResultsCollection::InteractionResultsCollection(
    const std::vector<std::shared_ptr<IInteractionResult>>& results)
{
    // Sameness goes by pointer, not by content: two separate results of one class both stay.
    for (const std::shared_ptr<IInteractionResult>& result : results)
        if (std::ranges::find(m_Results, result) == m_Results.end())
            m_Results.push_back(result);
}

}
