#pragma once

#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// The three points of a quadratic Bezier curve.
struct BezierSetup
{
    glm::vec2 p0{0.0f};
    glm::vec2 p1{0.75f, 0.3f};
    glm::vec2 p2{1.0f};
};

/// How the opponents' power rises through an arena, and how unequal their stacks are.
class ArmyGeneratorSetup : public Engine::Asset
{
public:
    float SlotVariance = 0.3f;
    glm::vec2 bezier_p0{0.0f};
    glm::vec2 bezier_p1{0.75f, 0.3f};
    glm::vec2 bezier_p2{1.0f};

    BezierSetup Curve() const { return {bezier_p0, bezier_p1, bezier_p2}; }

private:
    BOOST_DESCRIBE_CLASS(ArmyGeneratorSetup, (Engine::Asset), (SlotVariance, bezier_p0, bezier_p1, bezier_p2), (), ())
};

/// A curve with the two ranges that it joins.
struct BezierPowerRangeDefinition
{
    glm::vec2 InputInterval{0.0f};
    glm::vec2 OutputPowerRange{0.0f};
    glm::vec2 bezier_p0{0.0f};
    glm::vec2 bezier_p1{0.75f, 0.3f};
    glm::vec2 bezier_p2{1.0f};
};

BOOST_DESCRIBE_STRUCT(BezierPowerRangeDefinition, (),
                      (InputInterval, OutputPowerRange, bezier_p0, bezier_p1, bezier_p2))

/// Factors of power for a run of opponents.
struct ArmyPowerModificator
{
    int FromIndex = 0;
    int ToIndex = 0;
    float MinModificator = 0.0f;
    float MaxModificator = 0.0f;

    bool IsInRange(int index) const { return FromIndex <= index && index <= ToIndex; }
};

BOOST_DESCRIBE_STRUCT(ArmyPowerModificator, (), (FromIndex, ToIndex, MinModificator, MaxModificator))

template <class TSetup>
class ISetupProvider
{
public:
    virtual ~ISetupProvider() = default;
    virtual TSetup GetSetup() const = 0;
};

/// A curve that can be exchanged under those who use it.
class DynamicBezierSetupProvider final : public ISetupProvider<BezierSetup>
{
public:
    explicit DynamicBezierSetupProvider(const BezierSetup& setup) : m_setup(setup) {}

    int Rank() const { return m_rank; }
    void UpdateSetup(int rank, const BezierSetup& setup);
    BezierSetup GetSetup() const override { return m_setup; }

private:
    int m_rank = 0;
    BezierSetup m_setup;
};

class IOpponentArmyPowerCalculator
{
public:
    virtual ~IOpponentArmyPowerCalculator() = default;
    /// The power that a player with these trophies meets; scores outside their range follow the curve further.
    virtual float Calculate(const glm::vec2& scoreRange, const glm::vec2& opponentPowerRange,
                            int playerScore) const = 0;
};

/// Where the curve turns back, it holds its last value.
class BezierCurveOpponentArmyCalculator final : public IOpponentArmyPowerCalculator
{
public:
    explicit BezierCurveOpponentArmyCalculator(const BezierSetup& setup) : m_Setup(setup) {}
    /// It is asked each time, and must live as long.
    explicit BezierCurveOpponentArmyCalculator(const ISetupProvider<BezierSetup>& provider) : m_SetupProvider(&provider)
    {
    }

    float Calculate(const glm::vec2& scoreRange, const glm::vec2& opponentPowerRange, int playerScore) const override;

private:
    /// The parameter at which the curve has come so far to the right.
    static float CurveCalculation(const BezierSetup& curve, float x);
    static float CalculateOpponentRelative(const BezierSetup& curve, float t);

    BezierSetup m_Setup;
    const ISetupProvider<BezierSetup>* m_SetupProvider = nullptr;
};

}
