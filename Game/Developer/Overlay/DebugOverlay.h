#pragma once

#include <memory>
#include <vector>

#include <SDL_events.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"

struct ImDrawData;
struct ImGuiContext;

namespace Vardun
{

/// A component that draws itself with Dear ImGui while it is switched on.
class IOverlayPart
{
public:
    virtual ~IOverlayPart() = default;
    virtual void OnGui() = 0;
    /// A key of the keyboard, as SDL knows it.
    virtual void OnKey(int key) {}
};

/// Draws the parts on its object and below over all that the game shows; the camera beside it sees to the order. While
/// they want the mouse or the keys, the game gets neither.
class DebugOverlay final : public Engine::Component, public Engine::ICameraEffect
{
public:
    void AfterDrawing(Engine::Painter& painter, Engine::Camera& camera) override;

private:
    void Created() override;
    void Destroyed() override;
    void EachFrame() override;

    void Open();
    void Paint(Engine::Painter& painter, const ImDrawData& data);
    static int Watch(void* overlay, SDL_Event* event);

    ImGuiContext* m_Gui = nullptr; // from the first drawing on
    std::shared_ptr<Engine::Texture> m_Font;
    std::vector<Engine::Vertex> m_Corners;
    std::vector<int> m_Keys;           // pressed since the last frame
    std::vector<SDL_Event> m_Released; // Dear ImGui sees a key only if it is down while a frame is drawn
    std::unique_ptr<Engine::InputBlock> m_Block;

    BOOST_DESCRIBE_CLASS(DebugOverlay, (Engine::Component), (), (), ())
};

}
