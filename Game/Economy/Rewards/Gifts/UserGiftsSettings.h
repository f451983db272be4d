#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// Where codes for gifts are checked.
class UserGiftsSettings : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(UserGiftsSettings, (Engine::Asset), (), (), ())
};

}
