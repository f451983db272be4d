/*
 * Checks how clips move fields and call operations by name, played directly or chosen by an
 * animator's states. The fixture builds a unit with a body below it and two clips: one of a second
 * with events, and a looped one of half a second. A test steps the frames by hand and compares
 * places, fields and logs with values that follow from the curves.
 */
#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Animation/StateAnimator.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"

using namespace Engine;

namespace
{

// `Heard` is not in the description, so a clip cannot find it as a field, while `Strike` can be
// called by an event of that name.
class Puppet : public Component
{
public:
    void Strike(int sound) { Heard.push_back(sound); }

    std::vector<int> Heard;
    float Mood = 0.5f;
    int Steps = 0;

    BOOST_DESCRIBE_CLASS(Puppet, (Component), (Strike), (), (Mood, Steps))
};

// The calls are const and one hook may serve several states, so what it notes is kept in a static
// string.
class EntryCounter : public StateHook
{
public:
    void Entered(StateAnimator& animator) const override { Log += "+" + std::string(animator.State()); }
    void Left(StateAnimator&) const override { Log += "-"; }

    static inline std::string Log; // emptied by each test

    BOOST_DESCRIBE_CLASS(EntryCounter, (StateHook), (), (), ())
};

// Switches off the object whose animator is calling it, in the middle of that animator's step.
class Farewell : public StateHook
{
public:
    void Entered(StateAnimator& animator) const override { animator.Owner().SetActive(false); }

    BOOST_DESCRIBE_CLASS(Farewell, (StateHook), (), (), ())
};

ClipTrack Track(std::string object, std::string moves, std::vector<Curve::Key> keys)
{
    // Flat slopes at both ends give 3t^2 - 2t^3 between two keys: half the way at half the time,
    // but 0.84375 of it at 0.75.
    for (Curve::Key& key : keys)
        key.In = key.Out = 0.0f;
    return {std::move(object), std::move(moves), Curve(std::move(keys)), {}, {}};
}

class ClipTests : public testing::Test
{
protected:
    ClipTests() : m_Unit(MakeObject("Unit")), m_Body(MakeObject("Body", &m_Unit)), m_Puppet(m_Unit.Add<Puppet>())
    {
        m_Lean.SetName("Lean");
        m_Lean.Tracks = {Track("Body", "X", {{0.0f, 0.0f}, {1.0f, 20.0f}}),
                         Track("", "Puppet.Mood", {{0.0f, 0.0f}, {1.0f, 1.0f}})};
        // `Strike` is an operation of the puppet, which gets 7 as an int. `Over` is none, but
        // listeners still hear of it.
        m_Lean.Events = {{0.4f, "Strike", "7"}, {1.0f, "Over", ""}};
        m_Hop.SetName("Hop");
        m_Hop.IsLooped = true;
        m_Hop.Tracks = {Track("Body", "Y", {{0.0f, 0.0f}, {0.5f, 14.0f}})};
        EntryCounter::Log.clear();
    }
    ~ClipTests() override { Frames::Reset(); }

    glm::vec3 Body() const { return m_Body.GetPlace().LocalPosition(); }

    Clip m_Lean, m_Hop;
    SceneObject& m_Unit;
    SceneObject& m_Body;
    Puppet& m_Puppet;
};

TEST_F(ClipTests, APlayerMovesValuesAndCallsOperations)
{
    ClipPlayer& player = m_Unit.Add<ClipPlayer>();
    std::string log;
    player.Add(m_Lean);
    player.AddEvent("Lean", {0.0f, "Start", ""});
    player.Reached.Add([&](const ClipEvent& event) { log += event.Name + " "; });
    player.Ended.Add([&] { log += "ended"; });
    player.Play("Lean");
    Frames::Step(0.5);
    EXPECT_FLOAT_EQ(Body().x, 10.0f);
    EXPECT_FLOAT_EQ(m_Puppet.Mood, 0.5f);
    EXPECT_EQ(log, "Start Strike ");
    EXPECT_THAT(m_Puppet.Heard, testing::ElementsAre(7));
    // From 0.5 the clip goes on by 0.5 * 2 to 1.5, past its end, so it stops at the last key.
    player.SetSpeed(2.0f);
    Frames::Step(0.5);
    EXPECT_EQ(Body().x, 20.0f);
    EXPECT_EQ(log, "Start Strike Over ended");
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(player.Share(), 1.0f);
}

TEST_F(ClipTests, ALoopedClipComesAroundWithItsEvents)
{
    m_Lean.Tracks.push_back(Track("", "Puppet.On", {{0.0f, 1.0f}, {0.2f, 0.0f}}));
    ClipPlayer& player = m_Unit.Add<ClipPlayer>();
    player.Add(m_Lean);
    player.SetLooped(true);
    player.Play("Lean");
    Frames::Step(2.25); // a long frame passes them more than once
    // The step passes 0.4 and 1.4 but not 2.4, hence two strikes.
    EXPECT_EQ(m_Puppet.Heard.size(), 2u);
    EXPECT_FLOAT_EQ(player.Time(), 0.25f);
    EXPECT_FALSE(m_Puppet.IsOn());
    player.Remove("Lean");
    EXPECT_FALSE(player.IsPlaying());
    player.Play("Lean"); // logged, nothing more
}

TEST_F(ClipTests, WhatAClipCannotFindIsLeftOut)
{
    // Three tracks without a target: no such object, nothing there with an alpha, and a field that
    // is not described.
    m_Lean.Tracks.push_back(Track("Hat", "X", {{0.0f, 1.0f}}));
    m_Lean.Tracks.push_back(Track("", "Alpha", {{0.0f, 1.0f}}));
    m_Lean.Tracks.push_back(Track("", "Puppet.Heard", {{0.0f, 1.0f}}));
    ClipPlayer& player = m_Unit.Add<ClipPlayer>();
    player.Add(m_Lean);
    player.Play("Lean");
    // The track for `X` loses its target while the clip plays; `Mood` must go on.
    Destroy(&m_Body);
    Frames::Step(0.5);
    Frames::Step(0.25);
    EXPECT_FLOAT_EQ(m_Puppet.Mood, 0.84375f);
}

TEST_F(ClipTests, AnAnimatorFollowsItsParameters)
{
    AnimatorController controller;
    controller.Parameters = {
        {"Move", ParameterKind::Bool}, {"Hit", ParameterKind::Trigger}, {"Speed", ParameterKind::Float, 1.0f}};
    const auto when = [](std::string_view text) { return std::vector{AnimatorCondition::Parse(text).value()}; };
    const std::vector<std::shared_ptr<StateHook>> hooks{std::make_shared<EntryCounter>()};
    AnimatorLayer layer;
    // A transition gives the next state, its conditions, whether it waits for the end of the clip,
    // and the seconds it fades.
    layer.States = {
        {.Name = "Idle", .Transitions = {{"Move", when("Move"), false, 0.0f}}, .Hooks = hooks},
        {.Name = "Move", .Clip = &m_Hop, .Speed = "Speed", .Transitions = {{"Idle", when("!Move"), false, 0.2f}}},
        {.Name = "Hit", .Clip = &m_Lean, .Transitions = {{"Idle", {}, true, 0.0f}}}};
    layer.FromAnywhere = {{"Hit", when("Hit"), false, 0.0f}};
    controller.Layers = {layer};
    controller.CheckFields();

    StateAnimator& animator = m_Unit.Add<StateAnimator>();
    animator.SetController(&controller);
    animator.SetFloat("Speed", 0.5f);
    animator.SetBool(StateAnimator::IdOf("Move"), true);
    animator.SetBool("Dance", true); // logged, nothing more
    // Idle gives way at once and the whole step goes to Hop: 0.5 s at speed 0.5 is 0.25 s, half
    // the clip and half of 14.
    Frames::Step(0.5);
    EXPECT_EQ(animator.State(), "Move");
    EXPECT_FLOAT_EQ(Body().y, 7.0f);
    animator.SetBool("Move", false);
    // The new state's name holds from the start of the fade. The pose left behind stands still at
    // 7 meanwhile, so half of the fade gives 3.5.
    Frames::Step(0.1);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_FLOAT_EQ(Body().y, 3.5f); // halfway back to where it stood at first
    Frames::Step(0.1);
    EXPECT_EQ(Body().y, 0.0f);

    animator.SetTrigger("Hit");
    Frames::Step(0.5);
    EXPECT_EQ(animator.State(), "Hit");
    EXPECT_FALSE(animator.GetBool("Hit")); // spent
    EXPECT_THAT(m_Puppet.Heard, testing::ElementsAre(7));
    // This step brings Lean to its end at 1.0; the next one leaves it.
    Frames::Step(0.5);
    Frames::Step(0.1);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_EQ(Body(), glm::vec3(0.0f));
    // Only Idle has the hook, so Move and Hit leave no mark of their own.
    EXPECT_EQ(EntryCounter::Log, "+Idle-+Idle-+Idle");
    EXPECT_EQ(animator.Clips().size(), 2u);
}

TEST_F(ClipTests, AnAnimatorMayBeChangedByWhatItCalls)
{
    AnimatorController falling;
    falling.Layers = {{.States = {{.Name = "Fall", .Clip = &m_Lean, .Transitions = {{"Gone", {}, true, 0.0f}}},
                                  {.Name = "Gone", .Hooks = {std::make_shared<Farewell>()}}}}};
    StateAnimator& animator = m_Unit.Add<StateAnimator>();
    animator.SetController(&falling);
    // Fall ends in the first step. The second enters Gone, which switches the unit off and leaves
    // the animator without a state.
    Frames::Step(1.0);
    Frames::Step(0.1);
    EXPECT_FALSE(m_Unit.IsActive());
    EXPECT_EQ(animator.State(), "");

    AnimatorController other;
    other.Layers = {{.States = {{.Name = "Rest"}}}};
    // Replaces the controller while the animator is still telling the events of the old one.
    animator.Reached.Add([&](const ClipEvent&) { animator.SetController(&other); });
    m_Unit.SetActive(true);
    Frames::Step(1.0);
    Frames::Step(0.1);
    EXPECT_EQ(animator.State(), "Rest");
}

TEST(AnimatorConditionTest, ReadsWhatItWrites)
{
    for (const char* text : {"Ready", "!Ready", "Speed > 0.5", "Count = 3", "Count <= -2"})
        EXPECT_EQ(AnimatorCondition::Parse(text).value().Text(), text);
    EXPECT_EQ(AnimatorCondition::Parse(" Count!=4 "), AnimatorCondition::Parse("Count != 4"));
    // No name, no number, or a word where the number belongs.
    for (const char* text : {"", "!", "Speed >", "> 3", "Speed > fast"})
        EXPECT_FALSE(AnimatorCondition::Parse(text)) << text;
}

}

ENGINE_TYPE(Puppet);
ENGINE_TYPE(EntryCounter);
ENGINE_TYPE(Farewell);
