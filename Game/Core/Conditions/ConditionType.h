#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

/// How several things are joined: all of them, or one.
enum class ConditionType
{
    And,
    Or
};

BOOST_DESCRIBE_ENUM(ConditionType, And, Or)

}
