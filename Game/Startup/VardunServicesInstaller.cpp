#include "Game/Startup/VardunServicesInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Ads/AdsService.h"
#include "Game/Analytics/AnalyticsService.h"
#include "Game/Analytics/AppsFlyerSettings.h"
#include "Game/Analytics/GameStatsTrackingService.h"
#include "Game/Arena/BattleProgressService.h"
#include "Game/Arena/PlayerLeaderboardService.h"
#include "Game/Arena/PlayerLeaderboardSettings.h"
#include "Game/Battle/BattleService.h"
#include "Game/Challenges/ChallengesService.h"
#include "Game/Cloud/FirebaseBoothstrap.h"
#include "Game/Currencies/CurrenciesProcessingService.h"
#include "Game/Heroes/HeroCardsService.h"
#include "Game/Map/EngineInputService.h"
#include "Game/Map/EnginePersistentDataPathProvider.h"
#include "Game/Map/PlayerMapMovementPointsService.h"
#include "Game/Notifications/LocalNotificationService.h"
#include "Game/Notifications/MiniNotificationService.h"
#include "Game/Notifications/MiniNotificationTypes.h"
#include "Game/Notifications/NotificationsProcessingService.h"
#include "Game/Player/GameSessionService.h"
#include "Game/Player/PlayerSettingsService.h"
#include "Game/Promotion/VardunCrossPromoService.h"
#include "Game/Promotion/VardunRateUsService.h"
#include "Game/Rewards/OfferWallRewardService.h"
#include "Game/Rewards/RewardServices.h"
#include "Game/Rewards/UserGiftsSettings.h"
#include "Game/Saving/GameStateDataService.h"
#include "Game/Screens/IScreenHolderLocator.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/Scenes/ScriptableBoothstrapSceneRoot.h"
#include "Game/Tutorials/TutorialService.h"
#include "Game/Updates/VersionUpdateService.h"
#include "Packages/Utilities/Random/EngineRandom.h"

namespace Vardun
{

ENGINE_TYPE(ServiceInstaller);
ENGINE_TYPE(UserGiftsSettings);
ENGINE_TYPE(VardunServicesInstaller);

void VardunServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(RateUsSettings);
    Orlamet::Guard::ThrowIfNull(UserGiftsSettings);
    Orlamet::Guard::ThrowIfNull(MiniNotificationsTypeSettings);
    Orlamet::Guard::ThrowIfNull(LeaderboardSettings);
    Orlamet::Guard::ThrowIfNull(AppsFlyerSettings);
    using Orlamet::BasicDataStorage;

    Install<GameStateDataService>(context, std::make_unique<BasicDataStorage<GameStateData>>("GameStateData"));
    Install<TutorialService>(context);
    Install<CommandService>(context);
    Install<BattleProgressService>(context);
    Install<BattleService>(context);
    Install<VardunRateUsService>(context, *RateUsSettings);
    Install<MiniNotificationService>(context);
    Install<LocalNotificationService>(context);
    Install<UnitsHealthTimersSystem>(context);
    Install<EngineInputService>(context);
    Install<UserGiftsService>(context, *UserGiftsSettings);
    Install<Orlamet::EngineRandomService>(context);
    Install<VersionUpdateService>(context);
    Install<CurrenciesProcessingService>(context);
    Install<NotificationsProcessingService>(context, *MiniNotificationsTypeSettings);
    Install<PlayerSettingsService>(context);
    Install<PlayerLeaderboardService>(context, *LeaderboardSettings);
    Install<GameSessionService>(context);
    Install<GameStatsTrackingService>(context);
    Install<EnginePersistentDataPathProvider>(context);
    Install<OfferWallRewardService>(context);
    Install<ScreenHolderLocator>(context);
    Install<ArmyAutoHealService>(context);
    Install<GameplayRewardService>(context);
    Install<HeroCardsService>(context);
    Install<ChallengesService>(context);
    Install<DollarConversionService>(context);
    Install<PlayerDatabaseIsNewCardResolver>(context);
    Install<SerializedRewardFactoryService>(context);
    Install<PlayerMapMovementPointsService>(
        context, std::make_unique<PlayerMapMovementPointsService::Storage>("PlayerMapMovementPoints"));
    context.DependencyManager().Register(&FirebaseBoothstrap::Instance()->FirebasePersistentService());
    context.DependencyManager().Register(AdsService::Instance());
    Install<AnalyticsService>(context, *AppsFlyerSettings);
    Install<VardunCrossPromoService>(context);
    for (const Orlamet::AnyObject& service : ServicesAmong(ScriptableServices))
        context.DependencyManager().Register(service);
    m_CardOffers.RegisterServices(context);
}

}
