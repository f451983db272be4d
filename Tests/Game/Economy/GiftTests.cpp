/*
 * Checks rewards that come with time or from outside, such as daily and play time chests, coupons,
 * video portions and offer wall credits, and the badges that count what is waiting. The tests move
 * the clock or play frames, claim through a popup or directly at the service, and compare the
 * ladders as short texts. Several kill the game halfway, so the second run can know only what was
 * saved. The helpers look their service up at each call and therefore also work after a new Begin.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Digest.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Economy/Rewards/Gifts/CouponServers.h"
#include "Game/Economy/Rewards/Gifts/GameplayRewardService.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Rewards/Screens/RewardLadderPopups.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Timers/ITimeService.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Engine::TimeSpan;
using Playing::Service;

namespace
{

class GiftTest : public RewardsTest
{
protected:
    static IGameplayRewardService& Gifts() { return Service<IGameplayRewardService>(); }

    // A kind without a notification counts as 0, so tests need not tell a missing badge from an
    // empty one. The kind must name existing settings.
    static int Badge(const std::string& kind)
    {
        const auto& type = *Engine::Content::Load<MiniNotificationType>("Settings/Notifications/" + kind);
        const MiniNotification* badge = Service<IMiniNotificationsService>().GetNotification(type);
        return badge ? badge->Count : 0;
    }

    void PassDays(int days)
    {
        Playing::PassTime(Game, TimeSpan::FromDays(days));
        // Moving the clock is not enough: a frame has to run for the services to notice the new
        // day before the test reads them.
        Engine::Frames::Step(1.0);
    }

    /// "earned claimed"
    static std::string Steps(const RewardLadder& ladder)
    {
        return Engine::Format("{0} {1}", ladder.Earned, ladder.Claimed);
    }
};

}

TEST_F(GiftTest, EachDayEarnsAChestThatNeverLapses)
{
    Begin();
    EXPECT_EQ(Badge("DailyReward"), 1) << "the first start is a new day";
    Screens().Show(DailyRewardPopup::ID);
    Game.Tap("DailyRewardPopup/Frame/Content/Claim");
    Game.WaitFor("ChestRewardPopup");
    EXPECT_EQ(Game.Text("ChestRewardPopup/Title"), "Iron Chest");
    Collect();
    EXPECT_FALSE(Game.Find<Engine::Button>("DailyRewardPopup/Frame/Content/Claim").IsUsable());
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    // Nothing is waiting any more, so this claim must leave the ladder at 1 1.
    Gifts().Daily().ClaimNext();
    EXPECT_EQ(Steps(Gifts().Daily()), "1 1");

    PassDays(5);
    EXPECT_EQ(Steps(Gifts().Daily()), "2 1") << "missed days earn nothing";
    // From 2 earned, eight more days bring the badge only to 6. With one claimed, that means the
    // ladder stops at 7. Six claims finish it, and the next day begins a new one at 1 0.
    for (int day = 0; day < 8; day++)
        PassDays(1);
    EXPECT_EQ(Badge("DailyReward"), 6);
    for (int step = 0; step < 6; step++)
        Gifts().Daily().ClaimNext();
    EXPECT_FALSE(Gifts().ShowDailyRewardButton());
    PassDays(1);
    EXPECT_EQ(Steps(Gifts().Daily()), "1 0");

    // A record from a clock that was wrong, and damaged too.
    const Engine::DateTime today = Service<Orlamet::ITimeService>().Now().Date();
    // The counts are put in order on loading: 2 and 9 become 2 2, as no more can be claimed than
    // was earned, and -5 and 3 become 0 0. The date 400 days ahead must not keep the next day from
    // earning.
    dynamic_cast<GameplayRewardService&>(Gifts()).OnLoadSuccessful({today.AddDays(400), 2, 9, -5, 3});
    Engine::Frames::Step(1.0);
    EXPECT_EQ(Steps(Gifts().Daily()) + " " + Steps(Gifts().Gameplay()), "2 2 0 0");
    PassDays(1);
    EXPECT_EQ(Steps(Gifts().Daily()), "3 2");
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(GiftTest, OnlyTimeInTheGameEarnsPlayTimeChests)
{
    Begin();
    Playing::PassTime(Game, TimeSpan::FromHours(1));
    // Neither an hour on the clock nor a single frame of ten minutes counts as time played. Only
    // the short frames that follow do.
    Engine::Frames::Step(600.0);
    EXPECT_EQ(Steps(Gifts().Gameplay()), "0 0");
    // The limit of 5000 merely ends the loop if the badge should never come.
    for (int frame = 0; frame < 5000 && Badge("PlayTime") == 0; frame++)
        Engine::Frames::Step(1.0);
    EXPECT_EQ(Gifts().PlayTime(), TimeSpan::FromMinutes(5));
    Game.Kill();

    Begin();
    Screens().Show(GameplayRewardPopup::ID);
    Game.Tap("GameplayRewardPopup/Frame/Content/Claim");
    Collect();
    EXPECT_EQ(Steps(Gifts().Gameplay()), "1 1");
    EXPECT_EQ(Badge("PlayTime"), 0);
    EXPECT_THAT(Game.Text("GameplayRewardPopup/Frame/Content/Steps"), testing::HasSubstr("9m "));
}

// Seven codes bring five answers. Spaces around a code and its case make no difference, so "
// sixSeals " succeeds and "SIXSEALS" is already claimed. In the second run the server is silent,
// yet the used code and the one of 65 letters are still answered.
TEST_F(GiftTest, ACouponIsGoodOnce)
{
    Begin();
    std::vector<EGiftResult> answers;
    const auto send = [&](const std::string& code) {
        Service<IUserGiftsService>().ActivateCoupon(code, [&](EGiftResult result) { answers.push_back(result); });
    };
    const int gems = Gems().Value();
    for (const std::string& code : {" ", "nonsense", " sixSeals ", "SIXSEALS"})
        send(code);
    Collect();
    Game.Kill();

    Begin();
    auto& server =
        dynamic_cast<LocalCouponServer&>(dynamic_cast<UserGiftsService&>(Service<IUserGiftsService>()).Server());
    server.IsSilent = true;
    for (const std::string& code : {std::string("unanswered"), std::string("sixseals"), std::string(65, 'A')})
        send(code);
    Game.Pass(1.0);
    using enum EGiftResult;
    EXPECT_THAT(answers, testing::ElementsAre(InvalidKey, Success, AlreadyClaimed, AlreadyClaimed, InvalidKey));
    EXPECT_EQ(Gems().Value(), gems + 3);
}

TEST_F(GiftTest, VideosComeBackAndCreditsAddUp)
{
    Begin();
    const auto videos = []() -> IVideoRewardsService& { return Service<IVideoRewardsService>(); };
    EXPECT_EQ(videos().GetPortion(99), nullptr);
    EXPECT_TRUE(videos().ClaimPortion(*videos().GetPortion(2)));
    // A claimed portion cannot be claimed again until it has expired, which here takes no more
    // than the three hours passed below.
    EXPECT_FALSE(videos().ClaimPortion(*videos().GetPortion(2)));

    auto& ads = dynamic_cast<AdEventRequest&>(Service<IAdEventRequest>());
    std::int64_t earned = 0;
    ads.GetOfferwallCreditsEventHandler.Clear();
    // The handler reads earned when it is asked, so each round of the loop reports its own amount.
    // The -5 is ignored: 30 + 12 gives the 42 expected after the restart.
    ads.GetOfferwallCreditsEventHandler.Add([&](const auto& asked) { asked.OnGetCreditsCallback(earned, 0); });
    for (const std::int64_t credits : {30, -5, 12})
    {
        earned = credits;
        Service<IOfferWallRewardService>().CheckOfferWallCredits();
    }
    Game.Step();
    Game.Kill();

    Begin();
    EXPECT_EQ(Service<IOfferWallRewardService>().GetOfferwallCredits(), 42);
    EXPECT_TRUE(videos().GetPortion(1)->Expired());
    EXPECT_FALSE(videos().GetPortion(2)->Expired());
    const int badge = Badge("Shop");
    Playing::PassTime(Game, TimeSpan::FromHours(3));
    EXPECT_TRUE(videos().GetPortion(2)->Expired());
    EXPECT_EQ(Badge("Shop"), badge + 1);
}

TEST_F(GiftTest, BadgesCountNewAndUpgradableCards)
{
    Begin();
    const auto& cards = *Engine::Content::Load<MiniNotificationType>("Settings/Notifications/Cards");
    const auto seeAll = [&] { Service<IMiniNotificationsService>().ClearNotifications(cards); };
    auto& units = Service<IVardunUnitCardService>();
    seeAll();
    units.AddVardunCard(2, 1);
    EXPECT_EQ(Badge("Cards"), 2) << "the new archer, and the halberdiers, who are enough for their next level";
    units.AddVardunCard(2, 1);
    EXPECT_EQ(Badge("Cards"), 2);
    // Now there are 1 + 1 + 8 = 10 of this card. It counts once as new and once more as ready for
    // an upgrade, which makes 3 with the halberdiers. Upgrading takes one away again.
    units.AddVardunCard(2, 8);
    EXPECT_EQ(Badge("Cards"), 3);
    units.UpgradeVardunCard(*units.GetVardunCard(2));
    EXPECT_EQ(Badge("Cards"), 2);

    seeAll();
    Playing::GiveHero(4);
    EXPECT_EQ(Badge("Cards"), 1) << "what can be upgraded is counted anew";
    EXPECT_GE(Badge("HeroCards"), 1);
}
