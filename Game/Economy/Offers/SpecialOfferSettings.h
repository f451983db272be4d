#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// Offers of one kind, and when players get them.
class SpecialOfferSettings : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(SpecialOfferSettings, (Engine::Asset), (), (), ())
};

}
