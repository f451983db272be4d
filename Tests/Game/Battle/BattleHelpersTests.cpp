/*
 * Tests two helpers of the battle by themselves: the calculator that sums up a card's statistics
 * as one power value, and the camera shake. The calculator is a template, so a plain card with two
 * levels stands in for a real one. The shake is judged by the pixels of a small window.
 */
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Effects/CameraEffectService.h"
#include "Game/Cards/Units/StatBasedPowerCalculator.h"

#include <glm/vec2.hpp>
#include <gtest/gtest.h>

using namespace Vardun;

namespace
{

// Offers what the calculator asks of a card: the statistics of a level and the unit's kind. Levels
// has two entries and is not checked, so only levels 0 and 1 may be asked for. The kind is not
// owned and must outlive the card.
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
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 78.0f);
    // The modificator of level 1 multiplies: 78 * 1.5 = 117. At level 0 it is zero, which leaves
    // the power as it is and does not wipe it out.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 1), 117.0f);
    card.Type = &archer;
    // Shooting raises the 78 by a quarter to 97.5; flying, below, raises it by half to 117.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 97.5f);
    card.Type = &griffin;
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0), 117.0f);
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0, 0), 0.0f);
    // A number of units does not simply multiply the power: for two griffins the root of 702.25 is
    // 26.5, which gives 26. No units give 0.
    EXPECT_FLOAT_EQ(calculator.Calculate(card, 0, 2), std::sqrt(6.0f * 117.0f + 0.25f) - 0.5f);
}

TEST(CameraEffectTest, ShakesThePictureAndComesToRest)
{
    using namespace Engine;
    Window::Open({.Width = 320, .Height = 180});
    auto& camera = MakeObject("Camera").Add<Camera>();
    // Half of the window's height, so one unit of the canvas is one pixel.
    camera.SetHalfHeight(90.0f);
    SceneObject& canvas = MakeObject("Canvas");
    canvas.Add<UIPlace>().Resize({320.0f, 180.0f});
    canvas.Add<Canvas>().SetCamera(&camera);
    canvas.Add<Image>();
    auto& effects = MakeObject("Effects").Add<CameraEffectService>();
    effects.SetCamera(&camera);

    // The white picture fills the window exactly, so a turn shows black corners.
    const auto isFilled = [] { return Window::ReadPixels().Bytes[0] == 255; };
    Frames::Step(0.01);
    EXPECT_TRUE(isFilled());
    effects.Shake(2.0f);
    bool wasTurned = false;
    for (int i = 0; i < 20; i++)
    {
        Frames::Step(0.01);
        // Gathered over all 20 frames, since the picture may pass through its level position in
        // any single one.
        wasTurned |= !isFilled();
    }
    EXPECT_TRUE(wasTurned);
    // Together with the 20 short steps this makes 0.4 seconds, by which time the shake must be
    // over.
    Frames::Step(0.2);
    EXPECT_TRUE(isFilled());
    Frames::Reset();
    Window::Close();
}
