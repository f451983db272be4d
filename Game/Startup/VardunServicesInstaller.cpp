#include "Game/Startup/VardunServicesInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Analytics/AnalyticsService.h"
#include "Game/Analytics/GameStatsTrackingService.h"
#include "Game/Arena/BattleProgressService.h"
#include "Game/Player/GameSessionService.h"
#include "Game/Player/PlayerSettingsService.h"
#include "Game/Promotion/VardunCrossPromoService.h"
#include "Game/Promotion/VardunRateUsService.h"
#include "Game/Rewards/OfferWallRewardService.h"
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
ENGINE_TYPE(VardunServicesInstaller);

void VardunServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<GameStateDataService>(context, std::make_unique<Orlamet::BasicDataStorage<GameStateData>>("GameStateData"));
    Install<TutorialService>(context);
    Install<CommandService>(context);
    Install<BattleProgressService>(context);
    Install<VardunRateUsService>(context);
    Install<Orlamet::EngineRandomService>(context);
    Install<VersionUpdateService>(context);
    Install<PlayerSettingsService>(context);
    Install<GameSessionService>(context);
    Install<GameStatsTrackingService>(context);
    Install<OfferWallRewardService>(context);
    Install<ScreenHolderLocator>(context);
    Install<AnalyticsService>(context);
    Install<VardunCrossPromoService>(context);
    for (const Orlamet::AnyObject& service : ServicesAmong(ScriptableServices))
        context.DependencyManager().Register(service);
}

}
