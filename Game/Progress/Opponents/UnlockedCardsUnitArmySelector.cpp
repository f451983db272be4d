/*
 * Picks the unit cards for an opponent's army from the pool unlocked up to one rank past the given
 * one. The overload with a selector gets the whole pool from the other, serves the wanted types in
 * order and then fills the remaining slots from what is left.
 */
#include "Game/Progress/Opponents/UnlockedCardsUnitArmySelector.h"

#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

IUnitArmySelector::Cards UnlockedCardsUnitArmySelector::GetAvailableCards(int rank, int slotCount,
                                                                          Orlamet::IRandom* random) const
{
    Cards all;
    for (const ArenaRankCards* row : m_Unlocks.GetUnlockedCardsToRank(rank + 1))
        all.insert(all.end(), row->UnitCards.begin(), row->UnitCards.end());
    return slotCount == AllCards ? all : Orlamet::SelectRandom(all, slotCount, random);
}

IUnitArmySelector::Cards UnlockedCardsUnitArmySelector::GetAvailableCards(const ArmySelector& selector, int rank,
                                                                          int slotCount, Orlamet::IRandom* random) const
{
    Cards all = GetAvailableCards(rank, AllCards, random);
    Cards chosen;
    const auto takeFrom = [&](Cards& cards) {
        if (cards.empty())
            return;
        chosen.push_back(Orlamet::PickRandom(cards, random));
        // Keeps a card taken for its type from being drawn again from the general pool.
        std::erase(all, chosen.back());
    };
    for (const UnitTypeCount& wanted : selector.TypesSelector)
    {
        Cards typed = all;
        std::erase_if(typed, [&](const UnitCard* card) { return card->UnitType() != wanted.Condition; });
        for (int i = 0; i < wanted.Count; i++)
            takeFrom(typed.empty() ? all : typed);
        slotCount -= wanted.Count;
    }
    // With 5 slots and types wanting 2 and 1, this draws 2 more. An exhausted pool yields fewer
    // cards.
    for (; slotCount > 0; slotCount--)
        takeFrom(all);
    return chosen;
}

}
