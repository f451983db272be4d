/*
 * Supplies the two spell-specific decisions of the player's card database: which of two states
 * wins, and on which channel a change is published.
 */
#include "Game/Cards/Spells/SpellCardsPlayerDatabaseService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

ENGINE_TYPE(Vardun::SpellCardsRepositoryScriptableService);
ENGINE_TYPE(Vardun::SpellCardsPlayerDatabaseService);

namespace Vardun
{

bool SpellCardsPlayerDatabaseService::Replaces(const State& later, const State& earlier) const
{
    // The level decides before the copies: level 3 with 0 copies beats level 2 with 50.
    return std::tie(later.Level, later.Count) > std::tie(earlier.Level, earlier.Count);
}

void SpellCardsPlayerDatabaseService::Announce(const CardChangeArgs& change) const
{
    Orlamet::Messages::Publish(ChannelId::Cards::SPELL_CARD_CHANGED, change);
}

}
