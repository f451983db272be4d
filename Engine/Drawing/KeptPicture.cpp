/*
 * Keeps the last drawn list and a picture made from it, and redraws just the boxes where a new
 * list differs. `Update` compares, redraws and marks the picture as not yet shown; `Show` then
 * brings it to the window once. Quads at the start of the list that stay the same move into a
 * second texture, the ground, which is copied back instead of being drawn again.
 */
#include "Engine/Drawing/KeptPicture.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"

namespace Engine
{

void KeptPicture::Update(DrawList& frame, Brush& brush)
{
    frame.NoteChanges();
    const std::size_t same = frame.Compare(m_Drawn, m_Changed);
    std::swap(frame, m_Drawn);
    frame.Clear();
    // Also when nobody sees the difference: the quads behind it have other numbers now.
    if (same < m_Grounded)
        m_Grounded = 0;
    // `m_Resting` can only shrink until `RaiseGround` sets it anew, so it ends as the lowest count
    // of the whole span.
    m_Resting = std::min(m_Resting, same);

    const Box whole = m_Drawn.Whole();
    if (whole.IsEmpty() || (m_Changed.empty() && !m_IsLost))
        return;
    if (!m_Picture || whole.High != glm::ivec2(m_Picture->Width(), m_Picture->Height()))
        Resize(whole.High);
    // `Resize` sets the flag too, so a new texture is filled completely.
    if (std::exchange(m_IsLost, false))
        m_Changed = {whole};
    RaiseGround(brush);
    if (m_Grounded > 0)
        for (const Box& box : m_Changed)
            Brush::Copy(*m_Ground, box, m_Picture.get(), box);
    brush.Draw(m_Drawn, m_Picture.get(), m_Changed, m_Grounded, m_Drawn.Quads());
    m_IsShown = false;
}

void KeptPicture::Resize(const glm::ivec2& size)
{
    m_Picture = Texture::LikeWindow(size);
    m_Ground = Texture::LikeWindow(size);
    m_IsLost = true;

    constexpr Blend OnlyColours{1, 0, 14}; // a window that lets the desktop through would do so where the picture does
    const Area all{glm::vec2(0.0f), glm::vec2(1.0f)};
    m_InWindow.Clear();
    m_InWindow.Background = Colour{0.0f, 0.0f, 0.0f, 1.0f};
    m_InWindow.Passes = {{ViewOf(all), size}};
    m_InWindow.Calls = {{{nullptr, m_Picture.get(), OnlyColours}, 0, 0, 1}};
    AddQuad(m_InWindow.Corners, InWorld, all, {SpriteFrame(), {}});
}

/// What has rested for a while will go on doing so.
void KeptPicture::RaiseGround(Brush& brush)
{
    // Counts updates that draw, not idle ones. If quad 80 of 100 is the first to change during
    // them, the fifth puts quads 0 to 79 into the ground.
    constexpr int Patience = 5;
    if (++m_Frames < Patience)
        return;
    const Box whole = m_Drawn.Whole();
    if (m_Resting > m_Grounded)
        brush.Draw(m_Drawn, m_Ground.get(), {&whole, 1}, m_Grounded, m_Resting);
    m_Grounded = std::max(m_Grounded, m_Resting);
    m_Resting = m_Drawn.Quads();
    m_Frames = 0;
}

bool KeptPicture::Show(Brush& brush)
{
    if (std::exchange(m_IsShown, true))
        return false;
    const Box whole = m_Drawn.Whole();
    if (Window::TakesCopies())
        Brush::Copy(*m_Picture, whole, nullptr, whole);
    else
        brush.Draw(m_InWindow, nullptr);
    return true;
}

void KeptPicture::Lose()
{
    m_IsLost = true;
    m_Grounded = 0;
}

}
