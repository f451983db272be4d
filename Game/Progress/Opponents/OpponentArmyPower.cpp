/*
 * Turns a player's score into army power along a quadratic Bezier curve. The score's place in its
 * range is taken as x and solved for the curve's parameter; the y found there is the share of the
 * power range. With the default curve, 500 in 0 to 800 is x 0.625, parameter 0.5 and share 0.4, so
 * powers of 100 to 200 give 140.
 */
#include "Game/Progress/Opponents/OpponentArmyPower.h"

#include <cmath>

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ArmyGeneratorSetup);
ENGINE_TYPE(BezierPowerRangeDefinition);
ENGINE_TYPE(ArmyPowerModificator);

void DynamicBezierSetupProvider::UpdateSetup(int rank, const BezierSetup& setup)
{
    m_rank = rank;
    m_setup = setup;
}

float BezierCurveOpponentArmyCalculator::Calculate(const glm::vec2& scoreRange, const glm::vec2& opponentPowerRange,
                                                   int playerScore) const
{
    const BezierSetup curve = m_SetupProvider ? m_SetupProvider->GetSetup() : m_Setup;
    const float span = scoreRange.y - scoreRange.x;
    const float progress = span == 0.0f ? 0.0f : (static_cast<float>(playerScore) - scoreRange.x) / span;
    const float share = CalculateOpponentRelative(curve, CurveCalculation(curve, progress));
    return opponentPowerRange.x + (opponentPowerRange.y - opponentPowerRange.x) * share;
}

float BezierCurveOpponentArmyCalculator::CurveCalculation(const BezierSetup& curve, float x)
{
    constexpr float Straight = 1e-6f;
    const float a = curve.p0.x - 2.0f * curve.p1.x + curve.p2.x;
    const float b = 2.0f * (curve.p1.x - curve.p0.x);
    const float c = curve.p0.x - x;
    // Evenly spaced x values leave a linear equation, where dividing by a would fail.
    if (std::abs(a) < Straight)
        return b == 0.0f ? 0.0f : -c / b;
    // Beyond the turning point the value under the root is negative; zero holds the parameter
    // there.
    return (-b + std::sqrt(std::max(b * b - 4.0f * a * c, 0.0f))) / (2.0f * a);
}

float BezierCurveOpponentArmyCalculator::CalculateOpponentRelative(const BezierSetup& curve, float t)
{
    return (1.0f - t) * (1.0f - t) * curve.p0.y + 2.0f * t * (1.0f - t) * curve.p1.y + t * t * curve.p2.y;
}

}
