/*
 * Acts on one small template through the driver and checks both sides of it: a tap, a drag and
 * typed text must change the widgets, and what cannot be done must throw with its reason.
 */
#include "Tests/Driver/Driver.h"

#include <gmock/gmock.h>

#include "Engine/UI/Slider.h"
#include "Engine/UI/TextInput.h"
#include "Engine/UI/Toggle.h"

using namespace Engine;
using testing::HasSubstr;
using testing::ThrowsMessage;
using Vardun::Driver;

TEST(DriverTest, DoesWhatAPlayerDoesAndFailsWhereHeWould)
{
    Driver game;
    game.Show("DriverStage");
    game.Tap("Toggle");
    EXPECT_TRUE(game.Find<Toggle>("Toggle").IsChecked());
    game.Drag("Slider/Knobs/Knob", {200.0f, 0.0f});
    EXPECT_GT(game.Find<Slider>("Slider").Value(), 0.4f);
    game.Tap("Name");
    game.Type("Rowan");
    EXPECT_EQ(game.Text("Name"), "Rowan");
    EXPECT_THAT([&] { game.Tap("Hidden"); }, ThrowsMessage<std::runtime_error>(HasSubstr("covered by")));
    // For a name that is not found, the message must show the path of an object that is there.
    EXPECT_THAT([&] { game.Tap("Nobody"); }, ThrowsMessage<std::runtime_error>(HasSubstr("/Toggle")));
    EXPECT_THAT([&] { game.WaitFor("Nobody", 3); }, ThrowsMessage<std::runtime_error>(HasSubstr("in vain")));
    EXPECT_EQ(game.Errors(), 0);
}
