#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// The templates of all screens.
class ScreenSettings : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(ScreenSettings, (Engine::Asset), (), (), ())
};

}
