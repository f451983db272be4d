#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class IBattleService;
class IPlayerDetails;
class IPlayerSettingsService;

/// The home screen, from where the player goes into battle and everywhere else.
class BattleScreen final : public Orlamet::ScreenView<BattleScreen>,
                           public IInitializableContext,
                           public INavigationScreenView
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

    void Fight();
    void SettingsClick();
    /// The way there is not open yet: says so. The texts lie under "NotYet".
    void TellNotYet(const std::string& place);

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;

    void RefreshPlayer();

    Engine::Ref<Engine::Label> PlayerNameText;
    Engine::Ref<Engine::Label> PlayerLevelText;
    Engine::Ref<Engine::Label> PlayerScoreText;
    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;

    IPlayerDetails* m_player = nullptr;
    IPlayerSettingsService* m_PlayerSettings = nullptr;
    IBattleService* m_BattleService = nullptr;

    BOOST_DESCRIBE_CLASS(BattleScreen, (View), (Fight, SettingsClick, TellNotYet), (),
                         (PlayerNameText, PlayerLevelText, PlayerScoreText, NavigationPanel))
};

}
