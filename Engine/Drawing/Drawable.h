#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

class Camera;
class Material;

/// Anything that a camera sees. It keeps its corners from frame to frame and makes them anew only when it has changed
/// or its place has moved, so a resting screen costs next to nothing.
class Drawable : public Component
{
public:
    const Colour& Tint() const { return m_Tint; }
    void SetTint(const Colour& tint);
    void SetAlpha(float alpha) { SetTint(m_Tint.WithAlpha(alpha)); }

    /// None means the default of its kind. Never copied.
    const std::shared_ptr<Material>& Look() const { return m_Look; }
    void SetLook(std::shared_ptr<Material> look) { m_Look = std::move(look); }

    /// For those who write to its fields from outside, as clips do.
    void Refresh() { Changed(); }

    /// What the painter gets, up to date: `alpha` is that of all groups above, `scale` screen pixels a unit of its
    /// canvas (or of the world): what grows and shrinks for a moment needs no pictures of other sizes.
    const std::vector<Vertex>& Corners(float alpha, float scale);
    /// A texture of its own instead of the atlas.
    virtual const Texture* OwnTexture() const { return nullptr; }

protected:
    /// Something that shapes the corners has changed.
    void Changed() { m_IsStale = true; }
    Placement PlaceInWorld() const;
    /// Fills the empty list, in world units (see Engine/Drawing/Shapes.h).
    virtual void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) = 0;

private:
    Colour m_Tint;
    std::shared_ptr<Material> m_Look;

    std::vector<Vertex> m_Corners;
    std::uint32_t m_PlaceVersion = 0;
    unsigned m_AtlasVersion = 0;
    float m_BuiltAlpha = 1.0f;
    float m_BuiltScale = 1.0f;
    bool m_IsStale = true;

    BOOST_DESCRIBE_CLASS(Drawable, (Component), (), (), (m_Tint, m_Look))
};

}
