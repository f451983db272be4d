#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include <glm/ext/quaternion_float.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Numbers/Colour.h"

namespace Orlamet
{

// Where things are that move along lines and outlines. Angles are in degrees; results lie in the plane z = 0 unless the
// points of a path say otherwise.

bool EqualsInTolerance(float value, float compare, float tolerance = 0.00001f);
/// In x and y.
bool EqVector(const glm::vec3& a, const glm::vec3& b);

/// The remainder, but a whole multiple gives the divisor and not 0: what goes round and round ends at its end.
float Modulo(float number, float divisor);

/// Toward zero. Infinity is no place in a grid and gives the smallest number.
int X(const glm::vec2& vector);
int Y(const glm::vec2& vector);

/// At a share of the way, also beyond its ends.
glm::vec3 PointOnLine(const glm::vec3& from, const glm::vec3& to, float t);
/// 0 points up, 90 to the right.
glm::vec3 VectorFromAngle(float angle);
/// Of length 1; up when both points are the same.
glm::vec3 VectorDirectionFromPosition(const glm::vec3& start, const glm::vec3& goal);
/// A turn about z that points something looking right from the start to the goal.
glm::quat RotationFromVectors(const glm::vec3& start, const glm::vec3& goal, float shiftAngle = 0.0f);

float GetTotalLenght(std::span<const glm::vec3> path);
/// At a share of the path's length. Beyond 1 it goes on from the start if asked, else straight on. Give the length when
/// it is known.
glm::vec3 GetLinePosition(std::span<const glm::vec3> path, float t, bool goesToStart, float length = -1.0f);
/// A zigzag with so many bounces, each of them between x and y of `offset` beside the line.
std::vector<glm::vec3> CurvePointsBetween(const glm::vec3& start, const glm::vec3& goal, const glm::vec2& offset,
                                          int bounces);

/// Clockwise round a rectangle, from its upper left corner at (0, 0), always equally fast.
glm::vec2 GetRectPosition(float width, float height, float t);
/// The same with a quarter of the time for each side.
glm::vec2 GetRectPositionUniform(float width, float height, float t);
/// Clockwise round an ellipse, from its top.
glm::vec2 GetCirclePosition(float xRange, float yRange, float t);

/// How several things share the time of one animation that begins later for each.
struct Spliting
{
    float ProgressDistribution = 1.0f; // the part that each one takes
    float DelayDistribution = 0.0f;    // between two beginnings
};

/// `percentDelay` of the time, 0 to 1, goes into the delays.
Spliting GetDistribution(unsigned split, float percentDelay = 0.0f);

/// "#RRGGBB" or "#RRGGBBAA", also with "0x". Throws std::invalid_argument for anything else.
Engine::Colour HexToColor(std::string_view hex);
/// "#RRGGBB", as text markup takes it.
inline std::string ToHexString(const Engine::Colour& colour)
{
    return colour.ToHex();
}

}
