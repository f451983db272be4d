/*
 * Joins spell cards to the hero spells they stand for. Spells is the described data of the asset,
 * while the index by card id is derived from it in Initialize, so a change to Spells shows in
 * GetHeroSpell only after another Initialize.
 */
#pragma once

#include "Game/Cards/Collection/VardunCardService.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Spells/SpellCardsPlayerDatabaseService.h"

namespace Vardun
{

class VardunSpellCardService final
    : public VardunCardService<IVardunSpellCardService, VardunSpellCard, SpellCardsPlayerDatabaseService>
{
public:
    std::vector<const HeroSpell*> Spells; // one for each card

    void Initialize(IVardunGameContext& context) override;

    const std::vector<const HeroSpell*>& SpellDefinitions() const override { return Spells; }
    std::shared_ptr<DynamicHeroSpell> GetHeroSpell(int cardId) const override;
    std::vector<std::shared_ptr<VardunSpellCard>> GetMaxedCards() const override;
    VardunCardUpgrade GetCardUpgradeDetails(const VardunSpellCard& card, int level) const override;
    int GetCardsNeededForLevel(const VardunSpellCard& card, int level) const override;

private:
    int UnlockRank(int cardId) const override { return Unlocking().GetUnlockSpellRank(cardId); }
    // Narrower than GetMaxedCards: a card whose copies already suffice for its highest level still
    // has a use for more here until it is fully upgraded.
    bool HasUseForCopies(const VardunSpellCard& card) const override { return !card.IsFullyUpgraded(); }

    std::unordered_map<int, const HeroSpell*> m_SpellsById;

    BOOST_DESCRIBE_CLASS(VardunSpellCardService, (Engine::Asset), (Spells), (), ())
};

}
