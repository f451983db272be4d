/*
 * Presents the spell cards the player owns as cards or as spells ready for a hero, and passes on
 * news of a changed card. It stores no spells itself: each question goes to the card service
 * afresh, so there is no copy to keep up to date.
 */
#include "Game/Player/Army/PlayerSpellBookService.h"

#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

using Orlamet::Messages;

void PlayerSpellBookService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_SpellCards);
    // Checked before subscribing, so the handler cannot run without the card service.
    Orlamet::Guard::ThrowIfNull(m_SpellCards);
    Messages::Subscribe(ChannelId::Cards::SPELL_CARD_CHANGED, this, &PlayerSpellBookService::OnSpellCardChanged);
}

void PlayerSpellBookService::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::Cards::SPELL_CARD_CHANGED, this, &PlayerSpellBookService::OnSpellCardChanged);
}

std::vector<std::shared_ptr<VardunSpellCard>> PlayerSpellBookService::PlayerSpellCards() const
{
    return m_SpellCards->GetOwnedCards();
}

std::vector<DynamicHeroSpell> PlayerSpellBookService::PlayerSpells() const
{
    std::vector<DynamicHeroSpell> spells;
    // Every owned card must have a hero spell, as the result is dereferenced directly. The caller
    // gets copies.
    for (const std::shared_ptr<VardunSpellCard>& card : PlayerSpellCards())
        spells.push_back(*m_SpellCards->GetHeroSpell(card->Id()));
    return spells;
}

void PlayerSpellBookService::OnSpellCardChanged(const CardChangeArgs& change)
{
    const std::shared_ptr<VardunSpellCard> card = m_SpellCards->GetVardunCard(change.CardId);
    // Turns the spell's own message into the general one for player cards, keeping the mark for a
    // new card.
    Messages::Publish(ChannelId::Cards::PLAYER_CARD_CHANGED, PlayerCardsChangeArgs::Create(*card, change.IsNew));
}

}
