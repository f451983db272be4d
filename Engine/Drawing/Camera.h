#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/mat4x4.hpp>

#include "Engine/Drawing/Painter.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

class Camera;
class Scenery;
class Texture;

/// A step after all drawing of a camera: it may read the picture and draw it anew through materials. It works while its
/// component is switched on; switch it on for a single frame to take a still.
class ICameraEffect
{
public:
    virtual ~ICameraEffect() = default;
    virtual void AfterDrawing(Painter& painter, Camera& camera) = 0;
};

/// Looks straight at the scene from the front and shows what lies around it, a world unit as large as the height
/// allows. A turn of its object shows, for shakes; conversions of points leave it out.
class Camera : public Component
{
public:
    /// The first working camera that is marked so.
    static Camera* Main();
    /// Those that work, in the order of their drawing.
    static const std::vector<Camera*>& All();

    float HalfHeight() const { return m_HalfHeight; }
    void SetHalfHeight(float worldUnits) { m_HalfHeight = worldUnits; }
    int Order() const { return m_Order; }
    /// A bit a layer; 0 sees nothing.
    std::uint32_t Layers() const { return m_Layers; }
    void SetLayers(std::uint32_t layers) { m_Layers = layers; }
    /// None when it sees the world.
    Scenery* SeenScenery() const;
    const std::shared_ptr<Texture>& Target() const { return m_Target; }
    void SetTarget(std::shared_ptr<Texture> target) { m_Target = std::move(target); }

    /// Others are drawn over this one's picture, in order.
    void DrawOver(Camera& camera, bool first = false);
    void RemoveOver(Camera& camera);
    bool IsDrawnOverAnother() const;
    const std::vector<Ref<Camera>>& Over() const { return m_Over; }

    /// Draws at once, also when switched off: into its target, or into the window.
    void DrawOnce();

    /// Pixels of what it draws into.
    glm::ivec2 PixelSize() const;
    /// Screen points are pixels from the lower left, view points go from 0 to 1.
    glm::vec3 WorldToScreen(const glm::vec3& world) const;
    glm::vec3 ScreenToWorld(const glm::vec3& screen) const;
    glm::vec3 WorldToView(const glm::vec3& world) const;
    glm::vec3 ViewToWorld(const glm::vec3& view) const;
    Area Seen() const;
    float PixelsPerUnit() const { return static_cast<float>(PixelSize().y) / (2.0f * m_HalfHeight); }

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    friend class Screening;

    void Draw(Painter& painter, bool clears);

    float m_HalfHeight = 540.0f;
    std::uint32_t m_Layers = ~0u;
    bool m_IsMain = false;
    int m_Order = 0; // lower ones are drawn first
    Colour m_Background{0.0f, 0.0f, 0.0f, 1.0f};
    std::shared_ptr<Texture> m_Target;
    std::vector<Ref<Camera>> m_Over;
    Ref<Scenery> m_Scenery; // shown in place of the world

    BOOST_DESCRIBE_CLASS(Camera, (Component), (), (),
                         (m_HalfHeight, m_Layers, m_IsMain, m_Order, m_Background, m_Over, m_Scenery))
};

}
