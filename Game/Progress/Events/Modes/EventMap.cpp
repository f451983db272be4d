/*
 * Ties the map of an event to one occurrence of it, known by its scheduled start. Begin stores
 * that start and picks the map's objects for the army's score; Enter and Instance rely on both
 * being set. Enter shows the map screen and keeps it for WaitForLeave, so it must have finished
 * before that is called.
 */
#include "Game/Progress/Events/Modes/EventMap.h"

#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Events/ITimedEvent.h"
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
    MapInstance map = m_MapService->GetMap(m_Setting.EvenMap->Id);
    // Drops the record from the local copy alone; the service still holds it. Callers read missing
    // data as an untouched map.
    if (map.Data && !map.Data->MayBeOf(m_EventStart))
        map.Data = nullptr;
    return map;
}

void EventMap::Begin(const ITimedEvent& event, float armyPower, bool isNewEvent)
{
    // Has to be set before Instance is called below, which compares the record with it.
    m_EventStart = event.ScheduledIn();
    m_InteractablesOverrideMap = m_Setting.GetPowerDefinition(armyPower);
    const MapInstance map = Instance();
    // A record that passes MayBeOf can still carry another start. An event that is merely resumed
    // keeps its record, and with it the player's progress.
    if (isNewEvent && map.Data && map.Data->EventStart != m_EventStart) // an older version has left it
        m_MapService->ClearMap(map.MapId).Forget();
}

Engine::Task<> EventMap::Enter(std::optional<std::vector<int>> revived)
{
    const MapLoadSetup setup{.MapId = m_Setting.EvenMap->Id,
                             .InteractableSettingsOverride = m_InteractablesOverrideMap,
                             .RefreshFinishedInteractables = revived.value_or(std::vector<int>()),
                             .EventStart = m_EventStart};
    const bool isUntouched = !Instance().Data; // but he may still be on that of the event before
    const auto& shops = m_Shop.EventShopSettings();
    const MapScreenData data{.MapSetup = setup,
                             .ForceMapReload = revived || isUntouched,
                             .Navigation = false,
                             .Currency = shops.empty() ? nullptr : shops.front()->EventCurrency};
    m_Screen = co_await m_ScreenHolderLocator->GetScreenHolder()->Show(MapScreen::ID, data).WaitForShow();
}

Engine::Task<> EventMap::WaitForLeave()
{
    const Engine::Task<> closing = m_Screen->WaitForHide();
    // The closing is tested first, so a screen that has already hidden is not asked for its map.
    co_await Engine::WaitUntil([&] { return closing.IsDone() || m_Screen->CurrentMap() != m_Setting.EvenMap->Id; });
}

}
