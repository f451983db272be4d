/*
 * Dresses, fades and moves the layers of a background. Sprites and fades go to every image found
 * below the layer's own graphic, which is looked up once and kept. For the movement one kind of
 * layer shifts its rectangle, the other the offset of its texture.
 */
#include "Packages/Visuals/MoveableGraphic.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Orlamet
{

namespace
{

// Without a positive y the move counts as horizontal, and so does no move at all: (0, 0.5) gives
// 1, (0.5, 0) gives 0.
int AxisOfMove(const glm::vec2& move)
{
    return move.y > 0.0f ? 1 : 0;
}

}

Engine::Image& MoveableGraphic::Graphic()
{
    if (!m_Graphic)
        m_Graphic = Owner().Get<Engine::Image>();
    return *m_Graphic;
}

std::vector<Engine::Image*> MoveableGraphic::Pictures()
{
    return Graphic().Owner().GetAllBelow<Engine::Image>();
}

void MoveableGraphic::SetSprite(const Engine::Sprite* sprite)
{
    for (Engine::Image* picture : Pictures())
        picture->SetPicture(sprite);
}

void MoveableGraphic::SetSprites(const SpriteArray& array)
{
    if (array.Values.empty())
        return;
    // The draw stands inside the loop, so each image gets its own.
    for (Engine::Image* picture : Pictures())
        picture->SetPicture(array.Values[Engine::Random::Shared().Range(0, static_cast<int>(array.Values.size()))]);
}

void MoveableGraphic::DOFade(float value, float time)
{
    for (Engine::Image* picture : Pictures())
        Engine::FadeTo(*picture, value, time);
}

void RectTransformMoveableGraphic::FirstFrame()
{
    // Measured once: a later change of size does not alter how far the layer travels.
    m_Dimensions = Graphic().Rect().SizeBeyondAnchors();
    if (const auto& scaler = CanvasScalerCustom::Instance; scaler && scaler->Settings)
        m_CanvasSize = {scaler->Settings->RefrenceHeight, scaler->Settings->RefrenceWidth};
}

float RectTransformMoveableGraphic::GetDimension(const glm::vec2& move, float shift) const
{
    return m_Dimensions[AxisOfMove(move)] * (1.0f - shift);
}

float RectTransformMoveableGraphic::GetCanvasDimension(const glm::vec2& move) const
{
    return m_CanvasSize[AxisOfMove(move)];
}

void RectTransformMoveableGraphic::MoveGraphic(const glm::vec2& moveInterval, float, float shift)
{
    // The way is what the shortened rectangle has beyond the canvas. With 3000 units, a shift of
    // 0.2 and a canvas of 2000 it is 2400 - 2000 = 400, so an interval of 0.5 puts the layer at
    // -200.
    const float way = GetDimension(moveInterval, shift) - GetCanvasDimension(moveInterval);
    Graphic().Rect().SetAnchoredPosition(-way * moveInterval);
}

void TextureOffsetMoveableGraphic::MoveGraphic(const glm::vec2& moveInterval, float speed, float shift)
{
    const std::shared_ptr<Engine::Material>& material = Graphic().Look();
    if (!material)
        throw std::logic_error("Please asign Image texture material");
    // An interval of zero leaves the last offset in place. Otherwise (0.5, 0) with shift 0.25 and
    // speed 2 gives the offset (1.5, 0.5).
    if (moveInterval != glm::vec2(0.0f))
        material->SetTextureFrame("_MainTex", glm::vec2(1.0f), (moveInterval + shift) * speed);
}

}

ENGINE_TYPE(Orlamet::SpriteArray);
ENGINE_TYPE(Orlamet::MoveableGraphic);
ENGINE_TYPE(Orlamet::RectTransformMoveableGraphic);
ENGINE_TYPE(Orlamet::TextureOffsetMoveableGraphic);
