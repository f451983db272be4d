/*
 * Lists the classes of dungeons and describes them for lookup by name.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

enum class DungeonClass
{
    Bronze,
    Silver,
    Gold,
    Platinum
};
BOOST_DESCRIBE_ENUM(DungeonClass, Bronze, Silver, Gold, Platinum)

}
