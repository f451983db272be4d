#pragma once

#include <memory>
#include <optional>
#include <vector>

#include <glm/vec3.hpp>

#include "Packages/Messages/MessageChannel.h"

namespace Vardun
{

class BattleContext;
class BattleResult;
class Cell;
class DynamicHeroSpell;
class GameCurrency;
class HeroAbilitySetup;
class IGameProduct;
class IInteractable;
class IPlayerBrain;
class ISpecialOffer;
class ITimedEvent;
class IUnit;
class InGameChestProduct;
class RewardChest;
class ShopCardOffer;
enum class DungeonClass;
enum class InteractableBuildingType;
enum class MapInetractableType;
struct AppUpdate;
struct CardChangeArgs;
struct ChestSlotUnlockedArgs;
struct CombatEndedArgs;
struct CurrencyChange;
struct EnableInputArgs;
struct HeroLevelUpArgs;
struct LeaderboardFinishedArgs;
struct MapInfoDialogArgs;
struct ObjectPickupArgs;
struct PlayerCardsChangeArgs;
struct PlayerMovedArenaArgs;
struct QuestFinishedArgs;
struct RewardsAcquiredArgs;
struct SignInServiceInfo;
struct ZorvIdChangeInfo;

/// Every channel on which the game's areas talk to each other, and what its messages carry:
///     Messages::Subscribe(ChannelId::Map::MAP_LOADED, this, &MapGateService::OnMapLoaded);
/// What is handed over by reference is only lent: a listener copies what it keeps.
struct ChannelId
{
#define CHANNEL(Name, ...)                                                                                             \
    static inline const Orlamet::MessageChannel<__VA_ARGS__> Name { #Name }

    /// The application goes to the background, or ends.
    CHANNEL(APPLICATION_EXIT);
    /// The running version is not the one that ran last.
    CHANNEL(APP_VERSION_UPDATED, const AppUpdate&);
    CHANNEL(CURRENCY_CHANGE, const CurrencyChange&);
    /// Lets an amount fly from a point of the world to where the player sees the currency.
    CHANNEL(CURRENCY_CHANGE_UI, const CurrencyChange&, const glm::vec3&);
    /// All that the player has ever earned.
    CHANNEL(SCORE_EARNED, int);
    CHANNEL(CURRENCY_SPENT_ON_HEAL, const CurrencyChange&);
    CHANNEL(CHEST_BOUGHT, const InGameChestProduct&);
    /// The player has got what was in it.
    CHANNEL(CHEST_OPENED, const RewardChest&);
    /// It goes to a slot.
    CHANNEL(CHEST_ACQUIRED, const RewardChest&);
    /// The player has paid for not having to wait.
    CHANNEL(CHEST_UNLOCKED, const ChestSlotUnlockedArgs&);
    /// Each listener gets its own, since a claim may announce more before the next one has heard of these.
    CHANNEL(REWARDS_ACQUIRED, RewardsAcquiredArgs);
    CHANNEL(HERO_LEVELED_UP, const HeroLevelUpArgs&);
    CHANNEL(ARENA_MOVED, const PlayerMovedArenaArgs&);
    CHANNEL(ARENA_UNLOCKED);
    CHANNEL(QUEST_FINISHED, const QuestFinishedArgs&);
    /// The profile was linked to an account elsewhere, or no longer is.
    CHANNEL(SIGN_IN_SERVICE, const SignInServiceInfo&);
    CHANNEL(ZORV_ID_CHANGED, const ZorvIdChangeInfo&);
    CHANNEL(BEFORE_RESTART_GAME);
    CHANNEL(CLEAR_PROFILE);

    struct Combat
    {
        CHANNEL(DISABLE_INPUT);
        CHANNEL(ENABLE_INPUT, const EnableInputArgs&);
        /// The player has used something else.
        CHANNEL(CANCEL_ACTION);
        CHANNEL(CLICK_CELL, Cell&);
        CHANNEL(CLICK_UNIT, IUnit&);
        CHANNEL(CLICK_SPELL, const DynamicHeroSpell&);
        CHANNEL(PASS_UNIT);
        CHANNEL(SKIP_UNIT);
        /// For the side of that number.
        CHANNEL(SWAP_BRAIN, std::shared_ptr<IPlayerBrain>, int);
        CHANNEL(BATTLE_STARTED, BattleContext&);
        /// Only one side has units left.
        CHANNEL(BATTLE_FINISHED, const CombatEndedArgs&);
        /// What it brings is paid or owed, and is saved together with what is counted now. Its result comes after that.
        CHANNEL(BATTLE_RESULTED, const BattleResult&);
    };

    struct Map
    {
        /// By its id. Nothing in the game publishes it.
        CHANNEL(ACTIVATE_GATE, int);
        CHANNEL(SHOW_INFO_DIALOG, const MapInfoDialogArgs&);
        /// The map's id, and whether the player sees it for the first time.
        CHANNEL(MAP_LOADED, int, bool);
        /// From one map to another, and whether the player sees that for the first time.
        CHANNEL(MAP_CROSSED, int, int, bool);
        CHANNEL(CHANGE_VISIBILITY, bool);
        CHANNEL(RECENTER_CAMERA);
        CHANNEL(PICKUP_OBJECT, const ObjectPickupArgs&);
        /// The object with this id is used up.
        CHANNEL(EXHAUST_INTERACTABLE, int);
        CHANNEL(TIRGGER_ENTERED, IInteractable&);
        CHANNEL(MAP_LEFT, int);
        CHANNEL(MAP_ENTER, int);
        CHANNEL(MAP_PROGRESS_CHANGED, int);
        /// The map's id, the object's, and what it was.
        CHANNEL(MAP_OBJECT_EXHAUSTED, int, int, MapInetractableType, std::optional<InteractableBuildingType>);
        /// What the way that is shown would cost; 0 when none is.
        CHANNEL(CURRENCY_ESTIMATE_LOSS, const GameCurrency&, int);
        CHANNEL(NO_MOVEMENT_POINTS);
    };

    struct Cards
    {
        CHANNEL(PLAYER_CARD_CHANGED, const PlayerCardsChangeArgs&);
        CHANNEL(SPELL_CARD_CHANGED, const CardChangeArgs&);
        CHANNEL(UNIT_CARD_CHANGED, const CardChangeArgs&);
        CHANNEL(HERO_CARD_CHANGED, const CardChangeArgs&);
        /// With the new level.
        CHANNEL(HERO_ABILITY_LEVELUP, const HeroAbilitySetup&, int);
    };

    struct Shop
    {
        /// Nothing in the game publishes it, so "shop_open" is never tracked.
        CHANNEL(SHOP_OPENED, const std::vector<ISpecialOffer*>&, const std::vector<const IGameProduct*>&);
        /// The player wants more of it.
        CHANNEL(CURRENCY_REQUESTED, const GameCurrency&);
        CHANNEL(CARD_OFFER_BOUGHT, const ShopCardOffer&);
    };

    struct TimedEvents
    {
        CHANNEL(EVENT_FINISHED, ITimedEvent&);
        CHANNEL(EVENT_STARTED, ITimedEvent&);
        /// The player has ended its game.
        CHANNEL(EVENT_GAME_FINISHED, ITimedEvent&);
    };

    struct Dungeons
    {
        CHANNEL(DUNGEON_DISCOVERED, int);
        CHANNEL(DUNGEON_ENTRY_LEFT, int, DungeonClass);
        CHANNEL(DUNGEON_FINISHED, int, DungeonClass);
    };

    struct Leaderboard
    {
        /// So many places up.
        CHANNEL(POSITION_CHANGED, int);
        CHANNEL(LEADERBOARD_FINISHED, const LeaderboardFinishedArgs&);
    };

    struct Ads
    {
        /// Its height in pixels; 0 when there is none. The game shows no banner, so nothing publishes it.
        CHANNEL(BANNER_VIEW_CHANGED, float);
    };

#undef CHANNEL
};

}
