#include "Engine/Drawing/KeptPicture.h"

#include "Engine/Drawing/Texture.h"

namespace Engine
{

bool KeptPicture::Show(DrawList& frame, Brush& brush)
{
    frame.NoteChanges();
    const std::size_t same = frame.Compare(m_Shown, m_Changed);
    std::swap(frame, m_Shown);
    frame.Clear();
    const Box whole = m_Shown.Whole();
    if (whole.IsEmpty() || (m_Changed.empty() && !m_IsLost))
        return false;
    m_IsLost = false;
    if (!m_Picture || whole.High != glm::ivec2(m_Picture->Width(), m_Picture->Height()))
    {
        m_Picture = Texture::LikeWindow(whole.High);
        m_Ground = Texture::LikeWindow(whole.High);
        m_Changed = {whole};
    }
    RaiseGround(same, brush);
    if (m_Grounded > 0)
        for (const Box& box : m_Changed)
            Brush::Copy(m_Ground.get(), box, m_Picture.get(), box);
    brush.Draw(m_Shown, m_Picture.get(), m_Changed, m_Grounded, m_Shown.Quads());
    Brush::Copy(m_Picture.get(), whole, nullptr, whole);
    return true;
}

/// What has rested for a while will go on doing so.
void KeptPicture::RaiseGround(std::size_t same, Brush& brush)
{
    constexpr int Patience = 5;
    if (same < m_Grounded)
        m_Grounded = 0;
    m_Resting = std::min(m_Resting, same);
    if (++m_Frames < Patience)
        return;
    const Box whole = m_Shown.Whole();
    if (m_Resting > m_Grounded)
        brush.Draw(m_Shown, m_Ground.get(), {&whole, 1}, m_Grounded, m_Resting);
    m_Grounded = std::max(m_Grounded, m_Resting);
    m_Resting = m_Shown.Quads();
    m_Frames = 0;
}

}
