/*
 * Looks ahead from the card's present level: which abilities are still to come, and whether the
 * next level waits for a promotion. Nothing is kept between calls.
 */
#include "Game/Cards/Units/VardunUnitCard.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::VardunUnitCardDynamicStats);

namespace Vardun
{

std::vector<LockedAbility> VardunUnitCard::GetFutureAbilities() const
{
    std::vector<UnitAbilityStats> known = GetCurrentAbilities();
    std::vector<LockedAbility> future;
    // At level 3 of 5 this searches levels 4 and 5; at the highest level the result is empty.
    for (int level = CurrentStats().Level + 1; level <= UpgradeDetails().MaxLevel; level++)
    {
        const UnitStats& stats = Card().GetCardAttributes(level);
        for (const UnitAbilityStats& ability : stats.Abilities)
            if (std::ranges::find(known, ability) == known.end())
            {
                // Remembered at once, so that a later level with the same ability adds no second
                // entry.
                known.push_back(ability);
                future.push_back({ability, stats.Level});
            }
    }
    return future;
}

bool VardunUnitCard::NeedsPromotion() const
{
    // With a limit of 15, a plain card answers true from level 14 on.
    return !IsFullyUpgraded() && !Card().IsVariant() &&
           CurrentStats().Level + 1 >= UpgradeDetails().PromotionRequiredFromLevel;
}

}
