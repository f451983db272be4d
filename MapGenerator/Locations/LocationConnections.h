#pragma once

#include <vector>

namespace Generator
{

class MapLocation;
class TileGrid;

/// Each location that has no connection when its turn comes is joined to all that it touches, by a side or a corner.
void ConnectClosestLocations(TileGrid& grid, const std::vector<MapLocation*>& locations);

}
