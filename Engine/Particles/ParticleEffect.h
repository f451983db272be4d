#pragma once

#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Curve.h"
#include "Engine/Numbers/Gradient.h"

namespace Engine
{

class Sprite;

/// So many particles at once, at a time after the start.
struct ParticleBurst
{
    float Time = 0.0f;
    int Count = 10;

    BOOST_DESCRIBE_CLASS(ParticleBurst, (), (Time, Count), (), ())
};

/// What particles look like and how they fly: a file of `Content/Settings/Particles`. Two numbers are the ends of a
/// range from which each particle draws its own. Angles are degrees, counter-clockwise from the right.
class ParticleEffect : public Asset
{
public:
    // When they come.
    float Duration = 1.0f;
    bool IsLooped = false;
    float Rate = 0.0f; // a second
    std::vector<ParticleBurst> Bursts;
    int Limit = 300; // no more than so many at a time

    // Where they come from: a disc, or a rectangle where it has a size.
    float Radius = 0.0f;
    float Hollow = 0.0f; // 1: only from the rim of the disc
    glm::vec2 Box{0.0f};
    bool StaysBehind = false; // when the source moves on

    // How they fly. Outward: away from the middle of the source, else in the direction.
    bool IsOutward = false;
    float Direction = 90.0f;
    float Spread = 360.0f;
    glm::vec2 Life{1.0f};
    glm::vec2 Speed{0.0f};
    glm::vec2 Gravity{0.0f};
    float Drag = 0.0f; // the share of its speed that a particle loses in a second, roughly

    // How they look.
    std::vector<const Sprite*> Pictures; // each takes one of them
    glm::vec2 Size{16.0f};               // height
    Curve SizeOverLife;                  // times this, from 0 to 1; none: it keeps its size
    glm::vec2 Turn{0.0f};
    glm::vec2 Spin{0.0f};      // a second
    bool TurnsWithWay = false; // the picture's right points where it flies
    Gradient Tints;            // each takes one of them
    Gradient ColoursOverLife;
    float Glow = 0.0f; // 1 adds their light to what lies behind

    BOOST_DESCRIBE_CLASS(ParticleEffect, (Asset),
                         (Duration, IsLooped, Rate, Bursts, Limit, Radius, Hollow, Box, StaysBehind, IsOutward,
                          Direction, Spread, Life, Speed, Gravity, Drag, Pictures, Size, SizeOverLife, Turn, Spin,
                          TurnsWithWay, Tints, ColoursOverLife, Glow),
                         (), ())
};

}
