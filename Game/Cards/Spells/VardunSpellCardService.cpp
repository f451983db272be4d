/*
 * Finds hero spells by card and answers questions about levels and copies from the player's
 * database. Initialize must run before GetHeroSpell, since it fills the index that the lookup
 * reads.
 */
#include "Game/Cards/Spells/VardunSpellCardService.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/SpellBook.h"

ENGINE_TYPE(Vardun::VardunSpellCardService);

namespace Vardun
{

void VardunSpellCardService::Initialize(IVardunGameContext& context)
{
    VardunCardService::Initialize(context);
    // Emptied first, or a second Initialize would take its own earlier entries for duplicates and
    // throw.
    m_SpellsById.clear();
    for (const HeroSpell* spell : Spells)
        if (!m_SpellsById.emplace(spell->Card->Id(), spell).second)
            throw std::invalid_argument(spell->Path() + " is the second spell of its card");
}

std::shared_ptr<DynamicHeroSpell> VardunSpellCardService::GetHeroSpell(int cardId) const
{
    // For a card id without a spell, at() throws std::out_of_range.
    return std::make_shared<DynamicHeroSpell>(*m_SpellsById.at(cardId), Database().GetCardCurrentStats(cardId)->Level);
}

std::vector<std::shared_ptr<VardunSpellCard>> VardunSpellCardService::GetMaxedCards() const
{
    std::vector<std::shared_ptr<VardunSpellCard>> cards = GetOwnedCards();
    // Either condition keeps a card. IsFull comes back to this service for GetCardsNeededForLevel,
    // hence the *this.
    std::erase_if(cards, [this](const auto& card) { return !card->IsFullyUpgraded() && !card->IsFull(*this); });
    return cards;
}

VardunCardUpgrade VardunSpellCardService::GetCardUpgradeDetails(const VardunSpellCard& card, int level) const
{
    return Database().UpgradeCalculations->GetNextLevelUpgradeDetails(card, level);
}

int VardunSpellCardService::GetCardsNeededForLevel(const VardunSpellCard& card, int level) const
{
    return Database().UpgradeCalculations->GetCardsNeededForLevel(card, level);
}

}
