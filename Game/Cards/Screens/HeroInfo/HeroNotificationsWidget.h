#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class IPlayerHero;
class IPlayerVardun;

/// The badges on the two tabs of the hero popup: points to spend, an ability that can be bought.
class HeroNotificationsWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SetHero(const IPlayerHero& hero);
    void EnableAbilitiesButtonNotification(bool enable);

private:
    Engine::Ref<Engine::SceneObject> StatsNotification;
    Engine::Ref<Engine::SceneObject> AbilitiesNotification;
    IPlayerVardun* m_PlayerVardun = nullptr;

    BOOST_DESCRIBE_CLASS(HeroNotificationsWidget, (Orlamet::ScreenWidget), (), (),
                         (StatsNotification, AbilitiesNotification))
};

}
