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

class IMapService;
class IScreenHolderLocator;
class IShopEventGameMode;
class ITimedEvent;
class MapInteractablesSettings;
class MapModeSetting;
class MapScreen;

/// The map of a running event: what stands on it, and the way there. Its record belongs to one event: the player who
/// enters it in another finds it untouched.
class EventMap
{
public:
    EventMap(const MapModeSetting& setting, const IShopEventGameMode& shop) : m_Setting(setting), m_Shop(shop) {}

    void Initialize(const Orlamet::ILocator& services);

    /// As the player left it in this event.
    MapInstance Instance() const;
    MapInteractablesSettings& Objects() const { return *m_InteractablesOverrideMap; }

    /// For an army of this score.
    void Begin(const ITimedEvent& event, float armyPower, bool isNewEvent);
    /// Ends when the player is there. With objects to revive, the map is loaded anew.
    Engine::Task<> Enter(std::optional<std::vector<int>> revived = std::nullopt);
    /// A look into another place, from which he can come back, is no leaving.
    Engine::Task<> WaitForLeave();

private:
    const MapModeSetting& m_Setting;
    const IShopEventGameMode& m_Shop;
    IMapService* m_MapService = nullptr;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    Engine::DateTime m_EventStart;
    std::shared_ptr<MapInteractablesSettings> m_InteractablesOverrideMap;
    Engine::Ref<MapScreen> m_Screen;
};

}
