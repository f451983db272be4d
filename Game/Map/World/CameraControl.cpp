/*
 * Switches the map's camera between two guides, one for the figure and one for the free look, and
 * turns drags into moves of the latter. A drag moves the free guide at once and gathers a glide
 * speed; when the drag has ended, EachFrame plays that speed out until it fades. Both ways of
 * moving pass through MoveWithinMap, which holds the guide inside the tile bounds.
 */
#include "Game/Map/World/CameraControl.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/CameraGuide.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Place.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Time/Time.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(CameraControl);

namespace
{

// In seconds: a glide of 8 tiles a second is down to 4 after 0.12 and to 2 after 0.24.
constexpr float GlideHalfLife = 0.12f;
constexpr float SlowestGlide = 0.05f; // tiles a second

}

void CameraControl::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Input);
    m_Input->OnDrag.Add(this, &CameraControl::OnDrag);
    m_Input->OnDragEnd.Add(this, &CameraControl::OnDragEnd);
    Orlamet::Messages::Subscribe(ChannelId::Map::RECENTER_CAMERA, this, &CameraControl::Recenter);
    Orlamet::Messages::Subscribe(ChannelId::Map::CHANGE_VISIBILITY, this, &CameraControl::OnVisibilityChange);
}

void CameraControl::DeInitialize()
{
    m_Input->OnDrag.Remove(this, &CameraControl::OnDrag);
    m_Input->OnDragEnd.Remove(this, &CameraControl::OnDragEnd);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::RECENTER_CAMERA, this, &CameraControl::Recenter);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::CHANGE_VISIBILITY, this, &CameraControl::OnVisibilityChange);
}

Engine::Camera& CameraControl::MapCamera() const
{
    return *m_MapCamera;
}

void CameraControl::SetState(CameraState state)
{
    if (state != CameraState::None && state != CameraState::Player && state != CameraState::FreeLook)
        throw std::invalid_argument("There is no such state of the camera");
    m_State = state;
    m_Glide = glm::vec2(0.0f);
    // The free guide is brought to the camera before it is switched on, or the view would go to
    // where it was last left.
    if (state == CameraState::FreeLook)
        SetCameraPosition(m_MapCamera->Owner().GetPlace().Position());
    // In the state None both guides are off.
    m_PlayerGuide->Owner().SetActive(state == CameraState::Player);
    m_FreeLookGuide->Owner().SetActive(state == CameraState::FreeLook);
}

void CameraControl::SnapToPlayer()
{
    SetState(CameraState::Player);
    m_PlayerGuide->Snap();
}

glm::vec2 CameraControl::CameraPosition() const
{
    return m_FreeLookGuide->Owner().GetPlace().Position();
}

void CameraControl::SetCameraPosition(const glm::vec2& position)
{
    m_FreeLookGuide->Owner().GetPlace().SetPosition({position, 0.0f});
}

void CameraControl::OnVisibilityChange(bool isVisible)
{
    m_IsVisible = isVisible;
    // A drag cut short by hiding the map must not stay marked, as EachFrame does nothing while it
    // is.
    m_IsDragged = false;
    m_Glide = glm::vec2(0.0f);
}

void CameraControl::OnDrag(const PointerDrag& drag)
{
    if (!TakesInput() || drag.Press.IsOverUI)
        return;
    // True at the first event of a drag, and again if a recentring took the camera away during it.
    if (!std::exchange(m_IsDragged, true) || m_State != CameraState::FreeLook)
        SetState(CameraState::FreeLook);
    // The camera goes against the finger, so the map goes with it: 100 pixels right at 50 a unit
    // is 2 units left.
    const glm::vec2 way = -drag.Moved / m_MapCamera->PixelsPerUnit();
    MoveWithinMap(way);
    // The speed of the last few frames: a finger seldom moves evenly.
    if (const float seconds = Engine::Time::FrameReal(); seconds > 0.0f)
        m_Glide = glm::mix(m_Glide, way / seconds, 0.5f);
}

void CameraControl::EachFrame()
{
    if (m_IsDragged)
        return;
    if (!TakesInput() || Engine::Input::WentDown() || glm::length(m_Glide) < SlowestGlide)
    {
        m_Glide = glm::vec2(0.0f);
        return;
    }
    const float seconds = Engine::Time::FrameReal();
    MoveWithinMap(m_Glide * seconds);
    // The fade depends on time, not on the number of frames: two of 0.06 seconds halve the speed
    // just as one of 0.12 does.
    m_Glide *= std::exp2(-seconds / GlideHalfLife);
}

void CameraControl::MoveWithinMap(const glm::vec2& way)
{
    const Engine::CellBox map = m_TileGrid->Bounds();
    // Each axis is clamped by itself, so a slanting drag still slides along an edge.
    SetCameraPosition(glm::clamp(CameraPosition() + way, glm::vec2(map.Low), glm::vec2(map.High)));
}

}
