#include <glm/geometric.hpp>

#include "Engine/Tasks/Waits.h"
#include "MapGenerator/Graph/MapGeneratorModule.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Graph/River.h"
#include "MapGenerator/Heights/HeightMapGenerator.h"
#include "MapGenerator/Roads/LocationGeneratorModule.h"
#include "MapGenerator/Roads/StoryPathGeneratorModule.h"
#include "MapGenerator/Roads/StoryWalk.h"
#include "MapGenerator/Sites/VoronoiMapModule.h"
#include "Tests/MapGenerator/GeneratorTest.h"

using namespace Generator;
using namespace testing;

namespace
{

using GeneratorRunner = GeneratorTest;
using GeneratorSites = GeneratorTest;
using GeneratorHeights = GeneratorTest;
using GeneratorGraph = GeneratorTest;
using GeneratorRoads = GeneratorTest;

/// Notes its letter and the seeds that it finds.
struct Noting : Engine::Asset, IMapGeneratorModule
{
    Noting(char letter, std::string& notes) : Letter(letter), Notes(notes) {}

    Engine::Task<> Generate(MapModulesData& data) const override
    {
        if (Letter == '!')
            throw SetupError(*this, "broken");
        Notes += Engine::Format("{0}{1}/{2} ", Letter, data.GenerationSetup->Seed, data.GenerationSetup->StoryPathSeed);
        co_await Engine::NextFrame();
    }

    char Letter;
    std::string& Notes;
};

struct LateNoting : Noting
{
    using Noting::Noting;
};

Voronoi Scattered(int size, int seed)
{
    std::vector<glm::vec2> sites = VoronoiGenerator::GetVector2Points(seed, size * size / 4, size);
    return Voronoi(std::move(sites), {glm::vec2(0.0f), glm::vec2(size)}, 1);
}

HeightMap HeightsOf(int size, const std::function<float(const glm::vec2&)>& height)
{
    HeightMap map{Array2D<float>(size, size)};
    for (int x = 0; x < size; x++)
        for (int y = 0; y < size; y++)
            map.values(x, y) = height({x, y});
    return map;
}

std::shared_ptr<MapGraph> Island(int size, const std::function<float(const glm::vec2&)>& height)
{
    const auto graph = std::make_shared<MapGraph>(Scattered(size, 3), HeightsOf(size, height), 0.0f);
    MapGeneratorModule::GenerateMap(*graph);
    return graph;
}

LocationGeneratorModule ManyCities()
{
    return *Engine::Content::Load<LocationGeneratorModule>("Modules/Cities");
}

struct Node final : IAstarNode
{
    const std::vector<IAstarNode*>& GetNeighbors() override { return Next; }
    int Index() const override { return Number; }
    bool WasUsed() const override { return IsUsed; }

    int Number = 0;
    bool IsUsed = false;
    std::vector<IAstarNode*> Next;
};

/// Long steps are dear, so every node that leaves the queue improves all that are still in it.
struct SquaredSteps final : ICostCalculator
{
    float Cost(const IAstarNode& a, const IAstarNode& b) const override
    {
        return static_cast<float>((a.Index() - b.Index()) * (a.Index() - b.Index()));
    }
};

}

TEST_F(GeneratorRunner, RunsModulesAgainOverTheSameRecord)
{
    std::string notes;
    const Noting first('a', notes);
    const LateNoting second('b', notes);
    MapGenerator generator;
    generator.MapGeneratorModules = {&first, &second};
    generator.Seed = 7;

    RunToEnd(generator.GenerateData(Inputs));
    const MapModulesData* record = generator.MapData();
    RunToEnd(generator.RecalculateFrom(1, 3));
    RunToEnd(generator.RecalculateModule<LateNoting>({}, 9));
    RunToEnd(generator.RecalculateFrom(2, 5));

    EXPECT_EQ(notes, "a0/0 b0/0 b3/0 b7/9 ");
    EXPECT_EQ(Inputs.Seed, 5);
    EXPECT_EQ(generator.MapData(), record);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(GeneratorRunner, RunsNothingThatCannotRun)
{
    std::string notes;
    const Noting module('a', notes);
    const Noting broken('!', notes);
    MapGenerator generator;
    generator.MapGeneratorModules = {&module, &broken, &module};
    RunToEnd(generator.RecalculateFrom(0));
    RunToEnd(generator.RecalculateModule<Noting>());
    EXPECT_THROW(RunToEnd(generator.GenerateData(Inputs)), SetupError);

    RunToEnd(generator.RecalculateFrom(-1));
    generator.MapGeneratorModules = {&module, &Inputs};
    RunToEnd(generator.RecalculateFrom(0));
    EXPECT_EQ(notes, "a0/0 ");
    EXPECT_EQ(Errors(), 4);
}

TEST_F(GeneratorRunner, KeepsModuleDataByItsType)
{
    EXPECT_FALSE(Data.TryGetModuleData<int>());
    Data.AddModuleData(1);
    Data.AddModuleData(2);
    EXPECT_THAT(Data.TryGetModuleData<int>(), Pointee(2));
    EXPECT_FALSE(Data.TryGetModuleData<long>());
    EXPECT_EQ(Errors(), 1);
}

TEST_F(GeneratorSites, LieAsTheirModeSays)
{
    using enum VoronoiMapModule::PointGeneration;
    VoronoiMapModule module;
    module.relaxationIterations = 0;
    module.pointSpacing = 4;
    const auto sitesOf = [&](VoronoiMapModule::PointGeneration mode, int size) {
        module.pointGeneration = mode;
        Inputs.MapSize = size;
        Run(module);
        return Data.Voronoi->Sites();
    };
    EXPECT_EQ(sitesOf(OffsetGrid, 10), (std::vector<glm::vec2>{{2, 4}, {4, 8}, {6, 4}, {8, 8}}));
    EXPECT_EQ(sitesOf(Grid, 10), (std::vector<glm::vec2>{{4, 4}, {4, 8}, {8, 4}, {8, 8}}));

    const std::vector<glm::vec2> even = sitesOf(PoissonDisc, 40);
    EXPECT_GT(even.size(), 50u);
    for (std::size_t i = 0; i < even.size(); i++)
        for (std::size_t j = 0; j < i; j++)
            ASSERT_GE(glm::distance(even[i], even[j]), 3.999f);

    module.pointSpacing = 0;
    EXPECT_THAT(RefusalOf(module), HasSubstr("pointSpacing"));
}

TEST_F(GeneratorSites, RelaxToTheMiddleOfTheirCells)
{
    const Voronoi diagram({{1, 1}, {3, 1}, {1, 1}}, {glm::vec2(0.0f), glm::vec2(10.0f)}, 1);
    EXPECT_EQ(diagram.Sites(), (std::vector<glm::vec2>{{1, 5}, {6, 5}}));
}

TEST_F(GeneratorHeights, FollowNoiseFalloffAndCurve)
{
    HeightMapSettings settings;
    settings.noiseSettings.scale = 9.0f;
    settings.heightMultiplier = 10.0f;
    settings.heightCurve = *Engine::Curve::Parse("0 1, 1 1");
    const HeightMap open = HeightMapGenerator::GenerateHeightMap(20, 20, settings, {0, 0});
    EXPECT_EQ(std::pair(open.minValue, open.maxValue), std::pair(0.0f, 10.0f));

    settings.useFalloff = true;
    const HeightMap island = HeightMapGenerator::GenerateHeightMap(20, 20, settings, {0, 0});
    EXPECT_EQ(island.values(10, 10), open.values(10, 10));
    EXPECT_NEAR(island.values(0, 0), open.values(0, 0) - 10.0f, 1e-4f);
    EXPECT_THROW(HeightMapGenerator::GenerateHeightMap(20, 21, settings, {0, 0}), SetupError);

    settings.useFalloff = false;
    settings.noiseSettings.normalizeMode = Noise::NormalizeMode::Global;
    const HeightMap here = HeightMapGenerator::GenerateHeightMap(20, 20, settings, {0, 0});
    const HeightMap beside = HeightMapGenerator::GenerateHeightMap(20, 20, settings, {15, 0});
    EXPECT_EQ(here.values(17, 4), beside.values(2, 4));

    settings.noiseSettings.scale = 0.0f;
    EXPECT_THROW(HeightMapGenerator::GenerateHeightMap(20, 20, settings, {0, 0}), SetupError);
}

TEST_F(GeneratorGraph, CellsTileThePlotAndFaceTheirNeighbours)
{
    EXPECT_EQ(MapGraph::ToVector3({0.0625f, 0.1875f}), glm::vec3(0.062f, 0.0f, 0.188f));
    const Voronoi diagram = Scattered(30, 1);
    std::vector<std::size_t> corners;
    for (const float snap : {0.0f, 0.4f})
    {
        const MapGraph graph(diagram, {}, snap);
        float area = 0.0f;
        std::size_t sides = 0;
        for (const MapNode* node : graph.Nodes())
            for (const MapNodeHalfEdge* edge : node->GetEdges())
            {
                const glm::vec3 from = edge->GetStartPosition();
                const glm::vec3 to = edge->GetEndPosition();
                area += (to.x * from.z - from.x * to.z) / 2.0f; // counts only when they run clockwise
                sides++;
                const bool isOnBorder = (from.x == to.x && std::fmod(to.x, 30.0f) == 0.0f) ||
                                        (from.z == to.z && std::fmod(to.z, 30.0f) == 0.0f);
                ASSERT_EQ(edge->opposite == nullptr, isOnBorder) << edge->ToString();
                ASSERT_TRUE(isOnBorder ||
                            (edge->opposite->opposite == edge && edge->opposite->GetEndPosition() == from));
            }
        EXPECT_NEAR(area, 900.0f, 0.1f);
        EXPECT_EQ(sides, graph.edges.size());
        corners.push_back(graph.points.size());
    }
    EXPECT_LT(corners[1], corners[0]);
}

TEST_F(GeneratorGraph, CellsWhoseCornersNearlyMeetStillFaceTheirNeighbours)
{
    // Four cells meet around each inner corner, or miss it by less than a thousandth.
    std::vector<glm::vec2> sites;
    for (int i = 0; i < 100; i++)
        sites.emplace_back(i % 10 * 3 + 1.5f + static_cast<float>(i * 7 % 13) * 1e-4f, i / 10 * 3 + 1.5f);
    const MapGraph graph(Voronoi(std::move(sites), {glm::vec2(0.0f), glm::vec2(30.0f)}), {}, 0.0f);
    EXPECT_THAT(graph.Nodes(), AllOf(SizeIs(100), Each(Field(&MapNode::nodeType, Ne(MapNodeType::Error)))));
    EXPECT_EQ(std::ranges::count(graph.edges, nullptr, &MapNodeHalfEdge::opposite), 40);
}

TEST_F(GeneratorGraph, LeavesOutSitesWithoutACellOfTheirOwn)
{
    const Rect plot{glm::vec2(0.0f), glm::vec2(10.0f)};
    EXPECT_THAT(MapGraph(Voronoi({{5, 5}}, plot), {}, 0.0f).Nodes(), IsEmpty());
    EXPECT_THAT(MapGraph(Voronoi({{2, 5}, {2.0002f, 5}, {8, 5}}, plot), {}, 0.0f).Nodes(), SizeIs(2));
}

TEST_F(GeneratorGraph, TerrainFollowsTheHeights)
{
    // A cone in the sea, with a pit in its side.
    const auto graph = Island(60, [](const glm::vec2& at) {
        const bool isPit = glm::distance(at, {30, 14}) < 4.5f;
        return isPit ? 0.0f : std::max(22.0f - 0.85f * glm::distance(at, {30, 30}), 0.0f);
    });
    const auto typeAt = [&](float x, float z) {
        const auto distance = [&](const MapNode* node) {
            return std::hypot(node->centerPoint.x - x, node->centerPoint.z - z);
        };
        return (*std::ranges::min_element(graph->Nodes(), {}, distance))->nodeType;
    };
    EXPECT_EQ(typeAt(4, 4), MapNodeType::SaltWater);
    EXPECT_EQ(typeAt(30, 14), MapNodeType::FreshWater);
    EXPECT_EQ(typeAt(30, 46), MapNodeType::Grass);
    EXPECT_EQ(typeAt(30, 30), MapNodeType::Snow);
    EXPECT_THAT(graph->Nodes(), Contains(Field(&MapNode::nodeType, MapNodeType::Mountain)));
    EXPECT_THAT(graph->Nodes(), Contains(Field(&MapNode::nodeType, MapNodeType::Beach)));
    EXPECT_TRUE(std::ranges::any_of(graph->edges, [](const MapNodeHalfEdge* edge) {
        return edge->water > 1 && edge->GetEndPosition().y < 3.0f;
    })) << "rivers join, and reach the lowland";
}

TEST_F(GeneratorGraph, ARiverWithoutAWayOnEnds)
{
    const MapGraph graph(Voronoi({{2, 5}, {8, 5}}, {glm::vec2(0.0f), glm::vec2(10.0f)}), {}, 0.0f);
    MapNodeHalfEdge& border = *graph.Nodes()[0]->startEdge;
    River::CreateRiver(border, graph.GetCenter());
    EXPECT_EQ(border.water, 0);
}

TEST(GeneratorSearch, TheHeapKeepsItsOrderAndItsBounds)
{
    BinaryHeap<float, char> heap(4, -1.0f, 99.0f);
    for (const auto& [value, key] : {std::pair{'a', 2.0f}, {'b', 1.0f}, {'c', 2.0f}, {'d', 2.0f}, {'e', 0.0f}})
        heap.Enqueue(value, key);
    EXPECT_THROW(heap.Enqueue('f', 0.0f), std::out_of_range);
    std::string order;
    while (heap.Count() > 0)
        order += heap.Dequeue();
    EXPECT_EQ(order, "ebdac");
}

TEST(GeneratorSearch, FindsTheCheapestRouteInADenseGraph)
{
    std::vector<Node> store(8);
    std::vector<Node*> nodes;
    for (Node& node : store)
    {
        node.Number = static_cast<int>(nodes.size());
        nodes.push_back(&node);
    }
    for (Node& node : store)
        node.Next.assign(nodes.begin(), nodes.end());
    const SquaredSteps costs;
    AStarSearch search(costs, AStarSearch::RoomFor(nodes));

    store[3].IsUsed = true;
    ASSERT_TRUE(search.Search(store[0], store[7]));
    EXPECT_EQ(search.GetPathCost(), 9.0f);
    EXPECT_THAT(search.FindPath<Node>([](const Node& node) { return node.Number == 0; }), SizeIs(7));
    EXPECT_THAT(search.FindPath<Node>([](const Node& node) { return node.Number == 5; }), IsEmpty());

    EXPECT_FALSE(search.Search(store[0], store[3]));
    EXPECT_EQ(search.GetPathCost(), std::numeric_limits<float>::max());
    EXPECT_THAT(search.FindPath(), IsEmpty());
}

TEST_F(GeneratorRoads, JoinCitiesOverDryLandIntoAGrid)
{
    Data.Graph = Island(40, [](const glm::vec2& at) { return std::abs(at.x - 20.0f) < 4.0f ? 0.0f : 5.0f; });
    LocationGeneratorModule module = ManyCities();
    module.ConnectCitiesMaxDistance = 16;
    module.ConnectCitiesMaxPathCost = 1000.0f;
    Run(module);

    const MapGraph& graph = *Data.Graph;
    ASSERT_GT(graph.NeighbourLocations.size(), 10u);
    for (NeighbourLocation* city : graph.NeighbourLocations)
    {
        EXPECT_THAT(city->Node->GetNeighborNodes(), Not(Contains(Field(&MapNode::nodeType, MapNodeType::City))));
        EXPECT_THAT(graph.FindExistingPath(city, city)->Nodes, SizeIs(1));
        EXPECT_THAT(city->Neighbours, AllOf(Not(IsEmpty()), Not(Contains(city))));
        for (const NeighbourLocation* other : city->Neighbours)
            EXPECT_EQ(other->Node->centerPoint.x < 20.0f, city->Node->centerPoint.x < 20.0f);
    }
    ASSERT_GT(graph.MapPathNodes.size(), graph.NeighbourLocations.size());
    for (const MapPath& stretch : graph.MapPaths)
    {
        EXPECT_EQ(graph.FindExistingPath(stretch.End, stretch.Start), &stretch);
        for (const MapNode* node : std::span(stretch.Nodes).subspan(1, stretch.Nodes.size() - 2))
            EXPECT_THAT(node->PathConnections, SizeIs(2));
    }

    module.TypePriority.push_back({MapNodeType::Grass, 2});
    EXPECT_THAT(RefusalOf(module), HasSubstr("Modules/Cities: TypePriority names Grass twice"));
    module.TypePriority.clear();
    EXPECT_THAT(RefusalOf(module), HasSubstr("TypePriority lacks"));
}

TEST_F(GeneratorRoads, TheStoryCrossesTheMapAndKeepsAwayFromItself)
{
    Inputs.MapSize = 50;
    Data.Graph = Island(50, [](const glm::vec2&) { return 5.0f; });
    Run(ManyCities());
    const auto storyOf = [&](int seed) {
        Inputs.StoryPathSeed = seed;
        Run(StoryPathGeneratorModule());
        return Data.Graph->StoryPath;
    };
    const StoryWalk::Route story = storyOf(1);
    ASSERT_GT(story.size(), 2u);
    EXPECT_GT(Distance(*story.front()->Node, *story.back()->Node), 25.0f);
    for (std::size_t i = 1; i < story.size(); i++)
        EXPECT_TRUE(story[i] == story[i - 1] || Data.Graph->FindExistingPath(story[i - 1], story[i]));
    EXPECT_NE(storyOf(2), story);
    EXPECT_EQ(storyOf(1), story);
    EXPECT_EQ(Errors(), 0);

    for (const std::size_t cities : {2, 1, 0})
    {
        Data.Graph->NeighbourLocations.resize(cities);
        EXPECT_EQ(storyOf(3), story);
    }
    EXPECT_EQ(Errors(), 3);
}

TEST_F(GeneratorRoads, ARouteMayNotComeBackBesideTheWayBehind)
{
    std::deque<MapNode> nodes;
    std::deque<MapPathNode> places;
    const auto at = [&](float x, float z) {
        nodes.emplace_back().centerPoint = {x, 0.0f, z};
        return &places.emplace_back(nodes.back());
    };
    MapPathNode* turn = at(20, 0);
    const std::vector<StoryWalk::Route> behind{{at(0, 0), turn}};
    const StoryGenSetup setup{0, 0, 0.5f, 1.0f, 15.0f};
    EXPECT_TRUE(StoryWalk::CheckExistingPathProximity(behind, {turn, at(0, 15)}, setup));
    EXPECT_FALSE(StoryWalk::CheckExistingPathProximity(behind, {turn, at(0, 14)}, setup));
}
