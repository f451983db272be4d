/*
 * Feeds a running game the messages and service events that play would cause, and compares the
 * analytics lines that come out with the expected ones. The helpers of EventTable raise the
 * triggers, and Cloud reads what the local analytics backend has written to its file. Cases()
 * pairs triggers with their lines; one test compares them in turn, another runs the same list
 * against a failing backend, and the rest cover missing values, restarts, late payments and user
 * ids. Reading position and id numbers of the journal run on through a whole test, so the order of
 * triggers and readings matters.
 */
#include "Engine/Platform/Platform.h"
#include "Game/Analytics/Events/PurchaseEvents.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/SpecialOffer.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/MapMessages.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Online/Cloud/SignInMessages.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Quests/QuestMessages.h"
#include "Game/Tutorials/Runner/TutorialStep.h"
#include "Tests/Game/Analytics/Journal.h"
#include "Tests/Game/Battle/RealBattles.h"
#include "Tests/Game/Map/AdventureTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using Playing::Service;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::EndsWith;
using testing::IsEmpty;
using testing::MatchesRegex;
using testing::StartsWith;

namespace
{

/// Only its name and its progress matter.
struct Joust final : IGameEvent
{
    std::string EventName() const override { return "Joust"; }
    std::string EventDescription() const override { return {}; }
    float GameProgress() const override { return Progress; }
    void SetProgress(float progress) override { Progress = progress; }

    int Id() const override { return 77; }
    TimeSpan TimeRemaining() const override { return {}; }
    DateTime ScheduledIn() const override { return {}; }
    TimeSpan Lenght() const override { return {}; }
    // Stays false even for the run that is reported with event_finished=True, so that value cannot
    // come from here. The expected lines have True at progress 1 and False at 0.25.
    bool Finished() const override { return false; }
    // Throwing makes it an error if a listener reaches for the visual or, below, for the game,
    // neither of which exists here.
    ITimedEventVisual& EventVisual() const override { throw std::logic_error("nobody looks"); }
    IEventGame& EventGame() const override { throw std::logic_error("nobody plays"); }
    void StartEvent(DateTime) override {}
    Task<> StartGame() override { return {}; }
    void EventFinished() override {}
    void OnUpdate() override {}

    // The value shows up as event_progress=0.25, also after a restart, when the object itself is
    // no longer known to the new game.
    float Progress = 0.25f;
};

struct ThirdStep final : TutorialStepBase
{
    explicit ThirdStep(Tutorial& tutorial)
    {
        m_Tutorial = &tutorial;
        // Counted from zero, hence the third step; the event carries the index as it is, as
        // step_number=2.
        Index = 2;
    }
    void OnStart() override {}
};

/// The real game, in which a test lets things happen one by one.
class EventTable : public AdventureTest
{
protected:
    // One row of the table: running Trigger must add exactly the lines in Sent, in that order. An
    // empty Sent demands that nothing is sent.
    struct Case
    {
        const char* What;
        // Runs after Cases() has returned, so it may hold copies of that function's locals, or
        // references to loaded content, but no reference to a local object.
        std::function<void()> Trigger;
        Journal::Lines Sent;
    };

    // The base class has to start the game before the player can be moved on. Arena 2 is what the
    // expected lines show as arena_id=2, and the units are part of the army in the battle lines.
    void SetUp() override
    {
        AdventureTest::SetUp();
        Playing::ReachArena(2);
        Playing::MakeRich();
        Playing::GiveUnits(2, 5);
        // The kit gets a product but no id or name of its own. Its lines show recruits_kit both as
        // offer_id and as product_id, and an empty offer_name.
        Kit.Product = &Product("RecruitsKit");
        Stall.SetId("stall");
        // The order counts: product_id_1, product_id_2 and so on follow it, leaving out what has
        // been bought.
        Stall.Products = {&Product("StallGold"), &Product("StallMaterials"), &Product("StallBooks")};
        // Has to be set before the first reading. The journal moves past ignored events too, so
        // they do not turn up later when the list is cleared.
        Cloud.Ignored = {"screen_transition"};
        // Besides checking the start, this reading uses up the opening line, so that each test
        // begins with nothing unread.
        EXPECT_THAT(Cloud.News(), ElementsAre("session_start"));
    }

    /// Each in the state that those before it have left.
    std::vector<Case> Cases();

    // Leaves the journal unread: the new session_start, and the exits of runs that were open at
    // the kill, are for the caller to check or to throw away. The journal itself carries on, since
    // it reads a file from a remembered position.
    void Restart()
    {
        Game.Step();
        Game.Kill();
        Game.Start();
        Game.ArriveHome();
    }

    // The caller gets a reference, not a copy, and the cases keep it for later, so the content
    // must stay loaded after the value returned by Load is gone.
    template <class T>
    static const T& Setting(const std::string& path)
    {
        return *Content::Load<T>("Settings/" + path);
    }
    static const GameProduct& Product(const std::string& name)
    {
        return Setting<GameProduct>("Offers/Products/" + name);
    }
    static IVardunSpecialOffersAggregator& Offers() { return Service<IVardunSpecialOffersAggregator>(); }
    /// Strictly, as the store does: an error would hold the purchase up.
    static void Pay(const std::string& productId, bool isAvailable = true)
    {
        // The receipt is a lone brace and thus no complete JSON text; the payments are expected to
        // be reported all the same.
        const StoreProduct sold{.Id = productId, .IsAvailable = isAvailable, .TransactionId = "t", .Receipt = "{"};
        Service<IPurchaser>().OnPurchaseCompleted.CallStrictly(sold, "t");
    }
    // The id is that of a chest, from which the event takes its chest_type. Only the source Chest
    // leads to a chest_claim; the cases expect nothing for Battle.
    static void Acquire(RewardSource source, int id)
    {
        Messages::Publish(ChannelId::REWARDS_ACQUIRED, RewardsAcquiredArgs::Create({}, source, id, "Map_Chest"));
    }
    static void AskForVideo(const std::string& placement)
    {
        Service<IAdEventRequest>().ShowRewarded([](bool) {}, placement);
    }
    // This message counts battles for open dungeon and event runs and sends no line by itself.
    // Arena and map battles are counted and reported through TellResult instead, so the two
    // helpers cannot stand in for each other.
    static void EndBattle(bool isWon) { Messages::Publish(ChannelId::Combat::BATTLE_FINISHED, {.PlayerWin = isWon}); }

    /// The player's side is as he began the game; the battle itself never takes place.
    static CombatSetup SetupOf(IBattleService::Source source)
    {
        const auto& ground = Setting<BattleEnvironmentSetup>("Battle/Environments/Meadow");
        CombatSetup setup = Service<IBattleService>().CreateCombatSetup({}, {}, ground, std::move(source));
        // The fraction is there to tell cutting from rounding: 1234.9 is expected as 1234, where
        // rounding would give 1235.
        setup.PlayersSetup[0]->PlayerArmyScore = 1234.9f;
        setup.PlayersSetup[1]->PlayerArmyScore = 800.0f;
        return setup;
    }
    static void StartBattle(IBattleService::Source source)
    {
        // Grid and context live only until this function returns. That is long enough, because the
        // event is written while Publish runs: the cases read the journal right after the trigger,
        // without a step of the game.
        HeadlessCellGrid grid(11, 7);
        BattleContext context(SetupOf(std::move(source)), grid);
        Messages::Publish(ChannelId::Combat::BATTLE_STARTED, context);
    }
    // The source may be null, for a battle of nobody. Such a result sends no battle line and is
    // not counted, but it still releases an arena_unlock that is waiting.
    static void TellResult(IBattleService::Source source, bool isWon)
    {
        // Takes a copy of the source, which is moved away only two lines further down. The setup
        // must stay a local up to the end, as the result holds a pointer to its player.
        const CombatSetup setup = SetupOf(source);
        BattleResult result;
        result.Source = std::move(source);
        // Expected as battle_duration=95: the seconds are cut, not rounded.
        result.BattleStats.Duration = TimeSpan::FromSeconds(95.9);
        result.BattleStats.PlayerOneResult.Player = &setup.PlayersSetup[0]->Player();
        result.BattleStats.PlayerOneResult.PlayerArmyScore = 1234.9f;
        result.BattleStats.PlayerOneResult.Win = isWon;
        result.BattleStats.PlayerTwoResult.PlayerArmyScore = 800.0f;
        Messages::Publish(ChannelId::Combat::BATTLE_RESULTED, result);
    }
    /// With four more objects, which nobody can see: a pass, a pile's guard, a mine and a castle.
    void LoadFirstMap()
    {
        Finish(Maps().LoadMap({.MapId = 1}));
        // The cast lets the test add to the very settings that the game reads; a changed copy
        // would not reach it. The map is loaded first, so that it does not build anything for the
        // added objects.
        auto& objects = const_cast<MapInteractablesSettings&>(*Settings(1).InteractableSettings());
        // The kind of enemy follows from who else names the id. 72 guards pile 70 and becomes
        // "regular", 73 is also a mine and becomes "building", and 71 is named by nobody else and
        // becomes "guard_3", after its region.
        for (const int id : {71, 72, 73})
            objects.Battles.push_back({{.Id = id, .Region = 3}});
        objects.Resources.push_back({{.Id = 70, .Guard = 72}});
        objects.Buildings.push_back({{.Id = 73}, InteractableBuildingType::Mine});
        // A castle without an entry among the battles, so no region is found for it and -1 is
        // sent.
        objects.Buildings.push_back({{.Id = 74}, InteractableBuildingType::Castle});
    }
    static IBattleService::Source InArena() { return std::make_shared<ArenaSourceData>(2); }
    // The 1 is the map, but map_name does not come from it: before a map is loaded, the same
    // source is reported with map_name=none.
    static IBattleService::Source OnMap(int object) { return std::make_shared<MapSourceData>(object, 1); }

    Journal Cloud;
    SpecialOffer Kit;
    MultipleProductsSpecialOfferWithPrefab Stall;
};

// Random ids are numbered as they are met: <1> is the session, <2> the dungeon run, <3> the event
// run, <4> to <7> the offer impressions and <8> the promotion. A new case that brings an id of its
// own shifts the numbers in those after it. Counts, the loaded map and bought products carry over
// in the same way.
std::vector<EventTable::Case> EventTable::Cases()
{
    // A "#" is part of the check: the powers must arrive as numbers, while the rank must arrive as
    // text.
    const std::string armies =
        "army_power=#1234 enemy_army_power=#800 hero=AldrenVale hero_rank=1 units=WallHalberdier, DawnArcher";
    const std::string onFirstMap = "map_name=Map_1 progress=0 " + armies;
    const std::string cellar = "dungeon_name=OldCellar dungeon_category=bronze";
    const std::string kit = "offer_id=recruits_kit placement=Popup";
    const std::string stall = "offer_id=stall placement=Shop";
    // The four lines of the promotion share this text, impression id included. The graphic is the
    // last part of the image's address without ending and query, so neither the dot in the folder
    // "a.b" nor the one in "v=1.2" may cut it.
    const std::string promo = "session_guid=<1> impression_guid=<8> promo_id=promo placement=OfferPopup "
                              "package_name=org.example.other reward_amount=50 reward_name=gems graphic=banner_big "
                              "priority=3 max_impressions=4 impressions_count=1";
    // Captured by copy in the triggers below, because this local is gone by the time they run.
    const CurrencyChange gems{Playing::Currencies().Gems, 12};
    const SignInServiceInfo login{SignInServiceType::Facebook, SignInServiceAction::Login, "A", "B"};
    const auto& golden = Setting<InGameChestProduct>("Shop/Chests/Golden");
    const auto& wooden = Setting<VardunRewardChest>("Chests/Wooden");

    return {
        {"a profile without maps is cleared",
         [] { Messages::Publish(ChannelId::CLEAR_PROFILE); },
         {"progress_reset max_arena_id=2 max_map_name="}},

        // Economy
        {"a chest is bought",
         [&golden] { Messages::Publish(ChannelId::CHEST_BOUGHT, golden); },
         {"buy_chest session_guid=<1> tier=Golden chest_name=Golden currency_type=Gems cost=" +
          std::to_string(golden.Price())}},
        {"cards are bought",
         [=] {
             // The offer holds card, count and price. Type, tier and name in the expected line
             // belong to the card, 5 is the count, and 12 gems are the price.
             const ShopCardOffer offer{Service<IVardunUnitCardService>().GetVardunCard(1), 5, gems};
             Messages::Publish(ChannelId::Shop::CARD_OFFER_BOUGHT, offer);
         },
         {"buy_game_item session_guid=<1> item_type=Melee tier=Common item_name=WallHalberdier count=5 "
          "currency_type=Gems cost=12"}},
        {"a wait is paid off",
         [=, &wooden] {
             Messages::Publish(ChannelId::CHEST_UNLOCKED, ChestSlotUnlockedArgs::Create(0, *wooden.Chest, gems));
         },
         {"buy_speed_up session_guid=<1> speed_up_type=Wooden currency_type=Gems cost=12"}},
        {"a chest is opened",
         [&wooden] { Acquire(RewardSource::Chest, wooden.Id()); },
         {"chest_claim session_guid=<1> chest_type=Wooden place=Map_Chest"}},
        {"other rewards", [&wooden] { Acquire(RewardSource::Battle, wooden.Id()); }, {}},
        {"healing is paid",
         [] { Messages::Publish(ChannelId::CURRENCY_SPENT_ON_HEAL, {Playing::Currencies().Gold, 120}); },
         {"heal_army_spent session_guid=<1> amount=120"}},
        {"advertisements are asked for",
         [] {
             // "count" runs per placement, whatever the kind of advertisement, and "count_global"
             // over all of them. So the interstitial for heal_army is the second there, after the
             // video, and the third in all.
             AskForVideo("heal_army");
             Service<IAdEventRequest>().ShowInterestial("home");
             Service<IAdEventRequest>().ShowInterestial("heal_army");
         },
         {"adImpression session_guid=<1> ad_type=rewarded_video placement=heal_army count=1 count_global=1",
          "adImpression session_guid=<1> ad_type=interstitial placement=home count=1 count_global=2",
          "adImpression session_guid=<1> ad_type=interstitial placement=heal_army count=2 count_global=3"}},

        // Arenas
        {"an arena battle begins",
         [] { StartBattle(InArena()); },
         {"arena_battle_start session_guid=<1> " + armies + " arena_id=2"}},
        {"it is lost",
         [] { TellResult(InArena(), false); },
         {"arena_battle_end session_guid=<1> battle_result=lost battle_duration=95 " + armies + " arena_id=2"}},
        {"battles of events and of nobody",
         [] {
             // Neither battle may send a line or enter the arena's counts: the next case still
             // expects two battles played, the lost one and its own.
             for (const IBattleService::Source& source : {IBattleService::Source(new EventSourceData(1)), {}})
             {
                 StartBattle(source);
                 TellResult(source, false);
             }
         },
         {}},
        {"a new arena waits for the result that has led there",
         [] {
             // Nothing is sent yet. The result that follows is counted first, which gives one won
             // and one lost of two, a rate of 0.5; then arena_unlock goes out, ahead of the
             // battle's own line.
             Messages::Publish(ChannelId::ARENA_MOVED, {.Current = 1, .MovedTo = 2, .IsNewArena = true});
             TellResult(InArena(), true);
         },
         {"arena_unlock session_guid=<1> last_arena_battle_lost=1 last_arena_battle_played=2 "
          "last_arena_battle_winrate=0.5 last_arena_battle_won=1",
          "arena_battle_end session_guid=<1> battle_result=won battle_duration=95 " + armies + " arena_id=2"}},
        {"an arena that he has seen",
         [] {
             // Without IsNewArena no unlock is kept waiting, and the result after it proves that,
             // as it would have released one.
             Messages::Publish(ChannelId::ARENA_MOVED, {.Current = 1, .MovedTo = 2});
             TellResult(nullptr, false);
         },
         {}},

        // Maps
        {"a map battle without a map",
         [] { StartBattle(OnMap(71)); },
         {"map_battle_start session_guid=<1> map_name=none progress=-1 " + armies +
          " enemy=guard_-1 region=-1 battle_id=71"}},
        {"the first map is entered", [this] { LoadFirstMap(); }, {}},
        {"its battles begin",
         [] {
             for (const int object : {71, 72, 73, 74})
                 StartBattle(OnMap(object));
         },
         {"map_battle_start session_guid=<1> " + onFirstMap + " enemy=guard_3 region=3 battle_id=71",
          "map_battle_start session_guid=<1> " + onFirstMap + " enemy=regular region=3 battle_id=72",
          "map_battle_start session_guid=<1> " + onFirstMap + " enemy=building region=3 battle_id=73",
          "map_battle_start session_guid=<1> " + onFirstMap + " enemy=castle region=-1 battle_id=74"}},
        {"one is won",
         [] { TellResult(OnMap(71), true); },
         {"map_battle_end session_guid=<1> battle_result=won battle_duration=95 " + onFirstMap +
          " enemy=guard_3 region=3 battle_id=71"}},
        {"a pile is taken, and the barrier opens for gems",
         [] {
             // 70 is the pile that LoadFirstMap has added, and taking it sends nothing; the single
             // expected line belongs to the second message.
             Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, 70);
             Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, 8003);
         },
         {"vip_unlock session_guid=<1> map_name=Map_1 current_map_progress=0"}},
        {"a visit ends, once",
         [] {
             // The first leaving closes the visit, so the second finds none open and stays silent.
             for (const auto& channel : {ChannelId::Map::MAP_ENTER, ChannelId::Map::MAP_LEFT, ChannelId::Map::MAP_LEFT})
                 Messages::Publish(channel, 1);
         },
         {"map_left session_guid=<1> map_name=Map_1 progress=#0 time_spent_in_map=0"}},
        {"visits to a hidden map, and to another than is left",
         [] {
             // First 101 is entered and left, which is not reported; then 1 is entered but 101
             // left, which does not match the open visit.
             for (const int entered : {101, 1})
             {
                 Messages::Publish(ChannelId::Map::MAP_ENTER, entered);
                 Messages::Publish(ChannelId::Map::MAP_LEFT, 101);
             }
         },
         {}},
        {"the next map is reached, after a first look into a dungeon",
         [] {
             // map_unlock names the map before the new one, with the battles fought there: one
             // played and one won on Map_1, a rate of 1. Loading 101 in between must neither send
             // a line nor take the place of Map_1.
             Messages::Publish(ChannelId::Map::MAP_LOADED, 101, true);
             Messages::Publish(ChannelId::Map::MAP_LOADED, 2, true);
         },
         {"map_unlock session_guid=<1> map_name=Map_1 last_map_battle_lost=0 last_map_battle_played=1 "
          "last_map_battle_winrate=1 last_map_battle_won=1"}},
        {"a battle on the older map does not count for it",
         [] {
             // Going back to map 1 and losing there is reported as a battle, but the counts belong
             // to Map_2, the newest map so far. They stay at 0, and with no battle played the rate
             // is sent as -1.
             Messages::Publish(ChannelId::Map::MAP_LOADED, 1, false);
             TellResult(OnMap(71), false);
             Messages::Publish(ChannelId::Map::MAP_LOADED, 3, true);
         },
         {"map_battle_end session_guid=<1> battle_result=lost battle_duration=95 " + onFirstMap +
              " enemy=guard_3 region=3 battle_id=71",
          "map_unlock session_guid=<1> map_name=Map_2 last_map_battle_lost=0 last_map_battle_played=0 "
          "last_map_battle_winrate=-1 last_map_battle_won=0"}},

        // Dungeons
        {"a dungeon is unlocked",
         [] {
             Service<IDungeonService>().SetDungeonAccessible(0);
             Service<IDungeonService>().UnlockDungeon(0);
         },
         {"dungeon_unlock session_guid=<1> " + cellar + " dungeon_cost_in_keys=1"}},
        {"it is played to its end",
         [] {
             // A copy, so that the changes to state and progress below do not touch the dungeon
             // which the service holds.
             DungeonData dungeon = *Service<IDungeonService>().GetDungeon(0);
             // Fought before the run begins and therefore not counted: 3 battles are expected, not
             // 4.
             EndBattle(true);
             Service<IDungeonEvents>().OnDungeonEnter(dungeon);
             for (const bool isWon : {true, false, true})
                 EndBattle(isWon);
             dungeon.State = DungeonState::Finished;
             dungeon.Progress = 1.0f;
             Service<IDungeonEvents>().OnDungeonExit(dungeon);
             // The run ended with the first exit, so this one must send nothing.
             Service<IDungeonEvents>().OnDungeonExit(dungeon);
         },
         {"dungeon_enter session_guid=<1> dungeon_run_uid=<2> " + cellar + " dungeon_progress=0",
          "dungeon_exit session_guid=<1> dungeon_run_uid=<2> " + cellar +
              " dungeon_progress=1 dungeon_time_spent=#0 dungeon_battles_played=3 dungeon_battles_won=2 "
              "dungeon_battles_lost=1 dungeon_finished=True dungeon_exit_after_restart=False"}},

        // Timed events, tutorials and quests
        {"an event is played to its end",
         [] {
             Joust joust;
             Service<ITimedEventsSystem>().OnEventEnter(joust);
             // The only battle between entering and leaving; it makes one played, none won and one
             // lost.
             EndBattle(false);
             joust.SetProgress(1.0f);
             Service<ITimedEventsSystem>().OnEventExit(joust);
             Service<ITimedEventsSystem>().OnEventExit(joust);
         },
         {"event_enter session_guid=<1> event_run_uid=<3> event_name=Joust event_progress=0.25",
          "event_exit session_guid=<1> event_run_uid=<3> event_name=Joust event_progress=1 event_time_spent=#0 "
          "event_battles_played=1 event_battles_won=0 event_battles_lost=1 event_finished=True "
          "event_exit_after_restart=False"}},
        {"a step of a tutorial is done",
         [] {
             TutorialDefinition definition;
             // The name set here is what arrives as step_id; the step contributes only its number.
             definition.SetName("FirstRide");
             Tutorial tutorial(definition, {});
             Service<ITutorialManager>().OnTutorialStepCompleted(ThirdStep(tutorial));
         },
         {"tutorial_step session_guid=<1> step_number=2 step_id=FirstRide"}},
        {"a quest is done",
         [] {
             VardunGoal goal;
             goal.SetName("WinBattles");
             const auto quest = std::make_shared<Quest>(goal);
             Messages::Publish(ChannelId::QUEST_FINISHED, QuestFinishedArgs::Create(quest, "Weekly"));
         },
         {"quest_completed session_guid=<1> quest_type=Weekly quest_ID=WinBattles"}},

        // Offers and payments
        {"gems are bought",
         [] { Pay("gems_100"); },
         {"real_payment session_guid=<1> arena_id=2 placement= offer_id= impression_guid="}},
        {"the store tells of what it does not sell", [] { Pay("gone", false); }, {}},
        {"an offer is seen twice, and closed twice",
         [this] {
             Offers().OnSpecialOfferImpression(Kit, "Popup");
             // Seeing the offer again gives a new id, <5>, which replaces <4>. The first closing
             // therefore names <5>, and the second finds nothing left to close.
             Offers().OnSpecialOfferImpression(Kit, "Popup");
             Offers().OnSpecialOfferImpressionClose(Kit, "Popup");
             Offers().OnSpecialOfferImpressionClose(Kit, "Popup");
         },
         {"offer_impression impression_guid=<4> " + kit + " arena_id=2 product_id_1=recruits_kit session_guid=<1>",
          "offer_impression impression_guid=<5> " + kit + " arena_id=2 product_id_1=recruits_kit session_guid=<1>",
          "offer_impression_close impression_guid=<5> " + kit +
              " arena_id=2 product_id_1=recruits_kit session_guid=<1>"}},
        {"one of several products is bought, and the popup closes meanwhile",
         [this] {
             // Takes the gold off the list, so the impression begins with stall_materials. It
             // stays bought in the later cases, which is why shop_open lists only the other two.
             Stall.SetProductBought(Product("StallGold"));
             Offers().OnSpecialOfferImpression(Stall, "Shop");
             // The choice has to come before the purchase, whose line names the chosen product.
             Stall.ChoseProduct(Product("StallBooks"));
             Offers().OnSpecialOfferPurchase(Stall, "Shop");
             // Sends no line while the purchase is under way, and must not forget the impression:
             // the payment and the result after it still carry <6>.
             Offers().OnSpecialOfferImpressionClose(Stall, "Shop");
             Pay("stall_books");
             Offers().OnSpecialOfferResult(Stall, true, "Shop");
         },
         {"offer_impression impression_guid=<6> " + stall +
              " arena_id=2 product_id_1=stall_materials product_id_2=stall_books session_guid=<1>",
          "offer_conversion impression_guid=<6> " + stall + " product_id=stall_books arena_id=2 session_guid=<1>",
          "real_payment session_guid=<1> arena_id=2 placement=Shop offer_id=stall impression_guid=<6>",
          "offer_purchase impression_guid=<6> " + stall +
              " result=buy product_id=stall_books arena_id=2 session_guid=<1>"}},
        {"a purchase is given up",
         [this] {
             Offers().OnSpecialOfferImpression(Kit, "Popup");
             Offers().OnSpecialOfferPurchase(Kit, "Popup");
             // A result of false sends nothing, and the closing after it is silent as well, so
             // only impression and conversion are left.
             Offers().OnSpecialOfferResult(Kit, false, "Popup");
             Offers().OnSpecialOfferImpressionClose(Kit, "Popup");
         },
         {"offer_impression impression_guid=<7> " + kit + " arena_id=2 product_id_1=recruits_kit session_guid=<1>",
          "offer_conversion impression_guid=<7> " + kit + " product_id=recruits_kit arena_id=2 session_guid=<1>"}},
        {"an offer is bought unseen",
         [this] {
             // No impression is open here, as the case before has ended its own. The words "No
             // Impression" then take the place of the id in all three lines.
             Offers().OnSpecialOfferPurchase(Kit, "Popup");
             Pay("recruits_kit");
             Offers().OnSpecialOfferResult(Kit, true, "Popup");
         },
         {"offer_conversion impression_guid=No Impression " + kit +
              " product_id=recruits_kit arena_id=2 session_guid=<1>",
          "real_payment session_guid=<1> arena_id=2 placement=Popup offer_id=recruits_kit impression_guid=No "
          "Impression",
          "offer_purchase impression_guid=No Impression " + kit +
              " result=buy product_id=recruits_kit arena_id=2 session_guid=<1>"}},
        {"the shop opens",
         [this] { Messages::Publish(ChannelId::Shop::SHOP_OPENED, {&Kit, &Stall}, {&Product("StallGold")}); },
         {"shop_open session_guid=<1> placement_01=recruits_kit placement_02=stall:stall_materials,stall_books "
          "placement_03= placement_04= placement_05= placement_06=stall_gold placement_07= placement_08= placement_09= "
          "placement_10= placement_11= placement_12= placement_13= placement_14= placement_15="}},

        // Promoted games
        {"another game is seen, closed, tapped and installed",
         [] {
             VardunCrossPromoItem item({.Priority = 3,
                                        .Id = "promo",
                                        .PackageName = "org.example.other",
                                        .MaxImpressions = 4,
                                        .GemsReward = 50,
                                        .ImageUrl = "https://example.org/a.b/banner_big.png?v=1.2"});
             // This makes impressions_count=1; the calls below only report and do not count it up.
             item.RecordImpression({}, CrossPromoPlacement::OfferPopup);
             auto& promotions = Service<IVardunCrossPromoService>();
             promotions.ImpressionShown(item);
             promotions.ImpressionClosed(item);
             promotions.ImpressionClicked(item);
             promotions.InstallationClaimed(item);
         },
         {"cross_promo_impression " + promo, "cross_promo_result " + promo + " action=closed",
          "cross_promo_result " + promo + " action=clicked", "cross_promo_reward " + promo}},

        // The account
        {"he signs in",
         [=] { Messages::Publish(ChannelId::SIGN_IN_SERVICE, login); },
         {"sign_in_service session_guid=<1> service=facebook action=login from_zorv_id=A to_zorv_id=B"}},
        {"that changes his id",
         [=] { Messages::Publish(ChannelId::ZORV_ID_CHANGED, {login, SignInServiceType::Apple}); },
         {"zorv_id_change session_guid=<1> service=facebook action=login from_zorv_id=A to_zorv_id=B "
          "zorv_id_origin=apple"}},
        {"the profile is cleared",
         [] { Messages::Publish(ChannelId::CLEAR_PROFILE); },
         {"progress_reset max_arena_id=2 max_map_name=Map_1"}},

        {"another screen comes",
         [this] {
             // Only the change below is new to the journal: earlier ones have been read past and
             // do not come back.
             Cloud.Ignored.clear();
             Service<IScreenChange>().OnScreenChange(&TypeOf<MapScreen>(), &TypeOf<ShopScreen>());
         },
         {"screen_transition session_guid=<1> from_screen=MapScreen to_screen=ShopScreen"}},
    };
}

}

TEST_F(EventTable, LeadsFromEachTriggerToItsEvent)
{
    for (const Case& one : Cases())
    {
        one.Trigger();
        // Read after each trigger, so a line that comes too late, or too often, shows up in the
        // next case.
        EXPECT_THAT(Cloud.News(), ElementsAreArray(one.Sent)) << one.What;
    }
}

TEST_F(EventTable, AFailingBackendReachesNobodyAndTheCountingGoesOn)
{
    const auto broken = std::make_shared<LocalEventAnalytics>();
    broken->IsFailing = true;
    // Swapped while the game runs. The empty journal further down shows that events go to the new
    // object and no longer to the first one.
    Platform::Current().EventAnalytics = broken;
    // Only the triggers matter here; the expected lines are left unused.
    for (const Case& one : Cases())
        EXPECT_NO_THROW(one.Trigger()) << one.What;
    EXPECT_NO_THROW(Service<IAnalyticsService>().SetZorvId("another", true));
    EXPECT_THAT(Cloud.News(), IsEmpty());

    // Not even the start of the game minds.
    Game.Step();
    Game.Kill();
    // Assigned again between kill and start, so that the new game meets the failing backend from
    // its first event on. Restart() leaves no room for that.
    Platform::Current().EventAnalytics = broken;
    Game.Start();
    Game.WaitFor("BattleScreen");
    Game.WaitUntilGone("LoadingScreen");
    broken->IsFailing = false;
    AskForVideo("heal_army");
    // The cases asked for heal_army twice and for three advertisements in all, so this is number 3
    // and 4: counting went on during the failures and outlived the restart. It is also the only
    // line, so nothing missed is sent afterwards.
    EXPECT_THAT(Cloud.News(), ElementsAre(EndsWith("count=3 count_global=4")));
    // Takes over whatever number of errors there was, and insists only on there being at least
    // one.
    EXPECT_GT(ExpectedErrors = Game.Errors(), 0);
}

TEST_F(EventTable, WhatLacksAValueIsDroppedWithAnError)
{
    // An empty product has no chest to name. The three calls after it lack a price, a known map
    // and a known chest.
    Messages::Publish(ChannelId::CHEST_BOUGHT, InGameChestProduct());
    Messages::Publish(ChannelId::Shop::CARD_OFFER_BOUGHT,
                      ShopCardOffer{Service<IVardunUnitCardService>().GetVardunCard(1)});
    Messages::Publish(ChannelId::Map::MAP_ENTER, 4711);
    Acquire(RewardSource::Chest, 4711);
    EXPECT_THAT(Cloud.News(), IsEmpty());

    // No product is chosen; the impression ends all the same.
    Offers().OnSpecialOfferImpression(Stall, "Shop");
    Offers().OnSpecialOfferPurchase.CallStrictly(Stall, "Shop");
    Offers().OnSpecialOfferResult.CallStrictly(Stall, true, "Shop");
    Offers().OnSpecialOfferImpressionClose(Stall, "Shop");
    EXPECT_THAT(Cloud.News(), ElementsAre(StartsWith("offer_impression ")));
    // One for each of the four messages at the top, and one each for the purchase and the result
    // without a chosen product.
    ExpectedErrors = 6;
}

TEST_F(EventTable, CountsAndOpenRunsOutliveTheGame)
{
    TellResult(InArena(), false);
    Joust joust;
    Service<ITimedEventsSystem>().OnEventEnter(joust);
    Service<IDungeonEvents>().OnDungeonEnter(*Service<IDungeonService>().GetDungeon(0));
    // Counts for both open runs, the event's and the dungeon's, as each exit line shows one battle
    // won.
    EndBattle(true);
    Game.Pass(2.0);
    // The lines are thrown away, but reading them hands out the numbers: <1> to the session, <2>
    // to the event's run and <3> to the dungeon's. The session after the restart is then <4>.
    Cloud.News();

    Restart();
    EXPECT_THAT(Cloud.News(),
                ElementsAre("session_start",
                            MatchesRegex("dungeon_exit session_guid=<4> dungeon_run_uid=<3> .* dungeon_time_spent=#2.* "
                                         "dungeon_battles_played=1 dungeon_battles_won=1 dungeon_battles_lost=0 "
                                         "dungeon_finished=False dungeon_exit_after_restart=True"),
                            MatchesRegex("event_exit session_guid=<4> event_run_uid=<2> .* event_progress=0.25 .*won=1 "
                                         ".* event_finished=False event_exit_after_restart=True")));
    // A second restart must not report the two exits again, while the lost arena battle is still
    // counted.
    Restart();
    Messages::Publish(ChannelId::ARENA_MOVED, {.Current = 1, .MovedTo = 2, .IsNewArena = true});
    // Belongs to nobody, so it only releases the waiting arena_unlock; the one battle in it is the
    // loss from the start of the test.
    TellResult(nullptr, false);
    EXPECT_THAT(Cloud.News(), ElementsAre("session_start", MatchesRegex("arena_unlock .*lost=1 .*played=1 .*")));
}

TEST_F(EventTable, ALateDeliveryIsTracedToOneOfTheLastFifteenImpressions)
{
    // The oldest of sixteen impressions, and so the one that no longer fits once the fifteen below
    // have followed.
    Offers().OnSpecialOfferImpression(Kit, "Forgotten");
    Stall.ChoseProduct(Product("StallGold"));
    for (int place = 1; place <= 15; place++)
        Offers().OnSpecialOfferImpression(Stall, Format("Place{0}", place));
    Restart();
    // Reading numbers the ids in the order of the lines. The first line gives <1> to its
    // impression and <2> to the session, so the impression at place n is <n + 2>, and Place15 is
    // <17>. The new session becomes <18> with the first payment.
    Cloud.News();

    Pay("recruits_kit");
    // All fifteen remembered impressions show this product, and the latest is taken. No purchase
    // was begun in this session, so the payment itself also brings the offer_purchase, marked
    // "delayed buy".
    Pay("stall_gold");
    EXPECT_THAT(
        Cloud.News(),
        ElementsAre(EndsWith("placement= offer_id= impression_guid="),
                    "real_payment session_guid=<18> arena_id=2 placement=Place15 offer_id=stall impression_guid=<17>",
                    "offer_purchase impression_guid=<17> offer_id=stall placement=Place15 result=delayed buy "
                    "product_id=stall_gold arena_id=2 session_guid=<18>"));
}

TEST_F(EventTable, EventsOutsideItSendOnlyWhileSomebodyKeepsThem)
{
    auto& analytics = Service<IAnalyticsService>();
    const ShopProduct& product = *Service<IPurchaser>().GetProduct("recruits_kit");
    // The extra parameter is a function that gives its value, and its name arrives in lower case,
    // as build=7.
    InAppFailedAnalyticsEvent failed(analytics, "failed", {{"Build", [] { return 7; }}});
    // From here to DeInitialize the event hears of failed products. The same failure is raised
    // once within that time and once after it, and only the first may leave a line.
    failed.Initialize(*VardunGameContext::Instance());
    ShopScreen::OnInAppProductFail(product);
    failed.DeInitialize();
    ShopScreen::OnInAppProductFail(product);
    // Called directly on a temporary object, so this one sends without having been initialized.
    PaymentDialogueAnalyticsEvent(analytics, "asked", {}).HandlePaymentDialogue(Kit, "Popup");
    EXPECT_THAT(Cloud.News(),
                ElementsAre("failed build=7 product_id=" + product.ProductName(),
                            "asked product_id=recruits_kit placement=Popup offer_name= offer_id=recruits_kit"));
}

TEST_F(EventTable, BackendsLearnOfANewIdOnlyWhenTheyAreTold)
{
    auto& analytics = Service<IAnalyticsService>();
    const std::string first = analytics.ZorvId();
    // A second journal on another backend's file. It starts at the beginning and so still has the
    // older events to read.
    Journal attributed(LocalAttribution::File);
    // Sends a probe and returns the user that each backend has noted with it. The last event is
    // the probe, whatever was unread before it, and since it has just been tracked the lists are
    // not empty.
    const auto users = [&] {
        analytics.Event("probe").AddParam("a", 1).Track();
        return std::vector{Cloud.NewEvents().back()["user"].Text(), attributed.NewEvents().back()["user"].Text()};
    };
    // With false only the service takes the new id; the probe still arrives under the first one.
    // With true, below, both backends change over.
    analytics.SetZorvId("quiet", false);
    EXPECT_EQ(analytics.ZorvId(), "quiet");
    EXPECT_THAT(users(), ElementsAre(first, first));
    analytics.SetZorvId("loud", true);
    EXPECT_THAT(users(), ElementsAre("loud", "loud"));
}
