/*
 * Sends presses, moves and wheel turns to a scroll area and checks where its content comes to lie.
 * The content is 1000 high in a view of 400, so its position runs from 0 at the top to 600 at the
 * end, while the normalised position runs from 1 down to 0. The tests cover dragging, flinging,
 * nested lists, and changes made by code or by a scroll bar.
 */
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollArea.h"
#include "Engine/UI/Slider.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;

namespace
{

/// A view of 400 x 400 in the middle, over a list of ten buttons of 100 each.
class ScrollTest : public CanvasTest
{
protected:
    void SetUp() override
    {
        CanvasTest::SetUp();
        SceneObject& view = MakePicture("View", {0.0f, 0.0f}, {400.0f, 400.0f});
        view.Add<Viewport>();
        Content = &MakeList(view, {400.0f, 1000.0f});
        Area = &view.Add<ScrollArea>();
        Area->SetContent(Content.Get());
        for (int i = 0; i < 10; i++)
        {
            const std::string name = std::to_string(i);
            MakePicture(name, {0.0f, 450.0f - 100.0f * static_cast<float>(i)}, {400.0f, 100.0f}, &Content->Owner())
                .Add<Button>()
                .OnClick.Add([this, name] { Clicked += name; });
        }
        // Runs a frame before the first test step, so that input meets a list that is already set
        // up.
        Frame();
    }

    UIPlace& MakeList(SceneObject& view, const glm::vec2& size)
    {
        UIPlace& content = static_cast<UIPlace&>(MakePicture("Content", {0.0f, 0.0f}, size, &view).GetPlace());
        // Anchor and pivot both sit in the top left corner, so the anchored y is 0 at the top and
        // grows as the content moves up.
        content.SetAnchors({0.0f, 1.0f}, {0.0f, 1.0f});
        content.SetPivot({0.0f, 1.0f});
        return content;
    }

    float Position() const { return Content->AnchoredPosition().y; }
    void Rest() { Frame(600); }
    /// Drags so slowly that nothing runs on.
    void Pull(const glm::vec2& from, const glm::vec2& to)
    {
        Press(from);
        // The first tenth of the way is used up in telling a drag from a tap and does not scroll:
        // of 200 only 180 arrive, and of 110 only 99.
        Move(from + (to - from) * 0.1f);
        Move(to);
        // Holding still lets the measured speed fade, so that letting go does not fling the list.
        Frame(30);
        Release(to);
        Frame();
    }

    Ref<UIPlace> Content;
    Ref<ScrollArea> Area;
    std::string Clicked;
};

}

TEST_F(ScrollTest, TheContentFollowsTheFingerAndButtonsStillClick)
{
    Tap({0.0f, 150.0f});
    EXPECT_EQ(Clicked, "0");
    Pull({0.0f, -100.0f}, {0.0f, 100.0f});
    EXPECT_NEAR(Position(), 180.0f, 0.01f) << "less the way that told the drag from a tap";
    EXPECT_EQ(Clicked, "0") << "a drag is no click";
    Tap({0.0f, 150.0f});
    // The point lies 50 below the view's top. With 180 scrolled away that is 230 into the content,
    // which is button 2.
    EXPECT_EQ(Clicked, "02");
    EXPECT_NEAR(Area->NormalisedPosition().y, 1.0f - 180.0f / 600.0f, 1e-5f);
    Tap({0.0f, 250.0f});
    EXPECT_EQ(Clicked, "02") << "beside the view";
}

TEST_F(ScrollTest, BeyondAnEndItGivesWayAndComesBack)
{
    Press({0.0f, 0.0f});
    Move({0.0f, -20.0f});
    Move({0.0f, -220.0f});
    const float stretched = Position();
    // The finger is 200 beyond the top after the start of the drag, but the content follows by
    // only a part of that.
    EXPECT_LT(stretched, -50.0f);
    EXPECT_GT(stretched, -150.0f);
    Move({0.0f, -20.0f});
    // The stretch depends on where the finger is, not on the way it took, so returning undoes it
    // fully.
    EXPECT_NEAR(Position(), 0.0f, 0.1f) << "back with the finger";
    Move({0.0f, -220.0f});
    Release({0.0f, -220.0f});
    Rest();
    EXPECT_NEAR(Position(), 0.0f, 0.01f);
    EXPECT_EQ(Area->Velocity(), glm::vec2(0.0f));

    SetField(*Area, "m_IsElastic", false);
    Pull({0.0f, 0.0f}, {0.0f, -200.0f});
    EXPECT_NEAR(Position(), 0.0f, 0.01f);
}

TEST_F(ScrollTest, AFlungListRunsOnUntilItRestsOrIsCaught)
{
    const auto fling = [&] {
        Press({0.0f, -100.0f});
        for (int i = 1; i <= 5; i++)
            Move({0.0f, -100.0f + 10.0f * static_cast<float>(i)});
        Release({0.0f, -50.0f});
    };
    fling();
    const float released = Position();
    // Each move covers 10, which at 60 frames a second makes a speed of 600.
    EXPECT_NEAR(Area->Velocity().y, 600.0f, 30.0f);
    Rest();
    EXPECT_NEAR(Position(), released + 300.0f, 30.0f);
    // It comes to rest on a whole number.
    EXPECT_FLOAT_EQ(Position(), std::round(Position()));

    Area->SetNormalisedPosition({0.0f, 1.0f});
    fling();
    // Five frames in, the list is still moving, so the next press catches it. Only a tap on a
    // resting list reaches the button.
    Frame(5);
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Clicked, "") << "the tap only stops it";
    const float caught = Position();
    Rest();
    EXPECT_FLOAT_EQ(Position(), caught);
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Clicked.size(), 1u);
    Area->SetVelocity({0.0f, 5000.0f});
    Rest();
    EXPECT_FLOAT_EQ(Position(), 600.0f) << "comes back from beyond the end";
}

TEST_F(ScrollTest, AListWithinAListTakesItsOwnDirection)
{
    SceneObject& row = *Content->Owner().Child("1");
    ScrollArea& inner = row.Add<ScrollArea>();
    UIPlace& strip = MakeList(row, {900.0f, 100.0f});
    inner.SetContent(&strip);
    inner.SetAxes(true, false);
    // Mostly sideways, so the inner list takes it: 110 less a tenth is 99. The next pull is mostly
    // upwards and goes to the outer list, although it starts at the same point.
    Pull({100.0f, 50.0f}, {-10.0f, 60.0f});
    EXPECT_NEAR(strip.AnchoredPosition().x, -99.0f, 0.01f);
    EXPECT_FLOAT_EQ(Position(), 0.0f);
    Pull({100.0f, 50.0f}, {110.0f, 160.0f});
    EXPECT_NEAR(strip.AnchoredPosition().x, -99.0f, 0.01f);
    EXPECT_NEAR(Position(), 99.0f, 0.01f);

    // After the scroll by 99 this point is still over the inner row, which has no vertical axis
    // and so leaves the wheel to the outer list.
    Move({0.0f, 150.0f});
    Input::Feed({.Kind = InputKind::Wheel, .At = {0.0f, -1.0f}});
    Rest();
    EXPECT_GT(Position(), 200.0f) << "the wheel turns the outer one";
    EXPECT_NEAR(strip.AnchoredPosition().x, -99.0f, 0.01f);
}

TEST_F(ScrollTest, ChangesFromOutsideAreHeardAndBarsFollow)
{
    Slider& bar = MakePicture("Bar", {220.0f, 0.0f}, {20.0f, 400.0f}).Add<Slider>();
    bar.SetDirection(SliderDirection::TopToBottom);
    // The bar is put in while the area is off, so that the area finds it when it is switched on
    // again.
    Area->SetOn(false);
    SetField(*Area, "m_VerticalBar", Ref<Slider>(&bar));
    Area->SetOn(true);
    Frame();
    int events = 0;
    glm::vec2 heard(-1.0f);
    Area->OnScroll.Add([&](glm::vec2 position) {
        events++;
        heard = position;
    });
    Frame(10);
    EXPECT_EQ(events, 0) << "nothing has changed";
    Content->SetAnchoredPosition({0.0f, 300.0f});
    Frame(10);
    // One change gives one event, however many frames follow. 300 of 600 is the middle, so both
    // values are 0.5.
    EXPECT_EQ(events, 1);
    EXPECT_FLOAT_EQ(heard.y, 0.5f);
    EXPECT_FLOAT_EQ(bar.Value(), 0.5f);
    bar.SetValue(1.0f);
    // The bar runs from top to bottom, so its 1 is the content's end. The content moves at once,
    // without a frame in between.
    EXPECT_FLOAT_EQ(Position(), 600.0f);

    Content->Resize({400.0f, 700.0f});
    Frame(10);
    // With 700 in a view of 400 only 300 can be scrolled, so the old position of 600 is pulled
    // back.
    EXPECT_FLOAT_EQ(Position(), 300.0f) << "no gap is left below";
    Content->Resize({400.0f, 300.0f});
    Frame(10);
    EXPECT_FLOAT_EQ(Position(), 0.0f) << "a short list rests where its pivot is";
    EXPECT_FALSE(bar.Owner().IsActive());
    EXPECT_FLOAT_EQ(Area->NormalisedPosition().y, 1.0f);
    // Now the column sets the height from the ten buttons, which is more than the view again.
    SetField(Content->Owner().Add<Column>(), "m_FitsHeight", true);
    Frame();
    EXPECT_TRUE(bar.Owner().IsActive()) << "it comes with the length of the list";
}
