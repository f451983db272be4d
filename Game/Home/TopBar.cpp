#include "Game/Home/TopBar.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Heroes/HeroLevelDetails.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Home/PlayerPanel.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(TopBar);

namespace
{

std::tuple<int, int, std::int64_t> StateOf(const IPlayerHero& hero)
{
    return {hero.Id(), hero.Rank(), hero.Experience};
}

}

void TopBar::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Player, m_Heroes, m_VardunRemoteConfigService);
    m_Player->OnUsernameChanged.Add(this, [this](const std::string&) { PlayerPanel->SetPlayerDetails(*m_Player); });
}

void TopBar::OnShow(bool)
{
    PlayerPanel->SetPlayerDetails(*m_Player);
    ShowHero();
    MovementCurrencyDisplay->SetActive(m_VardunRemoteConfigService->Config().MovementRestricted);
}

void TopBar::OnUpdate(float, bool)
{
    if (m_ShownHero != StateOf(*m_Heroes->PlayerHero()))
        ShowHero();
}

void TopBar::ShowHero()
{
    const IPlayerHero& hero = *m_Heroes->PlayerHero();
    m_ShownHero = StateOf(hero);
    PlayerIcon->SetHero(hero);
    m_HeroLevel->SetHero(hero);
}

void TopBar::SettingsClick()
{
    m_WidgetProvider->GetScreenHolder().Show(SettingsPopup::ID);
}

}
