#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"

namespace Orlamet
{

/// The size of the screen that the UI is laid out for.
class ReferenceScreenSettings : public Engine::Asset
{
public:
    int ScreenHeight = 0;
    int ScreenWidth = 0;

private:
    BOOST_DESCRIBE_CLASS(ReferenceScreenSettings, (Engine::Asset), (ScreenHeight, ScreenWidth), (), ())
};

}
