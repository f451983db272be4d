#pragma once

#include "Engine/Drawing/SpriteView.h"
#include "Engine/Land/LandTiles.h"

namespace Engine
{

struct Piece;

/// A picture on a map: 90 of its pixels make a tile, and its foot stands at its place. One that has flames burns and
/// smokes by itself. A new picture fades in over the old one.
class LandPicture : public SpriteView
{
public:
    /// Once a frame while it is seen.
    void Animate();
    /// What rises from it and lies over everything that stands: smoke, and the light of its flames.
    void AddAir(std::vector<Vertex>& corners, const Light& fire) const;

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    void AddPiece(std::vector<Vertex>& corners, const Piece& piece, const Colour& tint, float scale) const;
    void AddFlames(std::vector<Vertex>& corners, const Colour& tint) const;
    /// Seconds that differ from picture to picture, so that no two move in step.
    float Clock() const;

    float m_Size = 1.0f;
    bool m_Floats = false;
    std::string m_Inlay; // for icons: a tint of the look, "ivory"

    const Piece* m_Shown = nullptr;
    const Piece* m_Fading = nullptr;
    double m_FadeBegan = 0.0;

    BOOST_DESCRIBE_CLASS(LandPicture, (SpriteView), (SetTint), (), (m_Size, m_Floats, m_Inlay))
};

/// Shines where the map's biome is dark.
class LandLamp : public Component
{
public:
    Engine::Light Light;

private:
    BOOST_DESCRIBE_CLASS(LandLamp, (Component), (Light), (), ())
};

/// All that is drawn below this object stands as one thing among the others of a map: before what stands higher up,
/// behind what stands lower down. A picture without one stands at its own place.
class Foothold : public Component
{
public:
    float Shift = 0.0f; // from the object's place up to the line on which it stands

private:
    BOOST_DESCRIBE_CLASS(Foothold, (Component), (Shift), (), ())
};

}
