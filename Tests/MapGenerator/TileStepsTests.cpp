#include "Engine/Drawing/SpriteView.h"
#include "Engine/Objects/Place.h"
#include "MapGenerator/Filling/FillContentGeneratorModule.h"
#include "MapGenerator/Filling/MapContentSetup.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Locations/LocationConnections.h"
#include "MapGenerator/Locations/RegionGrowth.h"
#include "MapGenerator/Locations/TileGridLocationsModule.h"
#include "MapGenerator/Painting/TileMapGeneratorModule.h"
#include "MapGenerator/Painting/TilemapSetup.h"
#include "MapGenerator/Tiles/TileGrid.h"
#include "MapGenerator/Tiles/TileGridApproximationModule.h"
#include "Packages/Utilities/Random/SeedRandom.h"
#include "Tests/MapGenerator/GeneratorTest.h"

using namespace Generator;
using namespace testing;

namespace
{

class GeneratorTiles : public GeneratorTest
{
protected:
    /// The last row is y = 0. "~" is water and "T" wood, in the surroundings like ","; a digit is ground of that
    /// location; all else is ground of none.
    TileGrid& Lay(const std::vector<std::string>& rows)
    {
        Data.TileGrid = std::make_shared<TileGrid>(rows[0].size(), rows.size(), Ground);
        std::map<int, TileList> regions;
        for (MapTile& tile : *Data.TileGrid)
        {
            const char mark = rows[rows.size() - 1 - tile.Coordinates.y][tile.Coordinates.x];
            tile.Type = mark == '~' ? Water : mark == 'T' ? Wood : Ground;
            tile.Location = std::isdigit(mark) ? mark - '0' : mark == '.' ? MapTile::NoLocation : MapTile::Surroundings;
            if (tile.Location > 0)
                regions[tile.Location].push_back(&tile);
        }
        for (const auto& [id, tiles] : regions)
            Data.TileGrid->AddLocation(id, {}, {}, tiles);
        return *Data.TileGrid;
    }

    /// Open ground of 60 by 30, and a story of so many cities, 4 apart, along y = 15. The last may lie off the grid.
    void LayStory(int cities)
    {
        Lay(std::vector<std::string>(30, std::string(60, '.')));
        std::vector<glm::vec2> sites;
        for (int i = 0; i < cities; i++)
            sites.emplace_back(4 + 4 * i, 15);
        Data.Graph = std::make_shared<MapGraph>(Voronoi(sites, {{0, 0}, {60, 30}}), HeightMap(), 0.0f);
        for (MapNode* node : Data.Graph->Nodes())
        {
            Data.Graph->AddCity(*node);
            Data.Graph->StoryPath.push_back(&Data.Graph->AddPathNode(*node));
        }
        Inputs.RegionsSetup = &Regions;
    }

    static std::string TextOf(const TileList& tiles)
    {
        std::string text;
        for (const MapTile* tile : tiles)
            text += tile->Coordinates.Text();
        return text;
    }

    struct OwnRegions : RegionsSetup
    {
        using RegionsSetup::m_RegionDefinitions;
    } Regions;
    const TileType* Ground = Engine::Content::Load<TileType>("Types/Ground");
    const TileType* Water = Engine::Content::Load<TileType>("Types/Water");
    const TileType* Wood = Engine::Content::Load<TileType>("Types/Wood");
};

class GeneratorPainting : public GeneratorTiles
{
protected:
    GeneratorPainting()
    {
        Tiles.Biomes = {Engine::Content::Load<TilemapBiomeSetup>("Biomes/Meadow"),
                        Engine::Content::Load<TilemapBiomeSetup>("Biomes/Frost")};
        Tiles.PathTile = Engine::Tile::Named("Road");
        Inputs.TilemapSetup = &Tiles;
    }

    std::string PaintedAt(int x, int y) const
    {
        std::string text;
        for (const Engine::TileLayer* layer : Data.TileMap->Root->LandLayers())
            if (const Engine::Tile* tile = layer->Get({x, y}))
                text += (text.empty() ? "" : " ") + tile->LegendName();
        return text;
    }

    TilemapSetup Tiles;
};

struct Helpers : ContentGeneratorPass
{
    using ContentGeneratorPass::AdjustLocationPosition;
    using ContentGeneratorPass::GetClosestNavigableNeighbour;
};

}

TEST_F(GeneratorTiles, TheGridAnswersInAFixedOrder)
{
    TileGrid& grid = Lay({"..~..", "..~..", "~~...", ".....", "....."});
    EXPECT_EQ(TextOf(grid.GetNeigbours(grid(0, 0), 1)), "[0,1][1,0][1,1]");
    EXPECT_EQ(TextOf(grid.GetVerticalNeighbours(grid(2, 2), 2)), "[0,2][1,2][2,0][2,1][2,3][2,4][3,2][4,2]");
    EXPECT_EQ(TextOf(grid.GetRegionTiles(0, 4, &MapTile::IsWalkable, TileGrid::AnyRadius)), "[0,4][0,3][1,4][1,3]");
    EXPECT_EQ(TextOf(grid.GetRegionTiles(1, 2, &MapTile::IsWalkable, 1)), "[1,1][1,3][2,2]");
    EXPECT_THAT(grid(2, 2).Coordinates.GetNeighbors(), ElementsAre(&grid(2, 1).Coordinates, &grid(3, 2).Coordinates));

    TileList line;
    for (const TileCoords& step : grid.GetOrthogonalLine(grid(3, 0).Coordinates, grid(0, 1).Coordinates))
        line.push_back(&grid[step]);
    EXPECT_EQ(TextOf(line), "[3,0][2,0][2,1][1,1][0,1]");
    EXPECT_THROW(grid(5, 0), std::out_of_range);
}

TEST_F(GeneratorTiles, HeightsGiveTheKinds)
{
    Data.HeightMap = HeightMap{Array2D<float>(200, 200), 0.0f, 199.0f};
    for (int x = 0; x < 200; x++)
        for (int y = 0; y < 200; y++)
            Data.HeightMap->values(x, y) = static_cast<float>(x);
    TilingSetup tiling;
    tiling.TileSetup = {{{-0.5f, 0.1f}, Water}, {{0.05f, 0.2f}, Wood}, {{0.9f, 1.0f}, Wood}};
    Inputs.TilingSetup = &tiling;
    TileGridApproximationModule module;
    module.DefaultTile = Ground;
    EXPECT_THAT(RefusalOf(module), HasSubstr("Inputs: TilingSample"));

    Inputs.TilingSample = 0.9995f;
    Run(module);
    TileGrid& fine = *Data.TileGrid;
    EXPECT_EQ(fine.Width(), 200);
    EXPECT_THAT((std::array{fine(19, 0).Type, fine(20, 0).Type, fine(40, 0).Type, fine(199, 0).Type}),
                ElementsAre(Water, Wood, Ground, Wood));

    Inputs.TilingSample = 2.0f;
    Run(module);
    EXPECT_EQ(Data.TileGrid->Width(), 100);
    EXPECT_EQ((*Data.TileGrid)(10, 50).Type, Wood);
}

TEST_F(GeneratorTiles, RegionsShareTheStoryAndTaperTowardsEachOther)
{
    std::vector<int> radii;
    for (int position = 0; position < 9; position++)
        radii.push_back(RegionGrowth::GetDampedRadius(position, 9, 6, false, false));
    EXPECT_THAT(radii, ElementsAre(0, 1, 2, 3, 4, 5, 3, 2, 1));

    LayStory(9);
    TileGrid& grid = *Data.TileGrid;
    grid(26, 15).Type = grid(26, 16).Type = Water;
    Regions.CarvePath = Regions.ConnectLocations = true;
    Regions.m_RegionDefinitions = {{1, 1, true}, {3, 2, false, 2}, {2, 1, true}};
    Run(TileGridLocationsModule());

    ASSERT_THAT(grid.Locations, SizeIs(3));
    const MapLocation& second = grid.Locations[1];
    const MapLocation& side = grid.Locations[2];
    EXPECT_THAT(*grid.Locations[0].MainPath.Points, SizeIs(3));
    EXPECT_EQ(second.MainPath.Points->front().TilePoint, &grid(20, 15));
    EXPECT_EQ(second.PointsOfInterest.back(), &grid(36, 15));
    EXPECT_TRUE(grid(26, 15).IsWalkable() && grid(26, 16).IsWalkable());
    EXPECT_TRUE(!side.IsPartOfMainPath() && side.IsConnected(second));
    EXPECT_EQ(grid(6, 20).Location, MapTile::Surroundings);
    EXPECT_EQ(grid(59, 0).Location, MapTile::NoLocation);
}

TEST_F(GeneratorTiles, ARegionThatCannotGrowIsNamed)
{
    const std::pair<std::vector<RegionDefinition>, const char*> cases[] = {
        {{{1, 1, false}}, "no region is part of the critical path"},
        {{{1, 1, true}, {2, 20, true}}, "region 1: the 15 points"},
        {{{1, 1, true}, {2, 0, false, 1}}, "region 2: RelativeSize"},
        {{{1, 1, true}, {2, 1, false, 7}}, "region 2: RegionConnection"},
        {{{1, 1, true}}, ""}, // its last city lies on the far border
    };
    Regions.ConnectLocations = true;
    for (const auto& [regions, reason] : cases)
    {
        LayStory(15);
        Regions.m_RegionDefinitions = regions;
        const std::string refusal = RefusalOf(TileGridLocationsModule());
        EXPECT_TRUE(*reason ? refusal.find(reason) != std::string::npos : refusal.empty()) << refusal;
    }
    Regions.LocationRadius = 0;
    EXPECT_THAT(RefusalOf(TileGridLocationsModule()), HasSubstr("LocationRadius"));
    Regions.LocationRadius = 3;
    LayStory(1);
    EXPECT_THAT(RefusalOf(TileGridLocationsModule()), HasSubstr("no story path"));
}

TEST_F(GeneratorTiles, EachPassageLiesBetweenItsOwnTwoLocations)
{
    TileGrid& grid = Lay({"....33.44", "....33.44", "2211.....", "2211....5"});
    std::vector<MapLocation*> locations;
    for (MapLocation& location : grid.Locations)
        locations.push_back(&location);
    MapLocation& first = *locations[0];
    EXPECT_THAT(locations[4]->Tiles, IsEmpty()) << "a spike";
    first.IsAccessibleFromMain = true;
    first.PointsOfInterest = {&grid(3, 1), &grid(3, 0)};
    ConnectClosestLocations(grid, locations);

    ASSERT_THAT(first.ConnectedLocations, SizeIs(2));
    EXPECT_EQ(TextOf(first.ConnectedLocations[0].ConnectionPath), "[1,0][2,0]");
    EXPECT_EQ(TextOf(first.ConnectedLocations[1].ConnectionPath), "[4,2][3,1]");
    EXPECT_EQ(TextOf(first.PointsOfInterest), "[3,0]");
    EXPECT_TRUE(locations[2]->IsAccessibleFromMain);
    EXPECT_FALSE(locations[3]->IsAccessibleFromMain);
}

TEST_F(GeneratorPainting, GivesEachCellTheTilesOfItsBiome)
{
    TileGrid& grid = Lay({"........TTT", "....,1122~T", "....~1199TT"});
    grid(4, 0).Path = grid(0, 0).Path = true;
    Inputs.FillOuterLocations = Inputs.DebugPaint = true;
    Engine::SceneObject& handMade = Engine::MakeObject("TileGrid");
    handMade.Add<Engine::TileCells>();
    Run(TileMapGeneratorModule());
    Run(TileMapGeneratorModule());

    EXPECT_THAT(Engine::Scenes::AllOf<Engine::TileCells>(), ElementsAre(handMade.Get<Engine::TileCells>(), _));
    EXPECT_EQ(PaintedAt(5, 0), "Meadow");
    EXPECT_EQ(PaintedAt(7, 0), "Frost") << "its region is beyond the count";
    EXPECT_EQ(PaintedAt(9, 1), "Meadow Water");
    EXPECT_EQ(PaintedAt(4, 1), "Meadow Water") << "the surroundings are filled";
    EXPECT_EQ(PaintedAt(4, 0), "Meadow Road") << "a path has ground";
    EXPECT_EQ(PaintedAt(0, 0), "Road");
    EXPECT_EQ(PaintedAt(13, 1), "Meadow Meadow/Wood") << "the frame";
    EXPECT_EQ(PaintedAt(-1, 1), "");

    const Engine::SceneObject& root = Data.TileMap->Root->Owner();
    EXPECT_TRUE(root.Child("Tilemap_Water[1]")->Get<Engine::TileLayer>()->IsSolid());
    EXPECT_FALSE(root.Child("Path_[5]")->Get<Engine::TileLayer>()->IsSolid());
    EXPECT_TRUE(root.Child("Locations/Location 1 - RGBA(0.000, 0.000, 1.000, 0.450)"));
}

TEST_F(GeneratorPainting, ConnectsLowerLayersAndRefusesAGap)
{
    Lay({"11~~~", "11~~~"});
    TilemapBiomeSetup biome;
    biome.SetName("Shore");
    biome.Tiles = {{.Type = Ground, .Tile = Engine::Tile::Named("Sand")},
                   {1, TilemapMode::Chunk, Water, Engine::Tile::Named("Water"), TilePaintType::ConnectUnderLayer}};
    Tiles.Biomes = {&biome};
    Run(TileMapGeneratorModule());
    EXPECT_EQ(PaintedAt(2, 0), "Sand Water");
    EXPECT_EQ(PaintedAt(3, 0), "Water");

    biome.Tiles[1].Layer = 2;
    EXPECT_THAT(RefusalOf(TileMapGeneratorModule()), HasSubstr("Shore: the row of Water leaves a gap"));
}

TEST_F(GeneratorPainting, PassesFillThePointsOfInterestAndFindFreeTiles)
{
    TileGrid& grid = Lay(std::vector<std::string>(5, "11111111111,"));
    MapLocation& location = grid.Locations[0];
    location.PointsOfInterest = {&grid(2, 2)};
    Tiles.RenderLayer = 7;
    Run(TileMapGeneratorModule());
    FillLocationsWithPrefabContentPass pass;
    pass.LocationPrefab = &Engine::MakeObject("Flag");
    pass.LocationPrefab->Add<Engine::SpriteView>();
    MapContentSetup content;
    content.ContentPasses = {&pass};
    Inputs.ContentSetup = &content;
    Run(FillContentGeneratorModule());
    const Engine::SceneObject& flag = *Data.TileMap->Root->Owner().Child("Interactables/Flag");
    EXPECT_EQ(flag.GetPlace().Position(), glm::vec3(2.5f, 2.5f, 0.0f));
    EXPECT_EQ(flag.Get<Engine::SpriteView>()->Order(), 7);

    const TileList used{&grid(2, 2), &grid(1, 2)};
    EXPECT_EQ(&Helpers::AdjustLocationPosition(Data, used, location, grid(2, 2)), &grid(2, 1));
    const auto isLow = [](const MapTile& tile) { return tile.Coordinates.y == 0; };
    EXPECT_EQ(Helpers::GetClosestNavigableNeighbour(Data, grid(2, 2), isLow, {1, 0}, 2), &grid(3, 0));

    Orlamet::SeedRandom random(1);
    for (int draw = 0; draw < 10; draw++)
    {
        const MapTile* far = Helpers::GetRandomPointAround(Data, used, &random, location, grid(2, 2), 4);
        EXPECT_TRUE(far->Coordinates.x == 6 && far->Coordinates.y != 2) << far->Coordinates.Text();
    }
    EXPECT_FALSE(Helpers::GetRandomPointAround(Data, location.Tiles, &random, location, grid(2, 2), 4));
}
