/*
 * Moves an owned unit card on to its next form, and finds the form that a stored state stands for.
 * In both, CardVariant is the number handed to UnitCard::TryGetVariant.
 */
#include "Game/Cards/Units/UnitCardsPlayerDatabaseService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

ENGINE_TYPE(Vardun::CardStatsData);
ENGINE_TYPE(Vardun::MigrationCardData);
ENGINE_TYPE(Vardun::UnitCardsRepositoryService);
ENGINE_TYPE(Vardun::UnitCardsPlayerDatabaseService);

namespace Vardun
{

bool UnitCardsPlayerDatabaseService::IncreaseCardVariant(const UnitCard& card)
{
    State* state = FindState(card.Id());
    if (!state)
        return false;
    // A stored number below 0 counts as the plain form, so -1 and 0 both lead to form 1.
    const int next = Engine::SaturatedAdd(std::max(state->CardVariant, 0), 1);
    if (!Repository->GetCard(card.Id()).TryGetVariant(next)) // only the plain form knows the others
        return false;
    // Written only once the form is known to exist, so a refusal leaves the state as it was.
    state->CardVariant = next;
    SaveAndAnnounce({.CardId = card.Id(), .NewVariant = next});
    return true;
}

const UnitCard& UnitCardsPlayerDatabaseService::FormOf(const UnitCard& card, const State& state) const
{
    const UnitCard* form = card.TryGetVariant(state.CardVariant);
    // A number that has no form falls back to the card passed in.
    return form ? *form : card;
}

void UnitCardsPlayerDatabaseService::Announce(const CardChangeArgs& change) const
{
    Orlamet::Messages::Publish(ChannelId::Cards::UNIT_CARD_CHANGED, change);
}

}
