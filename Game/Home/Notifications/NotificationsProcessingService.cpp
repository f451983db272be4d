#include "Game/Home/Notifications/NotificationsProcessingService.h"

#include "Game/Cards/CardMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Player/Roster/HeroMessages.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

using Orlamet::Messages;

template <class Visitor>
void NotificationsProcessingService::VisitChannels(Visitor visit)
{
    visit(ChannelId::Cards::PLAYER_CARD_CHANGED, &NotificationsProcessingService::HandleCardChange);
    visit(ChannelId::HERO_LEVELED_UP, &NotificationsProcessingService::HandleHeroLevelUp);
    visit(ChannelId::Leaderboard::POSITION_CHANGED, &NotificationsProcessingService::HandlePositionChange);
    visit(ChannelId::Leaderboard::LEADERBOARD_FINISHED, &NotificationsProcessingService::HandleLeagueEnd);
}

void NotificationsProcessingService::Initialize(Orlamet::IGameContext& context)
{
    const Orlamet::ILocator& services = context.ServiceLocator();
    services.Get(m_MiniNotifications);
    services.Get(m_PlayerVardun);
    services.Get(m_SpecialOffersManager);
    Orlamet::Guard::ThrowIfNull(m_MiniNotifications);
    Orlamet::Guard::ThrowIfNull(m_PlayerVardun);
    Orlamet::Guard::ThrowIfNull(m_SpecialOffersManager);
    VisitChannels([this](const auto& channel, auto function) { Messages::Subscribe(channel, this, function); });
    m_SpecialOffersManager->OnOfferAdded.Add(this, &NotificationsProcessingService::HandleNewOffer);
}

void NotificationsProcessingService::DeInitialize()
{
    VisitChannels([this](const auto& channel, auto function) { Messages::Unsubscribe(channel, this, function); });
    m_SpecialOffersManager->OnOfferAdded.Remove(this, &NotificationsProcessingService::HandleNewOffer);
}

void NotificationsProcessingService::Add(const MiniNotificationType* type)
{
    if (type)
        m_MiniNotifications->AddNotification(*type, 1);
}

void NotificationsProcessingService::Clear(const MiniNotificationType* type)
{
    if (type)
        m_MiniNotifications->ClearNotifications(*type);
}

void NotificationsProcessingService::HandleCardChange(const PlayerCardsChangeArgs& change)
{
    if (!change.IsNew)
        return;
    const MiniNotificationTypes& types = m_MiniNotificationsTypeSettings;
    switch (change.CardType)
    {
    case CardType::Hero:
        Add(types.HeroCardMiniNotification);
        break;
    case CardType::Spell:
        Add(types.CardMiniNotification);
        Add(types.SpellCardMiniNotification);
        break;
    case CardType::Unit:
        Add(types.CardMiniNotification);
        Add(types.UnitCardMiniNotification);
        break;
    }
}

void NotificationsProcessingService::HandleHeroLevelUp(const HeroLevelUpArgs& levelUp)
{
    Add(m_MiniNotificationsTypeSettings.CardMiniNotification);
    if (levelUp.Hero != m_PlayerVardun->PlayerHero())
        Add(m_MiniNotificationsTypeSettings.HeroCardMiniNotification);
}

void NotificationsProcessingService::HandlePositionChange()
{
    Clear(m_MiniNotificationsTypeSettings.LeaderboardNotification);
    Add(m_MiniNotificationsTypeSettings.LeaderboardNotification);
}

void NotificationsProcessingService::HandleLeagueEnd()
{
    Clear(m_MiniNotificationsTypeSettings.LeaderboardNotification);
}

void NotificationsProcessingService::HandleNewOffer()
{
    Add(m_MiniNotificationsTypeSettings.ShopMiniNotification);
}

}
