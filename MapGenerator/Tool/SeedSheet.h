#pragma once

#include <string>

#include "MapGenerator/Preview/Sketch.h"

namespace Generator
{

class MapModulesData;

/// Small plans of several runs side by side, row by row from the upper left: to choose a seed at a glance.
class SeedSheet
{
public:
    SeedSheet(int plans, int tilesASide);

    /// Draws the next plan, and says in a line how large the map is.
    std::string Add(MapModulesData& run);
    const Engine::Pixels& Picture() const { return m_Sketch.Picture(); }

private:
    int m_Columns;
    int m_Pitch; // in tiles
    int m_Count = 0;
    Sketch m_Sketch;
};

}
