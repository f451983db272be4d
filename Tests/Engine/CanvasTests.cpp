/*
 * Checks a canvas in an open window: what it draws, what a pointer hits, how screen points map to
 * places, and how a column arranges its children. The fixture makes the window, a camera and a
 * root of 1920 x 1080. A test adds widgets under that root, steps the frames so that layout and
 * drawing follow, and then reads pixels, hits or sizes.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Tests/Engine/Fields.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

class CanvasTreeTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Window::Open({});
        MakeObject("Camera").Add<Camera>();
        SceneObject& root = MakeObject("Canvas");
        root.Add<UIPlace>().Resize({1920.0f, 1080.0f});
        root.Add<Canvas>().SetCamera(Scenes::First<Camera>());
        m_Root = &root;
    }
    void TearDown() override
    {
        // The objects go while the window they are drawn in is still open.
        Frames::Reset();
        Window::Close();
    }

    template <class T>
    T& Add(const std::string& name, const glm::vec2& at, const glm::vec2& size, SceneObject* parent = nullptr)
    {
        SceneObject& object = MakeObject(name, parent ? parent : m_Root.Get());
        auto& place = object.Add<UIPlace>();
        place.Resize(size);
        place.SetAnchoredPosition(at);
        return object.Add<T>();
    }

    Ref<SceneObject> m_Root;
};

}

TEST_F(CanvasTreeTest, ShowsAndHitsWhatLiesOnTop)
{
    Image& red = Add<Image>("Red", {0, 0}, {400, 400});
    red.SetTint({1, 0, 0});
    SceneObject& window = MakeObject("Window", m_Root.Get());
    window.Add<UIPlace>().Resize({200.0f, 200.0f});
    window.Add<Viewport>();
    auto& group = window.Add<FadeGroup>();
    // Reaches from -50 to 150, but the viewport around it ends at 100: at 50 green is seen, at 120
    // the red behind it.
    Image& green = Add<Image>("Green", {50, 0}, {200, 100}, &window);
    green.SetTint({0, 1, 0});
    Add<Image>("Empty", {-100, 0}, {0, 100}).SetTint({0, 0, 1});
    Frames::Step(0.1);
    Frames::Step(0.1);

    const auto colourAt = [](int x, int y) {
        const Pixels pixels = Window::ReadPixels();
        // Four bytes a pixel, row by row. The checks all use y = 0, the middle, so it does not
        // matter at which end the rows begin.
        const auto* pixel = &pixels.Bytes[static_cast<std::size_t>((540 + y) * pixels.Width + 960 + x) * 4];
        return std::array<int, 3>{pixel[0], pixel[1], pixel[2]};
    };
    const auto hitAt = [](float x, float y) { return Canvas::HitAt({960.0f + x, 540.0f + y}); };
    EXPECT_EQ(colourAt(50, 0), (std::array{0, 255, 0}));
    EXPECT_EQ(hitAt(50, 0), &green);
    EXPECT_EQ(colourAt(120, 0), (std::array{255, 0, 0})) << "cut by the viewport";
    EXPECT_EQ(colourAt(-100, 0), (std::array{255, 0, 0})) << "as wide as nothing";
    EXPECT_EQ(hitAt(120, 0), &red);
    EXPECT_EQ(hitAt(500, 0), nullptr);

    // Half of green lets half of the red through: 0.5 * 255 = 127.5. The group no longer catches
    // the pointer, so the hit goes to what lies behind.
    group.SetAlpha(0.5f);
    group.SetCatchesPointer(false);
    Frames::Step(0.1);
    EXPECT_NEAR(colourAt(50, 0)[0], 128, 2);
    EXPECT_EQ(hitAt(50, 0), &red);

    Destroy(&green.Owner());
    red.Owner().ToFront();
    Frames::Step(0.1);
    EXPECT_EQ(colourAt(50, 0), (std::array{255, 0, 0}));
    EXPECT_LT(Screening::DrawCalls(), 3);
}

TEST_F(CanvasTreeTest, FindsPointsOfTheScreen)
{
    // Covers x from -100 to 300 and y from 0 to 100, so {290, 50} lies just inside. Taken as a
    // screen point it is {-670, -490} from the middle, far outside.
    Label& label = Add<Label>("Text", {100, 50}, {400, 100});
    label.SetText("griffin");
    const Camera* camera = Scenes::First<Camera>();
    EXPECT_TRUE(label.Rect().HoldsScreenPoint({960 + 290, 540 + 50}, camera));
    EXPECT_FALSE(label.Rect().HoldsScreenPoint({290, 50}, camera));
    EXPECT_TRUE(label.Rect().HoldsScreenPoint({290, 50}, nullptr)) << "the world is the screen";
    EXPECT_EQ(label.Rect().ScreenToLocal({960 + 110, 540 + 50}, camera), glm::vec2(10, 0));
    EXPECT_EQ(label.WordAt({960 + 100, 540 + 50}, camera), "griffin");
    // Still inside the label, but beyond the end of the word.
    EXPECT_EQ(label.WordAt({960 + 290, 540 + 50}, camera), "");
}

TEST_F(CanvasTreeTest, ArrangesChildrenAsTheyWish)
{
    SceneObject& column = MakeObject("Column", m_Root.Get());
    auto& place = column.Add<UIPlace>();
    place.Resize({300.0f, 10.0f});
    column.Add(*Types::Named("Column"));
    // Writes a field through the type's description. Nothing is converted, so the value must have
    // exactly the field's type, and the layout must stay the last component of its object.
    const auto set = [&](const char* field, const auto& value) {
        Component& layout = *column.Components().back();
        *static_cast<std::remove_cvref_t<decltype(value)>*>(
            layout.GetType().FindField(field)->In(dynamic_cast<void*>(&layout))) = value;
    };
    set("m_Padding", glm::vec4(10, 20, 10, 20));
    set("m_Spacing", glm::vec2(0, 8));
    set("m_SizesHeight", true);
    set("m_FillsWidth", true);
    set("m_FitsHeight", true);

    Image& block = Add<Image>("Block", {0, 0}, {50, 100}, &column);
    Label& text = Add<Label>("Text", {0, 0}, {50, 10}, &column);
    text.SetText("One line");
    Frames::Step(0.1);
    const float line = text.Rect().Size().y;
    EXPECT_FLOAT_EQ(text.Rect().Size().x, 280.0f);
    EXPECT_FLOAT_EQ(place.Size().y, 20 + 100 + 8 + line + 20);
    EXPECT_GT(block.Rect().Position().y, text.Rect().Position().y);

    text.SetText("A text that is far too long for one line of this width, so it takes several of them");
    Frames::Step(0.1);
    EXPECT_GT(text.Rect().Size().y, 2 * line) << "the height follows from the width";
    block.Owner().SetActive(false);
    Frames::Step(0.1);
    // The hidden block takes its spacing with it.
    EXPECT_FLOAT_EQ(place.Size().y, 20 + text.Rect().Size().y + 20);

    set("m_SizesHeight", false);
    SceneObject& inner = MakeObject("Inner", &column);
    inner.Add<UIPlace>();
    // `Inner` gets its height only by fitting itself to the tower, so it must be arranged before
    // the column around it adds up.
    SetField(inner.Add<Column>(), "m_FitsHeight", true);
    Add<Image>("Tower", {0, 0}, {50, 300}, &inner);
    Frames::Step(0.1);
    EXPECT_FLOAT_EQ(place.Size().y, 20 + text.Rect().Size().y + 8 + 300 + 20) << "in the same frame";
}
