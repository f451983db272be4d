#pragma once

#include "Engine/Drawing/Screening.h"

namespace Engine
{

class Sprite;
class Texture;

/// A picture in the world, standing with its pivot at its place.
class SpriteView : public WorldDrawable
{
public:
    const Sprite* Picture() const { return m_Sprite; }
    void SetPicture(const Sprite* sprite);

    /// In world units, its pivot at (0, 0).
    Area Rectangle() const;

    const Texture* OwnTexture() const override { return m_Own; }

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    const Sprite* m_Sprite = nullptr; // none: nothing is drawn
    float m_Glow = 0.0f;              // 1 adds its light to what lies behind

    const Texture* m_Own = nullptr;

    BOOST_DESCRIBE_CLASS(SpriteView, (WorldDrawable), (SetPicture), (), (m_Sprite, m_Glow))
};

}
