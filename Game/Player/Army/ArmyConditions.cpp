/*
 * Answers yes or no questions about the player's hero, army and spells by running a given
 * predicate over them. SetContexts must have found the services before IsTrue is called. Where a
 * list is searched, one match is enough, and an empty list gives false.
 */
#include "Game/Player/Army/ArmyConditions.h"

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

template <class T>
void PlayerPredicateCondition<T>::SetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_Heroes, m_Army, m_SpellBook);
}

// The template's body is only in this file, so a condition over another type needs its own line
// here, or it will not link.
template class PlayerPredicateCondition<ArmyStackCard>;
template class PlayerPredicateCondition<CardUnitStack>;
template class PlayerPredicateCondition<CardsPlayerHero>;
template class PlayerPredicateCondition<DynamicHeroSpell>;

namespace
{

/// It only looks: nobody is told that the player is short of something.
bool CanBeUpgradedNow(const ArmyStackCard& entry)
{
    const auto canPay = [](const CurrencyChange& cost) { return cost.Currency->Value() >= cost.Value; };
    // The costs are looked at only if the card can be upgraded. An upgrade without costs counts as
    // payable.
    return entry.Card->IsUpgradable() && std::ranges::all_of(entry.Card->UpgradeDetails().Resources, canPay);
}

}

bool PlayerHeroPredicateCondition::IsTrue()
{
    return m_Predicate(*m_Heroes->PlayerHero());
}

bool HaveUnitInCurrentHeroArmyPredicateCondition::IsTrue()
{
    return std::ranges::any_of(*m_Heroes->PlayerHero()->Units, [&](const auto& stack) { return m_Predicate(*stack); });
}

bool HaveFreeUnitPredicateCondition::IsTrue()
{
    const UnitCardArmy& led = *m_Heroes->PlayerHero()->Units;
    // The same stack must pass both tests: a match that the hero already leads does not count.
    return std::ranges::any_of(m_Army->Army(), [&](const auto& stack) {
        return m_Predicate(*stack) && !led.Find(stack->CardTemplate().Id());
    });
}

bool HaveFreeUnitAndSlotPredicateCondition::IsTrue()
{
    // With 3 units and 4 slots the search goes on, with 4 units it ends here.
    return std::ssize(m_Heroes->PlayerHero()->Units->Army()) < m_Heroes->HeroUnitSlots() &&
           HaveFreeUnitPredicateCondition::IsTrue();
}

bool HaveCastableSpellPredicateCondition::IsTrue()
{
    const int mana = m_Heroes->PlayerHero()->CurrentMana;
    return std::ranges::any_of(m_SpellBook->PlayerSpells(), [&](const DynamicHeroSpell& spell) {
        // A spell that costs exactly the mana left can still be cast.
        return spell.ManaCost <= mana && m_Predicate(spell);
    });
}

bool HaveUnitPredicateCondition::IsTrue()
{
    return std::ranges::any_of(m_Army->GetCardArmy(), m_Predicate);
}

HaveUnitToUpgrade::HaveUnitToUpgrade() : HaveUnitPredicateCondition(CanBeUpgradedNow) {}

}
