/*
 * Caches the corners of a drawable. Corners compares what they were built from with the present
 * state and calls Build only if something differs.
 */
#include "Engine/Drawing/Drawable.h"

#include "Engine/Art/Atlas.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void Drawable::SetTint(const Colour& tint)
{
    // An equal tint must not make the corners stale.
    if (m_Tint == tint)
        return;
    m_Tint = tint;
    Changed();
}

const std::vector<Vertex>& Drawable::Corners(float alpha, float scale)
{
    const std::uint32_t place = Owner().GetPlace().Version();
    const unsigned atlas = Atlas::Version();
    if (m_IsStale || place != m_PlaceVersion || alpha != m_BuiltAlpha || scale != m_BuiltScale ||
        atlas != m_AtlasVersion)
    {
        // Reset before Build, so that a Changed during it still counts for the next call.
        m_IsStale = false;
        m_PlaceVersion = place;
        m_BuiltAlpha = alpha;
        m_BuiltScale = scale;
        m_AtlasVersion = atlas;
        m_Corners.clear();
        Build(m_Corners, m_Tint.WithAlpha(m_Tint.A * alpha), scale);
    }
    return m_Corners;
}

Placement Drawable::PlaceInWorld() const
{
    const glm::mat4& world = Owner().GetPlace().World();
    // The two axes and the origin; z is dropped.
    return {glm::vec2(world[0]), glm::vec2(world[1]), glm::vec2(world[3])};
}

}

ENGINE_TYPE(Engine::Drawable);
