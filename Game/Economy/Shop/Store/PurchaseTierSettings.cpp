/*
 * Chooses the entry with the lowest limit that is still above the points, so the entries need not
 * be sorted.
 */
#include "Game/Economy/Shop/Store/PurchaseTierSettings.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

int PurchaseTierSettings::GetTier(int points) const
{
    const PointsToTierSetup* nearest = nullptr;
    // With limits 500 and 1000, 499 points take the first entry, 500 the second, and 1000 neither.
    for (const PointsToTierSetup& setup : TierSetup)
        if (points < setup.MaxPoints && (!nearest || setup.MaxPoints < nearest->MaxPoints))
            nearest = &setup;
    if (nearest)
        return nearest->Tier;
    return TierSetup.empty() ? DefaultTier : TierSetup.back().Tier;
}

}

ENGINE_TYPE(Vardun::PointsToTierSetup);
ENGINE_TYPE(Vardun::PurchaseTierSettings);
