/*
 * Makes the list of events that AnalyticsService initializes, starts and takes down in this order.
 * TableMaker hides the difference between events that remember something between calls and those
 * that do not, by choosing the constructor from the class. Two events are made by hand: the
 * payment, which needs the offers event, and the reset, which takes other shared parameters.
 */
#include "Game/Analytics/EventTable.h"

#include "Game/Analytics/Events/AccountEvents.h"
#include "Game/Analytics/Events/BattleEvents.h"
#include "Game/Analytics/Events/CrossPromoEvents.h"
#include "Game/Analytics/Events/EconomyEvents.h"
#include "Game/Analytics/Events/MapEvents.h"
#include "Game/Analytics/Events/OfferEvents.h"
#include "Game/Analytics/Events/ProgressEvents.h"
#include "Game/Analytics/Events/PurchaseEvents.h"
#include "Game/Analytics/Events/RunEvents.h"

namespace Vardun
{

namespace
{

/// Gives each event what its class asks for.
struct TableMaker
{
    // References only: provider and repository must outlive whatever events keep of them, which
    // holds for AnalyticsService, as it passes itself and its own member.
    Orlamet::IAnalyticsEventProvider& Provider;
    Orlamet::IAnalyticsRepository& Repository;
    const Orlamet::ParameterDefinitions& Shared;
    TrackedEvents Events;

    template <class T>
    std::unique_ptr<T> Make(const char* name) const
    {
        // Decided at compile time, so a class needs just the constructor of its own kind. An event
        // that gains storage by changing its base gets the repository without a change to the
        // table.
        if constexpr (std::derived_from<T, Orlamet::AnalyticsEventWithStorageBase>)
            return std::make_unique<T>(Provider, Repository, name, Shared);
        else
            return std::make_unique<T>(Provider, name, Shared);
    }
    template <class T>
    void Add(const char* name)
    {
        Events.push_back(Make<T>(name));
    }
    // For events made outside the table's own Make; ownership passes to the list.
    void Add(std::unique_ptr<Orlamet::AnalyticsEventBase> event) { Events.push_back(std::move(event)); }
};

}

TrackedEvents SetupAnalyticsEvents(Orlamet::IAnalyticsEventProvider& provider,
                                   Orlamet::IAnalyticsRepository& repository,
                                   const Orlamet::ParameterDefinitions& shared)
{
    // Events is not named here and starts empty.
    TableMaker table{provider, repository, shared};
    const Orlamet::ParameterDefinitions none;

    // The payment comes first: it reads the offer's impression, which the offer's own event then forgets.
    auto offers = table.Make<SpecialOfferAnalyticsEvent>("offer_event");
    // The reference to offers stays good after the move into the list further down, because moving
    // a unique_ptr does not move the object it owns.
    table.Add(std::make_unique<InAppPurchaseAnalyticsEvent>(provider, *offers, "real_payment", shared));
    // A line's position sets when its event is initialized and taken down relative to the others.
    table.Add<ArenaUnlockAnalyticEvent>("arena_unlock");
    table.Add<BuyShopCardOfferAnalyticsEvent>("buy_game_item");
    table.Add<BuyInGameChestAnalyticsEvent>("buy_chest");
    table.Add<SpeedUpUnlockChestAnalyticsEvent>("buy_speed_up");
    table.Add<ChestClaimAnalyticsEvent>("chest_claim");
    table.Add<MapPlayAnalyticsEvent>("map_left");
    table.Add<MapUnlockAnalyticsEvent>("map_unlock");
    table.Add<QuestCompletedAnalyticsEvent>("quest_completed");
    table.Add<TutorialStepCompletedAnalyticsEvent>("tutorial_step");
    table.Add<MapVipGateUnlockAnalyticsEvent>("vip_unlock");
    table.Add<AdImpressionAnalyticsEvent>("adImpression");
    table.Add<ArenaBattleStartAnalyticsEvent>("arena_battle_start");
    table.Add<ArenaBattleEndAnalyticsEvent>("arena_battle_end");
    table.Add<MapBattleStartAnalyticsEvent>("map_battle_start");
    table.Add<MapBattleEndAnalyticsEvent>("map_battle_end");
    table.Add<DungeonAnalyticsEventsHandler>("dungeons");   // dungeon_enter, dungeon_exit, dungeon_unlock
    table.Add<TimedEventsAnalyticsHandler>("timed_events"); // event_enter, event_exit
    table.Add<HealArmyForCurrencyEvent>("heal_army_spent");
    table.Add<SignInServiceAnalyticsEvent>("sign_in_service");
    table.Add<ZorvIdChangeAnalyticsEvent>("zorv_id_change");
    table.Add<ScreenTransitionAnalyticsEvent>("screen_transition");
    table.Add<ShopOpenAnalyticsEvent>("shop_open");
    table.Add(std::move(offers)); // offer_impression, offer_impression_close, offer_conversion, offer_purchase
    // Gets the empty definitions, so shared parameters such as session_guid are not handed to it.
    table.Add(std::make_unique<ClearProfileAnalyticsEvent>(provider, "progress_reset", none));
    table.Add<CrossPromoImpressionAnalyticsEvent>("cross_promo_impression");
    table.Add<CrossPromoResultAnalyticsEvent>("cross_promo_result");
    table.Add<CrossPromoRewardAnalyticsEvent>("cross_promo_reward");
    // The move is needed: a member is not moved by a plain return, and a vector of unique_ptr
    // cannot be copied.
    return std::move(table.Events);
}

}
