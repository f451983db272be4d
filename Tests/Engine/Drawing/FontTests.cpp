/*
 * Checks text from the shape of a letter up to its pixels: distance fields, the file that keeps
 * them, markup tags, and the layout that breaks, places, shrinks and outlines lines. Helpers turn
 * results into something easy to compare, such as the lines of a text or a string that shows where
 * its look changes. One test swaps the content folder and must set it back. Only the last one
 * draws, so it opens a window and has to close it.
 */
#include <filesystem>

#include <gtest/gtest.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Fonts/FieldStore.h"
#include "Engine/Fonts/Markup.h"
#include "Engine/Fonts/TextLayout.h"
#include "Engine/Storage/Files.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

constexpr int Resolution = 40;

std::vector<glm::vec2> Square(float low, float high)
{
    return {{low, low}, {low, high}, {high, high}, {high, low}};
}

/// Distance from the edge in shares of the font size, above 0 inside.
float DistanceAt(const LetterField& field, const glm::vec2& point)
{
    // Low is the place of the field's first texel, so it is taken off: the point (0.1, 0.25) is
    // (4, 10) on the grid of 40.
    const glm::ivec2 texel = glm::ivec2(point * static_cast<float>(Resolution)) - field.Low;
    const float value = field.Values.at(static_cast<size_t>(texel.y * field.Size.x + texel.x));
    // A byte of 127.5 would be the edge; 0 and 255 stand half a span outside and inside.
    return (value / 255.0f - 0.5f) * LetterField::Span;
}

/// The lines as a player sees them.
std::vector<std::string> LinesOf(const std::string& text, float width, bool wraps = true)
{
    TextLayout layout;
    layout.Set(text, {.Size = 30.0f}, {.Size = {width, 300.0f}, .Wraps = wraps}, 1.0f);
    std::vector<std::string> lines;
    float height = 0.0f;
    // The last spot only marks where the text ends: its Place is needed to cut out the last
    // letter, but it is not a letter itself.
    for (size_t i = 0; i + 1 < layout.Spots().size(); ++i)
    {
        const TextLayout::Spot& spot = layout.Spots()[i];
        // A new height means a new line. Places are offsets into the bytes of the text, so letters
        // of several bytes stay whole.
        if (lines.empty() || spot.Room.Low.y != height)
            lines.emplace_back();
        height = spot.Room.Low.y;
        lines.back() += text.substr(spot.Place, layout.Spots()[i + 1].Place - spot.Place);
    }
    EXPECT_EQ(lines.size(), static_cast<size_t>(layout.Lines()));
    return lines;
}

/// What each letter looks like, where that changes: "a{b}c" has a bold b.
std::string Describe(std::string_view text, const Colour& own = Colour::White)
{
    Markup markup;
    markup.Begin(text, true, own);
    std::string all;
    std::string state;
    while (markup.Next())
    {
        std::string now = markup.IsBold() ? "b" : "";
        if (markup.Face() != Pack(own))
            now += "#" + std::to_string(markup.Face().R) + "," + std::to_string(markup.Face().G);
        if (markup.Size() > 0.0f)
            now += std::to_string(static_cast<int>(markup.Size()));
        // Written only on a change, so a return to the plain look gives {}. Blue and alpha are
        // left out: 0000FF80 reads #0,0.
        if (now != state)
            all += "{" + now + "}";
        state = now;
        all += markup.Letter() == 0 ? "[" + std::string(markup.Icon()) + "]"
                                    : std::string(1, static_cast<char>(markup.Letter()));
    }
    return all;
}

}

TEST(LetterFieldTest, MeasuresTheDistanceFromTheEdge)
{
    const LetterField field = LetterField::Make({Square(0.0f, 0.5f)}, Resolution);
    // Half a texel for where the point falls, and one of the 255 steps in which distance is kept.
    constexpr float error = 0.5f / Resolution + LetterField::Span / 255.0f;
    EXPECT_NEAR(DistanceAt(field, {0.1f, 0.25f}), 0.1f, error);
    EXPECT_NEAR(DistanceAt(field, {0.6f, 0.25f}), -0.1f, error);
    // The point is 0.05 beyond both sides. A straight line to the corner would measure 0.07, but
    // the field counts 0.05, which keeps the corners of an outline square.
    EXPECT_NEAR(DistanceAt(field, {0.55f, 0.55f}), -0.05f, error) << "an outline has corners, too";
}

TEST(LetterFieldTest, SeesOneShapeWhereLinesOverlap)
{
    const LetterField field = LetterField::Make({Square(0.0f, 0.5f), Square(0.25f, 0.9f)}, Resolution);
    // Inside both squares, yet only 0.05 from a side of the second; more than 0.1 shows that lines
    // hidden within the other shape do not count.
    EXPECT_GT(DistanceAt(field, {0.3f, 0.3f}), 0.1f);
    EXPECT_LT(DistanceAt(field, {0.6f, 0.2f}), -0.03f);
}

TEST(FieldStoreTest, KeepsFieldsAndSurvivesABrokenEnd)
{
    const TestFolder folder;
    const std::string path = folder.Path + "/Fields";
    const LetterField square = LetterField::Make({Square(0.0f, 0.5f)}, Resolution);
    {
        FieldStore store(path);
        store.Add("font", 1, {}); // a space
        store.Add("font", 2, square);
        store.Add("font", 3, square);
    }
    // Cuts into the last entry. The block above ends the store first, so that it is done with the
    // file by now.
    std::filesystem::resize_file(path, std::filesystem::file_size(path) - 5);
    {
        FieldStore store(path);
        EXPECT_EQ(store.Find("font", 3), nullptr);
        EXPECT_EQ(store.Find("other", 2), nullptr);
        ASSERT_NE(store.Find("font", 2), nullptr);
        EXPECT_EQ(store.Find("font", 2)->Values, square.Values);
        EXPECT_EQ(store.Find("font", 2)->Low, square.Low);
        store.Add("font", 3, square);
    }
    // The entry added after the damage can be read again, and the empty field of the space counts,
    // too.
    EXPECT_EQ(FieldStore(path).Count(), 3);
}

TEST(MarkupTest, ReadsTags)
{
    // Tags that cannot be read stay in the text as they are, and closing a tag goes back to the
    // one around it: after blue ends, red returns.
    constexpr std::pair<std::string_view, std::string_view> cases[] = {
        {"a<b>b</b>c", "a{b}b{}c"},
        {"<b><b>a</b>b</b>c", "{b}ab{}c"},
        {"<color=#f00>a<color=0000FF80>b</color>c</color>d", "{#255,0}a{#0,0}b{#255,0}c{}d"},
        {"{0}<size=65>/{1}</size>.", "{0}{65}/{1}{}."},
        {"<uppercase>Loss</uppercase>: all", "LOSS: all"},
        {"<icon=currency/gems> 5", "[currency/gems] 5"},
        {"a < b > c <d>", "a < b > c <d>"},
        {"</b><color=nothing>a<size=x>b</size><b", "</b><color=nothing>a<size=x>b</size><b"},
        {"a\r\nb", "a\nb"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(Describe(text), expected) << text;
    EXPECT_EQ(TextLayout::Plain("<b>3</b> <icon=a>gems <3"), "3 gems <3");
}

TEST(MarkupTest, NamedColoursSuitTheirGround)
{
    const Colour ink = *Colour::FromHex("#3A2212");
    // The same name gives a light green beside white text and a dark one beside dark ink. White
    // beside dark ink becomes the text's own colour, so no change is written.
    EXPECT_EQ(Describe("<color=green>a"), "{#155,232}a");
    EXPECT_EQ(Describe("<color=green>a", ink), "{#47,122}a");
    EXPECT_EQ(Describe("<color=white>a", ink), "a");
}

TEST(TextLayoutTest, BreaksLines)
{
    using Lines = std::vector<std::string>;
    // The space at a break stays at the end of its line, and a line feed belongs to the line it
    // ends.
    EXPECT_EQ(LinesOf("one two three", 100.0f), (Lines{"one two ", "three"}));
    EXPECT_EQ(LinesOf("one two three", 100.0f, false), (Lines{"one two three"}));
    EXPECT_EQ(LinesOf("one   \ntwo", 100.0f), (Lines{"one   \n", "two"}));
    // The no-break space holds 1 and 000 together, so the line can only break at the plain space.
    EXPECT_EQ(LinesOf("1\u00A0000 000", 90.0f), (Lines{"1\u00A0000 ", "000"}));
    EXPECT_EQ(LinesOf("MMMMMM", 80.0f), (Lines{"MMM", "MMM"})) << "a long word is cut";
}

TEST(TextLayoutTest, BreaksBetweenIdeographs)
{
    const float letter = TextLayout::Measure("漢", {.Size = 30.0f}).x;
    // Three letters fit, so the full stop would begin the second line; the third letter goes down
    // with it instead.
    const std::vector<std::string> lines = LinesOf("漢漢漢。漢", letter * 3.2f);
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[1], "漢。漢") << "no line begins with a full stop";
}

TEST(TextLayoutTest, StandsWhereItsBoxSays)
{
    const TextStyle style{.Size = 30.0f};
    const glm::vec2 size = TextLayout::Measure("HH", style);
    TextBox box{.Size = {200.0f, 100.0f}};
    TextLayout layout;
    const auto roomOf = [&](TextAlign align, TextAnchor anchor) {
        box.Align = align;
        box.Anchor = anchor;
        layout.Set("HH", style, box, 1.0f);
        return Area{layout.Spots().front().Room.Low, layout.Spots().back().Room.High};
    };
    const Area first = roomOf(TextAlign::Left, TextAnchor::Top);
    EXPECT_FLOAT_EQ(first.Low.x, 0.0f);
    EXPECT_NEAR(first.High.y, 100.0f, 0.6f);
    const Area middle = roomOf(TextAlign::Centre, TextAnchor::Middle);
    EXPECT_FLOAT_EQ(middle.Low.x, (200.0f - size.x) * 0.5f);
    EXPECT_NEAR((middle.Low.y + middle.High.y) * 0.5f, 50.0f, 0.6f);
    const Area last = roomOf(TextAlign::Right, TextAnchor::Bottom);
    EXPECT_FLOAT_EQ(last.High.x, 200.0f);
    EXPECT_NEAR(last.Low.y, 0.0f, 0.6f);
}

TEST(TextLayoutTest, ShrinksUntilItFits)
{
    const TextStyle style{.Size = 40.0f};
    TextLayout layout;
    TextBox box{.Size = {200.0f, 60.0f}, .Wraps = false, .SmallestSize = 10.0f};
    layout.Set("Short", style, box, 1.0f);
    EXPECT_EQ(layout.FontSize(), 40.0f);
    layout.Set("A name that is too long", style, box, 1.0f);
    EXPECT_LE(layout.Size().x, 200.0f);
    EXPECT_GT(layout.Size().x, 190.0f) << "no smaller than it must";
    // The smallest size is a floor: the text is not shrunk below it, even to fit.
    box.SmallestSize = 30.0f;
    layout.Set("A name that is too long", style, box, 1.0f);
    EXPECT_EQ(layout.FontSize(), 30.0f);

    box.Wraps = true;
    box.SmallestSize = 10.0f;
    layout.Set("Many words that need more than one or two lines", style, box, 1.0f);
    EXPECT_GT(layout.Lines(), 1);
    EXPECT_LE(layout.Size().y, 66.0f);
}

TEST(TextLayoutTest, BorrowsLettersFromOtherFonts)
{
    const TextStyle title{.Font = "title", .Weight = 700};
    const TextStyle text{.Font = "text", .Weight = 800};
    // Cyrillic letters are as wide in the title font as in the text font at weight 800, so they
    // are borrowed from there; Hello differs, which shows that the two fonts are not the same.
    EXPECT_FLOAT_EQ(TextLayout::Measure("Привет", title).x, TextLayout::Measure("Привет", text).x);
    EXPECT_NE(TextLayout::Measure("Hello", title).x, TextLayout::Measure("Hello", text).x);
    EXPECT_FLOAT_EQ(TextLayout::Measure("漢", text).x, TextLayout::Measure("?", text).x);
    EXPECT_FLOAT_EQ(TextLayout::Measure("48\u202F250", text).x, TextLayout::Measure("48 250", text).x);
    EXPECT_FLOAT_EQ(TextLayout::Measure("a\u200Bb", text).x,
                    TextLayout::Measure("a", text).x + TextLayout::Measure("b", text).x);
}

TEST(TextLayoutTest, DoesWithoutAMissingFont)
{
    // Loads these two weights while the content is still there, so that 700 can stand in once the
    // folder is empty.
    for (const int weight : {500, 700})
        TextLayout::Measure("A", {.Weight = weight});
    const std::string content = ContentFolder().Root();
    const TestFolder folder;
    SetContentFolder(folder.Path);
    const int errors = Logger::Errors();
    for (const int weight : {100, 300})
        EXPECT_FLOAT_EQ(TextLayout::Measure("Abc", {.Weight = weight}).x,
                        TextLayout::Measure("Abc", {.Weight = 700}).x);
    EXPECT_EQ(Logger::Errors(), errors + 1);
    SetContentFolder(content);
}

TEST(TextLayoutTest, FindsTheWordUnderAPoint)
{
    const std::string text = "Ask the griffin.";
    TextLayout layout;
    layout.Set(text, {}, {.Size = {400.0f, 40.0f}}, 1.0f);
    const auto middleOf = [&](size_t i) { return (layout.Spots()[i].Room.Low + layout.Spots()[i].Room.High) * 0.5f; };
    EXPECT_EQ(layout.WordAt(text, middleOf(0)), "Ask");
    EXPECT_EQ(layout.WordAt(text, middleOf(5)), "the");
    // Spots count letters here: 15 is the full stop, which belongs to its word, while 3 is a space
    // and gives nothing.
    EXPECT_EQ(layout.WordAt(text, middleOf(15)), "griffin.");
    EXPECT_EQ(layout.WordAt(text, middleOf(3)), "");
    EXPECT_EQ(layout.WordAt(text, {390.0f, 20.0f}), "");
}

TEST(TextLayoutTest, OutlinesEndInsideTheirPictures)
{
    Window::Open({});
    const std::shared_ptr<Texture> target = Texture::Target(60, 60);
    Painter painter;
    for (const float size : {21.0f, 30.0f})
    {
        TextLayout layout;
        layout.Set("W", {.Weight = 800, .Size = size, .Outline = 3.0f}, {.Size = {40.0f, 40.0f}}, 1.0f);
        painter.Begin(target.get(), ViewOf({{-10.0f, -10.0f}, {50.0f, 50.0f}}));
        painter.Clear(Colour::Clear);
        painter.Add({layout.Corners()});
        painter.End();
        const Pixels pixels = target->ReadPixels();
        const auto alphaAt = [&](const glm::vec2& point) {
            const glm::ivec2 pixel(point + 10.0f);
            return pixels.Bytes[static_cast<size_t>((pixel.y * 60 + pixel.x) * 4 + 3)];
        };
        // Corners 0 and 2 are the low and high ends of the letter's picture. Its lowest and
        // highest rows must be empty, or the outline would be cut off there.
        const glm::vec2 low = layout.Corners()[0].Position;
        const glm::vec2 high = layout.Corners()[2].Position;
        for (float x = low.x + 0.5f; x < high.x; ++x)
            EXPECT_EQ(alphaAt({x, low.y + 0.5f}) + alphaAt({x, high.y - 0.5f}), 0) << size << " at " << x;
        EXPECT_EQ(alphaAt((low + high) * 0.5f), 255);
    }
    Window::Close(); // else all tests after this one are drawn
}
