/*
 * Registers the game's services with the context in a fixed order: those installed by type, a few
 * objects that exist already, those from the list of scriptable services, and at the end those of
 * the card offers. The settings are checked before the first service is installed, so a missing
 * one stops the start before this installer has registered anything. Lookups between services
 * belong in their initialisation, which begins after the registration is over.
 */
#include "Game/Startup/VardunServicesInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Analytics/AnalyticsService.h"
#include "Game/Analytics/Backends/AppsFlyerSettings.h"
#include "Game/Analytics/Statistics/GameStatsTrackingService.h"
#include "Game/Battle/Screens/Road/BattleService.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Core/Saving/GameStateDataService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Rewards/Gifts/GameplayRewardService.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsSettings.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/VardunRewardService.h"
#include "Game/Economy/Rewards/Worth/DollarConversionService.h"
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"
#include "Game/Home/Notifications/NotificationsProcessingService.h"
#include "Game/Map/State/EnginePersistentDataPathProvider.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Game/Map/Walking/PlayerMapMovementPointsService.h"
#include "Game/Online/Ads/AdsService.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Player/Account/CurrenciesProcessingService.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Game/Player/Healing/UnitsHealthTimersSystem.h"
#include "Game/Player/Settings/GameSessionService.h"
#include "Game/Player/Settings/PlayerSettingsService.h"
#include "Game/Progress/Arena/BattleProgressService.h"
#include "Game/Progress/Challenges/ChallengesService.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Game/Progress/League/PlayerLeaderboardSettings.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/Scenes/ScriptableBoothstrapSceneRoot.h"
#include "Game/Startup/Updates/VersionUpdateService.h"
#include "Game/Tutorials/TutorialService.h"
#include "Packages/Utilities/Random/EngineRandom.h"

namespace Vardun
{

ENGINE_TYPE(ServiceInstaller);
ENGINE_TYPE(VardunServicesInstaller);

// Called from the context's StartServices. The remote configuration is already registered by then,
// but other installers and the scene roots may still have theirs to add.
void VardunServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    // These five are dereferenced below. A missing one throws here, and the exception goes up to
    // the context's Start, which shows the failure.
    Orlamet::Guard::ThrowIfNull(RateUsSettings);
    Orlamet::Guard::ThrowIfNull(UserGiftsSettings);
    Orlamet::Guard::ThrowIfNull(MiniNotificationsTypeSettings);
    Orlamet::Guard::ThrowIfNull(LeaderboardSettings);
    Orlamet::Guard::ThrowIfNull(AppsFlyerSettings);
    using Orlamet::BasicDataStorage;

    // The service takes ownership of the storage, which is told apart from the others by its name.
    Install<GameStateDataService>(context, std::make_unique<BasicDataStorage<GameStateData>>("GameStateData"));
    // Once registration is over, the context looks up an ITutorialManager, an
    // IBattleProgressService, an ICommandService and an IScreenHolderLocator, and its guards stop
    // the start if one of them is missing.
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
    // Stands before the GameSessionService although it needs the session's number at its start.
    // Its priority of -2 puts it later, not its place in this list.
    Install<VersionUpdateService>(context);
    Install<CurrenciesProcessingService>(context);
    Install<NotificationsProcessingService>(context, *MiniNotificationsTypeSettings);
    Install<PlayerSettingsService>(context);
    Install<PlayerLeaderboardService>(context, *LeaderboardSettings);
    // VersionUpdateService throws in its Initialize if no IGameSessionService can be found.
    Install<GameSessionService>(context);
    Install<GameStatsTrackingService>(context);
    Install<EnginePersistentDataPathProvider>(context);
    Install<OfferWallRewardService>(context);
    Install<ScreenHolderLocator>(context);
    // The storage type is the service's own, so the two change together; the name must differ from
    // those of the other storages.
    Install<ArmyAutoHealService>(context, std::make_unique<ArmyAutoHealService::Storage>("AutoHeal"));
    Install<GameplayRewardService>(context);
    Install<HeroCardsService>(context);
    Install<ChallengesService>(context);
    Install<DollarConversionService>(context);
    Install<PlayerDatabaseIsNewCardResolver>(context);
    Install<SerializedRewardFactoryService>(context);
    Install<OwedRewardsService>(context);
    Install<VardunRewardService>(context);
    Install<RewardAmountServiceFactory>(context);
    Install<VideoRewardsManager>(context);
    // Takes over a storage of its own too, like the healing service above.
    Install<PlayerMapMovementPointsService>(
        context, std::make_unique<PlayerMapMovementPointsService::Storage>("PlayerMapMovementPoints"));
    // This object and the ads service are reached through their own Instance and exist already, so
    // they are only registered, not made here. The context has awaited the bootstrap's
    // InitializeAsync before it registers services.
    context.DependencyManager().Register(&FirebaseBoothstrap::Instance()->FirebasePersistentService());
    context.DependencyManager().Register(AdsService::Instance());
    Install<AnalyticsService>(context, *AppsFlyerSettings);
    // The detector is handed over with the service, which owns it from then on.
    Install<VardunCrossPromoService>(context, std::make_unique<Orlamet::AndroidAppDetector>());
    // These come from a list of objects rather than from types named in the code, so ServicesAmong
    // first picks out those to register.
    for (const Orlamet::AnyObject& service : ServicesAmong(ScriptableServices))
        context.DependencyManager().Register(service);
    // The card offers register their own services and come last, after everything above is in
    // place.
    m_CardOffers.RegisterServices(context);
}

}
