/*
 * Sets up the shared picture of the land, all wild at first, and answers questions about it: the
 * cells of a region, distances from the wilds, and noise that repeats for the same seed.
 */
#include "MapGenerator/Land/Survey.h"

#include "MapGenerator/Heights/Noise.h"

namespace Generator
{

Survey::Survey(TileGrid& grid, MapFlow& flow, const AdventureSetup& setup, int seed)
    : Grid(grid), Flow(flow), Setup(setup), Seed(seed), All{{0, 0}, {grid.Width(), grid.Height()}},
      Inner(All.Grown(-Margin)), Owner(grid.Width(), grid.Height(), Wild), Nearest(Owner),
      Doorways(flow.Regions.size() + 1)
{
}

std::vector<Cell> Survey::CellsOf(int region) const
{
    std::vector<Cell> cells;
    for (int y = 0; y < Owner.Height(); y++)
        for (int x = 0; x < Owner.Width(); x++)
            if (Owner(x, y) == region)
                cells.emplace_back(x, y);
    return cells;
}

Flood Survey::Clearance() const
{
    Flood flood(All.Size());
    // Corners count as touching, and so does the outside of the grid, which OwnerAt calls wild.
    for (const Cell cell : All)
        if (Owner[cell] != Wild &&
            std::ranges::any_of(Engine::SidesAndCorners, [&](const Cell& way) { return OwnerAt(cell + way) == Wild; }))
            flood.Start(cell, 1.0f);
    flood.Run([&](const Cell& cell) { return Owner[cell] == Wild ? Flood::Never : 1.0f; });
    return flood;
}

float Survey::NoiseAt(const Cell& cell, float width, int kind) const
{
    // Seed and kind only shift the place in the noise: seed 100 moves x by 3 * 31.7 and y by 17.3,
    // and each further kind moves y by 97 * 17.3. The second sample adds finer bumps.
    const float x = static_cast<float>(cell.x) / width + static_cast<float>(Seed % 97) * 31.7f;
    const float y = static_cast<float>(cell.y) / width + static_cast<float>(Seed / 97 % 97 + kind * 97) * 17.3f;
    return 0.5f + (Noise::Perlin(x, y) - 0.5f) * 1.2f + (Noise::Perlin(y * 2.3f, x * 2.3f) - 0.5f) * 0.5f;
}

std::vector<Cell> Disc(float radius)
{
    std::vector<Cell> cells;
    for (const Cell cell : Engine::CellBox::Of({0, 0}).Grown(static_cast<int>(radius)))
        if (Distance(cell, {0, 0}) <= radius)
            cells.push_back(cell);
    return cells;
}

}
