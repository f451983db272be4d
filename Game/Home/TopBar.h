#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class HeroHeader;
class HeroLevelDetails;
class IPlayerDetails;
class IPlayerHero;
class IPlayerMapMovementPointsService;
class IPlayerVardun;
class IVardunRemoteConfigService;
class PlayerPanel;

/// Who plays, whom he leads and what he has. A screen takes {"use": "Screens/TopBar"} into its template, and the bar
/// keeps itself up to date.
class TopBar final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SettingsClick();
    /// The shop sells no movement, so its plus offers the next refill.
    void MovementClick() { OfferMovement().Forget(); }

private:
    void OnShow(bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;
    void ShowHero();
    Engine::Task<> OfferMovement();

    Engine::Ref<Vardun::PlayerPanel> PlayerPanel;
    Engine::Ref<HeroHeader> PlayerIcon;
    Engine::Ref<HeroLevelDetails> m_HeroLevel;
    Engine::Ref<Engine::SceneObject> MovementCurrencyDisplay; // only where walking costs points

    IPlayerDetails* m_Player = nullptr;
    IPlayerVardun* m_Heroes = nullptr;
    IPlayerMapMovementPointsService* m_Movement = nullptr;
    IVardunRemoteConfigService* m_VardunRemoteConfigService = nullptr;
    std::tuple<int, int, std::int64_t> m_ShownHero; // id, rank, experience

    BOOST_DESCRIBE_CLASS(TopBar, (Orlamet::ScreenWidget), (SettingsClick, MovementClick), (),
                         (PlayerPanel, PlayerIcon, m_HeroLevel, MovementCurrencyDisplay))
};

}
