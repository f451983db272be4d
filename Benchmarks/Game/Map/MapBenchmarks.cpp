/*
 * Measures a map of 128 x 128 tiles: its first loading, repeated loading with the memory that
 * adds, its frames at rest, while walking and while dragging, and the search for its longest way.
 * The scene is generated as JSON, written to the data folder and put in the place of map 1, so the
 * game loads it by its usual path. Each benchmark builds that game anew and must enter the map
 * before it can use what is in it.
 */
#include <benchmark/benchmark.h>

#include <GLES3/gl3.h>

#include "Benchmarks/Allocations.h"
#include "Benchmarks/ResidentMemory.h"
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Paths/PathSearch.h"
#include "Engine/Paths/WalkMap.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;

namespace
{

constexpr int MapSide = 128;
constexpr int ValleyHeight = 16;
// Row 118 is the road of the topmost valley (118 = 7 * 16 + 6), at its left end. The way there
// starts at the left of the lowest valley and has to cross all eight.
constexpr glm::vec2 FarEnd{5.5f, 118.5f};

/// Eight valleys, one above the other, each open to the next at alternate ends: there is no longer way on a map.
char LandAt(int x, int y)
{
    const int row = y % ValleyHeight;
    // Even valleys open upwards at the right, x from 120 to 124 inside the border, and odd ones at
    // the left, x from 3 to 7. If both opened at the same end, the way would shrink to little more
    // than the height of the map.
    const bool isPass = y / ValleyHeight % 2 == 0 ? x > MapSide - 9 : x < 8;
    if (x < 3 || x > MapSide - 4 || y > MapSide - 4)
        return '^';
    // Five rows of wall close each valley: mountain where x / 16 is a multiple of 3, as for x from
    // 48 to 63, and wood elsewhere.
    if (row >= 11)
        return isPass ? '.' : x / 16 % 3 == 0 ? '^' : 'T';
    if (row == 6)
        return ':';
    // Ponds are seven tiles wide and lie in rows 0 to 2, clear of the columns in which the passes
    // come out.
    return row < 3 && x % 24 > 10 && x % 24 < 18 ? '~' : '.';
}

std::string LargestScene()
{
    std::vector<std::string> rows;
    // From the top down: the first row of the text is the one with the highest y.
    for (int y = MapSide - 1; y >= 0; y--)
    {
        rows.emplace_back();
        for (int x = 0; x < MapSide; x++)
            rows.back() += LandAt(x, y);
    }
    std::string objects;
    // Up to 38 piles stand three tiles apart in each valley, two rows above its road. Pile 100 is
    // at x = 6 + 24 * 3 = 78 and y = 2 * 16 + 8 = 40, and pile 300 still fits the top valley at y
    // = 120.
    for (int id = 1; id <= 300; id++)
        objects += Format(R"({0}{{"name": "Pile_{1}", "use": "Map/Pile", "at": [{2}, {3}],
                              "MapInteractableObject": {{"id": {1}}}}})",
                          id > 1 ? "," : "", id, 6 + id % 38 * 3, id / 38 * ValleyHeight + 8);
    return R"({"children": [{"name": "Map", "use": "Map/World", "Figure:at": [12.5, 6.5], "children": [
        {"name": "TileGrid", "TileCells": {"legend": {".": ["Meadow"], ":": ["Road"], "~": ["Meadow", "Water"],
            "T": ["Meadow", "Meadow/Wood"], "^": ["Meadow", "Meadow/Mountain"]}, "rows": )" +
           Json::Write(rows) + R"(}, "children": [
            {"name": "Ground", "TileLayer": {}}, {"name": "Solid", "TileLayer": {"isSolid": true}},
            {"name": "Interactables", "at": [0.5, 0.5], "children": [)" +
           objects + "]}]}]}]}";
}

/// The game with a window, in which map 1 has 128 x 128 tiles and 300 objects.
struct LargestMap
{
    LargestMap()
    {
        // The scene has to be written and its folder added before anything asks for it by name.
        DataFolder().Write("Content/Scenes/Largest.json", LargestScene());
        Content::AddFolder(DataFolder().Root() + "/Content");
        Game.Start();
        Game.ArriveHome();
        // Needs the settings that the started game has loaded; from here on map 1 leads to the
        // generated scene.
        Json::ReadInto(R"({"SceneName": "Largest", "m_InteractableSettings": ""})",
                       const_cast<MapSettings&>(*SettingsManager::Maps().TryGet(1)));
        Window::Open({});
        Game.Step();
    }

    /// Until its first picture is drawn.
    void Enter()
    {
        auto& screens = *Playing::Service<IScreenHolderLocator>().GetScreenHolder();
        // A map that is still open from the last call is closed first, so that each call goes
        // through the whole opening.
        if (screens.GetOnStack<MapScreen>(true))
            screens.Close(MapScreen::ID);
        screens.Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 1}, .ForceMapReload = true});
        Game.WaitUntil("the map should be there", [] { return !InputBlock::IsOn(); });
        glFinish();
    }

    Driver Game;
};

// The processor's time is ours and the graphics driver's; a software rasteriser has threads of its own.

void MapFirstSight(benchmark::State& state)
{
    LargestMap map;
    for (auto _ : state)
        map.Enter();
}
// Only one iteration, since a second would no longer be a first sight.
BENCHMARK(MapFirstSight)->Unit(benchmark::kMillisecond)->Iterations(1);

void MapLoadedAgain(benchmark::State& state)
{
    LargestMap map;
    // Five loads fill what is kept between loads, so that the growth measured afterwards comes
    // from the repetition itself.
    for (int load = 0; load < 5; load++)
        map.Enter();
    const double before = ResidentMegabytes();
    for (auto _ : state)
        map.Enter();
    state.counters["MB"] = ResidentMegabytes();
    state.counters["grownMB"] = ResidentMegabytes() - before;
}
BENCHMARK(MapLoadedAgain)->Unit(benchmark::kMillisecond)->Iterations(100);

enum class MapPlay
{
    Resting,
    Walking,
    Dragging
};

// One frame of the map in the given state. The walk or the press starts before the timing, so the
// loop holds only the frames and, when dragging, the finger's moves.
void MapFrame(benchmark::State& state, MapPlay play)
{
    LargestMap map;
    map.Enter();
    map.Game.Pass(1.0);
    glm::vec2 finger(1500.0f, 500.0f);
    if (play == MapPlay::Walking)
        Scenes::First<PlayerMapNavigation>()->MoveTo({FarEnd, 0.0f});
    if (play == MapPlay::Dragging)
        Input::Feed({.Kind = InputKind::Press, .At = finger, .IsTouch = true});

    const int before = Allocations();
    for (auto _ : state)
    {
        // The finger moves on before it is reported, so the first move is at (1480, 494) and no
        // frame sees it at rest.
        if (play == MapPlay::Dragging)
            Input::Feed({.Kind = InputKind::Move, .At = finger -= glm::vec2(20.0f, 6.0f), .IsTouch = true});
        map.Game.Step();
    }
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
    state.counters["MB"] = ResidentMegabytes();
}
BENCHMARK_CAPTURE(MapFrame, Resting, MapPlay::Resting)->Unit(benchmark::kMillisecond)->Iterations(100);
BENCHMARK_CAPTURE(MapFrame, Walking, MapPlay::Walking)->Unit(benchmark::kMillisecond)->Iterations(300);
BENCHMARK_CAPTURE(MapFrame, Dragging, MapPlay::Dragging)->Unit(benchmark::kMillisecond)->Iterations(300);

void MapLongestWay(benchmark::State& state)
{
    LargestMap map;
    map.Enter();
    // Belongs to the scene, so it can only be found once the map has been entered.
    WalkMap& walkMap = *Scenes::First<WalkMap>();
    PathSearch search;
    // One search object serves all rounds, so whatever it keeps between searches is reused.
    for (auto _ : state)
        state.counters["tiles"] = search.Find(walkMap, {5.5f, 6.5f}, FarEnd)->Length;
}
BENCHMARK(MapLongestWay)->Unit(benchmark::kMillisecond)->Iterations(100);

}
