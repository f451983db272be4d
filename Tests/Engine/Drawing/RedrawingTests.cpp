/*
 * Proves that a window redrawn only where something changed shows exactly the pixels of one drawn
 * whole. Tests alter a list of things and call Show, which draws the list once between BeginWindow
 * and EndWindow and once without them, then compares both pictures. Its result tells whether the
 * painter found anything new, so tests can also demand that an unseen change costs nothing. One
 * painter serves a whole test and carries what it remembers from one Show to the next, so the
 * order of changes matters.
 */
#include <random>

#include <GLES3/gl3.h>
#include <gtest/gtest.h>

#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Drawing/Window.h"
#include "Tests/Engine/Drawing/Pictures.h"

using namespace Engine;

namespace
{

struct Thing
{
    // Column 2 is the position, which the tests shift through Place[2].x.
    Placement Place = InWorld;
    Area Shape{{0.0f, 0.0f}, {20.0f, 20.0f}};
    PackedColour Tint;
    std::shared_ptr<Material> Look;
    std::shared_ptr<Texture> Own;
    std::optional<Area> Clip;
    std::size_t Quads = 1;
};

/// A window whose picture is kept and changed in part, beside the same drawn whole.
class RedrawingTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Window::Open({.Width = 800, .Height = 600});
        m_Art = Atlas::Lend({4, 4});
        FillArt({255, 255, 255, 255});
    }
    void TearDown() override { Window::Close(); }

    void FillArt(PackedColour colour) { Atlas::Fill(m_Art, Atlas::Prepare(OneColour(4, 4, colour))); }

    void Draw()
    {
        const glm::vec2 size(Window::Size());
        m_Painter.Begin(nullptr, ViewOf({glm::vec2(0.0f), size}));
        m_Painter.Clear({0.0f, 0.0f, 0.4f, 1.0f});
        for (std::size_t i = 0; i < m_Things.size(); i++)
        {
            // Of six things, 0 to 2 use the first view and 3 to 5 the one moved by m_Eye. Only the
            // first pass clears, since clearing again would wipe out the first half.
            if (i == m_Things.size() / 2) // a second camera
            {
                m_Painter.End();
                m_Painter.Begin(nullptr, ViewOf({m_Eye, m_Eye + size}));
            }
            const Thing& thing = m_Things[i];
            // One buffer serves all things, so Add must be done with the corners before the next
            // thing clears them.
            m_Corners.clear();
            for (std::size_t quad = 0; quad < thing.Quads; quad++)
                AddQuad(m_Corners, thing.Place, thing.Shape, {m_Art->Frame, thing.Tint});
            m_Painter.Add({m_Corners, thing.Look.get(), thing.Own.get(), thing.Clip ? &*thing.Clip : nullptr});
        }
        m_Painter.End();
    }

    /// Whether there was anything new. The window must then show the same as one that is drawn whole.
    bool Show()
    {
        m_Painter.BeginWindow();
        Draw();
        const bool isNew = m_Painter.EndWindow();
        const Pixels kept = Window::ReadPixels();
        // Without BeginWindow nothing is left out, so this is the picture to measure by. It comes
        // after the kept pixels are read, because it draws over them.
        Draw();
        const Pixels whole = Window::ReadPixels();
        EXPECT_TRUE(kept.Bytes == whole.Bytes) << "a part is old";
        return isNew;
    }

    Painter m_Painter;
    std::shared_ptr<Atlas::Room> m_Art;
    std::vector<Thing> m_Things;
    glm::vec2 m_Eye{0.0f};
    std::vector<Vertex> m_Corners;
};

}

TEST_F(RedrawingTest, SeesEveryKindOfChange)
{
    const auto picture = Texture::FromPixels(OneColour(2, 2, {200, 100, 50, 255}));
    const auto canvas = Texture::Target(8, 8);
    const auto tinted = std::make_shared<Material>("Tinted");
    const auto tiled = std::make_shared<Material>("plain");
    tiled->Set("_MainTex", Texture::FromPixels(OneColour(2, 2, {0, 100, 50, 255})));
    m_Things = {{.Place = {1, 0, 0, 1, 10, 10}},
                {.Place = {1, 0, 0, 1, 40, 10}, .Own = picture},
                {.Place = {1, 0, 0, 1, 70, 10}, .Own = canvas},
                {.Place = {1, 0, 0, 1, 100, 10}, .Look = tinted},
                {.Place = {1, 0, 0, 1, 130, 10}, .Look = tiled},
                {.Place = {1, 0, 0, 1, 20, 20}, .Look = Material::Load("Materials/Default/Overlay")}};
    // Each change builds on those before it. Thing 0, for example, has moved to x = 15.5 when it
    // is swapped with the one at 20; they overlap, so their order can be seen. The thing that
    // shows the picture is erased only after the picture's pixels have been changed.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"the first picture", [] {}},
        {"place", [&] { m_Things[0].Place[2].x += 5.5f; }},
        {"colour", [&] { m_Things[0].Tint = {255, 0, 0, 255}; }},
        {"order", [&] { std::swap(m_Things[0], m_Things[5]); }},
        {"the view", [&] { m_Eye.x = 1.0f; }},
        {"art", [&] { FillArt({255, 255, 0, 255}); }},
        {"pixels of a texture", [&] { picture->SetPixels(OneColour(2, 2, {0, 100, 250, 255})); }},
        {"what is drawn into a texture",
         [&] {
             m_Painter.Begin(canvas.get(), glm::mat4(1.0f));
             m_Painter.Clear({0.0f, 1.0f, 0.0f, 1.0f});
             m_Painter.End();
         }},
        {"a value", [&] { tinted->Set("_Color", Colour{0.0f, 1.0f, 0.5f, 1.0f}); }},
        {"a texture of a material", [&] { tiled->Set("_MainTex", picture); }},
        {"another material in the same place",
         [&] {
             // The Show in between puts red into the window; without it the green material built
             // below would bring no visible change. That material has the address of the old one,
             // so a pointer alone cannot tell the painter that it is another. The shared pointer
             // later destroys the one built here.
             const Material green = *tinted;
             tinted->Set("_Color", Colour{1.0f, 0.0f, 0.0f, 1.0f});
             Show();
             std::destroy_at(tinted.get());
             std::construct_at(tinted.get(), green);
         }},
        {"one less", [&] { m_Things.erase(m_Things.begin() + 1); }},
        {"one more", [&] { m_Things.insert(m_Things.begin() + 2, {.Place = {1, 0, 0, 1, 90, 70}}); }},
        {"the window's size", [] { Window::Resize(700, 500); }},
        {"a window that was covered", [&] { m_Painter.LoseWindow(); }}};
    for (const auto& [name, change] : changes)
    {
        SCOPED_TRACE(name);
        change();
        EXPECT_TRUE(Show());
        EXPECT_FALSE(Show()) << "nothing has changed since";
    }
}

TEST_F(RedrawingTest, LeavesOutWhatCannotBeSeen)
{
    m_Things = {{.Place = {1, 0, 0, 1, 10, 10}, .Look = Material::Load("MaskMaterial")}, {}};
    m_Painter.BeginWindow();
    Draw();
    const auto blurred = Material::Load("Materials/BlurredStill")->Copy();
    // Taken after Draw but before EndWindow, so the still holds what has been drawn in this frame.
    blurred->Set("_blurTexture", m_Painter.Still({800, 600}));
    EXPECT_TRUE(m_Painter.EndWindow()) << "the still has it, but not yet the window";
    // Covers the whole 800 by 600 window and hides both things below it.
    m_Things.push_back({.Shape = {glm::vec2(0.0f), {800.0f, 600.0f}}, .Look = blurred});
    m_Things.push_back({.Place = {1, 0, 0, 1, 100, 10}});
    EXPECT_TRUE(Show());
    m_Things[1].Place[2].x += 10.0f;
    EXPECT_FALSE(Show());
    // One less than full alpha lets what lies below shine through, so the same move that went
    // unnoticed now counts.
    m_Things[2].Tint.A = 254;
    EXPECT_TRUE(Show());
    m_Things[1].Place[2].x += 10.0f;
    EXPECT_TRUE(Show());
}

/// A thing outside the window grows below what rests; then something moves on top.
TEST_F(RedrawingTest, CountsAlsoWhatNobodySees)
{
    // They overlap and are mostly transparent, so one drawn twice or left out would alter the
    // colour.
    for (int i = 0; i < 6; i++)
        m_Things.push_back({.Place = {1, 0, 0, 1, 3 * i, 10}, .Tint = {255, 200, 255, 50}});
    m_Things[0].Place[2].x = -500.0f;
    const auto moveTop = [&] {
        // Swings between 15 and 10, since 25 - 15 = 10 and 25 - 10 = 15.
        m_Things.back().Place[2].x = 25.0f - m_Things.back().Place[2].x;
        EXPECT_TRUE(Show());
    };
    // For twelve frames only the last thing moves, so the painter can come to treat the lower ones
    // as resting.
    for (int frame = 0; frame < 12; frame++)
        moveTop();
    for (const std::size_t quads : {3, 1})
    {
        // The thing spans -500 to -480, so its quads alter no pixel, neither when two are added
        // nor when they go. The move on top then makes the painter draw again above the resting
        // things, where a wrong count would show.
        m_Things[0].Quads = quads;
        EXPECT_FALSE(Show());
        moveTop();
    }
}

/// As some do while the computer sleeps.
TEST_F(RedrawingTest, DrawsAllAnewAfterADriverHasEmptiedItsPictures)
{
    for (int i = 0; i < 6; i++)
        m_Things.push_back({.Place = {1, 0, 0, 1, 50 * i, 10}});
    const auto moveTop = [&] {
        m_Things.back().Place[2].x += 3.0f;
        EXPECT_TRUE(Show());
    };
    for (int frame = 0; frame < 12; frame++)
        moveTop();
    // Clearing keeps to the scissor box, so the test has to be off for whole pictures to be
    // emptied.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(1.0f, 0.0f, 1.0f, 1.0f);
    // GL cannot list its framebuffers, so the names are tried one by one. glIsFramebuffer is false
    // for 0, which leaves out the window's own. Any kept picture that is used again would show
    // magenta.
    for (GLuint frame = 0; frame < 1000; frame++)
        if (glIsFramebuffer(frame) == GL_TRUE)
        {
            glBindFramebuffer(GL_FRAMEBUFFER, frame);
            glClear(GL_COLOR_BUFFER_BIT);
        }
    m_Painter.LoseWindow();
    EXPECT_TRUE(Show());
    moveTop();
}

/// Things of all kinds that come, go and change at random.
TEST_F(RedrawingTest, ShowsTheSameAsAWholeDrawing)
{
    // The seed is fixed and the standard prescribes this generator's numbers, so each run makes
    // the same scenes. One more or one less call of under changes everything that follows.
    std::mt19937 random(7);
    // Gives 0 to end - 1; end must not be 0.
    const auto under = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
    const std::shared_ptr<Material> looks[] = {nullptr,
                                               Material::Load("Materials/Default/Additive"),
                                               Material::Load("Materials/Default/Multiply"),
                                               Material::Load("MaskMaterial"),
                                               Material::Load("Materials/Default/Overlay"),
                                               std::make_shared<Material>("Tinted")};
    const auto picture = Texture::FromPixels(OneColour(3, 3, {90, 200, 130, 200}));
    const auto makeThing = [&] {
        // Half of them stand straight, the others turn by up to 99 / 16 = 6.19 radians, nearly a
        // full circle. The second axis stands at right angles to the first, so nothing is skewed.
        const float turn = under(2) == 0 ? 0.0f : static_cast<float>(under(100)) / 16.0f;
        const glm::vec2 axis(std::cos(turn), std::sin(turn));
        Thing thing{.Place = Placement(axis, {-axis.y, axis.x}, {under(8000) / 10.0f, under(6000) / 10.0f}),
                    .Shape = {glm::vec2(0.0f), {under(3000) / 10.0f, under(2000) / 10.0f}},
                    .Tint = {static_cast<std::uint8_t>(under(256)), 200, 100, static_cast<std::uint8_t>(under(256))},
                    .Look = looks[under(6)],
                    .Own = under(3) == 0 ? picture : nullptr};
        // The edges lie at fractions of a pixel, so the rounding of the clip is tested too.
        if (under(4) == 0)
            thing.Clip = Area{{20.5f, 20.0f}, {520.0f, 390.3f}};
        return thing;
    };
    for (int i = 0; i < 30; i++)
        m_Things.push_back(makeThing());
    // Stops after the first frame that differs; the trace tells which it was.
    for (int frame = 0; frame < 100 && !HasFailure(); frame++)
    {
        SCOPED_TRACE(frame);
        for (int changes = under(4); changes > 0; changes--)
        {
            // Frames 0 to 19 give 0, frames 20 to 39 give 8, then it is 0 again. As nothing is
            // erased at ten things or fewer, at least two are left to choose from above the eight.
            const int resting = frame / 20 % 2 * 8; // for a while, the lowest do not change
            const auto at = m_Things.begin() + resting + under(static_cast<int>(m_Things.size()) - resting);
            // With only ten things left, kind 0 goes on to the last branch and replaces the thing
            // instead.
            if (const int kind = under(8); kind == 0 && m_Things.size() > 10)
                m_Things.erase(at);
            else if (kind == 1)
                m_Things.insert(at, makeThing());
            else if (kind == 2)
                looks[5]->Set("_Color", Colour{under(10) / 10.0f, 1.0f, 0.5f, 1.0f});
            else
                *at = makeThing();
        }
        // The result is not checked, since there may be no change, or only one that is hidden.
        Show();
    }
}
