/*
 * Checks the number on the home screen's navigation tabs: what it counts, and when it goes away.
 * The fixture brings a rich player home, lets him stock the shop by a first visit, and then passes
 * a little over eight hours, so the shop has something new to tell. The tests visit screens, let
 * more time pass and read the text again.
 */
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Tests/Game/Economy/RewardsTest.h"

namespace Vardun
{
namespace
{

class BadgeTest : public RewardsTest
{
protected:
    void SetUp() override
    {
        Begin();
        Game.ArriveHome();
        Playing::ReachArena(1);
        Playing::MakeRich();
        Game.Tap("BattleScreen/Navigation/Shop"); // his first visit stocks the shelf
        GoHome("ShopScreen");
        Playing::PassTime(Game, Engine::TimeSpan::FromHours(8.1));
    }
    void TearDown() override { EXPECT_EQ(Game.Errors(), 0); }

    std::string Badge(const std::string& tab)
    {
        return Game.Text("BattleScreen/Navigation/" + tab + "/Unmark/Waiting");
    }
    void GoHome(const std::string& from)
    {
        Game.Tap(from + "/Navigation/Battle");
        Game.Pass(0.5);
    }
};

TEST_F(BadgeTest, TheShopsCountsEachCardOfferOnce)
{
    // An empty text makes stoi throw, so this also demands that a number is shown before more time
    // passes.
    const int before = std::stoi(Badge("Shop"));
    Playing::PassTime(Game, Engine::TimeSpan::FromHours(8.1));
    EXPECT_EQ(std::stoi(Badge("Shop")), before);
}

TEST_F(BadgeTest, GoesWhenItsScreenWasSeenWhateverTheWayThere)
{
    ASSERT_NE(Badge("Shop"), "");
    // The shop is opened by a message and not by its tab, so the mark must go because the screen
    // was seen, not because the tab was tapped.
    Orlamet::Messages::Publish(ChannelId::Shop::CURRENCY_REQUESTED, Gold());
    Game.WaitFor("ShopScreen");
    Game.Pass(0.5);
    Playing::PassTime(Game, Engine::TimeSpan::FromHours(8.1)); // other cards come while he looks
    GoHome("ShopScreen");
    EXPECT_EQ(Badge("Shop"), "");

    auto& units = Playing::Service<IVardunUnitCardService>();
    for (const int unit : {1, 2, 3})
        units.AddVardunCard(unit, 30);
    ASSERT_NE(Badge("Cards"), "");
    Game.Tap("BattleScreen/Navigation/Cards");
    Game.Pass(0.5);
    units.TryToUpgrade(*units.GetVardunCard(1));
    GoHome("CardManagmentScreen");
    EXPECT_EQ(Badge("Cards"), "") << "he has spent gold, and nothing has come";
}

}
}
