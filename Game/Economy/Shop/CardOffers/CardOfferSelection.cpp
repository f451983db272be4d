/*
 * Picks the card for a shop slot by a fixed list, by chance or by rarity. Each way ends in
 * InstanceOf, which fetches the card from the unit or the spell service, so Initialize must run
 * before SelectCard. No selector remembers what it gave; repeats are left to the caller.
 */
#include "Game/Economy/Shop/CardOffers/CardOfferSelection.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(ShopCardOfferCardSelectionStrategy);
ENGINE_TYPE(ConcreteCardToSlotSelectionStrategyDefinition);
ENGINE_TYPE(ProbabilityUnitOrSpellCardSelectionStrategy);
ENGINE_TYPE(RarityBySlotCardSelectionStrategy);

void CollectionCardSelector::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_Units, m_Spells);
}

std::shared_ptr<IConcreteCard> CollectionCardSelector::InstanceOf(const ScriptableGameCard* card) const
{
    // A dynamic_cast of null is null, so no card falls through both tests.
    if (dynamic_cast<const UnitCard*>(card))
        return m_Units->GetVardunCard(card->Id());
    if (dynamic_cast<const SpellCard*>(card))
        return m_Spells->GetVardunCard(card->Id());
    return nullptr;
}

std::shared_ptr<IConcreteCard> ConcreteCardToSlotSelectionStrategy::SelectCard(int slotIndex) const
{
    return slotIndex < std::ssize(m_SlotCard) ? InstanceOf(m_SlotCard[slotIndex]) : nullptr;
}

std::shared_ptr<IConcreteCard> RandomOfferCardSelector::SelectCard(int) const
{
    // Without an unlocked spell the slot goes to a unit, but not the other way round.
    if (Engine::Random::Shared().Value() >= m_UnitCardChance)
        if (const SpellCard* spell = Orlamet::SelectRandom(m_Spells->GetUnlockedCards()))
            return InstanceOf(spell);
    return InstanceOf(Orlamet::SelectRandom(m_Units->GetUnlockedCards()));
}

std::shared_ptr<IConcreteCard> RarityToSlotOfferCardSelector::SelectCard(int slotIndex) const
{
    const GameCardRarity* rarity =
        slotIndex < std::ssize(m_RaritesIndex) ? m_RaritesIndex[slotIndex] : Orlamet::SelectRandom(m_RaritesIndex);
    // By value, because the filter erases from its own copy.
    const auto anyOf = [rarity](std::vector<const UnitCard*> cards) {
        std::erase_if(cards, [rarity](const UnitCard* card) { return card->Rarity() != rarity; });
        return Orlamet::SelectRandom(cards);
    };
    const UnitCard* unlocked = anyOf(m_Units->GetUnlockedCards());
    // A locked unit can come up only when no unlocked one has the rarity.
    return InstanceOf(unlocked ? unlocked : anyOf(m_Units->GetAllCards()));
}

}
