#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Camera;
class CameraGuide;
class TileCells;
}

namespace Vardun
{

class IInputService;
struct PointerDrag;

enum class CameraState
{
    None,
    Player,
    FreeLook
};

/// Lets the map's camera follow the figure, or look where the player has dragged it.
class CameraControl final : public Engine::Component, public IInitializableContext
{
public:
    /// False keeps the player from dragging and zooming.
    bool DragEnabled = true;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    Engine::Camera& MapCamera() const;
    CameraState State() const { return m_State; }
    /// The free look begins where the camera is.
    void SetState(CameraState state);
    /// Follows the figure, and is there at once.
    void SnapToPlayer();

    /// Of the free look. Only drags are kept inside the map.
    glm::vec2 CameraPosition() const;
    void SetCameraPosition(const glm::vec2& position);

    /// The map is seen, and nobody has taken the camera from the player.
    bool TakesInput() const { return m_IsVisible && DragEnabled; }

private:
    void EachFrame() override;
    void Recenter() { SetState(CameraState::Player); }
    void OnVisibilityChange(bool isVisible);
    void OnDrag(const PointerDrag& drag);
    void OnDragEnd() { m_IsDragged = false; }
    void MoveWithinMap(const glm::vec2& way);

    Engine::Ref<Engine::Camera> m_MapCamera;
    Engine::Ref<Engine::CameraGuide> m_PlayerGuide;
    Engine::Ref<Engine::CameraGuide> m_FreeLookGuide;
    Engine::Ref<Engine::TileCells> m_TileGrid;

    IInputService* m_Input = nullptr;
    CameraState m_State = CameraState::Player;
    bool m_IsVisible = false;
    bool m_IsDragged = false;
    glm::vec2 m_Glide{0.0f}; // tiles a second

    BOOST_DESCRIBE_CLASS(CameraControl, (Engine::Component), (DragEnabled), (),
                         (m_MapCamera, m_PlayerGuide, m_FreeLookGuide, m_TileGrid))
};

}
