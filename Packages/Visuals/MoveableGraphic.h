#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/UI/Image.h"

namespace Orlamet
{

/// Pictures of which one is taken by chance.
struct SpriteArray
{
    std::vector<const Engine::Sprite*> Values;

    BOOST_DESCRIBE_CLASS(SpriteArray, (), (Values), (), ())
};

/// A layer of a background, with all pictures below it, that can follow a scroll.
class MoveableGraphic : public Engine::Component
{
public:
    const Engine::Sprite* GetSprite() { return Graphic().Picture(); }
    void SetSprite(const Engine::Sprite* sprite);
    /// Each picture takes one of its own.
    void SetSprites(const SpriteArray& array);
    void DOFade(float value, float time);

    /// `moveInterval`: how far the scroll has come within its item, 0 to 1.
    virtual void MoveGraphic(const glm::vec2& moveInterval, float speed, float shift) = 0;

protected:
    Engine::Image& Graphic();

private:
    std::vector<Engine::Image*> Pictures();

    Engine::Ref<Engine::Image> m_Graphic; // none: the one beside it

    BOOST_DESCRIBE_CLASS(MoveableGraphic, (Engine::Component), (), (), (m_Graphic))
};

/// Moves its rectangle, which is larger than the canvas.
class RectTransformMoveableGraphic : public MoveableGraphic
{
public:
    void MoveGraphic(const glm::vec2& moveInterval, float speed, float shift) override;
    float GetDimension(const glm::vec2& move, float shift) const;
    float GetCanvasDimension(const glm::vec2& move) const;

    void FirstFrame() override;

private:
    glm::vec2 m_Dimensions{0.0f};
    glm::vec2 m_CanvasSize{0.0f};

    BOOST_DESCRIBE_CLASS(RectTransformMoveableGraphic, (MoveableGraphic), (), (), ())
};

/// Moves its texture, by a material of the picture's own. Throws std::logic_error without one.
class TextureOffsetMoveableGraphic : public MoveableGraphic
{
public:
    void MoveGraphic(const glm::vec2& moveInterval, float speed, float shift) override;

private:
    BOOST_DESCRIBE_CLASS(TextureOffsetMoveableGraphic, (MoveableGraphic), (), (), ())
};

}
