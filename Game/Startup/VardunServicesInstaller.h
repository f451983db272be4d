/*
 * Registers game services with the context it is given, using settings assets and an installer for
 * card offers that it holds by value. The asset pointers start as null; the class description
 * lists them, so generic code can reach them by name although they are private.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Core/ServiceInstaller.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOfferManagerInstaller.h"

namespace Vardun
{

class AppsFlyerSettings;
class MiniNotificationTypes;
class PlayerLeaderboardSettings;
class RateUsSettings;
class UserGiftsSettings;

/// Most services of the game. Their order is that of their initialisation.
class VardunServicesInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    // The qualifier is needed because the member bears the name of its class and hides it in this
    // scope.
    const Vardun::RateUsSettings* RateUsSettings = nullptr;
    const Vardun::UserGiftsSettings* UserGiftsSettings = nullptr;
    const MiniNotificationTypes* MiniNotificationsTypeSettings = nullptr;
    const PlayerLeaderboardSettings* LeaderboardSettings = nullptr;
    const Vardun::AppsFlyerSettings* AppsFlyerSettings = nullptr;
    std::vector<const Engine::Asset*> ScriptableServices; // those that are services

    ShopCardOfferManagerInstaller m_CardOffers;

    BOOST_DESCRIBE_CLASS(VardunServicesInstaller, (ServiceInstaller), (), (),
                         (RateUsSettings, UserGiftsSettings, MiniNotificationsTypeSettings, LeaderboardSettings,
                          AppsFlyerSettings, ScriptableServices))
};

}
