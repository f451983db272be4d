#pragma once

#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IMiniNotificationsService;
class IPlayerVardun;
class ISpecialOffersAggregator;
class MiniNotificationType;
class MiniNotificationTypes;
struct HeroLevelUpArgs;
struct PlayerCardsChangeArgs;

/// Turns what happens in the game into badges.
class NotificationsProcessingService final : public virtual Orlamet::IService,
                                             public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    explicit NotificationsProcessingService(const MiniNotificationTypes& types) : m_MiniNotificationsTypeSettings(types)
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;

private:
    /// Gives each channel that it listens to, with its listener.
    template <class Visitor>
    static void VisitChannels(Visitor visit);

    void Add(const MiniNotificationType* type);
    void Clear(const MiniNotificationType* type);

    void HandleCardChange(const PlayerCardsChangeArgs& change);
    void HandleHeroLevelUp(const HeroLevelUpArgs& levelUp);
    void HandlePositionChange();
    void HandleLeagueEnd();
    void HandleNewOffer();

    const MiniNotificationTypes& m_MiniNotificationsTypeSettings;
    IMiniNotificationsService* m_MiniNotifications = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
    ISpecialOffersAggregator* m_SpecialOffersManager = nullptr;
};

}
