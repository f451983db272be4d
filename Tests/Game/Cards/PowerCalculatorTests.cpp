/*
 * Feeds a hand-made card to the power calculator and checks one factor after another. The
 * calculator is a template, so the card only has to offer members with the names it asks for.
 */
#include "Game/Cards/Units/StatBasedPowerCalculator.h"

#include <glm/vec2.hpp>
#include <gtest/gtest.h>

using namespace Vardun;

namespace
{

struct Card
{
    struct Stats
    {
        float Health = 10.0f;
        int Movement = 3;
        float Attack = 2.0f;
        float Defense = 1.0f;
        glm::vec2 Damage{1.0f, 3.0f};
        float PowerModificator = 0.0f;
    };
    struct Kind
    {
        bool Ranged = false;
        bool Flying = false;
    };

    const Stats& GetCardAttributes(int level) const { return Levels[static_cast<std::size_t>(level)]; }

    Stats Levels[2];
    const Kind* Type;
    const Kind* UnitType() const { return Type; }
};

}

TEST(PowerCalculatorTest, WeighsStatistics)
{
    const Card::Kind plain, archer{.Ranged = true}, griffin{.Flying = true};
    Card card{{}, &plain};
    card.Levels[1].PowerModificator = 1.5f;
    const StatBasedPowerCalculator<Card> calculator(0.5f, 0.1f, 0.25f, 0.5f);
    EXPECT_FLOAT_EQ(calculator.CalculateBasePower(card, 0), 60.0f);
    // Movement adds a tenth for each step: 60 * (1 + 0.1 * 3) = 78. A modificator of 0 changes
    // nothing, while 1.5 gives 117.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 78.0f);
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 1), 117.0f);
    card.Type = &archer;
    // Ranged adds a quarter, 78 * 1.25 = 97.5, and flying a half, 78 * 1.5 = 117.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 97.5f);
    card.Type = &griffin;
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 117.0f);
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0, 0), 0.0f);
    // The result x solves x * (x + 1) = 6 * 117 = 702, which gives 26.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0, 2), std::sqrt(6.0f * 117.0f + 0.25f) - 0.5f);
}
