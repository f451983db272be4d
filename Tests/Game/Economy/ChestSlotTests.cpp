/*
 * Plays through the life of a won chest: it lies in one of four slots, is unlocked by waiting or
 * by gems, and is then opened and its contents shown. Further tests cover tapping through the
 * reward popup, the wait and its notification while the game is closed, the mending of stored
 * records, and a chest that fills by kills. The tests move the clock by hand, and after Quit or
 * Kill they call Begin again to see what was kept.
 */
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/LocalNotifications.h"
#include "Engine/Storage/Files.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Economy/Rewards/Chests/KillChest.h"
#include "Game/Economy/Rewards/Chests/VardunChestSlotsService.h"
#include "Game/Economy/Rewards/Screens/FillerChest.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Engine::TimeSpan;
using Playing::Service;
using testing::HasSubstr;

namespace
{

class ChestSlotTest : public RewardsTest
{
protected:
    /// "3 locked, - , 1 ready, "
    static std::string States()
    {
        std::string states;
        for (int index = 0; index < Slots().SlotCount(); index++)
        {
            const ChestSlot slot = Slots().GetSlot(index);
            // Unlocking is asked first and wins over the state; whatever is then not Locked counts
            // as ready.
            const char* state = slot.IsUnlocking ? "unlocking" : slot.State == SlotState::Locked ? "locked" : "ready";
            states += slot.Chest ? Engine::Format("{0} {1}, ", slot.Chest->Id, state) : "-, ";
        }
        return states;
    }

    static std::string Outbox()
    {
        // No file yet reads as an empty outbox.
        return Engine::DataFolder().ReadText(Engine::LocalNotifications::Outbox).value_or("");
    }

    static DebugTimeService& Clock() { return dynamic_cast<DebugTimeService&>(Service<Orlamet::ITimeService>()); }
};

}

TEST_F(ChestSlotTest, AChestIsStartedWaitedForOrPaidForAndOpened)
{
    Begin();
    Playing::ReachArena(1);
    for (const char* chest : {"Arena/Golden", "Arena/Arcane", "Recruit"})
        Win(chest);
    Game.Step();
    EXPECT_EQ(Game.Text("Slot0"), "Unlock 3h");
    EXPECT_EQ(Game.Text("Slot3"), "Win a battle");
    Game.Tap("Slot0/Holder");
    Game.Tap("Slot2/Holder");
    EXPECT_EQ(States(), "3 unlocking, 4 locked, 20 ready, -, ") << "one without a wait takes no turn";
    Game.Step();
    EXPECT_EQ(Game.Text("Slot1"), "8h");

    // The counter waits for the coins.
    const int gold = Gold().Value();
    Game.Tap("Slot2/Holder");
    Collect();
    EXPECT_EQ(Game.Text("Counters/Gold/Text"), std::to_string(gold));
    Game.Pass(1.5);
    EXPECT_EQ(Game.Text("Counters/Gold/Text"), std::to_string(Gold().Value()));
    EXPECT_GT(Gold().Value(), gold);

    // Exactly the price of the Arcane chest, so paying empties the purse and the 10 gems found
    // afterwards come from the chest.
    Gems().SetValue(35);
    Game.Tap("Slot1/Holder");
    Game.WaitFor("ChestUnlockPopup");
    EXPECT_EQ(Game.Text("ChestUnlockPopup/Frame/Content/Pay"), "Open for 35");
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    Game.TapInHaste("ChestUnlockPopup/Frame/Content/Pay"); // in a row with the tap that has opened it
    EXPECT_EQ(Gems().Value(), 35) << "he cannot have read the price";
    Game.Pass(0.8);
    Game.TapInHaste("ChestUnlockPopup/Frame/Content/Pay");
    Collect();
    EXPECT_EQ(Gems().Value(), 10) << "those that were in it";

    // 50 of the 180 minutes pass. The remaining 130 cost 11 gems, one more than the 10 in the
    // purse, so paying is refused.
    Playing::PassTime(Game, TimeSpan::FromMinutes(50));
    EXPECT_EQ(Slots().GetSlot(0).Price.Value, 11);
    EXPECT_FALSE(Slots().PayToOpen(0));
    Game.Tap("Slot0/Holder");
    Game.WaitFor("ChestUnlockPopup");
    // The rest of the three hours, 50 + 130 = 180 minutes: the popup goes away without a tap, and
    // the slot is open with no gem spent.
    Playing::PassTime(Game, TimeSpan::FromMinutes(130));
    Game.WaitUntilGone("ChestUnlockPopup");
    EXPECT_EQ(Game.Text("Slot0"), "Open");
    EXPECT_EQ(Gems().Value(), 10);
    EXPECT_THAT([] { Slots().IsSlotFilled(4); },
                testing::ThrowsMessage<std::exception>(testing::StrEq("Incorrect slot index 4 slots count 4")));
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(ChestSlotTest, ASecondTapInARowShowsAllCardsThatAreLeft)
{
    Begin();
    Game.ArriveHome();
    Open("Arena/Arcane", 8);
    Game.WaitFor("ChestRewardPopup");
    // Gives the shown card four seconds before reading how many are left; no text means none.
    const auto left = [this] {
        Game.Pass(4.0);
        const std::string more = Game.Text("ChestRewardPopup/More");
        return more.empty() ? 0 : std::stoi(more);
    };
    const int cards = left();
    // With at least four left, one tap leaves three or more, and two single steps from there would
    // still leave one. Reaching 0 below therefore proves that the second tap in a row showed the
    // rest.
    ASSERT_GT(cards, 3);
    Game.Tap("ChestRewardPopup/Next");
    EXPECT_EQ(left(), cards - 1);
    Game.Tap("ChestRewardPopup/Next");
    Game.Tap("ChestRewardPopup/Next");
    EXPECT_EQ(left(), 0);
    Game.Tap("ChestRewardPopup/Next");
    Game.WaitUntilGone("ChestRewardPopup");
}

TEST_F(ChestSlotTest, WhoTapsQuicklyStillSeesWhatTheChestHeld)
{
    Begin();
    Game.ArriveHome();
    for (const double pause : {0.1, 0.25, 0.45})
    {
        Open("Arena/Arcane", 8);
        Game.WaitFor("ChestRewardPopup");
        double seen = 0.0;
        const auto tap = [this] { Game.TapInHaste("ChestRewardPopup/Next"); };
        // Taps until the input is blocked, and adds up the pauses after which the button reads
        // "Collect". To reach 0.6 s takes two pauses of 0.45 s, three of 0.25 s or six of 0.1 s.
        for (tap(); !Engine::InputBlock::IsOn(); tap())
        {
            Game.Pass(pause);
            seen += Game.Text("ChestRewardPopup/Next") == "Collect" ? pause : 0.0;
        }
        EXPECT_GE(seen, 0.6) << "at a tap every " << pause << " s";
        Game.WaitUntilGone("ChestRewardPopup");
    }
}

TEST_F(ChestSlotTest, TheWaitGoesOnWhileTheGameIsClosedAndTheDeviceTellsOfItsEnd)
{
    Begin();
    // Puts the game's clock 40 days ahead of the device's, so a notice timed by the wrong one
    // would be far off.
    Clock().AddTime(TimeSpan::FromDays(40));
    Win("Arena/Iron");
    Win("Arena/Wooden");
    // Slot 1 starts its wait and is then paid for, so no notice of it may remain when the game is
    // paused.
    Slots().OnSlotClicked(1);
    ASSERT_TRUE(Slots().PayToOpen(1));
    Collect();
    Engine::Frames::Pause(true);
    EXPECT_THAT(Outbox(), testing::Not(HasSubstr("1859"))) << "that chest is gone";
    Engine::Frames::Pause(false);

    Slots().OnSlotClicked(0);
    Game.Step();
    // The Iron chest waits one hour, counted here from the device's present time.
    const Engine::DateTime end = Engine::DateTime::Now().AddHours(1);
    Game.Quit();
    const std::string outbox = Outbox();
    ASSERT_THAT(outbox, testing::EndsWith(" 1859 Chest ready to open\n"));
    // The time stands before the number in the outbox line, so the text is cut there.
    const auto due = Engine::DateTime::Parse(outbox.substr(0, outbox.find(" 1859")));
    EXPECT_NEAR((due.value() - end).TotalSeconds(), 0.0, 5.0) << "by the device's clock";

    Begin();
    EXPECT_EQ(Outbox(), "");
    EXPECT_EQ(States(), "2 unlocking, -, -, -, ");
    // Takes the 40 days away again, so the game's clock jumps back behind the start of the wait.
    // The hour then counts anew: after 59 minutes about 60 seconds are left.
    Clock().Clear();
    Game.Pass(0.5);
    Playing::PassTime(Game, TimeSpan::FromMinutes(59));
    EXPECT_NEAR(Slots().GetSlot(0).TimeLeft.TotalSeconds(), 60.0, 10.0)
        << "a clock that goes back costs one wait at most";
    // Two minutes cover the last one. The game is killed with no frame in between, so the next
    // start has to find the chest ready by itself.
    Clock().AddTime(TimeSpan::FromMinutes(2));
    Game.Kill();

    Begin();
    EXPECT_EQ(States(), "2 ready, -, -, -, ");
}

TEST_F(ChestSlotTest, OldAndOddRecordsAreMendedAndNoChestIsLost)
{
    Begin();
    Game.Step();
    auto& store = Service<Orlamet::IPersistentService>();
    const int gems = Gems().Value();
    // Locked, unknown state, unknown chest, ready; then three for which there is no slot of their own.
    store.SaveData("Chest_Slots", ChestSlots{{{4, 1}, {9, 1}, {4, 999}, {5, 2}, {5, 3}, {4, 1}, {4, 4}}});
    Engine::Preferences::Delete("Chest_Slots_System");
    // Flushed by hand, because the game is killed right after.
    Engine::Preferences::Flush();
    Game.Kill();

    Begin();
    // Slots 1 and 2 held records that could not be used, so they are free for two of the three
    // surplus chests, 3 and 1. The last one, 4, finds no place and is opened at once, which brings
    // up the popup.
    EXPECT_EQ(States(), "1 locked, 3 ready, 1 locked, 2 ready, ");
    EXPECT_EQ(Game.Text("ChestRewardPopup/Title"), "Arcane Chest");
    Collect();
    // The four slots are full again, so this chest is opened too: the sum below counts 10 gems for
    // the Arcane chest and 1 for this one.
    Win("Arena/Iron");
    Collect();
    Game.Kill();

    Begin();
    EXPECT_EQ(Gems().Value(), gems + 10 + 1);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(ChestSlotTest, AKillChestFillsOpensAndRests)
{
    // Goes straight to the chest's rule, so no battle has to be played.
    const auto fight = [this](int destroyed) { Game.Find<FillerChest>("KillerChest").Rule().AddKills(destroyed); };
    Begin();
    EXPECT_FALSE(Game.Has("KillerChest"));
    Playing::ReachArena(1);
    Game.Step();
    fight(6);
    Game.Pass(1.0);
    EXPECT_EQ(Game.Text("KillerChest/Holder/Progress/Text"), "6/15");
    EXPECT_FALSE(Game.Has("SlayerChest"));
    Game.Tap("KillerChest/Holder");
    EXPECT_THAT(Game.Text("TooltipWindow"), HasSubstr("9 more"));
    Game.Back();
    Game.Pass(0.5);
    EXPECT_FALSE(Game.Has("TooltipWindow") || Game.Has("GenericVardunPopup")) << "one press, one thing";
    Game.Back();
    Game.WaitFor("GenericVardunPopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("GenericVardunPopup");
    // 6 + 6 + 6 = 18 kills pass the 15 needed. The 3 over are not carried on to the next chest, as
    // the 0/15 at the end shows.
    fight(6);
    fight(6);
    Game.Step();
    Game.Tap("KillerChest/Holder");
    Game.WaitFor("ChestRewardPopup");
    EXPECT_EQ(Game.Text("ChestRewardPopup/Title"), "Killer Chest");
    Game.Kill();

    Begin();
    // Kills during the rest do not count either.
    fight(6);
    // The rest lasts three hours: 180 - 90.5 leaves 89.5 minutes, shown as 1h 29m. The 90 minutes
    // further down carry it past the end.
    Playing::PassTime(Game, TimeSpan::FromMinutes(90.5));
    EXPECT_EQ(Game.Text("KillerChest"), "1h 29m");
    Engine::Frames::Pause(true);
    EXPECT_THAT(Outbox(), HasSubstr("1862 Killer chest ready"));
    Engine::Frames::Pause(false);
    Playing::PassTime(Game, TimeSpan::FromMinutes(90));
    EXPECT_EQ(Game.Text("KillerChest/Holder/Progress/Text"), "0/15");
    EXPECT_EQ(Game.Errors(), 0);
}
