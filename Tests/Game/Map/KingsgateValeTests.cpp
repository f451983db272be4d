/*
 * Plays one whole map the way a player would, object by object, and then the cellar beneath it.
 * The first test follows a fixed route, in which each victory, payment or key opens the way to the
 * next, and checks balances, pictures and walkable cells along it. The second kills the game
 * around the end of a battle, to see that a victory is kept and rewarded once. The third finds its
 * own way through the dungeon by always taking the nearest object that can be used.
 */
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Engine/Paths/PathSearch.h"
#include "Engine/Paths/WalkMap.h"
#include "Engine/Tiles/Tile.h"
#include "Engine/Tiles/TileLayer.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Tests/Game/Map/AdventureTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using Playing::Service;

namespace
{

class KingsgateVale : public AdventureTest
{
protected:
    // From where the figure stands now. The search gives a path even when the point is closed off,
    // but then it ends somewhere else, so callers must look at its last point.
    static Path WayTo(const glm::vec2& point)
    {
        return *PathSearch().Find(*World().Player().Topmost().GetBelow<WalkMap>(), Figure(), point);
    }
    // Aims at the middle of the cell: {35, 17} is walkable if the path ends exactly at {35.5,
    // 17.5}.
    static bool CanWalkTo(const glm::vec2& cell) { return WayTo(cell + 0.5f).Points.back() == cell + 0.5f; }
    /// Of all that is left, unguarded and within reach, but for one.
    static IMapInteractable* NearestToUse(int spared)
    {
        // Sorted by the length of the way, so the first entry is the nearest. Of two equally far
        // the later replaces the earlier, which gets its turn on another call.
        std::map<float, IMapInteractable*> byWay;
        for (const int id : State().ActiveInteractables)
        {
            IMapInteractable& object = Object(id);
            const auto* guarded = object.MonoObject().Owner().Get<GuardableBaseInteractionBehaviour>();
            const glm::vec2 point = object.InteractionPoint();
            const Path way = WayTo(point);
            // The path need not end on the point itself, only within the object's radius of it.
            const bool isInReach = glm::distance(way.Points.back(), point) <= object.InteractionRadius();
            if (id != spared && isInReach && (!guarded || guarded->Guardsleft() == 0))
                byWay[way.Length] = &object;
        }
        return byWay.empty() ? nullptr : byWay.begin()->second;
    }
    std::string PictureOf(const std::string& object) const
    {
        return Game.Find<SpriteView>(object + "/Graphic").Picture()->Name();
    }
    /// Once the cards can be reached, he upgrades what he can afford.
    void Conquer(int id, int rewardSets)
    {
        auto& cards = Service<IVardunUnitCardService>();
        // Once 1002 is no longer active, he upgrades before the battle. Until then he fights with
        // his cards as they are.
        if (!State().IsActive(1002))
            for (const std::shared_ptr<VardunUnitCard>& card : cards.GetOwnedCards())
                cards.TryToUpgrade(*card);
        // Three attempts, as a battle may be lost by luck. After the third defeat Beat throws,
        // which ends the test.
        Beat(id, 3);
        // With 0 sets this only checks that no reward popup is left.
        Collect(rewardSets);
        EXPECT_FALSE(State().IsActive(id));
    }
};

}

TEST_F(KingsgateVale, IsPlayedFromTheShoreToThePortalWithWhatItGives)
{
    std::vector<std::string> triggers;
    Messages::Subscribe(ChannelId::Map::TIRGGER_ENTERED,
                        [&](IInteractable& place) { triggers.push_back(place.Name()); });
    Enter();
    const int gold = Balance("Gold");
    EXPECT_FALSE(CanWalkTo({35, 17}));
    Conquer(1, 0);
    EXPECT_EQ(Balance("Gold"), gold + 50);
    EXPECT_EQ(PictureOf("Village_1"), "map/objects/village-burnt");
    Visit(100051);
    Collect();
    EXPECT_EQ(Copies(2), 8);

    // The castle cannot be had before the caravan is freed.
    Visit(1002);
    See("CurrencyConfirmPopup");
    Game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
    ArriveOnMap();
    // He tapped Pay without having enough, so the castle stays active and the cells beyond it stay
    // closed.
    EXPECT_TRUE(State().IsActive(1002));
    EXPECT_FALSE(CanWalkTo({22, 30}) || CanWalkTo({42, 21}));
    Conquer(100055, 1);
    EXPECT_EQ(std::pair(Copies(11), Copies(10)), std::pair(5, 8));
    Visit(100002);
    Visit(100003);
    EXPECT_THAT(triggers, testing::IsSupersetOf({"Trigger_9101", "Trigger_9102", "Pile_100002", "Pile_100003"}));
    Visit(1002);
    See("CurrencyConfirmPopup");
    Game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
    ArriveOnMap();
    // The repair takes the last of both, so what the map has given up to here is just enough.
    EXPECT_EQ(Balance("Wood") + Balance("Ore"), 0);
    EXPECT_EQ(PictureOf("RuinedCastle_1002"), "map/objects/castle");

    // Repaired, it leads home, where the lists are opened and the bats find a slot.
    Visit(1002);
    Game.ArriveHome();
    Playing::ReachArena(1);
    Service<IPlayerVardun>().AddUnitToHero(10, Service<IPlayerVardun>().GetFreeSlotPosition());
    Enter();

    Conquer(2, 1);
    Visit(7001);
    Visit(100004);
    Visit(100005);
    Visit(100006);
    Conquer(897885, 1);
    EXPECT_TRUE(Service<IVardunSpellCardService>().IsOwned(6));
    EXPECT_TRUE(Service<IVardunChestSlotsService>().IsSlotFilled(0));
    Visit(100007);
    EXPECT_EQ(triggers.back(), "Trigger_9103");

    // The well is guarded, and the gate wants its key.
    Use(9001);
    Conquer(8, 2);
    // A first visit without the key only brings up a hint. Gate and well must both remain.
    Visit(8001);
    Game.WaitFor("MapScreen/Info");
    EXPECT_TRUE(State().IsActive(8001) && State().IsActive(9001));
    Visit(9001);
    // Gives the gate's plate and the ground time to change after the well was used.
    Game.Pass(4);
    EXPECT_THAT(Game.Find<WorldLabel>("Gate_8001/Plate").Text(), testing::HasSubstr("white>1<"));
    EXPECT_EQ(Game.Find<TileLayer>("TileGrid/Ground").Get({53, 22}), Tile::Named("Meadow"));
    Visit(8001);
    Visit(501);
    See("DungeonEnterScreen");
    EXPECT_EQ(Service<IDungeonService>().GetDungeon(0)->State, DungeonState::Locked);
    Game.Back();
    const int keys = Balance("Keys");
    Visit(100100);
    EXPECT_EQ(Balance("Keys"), keys + 1);

    Conquer(3, 1);
    Visit(2002);
    Visit(8002);
    Visit(100052);
    Collect();
    const int wood = Balance("Wood");
    Conquer(2001, 0);
    EXPECT_EQ(Balance("Wood"), wood + 15);
    EXPECT_LT(State().Progress(), 1.0f);
    Conquer(4, 1);
    // Progress is full once 4 is beaten, though 8003 and 100053 are still to be used: not every
    // object counts towards it.
    EXPECT_EQ(State().Progress(), 1.0f);

    const int gems = Balance("Gems");
    Visit(8003);
    See("CurrencyConfirmPopup");
    Game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
    ArriveOnMap();
    EXPECT_EQ(Balance("Gems"), gems - 20);
    Visit(100053);
    Collect();
    EXPECT_THAT(State().ActiveInteractables, testing::IsEmpty());
    // The portal can be visited although no active object is left, so it is not among those that
    // get used up.
    Visit(6001);
    See("MapPortalPopup");
    EXPECT_TRUE(Game.Has("DeepRoads/New/Shown"));

    // All is as he left it.
    Game.Kill();
    // Starts the game again from what was saved, and goes home as at the beginning of a test.
    SetUp();
    Enter();
    EXPECT_EQ(State().Progress(), 1.0f);
    EXPECT_EQ(PictureOf("Village_1"), "map/objects/village");
    EXPECT_EQ(PictureOf("Mine_2001"), "map/objects/mine-own");
    EXPECT_EQ(PictureOf("Chest_100051"), "chests/wooden-open");
    // Cells far apart on the map. {22, 30} was closed before the castle was repaired.
    for (const glm::vec2 cell : {glm::vec2(3, 6), {22, 30}, {59, 34}, {59, 8}})
        EXPECT_TRUE(CanWalkTo(cell)) << cell.x;
    Visit(1002);
    Game.ArriveHome();
}

TEST_F(KingsgateVale, AVictoryCountsFromTheFrameOnInWhichTheBattleEnds)
{
    Playing::GiveUnits(1, 100);
    Playing::GiveUnits(2, 100);
    Enter();
    const int gold = Balance("Gold");
    bool hasEnded = false;
    Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, [&](const CombatEndedArgs&) { hasEnded = true; });
    Visit(1);
    Attack();
    Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
    // Stops at the message itself. Fight and CloseResult would go on to the result, and the kill
    // has to come before that.
    Game.WaitUntil("the battle should end", [&] { return hasEnded; }, 30000);
    // If the second start paid again, the gold would be 100 above the old balance and not 50.
    for (int start = 0; start < 2; start++) // it is made good once
    {
        Game.Kill();
        SetUp();
        EXPECT_EQ(Balance("Gold"), gold + 50);
    }
    Enter();
    EXPECT_FALSE(State().IsActive(1));
    EXPECT_EQ(PictureOf("Village_1"), "map/objects/village-burnt");

    const std::pair bats(Copies(11), Copies(10));
    Visit(100055);
    Fight();
    See("CombatFinishedPopup");
    Game.Kill();
    // Not SetUp, which would go on to arrive home: the rewards of the battle are shown at the
    // start and are collected there.
    Game.Start();
    Collect();
    EXPECT_EQ(std::pair(Copies(11), Copies(10)), std::pair(bats.first + 5, bats.second + 8));
    // Read from the stored map, without entering it.
    EXPECT_FALSE(Service<IMapDataManager>().LoadMap(1)->IsActive(100055));
}

TEST_F(KingsgateVale, ItsCellarIsPlayedToTheBossAndPromotesTheHalberdiers)
{
    Playing::ReachArena(1);
    Playing::GiveUnits(1, 10);
    Playing::GiveUnits(2, 10);
    Enter({.MapSetup = MapLoadSetup{.MapId = 1}});
    // The camps and the gate on the way to the cellar are removed, not played, as only the dungeon
    // matters here.
    for (const int camp : {1, 897885, 8, 8001})
        Destroy(&Object(camp).MonoObject().Owner());
    Destroy(&Game.Find("Scenery/Rubble"));
    Visit(100100);
    Visit(501);
    See("DungeonEnterScreen");
    Game.Tap("DungeonEnterScreen/Frame/Content/Buttons/Unlock");
    ArriveOnMap();
    ASSERT_EQ(Maps().LoadedMapId(), 101);
    Playing::GiveUnits(2, 60); // it does not grow with him

    // The boss is known by the component that pays the dungeon's reward. Its id is needed to keep
    // it for last.
    const int boss = Game.Find<DungeonRewardForBattleFinished>("TileGrid").Owner().Get<IMapInteractable>()->Id();
    // Searched anew each time, since whatever was just used may have opened a way or freed
    // something guarded.
    while (IMapInteractable* next = NearestToUse(boss))
    {
        const int id = next->Id();
        if (next->MonoObject().Owner().Get<IBattleBehaviour>())
            Beat(id);
        else
            Visit(id);
        // Long enough for a reward popup to appear, if the object gave one.
        Game.Pass(0.6);
        if (Game.Has("ChestRewardPopup"))
            Collect();
        // An object that stayed active would be found again and again, so this also keeps the loop
        // from running forever.
        ASSERT_FALSE(State().IsActive(id));
    }
    Visit(boss);
    Fight();
    See("DungeonFinishClaimScreen");
    Game.Tap("DungeonFinishClaimScreen/Frame/Content/Claim");
    Collect();
    Game.WaitUntilGone("MapScreen");
    EXPECT_EQ(Service<IDungeonService>().GetDungeon(0)->Progress, 1.0f);
    // The stack already in the army takes on the new form, not only the card.
    EXPECT_EQ(Service<IPlayerVardun>().GetHeroCardArmy().front().Stack->UnitTemplate()->Name(), "Gate Halberdier");

    // The way back leads to its door, which flies the flag now.
    Game.Tap("Right/Explore");
    ArriveOnMap();
    EXPECT_EQ(Game.Find<SpriteView>("Entrance_501/Graphic/Bronze").Picture()->Name(),
              "map/objects/dungeon-bronze-cleared");
}
