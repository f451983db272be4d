/*
 * Works out places along lines, paths and outlines, and holds small helpers for comparing, sharing
 * out time and reading colours. Callers give a share t of the way and get a point back. The
 * rectangle functions bring t into one round with Modulo, and GetLinePosition does so when asked,
 * so a finished round lands on its end. Nothing is kept between calls, but CurvePointsBetween
 * draws from the shared random source and so moves that sequence on for its other users.
 */
#include "Packages/Utilities/Numbers/MathHelper.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"

namespace Orlamet
{

namespace
{

constexpr float Tolerance = 0.00001f;
constexpr float DegreesPerRadian = 57.29578f;

int ToPlaceInGrid(float value)
{
    return std::isinf(value) ? std::numeric_limits<int>::min() : Engine::Truncate(value);
}

}

bool EqualsInTolerance(float value, float compare, float tolerance)
{
    return std::abs(value - compare) <= tolerance;
}

bool EqVector(const glm::vec3& a, const glm::vec3& b)
{
    return EqualsInTolerance(a.x, b.x) && EqualsInTolerance(a.y, b.y);
}

// The sign follows the number, as with std::fmod: by 360, 720 gives 360, 450 gives 90 and -90
// stays -90.
float Modulo(float number, float divisor)
{
    // Zero stays zero, so a start is not taken for an end. A zero divisor would make std::fmod
    // return NaN.
    if (number == 0.0f || divisor == 0.0f)
        return 0.0f;
    const float rest = std::fmod(number, divisor);
    // The tolerance counts a rest that rounding left just short of the divisor as a whole round.
    return rest == 0.0f || rest + Tolerance >= divisor ? divisor : rest;
}

int X(const glm::vec2& vector)
{
    return ToPlaceInGrid(vector.x);
}

int Y(const glm::vec2& vector)
{
    return ToPlaceInGrid(vector.y);
}

glm::vec3 PointOnLine(const glm::vec3& from, const glm::vec3& to, float t)
{
    return {from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t, 0.0f};
}

glm::vec3 VectorFromAngle(float angle)
{
    const float radians = angle / DegreesPerRadian;
    return {std::sin(radians), std::cos(radians), 0.0f};
}

glm::vec3 VectorDirectionFromPosition(const glm::vec3& start, const glm::vec3& goal)
{
    // With x before y the angle is measured from up, to suit the sine and cosine below. Equal
    // points give atan2(0, 0), which is 0 and thus up.
    const float radians = std::atan2(goal.x - start.x, goal.y - start.y);
    return {std::sin(radians), std::cos(radians), 0.0f};
}

glm::quat RotationFromVectors(const glm::vec3& start, const glm::vec3& goal, float shiftAngle)
{
    // Here y comes first, so the angle is measured from the right. It is turned into degrees just
    // to add the shift.
    const float degrees = std::atan2(goal.y - start.y, goal.x - start.x) * DegreesPerRadian + shiftAngle;
    return glm::angleAxis(degrees / DegreesPerRadian, glm::vec3(0.0f, 0.0f, 1.0f));
}

float GetTotalLenght(std::span<const glm::vec3> path)
{
    float length = 0.0f;
    // Starts at the second point, so an empty path or a single point has length 0.
    for (std::size_t i = 1; i < path.size(); i++)
        length += glm::distance(path[i - 1], path[i]);
    return length;
}

// Walks the path part by part, taking each length off the way until the rest fits. With points at
// x = 0, 3 and 7 and t = 1.5 the way is 10.5: straight on it ends at x = 10.5, from the start
// again at x = 3.5.
glm::vec3 GetLinePosition(std::span<const glm::vec3> path, float t, bool goesToStart, float length)
{
    if (path.empty())
        return glm::vec3(0.0f);
    if (length == -1.0f)
        length = GetTotalLenght(path);
    // Keeps the loop below from reading a second point that is not there.
    if (length == 0.0f || path.size() == 1)
        return path.front();
    float way = t * length;
    if (goesToStart)
        way = Modulo(way, length);
    for (std::size_t i = 1;; i++)
    {
        const float part = glm::distance(path[i - 1], path[i]);
        // The last part takes whatever is left, which ends the loop and carries the point beyond
        // the path. Two equal neighbours have no length to divide by.
        if (way <= part || i + 1 == path.size())
            return part == 0.0f ? path[i - 1] : path[i - 1] + (path[i] - path[i - 1]) * (way / part);
        way -= part;
    }
}

std::vector<glm::vec3> CurvePointsBetween(const glm::vec3& start, const glm::vec3& goal, const glm::vec2& offset,
                                          int bounces)
{
    glm::vec2 direction = glm::vec2(goal) - glm::vec2(start);
    const float length = glm::length(direction);
    // Points that coincide give no direction, so the bounces then stay on the line.
    direction = length > Tolerance ? direction / length : glm::vec2(0.0f);

    Engine::RandomSource& random = Engine::Random::Shared();
    const int side = random.Range(0, 2);
    std::vector<glm::vec3> points{start};
    for (int i = 1; i <= bounces; i++)
    {
        const glm::vec3 base = PointOnLine(start, goal, static_cast<float>(i) / static_cast<float>(bounces + 1));
        // The drawn side decides where the first bounce goes; i then makes the sides alternate.
        const float way = random.Range(offset.x, offset.y) * ((side + i) % 2 == 0 ? 1.0f : -1.0f);
        points.push_back(base + way * glm::vec3(-direction.y, direction.x, 0.0f));
    }
    points.push_back(goal);
    return points;
}

glm::vec2 GetRectPosition(float width, float height, float t)
{
    // Stands in for a side of 0, whose share would otherwise be a divisor of 0 below.
    const float w = width == 0.0f ? 0.0001f : width;
    const float h = height == 0.0f ? 0.0001f : height;
    const float round = 2.0f * (w + h);
    // The shares of one horizontal and one vertical side in the round: 3 by 1 gives 0.375 and
    // 0.125, so t = 0.5 is the lower right corner.
    const float a = w / round;
    const float b = h / round;
    t = Modulo(t, 1.0f);
    if (t < a)
        return {w * t / a, 0.0f};
    if (t < a + b)
        return {w, -h * (t - a) / b};
    if (t < 2.0f * a + b)
        return {w * (1.0f - (t - a - b) / a), -h};
    return {0.0f, -h * (1.0f - (t - 2.0f * a - b) / b)};
}

glm::vec2 GetRectPositionUniform(float width, float height, float t)
{
    // The whole part tells the side and the rest the way along it: t = 0.375 gives 1.5, halfway
    // down the right side.
    const float sides = 4.0f * Modulo(t, 1.0f);
    if (sides < 1.0f)
        return {sides * width, 0.0f};
    if (sides < 2.0f)
        return {width, -height * (sides - 1.0f)};
    if (sides < 3.0f)
        return {width * (3.0f - sides), -height};
    return {0.0f, -height * (4.0f - sides)};
}

glm::vec2 GetCirclePosition(float xRange, float yRange, float t)
{
    const float angle = t * 6.28f; // just short of the whole round, as the animations were tuned
    return {std::sin(angle) * xRange, std::cos(angle) * yRange};
}

Spliting GetDistribution(unsigned split, float percentDelay)
{
    // A single thing keeps the defaults, the whole time and no delay; the division by count - 1
    // needs at least two.
    if (split < 2)
        return {};
    const auto count = static_cast<float>(split);
    // All parts and the delays between them add up to 1: 4 things with 0.3 get 0.175 each and 0.1
    // per delay.
    return {(1.0f - percentDelay) / count, percentDelay / (count - 1.0f)};
}

Engine::Colour HexToColor(std::string_view hex)
{
    std::string digits(hex);
    std::erase(digits, '#');
    for (std::size_t mark; (mark = digits.find("0x")) != std::string::npos;)
        digits.erase(mark, 2);
    // Seven digits, or more than eight, are cut to the first six, which drops the alpha.
    if (digits.size() > 6 && digits.size() != 8)
        digits.resize(6);
    const auto colour = digits.size() >= 6 ? Engine::Colour::FromHex(digits) : std::nullopt;
    if (!colour)
        throw std::invalid_argument("\"" + std::string(hex) + "\" is no colour");
    return *colour;
}

}
