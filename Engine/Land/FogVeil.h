#pragma once

#include "Engine/Drawing/Material.h"
#include "Engine/Land/Mask.h"
#include "Engine/Land/Paintings.h"
#include "Engine/Objects/Ref.h"

namespace Engine
{

class TileLayer;

/// The dark over the cells that have a tile on the fog layer, and that in the corners of the screen. It is drawn small,
/// and anew only when the fog or the view has changed. Cells that lose their tile fade in.
class FogVeil
{
public:
    FogVeil(TileLayer& fog, Paintings& paintings);
    ~FogVeil();
    FogVeil(const FogVeil&) = delete;

    void Prepare(Painter& painter, const Area& seen, const glm::ivec2& screen);
    void Draw(Painter& painter) const;

private:
    void Note(const glm::ivec2& cell);
    float FogIn(const glm::ivec2& cell) const;
    /// False when the last one still holds.
    bool UpdateMask(const Area& seen);

    Ref<TileLayer> m_Fog;
    CellBox m_Bounds;
    std::vector<double> m_ClearAt; // real time at which the fog of a cell is gone
    double m_RestsAt = 0.0;

    Material m_Look;
    Mask m_Mask;
    CellBox m_Masked;
    double m_MaskedAt = -1.0;
    std::shared_ptr<Texture> m_MaskTexture;
    std::shared_ptr<Texture> m_Picture;
    Area m_Seen{};
};

}
