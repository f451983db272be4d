/*
 * Makes the tile grid from the finished height map. TilesASide sets the size of each side,
 * ScaledBands turns the setup's shares into heights of this map, and HeightOfTile gives the height
 * by which each tile finds its band. All three must go by the same sample size, or tiles would
 * look up heights in the wrong place; SampleOf provides it.
 */
#include "MapGenerator/Tiles/TileGridApproximationModule.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

ENGINE_TYPE(Generator::TileGridApproximationModule);

namespace Generator
{

namespace
{

// Bounds the memory and the work: 8192 by 8192 is already 67,108,864 tiles.
constexpr int MostTilesASide = 8192;

int RoundUp(float value)
{
    return Engine::Truncate(std::ceil(value));
}

/// Near enough to 1 it is 1, and each sample a tile.
float SampleOf(const MapModulesSetup& setup)
{
    // It has to be exactly 1, since HeightOfTile compares with == to choose the plain lookup.
    return std::abs(setup.TilingSample - 1.0f) < 0.001f ? 1.0f : setup.TilingSample;
}

// The mean of the samples in a square around the tile's own one. With a sample size of 2.5, tile 3
// has its middle at 7.5, rounded up to 8, and a reach of 3, so it takes the samples 5 to 11.
// Squares of neighbouring tiles overlap.
float HeightOfTile(const Array2D<float>& heights, const TileCoords& tile, float sample)
{
    if (sample == 1.0f)
        return heights(tile.x, tile.y);
    const glm::ivec2 middle(RoundUp(sample * static_cast<float>(tile.x)), RoundUp(sample * static_cast<float>(tile.y)));
    // The cap spares a very large sample size a long walk outside of the map.
    const int reach = std::min(RoundUp(sample), std::max(heights.Width(), heights.Height()));
    float sum = 0.0f;
    int count = 0;
    for (int x = middle.x - reach; x <= middle.x + reach; x++)
        for (int y = middle.y - reach; y <= middle.y + reach; y++)
            if (heights.Contains(x, y))
            {
                sum += heights(x, y);
                count++;
            }
    // The count is not 0 for a tile of a grid sized by TilesASide: its middle lies at most one
    // step beyond the last sample, and the reach is at least 1.
    return sum / static_cast<float>(count);
}

std::vector<HeightMapTileType> ScaledBands(const TilingSetup& tiling, const HeightMap& heights)
{
    // The end of the range is the highest sample itself: by rounding, the sum may stay just below it.
    const auto heightAt = [&](float share) {
        return share >= 1.0f ? heights.maxValue : Engine::Lerp(heights.minValue, heights.maxValue, share);
    };
    // Works on a copy, as the setup must keep its shares for other maps. Between heights of 10 and
    // 30, a band from 0.25 to 0.5 becomes 15 to 20.
    std::vector<HeightMapTileType> bands = tiling.TileSetup;
    for (HeightMapTileType& band : bands)
        band.Range = {heightAt(band.Range.x), heightAt(band.Range.y)};
    return bands;
}

}

int TileGridApproximationModule::TilesASide(const MapModulesSetup& setup, int samples)
{
    // Written as a negation so that NaN is refused, too.
    if (!(setup.TilingSample > 0.0f))
        throw SetupError(setup, "TilingSample must be above 0");
    // Rounded up, so that samples left over still get a tile: 10 samples at 3 make 4 tiles.
    const int tiles = RoundUp(static_cast<float>(samples) / SampleOf(setup));
    if (tiles > MostTilesASide)
        throw SetupError(setup, "TilingSample is too small for a map of this size");
    return tiles;
}

Engine::Task<> TileGridApproximationModule::Generate(MapModulesData& data) const
{
    const MapModulesSetup& setup = *data.GenerationSetup;
    const HeightMap& heights = MadeBefore(data.HeightMap, *this, "height map");
    const glm::ivec2 size(TilesASide(setup, heights.values.Width()), TilesASide(setup, heights.values.Height()));
    const float sample = SampleOf(setup);
    const std::vector<HeightMapTileType> bands =
        ScaledBands(Required(setup.TilingSetup, setup, "TilingSetup"), heights);

    data.TileGrid = std::make_shared<TileGrid>(size.x, size.y, DefaultTile);
    for (MapTile& tile : *data.TileGrid)
    {
        const float height = HeightOfTile(heights.values, tile.Coordinates, sample);
        // Both ends count, so a height on the border of two bands goes to the earlier one.
        const auto band = std::ranges::find_if(
            bands, [&](const HeightMapTileType& band) { return band.Range.x <= height && height <= band.Range.y; });
        // A band without a type ends the search as well; its tiles keep DefaultTile, even if a
        // later band would fit.
        if (band != bands.end() && band->Type)
            tile.Type = band->Type;
    }
    co_await Engine::NextFrame();
}

}
