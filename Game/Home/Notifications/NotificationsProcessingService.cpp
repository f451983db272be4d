/*
 * Listens to cards, heroes, league, offers and quests and keeps the badge counts and two device
 * notifications in step with them. Initialize fetches the services and then subscribes, OnStart
 * adds the late subscriptions and takes a first count, and DeInitialize removes them all. Some
 * badges are set to a fresh total, others get only the difference to a remembered count, so that
 * additions from other sources stay. HandleBadgeChange starts those remembered counts again when a
 * badge falls to zero.
 */
#include "Game/Home/Notifications/NotificationsProcessingService.h"

#include "Game/Battle/CombatMessages.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Game/Player/Roster/HeroMessages.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

// Initialize and DeInitialize both walk this list, so a pair added here is subscribed and
// unsubscribed alike. It touches no service, which is why it can be static.
template <class Visitor>
void NotificationsProcessingService::VisitChannels(Visitor visit)
{
    visit(ChannelId::Cards::PLAYER_CARD_CHANGED, &NotificationsProcessingService::HandleCardChange);
    visit(ChannelId::HERO_LEVELED_UP, &NotificationsProcessingService::HandleHeroLevelUp);
    visit(ChannelId::Leaderboard::POSITION_CHANGED, &NotificationsProcessingService::HandlePositionChange);
    visit(ChannelId::Leaderboard::LEADERBOARD_FINISHED, &NotificationsProcessingService::HandleLeagueEnd);
}

// Unlike VisitChannels, this reads the services, so it must run after Require has filled them, and
// they must still be there in DeInitialize.
template <class Visitor>
void NotificationsProcessingService::VisitEvents(Visitor visit)
{
    visit(m_MiniNotifications->OnNotificationChange, &NotificationsProcessingService::HandleBadgeChange);
    visit(m_ShopCardOffersService->OnOffersRefreshed, &NotificationsProcessingService::HandleOffersRefreshed);
    visit(m_SpecialOffersManager->OnOfferAdded, &NotificationsProcessingService::HandleNewOffer);
    visit(m_VideoRewardsManager->OnVideoRewardAvailable, &NotificationsProcessingService::HandleNewOffer);
    for (IVardunQuestSystem* quests : m_QuestSystem->Systems())
    {
        visit(quests->OnGoalFinished, &NotificationsProcessingService::CountFinishedQuests);
        visit(quests->OnGoalClaimed, &NotificationsProcessingService::CountFinishedQuests);
        visit(quests->OnGoalsReset, &NotificationsProcessingService::CountFinishedQuests);
    }
}

void NotificationsProcessingService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_PlayerVardun, m_PlayerArmy, m_PlayerSpellBook, m_LeaderBoardService,
            m_ShopCardOffersService, m_SpecialOffersManager, m_VideoRewardsManager, m_QuestSystem, m_MiniNotifications,
            m_LocalNotifications);
    VisitChannels([this](const auto& channel, auto function) { Messages::Subscribe(channel, this, function); });
    VisitEvents([this](auto& event, auto function) { event.Add(this, function); });
}

void NotificationsProcessingService::OnStart()
{
    // Only now, so that the army hears of a battle's end before, and begins to heal, and the league of its first arena.
    Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, this, &NotificationsProcessingService::AnnounceHealedArmy);
    Messages::Subscribe(ChannelId::ARENA_MOVED, this, &NotificationsProcessingService::AnnounceLeagueEnd);
    Messages::Subscribe(ChannelId::ARENA_UNLOCKED, this, &NotificationsProcessingService::AnnounceLeagueEnd);
    CountFinishedQuests();
    AnnounceHealedArmy();
    AnnounceLeagueEnd();
}

void NotificationsProcessingService::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_FINISHED, this,
                          &NotificationsProcessingService::AnnounceHealedArmy);
    Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &NotificationsProcessingService::AnnounceLeagueEnd);
    Messages::Unsubscribe(ChannelId::ARENA_UNLOCKED, this, &NotificationsProcessingService::AnnounceLeagueEnd);
    VisitChannels([this](const auto& channel, auto function) { Messages::Unsubscribe(channel, this, function); });
    VisitEvents([this](auto& event, auto function) { event.Remove(this, function); });
}

void NotificationsProcessingService::Add(const MiniNotificationType* type, int count)
{
    // A type left null in m_Types has no badge, and the call does nothing; Set and Clear keep the
    // same rule.
    if (type)
        m_MiniNotifications->AddNotification(*type, count);
}

void NotificationsProcessingService::Set(const MiniNotificationType* type, int count)
{
    if (type)
        m_MiniNotifications->SetNotification(*type, count);
}

void NotificationsProcessingService::Clear(const MiniNotificationType* type)
{
    if (type)
        m_MiniNotifications->ClearNotifications(*type);
}

void NotificationsProcessingService::HandleCardChange(const PlayerCardsChangeArgs& change)
{
    if (change.IsNew)
        CountNewCard(change);
    // Counted for known cards too, since a change may make a card upgradable or end that.
    CountUpgradableCards();
}

void NotificationsProcessingService::CountNewCard(const PlayerCardsChangeArgs& change)
{
    // A new hero card raises the heroes' badge alone. A spell raises the cards' and the spells'
    // badge, a unit the cards' and, unless the current hero leads it, the units'.
    if (change.CardType == CardType::Hero)
        return Add(m_Types.HeroCardMiniNotification);
    Add(m_Types.CardMiniNotification);
    if (change.CardType == CardType::Spell)
        Add(m_Types.SpellCardMiniNotification);
    else if (!IsLed(change.CardId))
        Add(m_Types.UnitCardMiniNotification);
}

void NotificationsProcessingService::CountUpgradableCards()
{
    std::vector<int> units;
    for (const ArmyStackCard& stack : m_PlayerArmy->GetCardArmy())
        if (stack.Card->IsUpgradable())
            units.push_back(stack.Id);
    const auto spells = std::ranges::count_if(m_PlayerSpellBook->PlayerSpellCards(), &VardunSpellCard::IsUpgradable);

    const int upgradable = static_cast<int>(std::ssize(units) + spells);
    // Only the difference is added, so new cards counted elsewhere stay in the badge. With 3
    // counted before and 5 upgradable now it adds 2; when one of them has then been upgraded, 4 -
    // 5 takes 1 away.
    Add(m_Types.CardMiniNotification, upgradable - m_UpgradeNotified);
    // The units' badge gets a plain total of the upgradable units that the hero doesn't lead; with
    // none, its count is left as it is.
    if (const auto idle = std::ranges::count_if(units, [this](int id) { return !IsLed(id); }); idle > 0)
        Set(m_Types.UnitCardMiniNotification, static_cast<int>(idle));
    m_UpgradeNotified = upgradable;
}

bool NotificationsProcessingService::IsLed(int unitId) const
{
    const auto& hero = m_PlayerVardun->PlayerHero();
    // Without a current hero nobody is led, so every unit counts as idle.
    return hero && hero->GetArmy().Find(unitId);
}

void NotificationsProcessingService::HandleBadgeChange(const MiniNotification& badge)
{
    // Only an emptied badge matters: its remembered count must go to 0 with it. Else, with 5 still
    // remembered and 5 still upgradable, the next count would add 0 and the badge would stay
    // empty.
    if (badge.Count != 0)
        return;
    if (badge.Type == m_Types.CardMiniNotification)
        m_UpgradeNotified = 0;
    if (badge.Type == m_Types.ShopMiniNotification)
        m_OffersNotified = 0;
}

void NotificationsProcessingService::HandleHeroLevelUp(const HeroLevelUpArgs& levelUp)
{
    Add(m_Types.CardMiniNotification);
    if (levelUp.Hero != m_PlayerVardun->PlayerHero())
        Add(m_Types.HeroCardMiniNotification);
}

void NotificationsProcessingService::HandlePositionChange()
{
    // Cleared first, so that changes of position don't pile up in the badge.
    Clear(m_Types.LeaderboardNotification);
    Add(m_Types.LeaderboardNotification);
}

void NotificationsProcessingService::HandleLeagueEnd()
{
    Clear(m_Types.LeaderboardNotification);
    AnnounceLeagueEnd();
}

void NotificationsProcessingService::AnnounceLeagueEnd()
{
    // The old notification goes first, as the timer may be another one now; without a timer none
    // stays behind.
    m_LocalNotifications->Cancel(NotificationsHelper::LeaderboardEnded);
    if (Orlamet::ITimer* period = m_LeaderBoardService->LeaderBoardTimer())
        m_LocalNotifications->RegisterNotification(NotificationsHelper::LeaderboardEnded, *period);
}

void NotificationsProcessingService::AnnounceHealedArmy()
{
    // Without a hero, or with nobody healing, the earlier notification is cancelled and none takes
    // its place.
    m_LocalNotifications->Cancel(NotificationsHelper::ArmyHealedNotificationId);
    const auto& hero = m_PlayerVardun->PlayerHero();
    if (const auto healing = hero ? m_PlayerArmy->GetLatestHealingUnit(*hero) : nullptr)
        m_LocalNotifications->RegisterNotification(NotificationsHelper::ArmyHealedNotificationId, *healing);
}

/// The new ones take the place of those before.
void NotificationsProcessingService::HandleOffersRefreshed(int refreshedNumber)
{
    // Special and video offers share this badge but not m_OffersNotified, so they outlast a
    // refresh. With 3 card offers and 1 special one the badge is at 4; a refresh to 5 adds 2 and
    // gives 6.
    Add(m_Types.ShopMiniNotification, refreshedNumber - m_OffersNotified);
    m_OffersNotified = refreshedNumber;
}

void NotificationsProcessingService::HandleNewOffer()
{
    Add(m_Types.ShopMiniNotification);
}

// Each run counts anew and sets totals, so it doesn't matter which event called it or how often.
// With 2 daily, 1 weekly and 0 monthly quests to claim, the common badge gets 3.
void NotificationsProcessingService::CountFinishedQuests()
{
    const int daily = m_QuestSystem->DailyQuests().ClaimableCount();
    const int weekly = m_QuestSystem->WeeklyQuests().ClaimableCount();
    const int monthly = m_QuestSystem->MonthlyQuest().ClaimableCount();
    Set(m_Types.DailyQuestMiniNotification, daily);
    Set(m_Types.WeeklyQuestMiniNotification, weekly);
    Set(m_Types.MonthlyQuestMiniNotification, monthly);
    Set(m_Types.QuestMiniNotification, daily + weekly + monthly);
}

}
