#pragma once

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Game/Battle/Screens/Road/BattleService.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Home/VardunScreenHolder.h"
#include "Game/Player/Account/PlayerDetailsService.h"
#include "Game/Player/Settings/PlayerSettingsService.h"
#include "Game/Progress/Arena/BattleProgressService.h"
#include "Packages/Services/DependencyManager.h"

namespace Vardun
{

/// The real screens, with only the services that they need.
class ScreenContext final : public IVardunGameContext, public IVardunGameState, public ICommandService
{
public:
    ScreenContext()
    {
        m_Services.Register(static_cast<ICommandService*>(this));
        m_Services.Register(&Locator);
        m_Services.Register(&m_Player);
        m_Services.Register(&m_Settings);
        m_Services.Register(&m_Battles);
        m_Services.Register(&m_Progress);
    }
    ~ScreenContext() override { Orlamet::SettingsManagerBase::Unload(); }

    /// The scene of the screens, with the home screen.
    void Enter()
    {
        Orlamet::SettingsManagerBase::LoadSetting(0, false);
        Engine::Scenes::Replace("Screens").Forget();
        Engine::Frames::Step(0.0);
        Holder = Engine::Scenes::First<VardunScreenHolder>();
        Holder->Initialize(*this);
        Holder->ShowFirstScreen().Forget();
    }

    Orlamet::ILocator& ServiceLocator() override { return m_Services; }
    IVardunGameState& GameState() override { return *this; }
    Orlamet::IDependencyManager& DependencyManager() override { return m_Services; }
    bool GameRunning() const override { return true; }

    void GameStarted() override {}
    void ClaimDungeonReward(int, bool) override {}
    void ClaimUnitPromotionReward(int, bool) override {}
    void OnScreenChange(const Engine::Type& from, const Engine::Type& to) override
    {
        Changes.push_back(std::string(from.Name()) + " > " + std::string(to.Name()));
    }

    std::vector<std::string> Changes; // of the top screen
    ScreenHolderLocator Locator;
    Engine::Ref<VardunScreenHolder> Holder;

private:
    PlayerDetailsSettings m_Names;
    PlayerDetailsService m_Player{m_Names};
    PlayerSettingsService m_Settings;
    BattleService m_Battles;
    BattleProgressService m_Progress;
    Orlamet::DependencyManager m_Services{static_cast<IVardunGameContext&>(*this), false};
};

}
