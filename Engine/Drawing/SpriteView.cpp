/*
 * Turns a sprite into one quad in world units, laid out around its pivot. Building also records
 * the chosen frame's own texture, which OwnTexture then reports until a later build replaces it.
 */
#include "Engine/Drawing/SpriteView.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void SpriteView::SetPicture(const Sprite* sprite)
{
    if (m_Sprite == sprite)
        return;
    m_Sprite = sprite;
    Changed();
}

Area SpriteView::Rectangle() const
{
    if (!m_Sprite)
        return {glm::vec2(0.0f), glm::vec2(0.0f)};
    const glm::vec2 size = m_Sprite->Size() / m_Sprite->PixelsPerUnit();
    const glm::vec2 low = -size * m_Sprite->Pivot();
    return {low, low + size};
}

void SpriteView::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    if (!m_Sprite)
        return;
    const Placement place = PlaceInWorld();
    // With 100 pixels per unit, a scale of 50 and a growth of 2 ask for the frame at 1.
    const SpriteFrame& frame = m_Sprite->Frame(scale * PictureGrowthBy(place) / m_Sprite->PixelsPerUnit());
    m_Own = frame.Own.get();
    Paint paint(frame, Pack(tint));
    paint.Glow = m_Glow;
    AddQuad(corners, place, Rectangle(), paint);
}

}

ENGINE_TYPE(Engine::SpriteView);
