#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAnalytics.h"
#include "Engine/Platform/Platform.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Shop/Widgets/ShopVideoRewardPrefab.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Game/Online/Ads/AdsService.h"
#include "Tests/Game/Economy/RewardsTest.h"

namespace Vardun
{
namespace
{

using Playing::Service;

class AdsTest : public RewardsTest
{
protected:
    void SetUp() override { Begin(); }
    void TearDown() override { EXPECT_EQ(Game.Errors(), 0); }

    static Engine::LocalAdNetwork& Network()
    {
        return dynamic_cast<Engine::LocalAdNetwork&>(*Engine::Platform::Current().Ads);
    }
    /// Its name is added to `Paid` with its reward.
    void Ask(const std::string& name)
    {
        Service<IAdEventRequest>().ShowRewarded([this, name](bool isEarned) { Paid += isEarned ? name : "?"; }, name);
    }

    std::string Paid;
};

TEST_F(AdsTest, AVideoPaysWhoAskedForIt)
{
    Ask("first");
    Game.Pass(3.0);
    Ask("too early");
    auto& map = Service<IPlayerMapMovementPointsService>();
    map.MapMovementPointsRefill_Ads();
    EXPECT_LT(map.GetAdCooldownRemaining(), 1) << "who gets no video has not to wait for the next";
    Game.Pass(10.0);
    Network().OnRewarded();
    Game.Step(2);
    EXPECT_EQ(Paid, "first");

    Network().CappedPlacements = {"capped"};
    Ask("capped");
    Game.Pass(10.0);
    EXPECT_EQ(Paid, "first");
}

TEST_F(AdsTest, AnInterstitialStandsInForAVideoButPaysNoOlderRequest)
{
    Network().HasVideos = Network().HasInterstitials = false;
    EXPECT_FALSE(Service<IAdEventRequest>().IsRewardedReady());
    Ask("nothing shown");
    Game.Pass(6.0);

    Network().HasInterstitials = true;
    Game.WaitUntil("one should be loaded", [] { return Service<IAdEventRequest>().IsRewardedReady(); });
    const auto seeOneForNothing = [this] {
        Service<IAdsService>().ShowInterstitial({});
        Game.WaitFor("Video/View");
        Game.Pass(6.0);
    };
    seeOneForNothing();
    Ask("seen");
    Game.Pass(6.0);
    seeOneForNothing();
    EXPECT_EQ(Paid, "seen");
}

TEST_F(AdsTest, OnlyWhatHasEarnedSomethingOnAPhoneIsReported)
{
    struct Counter : Engine::LocalEventAnalytics
    {
        void LogEvent(const std::string& name, const Engine::AnalyticsParameters& parameters) override
        {
            if (name == "ad_impression")
                Values.push_back(std::get<double>(parameters.at(4).Value));
        }

        std::vector<double> Values;
    };
    const auto counter = std::make_shared<Counter>();
    Engine::Platform::Current().EventAnalytics = counter;
    Network().OnImpression({.AllData = "all", .Revenue = 0.001});
    Engine::Platform::Current().Device->PlatformName = "Android";
    for (const std::optional<double> revenue : {std::optional<double>(), {0.0}, {0.002}})
        Network().OnImpression({.AllData = "all", .Revenue = revenue});
    EXPECT_THAT(counter->Values, testing::ElementsAre(0.002));
}

TEST_F(AdsTest, AVideoPaysThoughItsTileIsGoneAndTheTileHearsNoMore)
{
    VideoRewardWithDelayPortion& portion = *Service<IVideoRewardsService>().GetPortion(2);
    const int listeners = portion.OnPortionExpired.Count() + portion.OnRemainingTimeUpdate.Count();
    const int gems = Gems().Value();
    for (const bool isTold : {true, false})
    {
        auto& tile =
            Engine::MakeCopy(*Engine::Content::Template("Templates/Shop/VideoTile")->Get<ShopVideoRewardPrefab>());
        tile.Initialize(*VardunGameContext::Instance());
        tile.SetPortion(portion, "shop_");
        tile.Click();
        if (isTold)
        {
            tile.DeInitialize();
            EXPECT_EQ(portion.OnPortionExpired.Count() + portion.OnRemainingTimeUpdate.Count(), listeners);
        }
        Engine::Destroy(&tile.Owner());
        Game.Pass(7.0);
        EXPECT_EQ(Gems().Value(), gems + 5);
    }
    Playing::PassTime(Game, Engine::TimeSpan::FromHours(4));
    Game.Pass(1.1);
    EXPECT_TRUE(portion.Expired());
}

}
}
