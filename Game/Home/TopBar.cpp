/*
 * Keeps the player panel and the hero display up to date, and opens the settings or the offer to
 * refill movement. A new user name arrives as an event, while a change of the hero is found by
 * comparing his state with the one last drawn at each update. Initialize has to run first, since
 * the other methods use the services it fetches without testing them.
 */
#include "Game/Home/TopBar.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Heroes/HeroLevelDetails.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Economy/Shop/ShopTerms.h"
#include "Game/Home/PlayerPanel.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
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

// Holds the values that decide whether the hero is drawn again. A hero with id 3, rank 2 and 150
// experience who gains 10 goes from {3, 2, 150} to {3, 2, 160}, so OnUpdate redraws him; a change
// to anything else about him goes unnoticed.
std::tuple<int, int, std::int64_t> StateOf(const IPlayerHero& hero)
{
    return {hero.Id(), hero.Rank(), hero.Experience};
}

}

void TopBar::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Player, m_Heroes, m_Movement, m_VardunRemoteConfigService);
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
    // Remembered for each drawing, also the one from OnShow, so that the next update does not
    // repeat it.
    m_ShownHero = StateOf(hero);
    PlayerIcon->SetHero(hero);
    m_HeroLevel->SetHero(hero);
}

Engine::Task<> TopBar::OfferMovement()
{
    // The price and the refill below both pass false and must keep doing so, or the player would
    // be asked one price and given another kind of refill.
    const CurrencyChange price{SettingsManager::CurrencySettings().Gems, m_Movement->GetMovementRefillCost(false).Gems};
    const int points = SettingsManager::MapMovementSettings().RecoveryCount;
    const CurrencyConfirmScreenData offer{.Cost = std::vector{price},
                                          .OverrideTexts = true,
                                          .Caption = LocalizedTerms::Shop::Movement,
                                          .Description = Engine::Format(LocalizedTerms::Shop::Movement_text, points)};
    // Two waits: the first ends when the popup is there, the second with the player's answer.
    // Nothing is refilled unless that answer is true.
    const auto popup = co_await m_WidgetProvider->GetScreenHolder().Show(CurrencyConfirmPopup::ID, offer).WaitForShow();
    if (co_await popup->WaitToFinish())
        m_Movement->MapMovementPointsRefill(false);
}

void TopBar::SettingsClick()
{
    m_WidgetProvider->GetScreenHolder().Show(SettingsPopup::ID);
}

}
