#pragma once

#include <boost/describe/enum.hpp>

namespace Orlamet
{

/// Which buttons a message has.
enum class GenericPopupType
{
    Confirm = 0, // yes and no
    Toast = 1,
    Ok = 2,
    RateUs = 3,
    TwoActions = 4
};
BOOST_DESCRIBE_ENUM(GenericPopupType, Confirm, Toast, Ok, RateUs, TwoActions)

}
