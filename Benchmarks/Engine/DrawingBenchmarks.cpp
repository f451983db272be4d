/*
 * Measures what a frame costs in corners and in pixels. Scene keeps the corners of 1,250 elements:
 * Make builds those of one element, Prepare hands them all to the Painter, and Submit ends the
 * frame and waits for the driver. DrawFrame times this with the corners left alone or rebuilt each
 * frame, while FillWindow draws a few huge quads, so that there the pixels outweigh the corners.
 */
#include <benchmark/benchmark.h>

#include <GLES3/gl3.h>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Drawing/Window.h"

using namespace Engine;

namespace
{

// A sprite without a picture, just enough for AddSlices: borders of 16 on a size of 64 leave 32
// between them. The frame is the same at each scale.
class Slices : public Sprite
{
public:
    Slices()
    {
        m_Size = glm::vec2(64.0f);
        m_Borders = glm::vec4(16.0f);
    }
    const SpriteFrame& Frame(float scale) const override { return m_Frame; }

private:
    SpriteFrame m_Frame;
};

/// A full screen as the UI hands it over: 1,000 sprites, 200 texts of 20 letters and 50 frames, each with corners that
/// its owner keeps.
class Scene
{
public:
    Scene()
    {
        Window::Open({});
        // Letters advance by 10 but are 12 wide, so neighbours overlap: the first covers 0 to 12
        // and the second starts at 10. PlaceOf(0) shifts by nothing, which leaves the corners
        // relative to the text's own origin, ready for Make to place.
        for (int letter = 0; letter < 20; letter++)
            AddQuad(m_Text, PlaceOf(0), {glm::vec2(letter * 10.0f, 0.0f), glm::vec2(letter * 10.0f + 12.0f, 16.0f)},
                    Paint(SpriteFrame(), {}));
        // A value other than 0 sets letters apart from pictures, as in the runs of FillWindow
        // below.
        for (Vertex& corner : m_Text)
            corner.Letter = 7.0f;
        // The run without movement keeps these corners and never calls Make again.
        for (int i = 0; i < 1250; i++)
            Make(i, 0.0f);
        Prepare();
        Submit(); // shaders are compiled now
    }

    // The number decides the kind: below 1000 a sprite of 32, below 1200 a text, from there on a
    // sliced frame of 200. Clearing keeps the vector's capacity, so rebuilding an element with as
    // many corners needs no new memory for them.
    void Make(int i, float moved)
    {
        std::vector<Vertex>& corners = m_Corners[i];
        corners.clear();
        Placement place = PlaceOf(i);
        // Column 2 holds the shift: element 1 stands at (37, 53), and after a move of 0.5 at
        // (37.5, 53).
        place[2].x += moved;
        const Area area{glm::vec2(0.0f), glm::vec2(i < 1000 ? 32.0f : 200.0f)};
        if (i < 1000)
            AddQuad(corners, place, area, Paint(SpriteFrame(), {}));
        else if (i < 1200)
            AddCorners(corners, place, m_Text);
        else
            AddSlices(corners, place, area, Paint(SpriteFrame(), {}), m_Slices);
    }

    void MoveAll(float moved)
    {
        for (int i = 0; i < 1250; i++)
            Make(i, moved);
    }

    // Has to come before Submit, which ends what is begun here.
    void Prepare()
    {
        m_Painter.NewFrame();
        m_Painter.Begin(m_Target.get(), ViewOf({glm::vec2(0.0f), glm::vec2(1920.0f, 1080.0f)}));
        for (const std::vector<Vertex>& corners : m_Corners)
            m_Painter.Add({corners});
    }

    /// The target is tiny: what remains of the driver's work is that with corners, not with pixels.
    void Submit()
    {
        m_Painter.End();
        // Waits until the commands are carried out, so that their cost falls into this frame and
        // not into a later one.
        glFinish();
    }

    int DrawCalls() const { return m_Painter.DrawCalls(); }

private:
    static Placement PlaceOf(int i)
    {
        // Scatters the elements without chance, so that each run draws the same scene: element 60
        // lands at x = 2220 % 1880 = 340 and y = 3180 % 1040 = 60.
        return Placement(1, 0, 0, 1, static_cast<float>(i * 37 % 1880), static_cast<float>(i * 53 % 1040));
    }

    Slices m_Slices;
    std::vector<Vertex> m_Text;
    std::array<std::vector<Vertex>, 1250> m_Corners;
    Painter m_Painter;
    std::shared_ptr<Texture> m_Target = Texture::Target(8, 8);
};

/// "ours" is the time before the driver takes over, in microseconds a frame.
void DrawFrame(benchmark::State& state, bool moves)
{
    Scene scene;
    float moved = 0.0f;
    std::chrono::duration<double, std::micro> ours{0};
    for (auto _ : state)
    {
        const auto start = std::chrono::steady_clock::now();
        // The shift grows with each frame, so no frame repeats the corners of the one before.
        if (moves)
            scene.MoveAll(moved += 0.5f);
        scene.Prepare();
        // Taken before Submit, whose time counts only in the benchmark's own figure.
        ours += std::chrono::steady_clock::now() - start;
        scene.Submit();
    }
    state.counters["ours"] = benchmark::Counter(ours.count(), benchmark::Counter::kAvgIterations);
    state.counters["calls"] = scene.DrawCalls();
}
BENCHMARK_CAPTURE(DrawFrame, Unchanged, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawFrame, AllMoving, true)->Unit(benchmark::kMicrosecond);

/// Pixels: the whole window covered ten times. CPU time of all threads, because a software rasteriser uses them all.
void FillWindow(benchmark::State& state, const char* shader, float letter, bool isOwn)
{
    Window::Open({});
    Painter painter;
    std::vector<Vertex> corners;
    const Area screen{glm::vec2(0.0f), glm::vec2(1920.0f, 1080.0f)};
    const Material look(shader);
    Pixels pixels{256, 256, std::vector<std::uint8_t>(4 * 256 * 256, 200)};
    const std::shared_ptr<Texture> own = Texture::FromPixels(pixels);
    // With an alpha of 100 out of 255, no layer hides those beneath it.
    for (int i = 0; i < 10; i++)
        AddQuad(corners, Placement(1, 0, 0, 1, 0, 0), screen, Paint(SpriteFrame(), {255, 255, 255, 100}));
    for (Vertex& corner : corners)
        corner.Letter = letter;
    const auto draw = [&] {
        painter.Begin(nullptr, ViewOf(screen));
        painter.Add({corners, &look, isOwn ? own.get() : nullptr});
        painter.End();
        glFinish();
    };
    // One draw before the loop keeps out of the timing what happens only at the first use of the
    // shader.
    draw();
    for (auto _ : state)
        draw();
}
// The two runs after this one each change one thing: the corners count as letters, or the quads
// bring a texture of their own.
BENCHMARK_CAPTURE(FillWindow, Pictures, "plain", 0.0f, false)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(FillWindow, Letters, "plain", 8.0f, false)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(FillWindow, OwnTexture, "plain", 0.0f, true)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}
