#include <boost/core/demangle.hpp>
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"
#include "Game/Economy/Offers/SpecialOffersInstaller.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Game/Map/Walking/PlayerMapMovementPointsService.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Game/Progress/Events/TimedEventsInstaller.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/ServiceContext.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using testing::ElementsAre;

namespace
{

/// The real game with all its services.
class ServicesTest : public testing::Test
{
protected:
    ServicesTest()
    {
        Game.Start();
        Game.ArriveHome();
    }

    template <class T>
    static T& Get()
    {
        return *VardunGameContext::Instance()->ServiceLocator().Get<T>();
    }
    static const CurrencySettings& Currencies() { return SettingsManager::CurrencySettings(); }

    Driver Game;
};

}

TEST_F(ServicesTest, AreThereInTheirOrder)
{
    std::string services;
    for (const Orlamet::IService* service : VardunGameContext::Instance()->ServiceLocator().GetAll<Orlamet::IService>())
    {
        const std::string name = boost::core::demangle(typeid(*service).name());
        services += name.substr(name.rfind(':') + 1) + " ";
    }
    EXPECT_THAT(services,
                testing::StartsWith(
                    "VardunRemoteConfigService "
                    "FirebaseService PersistenceManager SavePoint DeliveryService "
                    "DebugTimeService VardunTimeComponentsManager "
                    "MapDataManager MapService MapGateService Storyteller DungeonService MapPromotionService "
                    // most of them
                    "GameStateDataService TutorialService CommandService BattleProgressService BattleService "
                    "VardunRateUsService MiniNotificationService LocalNotificationService UnitsHealthTimersSystem "
                    "EngineInputService UserGiftsService EngineRandomService VersionUpdateService "
                    "CurrenciesProcessingService NotificationsProcessingService PlayerSettingsService "
                    "PlayerLeaderboardService GameSessionService GameStatsTrackingService "
                    "EnginePersistentDataPathProvider OfferWallRewardService ScreenHolderLocator "
                    "ArmyAutoHealService GameplayRewardService HeroCardsService ChallengesService "
                    "DollarConversionService PlayerDatabaseIsNewCardResolver SerializedRewardFactoryService "
                    "OwedRewardsService VardunRewardService RewardAmountServiceFactory VideoRewardsManager "
                    "PlayerMapMovementPointsService FirebaseService AdsService AnalyticsService "
                    "VardunCrossPromoService ScriptableConfiguration RewardPrefabService OpponentsChooserFactory "
                    "UnitCardsRepositoryService UnitCardsPlayerDatabaseService VardunCardUnitService "
                    "SpellCardsRepositoryScriptableService SpellCardsPlayerDatabaseService VardunSpellCardService "
                    "PlayerSetupFactory ShopCardOffersManager ShopCardOfferManagerInstaller "
                    // the player
                    "PlayerDataService PlayerDetailsService PlayerArmyService PlayerVardunService "
                    "PlayerSpellBookService PlayerAccountService "
                    "DefaultSignInService FacebookService AppleSignInService "
                    "VardunChestSlotsService "
                    "StandardPurchaser VardunShopDataService PurchaseTierService VardunSpecialOffersAggregator "
                    "TimedEventsSystem ShopCardOffersManager ShopCardOffersManager "
                    "VardunQuestSystemService "
                    "AdEventRequest EventAggregator "));
}

TEST_F(ServicesTest, CurrenciesReachThoseWhomTheyConcern)
{
    std::string changes;
    Messages::Subscribe(ChannelId::CURRENCY_CHANGE, [&](const CurrencyChange& change) {
        changes += change.Currency->Name() + std::to_string(change.Value) + " ";
    });
    Messages::Subscribe(ChannelId::CURRENCY_CHANGE_UI,
                        [&](const CurrencyChange&, const glm::vec3&) { changes += "shown "; });
    const GameCurrency& gold = *Currencies().Gold;
    gold.SetValue(gold.Value() - 50);
    gold.SetValue(gold.Value() + 20);
    EXPECT_EQ(changes, "Gold-50 shown Gold20 ");

    const auto& player = Get<IPlayerDetails>();
    Currencies().Score->SetValue(30);
    Currencies().Experience->SetValue(7);
    EXPECT_EQ(player.Score(), 30);
    EXPECT_EQ(player.Experience(), 7);
    Currencies().Score->SetValue(-10);
    EXPECT_EQ(player.Score(), 0) << "nobody has fewer trophies than none";
}

TEST_F(ServicesTest, MovementPointsComeBack)
{
    auto& points = Get<IPlayerMapMovementPointsService>();
    auto& clock = dynamic_cast<DebugTimeService&>(Get<Orlamet::ITimeService>());
    const GameCurrency& currency = points.GetMapMovementPointsID();
    const GameCurrency& gems = *Currencies().Gems;
    const auto pass = [&](int seconds) {
        clock.AddTime(TimeSpan(0, 0, seconds));
        Game.Step();
        return currency.Value();
    };
    EXPECT_EQ(pass(2000), 200) << "nobody has more than all";
    currency.SetValue(10);
    EXPECT_EQ(pass(0), 60) << "he was full for long enough";
    EXPECT_EQ(pass(1790), 60);
    EXPECT_EQ(pass(20), 110);
    Frames::Pause(true);
    clock.AddTime(TimeSpan(0, 0, 3 * 1800 + 900));
    Frames::Pause(false);
    EXPECT_EQ(currency.Value(), 200) << "for the time in the background, too, but not more than all";
    EXPECT_NEAR(points.GetRemainingSecondsToNextMapMovementPoints(), 900.0f, 5.0f);

    gems.SetValue(29);
    for (int refill = 0; refill < 3; refill++)
        points.MapMovementPointsRefill(false);
    EXPECT_EQ(gems.Value(), 29 - 5 - 10) << "the third costs 15";
    EXPECT_EQ(currency.Value(), 300);
    clock.AddTime(TimeSpan(1, 0, 0, 0));
    EXPECT_EQ(points.GetMovementRefillCost(false).Gems, 5) << "a new day";

    auto& ads = dynamic_cast<AdEventRequest&>(Get<IAdEventRequest>());
    ads.ShowReardedVideoEventHandler.Add(
        [](const RewardedEventRequestParams& request) { request.OnRewardCallback(true); });
    points.MapMovementPointsRefill_Ads();
    points.MapMovementPointsRefill_Ads();
    EXPECT_EQ(currency.Value(), 350) << "one video at a time";
    gems.SetValue(59);
    points.BulkMapMovementPointsRefill();
    points.BulkMapMovementPointsRefill();
    EXPECT_EQ(currency.Value(), 550);
    EXPECT_EQ(gems.Value(), 29) << "three times the second price";

    currency.SetValue(100);
    clock.AddTime(TimeSpan(-365, 0, 0, 0));
    Game.Step();
    EXPECT_LE(points.GetAdCooldownRemaining(), 600) << "the clock was set back";
    const int before = currency.Value();
    EXPECT_EQ(pass(1801), before + 50);

    const_cast<MapMovementPointsSettings&>(SettingsManager::MapMovementSettings()).MapMovementPointsRefillTime = {};
    currency.SetValue(0);
    Frames::Pause(true);
    clock.AddTime(TimeSpan(3650, 0, 0, 0));
    Frames::Pause(false);
    EXPECT_EQ(currency.Value(), 200) << "an interval of nothing counts as a second";
}

TEST_F(ServicesTest, BadgesCountWhatIsNew)
{
    const auto& types = *Content::Load<MiniNotificationTypes>("Settings/Notifications");
    auto& badges = Get<IMiniNotificationsService>();
    const auto count = [&](const MiniNotificationType* type) {
        const MiniNotification* badge = badges.GetNotification(*type);
        return badge ? badge->Count : -1;
    };
    std::vector<int> told;
    badges.OnNotificationChange.Add([&](const MiniNotification& badge) { told.push_back(badge.Count); });
    for (const bool isNew : {true, false, true})
        Messages::Publish(ChannelId::Cards::PLAYER_CARD_CHANGED, {1, CardType::Spell, isNew});
    for (const int places : {2, -1})
        Messages::Publish(ChannelId::Leaderboard::POSITION_CHANGED, places);
    EXPECT_EQ(count(types.SpellCardMiniNotification), 2);
    EXPECT_EQ(count(types.UnitCardMiniNotification), 1) << "the card that he began with";
    EXPECT_EQ(count(types.LeaderboardNotification), 1);

    told.clear();
    badges.SetNotification(*types.ShopMiniNotification, 0);
    badges.SetNotification(*types.ShopMiniNotification, 3);
    badges.SetNotification(*types.ShopMiniNotification, 3);
    badges.RemoveNotification(*types.ShopMiniNotification, 5);
    badges.RemoveNotification(*types.ShopMiniNotification, -5);
    badges.AddNotification(*types.ShopMiniNotification, -2);
    badges.ClearNotifications(*types.ShopMiniNotification);
    EXPECT_THAT(told, ElementsAre(3, 0, -2, 0));
    EXPECT_EQ(count(types.ShopMiniNotification), -1);
}

TEST_F(ServicesTest, PlayersAreNotAskedForTheirOpinionTooOften)
{
    auto& rateUs = Get<IVardunRateUsService>();
    EXPECT_TRUE(rateUs.ShouldShow());
    EXPECT_FALSE(rateUs.CooldownExpired()) << "he has only just begun";
    Time::SetScale(700.0f);
    Game.Pass(1.0);
    Time::SetScale(1.0f);
    EXPECT_TRUE(rateUs.CooldownExpired());
    rateUs.Show();
    EXPECT_FALSE(rateUs.ShouldShow() || rateUs.CooldownExpired());
}

TEST_F(ServicesTest, TheCanvasesMakeRoomForABanner)
{
    for (const float height : {120.0f, 0.0f})
    {
        Messages::Publish(ChannelId::Ads::BANNER_VIEW_CHANGED, height);
        for (const char* canvas : {"ScreensCanvas", "BattleCanvas"})
            EXPECT_NEAR(Scenes::AtPath(canvas)->GetPlace().LocalPosition().y, height / 2.0f, 0.01f) << canvas;
    }
}

TEST_F(ServicesTest, TapsAreNoDrags)
{
    std::vector<bool> taps;
    Get<IInputService>().OnClick.Add([&](const PointerData& tap) { taps.push_back(tap.IsOverUI); });
    Game.Drag("TopBar/Settings", {-200.0f, -200.0f});
    Game.Tap("TopBar/Settings");
    EXPECT_THAT(taps, ElementsAre(true));
}

namespace
{

class ModeWithOffers final : public TimedEventGameModeDefinition, public ISpecialOfferEventGameMode
{
public:
    const TimedEventSpecialOfferSettings* SpecialOffersSetup() const override { return &m_Offers; }
    std::unique_ptr<IEventGame> GetEventGame() const override { return nullptr; }

private:
    TimedEventSpecialOfferSettings m_Offers;

    BOOST_DESCRIBE_CLASS(ModeWithOffers, (TimedEventGameModeDefinition), (), (), ())
};
ENGINE_TYPE(ModeWithOffers);

/// The installers of a scene with shops.
class ShopsTest : public testing::Test
{
protected:
    ShopsTest()
    {
        Scenes::Add("Shops").Forget();
        Game.Step();
    }

    template <class T>
    T& Install()
    {
        T& installer = *Scenes::First<T>();
        installer.RegisterServices(Context);
        return installer;
    }

    Driver Game;
    ServiceContext Context;
};

}

TEST_F(ShopsTest, EventsBringTheirOffers)
{
    Install<SpecialOffersInstaller>();
    Install<TimedEventsInstaller>();
    const auto& offers =
        dynamic_cast<VardunSpecialOffersAggregator&>(*Context.Services.Get<ISpecialOffersAggregator>());
    std::string order;
    for (const SpecialOfferSystem& system : offers.OfferSystems())
        if (const auto* ofEvent = dynamic_cast<const TimedEventSpecialOfferSettings*>(system.Settings))
            order += "event " + std::to_string(ofEvent->Event()->Id());
        else
        {
            const auto* asset = dynamic_cast<const Engine::Asset*>(system.Settings);
            order += asset ? asset->Name() + " " : "dungeons ";
        }
    EXPECT_EQ(order, "VictorsShare Stall WithThanks dungeons Hamper RecruitsKit NewBanner OldFriends FridayKeys "
                     "Supplies event 8");
    EXPECT_NE(Context.Services.Get<IShopCardOffersService>("ShopCardOffers"), nullptr);
}
