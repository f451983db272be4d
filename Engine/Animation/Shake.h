#pragma once

#include <glm/vec3.hpp>

#include "Engine/Animation/Tween.h"

namespace Engine
{

class Place;

/// Shakes and punches swing about wherever the place is, also while something else moves it, and come to rest there.
/// They only show when the frame is drawn: whoever reads the place sees it at rest.
struct ShakeStyle
{
    float Swings = 10.0f;     // a second
    float Randomness = 90.0f; // 0 to 90 degrees; 0 swings along a straight line
    bool FadesOut = true;
};

/// Strength is how far it swings along each axis.
Tween Shake(Place& place, const glm::vec3& strength, float seconds, const ShakeStyle& style = {});
Tween ShakeTurn(Place& place, const glm::vec3& degrees, float seconds, const ShakeStyle& style = {});

struct PunchStyle
{
    float Swings = 10.0f;    // a second
    float Elasticity = 1.0f; // how far it swings beyond its rest, 0 to 1
};

/// Goes out at once and springs back.
Tween Punch(Place& place, const glm::vec3& way, float seconds, const PunchStyle& style = {});
/// About z.
Tween PunchTurn(Place& place, float degrees, float seconds, const PunchStyle& style = {});
/// In width and height.
Tween PunchScale(Place& place, float growth, float seconds, const PunchStyle& style = {});

}
