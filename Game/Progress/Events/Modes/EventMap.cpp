#include "Game/Progress/Events/Modes/EventMap.h"

#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Currencies/Screens/CurrencyPanel.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Events/Modes/MapModeSettings.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void EventMap::Initialize(const Orlamet::ILocator& services)
{
    Orlamet::Require(services, m_MapService, m_ScreenHolderLocator);
}

MapInstance EventMap::Instance() const
{
    return m_Ended ? *m_Ended : m_MapService->GetMap(m_Setting.EvenMap->Id);
}

void EventMap::Begin(float armyPower, bool isNewEvent)
{
    m_InteractablesOverrideMap = m_Setting.GetPowerDefinition(armyPower);
    if (isNewEvent)
        Clear();
}

Engine::Task<> EventMap::Enter(std::optional<std::vector<int>> revived)
{
    const MapLoadSetup setup{.MapId = m_Setting.EvenMap->Id,
                             .InteractableSettingsOverride = m_InteractablesOverrideMap,
                             .RefreshFinishedInteractables = revived.value_or(std::vector<int>())};
    const MapScreenData data{.MapSetup = setup, .ForceMapReload = revived.has_value(), .Navigation = false};
    m_IsVisited = true;
    try
    {
        m_Screen = co_await m_ScreenHolderLocator->GetScreenHolder()->Show(MapScreen::ID, data).WaitForShow();
    }
    catch (const std::exception&)
    {
        m_IsVisited = false;
        throw;
    }
    ShowEventCurrency();
}

void EventMap::ShowEventCurrency()
{
    const auto* counters = m_Screen->Owner().GetBelow<CurrencyPanel>(Engine::Search::All);
    if (!counters || m_Shop.EventShopSettings().empty())
        return;
    for (const Engine::Ref<CurrencyDisplay>& counter : counters->CurrencuDisplays)
        if (counter->Stat == m_Shop.EventShopSettings().front()->EventCurrency)
            m_GameCurrency = counter;
    if (m_GameCurrency)
        m_GameCurrency->Owner().SetActive(true);
}

Engine::Task<> EventMap::WaitForLeave()
{
    co_await m_Screen->WaitForMapLeave();
    m_IsVisited = false;
    if (m_GameCurrency)
        m_GameCurrency->Owner().SetActive(false);
    if (m_Ended)
        Clear();
}

void EventMap::End()
{
    m_Ended = Instance();
    if (!m_IsVisited)
        Clear();
}

void EventMap::Clear() const
{
    m_MapService->ClearMap(m_Setting.EvenMap->Id).Forget();
}

}
