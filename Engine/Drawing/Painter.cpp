#include "Engine/Drawing/Painter.h"

#include <GLES3/gl3.h>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Studio.h"
#include "Engine/Drawing/Shader.h"
#include "Engine/Drawing/StandardPictures.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"

namespace Engine
{

namespace
{

/// Pixels of the target, from the lower left.
struct Box
{
    glm::ivec2 Low{0};
    glm::ivec2 High{0};

    bool operator==(const Box&) const = default;
};

struct Blend
{
    int Source = 5;
    int Behind = 10;
    int Channels = 15; // red 8, green 4, blue 2, alpha 1

    bool operator==(const Blend&) const = default;
};

constexpr glm::vec4 WholePicture(1, 1, 0, 0);

PropertyId MainPicture()
{
    static const PropertyId s_Id("_MainTex");
    return s_Id;
}

constexpr Blend Covering{5, 10};
constexpr Blend Glowing{5, 1};
constexpr Blend Opaque{3, 0};
constexpr Blend Multiplying{2, 0};
constexpr Blend Replacing{1, 0};

/// What has to be the same for patches to share a call.
struct Key
{
    const Material* Look = nullptr; // none: the plain shader
    const Texture* Own = nullptr;
    Blend Weights;
    std::optional<Box> Clip;

    bool operator==(const Key&) const = default;
};

struct Call
{
    Key What;
    std::size_t First = 0; // quads
    std::size_t Count = 0;
    Area Reach{}; // only known for what reads behind itself
};

Area ReachOf(std::span<const Vertex> corners)
{
    Area reach{corners.front().Position, corners.front().Position};
    for (const Vertex& corner : corners)
    {
        reach.Low = glm::min(reach.Low, corner.Position);
        reach.High = glm::max(reach.High, corner.Position);
    }
    return reach;
}

bool Overlap(const Area& one, const Area& other)
{
    return one.Low.x < other.High.x && other.Low.x < one.High.x && one.Low.y < other.High.y && other.Low.y < one.High.y;
}

bool Contains(const Area& outer, const Area& inner)
{
    return outer.Low.x <= inner.Low.x && outer.Low.y <= inner.Low.y && outer.High.x >= inner.High.x &&
           outer.High.y >= inner.High.y;
}

/// Lower left, upper left, upper right, lower right, as long as nothing is turned.
bool IsUpright(const Vertex* quad)
{
    return quad[0].Position.x == quad[1].Position.x && quad[2].Position.x == quad[3].Position.x &&
           quad[0].Position.y == quad[3].Position.y && quad[1].Position.y == quad[2].Position.y;
}

std::uint8_t Between(std::uint8_t from, std::uint8_t to, float share)
{
    return static_cast<std::uint8_t>(from + (to - from) * share + 0.5f);
}

Vertex Between(const Vertex& from, const Vertex& to, float share)
{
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
    const Vertex first = one;
    const Vertex last = other;
    const float length = last.Position[axis] - first.Position[axis];
    const auto cut = [&](Vertex& end) {
        const float inside = std::clamp(end.Position[axis], low, high);
        if (inside == end.Position[axis])
            return;
        end = Between(first, last, (inside - first.Position[axis]) / length);
        end.Position[axis] = inside;
    };
    cut(one);
    cut(other);
}

/// Cuts an upright quad to the area; false when nothing is left.
bool Cut(Vertex* quad, const Area& area)
{
    const Area reach = ReachOf({quad, 4});
    if (!Overlap(reach, area))
        return false;
    if (Contains(area, reach))
        return true;
    CutEdge(quad[0], quad[3], 0, area.Low.x, area.High.x);
    CutEdge(quad[1], quad[2], 0, area.Low.x, area.High.x);
    CutEdge(quad[0], quad[1], 1, area.Low.y, area.High.y);
    CutEdge(quad[3], quad[2], 1, area.Low.y, area.High.y);
    return true;
}

void SetBlend(const Blend& blend)
{
    // Colours arrive multiplied by alpha, which takes the source's weight off the device. The alpha of a target stays
    // what covering made it.
    if (blend == Covering)
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (blend == Glowing)
        glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
    else if (blend == Opaque)
        glBlendFuncSeparate(GL_ONE, GL_ZERO, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (blend == Multiplying)
        glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    else
    {
        const auto weight = [](int number, bool isSource) -> GLenum {
            switch (number)
            {
            case 0:
                return GL_ZERO;
            case 2:
                return GL_DST_COLOR;
            case 3:
                return GL_SRC_COLOR;
            case 5:
                return isSource ? GL_ONE : GL_SRC_ALPHA;
            case 10:
                return GL_ONE_MINUS_SRC_ALPHA;
            default:
                return GL_ONE;
            }
        };
        glBlendFunc(weight(blend.Source, true), weight(blend.Behind, false));
    }
    glColorMask((blend.Channels & 8) != 0, (blend.Channels & 4) != 0, (blend.Channels & 2) != 0,
                (blend.Channels & 1) != 0);
}

Blend BlendOf(const Material& look)
{
    static const PropertyId s_Source("MySrcMode");
    static const PropertyId s_Behind("MyDstMode");
    static const PropertyId s_Channels("ColorMask");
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
    std::vector<Vertex> Corners;
    std::vector<Call> Calls;
    std::size_t Indexed = 0; // quads that the index buffer knows
    unsigned Arrays = 0;
    unsigned CornerBuffer = 0;
    unsigned IndexBuffer = 0;
    int DrawCalls = 0;

    const Texture* Target = nullptr;
    glm::mat4 View{1.0f};
    glm::ivec2 Size{0};
    float PixelsPerUnit = 1.0f;

    void Prepare();
    void Grow(std::size_t quads);
    void Flush();
    void Draw(const Call& call);
    void SetProperties(const Shader::Program& program, const Material& look);
    void CopyBehind(const Area& reach);
    Box ToPixels(const Area& area) const;
    void AddRun(const Key& key, const Patch& patch);
};

Painter::Painter() : m_State(std::make_unique<State>()) {}

Painter::~Painter()
{
    if (!Window::HasDevice())
        return;
    glDeleteVertexArrays(1, &m_State->Arrays);
    glDeleteBuffers(1, &m_State->CornerBuffer);
    glDeleteBuffers(1, &m_State->IndexBuffer);
}

void Painter::State::Prepare()
{
    glGenVertexArrays(1, &Arrays);
    glGenBuffers(1, &CornerBuffer);
    glGenBuffers(1, &IndexBuffer);
    glBindVertexArray(Arrays);
    glBindBuffer(GL_ARRAY_BUFFER, CornerBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, IndexBuffer);
    const auto attribute = [](int index, int count, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, Position));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, Picture));
    attribute(2, 2, GL_FLOAT, offsetof(Vertex, Local));
    attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, Tint));
    attribute(4, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, Edge));
    attribute(5, 4, GL_FLOAT, offsetof(Vertex, Page));
}

/// All quads use the same indices: they are written once, for twice as many as asked.
void Painter::State::Grow(std::size_t quads)
{
    if (quads <= Indexed)
        return;
    Indexed = std::max<std::size_t>(4096, quads * 2);
    std::vector<std::uint32_t> indices;
    indices.reserve(Indexed * 6);
    for (std::uint32_t corner = 0; corner < Indexed * 4; corner += 4)
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(indices[0]), indices.data(), GL_STATIC_DRAW);
}

void Painter::Begin(const Texture* target, const glm::mat4& view)
{
    State& state = *m_State;
    state.Target = target;
    state.View = view;
    state.Size = target == nullptr ? Window::Size() : glm::ivec2(target->Width(), target->Height());
    // Width and height may be scaled apart: letters take the middle.
    const glm::vec2 half = glm::vec2(state.Size) * 0.5f;
    const float across = glm::length(glm::vec2(view[0]) * half);
    const float up = glm::length(glm::vec2(view[1]) * half);
    state.PixelsPerUnit = std::sqrt(across * up);
}

void Painter::Clear(const Colour& colour)
{
    if (!Window::HasDevice())
        return;
    m_State->Flush();
    glBindFramebuffer(GL_FRAMEBUFFER, m_State->Target == nullptr ? 0 : m_State->Target->Frame());
    glDisable(GL_SCISSOR_TEST);
    glClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::Add(const Patch& patch)
{
    State& state = *m_State;
    if (patch.Corners.size() < 4)
        return;
    Key key{patch.Look, patch.Own};
    float glow = 0.0f;
    if (patch.Look != nullptr)
    {
        key.Weights = BlendOf(*patch.Look);
        const Material::Value* picture = Material::FindIn(patch.Look->m_Values, MainPicture());
        if (picture != nullptr && key.Own == nullptr)
            key.Own = picture->Picture.get();
        // The plain shader covers and glows in one call.
        if (patch.Look->m_Shader->IsPlain() && (picture == nullptr || picture->Frame == WholePicture))
        {
            key.Look = nullptr;
            if (key.Weights == Glowing)
            {
                key.Weights = Covering;
                glow = 1.0f;
            }
        }
    }

    Atlas::NoteDrawn(patch.Corners, key.Own);

    const std::size_t first = state.Corners.size();
    const std::size_t count = patch.Corners.size() / 4 * 4;
    if (patch.Clip == nullptr)
        state.Corners.insert(state.Corners.end(), patch.Corners.begin(), patch.Corners.begin() + count);
    else
    {
        const Area reach = ReachOf(patch.Corners);
        if (!Overlap(reach, *patch.Clip))
            return;
        const bool isInside = Contains(*patch.Clip, reach);
        for (std::size_t i = 0; i < count; i += 4)
        {
            const std::size_t at = state.Corners.size();
            state.Corners.insert(state.Corners.end(), patch.Corners.begin() + i, patch.Corners.begin() + i + 4);
            if (isInside || key.Clip)
                continue;
            if (!IsUpright(&state.Corners[at]))
                key.Clip = state.ToPixels(*patch.Clip);
            else if (!Cut(&state.Corners[at], *patch.Clip))
                state.Corners.resize(at);
        }
        if (state.Corners.size() == first)
            return;
    }
    if (glow != 0.0f)
        for (std::size_t i = first; i < state.Corners.size(); i++)
            state.Corners[i].Glow = glow;

    const std::size_t quads = (state.Corners.size() - first) / 4;
    const bool readsBehind = key.Look != nullptr && key.Look->m_Shader->ReadsBehind();
    const Area reach = readsBehind ? ReachOf({&state.Corners[first], quads * 4}) : Area{};
    if (!state.Calls.empty())
    {
        Call& last = state.Calls.back();
        // What reads behind itself must see its earlier neighbour, if they touch.
        if (last.What == key && !(readsBehind && Overlap(last.Reach, reach)))
        {
            last.Count += quads;
            last.Reach = {glm::min(last.Reach.Low, reach.Low), glm::max(last.Reach.High, reach.High)};
            return;
        }
    }
    state.Calls.push_back({key, first / 4, quads, reach});
}

void Painter::End()
{
    m_State->Flush();
    m_State->Target = nullptr;
}

void Painter::State::Flush()
{
    if (Calls.empty() || !Window::HasDevice())
    {
        Corners.clear();
        Calls.clear();
        return;
    }
    Studio::Collect();
    if (Arrays == 0)
        Prepare();
    glBindVertexArray(Arrays);
    glBindBuffer(GL_ARRAY_BUFFER, CornerBuffer);
    Grow(Corners.size() / 4);
    glBufferData(GL_ARRAY_BUFFER, Corners.size() * sizeof(Vertex), Corners.data(), GL_STREAM_DRAW);
    glBindFramebuffer(GL_FRAMEBUFFER, Target == nullptr ? 0 : Target->Frame());
    glViewport(0, 0, Size.x, Size.y);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    for (const Call& call : Calls)
        Draw(call);
    SetBlend(Covering);
    glBindVertexArray(0);
    Corners.clear();
    Calls.clear();
}

void Painter::State::Draw(const Call& call)
{
    const Key& key = call.What;
    const Shader& shader = key.Look == nullptr ? Shader::Named("plain") : *key.Look->m_Shader;
    static const std::vector<std::string> s_None;
    const Shader::Program& program =
        shader.For(key.Own != nullptr, key.Look == nullptr ? s_None : key.Look->m_Switches);
    if (shader.ReadsBehind())
        CopyBehind(call.Reach);
    glUseProgram(program.Handle);
    glUniformMatrix4fv(program.View, 1, GL_FALSE, glm::value_ptr(View));
    glUniform1f(program.PixelsPerUnit, PixelsPerUnit);
    glUniform2f(program.TargetSize, static_cast<float>(Size.x), static_cast<float>(Size.y));
    const Material::Value* picture =
        key.Look == nullptr ? nullptr : Material::FindIn(key.Look->m_Values, MainPicture());
    glUniform4fv(program.PictureFrame, 1, glm::value_ptr(picture == nullptr ? WholePicture : picture->Frame));
    if (key.Look != nullptr)
        SetProperties(program, *key.Look);
    glActiveTexture(GL_TEXTURE0);
    if (key.Own != nullptr)
        glBindTexture(GL_TEXTURE_2D, key.Own->Handle());
    else
        glBindTexture(GL_TEXTURE_2D_ARRAY, Atlas::Handle());
    SetBlend(key.Weights);
    if (key.Clip)
    {
        glEnable(GL_SCISSOR_TEST);
        const glm::ivec2 size = key.Clip->High - key.Clip->Low;
        glScissor(key.Clip->Low.x, key.Clip->Low.y, size.x, size.y);
    }
    else
        glDisable(GL_SCISSOR_TEST);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.Count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(call.First * 6 * sizeof(std::uint32_t)));
    DrawCalls++;
}

void Painter::State::SetProperties(const Shader::Program& program, const Material& look)
{
    int unit = 2;
    for (const Shader::Uniform& uniform : program.Uniforms)
    {
        const Material::Value* value = look.Find(uniform.Property);
        const Shader::Property* known = look.m_Shader->Find(uniform.Property);
        if (uniform.Numbers != 0)
        {
            const glm::vec4 numbers = value != nullptr   ? value->Numbers
                                      : known != nullptr ? known->Default
                                                         : glm::vec4(0);
            switch (uniform.Numbers)
            {
            case 1:
                glUniform1f(uniform.Location, numbers.x);
                break;
            case 2:
                glUniform2f(uniform.Location, numbers.x, numbers.y);
                break;
            case 3:
                glUniform3f(uniform.Location, numbers.x, numbers.y, numbers.z);
                break;
            default:
                glUniform4f(uniform.Location, numbers.x, numbers.y, numbers.z, numbers.w);
                break;
            }
            continue;
        }
        const Texture& picture = value != nullptr && value->Picture != nullptr
                                     ? *value->Picture
                                     : StandardPicture(known != nullptr ? known->Picture : "white");
        glActiveTexture(GL_TEXTURE0 + unit++);
        glBindTexture(GL_TEXTURE_2D, picture.Handle());
        if (uniform.Frame >= 0)
        {
            const glm::vec4 frame = value != nullptr ? value->Frame : WholePicture;
            glUniform4f(uniform.Frame, frame.x, frame.y, frame.z, frame.w);
        }
    }
}

Box Painter::State::ToPixels(const Area& area) const
{
    const auto pixel = [this](const glm::vec2& point) {
        const glm::vec4 place = View * glm::vec4(point, 0.0f, 1.0f);
        return glm::clamp((glm::vec2(place) * 0.5f + 0.5f) * glm::vec2(Size), glm::vec2(0.0f), glm::vec2(Size));
    };
    const glm::vec2 one = pixel(area.Low);
    const glm::vec2 other = pixel(area.High);
    return {glm::ivec2(glm::round(glm::min(one, other))), glm::ivec2(glm::round(glm::max(one, other)))};
}

void Painter::State::CopyBehind(const Area& reach)
{
    Box box = ToPixels(reach);
    box.Low = glm::max(box.Low - 1, glm::ivec2(0));
    box.High = glm::min(box.High + 1, Size);
    const std::shared_ptr<Texture> copy = Texture::Borrow(Size.x, Size.y);
    glBindFramebuffer(GL_FRAMEBUFFER, Target == nullptr ? 0 : Target->Frame());
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, copy->Handle());
    if (box.High.x > box.Low.x && box.High.y > box.Low.y)
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, box.Low.x, box.Low.y, box.Low.x, box.Low.y, box.High.x - box.Low.x,
                            box.High.y - box.Low.y);
}

std::shared_ptr<Texture> Painter::Still(const glm::ivec2& size)
{
    State& state = *m_State;
    state.Flush();
    const glm::ivec2 whole = state.Target == nullptr ? Window::Size() : state.Size;
    std::shared_ptr<Texture> still = Texture::Borrow(size.x, size.y);
    if (Window::HasDevice())
    {
        const unsigned from = state.Target == nullptr ? 0 : state.Target->Frame();
        glBindFramebuffer(GL_FRAMEBUFFER, still->Frame());
        glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
        glDisable(GL_SCISSOR_TEST);
        glBlitFramebuffer(0, 0, whole.x, whole.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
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
    if (look == nullptr || BlendOf(*look) == Covering)
        m_State->Calls.back().What.Weights = Replacing;
    End();
}

int Painter::DrawCalls() const
{
    return m_State->DrawCalls;
}

void Painter::NewFrame()
{
    m_State->DrawCalls = 0;
    Atlas::NewFrame();
}

glm::mat4 ViewOf(const Area& area)
{
    const glm::vec2 scale = 2.0f / (area.High - area.Low);
    glm::mat4 view(1.0f);
    view[0][0] = scale.x;
    view[1][1] = scale.y;
    view[3][0] = -1.0f - area.Low.x * scale.x;
    view[3][1] = -1.0f - area.Low.y * scale.y;
    return view;
}

}
