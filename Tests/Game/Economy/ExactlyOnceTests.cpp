/*
 * Checks that rewards, gifts, battle results and purchases are recorded completely or not at all.
 * The core is a helper that plays a scenario while a coroutine copies the data folder whenever a
 * watched save file has changed, then starts the game on each copy and gathers what the player
 * owns together with whether the source counts as used. The outcomes form a set, so copies that
 * agree fall together and a half-written state stands out as an extra pair. The remaining tests
 * kill or restart the game at chosen points, or let several rewards and popups meet in one run.
 */
#include <filesystem>
#include <set>

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/TaskScope.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Game/Economy/Rewards/Chests/KillChest.h"
#include "Game/Economy/Rewards/Commands/SeasonalRewardCommands.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/Screens/FillerChest.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/CommandService.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Playing::Service;
using testing::UnorderedElementsAre;

namespace
{

class ExactlyOnceTest : public RewardsTest
{
protected:
    /// What the player has, and whether the source of the reward counts as used.
    using Outcome = std::pair<Belongings, bool>;

    /// Plays, and keeps the data folder as each frame leaves it: that is what an end of the game in the next one would
    /// leave. Then starts the game on each that differs from the one before.
    std::set<Outcome> OutcomesOfAKillInEachFrame(const std::function<void()>& play, const std::function<bool()>& isUsed)
    {
        // One frame goes by before the watch begins, so that work left over from the test's
        // preparation is not mixed into the play. The first copy should show the state before the
        // play.
        Game.Step();
        Engine::TaskScope watcher;
        watcher.Run(KeepEachFrame());
        play();
        // The watcher looks once per frame, so what the last action of the play wrote needs one
        // more frame to be copied before the watcher is dropped.
        Game.Step();
        watcher.Drop();

        std::set<Outcome> outcomes;
        for (int copy = 0; copy < m_Copies; copy++)
        {
            // The order matters: the running game ends first, then the copy becomes the data
            // folder, and only then does the game start. The cloud is made to fail before Begin,
            // so the start has to rely on what the copy holds.
            Game.Kill();
            Game.UseDevice("Copy" + std::to_string(copy));
            dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud).Mood = Engine::CloudMood::Fails;
            Begin();
            // Both halves are read from the restarted game, after whatever the start itself has
            // made up for. A pair is thus what the player would find, not the raw content of the
            // files.
            outcomes.insert({Owned(), isUsed()});
        }
        return outcomes;
    }

    /// Its button is there, and the answer is the test's to give.
    void OfferVideos()
    {
        auto& ads = dynamic_cast<AdEventRequest&>(Service<IAdEventRequest>());
        // Readiness is asked through the lambda each time, so a test can change HasVideo in the
        // middle of a popup without registering anything again.
        ads.IsRewardedReadyFunction = [this] { return HasVideo; };
        // Handlers that are already there are removed, so that no other answer competes with the
        // one the test gives through Video.
        ads.ShowReardedVideoEventHandler.Clear();
        ads.ShowReardedVideoEventHandler.Add([this](const RewardedEventRequestParams& asked) { Video = asked; });
    }

    static CommandService& Commands() { return dynamic_cast<CommandService&>(Service<ICommandService>()); }

    // The last request for a video. Its callback is called by hand, which lets a test answer
    // twice, late, or after the popup that asked has closed.
    RewardedEventRequestParams Video;
    bool HasVideo = true;

private:
    // Never returns by itself: it looks, waits for the next frame and looks again until the
    // TaskScope that runs it is dropped.
    Engine::Task<> KeepEachFrame()
    {
        const std::filesystem::path folder = Engine::DataFolder().Root();
        const Engine::Files& data = Engine::DataFolder();
        // Only these two files decide whether a frame is worth a copy: the write-ahead log of the
        // preferences and the books of the store. A frame that changes neither adds no copy, which
        // keeps the number of restarts small.
        std::array<std::optional<std::vector<std::uint8_t>>, 2> before;
        for (;; co_await Engine::NextFrame())
            if (std::array now{data.ReadBytes("Preferences.db-wal"), data.ReadBytes("Store/Books.json")}; now != before)
            {
                before = std::move(now);
                // The copies lie beside the data folder and not in it, otherwise each recursive
                // copy would take the earlier ones along. The names run from Copy0 upwards, and
                // the loop over m_Copies relies on that.
                std::filesystem::copy(folder, folder.parent_path() / ("Copy" + std::to_string(m_Copies++)),
                                      std::filesystem::copy_options::recursive);
            }
    }

    int m_Copies = 0;
};

/// Its screen has no template.
class BrokenPopup final : public Orlamet::ScreenView<BrokenPopup>
{
    BOOST_DESCRIBE_CLASS(BrokenPopup, (View), (), (), ())
};

}

ENGINE_TYPE(BrokenPopup);

// Three states are allowed: chest closed, chest opened, chest doubled. A slot emptied without its
// reward, or a reward with the slot still filled, would be a fourth pair and fail the test.
TEST_F(ExactlyOnceTest, AChestAndItsDoubleAreAllThereOrNotAtAll)
{
    Begin();
    OfferVideos();
    Win("Arena/Iron");
    const Belongings closed = Owned();
    Belongings opened;
    Belongings doubled;
    const auto play = [&] {
        ASSERT_TRUE(Slots().PayToOpen(0));
        // Read straight after paying, before a popup has shown anything: the reward belongs to the
        // player from that moment, and the screens only display it.
        opened = Owned();
        Game.Pass(2.5);
        SeeAll();
        Game.Tap("ChestRewardPopup/Double");
        Game.Pass(0.2);
        Video.OnRewardCallback(true);
        // The same video reports its end a second time. The gold compared at the end of the test
        // shows that this adds nothing.
        Video.OnRewardCallback(true);
        doubled = Owned();
        EXPECT_FALSE(Game.Has("ChestRewardPopup/Double"));
        Collect();
        EXPECT_EQ(Owned(), doubled) << "to collect gives nothing more";
    };
    const auto outcomes = OutcomesOfAKillInEachFrame(play, [] { return !Slots().IsSlotFilled(0); });

    EXPECT_THAT(outcomes, UnorderedElementsAre(Outcome(closed, false), Outcome(opened, true), Outcome(doubled, true)));
    EXPECT_EQ(Video.Source, "chest_double");
    // Opening costs 6 gems and the chest holds 1, so a player with 10 gems would have 5
    // afterwards.
    EXPECT_EQ(opened["Gems"], closed.at("Gems") - 6 + 1);
    // The double adds exactly the chest's gold once more: if the chest gave 50, doubled is 50
    // above opened, and 100 above closed.
    EXPECT_EQ(doubled["Gold"] - opened["Gold"], opened["Gold"] - closed.at("Gold"));
}

TEST_F(ExactlyOnceTest, AGiftAndItsMarkAreNeverParted)
{
    Begin();
    const Belongings before = Owned();
    Belongings after;
    const auto play = [&] {
        // The first argument is the key under which the claim is marked, the same one that
        // isMarked looks up. The command is queued under the category that the next line
        // processes.
        Commands().AddCommand(std::make_shared<ShowChristmasRewardPopupCommand>(
            "Gift", 5, std::vector{CommandCategories::NoMovementPoints}, nullptr));
        Commands().ProcessCommands(CommandCategories::NoMovementPoints);
        Game.Tap("ChristmasRewardPopup/Frame/Content/Open");
        Collect();
        after = Owned();
    };
    // A key that is missing and one that is stored as false both count as unmarked.
    const auto isMarked = [] {
        bool isClaimed = false;
        return Service<IGameStateDataService>().TryGetValue("Gift", isClaimed) && isClaimed;
    };
    const auto outcomes = OutcomesOfAKillInEachFrame(play, isMarked);
    EXPECT_THAT(outcomes, UnorderedElementsAre(Outcome(before, false), Outcome(after, true)));
    EXPECT_EQ(after["Books"], 3);
}

TEST_F(ExactlyOnceTest, WhoPlaysIntoTheNewYearGetsItsGiftOnce)
{
    Game.SetClock({2027, 12, 31, 23, 59});
    // The first round runs across midnight into the new year and gets the gift. The second starts
    // with the year already begun and must not see the popup again.
    for (int start = 0; start < 2; start++)
    {
        Begin();
        Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
        Game.SetClock({2028, 1, 1, 9});
        Commands().ProcessCommands(CommandCategories::EnterMainScreen);
        Game.Pass(1.0);
        EXPECT_EQ(Game.Has("NewYearRewardPopup"), start == 0);
        if (start == 0)
        {
            Game.Tap("NewYearRewardPopup/Frame/Content/Open");
            Collect();
        }
        Game.Quit();
    }

    // He has not to leave home for one that waits at the start.
    Game.SetClock({2028, 12, 25, 9});
    Begin();
    Game.WaitFor("ChristmasRewardPopup");
}

// Gold is given when a set is announced, while the popups follow one after another. No step here
// closes a popup for the set of 0: the test goes from First straight to Second.
TEST_F(ExactlyOnceTest, SetsThatComeTogetherAreGivenAtOnceAndShownInTurn)
{
    Begin();
    OfferVideos();
    HasVideo = false; // one was broken off
    const int gold = Gold().Value();
    AnnounceGold(1, RewardSource::Quest, "First");
    AnnounceGold(0, RewardSource::Shop, "Empty");
    AnnounceGold(20, RewardSource::Video, "Second");
    EXPECT_EQ(Gold().Value(), gold + 21);

    SeeAll();
    EXPECT_EQ(Game.Text("ChestRewardPopup/Message"), "First");
    EXPECT_FALSE(Game.Has("ChestRewardPopup/Double"));
    HasVideo = true;
    Game.Step();
    Game.Tap("ChestRewardPopup/Double");
    // First has asked for its video and is still unanswered when another set arrives and the popup
    // is left. The answer comes later, while Second is on screen.
    AnnounceGold(300, RewardSource::Chest, "Of an unknown chest");
    Game.Back();
    const auto next = [&](const std::string& message) {
        Game.WaitUntil(
            message, [&] { return Game.Has("ChestRewardPopup") && Game.Text("ChestRewardPopup/Message") == message; });
        SeeAll();
    };
    next("Second");
    EXPECT_FALSE(Game.Has("ChestRewardPopup/Double"));
    Video.OnRewardCallback(true);
    Game.Pass(1.0);
    EXPECT_EQ(Video.Source, "quest_double");
    EXPECT_EQ(Game.Text("ChestRewardPopup/CurrencyStage"), "20") << "a late video doubles what it was for";
    // The counter follows the coins that have been shown, so it may lag behind the gold that is
    // already owned.
    EXPECT_EQ(Game.Text("Counters/Gold/Text"), std::to_string(gold + 1)) << "each set has its own coins";
    Game.Tap("ChestRewardPopup/Next");
    next("Of an unknown chest");
    Collect();
    // 1 + 20 + 300 were announced, and the late video doubled the first set by 1, which makes 322.
    EXPECT_EQ(Gold().Value(), gold + 322);
    EXPECT_EQ(Game.Errors(), 1) << "analytics cannot name the unknown chest";
}

// Claiming the 3 gems changes their state, and the handler then announces 7 gold in the middle of
// the first message. The inner message is heard in full before the outer one reaches this
// subscriber, hence 7 before 3. Gold does not change the gems, so the nesting ends there.
TEST_F(ExactlyOnceTest, EverybodyHearsOfRewardsWhoseClaimAnnouncesMore)
{
    Begin();
    std::vector<int> heard;
    Orlamet::Messages::Subscribe(ChannelId::REWARDS_ACQUIRED, [&](const RewardsAcquiredArgs& args) {
        heard.push_back(args.Rewards.front()->Amount);
    });
    Gems().OnStateChanged.Add([](auto&...) { AnnounceGold(7); });
    const RewardAmounts gems{std::make_shared<CurrencyRewardAmount>(&Gems(), 3)};
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create(gems, RewardSource::Shop, 0, "Test"));
    EXPECT_THAT(heard, testing::ElementsAre(7, 3));
}

TEST_F(ExactlyOnceTest, NoPopupIsHeldUpByOneThatFailsOrDroppedByRewards)
{
    using enum CommandCategories;
    Begin();
    const auto broken = std::make_shared<ShowScreenCommand<BrokenPopup>>(BrokenPopup::ID, ScreenWait::Hide, 2000,
                                                                         std::vector{RewardAcquired}, nullptr);
    EXPECT_EQ(broken->CMDName(), "ShowScreenCommand - BrokenPopup");
    // The failing popup is queued for RewardAcquired and the good one for EnterMainScreen. The
    // test processes neither category itself, so the announced gold and its collection have to
    // lead past the failure to the second popup.
    Commands().AddCommand(broken);
    Commands().AddCommand(std::make_shared<ShowScreenCommand<NewYearRewardPopup, const VardunRewardChest*>>(
        NewYearRewardPopup::ID, &Chest("Royal"), ScreenWait::Hide, 9000, std::vector{EnterMainScreen}, nullptr));
    AnnounceGold(5);
    Collect();
    EXPECT_GT(Game.Errors(), 0);
    Game.WaitFor("NewYearRewardPopup");
}

TEST_F(ExactlyOnceTest, TheChestsOfNewVersionsOutliveAnEndOfTheGame)
{
    Begin();
    const int gems = Gems().Value();
    Orlamet::Messages::Publish(ChannelId::APP_VERSION_UPDATED, {300, 200});
    Engine::Preferences::SetNumber("Old_Battle_Progress", 5);
    // One frame is all the game gets before it is killed. What that frame has saved must be enough
    // to bring both popups at the next start.
    Game.Step();
    Game.Kill();

    Begin();
    EXPECT_THAT(Game.Text("MigrationGenericPopup"), testing::HasSubstr("Much has changed"));
    Game.Tap("MigrationGenericPopup/Frame/Content/Open");
    Collect();
    EXPECT_FALSE(Engine::Preferences::Has("Old_Battle_Progress"));
    // Both messages use the same popup, so only the text tells the second from the first.
    Game.WaitFor("MigrationGenericPopup");
    EXPECT_THAT(Game.Text("MigrationGenericPopup"), testing::HasSubstr("updated to version"));
    Game.Tap("MigrationGenericPopup/Frame/Content/Open");
    Game.WaitFor("ChestRewardPopup");
    // Killed while the second chest is on display but not collected. The next run must have its
    // gems and must not offer it again.
    Game.Kill();

    Begin();
    Game.Pass(0.5);
    EXPECT_FALSE(Game.Has("MigrationGenericPopup"));
    EXPECT_EQ(Gems().Value(), gems + 2 * 3) << "two golden chests";
    EXPECT_EQ(Game.Errors(), 0);
}

// Owned is the same in both outcomes, because the battle shows in the progress records and not in
// the belongings. The flag alone separates won from not won.
TEST_F(ExactlyOnceTest, AnArenaBattleIsWonInAllBooksOrInNone)
{
    Begin();
    Playing::ReachArena(1);
    Playing::GiveUnits(1, 120);
    const Belongings own = Owned();
    const auto play = [&] {
        Game.Tap("Breath/Fight");
        const auto& battle = Service<ICombatController>();
        Game.WaitUntil("the battle", [&] { return battle.CombatRunning(); });
        Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
        Game.WaitUntil("its end", [&] { return !battle.CombatRunning(); }, 30000);
        Game.Tap("CombatFinishedPopup/Frame/Claim");
    };
    // The count of battles won serves as the reference, and the slot, score, hero experience,
    // statistics and kill chest must agree with it. This is checked on every copy, so a single
    // record saved ahead of the others fails.
    const auto isWon = [this] {
        const bool isCounted = Service<IBattleProgressService>().Progress().BattlesWon > 0;
        EXPECT_EQ(Slots().IsSlotFilled(0), isCounted);
        EXPECT_EQ(Service<IPlayerDetails>().Score() > 0, isCounted);
        EXPECT_EQ(Service<IPlayerVardun>().PlayerHero()->Experience > 0, isCounted);
        EXPECT_EQ(Service<IGameStatsTrackingService>().GameStats().BattlesWon, isCounted ? 1 : 0);
        EXPECT_EQ(Game.Find<FillerChest>("KillerChest").Rule().Kills() > 0, isCounted);
        return isCounted;
    };
    EXPECT_THAT(OutcomesOfAKillInEachFrame(play, isWon), UnorderedElementsAre(Outcome(own, false), Outcome(own, true)));
}

TEST_F(ExactlyOnceTest, WhatIsPaidToTheStoreIsThereOnceAndNothingElse)
{
    Begin();
    dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store).Mood = Engine::StoreMood::DeliversTwice;
    const Belongings before = Owned();
    Belongings after = before;
    // The expected state is worked out from the one before, not read after the play, so a double
    // delivery of 200 gems would be noticed.
    after[Gems().Name()] += 100;
    const auto play = [&] {
        Service<IPurchaser>().BuyProductID("gems_100");
        Game.WaitFor("PurchaseSheet/View");
        Game.Tap("Buttons/Buy");
        Collect();
    };
    // Asks the store's books and not the game. For a copy in which the sale is written but the
    // gems are not yet given, the start has to deliver them before Owned is read.
    const auto isPaid = [] { return !Engine::LocalStore::ReadBooks().Sales.empty(); };
    EXPECT_THAT(OutcomesOfAKillInEachFrame(play, isPaid),
                UnorderedElementsAre(Outcome(before, false), Outcome(after, true)));
}
