#pragma once

#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class ILocalNotificationService;
class IMiniNotificationsService;
class IPlayerArmy;
class IPlayerLeaderBoardService;
class IPlayerSpellBook;
class IPlayerVardun;
class IShopCardOffersService;
class ISpecialOffersAggregator;
class IVardunQuestSystemService;
class IVideoRewardsService;
class MiniNotificationType;
class MiniNotificationTypes;
struct HeroLevelUpArgs;
struct MiniNotification;
struct PlayerCardsChangeArgs;

/// Turns what happens in the game into badges, and has the device tell of a healed army and of a league's end.
class NotificationsProcessingService final : public virtual Orlamet::IService,
                                             public Orlamet::IInitializable<Orlamet::IGameContext>,
                                             public Orlamet::IPrioritizedStarteable
{
public:
    explicit NotificationsProcessingService(const MiniNotificationTypes& types) : m_Types(types) {}

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    /// After all whom it asks.
    int Priority() const override { return -2; }
    void OnStart() override;

private:
    // Each gives what it listens to, with its listener.
    template <class Visitor>
    static void VisitChannels(Visitor visit);
    template <class Visitor>
    void VisitEvents(Visitor visit);

    void Add(const MiniNotificationType* type, int count = 1);
    void Set(const MiniNotificationType* type, int count);
    void Clear(const MiniNotificationType* type);

    void HandleCardChange(const PlayerCardsChangeArgs& change);
    void CountNewCard(const PlayerCardsChangeArgs& change);
    void CountUpgradableCards();
    bool IsLed(int unitId) const;
    void HandleBadgeChange(const MiniNotification& badge);
    void HandleHeroLevelUp(const HeroLevelUpArgs& levelUp);

    void HandlePositionChange();
    void HandleLeagueEnd();
    void AnnounceLeagueEnd();
    void AnnounceHealedArmy();

    void HandleOffersRefreshed(int refreshedNumber);
    void HandleNewOffer();
    void CountFinishedQuests();

    const MiniNotificationTypes& m_Types;
    int m_UpgradeNotified = 0; // so many upgradable cards are part of the cards' badge
    int m_OffersNotified = 0;  // and so many card offers of the shop's

    IPlayerVardun* m_PlayerVardun = nullptr;
    IPlayerArmy* m_PlayerArmy = nullptr;
    IPlayerSpellBook* m_PlayerSpellBook = nullptr;
    IPlayerLeaderBoardService* m_LeaderBoardService = nullptr;
    IShopCardOffersService* m_ShopCardOffersService = nullptr;
    ISpecialOffersAggregator* m_SpecialOffersManager = nullptr;
    IVideoRewardsService* m_VideoRewardsManager = nullptr;
    IVardunQuestSystemService* m_QuestSystem = nullptr;
    IMiniNotificationsService* m_MiniNotifications = nullptr;
    ILocalNotificationService* m_LocalNotifications = nullptr;
};

}
