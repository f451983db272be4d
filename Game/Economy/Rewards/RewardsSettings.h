#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

class RewardsSettings : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(RewardsSettings, (Engine::Asset), (), (), ())
};

}
