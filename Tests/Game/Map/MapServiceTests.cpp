/*
 * Tests the map service below the screen: what a load restores, what it throws away, and what
 * running interactions may still do once their map is gone. Most tests load a map, use objects by
 * number, then load again, unload or kill the game, and compare the state, the figure's place,
 * keys, fog and tiles. Loading shows the map as well, because the land grows only on a map that is
 * shown. Two small components write down when they are called, and one of them holds its run until
 * the test completes it. Messages are collected as text, so their order and number are checked
 * too.
 */
#include "Engine/Objects/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/TaskSource.h"
#include "Engine/Tiles/Tile.h"
#include "Engine/Tiles/TileLayer.h"
#include "Game/Map/Objects/InteractableClickObject.h"
#include "Game/Map/State/IMapGateService.h"
#include "Game/Map/State/MapDataManager.h"
#include "Game/Map/World/InteractablesDetector.h"
#include "Game/Map/World/TilemapDataTransfer.h"
#include "Tests/Game/Map/YardTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using testing::ElementsAre;

namespace
{

class MapServiceTest : public YardTest
{
protected:
    // A failed assertion here ends only this helper, before the map is shown; the test that called
    // it runs on.
    void Load(MapLoadSetup setup = {.MapId = 1})
    {
        ASSERT_TRUE(Finish(Maps().LoadMap(std::move(setup))));
        Maps().ShowMap();
    }
    bool IsGreen(int x, int y) { return Game.Find<TileLayer>("TileGrid/Ground").Get({x, y}) == Tile::Named("Meadow"); }
    static bool IsSeen(int x, int y) { return World().FogOfWar()->IsRevealed({x, y}); }
};

/// A step that writes its name down, and ends when it is let.
class NotedStep : public Component, public IInteractionBehaviour
{
public:
    std::string* Notes = nullptr;
    std::string Word;
    // The run stands still at this step until the test completes it, which lets the test destroy
    // the object or change the map in between.
    TaskSource<std::shared_ptr<IInteractionResult>> Result;

    // The word is written when the step begins, so a step that was called but has not ended is in
    // the notes as well.
    Interaction OnInteraction(IInteractable&) override
    {
        *Notes += Word;
        return Result.Wait();
    }

    BOOST_DESCRIBE_CLASS(NotedStep, (Component), (), (), ())
};

// Writes its word and the number of results handed to it: "y1" means that y ran and was given one.
class NotedAfterStep : public Component, public IInteractionFinishedBehaviour
{
public:
    std::string* Notes = nullptr;
    std::string Word;
    int Rank = 0;

    int Priority() const override { return Rank; }
    Task<> OnInteractionFinished(const InteractionResultsCollection& results, IInteractable&) override
    {
        *Notes += Word + std::to_string(results.size());
        co_return;
    }

    BOOST_DESCRIBE_CLASS(NotedAfterStep, (Component), (), (), ())
};

}

ENGINE_TYPE(NotedStep);
ENGINE_TYPE(NotedAfterStep);

TEST_F(MapServiceTest, ProgressCountsWhatCountsAndSurvivesAKill)
{
    std::string told;
    Messages::Subscribe(ChannelId::Map::MAP_OBJECT_EXHAUSTED,
                        [&](int, int id, MapInetractableType type, std::optional<InteractableBuildingType> building) {
                            told += Format("{0} {1} {2}; ", id, type, building.has_value());
                        });
    EXPECT_EQ(Maps().LastMapPlayed(), 1);
    EXPECT_EQ(Maps().GetMaxRankMapIdReached(), nullptr);
    Load({});
    EXPECT_THAT(State().ActiveInteractables, ElementsAre(1, 2, 3, 4, 5, 6, 7));

    Use(3);
    EXPECT_EQ(Wood(), 0) << "it is guarded";
    Use(5);
    EXPECT_EQ(State().Progress(), 0.0f) << "the lookout does not count";
    EXPECT_TRUE(IsSeen(24, 6));
    // Object 4 is the guard of 3, and only after it is used can the 100 wood be taken. Those are
    // two of four counted objects, so 0.5; number 2 makes it 0.75.
    Use(4);
    Use(3);
    EXPECT_EQ(Wood(), 100);
    EXPECT_EQ(State().Progress(), 0.5f);
    EXPECT_EQ(told, "5 Building True; 4 Battle False; 3 Resource False; ");
    // Places the figure beyond the guard, where the next load may leave it only while the way is
    // free.
    World().PlayerTransform().SetPosition({30.5f, 2.5f, 0.0f});
    Use(2);

    Game.Kill();
    Begin();
    Load();
    EXPECT_EQ(Wood(), 120);
    EXPECT_EQ(State().Progress(), 0.75f);
    EXPECT_EQ(World().Interactables().Find(3), nullptr);
    EXPECT_EQ(Figure(), glm::vec2(30.5f, 2.5f)) << "behind the guard that is gone";
    EXPECT_TRUE(IsSeen(20, 2)) << "the fog's file was never written, but land that was won is seen";

    // Brings back the finished guard 4 and ignores 99, which the map does not have. The used
    // objects 2, 3 and 5 stay away.
    Load({.MapId = 1, .RefreshFinishedInteractables = {4, 99}});
    EXPECT_THAT(State().ActiveInteractables, ElementsAre(1, 4, 6, 7));
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f)) << "the guard is back, and the way home shut";
}

TEST_F(MapServiceTest, AClearedMapKeepsNeitherKeysNorFog)
{
    auto& gates = Playing::Service<IMapGateService>();
    std::string told;
    Messages::Subscribe(ChannelId::Map::MAP_CROSSED,
                        [&](int from, int to, bool isFirst) { told += Format("{0}>{1} {2}; ", from, to, isFirst); });
    // No map is loaded yet, so this key belongs to none and must not turn up on the one loaded
    // next. A count of -1 is what a map gives before it gets its first key.
    gates.AddKey(GateKeyType::Treasure, 1);
    Load();
    EXPECT_EQ(gates.GetKeyCount(GateKeyType::Treasure), -1);
    EXPECT_TRUE(IsSeen(9, 2) && IsSeen(34, 5));
    EXPECT_FALSE(IsSeen(10, 2) || IsSeen(34, 6));
    gates.AddKey(GateKeyType::Treasure, 2);
    World().FogOfWar()->Reveal({28.0f, 3.0f}, {2.0f, 2.0f});

    Load({.MapId = 2});
    // Keys are kept for each map: the two of map 1 are not seen here, and are there again on the
    // way back.
    EXPECT_EQ(gates.GetKeyCount(GateKeyType::Treasure), -1);
    EXPECT_EQ(Maps().LastMapPlayed(), 2);
    Load();
    EXPECT_EQ(told, "1>2 True; 2>1 False; ");
    EXPECT_EQ(gates.GetKeyCount(GateKeyType::Treasure), 2);
    EXPECT_TRUE(IsSeen(28, 3));

    // Keeps the fog from before the clearing, to put it back under the new state later.
    const auto fog = DataFolder().ReadBytes("FOW_1");
    Maps().ClearMap(1).Forget(); // the load waits for it
    Load();
    EXPECT_EQ(gates.GetKeyCount(GateKeyType::Treasure), 0);
    // The map is unloaded before its file is replaced, so that the fog in memory cannot take part
    // in the check.
    Finish(Maps().UnloadCurrentMap());
    DataFolder().Write("FOW_1", *fog);
    Load();
    EXPECT_FALSE(IsSeen(28, 3)) << "that fog is another state's";
}

TEST_F(MapServiceTest, AMapWhoseLandIsMadeAnewBeginsAtItsStart)
{
    auto& gates = Playing::Service<IMapGateService>();
    Load();
    gates.AddKey(GateKeyType::Treasure, 2);
    Use(4);
    Use(3);
    World().FogOfWar()->Reveal({28.0f, 3.0f}, {2.0f, 2.0f});
    World().PlayerTransform().SetPosition({5.5f, 2.5f, 0.0f});
    // Unloads first, so that the new land meets a finished record at the next load and not a map
    // in use.
    Finish(Maps().UnloadCurrentMap());

    Settings(1).Land = 2;
    EXPECT_TRUE(Maps().GetMap(1).IsPlayable);
    Load();
    EXPECT_THAT(State().ActiveInteractables, ElementsAre(1, 2, 3, 4, 5, 6, 7));
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f));
    EXPECT_FALSE(IsSeen(28, 3));
    EXPECT_EQ(gates.GetKeyCount(GateKeyType::Treasure), 0);

    // The record has now taken over the new land. Starting afresh on the next load too would bring
    // object 4 back.
    Use(4);
    Load();
    EXPECT_FALSE(State().IsActive(4)) << "only once";
}

TEST_F(MapServiceTest, AnOddRecordIsMadeSound)
{
    MapDataManager data(SettingsManager::Maps());
    data.OnLoadSuccessful(*Json::Read<MapsData>(R"({"CurrentMapId": 101, "Maps": [
        {"MapId": 2, "ProgresInteractablesCount": 4, "ProgressIgnore": -9, "ActiveInteractables": [7]},
        {"MapId": 2, "ProgresInteractablesCount": 1},
        {"MapId": 3, "ProgresInteractablesCount": -1}]})"));
    EXPECT_EQ(data.CurrentMapId(), 1) << "a dungeon is never the map played last";
    // Four counted objects with one still active give 3 / 4 = 0.75. So the first of the two
    // records for map 2 is kept, and its negative ignore count has no effect. A negative total
    // gives 0 and no division by it.
    EXPECT_EQ(data.LoadMap(2)->Progress(), 0.75f);
    EXPECT_EQ(data.LoadMap(3)->Progress(), 0.0f);
    EXPECT_EQ(data.OnSave()->Maps.size(), 2u);
}

TEST_F(MapServiceTest, AFailedLoadLeavesNoMap)
{
    Load();
    // An unknown number is refused before the loaded map is touched, so map 1 stays.
    EXPECT_FALSE(Finish(Maps().LoadMap({.MapId = 777})));
    EXPECT_EQ(Maps().LoadedMapId(), 1);

    Settings(2).SceneName = "Cleanup";
    const std::size_t scenes = Scenes::All().size();
    // This map is known but its scene will not do, which shows only after the old map has gone.
    // That leaves number -1 and one scene fewer; the failed map stays new and is no longer
    // playable.
    EXPECT_FALSE(Finish(Maps().LoadMap({.MapId = 2})));
    EXPECT_EQ(Maps().LoadedMapId(), -1);
    EXPECT_EQ(Scenes::All().size(), scenes - 1);
    EXPECT_FALSE(Maps().GetMap(2).IsPlayable);
    EXPECT_TRUE(Maps().GetMaps(2).at(1).IsNew);
    Load();
}

TEST_F(MapServiceTest, ARunStopsAtACancelledStepAndOutlivesItsObjectButNotItsMap)
{
    std::string notes;
    std::vector<NotedStep*> steps;
    const auto prepare = [&](int id) -> IMapInteractable& {
        IMapInteractable& object = *World().Interactables().Find(id);
        SceneObject& owner = object.MonoObject().Owner();
        notes.clear();
        steps.clear();
        for (const char* word : {"a", "b", "c"})
        {
            steps.push_back(&owner.Add<NotedStep>());
            steps.back()->Notes = &notes;
            steps.back()->Word = word;
        }
        for (const auto& [word, rank] : {std::pair("x", 0), {"y", 5}, {"z", 0}})
        {
            auto& after = owner.Add<NotedAfterStep>();
            after.Notes = &notes;
            after.Word = word;
            after.Rank = rank;
        }
        // The object is initialised again after the steps are added, so that it takes them into
        // its run.
        object.Initialize();
        return object;
    };

    Load();
    IMapInteractable& guard = prepare(4);
    guard.Interact();
    // A second interaction during the run is ignored, or the notes would hold another "a".
    guard.Interact();
    Destroy(&guard.MonoObject().Owner());
    Game.Step(2);
    steps[0]->Result.Complete(std::make_shared<PickupResult>());
    // The cancelled b keeps c from starting, but the closing steps still run. They get one result,
    // that of a; y comes first with priority 5, then x and z in the order they were added. The
    // object is used up although it was destroyed meanwhile.
    steps[1]->Result.Complete(InteractionResult::Empty(true));
    EXPECT_EQ(notes, "aby1x1z1");
    EXPECT_FALSE(State().IsActive(4));

    prepare(6).Interact();
    Load({.MapId = 2});
    // The run began on map 1 and goes no further here: b is not called, and object 6 of map 2 is
    // not used up.
    steps[0]->Result.Complete(InteractionResult::Empty(false));
    EXPECT_EQ(notes, "a");
    EXPECT_TRUE(State().IsActive(6)) << "this is another map's well";
}

TEST_F(MapServiceTest, TheDetectorOffersWhatIsFreeToTakeNearestFirst)
{
    Load();
    InteractablesDetector& detector = *World().InteractablesDetector();
    const auto targets = [&] {
        std::vector<int> ids;
        for (const SeekTarget& target : detector.PossibleTargets)
            ids.push_back(target.Id);
        return ids;
    };
    detector.Seek().Forget();
    // Nearest first. Number 3 is missing because its guard still stands.
    EXPECT_THAT(targets(), ElementsAre(2, 5, 6, 1));
    Use(5);
    // The used object drops out after a short while without a new search.
    Game.Pass(0.6);
    EXPECT_THAT(targets(), ElementsAre(2, 6, 1));
    detector.Radius = 0.5f;
    detector.Seek().Forget();
    EXPECT_THAT(targets(), ElementsAre(2, 6, 1)) << "a search that meets nothing changes nothing";
}

TEST_F(MapServiceTest, LandThatWasCutShortGrowsAgainAndFinishedLandIsThereAtOnce)
{
    // A record that breaks off in the middle must neither stop the load nor the growth.
    DataFolder().Write("SavesMaps/Loading_MapData.json", "{\"InterestsList\": [");
    Load();
    Game.Pass(0.6);
    Use(6);
    Game.Pass(0.55);
    EXPECT_TRUE(IsGreen(9, 5));
    EXPECT_FALSE(IsGreen(11, 5));
    // Growth rests while the map is hidden: after a whole second (11, 5) is still bare, and it
    // turns green only once the map has been shown for a while.
    Maps().HideMap();
    Game.Pass(1.0);
    Maps().ShowMap();
    EXPECT_FALSE(IsGreen(11, 5));
    EXPECT_TRUE(IsGreen(21, 5)) << "a further point grows on";
    Game.Pass(1.5);
    EXPECT_TRUE(IsGreen(11, 5));
    EXPECT_FALSE(IsGreen(11, 6)) << "ring 2 is the last";
    // The broken file has been replaced by a whole one that names the well, and from it the next
    // load lays the finished land at once, without a wait.
    EXPECT_EQ(DataFolder().ReadText("SavesMaps/Loading_MapData.json"),
              R"({"SceneName":"Loading","InterestsList":["Well_6"]})");

    Load();
    EXPECT_TRUE(IsGreen(11, 5) && IsGreen(21, 5));
    TilemapDataTransfer::DeleteMapAlterations();
    EXPECT_FALSE(DataFolder().Exists("SavesMaps/Loading_MapData.json"));
}
