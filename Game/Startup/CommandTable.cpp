#include "Game/Startup/CommandTable.h"

#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/CommandCategories.h"
#include "Game/Core/Conditions/ConditionTopScreenView.h"
#include "Game/Core/Conditions/DateConditions.h"
#include "Game/Core/Conditions/StateConditions.h"
#include "Game/Core/Conditions/TutorialConditions.h"
#include "Game/Economy/Offers/HaveActiveSpecialOffer.h"
#include "Game/Economy/Offers/Screens/ShopSpecialOfferCommand.h"
#include "Game/Economy/Rewards/Commands/RewardsGainCommand.h"
#include "Game/Economy/Rewards/Commands/SeasonalRewardCommands.h"
#include "Game/Economy/Rewards/Commands/ShowCrossPromoRewardPopupCommand.h"
#include "Game/Economy/Rewards/Gifts/CheckOfferWallCreditsCommand.h"
#include "Game/Economy/Rewards/RewardConditions.h"
#include "Game/Economy/Shop/Screens/OfferwallRewardPopup.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Home/Settings/SignInInfoPopup.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/MapConditions.h"
#include "Game/Map/Story/TellStoryCommand.h"
#include "Game/Online/Ads/ShowInterstitialCommand.h"
#include "Game/Online/Cloud/HavePreviousSignInInfo.h"
#include "Game/Online/Cloud/Screens/ShowPendingClearCommand.h"
#include "Game/Online/Cloud/Screens/ShowSaveDamageCommand.h"
#include "Game/Online/Promotion/PromotionConditions.h"
#include "Game/Online/Promotion/Screens/PromotionCommands.h"
#include "Game/Progress/Arena/ArenaConditions.h"
#include "Game/Startup/Updates/AppWasUpdated.h"
#include "Game/Startup/Updates/ProfileRepairCommands.h"
#include "Game/Startup/Updates/ShowMigrationTo200RewardPopupCommand.h"

namespace Vardun
{

namespace
{

using enum CommandCategories;
using Moments = std::vector<CommandCategories>;

template <class TCommand, class... Arguments>
std::shared_ptr<Orlamet::Command> Run(Arguments&&... arguments)
{
    return std::make_shared<TCommand>(std::forward<Arguments>(arguments)...);
}

template <class TCondition, class... Arguments>
std::shared_ptr<Orlamet::Condition> If(Arguments&&... arguments)
{
    return std::make_shared<TCondition>(std::forward<Arguments>(arguments)...);
}

template <class... Conditions>
std::shared_ptr<Orlamet::Condition> AllOf(Conditions... conditions)
{
    return If<Orlamet::ANDCondition>(std::move(conditions)...);
}

template <class... Conditions>
std::shared_ptr<Orlamet::Condition> AnyOf(Conditions... conditions)
{
    return If<Orlamet::ORCondition>(std::move(conditions)...);
}

template <class TCommand, class TSeason>
std::shared_ptr<Orlamet::Command> SeasonalGift(const std::string& key, const RewardsAcquiredProvider& rewards)
{
    return Run<TCommand>(key, 5, Moments{EnterMainScreen, ApplicationStarted},
                         AllOf(If<EntryTutorialCompleted>(true), If<TSeason>(), If<RewardNotClaimed>(key),
                               If<AllRewardsAreShown>(rewards), ConditionTopScreenView::Is<BattleScreen>()));
}

}

CommandTable::Rows CommandTable::GetBasicCommands() const
{
    Rows rows;

    // A damaged save, and the profile that was signed in before.
    rows.push_back(Run<ShowSaveDamageCommand>(3000, Moments{PreApplicationStart}));
    rows.push_back(Run<ShowPendingClearCommand>(2990, Moments{PreApplicationStart}));
    rows.push_back(Run<ShowScreenCommand<SignInInfoPopup>>(SignInInfoPopup::ID, ScreenWait::Hide, 2000,
                                                           Moments{PreApplicationStart}, If<HavePreviousSignInInfo>()));

    // Profiles of older versions.
    if (!Beginning::IsSkipped)
    {
        rows.push_back(Run<FixTutorialDataForExistingProfileCommand>(1100, Moments{PreApplicationStart}));
        rows.push_back(Run<TutorialFallbackCommand>(
            1200, Moments{PreApplicationStart},
            AnyOf(If<TutorialCompletedCondition>(Beginning::Tutorial, true), If<MinimalBattlesWonCondition>(1),
                  If<MapRankReached>(1), If<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, 1))));
        rows.push_back(
            Run<VardunNewTutorialMigrationUpdateCommand>(1500, Moments{PreApplicationStart}, If<AppWasUpdated>(170)));
    }
    rows.push_back(Run<ShowMigrationTo200RewardPopupCommand>(
        1100, Moments{PreApplicationStart}, If<TutorialCompletedCondition>("MapIntroRampart1", false)));

    // What the player has just got.
    rows.push_back(Run<ShowRewardsGainCommand>(
        1100, Moments{RewardAcquired, EnterMainScreen, EnterMapScreen, EnterCardScreen},
        AllOf(If<HasRewardsToProcess>(Rewards), ConditionTopScreenView::IsNot<CombatFinishedPopup>()), Rewards));

    // What is said on a map: before any lesson, and never between a reward and the player.
    rows.push_back(Run<TellStoryCommand>(
        500, Moments{EnterMapScreen, MapObjectExhausted},
        AllOf(If<HasStoryToTell>(), If<AllRewardsAreShown>(Rewards), ConditionTopScreenView::Is<MapScreen>())));

    // Special offers and the plea for a rating.
    rows.push_back(Run<ShopSpecialOfferCommand>(50, Moments{EnterMainScreen},
                                                AllOf(If<HaveActiveSpecialOffer>(true), If<AllRewardsAreShown>(Rewards),
                                                      ConditionTopScreenView::Is<BattleScreen>()),
                                                true)
                       ->WithDisposeCondition(If<HaveActiveSpecialOffer>(false)));
    rows.push_back(Run<ShowRateUsPopupCommand>(
        20, Moments{EnterMainScreen, EnterMapScreen},
        AllOf(If<ShouldShowRateUs>(), If<BattlesWonCondition>(std::vector{15, 25, 50, 100, 150, 200, 300, 400, 500}),
              ConditionTopScreenView::Is<BattleScreen, MapScreen>())));

    // Advertisements, other games and the offerwall.
    rows.push_back(Run<ShowCrossPromoOfferCommand>(92, Moments{EnterMainScreen, ApplicationStarted},
                                                   AllOf(If<EntryTutorialCompleted>(true),
                                                         ConditionTopScreenView::Is<BattleScreen, MapScreen>(),
                                                         If<IsCrossPromoAvailable>())));
    rows.push_back(Run<ShowCrossPromoRewardPopupCommand>(
        94, Moments{EnterMainScreen, ApplicationStarted, RewardAcquired},
        AllOf(If<EntryTutorialCompleted>(true), ConditionTopScreenView::Is<BattleScreen, MapScreen>(),
              If<IsCrossPromoInstalled>())));
    if (const RemoteInterstitials& ads = Orlamet::Require<IVardunRemoteConfigService>(Services).Config().Interstitials;
        ads.Enabled)
    {
        rows.push_back(Run<ShowInterstitialCommand>(20, Moments{BattleFinished},
                                                    AllOf(If<MinimalBattlesWonCondition>(ads.FightMinFights),
                                                          If<MinimalSessionTimeCondition>(ads.FightMinSessionTime)))
                           ->WithIsRepeatable(true));
        rows.push_back(Run<ShowInterstitialCommand>(
                           20, Moments{EnterMainScreen, EnterMapScreen, EnterCardScreen},
                           AllOf(If<EntryTutorialCompleted>(true), If<MinimalBattlesWonCondition>(ads.MenuMinFights),
                                 If<MinimalSessionTimeCondition>(ads.MenuMinSessionTime),
                                 If<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, ads.MenuMinArena)))
                           ->WithIsRepeatable(true));
    }
    rows.push_back(Run<CheckOfferWallCreditsCommand>(
                       95, Moments{EnterMainScreen, EnterMapScreen},
                       AllOf(If<EntryTutorialCompleted>(true), ConditionTopScreenView::Is<BattleScreen, MapScreen>()))
                       ->WithIsRepeatable(true));
    rows.push_back(
        Run<ShowOfferWallRewardPopupCommand>(20, Moments{EnterMainScreen},
                                             AllOf(If<EntryTutorialCompleted>(true), If<ShouldShowOfferwallCredits>(),
                                                   ConditionTopScreenView::Is<BattleScreen>())));

    // The gifts of the season.
    const Engine::DateTime now = Orlamet::Require<Orlamet::ITimeService>(Services).Now();
    rows.push_back(SeasonalGift<ShowChristmasRewardPopupCommand, IsChristmasWeek>(
        ShowChristmasRewardPopupCommand::ChristmasRewardKey(now.Year()), Rewards));
    rows.push_back(SeasonalGift<ShowNewYearRewardPopupCommand, IsNewYearWeek>(
        ShowNewYearRewardPopupCommand::NewYearRewardKey(now.AddDays(180).Year()), Rewards)); // of the nearest January

    return rows;
}

}
