#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

struct PointsToTierSetup
{
    int MaxPoints = 0; // not included
    int Tier = 0;

    BOOST_DESCRIBE_CLASS(PointsToTierSetup, (), (MaxPoints, Tier), (), ())
};

/// How dear the offers are that a player sees. Points come with purchases and go with offers that were not taken.
class PurchaseTierSettings : public Engine::Asset
{
public:
    bool Enabled = true;
    int DefaultTier = 2;
    int DecreasePointsOnImpression = 1;
    int DefaultIncreasePointsOnImpression = 1;
    int EuroIncreasePointsOnImpression = 1;
    int DefaultPoints = 1000;
    std::vector<PointsToTierSetup> TierSetup;

    /// Who has more points than any entry allows is in the tier of the last one written.
    int GetTier(int points) const;

private:
    BOOST_DESCRIBE_CLASS(PurchaseTierSettings, (Engine::Asset),
                         (Enabled, DefaultTier, DecreasePointsOnImpression, DefaultIncreasePointsOnImpression,
                          EuroIncreasePointsOnImpression, DefaultPoints, TierSetup),
                         (), ())
};

}
