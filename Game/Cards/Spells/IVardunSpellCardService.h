#pragma once

#include "Game/Cards/Collection/IVardunCardService.h"
#include "Game/Cards/Spells/VardunSpellCard.h"

namespace Vardun
{

class DynamicHeroSpell;
class HeroSpell;

/// The spell cards, and the spells that they put into a hero's book.
class IVardunSpellCardService : public IVardunCardService<VardunSpellCard>
{
public:
    virtual const std::vector<const HeroSpell*>& SpellDefinitions() const = 0;
    /// At the level that the player has; at level 1 when he lacks the card.
    virtual std::shared_ptr<DynamicHeroSpell> GetHeroSpell(int cardId) const = 0;
    /// The owned cards that need no more copies.
    virtual std::vector<std::shared_ptr<VardunSpellCard>> GetMaxedCards() const = 0;
    /// Of the step from that level to the next.
    virtual VardunCardUpgrade GetCardUpgradeDetails(const VardunSpellCard& card, int level) const = 0;
    virtual int GetCardsNeededForLevel(const VardunSpellCard& card, int level) const = 0;
};

}
