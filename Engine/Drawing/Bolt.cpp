/*
 * Draws a jagged, glowing line with forks between two scene objects. Strike sets the ends,
 * AfterFrame lets the bolt age, and Build works out the corners anew from where the objects are
 * then. The shape comes from a seed made of id and age, so the order of the random draws in Build
 * is part of the look.
 */
#include "Engine/Drawing/Bolt.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Random/Random.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

constexpr int Pieces = 32; // a power of two: halved again and again

using Path = std::array<glm::vec2, Pieces + 1>;

/// Bends the middle of the way aside, then the middle of each half by half as much, and so on.
void Bend(Path& path, int first, int last, float stray, RandomSource& chance)
{
    // Both ends must be set before the call; neighbouring points have no middle left to bend.
    if (last - first < 2)
        return;
    const int middle = (first + last) / 2;
    const glm::vec2 way = path[last] - path[first];
    // Keeps the division below from being by zero when both ends coincide.
    const float length = std::max(glm::length(way), 1e-3f);
    path[middle] = (path[first] + path[last]) * 0.5f + glm::vec2(-way.y, way.x) / length * chance.Range(-stray, stray);
    // The factor is 0.55: a stray of 1 goes on as 0.55, then about 0.3.
    Bend(path, first, middle, stray * 0.55f, chance);
    Bend(path, middle, last, stray * 0.55f, chance);
}

}

void Bolt::Strike(const SceneObject& from, const SceneObject& to, const glm::vec2& fromOffset,
                  const glm::vec2& toOffset)
{
    m_From = const_cast<SceneObject*>(&from);
    m_To = const_cast<SceneObject*>(&to);
    m_FromOffset = fromOffset;
    m_ToOffset = toOffset;
    Changed();
}

void Bolt::AfterFrame()
{
    m_Age += Time::FrameGame();
    Changed();
}

// The product of age and pace is cut to a whole number, so a shape holds for a while and then
// jumps: at a pace of 20, an age of 0.12 gives step 2 and 0.16 gives step 3.
void Bolt::Build(std::vector<Vertex>& corners, const Colour& tint, float)
{
    if (!m_From || !m_To)
        return;
    // The same shape for as long as it lasts, however often it is drawn; no draw from the game's own chances.
    RandomSource chance(static_cast<std::uint32_t>(Id() * 7919) + static_cast<std::uint32_t>(m_Age * m_Pace));
    Path path;
    path.front() = glm::vec2(m_From->GetPlace().Position()) + m_FromOffset;
    path.back() = glm::vec2(m_To->GetPlace().Position()) + m_ToOffset;
    const float length = glm::distance(path.front(), path.back());
    Bend(path, 0, Pieces, length * m_Jaggedness, chance);

    static const Sprite* const s_Glow = Sprite::Load("fx/glow");
    Paint round(s_Glow->Frame(1.0f), Pack(tint));
    round.Glow = 1.0f;
    // The middle of the round light, stretched along the line, makes it soft across.
    Paint soft = round;
    soft.Low.x = soft.High.x = (soft.Low.x + soft.High.x) * 0.5f;
    // Lays a wide light and a narrow, whiter core along the points. The alpha runs from the tint's
    // own to `end` times that: with 0, point 16 of 32 has half.
    const auto draw = [&](const Path& points, float width, float end) {
        std::array<PackedColour, Pieces + 1> light, core;
        for (std::size_t i = 0; i < light.size(); i++)
        {
            const float alpha = tint.A * std::lerp(1.0f, end, static_cast<float>(i) / Pieces);
            light[i] = Pack(tint.WithAlpha(alpha));
            core[i] = Pack(Lerp(tint, Colour::White, 0.8f).WithAlpha(alpha));
        }
        AddLine(corners, InWorld, points, width * 7.0f, soft, light);
        AddLine(corners, InWorld, points, width * 2.0f, soft, core);
        AddLine(corners, InWorld, points, width * 2.0f, soft, core);
    };
    draw(path, m_Width, 1.0f);
    // Two round lights, a small and a large one, cover each cut end of the line.
    for (const glm::vec2& end : {path.front(), path.back()})
        for (const float size : {m_Width * 2.2f, m_Width * 7.0f})
            AddQuad(corners, InWorld, {end - size, end + size}, round);
    for (int i = 0; i < m_Forks; i++)
    {
        // Forks leave from the bent path, so it must be finished first.
        const auto start = static_cast<std::size_t>(chance.Range(Pieces / 8, Pieces * 3 / 4));
        // A fork spans 12 to 30 percent of the straight distance, turned 20 to 50 degrees, to
        // alternate sides.
        const glm::vec2 way = (path.back() - path.front()) * chance.Range(0.12f, 0.3f);
        const float turn = glm::radians(chance.Range(20.0f, 50.0f)) * (i % 2 ? 1.0f : -1.0f);
        Path fork;
        fork.front() = path[start];
        fork.back() = path[start] + glm::vec2(way.x * std::cos(turn) - way.y * std::sin(turn),
                                              way.x * std::sin(turn) + way.y * std::cos(turn));
        Bend(fork, 0, Pieces, glm::length(way) * m_Jaggedness, chance);
        // Thinner than the bolt, and faded to nothing at the tip.
        draw(fork, m_Width * 0.45f, 0.0f);
    }
}

}

ENGINE_TYPE(Engine::Bolt);
