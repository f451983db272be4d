#pragma once

#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Land/Flood.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

/// The land of a map while it is shaped: which region each cell belongs to.
struct Survey
{
    static constexpr int Wild = 0;
    static constexpr int Margin = 4; // of wilds, along the border of the grid

    Survey(TileGrid& grid, MapFlow& flow, const AdventureSetup& setup, int seed);

    TileGrid& Grid;
    MapFlow& Flow;
    const AdventureSetup& Setup;
    const int Seed;
    const Engine::CellBox All;
    const Engine::CellBox Inner; // without the margin
    Array2D<int> Owner;          // the region whose walkable land it is, or Wild
    Array2D<int> Nearest;        // the region that it is nearest to
    std::vector<Cell> Doorways;  // by region, from 0: where the way into it crosses its border

    int OwnerAt(const Cell& cell) const { return Owner.Contains(cell) ? Owner[cell] : Wild; }
    std::vector<Cell> CellsOf(int region) const;
    /// How far each cell of land is from the wilds; 1 for those that touch them.
    Flood Clearance() const;
    /// About 0 to 1, with bumps so many tiles wide. Each `kind` has its own.
    float NoiseAt(const Cell& cell, float width, int kind) const;
};

/// The cells no further than a radius from (0, 0).
std::vector<Cell> Disc(float radius);

}
