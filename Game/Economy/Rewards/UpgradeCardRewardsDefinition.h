#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// Unit cards that are promoted as a reward.
class UpgradeCardRewardsDefinition : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(UpgradeCardRewardsDefinition, (Engine::Asset), (), (), ())
};

}
