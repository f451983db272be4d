/*
 * Gathers patches into a list of quads and joins neighbours into one call where material, texture
 * and clipping agree. `Begin` picks the list and adds a pass, `Add` fills it, and `End` draws it
 * at once, unless it belongs to a window put off by `BeginWindow`. That list grows over several
 * passes until `EndWindow` gives it to the kept picture, which draws what has changed. `Begin`
 * must come before `Add`, which reads the last pass.
 */
#include "Engine/Drawing/Painter.h"

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Studio.h"
#include "Engine/Drawing/KeptPicture.h"
#include "Engine/Drawing/Shader.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"

namespace Engine
{

namespace
{

using Key = DrawList::Key;
using Call = DrawList::Call;
using Pass = DrawList::Pass;

bool Overlap(const Area& one, const Area& other)
{
    // Areas that merely share an edge do not overlap.
    return one.Low.x < other.High.x && other.Low.x < one.High.x && one.Low.y < other.High.y && other.Low.y < one.High.y;
}

bool Contains(const Area& outer, const Area& inner)
{
    return outer.Low.x <= inner.Low.x && outer.Low.y <= inner.Low.y && outer.High.x >= inner.High.x &&
           outer.High.y >= inner.High.y;
}

/// Pixels whose middle lies inside.
Box Rounded(const Area& pixels)
{
    return {glm::ivec2(glm::round(pixels.Low)), glm::ivec2(glm::round(pixels.High))};
}

/// Lower left, upper left, upper right, lower right, as long as nothing is turned.
bool IsUpright(const Vertex* quad)
{
    return quad[0].Position.x == quad[1].Position.x && quad[2].Position.x == quad[3].Position.x &&
           quad[0].Position.y == quad[3].Position.y && quad[1].Position.y == quad[2].Position.y;
}

std::uint8_t Between(std::uint8_t from, std::uint8_t to, float share)
{
    // The cast cuts off the fraction, so 0.5 is added to round: halfway from 10 to 13 gives 12.
    return static_cast<std::uint8_t>(from + (to - from) * share + 0.5f);
}

Vertex Between(const Vertex& from, const Vertex& to, float share)
{
    // Page, outline colour and the other letter values are taken from `from` unchanged, so they
    // should be equal over the whole quad.
    Vertex result = from;
    result.Position += (to.Position - from.Position) * share;
    result.Picture += (to.Picture - from.Picture) * share;
    result.Local += (to.Local - from.Local) * share;
    result.Tint = {Between(from.Tint.R, to.Tint.R, share), Between(from.Tint.G, to.Tint.G, share),
                   Between(from.Tint.B, to.Tint.B, share), Between(from.Tint.A, to.Tint.A, share)};
    return result;
}

/// Moves the ends of an edge inside the borders. Both ends must not lie on the same outer side.
void CutEdge(Vertex& one, Vertex& other, int axis, float low, float high)
{
    // Both cuts measure from the uncut ends; otherwise the second would start from an edge already
    // shortened. An edge from 0 to 10 cut to 2 and 8 gets the shares 0.2 and 0.8.
    const Vertex first = one;
    const Vertex last = other;
    const float length = last.Position[axis] - first.Position[axis];
    const auto cut = [&](Vertex& end) {
        const float inside = std::clamp(end.Position[axis], low, high);
        if (inside == end.Position[axis])
            return;
        end = Between(first, last, (inside - first.Position[axis]) / length);
        // Set exactly to the border, since the blend may miss it by a rounding error.
        end.Position[axis] = inside;
    };
    cut(one);
    cut(other);
}

/// Cuts an upright quad to the area; false when nothing is left.
bool Cut(Vertex* quad, const Area& area)
{
    // Ruling out quads beyond the area comes first: `CutEdge` needs that, and it also keeps an
    // edge without length from being divided by.
    const Area reach = ReachOf({quad, 4});
    if (!Overlap(reach, area))
        return false;
    if (Contains(area, reach))
        return true;
    // First the lower and upper edges are cut in x, then the left and right ones in y, which by
    // then have their final x.
    CutEdge(quad[0], quad[3], 0, area.Low.x, area.High.x);
    CutEdge(quad[1], quad[2], 0, area.Low.x, area.High.x);
    CutEdge(quad[0], quad[1], 1, area.Low.y, area.High.y);
    CutEdge(quad[3], quad[2], 1, area.Low.y, area.High.y);
    return true;
}

/// Nothing of what came before will be seen.
bool HidesAll(const Patch& patch, const Pass& pass)
{
    // Holds only for a single unclipped, upright and fully opaque quad. Its edges are compared as
    // whole pixels, so one at 0.3 still counts as 0.
    static const PropertyId s_Solid("Solid");
    return patch.Look != nullptr && patch.Clip == nullptr && patch.Look->Float(s_Solid) != 0.0f &&
           patch.Corners.size() == 4 && IsUpright(patch.Corners.data()) &&
           std::ranges::all_of(patch.Corners, [](const Vertex& corner) { return corner.Tint.A == 255; }) &&
           Rounded(pass.ToPixels(ReachOf(patch.Corners))) == Box{glm::ivec2(0), pass.Size};
}

Blend BlendOf(const Material& look)
{
    static const PropertyId s_Source("MySrcMode");
    static const PropertyId s_Behind("MyDstMode");
    static const PropertyId s_Channels("ColorMask");
    // A weight known neither to the material nor to its shader stays at the default of `Blend`.
    Blend blend;
    if (look.Has(s_Source))
        blend.Source = static_cast<int>(look.Float(s_Source));
    if (look.Has(s_Behind))
        blend.Behind = static_cast<int>(look.Float(s_Behind));
    if (look.Has(s_Channels))
        blend.Channels = static_cast<int>(look.Float(s_Channels));
    return blend;
}

}

struct Painter::State
{
    Brush Hand;
    DrawList Single; // drawn at `End`
    DrawList Frame;  // what the window is to show, drawn at `EndWindow`
    // Points to one of the two lists above, chosen by `Begin`; a copied state would still point
    // into the old one.
    DrawList* List = &Single;
    const Texture* Target = nullptr;
    bool IsPutOff = false; // whatever is drawn into the window
    KeptPicture Kept;      // by the window

    void DrawNow(DrawList& list, const Texture* target);
};

Painter::Painter() : m_State(std::make_unique<State>()) {}
// Must stand here, where `State` is complete, for the `unique_ptr` to delete it.
Painter::~Painter() = default;

void Painter::Begin(const Texture* target, const glm::mat4& view)
{
    State& state = *m_State;
    state.Target = target;
    state.List = state.IsPutOff && target == nullptr ? &state.Frame : &state.Single;
    state.List->Passes.push_back(
        {view, target == nullptr ? Window::Size() : glm::ivec2(target->Width(), target->Height())});
}

void Painter::Clear(const Colour& colour)
{
    m_State->List->ClearPieces();
    m_State->List->Background = colour;
}

void Painter::Add(const Patch& patch)
{
    DrawList& list = *m_State->List;
    // Pieces gathered so far are dropped, but the passes must stay: they are still needed below.
    if (HidesAll(patch, list.Passes.back()))
        list.ClearPieces();
    // Entered before the early returns, so a patch that draws nothing leaves its piece too. The
    // reference stays good because no other piece is added in this method.
    DrawList::Piece& piece = list.Pieces.emplace_back(DrawList::Piece{.First = list.Quads()});
    if (patch.Corners.size() < 4)
        return;
    Key key{patch.Look, patch.Own};
    float glow = 0.0f;
    if (patch.Look != nullptr)
    {
        key.Weights = BlendOf(*patch.Look);
        const Material::Value* picture = patch.Look->MainPicture();
        if (picture != nullptr && key.Own == nullptr)
            key.Own = picture->Picture.get();
        // The plain shader covers and glows in one call.
        if (patch.Look->m_Shader->IsPlain() && (picture == nullptr || picture->Frame == Material::WholePicture))
        {
            // Without a look, different plain materials can share a call. One that moves or
            // repeats its picture must keep its look, since the frame is stored there.
            key.Look = nullptr;
            if (key.Weights == Blend::Glowing)
            {
                // Colours are already multiplied by alpha, so the glow can travel in the corners
                // and the weights need not differ.
                key.Weights = Blend::Covering;
                glow = 1.0f;
            }
        }
    }

    Atlas::NoteDrawn(patch.Corners, key.Own);

    const std::size_t first = list.Corners.size();
    // Whole quads only: of 10 corners 8 are used.
    const std::size_t count = patch.Corners.size() / 4 * 4;
    if (patch.Clip == nullptr)
        list.Corners.insert(list.Corners.end(), patch.Corners.begin(), patch.Corners.begin() + count);
    else
    {
        const Area reach = ReachOf(patch.Corners);
        if (!Overlap(reach, *patch.Clip))
            return;
        const bool isInside = Contains(*patch.Clip, reach);
        for (std::size_t i = 0; i < count; i += 4)
        {
            const std::size_t at = list.Corners.size();
            list.Corners.insert(list.Corners.end(), patch.Corners.begin() + i, patch.Corners.begin() + i + 4);
            if (isInside || key.Clip)
                continue;
            // Upright quads are cut here and cost no call of their own. The first turned one puts
            // a pixel box on the whole call, and the quads after it are left uncut, as the box
            // clips them.
            if (!IsUpright(&list.Corners[at]))
                key.Clip = Rounded(list.Passes.back().ToPixels(*patch.Clip));
            else if (!Cut(&list.Corners[at], *patch.Clip))
                list.Corners.resize(at);
        }
        if (list.Corners.size() == first)
            return;
    }
    if (glow != 0.0f)
        for (std::size_t i = first; i < list.Corners.size(); i++)
            list.Corners[i].Glow = glow;

    // Calls and pieces count quads, not corners: 12 corners from 40 on are 3 quads from quad 10.
    piece = {list.Calls.size(), first / 4, (list.Corners.size() - first) / 4};
    const std::size_t pass = list.Passes.size() - 1;
    const bool readsBehind = key.Look != nullptr && key.Look->m_Shader->ReadsBehind();
    // Worked out only for shaders that read behind themselves, as nobody else asks for it.
    const Area reach = readsBehind ? ReachOf(std::span(list.Corners).subspan(first)) : Area{};
    if (!list.Calls.empty())
    {
        Call& last = list.Calls.back();
        // What reads behind itself must see its earlier neighbour, if they touch.
        if (last.What == key && last.Pass == pass && !(readsBehind && Overlap(last.Reach, reach)))
        {
            // The index was meant for a new call; the piece joins the last one instead.
            piece.Call--;
            last.Count += piece.Count;
            last.Reach = {glm::min(last.Reach.Low, reach.Low), glm::max(last.Reach.High, reach.High)};
            return;
        }
    }
    list.Calls.push_back({key, pass, piece.First, piece.Count, reach});
}

void Painter::End()
{
    State& state = *m_State;
    // The window's list waits for `EndWindow`, so its materials and textures must live until then.
    if (state.List == &state.Frame)
        return;
    // Materials that show this texture report the change through `LastChange`.
    if (state.Target != nullptr)
        state.Target->NoteChange();
    state.DrawNow(state.Single, state.Target);
}

void Painter::State::DrawNow(DrawList& list, const Texture* target)
{
    if (!list.Calls.empty())
        Studio::Collect();
    Hand.Draw(list, target);
    list.Clear();
}

void Painter::BeginWindow()
{
    m_State->IsPutOff = true;
}

bool Painter::EndWindow()
{
    State& state = *m_State;
    // Without a `BeginWindow` there is nothing put off, and nothing is drawn here.
    if (!std::exchange(state.IsPutOff, false))
        return true;
    // An empty window had better stay so than show words without their pictures.
    if (!state.Frame.Calls.empty() && !Studio::Collect() && state.Kept.IsEmpty())
    {
        state.Frame.Clear();
        return false;
    }
    state.Kept.Update(state.Frame, state.Hand);
    return state.Kept.Show(state.Hand);
}

void Painter::LoseWindow()
{
    m_State->Kept.Lose();
}

std::shared_ptr<Texture> Painter::Still(const glm::ivec2& size)
{
    State& state = *m_State;
    if (state.IsPutOff)
    {
        Studio::Collect();
        // `Update` empties the list it is given, and this frame is still being filled, so it gets
        // a copy. The kept picture stays marked as unshown, so `EndWindow` still shows it even if
        // nothing more is added.
        DrawList soFar = state.Frame;
        state.Kept.Update(soFar, state.Hand);
    }
    std::shared_ptr<Texture> still = Texture::Borrow(size.x, size.y);
    if (const Texture* picture = state.Kept.Picture())
        Brush::Copy(*picture, {glm::ivec2(0), {picture->Width(), picture->Height()}}, still.get(),
                    {glm::ivec2(0), size});
    Brush::MakeSolid(*still); // as a window is, whatever was drawn into it
    return still;
}

void Painter::Copy(const Texture& from, const Texture* to, const Material* look)
{
    std::array<Vertex, 4> corners;
    constexpr glm::vec2 Places[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (int i = 0; i < 4; i++)
        corners[i].Position = corners[i].Picture = corners[i].Local = Places[i];
    Begin(to, ViewOf({glm::vec2(0.0f), glm::vec2(1.0f)}));
    Add({corners, look, &from});
    // Changed after `Add`, on the call it has just made: the old pixels must not shine through
    // where the source is transparent. Materials with other weights keep them.
    if (look == nullptr || BlendOf(*look) == Blend::Covering)
        m_State->List->Calls.back().What.Weights = Blend::Replacing;
    End();
}

int Painter::DrawCalls() const
{
    return m_State->Hand.DrawCalls;
}

void Painter::NewFrame()
{
    m_State->Hand.DrawCalls = 0;
    Atlas::NewFrame();
}

glm::mat4 ViewOf(const Area& area)
{
    // Maps `Low` to -1 and `High` to 1; the area must not be empty. For x from 10 to 30 the scale
    // is 0.1 and the shift -2, so 10 gives -1 and 30 gives 1. The first index of a glm matrix is
    // the column, so `view[3]` holds the shift.
    const glm::vec2 scale = 2.0f / (area.High - area.Low);
    glm::mat4 view(1.0f);
    view[0][0] = scale.x;
    view[1][1] = scale.y;
    view[3][0] = -1.0f - area.Low.x * scale.x;
    view[3][1] = -1.0f - area.Low.y * scale.y;
    return view;
}

}
