/*
 * Plays pointers and keys against pictures and colliders and compares the exact order in which
 * components hear of them. The hearers append an event and their owner's name to one shared
 * string, so order across objects shows too. A test drives the input with helpers such as Press,
 * Move, Release and Tap, then takes the string with Heard(), which empties it for the next step.
 * What is not taken stays in front of the next expectation.
 */
#include "Engine/Physics2D/Collider.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Layout.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;

namespace
{

std::string g_Heard;

void Note(const std::string& what, const Component& hearer)
{
    g_Heard += what + hearer.Owner().Name + ' ';
}

class PressHearer : public Component, public IHearsEnter, public IHearsPress, public IHearsClick
{
public:
    // Makes a press destroy the object that is just hearing it, after the press has been noted.
    bool DestroysItself = false;

    void PointerEntered(const Pointer&) override { Note("enter-", *this); }
    void PointerLeft(const Pointer&) override { Note("leave-", *this); }
    void PointerPressed(const Pointer&) override
    {
        Note("press-", *this);
        if (DestroysItself)
            Destroy(&Owner());
    }
    void PointerReleased(const Pointer&) override { Note("release-", *this); }
    void PointerClicked(const Pointer&) override { Note("click-", *this); }

private:
    BOOST_DESCRIBE_CLASS(PressHearer, (Component, IHearsEnter, IHearsPress, IHearsClick), (), (), ())
};

/// Takes drags along one axis alone, and says what it was dropped on.
class DragHearer : public Component, public IHearsDrag
{
public:
    int Axis = 0;

    // Compares the way since the press along Axis with the way across it, so Axis must be 0 or 1.
    // With Axis 0 a move of (30, 0) is wanted, since 30 > 0, while (0, 30) is refused and can go
    // to a hearer further up. An exact diagonal is refused by both axes.
    bool WantsDrag(const Pointer& pointer) const override
    {
        const glm::vec2 way = glm::abs(pointer.Screen - pointer.PressedAt);
        return way[Axis] > way[1 - Axis];
    }
    void DragBegan(const Pointer& pointer) override { Note("begin-" + pointer.BeganOn->Name + "-", *this); }
    void Dragged(const Pointer&) override { Note("drag-", *this); }
    void DragEnded(const Pointer& pointer) override
    {
        // Under is null when the pointer is let go over nothing.
        Note("end-" + (pointer.Under ? pointer.Under->Name : "none") + "-", *this);
    }

private:
    BOOST_DESCRIBE_CLASS(DragHearer, (Component, IHearsDrag), (), (), ())
};

class DropHearer : public Component, public IHearsDrop
{
public:
    void Dropped(const Pointer& pointer) override { Note("drop-" + pointer.Dragged->Name + "-", *this); }

private:
    BOOST_DESCRIBE_CLASS(DropHearer, (Component, IHearsDrop), (), (), ())
};

ENGINE_TYPE(PressHearer);
ENGINE_TYPE(DragHearer);
ENGINE_TYPE(DropHearer);

class InputTest : public CanvasTest
{
protected:
    void SetUp() override
    {
        CanvasTest::SetUp();
        // The string is global and outlives a test, so leftovers of the one before must go.
        g_Heard.clear();
    }

    static std::string Heard() { return std::exchange(g_Heard, {}); }
};

}

TEST_F(InputTest, TheNearestHearerUpwardIsTold)
{
    SceneObject& a = MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f});
    a.Add<PressHearer>();
    // The inner picture lies over its parent and has no hearer, so a tap lands on it and climbs to
    // "a".
    SceneObject& picture = MakePicture("picture", {0.0f, 0.0f}, {50.0f, 50.0f}, &a);
    MakePicture("b", {300.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();

    Tap({0.0f, 0.0f});
    // A lifted finger is over nothing any more, which is why a tap ends with a leave.
    EXPECT_EQ(Heard(), "enter-a press-a release-a click-a leave-a ");
    Press({0.0f, 0.0f});
    Move({300.0f, 0.0f});
    // The release goes to the one that was pressed, not to the one now under the finger.
    Release({300.0f, 0.0f});
    EXPECT_EQ(Heard(), "enter-a press-a leave-a enter-b release-a leave-b ") << "released elsewhere: no click";

    picture.Add<PressHearer>().SetOn(false);
    MakePicture("veil", {0.0f, 0.0f}, {50.0f, 50.0f}).Get<Image>()->SetCatchesPointer(false);
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Heard(), "enter-a press-a release-a click-a leave-a ") << "what is off or lets the pointer through";
    // This veil catches the pointer but has no hearer above it. Since "a" is not its parent but
    // merely lies behind it, nobody is told.
    MakePicture("veil", {0.0f, 0.0f}, {50.0f, 50.0f});
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Heard(), "");
}

TEST_F(InputTest, AMouseIsFollowedBetweenClicks)
{
    IsTouch = false;
    SceneObject& a = MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f});
    a.Add<PressHearer>();
    Move({0.0f, 0.0f});
    EXPECT_EQ(Heard(), "enter-a ");
    EXPECT_TRUE(Input::IsOverUI());
    a.GetPlace().SetLocalPosition({500.0f, 0.0f, 0.0f});
    // The mouse itself stands still, so a frame alone has to look again at what is under it.
    Frame();
    EXPECT_EQ(Heard(), "leave-a ") << "it moved away from under the mouse";
    EXPECT_FALSE(Input::IsOverUI());
}

TEST_F(InputTest, AMouseTremblesOnACoarseScreenToo)
{
    struct Television final : DesktopDevice
    {
        float DotsPerInch() const override { return 40.0f; }
    };
    // The device is shared by the whole process, so it is put back at the end of the test.
    Platform::Current().Device = std::make_shared<Television>();
    IsTouch = false;
    MakePicture("list", {0.0f, 0.0f}, {400.0f, 400.0f}).Add<DragHearer>();
    // On this screen 4 is still a tremble and 6 is a drag. The larger way must come last: the end
    // of its drag is never taken from the string and would spoil the next expectation.
    for (const float way : {4.0f, 6.0f})
    {
        Press({0.0f, 0.0f});
        Move({way, 0.0f});
        EXPECT_EQ(Input::HasMoved(), way > 5.0f);
        EXPECT_EQ(Heard(), way > 5.0f ? "begin-list-list drag-list " : "");
        Release({way, 0.0f});
    }
    Platform::Reset();
}

TEST_F(InputTest, ADragCancelsTheClickAndIsDropped)
{
    SceneObject& list = MakePicture("list", {0.0f, 0.0f}, {400.0f, 400.0f});
    // List, row and card lie inside one another. The list takes upright drags and the row sideways
    // ones, so the direction decides which of them hears a drag begun on the card.
    list.Add<DragHearer>().Axis = 1;
    SceneObject& row = MakePicture("row", {0.0f, 0.0f}, {400.0f, 100.0f}, &list);
    row.Add<DragHearer>().Axis = 0;
    SceneObject& card = MakePicture("card", {0.0f, 0.0f}, {100.0f, 100.0f}, &row);
    card.Add<PressHearer>();
    MakePicture("slot", {500.0f, 0.0f}, {100.0f, 100.0f}).Add<DropHearer>();

    Press({0.0f, 0.0f});
    Move({2.0f, 2.0f});
    Release({2.0f, 2.0f});
    EXPECT_EQ(Heard(), "enter-card press-card release-card click-card leave-card ") << "a trembling finger";
    Press({0.0f, 0.0f});
    Move({30.0f, 0.0f});
    Move({500.0f, 0.0f});
    Release({500.0f, 0.0f});
    // When the drag begins, the card is released without a click. In "begin-card-row" the card is
    // where it began and the row is who hears it. On letting go the slot hears the drop first, and
    // only then does the row hear the end.
    EXPECT_EQ(Heard(), "enter-card press-card release-card begin-card-row drag-row leave-card drag-row "
                       "drop-row-slot end-slot-row ");
    Press({0.0f, 0.0f});
    Move({0.0f, 30.0f});
    EXPECT_EQ(Heard(), "enter-card press-card release-card begin-card-list drag-list ") << "upward, past the row";
    Release({0.0f, 0.0f});
    // The release comes at a new point, so it counts as one more drag before the end.
    EXPECT_EQ(Heard(), "drag-list end-card-list leave-card ") << "back on the card, but still no click";
}

TEST_F(InputTest, WhatGoesUnderTheFingerIsGone)
{
    SceneObject& a = MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f});
    a.Add<PressHearer>().DestroysItself = true;
    SceneObject& b = MakePicture("b", {300.0f, 0.0f}, {200.0f, 200.0f});
    b.Add<PressHearer>();
    MakePicture("below", {0.0f, 0.0f}, {900.0f, 900.0f}).Add<PressHearer>();
    // Later pictures lie in front, so this one has to be sent behind the other two.
    Root->Child("below")->ToBack();

    Press({0.0f, 0.0f});
    Release({0.0f, 0.0f});
    // The destroyed picture hears neither release nor leave. The one below is entered, but not
    // pressed or clicked, because the press did not begin on it.
    EXPECT_EQ(Heard(), "enter-a press-a enter-below leave-below ");
    Press({300.0f, 0.0f});
    b.SetActive(false);
    Release({300.0f, 0.0f});
    EXPECT_EQ(Heard(), "enter-b press-b enter-below leave-below ");
}

TEST_F(InputTest, SeveralFingersAndTheirTouches)
{
    MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();
    MakePicture("b", {300.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();
    Press({0.0f, 0.0f}, 0);
    Press({300.0f, 0.0f}, 1);
    ASSERT_EQ(Input::Touches().size(), 2u);
    // A finger that is down without news rests, while the new one has begun in this very frame.
    EXPECT_EQ(Input::Touches()[0].Phase, TouchPhase::Resting);
    EXPECT_EQ(Input::Touches()[1].Phase, TouchPhase::Began);
    EXPECT_FALSE(Input::WentDown()) << "the second finger is not the primary pointer";
    Release({0.0f, 0.0f}, 0);
    EXPECT_TRUE(Input::WentUp());
    // A lifted finger stays in the list for the frame in which it ended and is gone in the next.
    EXPECT_EQ(Input::Touches()[0].Phase, TouchPhase::Ended);
    Release({300.0f, 0.0f}, 1);
    EXPECT_EQ(Heard(), "enter-a press-a enter-b press-b release-a click-a leave-a release-b click-b leave-b ");
    Frame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(InputTest, TapsShorterThanAFrameAreTakenOneAfterTheOther)
{
    MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();
    MakePicture("b", {300.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();
    // Queues a press and its release without a frame between them, like a tap shorter than a
    // frame.
    const auto feed = [&](int finger, float x) {
        for (const InputKind kind : {InputKind::Press, InputKind::Release})
            Input::Feed({.Kind = kind, .At = Middle + glm::vec2(x, 0.0f), .Finger = finger, .IsTouch = true});
    };
    const auto expect = [&](const std::string& heard, std::size_t touches) {
        Frame();
        EXPECT_EQ(Heard(), heard);
        EXPECT_EQ(Input::Touches().size(), touches);
        EXPECT_FALSE(Input::WentDown() && Input::WentUp());
    };
    const std::string down = "enter-a press-a ";
    const std::string up = "release-a click-a leave-a ";
    feed(0, 0.0f);
    feed(0, 0.0f);
    feed(1, 300.0f);
    Input::Feed({.Kind = InputKind::Key, .Key = Key::Back});
    // One finger's press and release never share a frame, so two taps of finger 0 take four
    // frames. In the fourth, finger 1 may press beside that release, giving two touches. The Back
    // key was fed last and shows up in the fifth.
    expect(down, 1);
    expect(up, 1);
    expect(down, 1);
    EXPECT_FALSE(Input::BackWentDown()) << "everything keeps its order";
    expect(up + "enter-b press-b ", 2);
    expect("release-b click-b leave-b ", 1);
    EXPECT_TRUE(Input::BackWentDown());
    expect("", 0);

    feed(0, 0.0f);
    feed(0, 0.0f);
    Frame();
    {
        // The block begins and ends between two frames. Still the held finger is let go without a
        // click, and the second tap, which was waiting in the queue, is dropped.
        const InputBlock shorterThanAFrame;
    }
    EXPECT_EQ(Heard(), down + "release-a leave-a ");
    expect("", 0);
    feed(0, 0.0f);
    expect(down, 1); // and not taken for held
}

TEST_F(InputTest, ABlockLetsEverythingGo)
{
    SceneObject& a = MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f});
    a.Add<PressHearer>();
    Press({0.0f, 0.0f});
    // Throws away the enter and press, so that the next expectation holds just what the block
    // causes.
    Heard();
    {
        const InputBlock block;
        const InputBlock another;
        Frame();
        EXPECT_EQ(Heard(), "release-a leave-a ");
        Release({0.0f, 0.0f});
        Tap({0.0f, 0.0f});
        Strike(Key::Back);
        EXPECT_FALSE(Input::BackWentDown());
        // This press falls into the block, so its move and release stay unheard even after the
        // block has ended.
        Press({0.0f, 0.0f});
    }
    Move({10.0f, 0.0f});
    Release({0.0f, 0.0f});
    EXPECT_EQ(Heard(), "") << "pressed while it was blocked";
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Heard(), "enter-a press-a release-a click-a leave-a ");
    Strike(Key::Back);
    EXPECT_TRUE(Input::BackWentDown());
}

TEST_F(InputTest, CollidersHearPressesPastTheUI)
{
    SetField(*Camera, "m_IsMain", true);
    // Both colliders lie at the same point and differ only in depth; the one at 0 hears the press
    // and hides the one at 1.
    for (const auto& [name, depth] : {std::pair("hidden", 1.0f), std::pair("unit", 0.0f)})
    {
        SceneObject& object = MakeObject(name);
        object.GetPlace().SetLocalPosition({0.0f, 0.0f, depth});
        object.Add<PressHearer>();
        object.Add<BoxCollider>().SetSize({50.0f, 50.0f});
    }
    MakePicture("a", {0.0f, 0.0f}, {200.0f, 200.0f}).Add<PressHearer>();
    Tap({0.0f, 0.0f});
    // The picture does not keep the press from the collider, but the collider hears press and
    // release alone, without enter, leave or click.
    EXPECT_EQ(Heard(), "enter-a press-a press-unit release-a release-unit click-a leave-a ");
}

TEST_F(InputTest, SmallTargetsReachBeyondTheirPictures)
{
    SceneObject& panel = MakePicture("panel", {0.0f, 0.0f}, {900.0f, 900.0f});
    for (const auto& [name, x] : {std::pair("a", 0.0f), std::pair("b", 50.0f)})
    {
        SceneObject& small = MakePicture(name, {x, 0.0f}, {40.0f, 40.0f}, &panel);
        // A picture 40 wide with a least touch of 88 reaches 44 to each side of its middle instead
        // of 20.
        small.Get<Image>()->SetLeastTouch({88.0f, 88.0f});
        MakePicture(name + std::string("-icon"), {0.0f, 0.0f}, {40.0f, 40.0f}, &small);
    }
    const auto hit = [](float x, float y) {
        const Graphic* graphic = Canvas::HitAt(Middle + glm::vec2(x, y));
        return graphic ? graphic->Owner().Name : "";
    };
    EXPECT_EQ(hit(0.0f, 40.0f), "a");
    // The point at 19 is within the reach of "b", which runs from 50 - 44 = 6 to 94, but the
    // picture that really shows there wins.
    EXPECT_EQ(hit(19.0f, 0.0f), "a-icon") << "the neighbour reaches as far, but does not show here";
    EXPECT_EQ(hit(93.0f, 0.0f), "b");
    // 95 is just past the reach of "b", which ends at 94, so the panel behind is hit.
    EXPECT_EQ(hit(95.0f, 0.0f), "panel");
}
