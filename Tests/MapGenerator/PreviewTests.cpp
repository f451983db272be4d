#include "Engine/Objects/Place.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Preview/MapGeneratorPreview.h"
#include "MapGenerator/Preview/Sketch.h"
#include "MapGenerator/Terrain/MeshGenerator.h"
#include "MapGenerator/Terrain/TerrainGenerator.h"
#include "MapGenerator/Terrain/ThreadedDataRequester.h"
#include "MapGenerator/Tool/Previews.h"
#include "Tests/MapGenerator/GeneratorTest.h"

using namespace Generator;
using namespace testing;

namespace
{

using GeneratorPreview = GeneratorTest;

void Settle(ThreadedDataRequester& requester)
{
    do
    {
        requester.JoinAll();
        Engine::Frames::Step(0.0);
    } while (requester.Unanswered() > 0);
}

}

TEST_F(GeneratorPreview, DrawsCellsByTheirTerrainAndTheEndsOfTheStory)
{
    MapGraph graph(Voronoi({{2, 2}, {8, 2}, {2, 8}, {8, 8}}, {glm::vec2(0.0f), glm::vec2(10.0f)}), {}, 0.0f);
    graph.Nodes()[1]->nodeType = MapNodeType::Snow;
    graph.StoryPath = {&graph.AddPathNode(*graph.Nodes()[2]), &graph.AddPathNode(*graph.Nodes()[3])};
    const MapNodeTypeColor colours[] = {{MapNodeType::FreshWater, {0, 0, 1}}, {MapNodeType::FreshWater, {1, 1, 1}}};
    const Engine::Pixels picture = MapTextureGenerator::GenerateTexture(graph, 10, 40, colours, false, false, false);
    EXPECT_EQ(PixelOf(picture, 2, 2).ToHex(), "#0000FF");
    EXPECT_EQ(PixelOf(picture, 37, 2).ToHex(), "#FF0000") << "no colour";
    EXPECT_EQ(PixelOf(picture, 2, 37).ToHex(), "#00FF00") << "the start";

    const MeshData mesh = MapMeshGenerator::GenerateMesh(graph, 10);
    EXPECT_THAT(mesh.vertices, SizeIs(graph.edges.size() + 4));
    EXPECT_THAT(mesh.indices, SizeIs(graph.edges.size() * 3));
}

TEST_F(GeneratorPreview, RefusesAStepThatDoesNotExist)
{
    for (const char* step : {"99", "-1"})
        EXPECT_THROW(PreviewOf(step, SetupNamed("Map_101")), std::invalid_argument) << step;
}

TEST_F(GeneratorPreview, AChunkHasFewerTrianglesAtEachLevelAndNoGaps)
{
    MeshSettings settings;
    Array2D<float> slope(53, 53);
    for (int x = 0; x < 53; x++)
        for (int y = 0; y < 53; y++)
            slope(x, y) = static_cast<float>(x) * settings.meshScale;
    const std::pair<std::size_t, std::size_t> sizes[] = {{2601, 5000}, {921, 1544}, {513, 680}, {441, 520}, {417, 464}};
    for (int level = 0; const auto& [vertices, triangles] : sizes)
    {
        const auto mesh = MeshGenerator::GenerateTerrainMesh(slope, settings, level++).CreateMesh();
        EXPECT_EQ(mesh->Vertices.size(), vertices);
        EXPECT_EQ(mesh->Triangles.size(), triangles * 3);
        for (std::size_t i = 0; i < vertices; i++)
        {
            ASSERT_NEAR(mesh->Vertices[i].y, mesh->Vertices[i].x + 65.0f, 0.001f);
            ASSERT_NEAR(mesh->Normals[i].y, 0.7071f, 0.001f);
        }
    }
    settings.useFlatShading = true;
    EXPECT_THAT(MeshGenerator::GenerateTerrainMesh(slope, settings, 4).CreateMesh()->Normals, SizeIs(464 * 3));
    EXPECT_THROW(MeshGenerator::GenerateTerrainMesh(slope, settings, 5), SetupError);
}

TEST_F(GeneratorPreview, WorkersAnswerOverSeveralFramesAndOnlyTheLiving)
{
    ThreadedDataRequester& requester = Engine::MakeObject("Workers").Add<ThreadedDataRequester>();
    auto sum = std::make_shared<int>(0);
    const auto add = [&sum = *sum](int number) { sum += number; };
    for (int i = 0; i < 3; i++)
        ThreadedDataRequester::RequestData(sum, [] { return 1; }, add);
    requester.JoinAll();
    Engine::Frames::Step(0.0);
    EXPECT_EQ(*sum, 2);

    ThreadedDataRequester::RequestData(sum, []() -> int { throw std::runtime_error("broken"); }, add);
    ThreadedDataRequester::RequestData(std::make_shared<int>(), [] { return 10; }, add);
    Settle(requester);
    EXPECT_EQ(*sum, 3);
    EXPECT_EQ(Errors(), 1);

    ThreadedDataRequester::RequestData(sum, [] { return 100; }, add);
    Engine::Frames::Reset();
    EXPECT_EQ(*sum, 3);
}

TEST_F(GeneratorPreview, TheTerrainFollowsItsViewer)
{
    Engine::SceneObject& scene = Engine::MakeCopy(*Engine::Content::SceneTemplate("TerrainPreview"));
    TerrainGenerator& terrain = *scene.GetBelow<TerrainGenerator>();
    HeightMapSettings heights;
    heights.noiseSettings.octaves = 1;
    const MeshSettings chunks; // 125 a side
    terrain.heightMapSettings = &heights;
    terrain.meshSettings = &chunks;
    terrain.detailLevels = {{3, 10.0f}, {4, 70.0f}};
    ThreadedDataRequester& requester = *scene.GetBelow<ThreadedDataRequester>();
    const auto shown = [&] {
        Settle(requester);
        std::vector<std::size_t> vertices;
        for (const MeshHolder* holder : scene.GetAllBelow<MeshHolder>())
            vertices.push_back(holder->Mesh->Vertices.size());
        return vertices;
    };
    EXPECT_THAT(shown(), ElementsAre(417, 417, 441, 417, 417));
    const Engine::SceneObject& home = *terrain.Owner().Children()[4];
    EXPECT_TRUE(home.Get<MeshGround>()->Mesh);
    EXPECT_FALSE(terrain.Owner().Children()[5]->Get<MeshGround>()->Mesh);

    terrain.viewer->GetPlace().SetPosition({250.0f, 0.0f, 0.0f});
    EXPECT_THAT(shown(), UnorderedElementsAre(417, 417, 441, 417, 417));
    EXPECT_FALSE(home.IsActive());
    EXPECT_EQ(Errors(), 0);
}
