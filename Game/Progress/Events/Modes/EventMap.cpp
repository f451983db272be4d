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

namespace
{

/// Not under the player's feet: he may still be on the map of the event before.
Engine::Task<> ClearOnceLeft(int mapId, IMapService& maps, IScreenHolderLocator& screens)
{
    co_await Engine::WaitUntil([&] {
        const auto* screen = screens.GetScreenHolder()->GetOnStack<MapScreen>(false);
        return !screen || screen->CurrentMap() != mapId;
    });
    co_await maps.ClearMap(mapId);
}

}

void EventMap::Initialize(const Orlamet::ILocator& services)
{
    Orlamet::Require(services, m_MapService, m_ScreenHolderLocator);
}

MapInstance EventMap::Instance() const
{
    return m_MapService->GetMap(m_Setting.EvenMap->Id);
}

void EventMap::Begin(float armyPower, bool isNewEvent)
{
    m_InteractablesOverrideMap = m_Setting.GetPowerDefinition(armyPower);
    if (isNewEvent)
        ClearOnceLeft(m_Setting.EvenMap->Id, *m_MapService, *m_ScreenHolderLocator).Forget();
}

Engine::Task<> EventMap::Enter(std::optional<std::vector<int>> revived)
{
    const MapLoadSetup setup{.MapId = m_Setting.EvenMap->Id,
                             .InteractableSettingsOverride = m_InteractablesOverrideMap,
                             .RefreshFinishedInteractables = revived.value_or(std::vector<int>())};
    const MapScreenData data{.MapSetup = setup, .ForceMapReload = revived.has_value(), .Navigation = false};
    m_Screen = co_await m_ScreenHolderLocator->GetScreenHolder()->Show(MapScreen::ID, data).WaitForShow();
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
    const Engine::Task<> closing = m_Screen->WaitForHide();
    co_await Engine::WaitUntil([&] { return closing.IsDone() || m_Screen->CurrentMap() != m_Setting.EvenMap->Id; });
    if (m_GameCurrency)
        m_GameCurrency->Owner().SetActive(false);
}

}
