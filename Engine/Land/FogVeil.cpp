/*
 * Paints the fog over the visible land into a small picture and lays that over the screen. Note
 * records when each cleared cell will have faded, UpdateMask turns cells into a blurred mask, and
 * Prepare paints the picture that Draw then shows. Mask and picture are kept for as long as
 * neither the view nor the fog changes.
 */
#include "Engine/Land/FogVeil.h"

#include "Engine/Land/GroundChunks.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

constexpr double FogFadeSeconds = 0.5;
constexpr int FogCoarseness = 4; // pixels of the screen to one of the veil

}

FogVeil::FogVeil(TileLayer& fog, Paintings& paintings)
    : m_Fog(&fog), m_Bounds(fog.Bounds()), m_ClearAt(m_Bounds.Count()), m_Look("Land/Fog")
{
    m_Look.Set("Noise", paintings.Get(Paintings::Noise));
    fog.OnChanged.Add(this, &FogVeil::Note);
}

FogVeil::~FogVeil()
{
    if (m_Fog)
        m_Fog->OnChanged.Remove(this, &FogVeil::Note);
}

void FogVeil::Note(const glm::ivec2& cell)
{
    m_RestsAt = Time::Real() + FogFadeSeconds;
    if (m_Bounds.Holds(cell))
        m_ClearAt[m_Bounds.IndexOf(cell)] = m_RestsAt;
}

// Cells outside the bounds take the value of the nearest one inside. A cell cleared at 10.0 has
// 10.5 noted; in a mask made at 10.2 it holds 0.3 / 0.5 = 0.6. Fog that returns is full at once.
float FogVeil::FogIn(const glm::ivec2& at) const
{
    const glm::ivec2 cell = m_Bounds.Clamp(at);
    if (m_Fog->Get(cell))
        return 1.0f;
    return static_cast<float>(std::max(m_ClearAt[m_Bounds.IndexOf(cell)] - m_MaskedAt, 0.0) / FogFadeSeconds);
}

bool FogVeil::UpdateMask(const Area& seen)
{
    const CellBox wanted =
        GroundChunks::CellsOf(GroundChunks::ChunksOver(CellBox::Covering(seen.Low, seen.High))).Grown(2);
    // The mask covers whole chunks, so small moves of the view keep it. It is final only if made
    // at or after the end of the last fade.
    if (wanted == m_Masked && m_MaskedAt >= m_RestsAt)
        return false;
    m_Masked = wanted;
    // Set before Fill, because FogIn measures the fade against it.
    m_MaskedAt = Time::Real();
    m_Mask.Fill(wanted, [this](const glm::ivec2& cell) { return FogIn(cell); });
    m_Mask.Blur();
    m_Mask.HoldMiddles();
    m_Mask.SendTo(m_MaskTexture);
    static const PropertyId s_Frame("MaskFrame");
    m_Look.Set(s_Frame, m_Mask.Frame());
    return true;
}

void FogVeil::Prepare(Painter& painter, const Area& seen, const glm::ivec2& screen)
{
    const glm::ivec2 size = glm::max(screen / FogCoarseness, 1);
    const bool isResized = !m_Picture || size != glm::ivec2(m_Picture->Width(), m_Picture->Height());
    if (isResized)
        m_Picture = Texture::Target(size.x, size.y);
    // UpdateMask stands first so that it runs whatever the other conditions say.
    if (!UpdateMask(seen) && !isResized && seen == m_Seen)
        return;
    m_Seen = seen;
    painter.Begin(m_Picture.get(), ViewOf(seen));
    painter.Add({QuadOver(seen), &m_Look, m_MaskTexture.get()});
    painter.End();
}

void FogVeil::Draw(Painter& painter) const
{
    painter.Add({QuadOver(m_Seen, {glm::vec2(0.0f), glm::vec2(1.0f)}), nullptr, m_Picture.get()});
}

}
