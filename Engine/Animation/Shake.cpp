/*
 * Makes shakes and punches as additions to a place's position, turn or scale that leave nothing
 * behind. Swings turns the share of time into an offset: it splits the time into swings, finds the
 * turning point on either side and blends between them. It keeps no state between calls, so the
 * same share gives the same offset.
 */
#include "Engine/Animation/Shake.h"

#include "Engine/Animation/PlaceChange.h"
#include "Engine/Random/Random.h"

namespace Engine
{

using Detail::Addition;
using Detail::AddTo;

namespace
{

/// Where the swings turn, one after the other; it rests at both ends.
class Swings
{
public:
    Swings(const glm::vec3& strength, float seconds, const ShakeStyle& style)
        : m_Strength(strength), m_Count(CountIn(seconds, style.Swings)),
          m_Randomness(glm::radians(std::clamp(style.Randomness, 0.0f, 90.0f))), m_Fades(style.FadesOut)
    {
        // The game's own sequence of chances stays as it is: a shake must not change who wins.
        static std::uint32_t s_Seed = 0;
        // Seeds lie 1000 apart, so shakes of fewer than 1000 swings do not share their chances
        // with the next one.
        m_Seed = s_Seed += 1000;
    }
    Swings(const glm::vec3& way, float seconds, const PunchStyle& style)
        : m_Strength(way), m_Count(CountIn(seconds, style.Swings)),
          m_Elasticity(std::clamp(style.Elasticity, 0.0f, 1.0f))
    {
    }

    glm::vec3 operator()(float share) const
    {
        // With 5 swings, a share of 0.5 gives 2.5: half way between turning points 2 and 3. The
        // smoothing below slows the movement at each of them.
        const float at = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(m_Count);
        const int turn = static_cast<int>(at);
        const float between = at - static_cast<float>(turn);
        const float smooth = between * between * (3.0f - 2.0f * between);
        return glm::mix(Turn(turn), Turn(turn + 1), smooth);
    }

private:
    static int CountIn(float seconds, float aSecond)
    {
        // At least two, so that one turning point lies between the two rests and the fading in
        // Turn does not divide by zero.
        return std::max(2, static_cast<int>(std::round(seconds * aSecond)));
    }

    glm::vec3 Turn(int index) const
    {
        if (index <= 0 || index >= m_Count)
            return glm::vec3(0.0f);
        // Odd points go out in full, even ones to the other side by the elasticity; at 0 they only
        // return to rest.
        const float side = index % 2 ? 1.0f : -m_Elasticity;
        // With 5 swings the points 1 to 4 keep 1, 0.75, 0.5 and 0.25 of the strength.
        const float left = m_Fades ? static_cast<float>(m_Count - index) / static_cast<float>(m_Count - 1) : 1.0f;
        glm::vec3 at = m_Strength * (side * left);
        if (m_Randomness > 0.0f)
        {
            // Seeded anew from the index, because each point is asked for in many frames and must
            // not jump between them.
            RandomSource chance(m_Seed + static_cast<std::uint32_t>(index));
            for (int axis = 0; axis < 3; axis++)
                at[axis] *= std::cos(chance.Range(-m_Randomness, m_Randomness));
        }
        return at;
    }

    glm::vec3 m_Strength;
    int m_Count;
    float m_Randomness = 0.0f;
    float m_Elasticity = 1.0f;
    bool m_Fades = true;
    std::uint32_t m_Seed = 0;
};

}

Tween Shake(Place& place, const glm::vec3& strength, float seconds, const ShakeStyle& style)
{
    // Linear, since the swings do their own smoothing; another ease would crowd them together at
    // one end.
    return AddTo(place, seconds, false,
                 [swings = Swings(strength, seconds, style)](float share) { return Addition{.Move = swings(share)}; })
        .SetEase(Ease::Linear);
}

Tween ShakeTurn(Place& place, const glm::vec3& degrees, float seconds, const ShakeStyle& style)
{
    return AddTo(place, seconds, false,
                 [swings = Swings(degrees, seconds, style)](float share) { return Addition{.Turn = swings(share)}; })
        .SetEase(Ease::Linear);
}

Tween Punch(Place& place, const glm::vec3& way, float seconds, const PunchStyle& style)
{
    return AddTo(place, seconds, false,
                 [swings = Swings(way, seconds, style)](float share) { return Addition{.Move = swings(share)}; })
        .SetEase(Ease::Linear);
}

Tween PunchTurn(Place& place, float degrees, float seconds, const PunchStyle& style)
{
    return AddTo(place, seconds, false,
                 [swings = Swings({0.0f, 0.0f, degrees}, seconds, style)](float share) {
                     return Addition{.Turn = swings(share)};
                 })
        .SetEase(Ease::Linear);
}

Tween PunchScale(Place& place, float growth, float seconds, const PunchStyle& style)
{
    return AddTo(place, seconds, false,
                 [swings = Swings({growth, growth, 0.0f}, seconds, style)](float share) {
                     return Addition{.Growth = swings(share)};
                 })
        .SetEase(Ease::Linear);
}

}
