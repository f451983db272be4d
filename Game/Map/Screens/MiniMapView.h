#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Game/Map/MapMessages.h"

namespace Vardun
{

class IMapInteractable;
class IWorldMap;
class IWorldMapMovement;

/// The marker for one or several kinds of object.
struct InteractableLayer
{
    MapInetractableType Type = MapInetractableType::Other;
    Engine::Ref<Engine::UIPlace> Prefab;

    bool IsType(MapInetractableType type) const
    {
        return type == Type || (static_cast<int>(type) & static_cast<int>(Type)) != 0;
    }

    BOOST_DESCRIBE_CLASS(InteractableLayer, (), (Type, Prefab), (), ())
};

/// The land around the figure, small, with a marker for each object. It slides under the figure's mark.
class MiniMapView final : public Engine::Component
{
public:
    void MapLoaded(IWorldMap& map);
    void Unload();

    /// It slides out at the top, and in again.
    void Show() { Slide(true); }
    void Hide() { Slide(false); }
    void Toggle() { Slide(!m_Visible); }

private:
    void AfterFrame() override;
    void SetInteractables();
    void AddMarker(IMapInteractable& object);
    void OnInteractableDestroyed(IMapInteractable& object);
    void UpdateMapPosition();
    void Slide(bool isVisible);

    float Scale = 4.0f; // to a tile
    std::vector<Engine::Ref<Engine::UIPlace>> MapTransforms;
    Engine::Ref<Engine::TextureImage> Terrain;
    Engine::Ref<Engine::TextureImage> FogOfWar;
    Engine::Ref<Engine::UIPlace> Interactales;
    Engine::Ref<Engine::Place> PlayerObject; // points up
    std::vector<InteractableLayer> InteractablesSetup;

    Engine::Ref<IWorldMap> m_MapObject;
    Engine::Ref<IWorldMapMovement> m_PlayerMovement;
    glm::vec2 m_MapSize{0.0f};
    std::optional<glm::ivec2> m_PlayerTile;
    std::unordered_map<int, Engine::Ref<Engine::SceneObject>> m_Interactables;
    std::optional<float> m_ShownY;
    bool m_Visible = true;
    Engine::Tween m_Sliding;

    BOOST_DESCRIBE_CLASS(MiniMapView, (Engine::Component), (Toggle), (),
                         (Scale, MapTransforms, Terrain, FogOfWar, Interactales, PlayerObject, InteractablesSetup))
};

}
