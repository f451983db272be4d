/*
 * Checks the helpers that work on live scene objects: switching and destroying, delayed calls,
 * searches, rectangles, update lists, tints, toggles and timers. Time moves only when a test steps
 * frames, so each test sets up objects, steps by chosen amounts and looks at the result. Callbacks
 * write letters or words into one global string, whose content shows both what ran and in which
 * order. The fixture empties that string before each of its tests and resets the scene afterwards.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Components/ActionToggle.h"
#include "Packages/Utilities/Components/ColoredObject.h"
#include "Packages/Utilities/Components/DestroyTimer.h"
#include "Packages/Utilities/Objects/Rectangles.h"
#include "Packages/Utilities/Objects/SceneObjects.h"
#include "Packages/Utilities/Updates/ProgressInTimeInterval.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Orlamet;
using testing::ElementsAre;

namespace
{

std::string g_Calls;

/// Writes its letter in each list it is called from.
class Caller : public UpdateInEditorCore
{
public:
    char Letter = '?';
    UpdateExecutionOrder Order = UpdateExecutionOrder::OnUpdate;

    bool RegisterOnBeforeUpdate() const override { return true; }
    // Chooses the list that OnUpdate is called from. OnBeforeUpdate comes on top of that for each
    // caller, whatever its order.
    UpdateExecutionOrder OnUpdateExecutionOrder() const override { return Order; }
    void OnBeforeUpdate() override { g_Calls += '<'; }
    void OnUpdate() override { g_Calls += Letter; }

private:
    BOOST_DESCRIBE_CLASS(Caller, (UpdateInEditorCore), (), (), ())
};

class SceneHelpersTest : public testing::Test
{
protected:
    void SetUp() override { g_Calls.clear(); }
    void TearDown() override { Frames::Reset(); }

    // Without a parent the position counts from the origin, so the expected world corners below
    // follow from position and size alone.
    static UIPlace& AddRectangle(SceneObject* parent, const glm::vec2& at, const glm::vec2& size)
    {
        UIPlace& place = MakeObject("Rectangle", parent).Add<UIPlace>();
        place.SetAnchoredPosition(at);
        place.Resize(size);
        return place;
    }

    static void AddCaller(SceneObject& object, char letter, UpdateExecutionOrder order)
    {
        Caller& caller = object.Add<Caller>();
        // The component is off while its letter and order are set, so both are in place when it is
        // switched on again and joins the lists.
        caller.SetOn(false);
        caller.Letter = letter;
        caller.Order = order;
        caller.SetOn(true);
    }
};

}

ENGINE_TYPE(Caller);

TEST_F(SceneHelpersTest, BearsMissingObjects)
{
    Ref<SceneObject> object = &MakeObject("Panel");
    const Ref<Image> image = &object->Add<Image>();
    // Given a component, the helper switches off the whole object that owns it.
    Deactivate(image);
    EXPECT_FALSE(object->IsActive());
    Activate(object);
    EXPECT_TRUE(object->IsActive());
    DestroySave(object);
    // The object is destroyed in the course of a frame, and the references turn empty after it.
    Frames::Step(0.1);

    EXPECT_TRUE(IsNullOrDestroyed(object));
    // From here on the references lead nowhere, and each call has to do nothing instead of
    // failing.
    Activate(object);
    Deactivate(image);
    DestroySave(image);
    SetFillParent(nullptr);
    EXPECT_FALSE(object);
}

TEST_F(SceneHelpersTest, ExecutesLaterWhileItsComponentWorks)
{
    SceneObject& object = MakeObject("Panel");
    Image& image = object.Add<Image>();
    const auto call = [](const char* name) { return [name] { g_Calls += name; }; };
    // Even a delay of zero waits for the next frame, which is why the string is still empty after
    // the three calls.
    Execute(image, call("now "), 0.0f);
    Execute(image, call("later "), 0.15f);
    Execute(image, call("never "), 0.5f);
    EXPECT_EQ(g_Calls, "");
    Frames::Step(0.1);
    EXPECT_EQ(g_Calls, "now ");
    // The second step brings the time to 0.2 and the third to 0.3. That is past 0.15 but short of
    // 0.5, so one call is still waiting when the component is switched off.
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_EQ(g_Calls, "now later ");
    image.SetOn(false);
    // This step goes well beyond 0.5, so only the switched-off component can be what holds the
    // last call back.
    Frames::Step(1.0);
    EXPECT_EQ(g_Calls, "now later ");
}

TEST_F(SceneHelpersTest, FindsWhatIsInATree)
{
    SceneObject& top = MakeObject("Top");
    SceneObject& middle = MakeObject("Middle", &top);
    SceneObject& hidden = MakeObject("Hidden", &middle);
    Image* const images[] = {&top.Add<Image>(), &middle.Add<Image>(), &hidden.Add<Image>()};
    hidden.SetActive(false);
    hidden.Tag = middle.Tag = "Seat";

    // The object's own image comes twice, once from the search through the tree, which includes
    // the object itself, and once from the object. Callers that need each component once have to
    // remove the repeats.
    EXPECT_THAT(GetComponentsWithChildren<Image>(middle), ElementsAre(images[1], images[1]));
    // With the flag, components on inactive objects are found as well.
    EXPECT_THAT(GetComponentsWithChildren<Image>(middle, true), ElementsAre(images[1], images[2], images[1]));
    EXPECT_THAT(GetComponentsInHierarchy<Image>(middle),
                ElementsAre(images[0], images[0], images[1], images[0], images[0]));
    EXPECT_EQ(GetComponentInChildrenByName<Image>(top, "Middle"), images[1]);
    EXPECT_EQ(GetComponentInChildrenByName<Image>(top, "Hidden"), nullptr);
    // The object searched from carries the tag too but is passed over. Unlike the search by name,
    // this one also finds inactive children.
    EXPECT_EQ(FindChildByTag(middle, "Seat"), &hidden);
    EXPECT_EQ(FindChildByTag(top, ""), nullptr);

    SceneObject& first = MakeObject("a");
    first.Tag = "Seat";
    // The inactive object is left out. The result is not in the order of making, as "a" was made
    // last and comes first.
    EXPECT_THAT(FindGameObjectsOfTag("Seat"), ElementsAre(&first, &middle));
    EXPECT_THAT(FindGameObjectsWithComponent<Image>(), ElementsAre(&middle, &top));
}

TEST_F(SceneHelpersTest, PlacesRectangles)
{
    UIPlace& parent = AddRectangle(nullptr, {300.0f, 0.0f}, {400.0f, 200.0f});
    UIPlace& place = AddRectangle(&parent.Owner(), {10.0f, 20.0f}, {100.0f, 50.0f});

    const auto corners = place.WorldCorners();
    SetPivot(&place, {0.0f, 0.0f});
    // The lower left corner becomes the pivot: 10 - 100 / 2 = -40 and 20 - 50 / 2 = -5. The local
    // position moves with it so that the corners can stay.
    EXPECT_EQ(place.LocalPosition(), glm::vec3(-40.0f, -5.0f, 0.0f));
    EXPECT_EQ(place.WorldCorners(), corners) << "it stays where it is";

    UIPlace& other = AddRectangle(nullptr, {0.0f, 0.0f}, {10.0f, 10.0f});
    SetAndStretchToParentSize(other, parent);
    EXPECT_EQ(other.WorldCorners(), parent.WorldCorners());
    SetLeft(other, 10.0f);
    SetRight(other, 20.0f);
    SetTop(other, 30.0f);
    SetBottom(other, 40.0f);
    // The parent reaches from (100, -100) to (500, 100). The insets give 100 + 10 and -100 + 40
    // for the lower left corner, and 500 - 20 and 100 - 30 for the upper right one at index 2.
    EXPECT_EQ(other.WorldCorners()[0], glm::vec3(110.0f, -60.0f, 0.0f));
    EXPECT_EQ(other.WorldCorners()[2], glm::vec3(480.0f, 70.0f, 0.0f));

    SetAnchor(place, AnchorPresets::BottonCenter, 5, 7);
    EXPECT_EQ(place.AnchorLow(), glm::vec2(0.5f, 0.0f));
    // The bottom centre of the parent is (300, -100), and the offsets 5 and 7 are added to it. The
    // place is measured at the pivot, which was moved to the lower left corner above.
    EXPECT_EQ(place.Position(), glm::vec3(305.0f, -93.0f, 0.0f));
    SetAnchor(place, AnchorPresets::BottomStretch);
    EXPECT_EQ(place.AnchorHigh(), glm::vec2(0.5f, 0.0f)) << "keeps its anchors";
}

TEST_F(SceneHelpersTest, FindsAPlaceInAnotherRectangle)
{
    UIPlace& canvas = AddRectangle(nullptr, {0.0f, 0.0f}, {1920.0f, 1080.0f});
    // An uneven scale makes the test fail if world and local units are mixed up in either
    // direction.
    canvas.SetLocalScale(glm::vec3(1.25f, 0.5f, 1.0f));
    UIPlace& panel = AddRectangle(&canvas.Owner(), {200.0f, -100.0f}, {300.0f, 300.0f});
    const UIPlace& from = AddRectangle(&panel.Owner(), {30.0f, 40.0f}, {50.0f, 50.0f});
    UIPlace& to = AddRectangle(&canvas.Owner(), {-500.0f, 9.0f}, {10.0f, 10.0f});
    // Inside the canvas the source lies at (200 + 30, -100 + 40) = (230, -60). The target hangs
    // directly under the canvas, so its own starting place must not influence the result.
    to.SetAnchoredPosition(SwitchToRectTransform(from, to));
    EXPECT_NEAR(to.Position().x, from.Position().x, 0.001f);
    EXPECT_NEAR(to.Position().y, from.Position().y, 0.001f);
}

TEST_F(SceneHelpersTest, RunsUpdateListsInOrder)
{
    SceneObject& object = MakeObject("Object");
    // Added in the order c, a, b, which differs from the order in which they have to run.
    AddCaller(object, 'c', UpdateExecutionOrder::OnAfterUpdate);
    AddCaller(object, 'a', UpdateExecutionOrder::OnBeforeUpdate);
    AddCaller(object, 'b', UpdateExecutionOrder::OnUpdate);
    Frames::Step(0.1);
    // The list before the update runs in the order of joining: '<' for the first caller, '<' and
    // 'a' for the second, which also has its update there, and '<' for the third. Then come 'b'
    // from the main list and 'c' from the last.
    EXPECT_EQ(g_Calls, "<<a<bc");
    object.SetActive(false);
    Frames::Step(0.1);
    // Nothing was added, so callers on an inactive object are no longer called.
    EXPECT_EQ(g_Calls, "<<a<bc");
}

TEST_F(SceneHelpersTest, TintsForAWhile)
{
    SceneObject& object = MakeObject("Icon");
    Image& image = object.Add<Image>();
    image.SetTint(Colour::Black);
    ColoredObject coloured(object);
    coloured.SetColor({1.0f, 0.0f, 0.0f});
    coloured.SetColor({0.0f, 1.0f, 0.0f});
    EXPECT_EQ(image.Tint(), (Colour{0.0f, 1.0f, 0.0f}));
    // The colour from before the first change comes back, so the second SetColor must not
    // overwrite what was remembered.
    coloured.RestoreColor();
    EXPECT_EQ(image.Tint(), Colour::Black);
}

TEST_F(SceneHelpersTest, TogglesOnChangesOnly)
{
    ActionToggle& toggle = MakeObject("Toggle").Add<ActionToggle>();
    toggle.OnToggleTrue.Add([] { g_Calls += '1'; });
    toggle.OnToggleFalse.Add([] { g_Calls += '0'; });
    for (const bool value : {false, false, true, true, false})
        toggle.SetValue(value);
    // The very first value is reported although it is false, and repeated values are not.
    EXPECT_EQ(g_Calls, "010");
}

TEST_F(SceneHelpersTest, DestroysAfterTwoRealSeconds)
{
    const Ref<SceneObject> object = &MakeObject("Effect");
    object->Add<DestroyTimer>();
    // A scale of zero stops game time, so only real time can bring the end.
    Time::SetScale(0.0f);
    Frames::Step(0.5);
    Frames::Step(2.0);
    // 2.5 seconds have been stepped and the object is still there. The next step, however short,
    // removes it.
    EXPECT_TRUE(object);
    Frames::Step(0.01);
    EXPECT_FALSE(object);
}

TEST(ProgressTest, RunsAndPauses)
{
    // Progress is taken by reference because each Update moves it on, and with auto because two
    // different types are passed.
    const auto run = [](auto& progress, int count, float speed, float seconds) {
        std::vector<float> shares;
        for (int i = 0; i < count; i++)
            shares.push_back(progress.Update(speed, seconds));
        return shares;
    };
    ProgressInTimeInterval twice;
    twice.SetSettings(2, 0.0f, 0.0f);
    // Half the way per call finishes a run in two calls. One more call gives 1 before the second
    // run starts at 0.5, and after the last run the share stays at 1.
    EXPECT_THAT(run(twice, 7, 0.5f, 0.1f), ElementsAre(0.5f, 1, 1, 0.5f, 1, 1, 1));
    EXPECT_TRUE(twice.IsCompleted());

    ProgressInTimeInterval delayed;
    delayed.SetSettings(-1, 1.0f, 0.0f);
    // Four calls of 0.25 seconds fill the delay of 1 second, and the fourth already makes its
    // first half of progress.
    EXPECT_THAT(run(delayed, 4, 0.5f, 0.25f), ElementsAre(0, 0, 0, 0.5f));

    ProgressIntervalWithSequence series;
    series.SetSettings(1, 0.0f, 0.0f, 1, 2.0f);
    // This holds right after the settings are made, before any Update.
    EXPECT_TRUE(series.WaitingForSequenceDalay());
    EXPECT_THAT(run(series, 8, 1.0f, 1.0f), ElementsAre(1, 1, 1, 1, 0, 1, 1, 1));
    EXPECT_TRUE(series.IsCompleted());

    ProgressIntervalWithSequence once; // a pause between series does not matter where there is only one
    once.SetSettings(1, 0.0f, 0.0f, 0, 5.0f);
    run(once, 3, 1.0f, 1.0f);
    EXPECT_TRUE(once.IsCompleted() && !once.WaitingForSequenceDalay());
}
