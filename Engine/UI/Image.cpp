/*
 * Turns sprites, run-time textures and icons into textured quads. Setters store a value and report
 * it: through Changed when the corners alone are affected, through ContentChanged when the wished
 * size may be, too. Build of Image and Icon settles the area first, moves it onto whole pixels,
 * and from its size on the screen picks the sprite frame to draw with. Image then lays out one of
 * four kinds, Icon stacks shifted and tinted copies of one picture, and TextureImage fills its
 * rectangle with its texture as it is.
 */
#include "Engine/UI/Image.h"

#include "Engine/Art/Look.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

/// The largest area of the picture's shape within another.
Area Fit(const Area& area, const glm::vec2& shape)
{
    // A square shape of 50 in a room of 200 by 100 may grow by min(4, 2) = 2 to 100 by 100, and is
    // centred with 50 free on either side. A shape without width or height would divide by zero,
    // so it gets the whole area.
    const glm::vec2 room = area.High - area.Low;
    if (shape.x <= 0.0f || shape.y <= 0.0f)
        return area;
    const glm::vec2 size = shape * std::min(room.x / shape.x, room.y / shape.y);
    const glm::vec2 low = area.Low + (room - size) * 0.5f;
    return {low, low + size};
}

/// Screen pixels a unit of the picture's natural size. Counted in whole pixels as at rest, so that a picture that moves
/// in needs no other size than when it has arrived.
float PixelsPerUnit(const Area& area, const glm::vec2& size, float scale)
{
    // 100 units at scale 1.5 are 150 pixels; for a picture 50 wide that is 3 a unit. The larger
    // axis decides, so that a stretched picture has enough pixels both ways. The lower bounds of 1
    // keep empty areas and sizes from giving 0 or a division by zero.
    const glm::vec2 pixels = glm::max(glm::round((area.High - area.Low) * scale), 1.0f) / glm::max(size, 1.0f);
    return std::max(pixels.x, pixels.y);
}

}

void Image::SetPicture(const Sprite* sprite)
{
    if (m_Sprite == sprite)
        return;
    m_Sprite = sprite;
    ContentChanged();
}

void Image::SetKind(ImageKind kind)
{
    m_Kind = kind;
    ContentChanged(); // stretched pictures wish another size
}

void Image::SetFillAmount(float amount)
{
    // Clamping lets not-a-number through, and as it never equals itself, the test below would
    // report a change on each call.
    amount = std::isnan(amount) ? 0.0f : std::clamp(amount, 0.0f, 1.0f);
    if (m_FillAmount == amount)
        return;
    m_FillAmount = amount;
    Changed();
}

void Image::SetFill(FillShape shape, FillOrigin origin, bool isClockwise)
{
    m_FillShape = shape;
    m_FillOrigin = origin;
    m_FillsClockwise = isClockwise;
    Changed();
}

void Image::TakeSettings(const Image& other)
{
    m_Sprite = other.m_Sprite;
    m_Kind = other.m_Kind;
    m_FillAmount = other.m_FillAmount;
    m_FillShape = other.m_FillShape;
    m_FillOrigin = other.m_FillOrigin;
    m_FillsClockwise = other.m_FillsClockwise;
    m_KeepsAspect = other.m_KeepsAspect;
    m_BorderScale = other.m_BorderScale;
    m_Glow = other.m_Glow;
    m_LowerTint = other.m_LowerTint;
    SetTint(other.Tint());
    // The fields are set directly, so one report here stands for all of them.
    ContentChanged();
}

glm::vec2 Image::WishedSize()
{
    if (!m_Sprite)
        return glm::vec2(-1.0f);
    if (m_Kind != ImageKind::Sliced)
        return m_Sprite->Size();
    // A sliced picture wishes just the room for its borders: left 10 and right 10 at a border
    // scale of 0.5 make a width of 10.
    const glm::vec4& borders = m_Sprite->Borders();
    return glm::vec2(borders.x + borders.z, borders.y + borders.w) * m_BorderScale;
}

void Image::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    static const Sprite* const s_Blank = Sprite::Load("blank"); // its frame changes with the atlas
    const Placement place = PlaceInWorld();
    Area area = Rect().Rectangle();
    const glm::vec2 partLow(m_Part.x, m_Part.y);
    const glm::vec2 partHigh(m_Part.z, m_Part.w);
    // The natural size of the visible part: half the width of a 200 by 100 sprite counts as 100 by
    // 100, both for the aspect and for the density.
    const glm::vec2 shown = m_Sprite ? m_Sprite->Size() * (partHigh - partLow) : glm::vec2(0.0f);
    if (m_Sprite && m_KeepsAspect)
        area = Fit(area, shown);
    area = OnWholePixels(place, area, scale);

    const bool keepsItsSize = m_Kind == ImageKind::Sliced || m_Kind == ImageKind::Tiled;
    // Borders and tiles do not stretch with the area, so its size must not decide how fine a frame
    // they need.
    const float density = keepsItsSize ? scale * m_BorderScale : PixelsPerUnit(area, shown, scale);
    const SpriteFrame& frame = m_Sprite ? m_Sprite->Frame(density) : s_Blank->Frame(1.0f);
    m_Own = frame.Own.get();
    // The lower colour takes the tint's alpha as a factor, so that a fade reaches both edges
    // alike: 0.5 under a tint of 0.5 gives 0.25.
    Paint paint(frame, Pack(tint), Pack(m_LowerTint ? m_LowerTint->WithAlpha(m_LowerTint->A * tint.A) : tint));
    paint.Glow = m_Glow;
    switch (m_Kind)
    {
    case ImageKind::Simple:
        // The part is given in 0 to 1 of the sprite and must be carried over into its frame: a
        // frame from 0.2 to 0.6 with a part from 0.5 to 1 gives 0.4 to 0.6.
        paint.Low = glm::mix(frame.Low, frame.High, partLow);
        paint.High = glm::mix(frame.Low, frame.High, partHigh);
        AddQuad(corners, place, area, paint);
        break;
    case ImageKind::Sliced:
        if (m_Sprite)
            AddSlices(corners, place, area, paint, *m_Sprite, m_BorderScale);
        else
            AddQuad(corners, place, area, paint);
        break;
    case ImageKind::Tiled:
        // Without a sprite the tile is as large as the area, so one covers it.
        AddTiles(corners, place, area, paint, m_Sprite ? m_Sprite->Size() * m_BorderScale : area.High - area.Low);
        break;
    case ImageKind::Filled:
        AddFilled(corners, place, area, paint, {m_FillShape, m_FillOrigin, m_FillsClockwise, m_FillAmount});
        break;
    }
}

void TextureImage::SetPicture(std::shared_ptr<Texture> texture)
{
    m_Texture = std::move(texture);
    Changed();
}

void TextureImage::Build(std::vector<Vertex>& corners, const Colour& tint, float)
{
    // Unlike an Image without a sprite, this draws nothing at all.
    if (!m_Texture)
        return;
    SpriteFrame frame;
    frame.Low = m_Part.Low;
    frame.High = m_Part.High;
    AddQuad(corners, PlaceInWorld(), Rect().Rectangle(), Paint(frame, Pack(tint)));
}

void Icon::SetPicture(const Sprite* sprite)
{
    if (m_Sprite == sprite)
        return;
    m_Sprite = sprite;
    ContentChanged();
}

void Icon::SetInlay(std::string name)
{
    m_Inlay = std::move(name);
    Changed();
}

void Icon::SetMirrored(bool mirrored)
{
    m_IsMirrored = mirrored;
    Changed();
}

void Icon::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    if (!m_Sprite)
        return;
    const Placement place = PlaceInWorld();
    Area area = OnWholePixels(place, Fit(Rect().Rectangle(), m_Sprite->Size()), scale);
    const float size = area.High.y - area.Low.y;
    const SpriteFrame& frame = m_Sprite->Frame(PixelsPerUnit(area, m_Sprite->Size(), scale));
    // Swapped edges with unchanged texture coordinates turn the picture round. It comes after the
    // density is computed, which would otherwise see a negative width.
    if (m_IsMirrored)
        std::swap(area.Low.x, area.High.x);
    const auto add = [&](const glm::vec2& way, const Colour& upper, const Colour& lower) {
        AddQuad(corners, place, {area.Low + way, area.High + way},
                Paint(frame, Pack(upper * tint), Pack(lower * tint)));
    };
    if (m_Outline > 0.0f)
    {
        const Colour& ink = Look::Named("outline");
        constexpr int count = 8;
        // Eight copies, 45 degrees apart, form the line: the first is shifted right by m_Outline,
        // the third straight up.
        for (int i = 0; i < count; i++)
        {
            const float angle = glm::radians(360.0f / count * static_cast<float>(i));
            add(glm::vec2(std::cos(angle), std::sin(angle)) * m_Outline, ink, ink);
        }
    }
    if (!m_IsFlat)
    {
        const Colour shadow{0.0f, 0.0f, 0.0f, 0.8f};
        const Colour light{1.0f, 1.0f, 1.0f, 0.55f};
        // The shadow must reach out from under the outline: at a height of 100 and an outline of 2
        // it lies 3.5 + 2 = 5.5 lower.
        add({0.0f, -0.035f * size - m_Outline}, shadow, shadow);
        add({0.0f, 1.0f}, light, light);
    }
    const IconTint& inlay = Look::Tint(m_Inlay);
    // Added last, so that the icon itself covers the shifted copies.
    add(glm::vec2(0.0f), inlay.Upper, inlay.Lower);
}

}

ENGINE_TYPE(Engine::Image);
ENGINE_TYPE(Engine::TextureImage);
ENGINE_TYPE(Engine::Icon);
