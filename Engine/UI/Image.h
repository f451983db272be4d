#pragma once

#include "Engine/Drawing/Shapes.h"
#include "Engine/UI/Graphic.h"

namespace Engine
{

class Sprite;
class Texture;

enum class ImageKind
{
    Simple,
    Sliced, // borders keep their size
    Tiled,
    Filled // shows as much of it as `FillAmount` says
};

BOOST_DESCRIBE_ENUM(ImageKind, Simple, Sliced, Tiled, Filled)

/// A picture, or a plain colour where there is none.
class Image : public Graphic
{
public:
    const Sprite* Picture() const { return m_Sprite; }
    void SetPicture(const Sprite* sprite);
    ImageKind Kind() const { return m_Kind; }
    void SetKind(ImageKind kind);

    /// 0 to 1; not-a-number (a division by zero) counts as 0.
    float FillAmount() const { return m_FillAmount; }
    void SetFillAmount(float amount);
    void SetFill(FillShape shape, FillOrigin origin, bool isClockwise);

    bool KeepsAspect() const { return m_KeepsAspect; }
    /// Takes over what another image shows and how, not its place.
    void TakeSettings(const Image& other);

    glm::vec2 WishedSize() override;
    const Texture* OwnTexture() const override { return m_Own; }

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    const Sprite* m_Sprite = nullptr;
    ImageKind m_Kind = ImageKind::Simple;
    float m_FillAmount = 1.0f;
    FillShape m_FillShape = FillShape::Horizontal;
    FillOrigin m_FillOrigin = FillOrigin::Left;
    bool m_FillsClockwise = true;
    bool m_KeepsAspect = false;
    float m_BorderScale = 1.0f;
    glm::vec4 m_Part{0.0f, 0.0f, 1.0f, 1.0f}; // what is shown of a simple picture: left, bottom, right, top
    float m_Glow = 0.0f;                      // 1 adds its light to what lies behind
    std::optional<Colour> m_LowerTint;        // a second colour for the lower edge

    const Texture* m_Own = nullptr;

    BOOST_DESCRIBE_CLASS(Image, (Graphic), (), (),
                         (m_Sprite, m_Kind, m_FillAmount, m_FillShape, m_FillOrigin, m_FillsClockwise, m_KeepsAspect,
                          m_BorderScale, m_Part, m_Glow, m_LowerTint))
};

/// Shows a texture made at run time: a still, a screenshot, what a camera has drawn.
class TextureImage : public Graphic
{
public:
    const std::shared_ptr<Texture>& Picture() const { return m_Texture; }
    void SetPicture(std::shared_ptr<Texture> texture);

    const Texture* OwnTexture() const override { return m_Texture.get(); }

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    std::shared_ptr<Texture> m_Texture;
    Area m_Part{glm::vec2(0.0f), glm::vec2(1.0f)};

    BOOST_DESCRIBE_CLASS(TextureImage, (Graphic), (), (), ())
};

/// A one-colour icon, inlaid as the look wants it: a shadow below, a light edge above, the icon in two colours.
class Icon : public Graphic
{
public:
    const Sprite* Picture() const { return m_Sprite; }
    void SetPicture(const Sprite* sprite);
    /// A tint of the look: "ivory", "gold", "ink", "fire" …
    void SetInlay(std::string name);
    void SetMirrored(bool mirrored);

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    const Sprite* m_Sprite = nullptr;
    std::string m_Inlay = "ivory";
    bool m_IsMirrored = false;
    bool m_IsFlat = false;  // without shadow and light edge
    float m_Outline = 0.0f; // width of a line of ink around it, for busy grounds

    BOOST_DESCRIBE_CLASS(Icon, (Graphic), (), (), (m_Sprite, m_Inlay, m_IsMirrored, m_IsFlat, m_Outline))
};

}
