#pragma once

#include <string>
#include <vector>

#include "Game/Developer/Overlay/DebugOverlay.h"
#include "Game/Map/Screens/MapScreen.h"

namespace Vardun
{

class IMapInteractable;
class VardunWorldMap;

/// What a developer wants to know of one object of a map.
struct MapObjectDebugInfo
{
    explicit MapObjectDebugInfo(IMapInteractable& object);

    int Id;
    std::string Detail;
    glm::vec3 WorldPosition;
};

/// Over a map in debug mode: the figure's speed, how much is left, and labels on what is in view.
class MapDebugPanel final : public Engine::Component, public IOverlayPart, public IMapDebugPanel
{
public:
    void Initialize(IWorldMap& map) override;
    void DeInitialize() override { m_Map = nullptr; }
    void OnGui() override;

    // These are empty without a map.

    std::string Info() const;
    std::vector<MapObjectDebugInfo> InfoObjects() const;

private:
    Engine::Ref<VardunWorldMap> m_Map;

    BOOST_DESCRIBE_CLASS(MapDebugPanel, (Engine::Component), (), (), ())
};

}
