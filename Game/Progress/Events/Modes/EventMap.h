#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Game/Map/State/MapInstance.h"

namespace Orlamet
{
class ILocator;
}

namespace Vardun
{

class CurrencyDisplay;
class IMapService;
class IScreenHolderLocator;
class IShopEventGameMode;
class MapInteractablesSettings;
class MapModeSetting;
class MapScreen;

/// The map of a running event: what stands on it, the way there, and its clearing.
class EventMap
{
public:
    EventMap(const MapModeSetting& setting, const IShopEventGameMode& shop) : m_Setting(setting), m_Shop(shop) {}

    void Initialize(const Orlamet::ILocator& services);

    /// After the event, as the player left it.
    MapInstance Instance() const;
    MapInteractablesSettings& Objects() const { return *m_InteractablesOverrideMap; }

    /// For an army of this score. A new event finds the map untouched.
    void Begin(float armyPower, bool isNewEvent);
    /// Ends when the player is there. With objects to revive, the map is loaded anew.
    Engine::Task<> Enter(std::optional<std::vector<int>> revived = std::nullopt);
    Engine::Task<> WaitForLeave();
    /// Forgets all that was done on it, but not under the player's feet.
    void End();

private:
    void Clear() const;
    void ShowEventCurrency();

    const MapModeSetting& m_Setting;
    const IShopEventGameMode& m_Shop;
    IMapService* m_MapService = nullptr;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    std::shared_ptr<MapInteractablesSettings> m_InteractablesOverrideMap;
    std::optional<MapInstance> m_Ended;
    bool m_IsVisited = false;
    Engine::Ref<MapScreen> m_Screen;
    Engine::Ref<CurrencyDisplay> m_GameCurrency; // shown for the visit
};

}
