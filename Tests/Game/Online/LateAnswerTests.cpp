/*
 * Plays the game while its services answer late or not at all, and checks that nothing is blocked,
 * lost or paid twice. Begin puts a slow review prompt and a slow offerwall into the platform
 * before the game starts, and the tests then set their delays. The player goes on meanwhile,
 * walking between screens, fighting and buying, so that answers arrive at awkward moments. The
 * last fixture runs one long session for each pair of service and delay, then compares belongings
 * after a restart and on a second device.
 */
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/UserData.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"
#include "Tests/Game/Players/Hands.h"

namespace Vardun
{
namespace
{

using Engine::Platform;
using Playing::Service;

// Nearly 28 hours, far beyond the 40 seconds the long session rests. NameOf compares with ==,
// which holds because the very same constant is passed through.
constexpr float Never = 100'000.0f; // seconds
const std::string SignInButton = "SettingsPopup/Frame/Content/Facebook/Button";

struct SlowReviewPrompt : Engine::LocalReviewPrompt
{
    Engine::Task<std::string> Request() override
    {
        co_await Engine::WaitReal(RequestDelay);
        co_return co_await LocalReviewPrompt::Request();
    }
    Engine::Task<> Launch(std::string reviewInfo) override
    {
        // Counted before the wait, so a launch that hangs still counts.
        Launches++;
        co_await Engine::WaitReal(LaunchDelay);
        co_await LocalReviewPrompt::Launch(std::move(reviewInfo));
    }

    float RequestDelay = 0.0f;
    float LaunchDelay = 0.0f;
    int Launches = 0;
};

struct SlowOfferwall : Engine::LocalOfferwall
{
    Engine::Task<std::int64_t> AskForBalance() override
    {
        // Read before the wait, so the answer tells what was there when the question was asked.
        // Two questions asked while 12 is due both bring 12, even if the first has been paid out
        // by the time the second arrives.
        const std::int64_t balance = Balance();
        co_await Engine::WaitReal(Delay);
        co_return balance;
    }

    float Delay = 0.0f;
};

/// A player of the first arena, who goes on while answers are on their way.
class LateAnswerTest : public OffersTest
{
protected:
    // Left empty so that a test can choose its device first and then call Begin or BeginInArena
    // itself.
    void SetUp() override {}

    void Begin()
    {
        Platform::Current().ReviewPrompt = Review = std::make_shared<SlowReviewPrompt>();
        Platform::Current().Offerwall = Wall = std::make_shared<SlowOfferwall>();
        OffersTest::Begin();
    }
    void BeginInArena()
    {
        Begin();
        Playing::ReachArena(1);
        Playing::GiveUnits(1, 120);
        Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    }
    /// When he has won as many battles as it takes.
    void LetTheStoreAskHim()
    {
        // Runs time a hundredfold to get past the cooldown, then sets it back, as later waits
        // count on the normal pace.
        Engine::Time::SetScale(100.0f);
        Player.WaitUntil([] { return Service<IVardunRateUsService>().CooldownExpired(); }, 100.0);
        Engine::Time::SetScale(1.0f);
    }
    // A reference, so that tests can set the count as well as read it.
    static int& BattlesWon() { return Service<IBattleProgressService>().Progress().BattlesWon; }
    void Go(const std::string& tab, const std::string& screen)
    {
        Game.Tap("Navigation/" + tab);
        Player.Settle(screen);
    }
    void VisitTheCards()
    {
        Go("Cards", "CardManagmentScreen");
        Go("Battle", "BattleScreen");
    }

    std::shared_ptr<SlowReviewPrompt> Review;
    std::shared_ptr<SlowOfferwall> Wall;
    Hands Player{Game};
};

TEST_F(LateAnswerTest, ThePleaForStarsHoldsNothingBackAndComesOverNoBattle)
{
    // Only one of the two steps is slow in each round, so a hang in either is tried alone.
    for (const auto& [request, launch] : {std::pair(3.5f, 0.0f), {0.0f, 3.5f}, {Never, 0.0f}, {0.0f, Never}})
    {
        SCOPED_TRACE(testing::Message() << request << " " << launch);
        // Gives each round its own device, and so its own save: 3.5 and 0 make "3.5000000.000000",
        // 0 and 3.5 make "0.0000003.500000".
        Game.UseDevice(std::to_string(request) + std::to_string(launch));
        BeginInArena();
        Review->RequestDelay = request;
        Review->LaunchDelay = launch;
        LetTheStoreAskHim();
        BattlesWon() = 15;
        VisitTheCards();
        Game.Tap("Breath/Fight");
        Game.WaitFor("CombatScreen/Leave");
        // Longer than the 3.5 second delays, so a late answer falls into the battle, where no
        // sheet may appear.
        Game.Pass(8.0);
        EXPECT_FALSE(Game.Has("ReviewSheet/View"));
        Player.Settle();
        // The fight just played can have raised the count, so it is put back to 15.
        BattlesWon() = 15;

        VisitTheCards();
        Orlamet::Messages::Publish(ChannelId::ARENA_MOVED, PlayerMovedArenaArgs{1, 2, true, 2});
        const auto hasCome = [&] { return Game.Has("NewArenaPopup") || Game.Has("ReviewSheet/View"); };
        // Either popup will do, since the plea may rightly come first. 5.5 seconds leave room for
        // an answer that takes 3.5.
        EXPECT_TRUE(Player.WaitUntil(hasCome, 5.5));
        Game.Kill();
    }
}

TEST_F(LateAnswerTest, TheOfferwallPaysEachGemOnce)
{
    BeginInArena();
    const int gems = Gems().Value();
    Wall->Delay = 3.5f;
    Engine::LocalOfferwall::Complete("errand", 12);
    // Keeps coming back while answers are under way. However many of them report the same 12, the
    // gems may rise by 12 only.
    for (int visit = 0; visit < 12; visit++)
        VisitTheCards();
    EXPECT_EQ(Gems().Value(), gems + 12);

    Engine::LocalOfferwall::Complete("another", 5);
    VisitTheCards();
    // Killed with the 5 perhaps still unpaid. The new offerwall answers at once, and the total
    // must be 12 + 5 = 17.
    Game.Kill();
    Begin();
    Player.Settle();
    VisitTheCards();
    VisitTheCards();
    EXPECT_EQ(Gems().Value(), gems + 17);
    EXPECT_EQ(Engine::LocalOfferwall::Balance(), 0);
}

TEST_F(LateAnswerTest, ARewardWaitsForTheChoiceOfAGameAndNotForTheCloud)
{
    for (const std::string game : {"Device", "Account"})
    {
        SCOPED_TRACE(game);
        Game.UseDevice(game);
        BeginInArena();
        VisitTheCards();
        const std::string node = DeviceProfile::DeviceId();
        Game.Kill();
        auto& cloud = dynamic_cast<Engine::LocalCloud&>(*Platform::Current().Cloud);
        // A second game under this device's id makes the next start ask which one to keep.
        cloud.Put(node, R"({"c": 99, "d": ")" + UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}");
        Begin();
        Game.WaitFor("ProfilePopup");
        AnnounceGold(5);
        const auto hasCome = [&] { return Game.Has("ChestRewardPopup"); };
        EXPECT_FALSE(Player.WaitUntil(hasCome, 2.0));
        // Slowed only now, because the popup had to come first. The device's game must show its
        // reward within 3 seconds, well before the cloud's 12 are over.
        cloud.Delay = 12.0f;
        Game.Tap("ProfilePopup/Frame/Content/Games/" + game + "/Choose");
        EXPECT_EQ(Player.WaitUntil(hasCome, 3.0), game == "Device") << "nothing comes over a game that is loading";
        Game.Kill();
    }
}

/// The player signs in, buys, earns, walks, fights and comes home. One service takes its time all the while.
class LateServiceTest : public LateAnswerTest, public testing::WithParamInterface<std::tuple<std::string, float>>
{
public:
    // GoogleTest allows only letters, digits and underscores in these names, so seconds are cut to
    // whole numbers: 3.5 gives "Cloud3". Names must be unique, so two delays within the same
    // second would clash.
    static std::string NameOf(const testing::TestParamInfo<ParamType>& row)
    {
        const auto [service, seconds] = row.param;
        return service + (seconds == Never ? "Never" : std::to_string(static_cast<int>(seconds)));
    }

protected:
    // Call it after Begin, which replaces Review and Wall. A name that matches no branch, such as
    // "None", delays nothing.
    void Delay(std::string_view service, float seconds)
    {
        if (service == "Cloud")
            dynamic_cast<Engine::LocalCloud&>(*Platform::Current().Cloud).Delay = seconds;
        else if (service == "Store")
            Store().Delay = seconds;
        else if (service == "SignIn")
            dynamic_cast<Engine::LocalSignIn&>(Platform::Current().SignInWith("facebook")).Delay = seconds;
        else if (service == "Ratings")
            Review->RequestDelay = Review->LaunchDelay = seconds;
        else if (service == "Offerwall")
            Wall->Delay = seconds;
    }
    static bool IsSignedIn() { return DeviceProfile::DataId() == DeviceProfile::GetMd5("facebook-player"); }

    void TapAccount()
    {
        Player.Settle("SettingsPopup");
        Game.Tap(SignInButton);
    }
    // May end without a sign-in when the answer is slow. The second tap then sends a request while
    // the first may still be open.
    void SignIn()
    {
        Game.Tap("BattleScreen/TopBar/Settings");
        TapAccount();
        Game.Pass(0.5);
        Player.Settle("SettingsPopup");
        if (!IsSignedIn())
            Game.TapInHaste(SignInButton); // has it been heard?
        Player.Settle("SettingsPopup");
        Game.Back();
        Player.Settle();
    }
    // The condition is never true, so the player keeps busy for the full time.
    void Rest(double seconds)
    {
        Player.WaitUntil([] { return false; }, seconds);
        Player.Settle();
        VisitTheCards();
        VisitTheCards();
    }
    // Buys nothing if no sheet has come after a second, so callers must not count on a purchase.
    void BuyKeys()
    {
        Game.Tap("Locksmith/Shelves/First/Buy");
        Game.Pass(1.0);
        if (!Game.Has("PurchaseSheet/View"))
            return; // the store is still busy
        Game.Tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
        Game.WaitUntilGone("PurchaseSheet/View");
    }
    void DoAnErrand()
    {
        // The offerwall tile is reached at one end of the list. The scroll back at the end lets
        // BuyKeys find its shelf again.
        Game.Find<Engine::ScrollArea>("ShopScreen/List").SetNormalisedPosition({0.0f, 0.0f});
        Game.Step(2);
        Game.Tap("Gems/Row/OfferwallTile");
        Game.Tap("Anvil/Do");
        Player.Settle("ShopScreen");
        Game.Find<Engine::ScrollArea>("ShopScreen/List").SetNormalisedPosition({0.0f, 1.0f});
    }
};

TEST_P(LateServiceTest, TakesNothingAndGivesNothingTwice)
{
    BeginInArena();
    LetTheStoreAskHim();
    const auto [service, seconds] = GetParam();
    Delay(service, seconds);
    // Buys at the offer up to 40 times, then falls back to the handler it replaced, so a silent
    // store cannot hold him there forever. Taps are counted only while the offer is on top.
    Player.PutAway = [this, close = Player.PutAway, taps = 0]() mutable { // he wants what he is offered
        Hands::Top() == "SpecialOfferPopup" && taps++ < 40 ? BuyKeys() : close();
    };
    Belongings expected = Owned();

    Go("Shop", "ShopScreen");
    Orlamet::Messages::Publish(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, 1, DungeonClass::Silver);
    Schedule();
    Go("Cards", "CardManagmentScreen");
    Go("Shop", "ShopScreen");
    DoAnErrand();
    BuyKeys();
    Go("Battle", "BattleScreen");
    SignIn();
    Go("Map", "MapScreen");
    Go("Battle", "BattleScreen");
    // One win short, so the fight itself brings the count to 15.
    BattlesWon() = 14;
    Game.Tap("Breath/Fight");
    Game.WaitFor("CombatScreen");
    Player.Settle();
    EXPECT_EQ(BattlesWon(), 15);

    // Gems are reckoned from the belongings at the start, so this must precede the next line. Keys
    // and gems have fixed targets; the rest is taken as it stands after the battle and must not
    // change from here on.
    const int keys = 6, gems = expected["Gems"] + 3;
    expected = Owned();
    expected["Keys"] = keys;
    expected["Gems"] = gems;
    // Outlasts the 30 second delay, so of the delays in the table only Never is still open.
    Rest(40.0);
    EXPECT_LE(Review->Launches, 1);
    Game.Quit();

    // What has not come by now comes when he plays again.
    Begin();
    Player.Settle();
    if (!IsSignedIn())
        SignIn();
    Rest(3.0);
    EXPECT_TRUE(IsSignedIn());
    EXPECT_EQ(Owned(), expected);
    // Exactly one payment, however often BuyKeys was called.
    EXPECT_THAT(Paid(), testing::ElementsAre("keys_6"));
    Game.Quit();

    // A fresh device has only the account to draw on, so equal belongings show that the cloud
    // holds them all.
    Game.UseDevice("Another");
    Begin();
    Game.Tap("BattleScreen/TopBar/Settings");
    TapAccount();
    Game.WaitFor("ProfilePopup");
    Game.Pass(2.0);
    Game.Tap("ProfilePopup/Frame/Content/Games/Account/Choose");
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    EXPECT_EQ(Owned(), expected);
}

INSTANTIATE_TEST_SUITE_P(Table, LateServiceTest,
                         testing::Combine(testing::Values("Cloud", "SignIn", "Store", "Ratings", "Offerwall"),
                                          testing::Values(3.5f, 12.0f, 30.0f, Never)),
                         &LateServiceTest::NameOf);
// The same session with no delay, to tell a fault of the session itself from one caused by
// lateness.
INSTANTIATE_TEST_SUITE_P(Prompt, LateServiceTest, testing::Values(std::tuple("None", 0.0f)), &LateServiceTest::NameOf);

}
}
