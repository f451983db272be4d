#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

/// Whose offerwall it is. The game has one of the second kind only.
enum class OfferwallType
{
    IronSource,
    TapJoy
};
BOOST_DESCRIBE_ENUM(OfferwallType, IronSource, TapJoy)

}
