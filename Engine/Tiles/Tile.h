#pragma once

#include <string>
#include <string_view>

#include "Engine/Content/Asset.h"

namespace Engine
{

/// What a cell of a layer can hold. Those of Engine/Land have a look; a plain one only marks its cell, as fog does.
class Tile : public Asset
{
public:
    /// By its path below `Settings/Tiles`: "Road", "Frost/Wood". None for an empty name; throws for an unknown one.
    static const Tile* Named(std::string_view name);
    /// The name by which it is found.
    std::string LegendName() const;

private:
    BOOST_DESCRIBE_CLASS(Tile, (Asset), (), (), ())
};

}
