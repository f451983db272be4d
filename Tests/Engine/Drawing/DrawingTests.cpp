/*
 * Draws simple scenes with the painter, reads the pixels back and compares them with expected
 * colours. In most tests the fixture has opened a window and begun a pass, corners are handed over
 * by Draw or collected in a shared list, and Show ends the pass and keeps what the window shows
 * for At. What is still in that list when Show is called is drawn as well. Two tests at the end,
 * for picture files and material values, run without a window.
 */
#include <filesystem>

#include <gtest/gtest.h>

#include "Engine/Art/Sprite.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Shader.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Storage/Files.h"
#include "Tests/Engine/Drawing/Pictures.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

constexpr Placement Here(1, 0, 0, 1, 0, 0);
constexpr PackedColour White{255, 255, 255, 255};
constexpr PackedColour Red{255, 0, 0, 255};
constexpr PackedColour Green{0, 255, 0, 255};
constexpr PackedColour Blue{0, 0, 255, 255};

/// A window of 100 x 100 pixels, one world unit each, dark blue before anything is drawn.
class DrawingTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Window::Open({.Width = 100, .Height = 100});
        m_Plain = OnAtlas(OneColour(4, 4, White));
        m_Painter.NewFrame();
        Begin();
        // 0.4 of 255 is 102, the 66 in the #000066 that the tests read as untouched ground.
        m_Painter.Clear({0.0f, 0.0f, 0.4f, 1.0f});
    }
    void TearDown() override { Window::Close(); }

    void Begin() { m_Painter.Begin(nullptr, ViewOf({glm::vec2(0.0f), glm::vec2(100.0f)})); }

    // Replaces the shared list with one quad, hands it to the painter and leaves it in the list. A
    // test that calls Draw last therefore clears the list before Show, or the quad would be drawn
    // again without its material and clip.
    void Draw(const Area& area, PackedColour tint, const Material* look = nullptr, const Area* clip = nullptr)
    {
        m_Corners.clear();
        AddQuad(m_Corners, Here, area, {m_Plain, tint});
        m_Painter.Add({m_Corners, look, nullptr, clip});
    }

    // Adds the rest of the shared list without material or clip, then ends the pass before
    // reading, since the painter may hold back until then what it was given.
    void Show()
    {
        m_Painter.Add({m_Corners});
        m_Painter.End();
        m_Shown = Window::ReadPixels();
    }

    /// As RRGGBB.
    std::string At(int x, int y) const
    {
        const std::uint8_t* pixel = &m_Shown.Bytes.at(4 * (y * m_Shown.Width + x));
        return Colour{pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, 1.0f}.ToHex();
    }

    Painter m_Painter;
    SpriteFrame m_Plain;
    std::vector<Vertex> m_Corners;
    Pixels m_Shown;
};

}

TEST_F(DrawingTest, DrawsInOrderWithEveryBlending)
{
    const auto glow = Material::Load("Materials/Default/Additive");
    const auto multiply = Material::Load("Materials/Default/Multiply");
    const auto opaque = Material::Load("Materials/Default/NoAlpha");
    const auto overlay = Material::Load("Materials/Default/Overlay");
    Draw({{0, 0}, {60, 60}}, Red);
    Draw({{10, 10}, {50, 50}}, {0, 255, 0, 51});
    Draw({{20, 20}, {40, 40}}, {0, 0, 255, 255}, glow.get());
    // Adding only collects: even a glow on top of covering quads has not forced a call yet.
    EXPECT_EQ(m_Painter.DrawCalls(), 0);
    Draw({{0, 60}, {20, 80}}, {255, 255, 255, 51}, multiply.get());
    Draw({{20, 60}, {40, 80}}, {255, 0, 0, 0}, opaque.get());
    Draw({{40, 60}, {60, 80}}, White, overlay.get());
    m_Corners.clear();
    Show();
    EXPECT_EQ(At(80, 80), "#000066");
    EXPECT_EQ(At(5, 5), "#FF0000");
    // A fifth of green over red: 255 * 0.8 = 204, or CC, and 255 * 0.2 = 51, or 33.
    EXPECT_EQ(At(15, 15), "#CC3300");
    EXPECT_EQ(At(30, 30), "#CC33FF");
    EXPECT_EQ(At(10, 70), "#000066"); // white multiplied, however transparent, changes nothing
    // The colour is scaled by its alpha of 0, yet this material replaces the ground instead of
    // mixing with it, so black remains.
    EXPECT_EQ(At(30, 70), "#000000");
    // Overlay doubles the product where the ground is darker than half: 2 * 0.4 * 1 = 0.8, or CC.
    EXPECT_EQ(At(50, 70), "#0000CC");
    EXPECT_EQ(m_Painter.DrawCalls(), 4); // what covers and what glows share a call
}

TEST_F(DrawingTest, ClipsWithoutExtraCalls)
{
    const Area clip{{20, 20}, {60, 60}};
    // The clip leaves 20 to 30 by 20 to 60 of this one, with the lower edge inside and the upper
    // edge outside: row 59 is red, row 60 is ground.
    Draw({{10, 10}, {30, 70}}, Red, nullptr, &clip);
    Draw({{50, 30}, {55, 40}}, Green, nullptr, &clip);
    Draw({{70, 70}, {90, 90}}, Green, nullptr, &clip);
    // A turned picture is cut by the device.
    m_Corners.clear();
    // Maps (x, y) to (90 - y, 40 + x + y / 2). The pixels read at 59 and 61 both lie within the
    // slanted picture, so only the clip at 60 can part them.
    AddQuad(m_Corners, Placement(0, 1, -1, 0.5f, 90, 40), {{0, 0}, {10, 50}}, {m_Plain, White});
    m_Painter.Add({m_Corners, nullptr, nullptr, &clip});
    m_Corners.clear();
    Show();
    EXPECT_EQ(At(15, 40), "#000066");
    EXPECT_EQ(At(25, 15), "#000066");
    EXPECT_EQ(At(20, 20), "#FF0000");
    EXPECT_EQ(At(29, 59), "#FF0000");
    EXPECT_EQ(At(25, 60), "#000066");
    EXPECT_EQ(At(52, 35), "#00FF00");
    EXPECT_EQ(At(80, 80), "#000066");
    EXPECT_EQ(At(59, 58), "#FFFFFF");
    EXPECT_EQ(At(61, 58), "#000066");
    // One call for the upright quads together and one for the turned picture.
    EXPECT_EQ(m_Painter.DrawCalls(), 2);
}

TEST_F(DrawingTest, KeepsBordersWhenStretched)
{
    // Corners red, sides green, middle blue.
    Pixels pixels{12, 12, {}};
    for (int i = 0; i < 144; i++)
    {
        const bool isSide = i % 12 < 4 || i % 12 >= 8;
        const bool isEnd = i / 12 < 4 || i / 12 >= 8;
        const PackedColour colour = isSide && isEnd ? Red : isSide || isEnd ? Green : Blue;
        pixels.Bytes.insert(pixels.Bytes.end(), {colour.R, colour.G, colour.B, 255});
    }
    class Framed : public Sprite
    {
    public:
        Framed()
        {
            m_Size = glm::vec2(12.0f);
            m_Borders = glm::vec4(4.0f);
        }
        const SpriteFrame& Frame(float) const override { return m_Frame; }
        SpriteFrame m_Frame;
    } sprite;
    sprite.m_Frame = OnAtlas(pixels);
    const Paint paint(sprite.m_Frame, White);
    AddSlices(m_Corners, Here, {{0, 0}, {60, 40}}, paint, sprite);
    AddSlices(m_Corners, Here, {{70, 0}, {74, 40}}, paint, sprite); // too narrow: corners shrink to 2 x 2
    // Borders count double here, so a corner is 8 x 8 and the point 5 units in is still red; false
    // leaves the middle out, so the ground shows there.
    AddSlices(m_Corners, Here, {{0, 50}, {60, 90}}, paint, sprite, 2.0f, false);
    Show();
    EXPECT_EQ(At(2, 2), "#FF0000");
    EXPECT_EQ(At(57, 37), "#FF0000");
    EXPECT_EQ(At(30, 2), "#00FF00");
    EXPECT_EQ(At(2, 20), "#00FF00");
    EXPECT_EQ(At(30, 20), "#0000FF");
    EXPECT_EQ(At(70, 0), "#FF0000");
    EXPECT_EQ(At(70, 20), "#00FF00");
    EXPECT_EQ(At(5, 55), "#FF0000");
    EXPECT_EQ(At(30, 70), "#000066");
}

TEST_F(DrawingTest, FillsAlongLinesAndCircles)
{
    struct Case
    {
        Fill What;
        const char* Shown; // lower left, upper left, upper right, lower right; each just beside the pivot's axes
    };
    // The third value is true for a clockwise sweep. A circle from the left, counterclockwise by
    // 0.75, covers lower left, lower right and upper right, hence x-xx. A quarter of 0.4 sweeps 36
    // degrees from the left side: the point at (6, 16) is about 21 degrees off it and covered, the
    // one at (13, 16) about 39 and not.
    const Case cases[] = {
        {{FillShape::Horizontal, FillOrigin::Left, true, 0.5f}, "xx--"},
        {{FillShape::Horizontal, FillOrigin::Right, true, 0.5f}, "--xx"},
        {{FillShape::Vertical, FillOrigin::Top, true, 0.5f}, "-xx-"},
        {{FillShape::Circle, FillOrigin::Bottom, true, 0.5f}, "xx--"},
        {{FillShape::Circle, FillOrigin::Top, true, 0.25f}, "--x-"},
        {{FillShape::Circle, FillOrigin::Top, false, 0.25f}, "-x--"},
        {{FillShape::Circle, FillOrigin::Left, false, 0.75f}, "x-xx"},
        {{FillShape::Half, FillOrigin::Bottom, true, 0.5f}, "xx--"},
        {{FillShape::Half, FillOrigin::Right, false, 0.5f}, "-xx-"},
        {{FillShape::Quarter, FillOrigin::LowerLeft, true, 0.4f}, "-x--"},
        {{FillShape::Quarter, FillOrigin::LowerLeft, false, 0.3f}, "---x"},
        {{FillShape::Circle, FillOrigin::Top, true, 1.0f}, "xxxx"},
        {{FillShape::Circle, FillOrigin::Top, true, std::nanf("")}, "----"},
    };
    int row = 0;
    // Five cells of 20 x 20 stand in a row. Braces are evaluated from left to right, so row++ in
    // the last place comes after the other uses of row.
    for (const Case& next : cases)
        AddFilled(m_Corners, Here, {{row % 5 * 20, row / 5 * 20}, {row % 5 * 20 + 20, row++ / 5 * 20 + 20}},
                  {m_Plain, White}, next.What);
    Show();
    row = 0;
    for (const Case& next : cases)
    {
        const glm::ivec2 low(row % 5 * 20, row / 5 * 20);
        std::string shown;
        for (const glm::ivec2& place : {glm::ivec2(6, 4), glm::ivec2(6, 16), glm::ivec2(13, 16), glm::ivec2(13, 4)})
            shown += At(low.x + place.x, low.y + place.y) == "#FFFFFF" ? 'x' : '-';
        EXPECT_EQ(shown, next.Shown) << "case " << row;
        row++;
    }
}

TEST_F(DrawingTest, KeepsLettersSharpAtEverySize)
{
    // A field that crosses its edge in the middle of 16 pixels.
    Pixels pixels{16, 4, {}};
    // Alpha rises by 16 a column, starting at 8, so it passes a quarter of its range at x = 4 and
    // half at x = 8.
    for (int i = 0; i < 64; i++)
        pixels.Bytes.insert(pixels.Bytes.end(), {255, 255, 255, static_cast<std::uint8_t>(8 + 16 * (i % 16))});
    std::vector<Vertex> letter;
    AddQuad(letter, Here, {{0, 0}, {16, 4}}, {OnAtlas(pixels), White});
    for (Vertex& corner : letter)
    {
        corner.Letter = 16.0f;
        corner.Edge = Red;
        // The outline takes the strip between a quarter and a half: x from 4 to 8, or from 20 to
        // 40 in the copy five times as large. There, points 2 units to either side of both borders
        // must already show pure colours.
        corner.Outline = 0.25f;
    }
    AddCorners(m_Corners, Here, letter);
    AddCorners(m_Corners, Placement(5, 0, 0, 5, 0, 20), letter, {255, 255, 255, 128});
    Show();
    EXPECT_EQ(At(2, 2), "#000066");
    EXPECT_EQ(At(5, 2), "#FF0000");
    EXPECT_EQ(At(9, 2), "#FFFFFF");
    EXPECT_EQ(At(18, 30), "#000066");
    EXPECT_EQ(At(22, 30), "#800033");
    EXPECT_EQ(At(38, 30), "#800033");
    EXPECT_EQ(At(42, 30), "#8080B3");
}

TEST_F(DrawingTest, ScalesPicturesWithoutFringes)
{
    // White beside clear pixels that hide black: between them nothing may be darker than the ground.
    Pixels pixels = OneColour(2, 1, White);
    std::fill_n(&pixels.Bytes[4], 4, 0);
    const auto texture = Texture::FromPixels(pixels);
    m_Painter.Clear({0.5f, 0.5f, 0.5f, 1.0f});
    AddQuad(m_Corners, Here, {{0, 0}, {100, 100}}, {SpriteFrame(), White});
    m_Painter.Add({m_Corners, nullptr, texture.get()});
    m_Corners.clear();
    Show();
    // The lowest row is enough, as the picture does not change upwards. With colour not scaled by
    // alpha before mixing, a spot with a quarter of white would give 0.25 * 0.25 + 0.75 * 0.5 =
    // 0.44, darker than the ground's 0.5; scaled first, it gives 0.25 + 0.375 = 0.63.
    for (int x = 0; x < 100; x++)
        EXPECT_GE(m_Shown.Bytes[4 * x], 127) << x;
    EXPECT_EQ(At(10, 50), "#FFFFFF");
}

TEST_F(DrawingTest, MovesAndRepeatsAPicture)
{
    Pixels pixels = OneColour(2, 1, Red);
    pixels.Bytes[1] = 255; // yellow, red
    Material look("plain");
    look.Set("_MainTex", Texture::FromPixels(pixels, TextureFilter::Point, TextureWrap::Repeat));
    // The picture is read at 2 * x / 80 + 0.5: x = 10 gives 0.75, the red half, and x = 30 gives
    // 1.25, which repeats as 0.25, the yellow half.
    look.SetTextureFrame("_MainTex", {2.0f, 1.0f}, {0.5f, 0.0f});
    AddQuad(m_Corners, Here, {{0, 0}, {80, 80}}, {SpriteFrame(), White});
    m_Painter.Add({m_Corners, &look});
    m_Corners.clear();
    Show();
    EXPECT_EQ(At(10, 10) + At(30, 10) + At(50, 10) + At(70, 10), "#FF0000#FFFF00#FF0000#FFFF00");
}

TEST_F(DrawingTest, ReadsWhatLiesBehind)
{
    const auto overlay = Material::Load("Materials/Default/Overlay");
    m_Painter.End();
    m_Painter.BeginWindow();
    Begin();
    Draw({{0, 0}, {100, 100}}, {128, 128, 128, 255});
    Draw({{10, 10}, {50, 50}}, {192, 192, 192, 255}, overlay.get());
    Draw({{30, 30}, {90, 90}}, {192, 192, 192, 255}, overlay.get()); // sees the one before
    // Taken before the red square and at half size, so window point (40, 40) is (20, 20) in it and
    // the square's place is around (32, 32).
    const std::shared_ptr<Texture> still = m_Painter.Still({50, 50});
    Draw({{60, 60}, {70, 70}}, Red);
    m_Painter.EndWindow();
    m_Shown = Window::ReadPixels();
    EXPECT_EQ(At(20, 20), At(80, 80));
    EXPECT_EQ(At(20, 20), "#C0C0C0");
    // One layer on 128 gives 1 - 2 * 0.5 * 0.25 = 0.75, or C0; the second layer sees that and
    // gives 1 - 2 * 0.25 * 0.25 = 0.88, or E0.
    EXPECT_EQ(At(40, 40), "#E0E0E0");
    EXPECT_EQ(At(65, 65), "#FF0000");

    const std::shared_ptr<Texture> copy = Texture::Target(50, 50);
    Material tinted("Tinted");
    tinted.Set("_Color", Colour{1.0f, 0.0f, 0.0f, 1.0f});
    m_Painter.Copy(*still, copy.get(), &tinted);
    const Pixels pixels = copy->ReadPixels();
    const auto at = [&](int x, int y) {
        const std::uint8_t* pixel = &pixels.Bytes[4 * (y * 50 + x)];
        return std::vector<int>(pixel, pixel + 4);
    };
    EXPECT_EQ(at(20, 20), (std::vector<int>{0xe0, 0, 0, 255}));
    EXPECT_EQ(at(32, 32), at(10, 10)) << "what came later";
}

TEST_F(DrawingTest, SparesWhatWasMarked)
{
    const auto mark = Material::Load("MaskMaterial");
    const auto spare = Material::Load("MaskedMaterial");
    Draw({{10, 10}, {30, 30}}, White, mark.get());
    Draw({{20, 20}, {60, 60}}, {255, 255, 255, 128}, mark.get());
    // Red covers everything but the marks, and a half transparent mark lets half of it through.
    // The second mark must not weaken the first where they overlap, so (25, 25) keeps the ground.
    Draw({{0, 0}, {100, 100}}, Red, spare.get());
    m_Corners.clear();
    Show();
    EXPECT_EQ(At(5, 5), "#FF0000");
    EXPECT_EQ(At(15, 15), "#000066");
    EXPECT_EQ(At(25, 25), "#000066");
    EXPECT_EQ(At(50, 50), "#7F0033");
}

TEST_F(DrawingTest, CompilesEveryShader)
{
    const int errors = Logger::Errors();
    const std::filesystem::path folder = *ContentFolder().FullPath("Shaders");
    const std::vector<std::string> all = {
        "BRIGHTNESS_ADDITIVE", "BRIGHTNESS_MULTIPLY", "CONTRAST", "HUE", "SATURATION", "SHINY"};
    // Without this count the test would pass on a folder that holds no shaders.
    int compiled = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
    {
        if (file.path().extension() != ".glsl")
            continue;
        const Shader& shader = Shader::Named(file.path().lexically_relative(folder).replace_extension().string());
        compiled += shader.For(false, {}).Handle != 0;
        compiled += shader.For(true, all).Handle != 0;
    }
    // The list above has none of these modes. They are tried one at a time, and a failure shows
    // only in the error count below.
    for (const char* mode :
         {"DARKEN",      "MULTIPLY",    "COLORBURN",    "LINEARBURN", "DARKERCOLOR", "LIGHTEN",   "SCREEN",
          "COLORDODGE",  "LINEARDODGE", "LIGHTERCOLOR", "OVERLAY",    "SOFTLIGHT",   "HARDLIGHT", "VIVIDLIGHT",
          "LINEARLIGHT", "PINLIGHT",    "HARDMIX",      "DIFFERENCE", "EXCLUSION",   "SUBTRACT",  "DIVIDE",
          "HUE",         "SATURATION",  "COLOR",        "LUMINOSITY"})
        Shader::Named("DynamicMaterial/PhotoshopBlendModes").For(false, {std::string("BLENDMODES_MODE_") + mode});
    EXPECT_GT(compiled, 30);
    EXPECT_EQ(Logger::Errors(), errors);
}

TEST_F(DrawingTest, NamesFileAndLineOfABrokenShader)
{
    const std::string content = ContentFolder().Root();
    const TestFolder folder;
    const Files files(folder.Path);
    files.Write("Shaders/Part.glsl", "float Half() { return 0.5; }\nfloat Broken() { return nothing; }\n");
    files.Write("Shaders/Whole.glsl", "#include \"Part.glsl\"\nvec4 Surface() { return vec4(Half()); }\n");
    std::string log;
    const int listener = Logger::Attach([&](const LogLine& line) { log += line.Text; });
    SetContentFolder(folder.Path);
    const Material look("Whole");
    SetContentFolder(content);
    Draw({{0, 0}, {50, 50}}, Red, &look);
    m_Corners.clear();
    Show();
    // Lines still waiting reach the listener here, so this has to come before Detach, which in
    // turn must come before log goes away.
    Logger::Deliver();
    Logger::Detach(listener);
    EXPECT_NE(log.find("Content/Shaders/Part.glsl:2"), std::string::npos) << log;
    // Drivers often name a place by source number and line, such as 0:2; that number must have
    // become a file name.
    EXPECT_EQ(log.find("0:"), std::string::npos) << log;
    EXPECT_EQ(At(20, 20), "#FF0000"); // drawn plain
}

TEST_F(DrawingTest, OutlivesItsWindow)
{
    const std::shared_ptr<Texture> texture = Texture::FromPixels(OneColour(3, 2, {200, 100, 50, 255}));
    for (const int size : {60, 140})
    {
        Window::Close();
        EXPECT_FALSE(Window::IsOpen());
        Window::Open({.Width = size, .Height = size});
        EXPECT_EQ(Window::Size(), glm::ivec2(size));
        // Without a target the copy is stretched over the window, so the pixel in the far corner
        // shows whether the new size was taken up.
        m_Painter.Copy(*texture, nullptr, nullptr);
        m_Shown = Window::ReadPixels();
        EXPECT_EQ(At(size - 1, size - 1), "#C86432");
        Window::Present();
    }
    EXPECT_EQ(texture->ReadPixels().Bytes, OneColour(3, 2, {200, 100, 50, 255}).Bytes);
}

TEST(Pixels, SurvivePngAndRefuseWhatIsNoPicture)
{
    Pixels pixels = OneColour(3, 2, {200, 100, 50, 128});
    pixels.Bytes[0] = 7; // the lower left one
    std::vector<std::uint8_t> png = EncodePng(pixels);
    const Pixels read = DecodePicture(png);
    EXPECT_EQ(read.Width, 3);
    EXPECT_EQ(read.Bytes, pixels.Bytes);

    EXPECT_TRUE(DecodePicture({}).Bytes.empty());
    EXPECT_TRUE(DecodePicture(std::span(png).first(40)).Bytes.empty());
    // The signature takes 8 bytes and the first chunk's length and type 8 more, so byte 16 is the
    // highest of the width.
    png[16] = 0x10; // claims a width of 268 million
    EXPECT_TRUE(DecodePicture(png).Bytes.empty());
}

TEST(Materials, FindTheirOwnValuesBeforeTheShaders)
{
    Material look("DynamicMaterial/ColorOperation/NoAlphaAdditive");
    EXPECT_TRUE(look.Has("_Contrast"));
    EXPECT_FALSE(look.Has("_Nothing"));
    EXPECT_EQ(look.Float("_Contrast"), 1.0f);
    EXPECT_EQ(look.Vector("_Color"), glm::vec4(1.0f));
    look.Set("_Contrast", 2.0f);
    const std::shared_ptr<Material> copy = look.Copy();
    look.Set("_Contrast", 5.0f);
    EXPECT_EQ(copy->Float("_Contrast"), 2.0f);

    const int errors = Logger::Errors();
    Material unknown("There is none");
    EXPECT_EQ(Logger::Errors(), errors + 1);
    // Both calls must give one shared object, so a value set on a loaded material shows wherever
    // else it is used; Copy avoids that.
    EXPECT_EQ(Material::Load("Materials/Locked"), Material::Load("Materials/Locked"));
}
