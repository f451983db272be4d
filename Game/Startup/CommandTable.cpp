/*
 * Builds the commands that CommandService registers, each with a priority, the moments at which it
 * is tried and a condition. GetBasicCommands gives the rows that stand from the start, and the Of
 * methods give one row for something that has just happened. Small helpers make the rows: Run and
 * If create the objects, AllOf and AnyOf join conditions, and Wait adds the moments of rest and
 * makes the command blocking. Conditions are objects that are asked later, but the clock, the
 * advertisement settings and Beginning::IsSkipped are read while the rows are built.
 */
#include "Game/Startup/CommandTable.h"

#include "Game/Battle/Screens/Road/IsInBattle.h"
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
#include "Game/Economy/Shop/Screens/ShowCurrencyScreenCommand.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Home/Settings/SignInInfoPopup.h"
#include "Game/Map/Dungeons/FinishCommands.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/MapConditions.h"
#include "Game/Map/Story/TellStoryCommand.h"
#include "Game/Online/Ads/ShowInterstitialCommand.h"
#include "Game/Online/Cloud/HavePreviousSignInInfo.h"
#include "Game/Online/Cloud/Screens/ChooseGameCommand.h"
#include "Game/Online/Cloud/Screens/ShowPendingClearCommand.h"
#include "Game/Online/Cloud/Screens/ShowSaveDamageCommand.h"
#include "Game/Online/Promotion/PromotionConditions.h"
#include "Game/Online/Promotion/Screens/PromotionCommands.h"
#include "Game/Progress/Arena/ArenaConditions.h"
#include "Game/Progress/Arena/Screens/ProgressPopupCommands.h"
#include "Game/Progress/Events/Screens/ShowTimedEventPopupCommand.h"
#include "Game/Startup/Updates/AppWasUpdated.h"
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"
#include "Game/Startup/Updates/ProfileRepairCommands.h"
#include "Game/Startup/Updates/ShowMigrationTo200RewardPopupCommand.h"

namespace Vardun
{

namespace
{

using enum CommandCategories;
using Moments = std::vector<CommandCategories>;

// Passes its arguments on to the constructor, so their order in a row is that of the command's own
// constructor. The result is the base type, which lets rows of different commands share one list.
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

// Takes the conditions by value, so a named one can be used again: isHomeOrMap is a single object
// that several rows share.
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

/// Or the player is offered what he is just paying for.
class IsBuyingNothing final : public ServiceCondition<IPurchaser>
{
public:
    // Asked anew at each check, so an offer held back by a purchase can come once that has ended.
    bool IsTrue() override { return !Service().IsPurchaseInProgress(); }
};

// Lets rewards be shown on every screen outside a battle. Without a screen holder there can be no
// battle, so the condition holds then, too.
class IsOutOfBattle final : public ServiceCondition<IScreenHolderLocator>
{
public:
    bool IsTrue() override
    {
        const auto screens = Service().GetScreenHolder();
        return !screens || !IsInBattle(*screens);
    }
};

/// What waits for the player comes when he is at rest. He may have come to it at any of these moments, and each may be
/// taken by something else: who waits names them all, and those at which it has come about.
Moments AtRestOr(Moments cause)
{
    // {RewardAcquired} becomes RewardAcquired, ApplicationStarted, EnterMainScreen,
    // EnterMapScreen, and an empty cause leaves just the last three. Duplicates are not removed,
    // so a cause should not name one of these itself.
    cause.insert(cause.end(), {ApplicationStarted, EnterMainScreen, EnterMapScreen});
    return cause;
}

/// When it has ended, all that waits is looked through anew: what matters most comes next, also if it came last.
std::shared_ptr<Orlamet::Command> InTurn(std::shared_ptr<Orlamet::Command> command)
{
    // Changes the command that was passed in and returns the same pointer, so it can be wrapped
    // around any Run.
    command->Blocking = true;
    return command;
}

/// A popup that waits for the player.
template <class TCommand, class... Arguments>
std::shared_ptr<Orlamet::Command> Wait(int priority, Moments cause, std::shared_ptr<Orlamet::Condition> condition,
                                       Arguments&&... arguments)
{
    // A command used with Wait needs a constructor that takes priority, moments and condition in
    // this order, and then its own arguments.
    return InTurn(Run<TCommand>(priority, AtRestOr(std::move(cause)), std::move(condition),
                                std::forward<Arguments>(arguments)...));
}

}

// For popups that a map on top should hold back. While a reward is still unshown they wait as
// well.
std::shared_ptr<Orlamet::Condition> CommandTable::AtHome() const
{
    return AllOf(ConditionTopScreenView::Is<BattleScreen>(), If<AllRewardsAreShown>(Rewards));
}

// Like AtHome, but a map on top will do, for what the player may be told there.
std::shared_ptr<Orlamet::Condition> CommandTable::AtRest() const
{
    return AllOf(ConditionTopScreenView::Is<BattleScreen, MapScreen>(), If<AllRewardsAreShown>(Rewards));
}

// Called once, while the commands are initialised. What is decided here by a plain if, and not by
// a condition, stays that way until the table is asked again.
CommandTable::Rows CommandTable::GetBasicCommands() const
{
    Rows rows;

    // Profiles of older versions, before anything else.
    if (!Beginning::IsSkipped)
    {
        // These rows wait for PreApplicationStart alone, which GameStarted processes once, ahead
        // of ApplicationStarted. At a later moment they would not be tried.
        rows.push_back(Run<FixTutorialDataForExistingProfileCommand>(1100, Moments{PreApplicationStart}));
        // Any one sign of an earlier game is enough. A profile with one battle won qualifies even
        // if it has no map rank and is still in arena 0.
        rows.push_back(Run<TutorialFallbackCommand>(
            1200, Moments{PreApplicationStart},
            AnyOf(If<TutorialCompletedCondition>(Beginning::Tutorial, true), If<MinimalBattlesWonCondition>(1),
                  If<MapRankReached>(1), If<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, 1))));
        rows.push_back(
            Run<VardunNewTutorialMigrationUpdateCommand>(1500, Moments{PreApplicationStart}, If<AppWasUpdated>(170)));
    }

    // Whose game it is: a damaged save, and the profile that was signed in before.
    const auto isHomeOrMap = ConditionTopScreenView::Is<BattleScreen, MapScreen>();
    // Asks just for the screen and not for AtRest, so rewards that are still unshown cannot hold
    // back the news about a save.
    rows.push_back(Wait<ShowSaveDamageCommand>(3000, {}, AllOf(If<SaveWasDamaged>(), isHomeOrMap)));
    rows.push_back(Wait<ShowPendingClearCommand>(2990, {}, AllOf(If<PendingClearIsUntold>(), isHomeOrMap)));
    // At a start only: later, whoever is just signing in has such a profile, too.
    rows.push_back(Run<ShowScreenCommand<SignInInfoPopup>>(SignInInfoPopup::ID, ScreenWait::Hide, 2000,
                                                           Moments{PreApplicationStart}, If<HavePreviousSignInInfo>()));

    // What the player has got.
    rows.push_back(Wait<ShowMigrationTo200RewardPopupCommand>(
        1100, {},
        AllOf(If<HasLostOldProgress>(), If<TutorialCompletedCondition>("MapIntroRampart1", false), isHomeOrMap)));
    // AtRest would never let this row run: it demands that all rewards are shown, which is what
    // this command has to bring about. It asks only to be out of battle, so it can also come on
    // the card screen, hence that moment.
    rows.push_back(Wait<ShowRewardsGainCommand>(1100, {RewardAcquired, EnterCardScreen},
                                                AllOf(If<HasRewardsToProcess>(Rewards), If<IsOutOfBattle>()), Rewards));
    rows.push_back(Wait<ShowCrossPromoRewardPopupCommand>(
        94, {RewardAcquired}, AllOf(If<EntryTutorialCompleted>(true), AtRest(), If<IsCrossPromoInstalled>())));
    // Read once for both gifts, so their keys keep the year of this start even if the game runs on
    // past midnight.
    const Engine::DateTime now = Orlamet::Require<Orlamet::ITimeService>(Services).Now();
    rows.push_back(SeasonalGift<ShowChristmasRewardPopupCommand, IsChristmasWeek>(
        ShowChristmasRewardPopupCommand::ChristmasRewardKey(now.Year())));
    // Half a year ahead, both sides of New Year give the same key: 30 December 2024 becomes 28
    // June 2025, and 3 January 2025 becomes 2 July 2025, so both yield 2025. With the plain year
    // the keys would differ, and the gift could be had twice in one week.
    rows.push_back(SeasonalGift<ShowNewYearRewardPopupCommand, IsNewYearWeek>(
        ShowNewYearRewardPopupCommand::NewYearRewardKey(now.AddDays(180).Year()))); // of the nearest January

    // What is said on a map: before any lesson.
    rows.push_back(Run<TellStoryCommand>(
        500, Moments{EnterMapScreen, MapObjectExhausted},
        AllOf(If<HasStoryToTell>(), If<AllRewardsAreShown>(Rewards), ConditionTopScreenView::Is<MapScreen>())));

    // Special offers and the plea for a rating.
    rows.push_back(
        Run<ShopSpecialOfferCommand>(50, Moments{EnterMainScreen},
                                     AllOf(If<HaveActiveSpecialOffer>(true), AtHome(), If<IsBuyingNothing>()), true)
            ->WithDisposeCondition(If<HaveActiveSpecialOffer>(false)));
    // ApplicationStarted is left out, so the plea does not answer the start of the game itself.
    rows.push_back(Run<ShowRateUsPopupCommand>(
        20, Moments{EnterMainScreen, EnterMapScreen},
        AllOf(If<ShouldShowRateUs>(), If<BattlesWonCondition>(std::vector{15, 25, 50, 100, 150, 200, 300, 400, 500}),
              AtRest())));

    // Advertisements, other games and the offerwall.
    rows.push_back(Run<ShowCrossPromoOfferCommand>(
        92, Moments{EnterMainScreen, ApplicationStarted},
        AllOf(If<EntryTutorialCompleted>(true), AtRest(), If<IsCrossPromoAvailable>())));
    // When advertisements are switched off, the two rows are not made at all. Settings that change
    // after this call neither add nor remove them.
    if (const RemoteInterstitials& ads = Orlamet::Require<IVardunRemoteConfigService>(Services).Config().Interstitials;
        ads.Enabled)
    {
        // After a battle, with limits of its own. It is repeatable because the same moment comes
        // back many times in a session.
        rows.push_back(Run<ShowInterstitialCommand>(20, Moments{BattleFinished},
                                                    AllOf(If<MinimalBattlesWonCondition>(ads.FightMinFights),
                                                          If<MinimalSessionTimeCondition>(ads.FightMinSessionTime)))
                           ->WithIsRepeatable(true));
        // Between screens, with limits separate from those after a battle, and in addition the
        // entry tutorial and a lowest arena.
        rows.push_back(Run<ShowInterstitialCommand>(
                           20, Moments{EnterMainScreen, EnterMapScreen, EnterCardScreen},
                           AllOf(If<EntryTutorialCompleted>(true), If<MinimalBattlesWonCondition>(ads.MenuMinFights),
                                 If<MinimalSessionTimeCondition>(ads.MenuMinSessionTime),
                                 If<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, ads.MenuMinArena)))
                           ->WithIsRepeatable(true));
    }
    // The check does not wait for rewards to be shown, and a map will do for it. The popup in the
    // next row needs home and no open rewards.
    rows.push_back(Run<CheckOfferWallCreditsCommand>(
                       95, Moments{EnterMainScreen, EnterMapScreen},
                       AllOf(If<EntryTutorialCompleted>(true), ConditionTopScreenView::Is<BattleScreen, MapScreen>()))
                       ->WithIsRepeatable(true));
    rows.push_back(Run<ShowOfferWallRewardPopupCommand>(
        20, Moments{EnterMainScreen},
        AllOf(If<EntryTutorialCompleted>(true), If<ShouldShowOfferwallCredits>(), AtHome())));

    return rows;
}

// The same key goes to the command and to RewardNotClaimed; with two different keys a claimed gift
// would be offered again. Wait does not fit here, because these commands take the key before the
// priority.
template <class TCommand, class TSeason>
CommandTable::Row CommandTable::SeasonalGift(const std::string& key) const
{
    return InTurn(
        Run<TCommand>(key, 5, AtRestOr({}),
                      AllOf(If<EntryTutorialCompleted>(true), If<TSeason>(), If<RewardNotClaimed>(key), AtHome())));
}

CommandTable::Row CommandTable::Of(const AppUpdate& update) const
{
    // No cause of its own, since HandleNewVersion processes nothing: the moments of rest are what
    // brings it up.
    return Wait<ProcessUpdateVersionCommand>(1000, {}, AtRest(), update);
}

CommandTable::Row CommandTable::Of(const PlayerMovedArenaArgs& newArena) const
{
    // Home only: a new arena reached while a map is open is told when the player returns to the
    // main screen.
    return Wait<ShowNewArenaReachedPopupCommand>(50, {ArenaChanged}, AtHome(), newArena);
}

CommandTable::Row CommandTable::Of(const LeaderboardFinishedArgs& league) const
{
    return Wait<ShowLeagueEndedPopupCommand>(5, {LeagueFinished}, AtHome(), league);
}

CommandTable::Row CommandTable::Of(const GameCurrency& wanted) const
{
    // GREAT with 0 leaves out arena 0 and lets in arena 1 and above.
    const auto shopIsOpen = If<ArenaReached>(Orlamet::ConditionCompare::GREAT, 0);
    // Run and not Wait, because this answers the player's own request: it belongs to that one
    // moment, and unshown rewards do not hold it back.
    return Run<ShowCurrencyScreenCommand>(1000, Moments{CurrencyRequested}, shopIsOpen, wanted);
}

CommandTable::Row CommandTable::OfEvent(std::shared_ptr<ITimedEvent> finished) const
{
    // The pointer is moved into the command, which keeps the finished event alive until then.
    return Wait<ShowTimedEventPopupCommand>(25, {EventGameFinished}, AtHome(), std::move(finished));
}

CommandTable::Row CommandTable::OfDungeon(int dungeonId) const
{
    // AtRest and not AtHome, so the end of a dungeon can be shown while the map is still on top.
    return Wait<ShowDungeonBossFinish>(999, {DungeonBossFinished}, AtRest(), dungeonId);
}

CommandTable::Row CommandTable::OfPromotion(int mapPromotionId) const
{
    // Follows the same rule as OfDungeon, with a moment of its own.
    return Wait<UnitPromotionCommand>(999, {PlatinumDungeonFinished}, AtRest(), mapPromotionId);
}

CommandTable::Row CommandTable::OfOtherGame() const
{
    // Unlike most rows here that use Wait, it leaves out the check for unshown rewards, so the
    // choice between two games is not held back by them.
    return Wait<ChooseGameCommand>(1900, {OtherGameFound}, ConditionTopScreenView::Is<BattleScreen, MapScreen>());
}

CommandTable::Row CommandTable::OfNewOffer() const
{
    // The offer may arrive on another screen or during a purchase, when the condition fails.
    // EnterMainScreen gives it a further chance.
    return Run<ShopSpecialOfferCommand>(10, Moments{NewSpecialOffer, EnterMainScreen},
                                        AllOf(AtHome(), If<IsBuyingNothing>()), false);
}

}
