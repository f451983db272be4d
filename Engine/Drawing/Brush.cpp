/*
 * Plays a DrawList back on the device through OpenGL ES. Draw uploads the corners once, then goes
 * through the calls box by box, cuts each to the wanted quads and sets program, textures, blending
 * and scissor before it draws. All lists share one vertex array and one index buffer, which are
 * made at the first drawing and grow when a list needs more quads. Copy and MakeSolid work on
 * framebuffers alone and need none of these buffers. Without a device the public functions leave
 * at once.
 */
#include "Engine/Drawing/Brush.h"

#include <GLES3/gl3.h>
#include <glm/gtc/type_ptr.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Drawing/StandardPictures.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"

namespace Engine
{

namespace
{

void SetBlend(const Blend& blend)
{
    // Colours arrive multiplied by alpha, which takes the source's weight off the device. The alpha of a target stays
    // what covering made it.
    if (blend == Blend::Covering)
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (blend == Blend::Glowing)
        glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
    else if (blend == Blend::Opaque)
        glBlendFuncSeparate(GL_ONE, GL_ZERO, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (blend == Blend::Multiplying)
        glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    else
    {
        // Source 5 asks for the surface's alpha, but the colours are multiplied by it already, so
        // it becomes one; for what lies behind, 5 still means that alpha. Numbers without a case
        // weigh one: Blend::Replacing, {1, 0}, gives GL_ONE and GL_ZERO.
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
    // From the highest bit down: red, green, blue, alpha. 15 writes all four, 14 leaves the alpha
    // of the target alone. The mask stays set until the next call and holds for glClear, too.
    glColorMask((blend.Channels & 8) != 0, (blend.Channels & 4) != 0, (blend.Channels & 2) != 0,
                (blend.Channels & 1) != 0);
}

void Limit(const Box& box)
{
    // glScissor wants a size, not a second corner, and refuses a negative one, so the box must not
    // be inside out.
    const glm::ivec2 size = box.High - box.Low;
    glEnable(GL_SCISSOR_TEST);
    glScissor(box.Low.x, box.Low.y, size.x, size.y);
}

/// None: the window.
unsigned FrameOf(const Texture* target)
{
    return target == nullptr ? 0 : target->Frame();
}

/// For shaders that look behind themselves.
void CopyBehind(const Texture* target, const glm::ivec2& size, const Box& box)
{
    // Borrowed at the size of the target and filled at the same position, so a pixel has the same
    // coordinates in both.
    const std::shared_ptr<Texture> copy = Texture::Borrow(size.x, size.y);
    // The copy reads from the bound framebuffer. The target stays bound afterwards, and the draw
    // that follows goes there.
    glBindFramebuffer(GL_FRAMEBUFFER, FrameOf(target));
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, copy->Handle());
    if (!box.IsEmpty())
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, box.Low.x, box.Low.y, box.Low.x, box.Low.y, box.High.x - box.Low.x,
                            box.High.y - box.Low.y);
}

}

Brush::~Brush()
{
    if (!Window::HasDevice())
        return;
    // A brush that never drew still has zeros here, which glDelete ignores.
    glDeleteVertexArrays(1, &m_Arrays);
    glDeleteBuffers(1, &m_CornerBuffer);
    glDeleteBuffers(1, &m_IndexBuffer);
}

void Brush::Prepare()
{
    glGenVertexArrays(1, &m_Arrays);
    glGenBuffers(1, &m_CornerBuffer);
    glGenBuffers(1, &m_IndexBuffer);
    // Bound before the rest, because it records the index buffer and the attributes that are set
    // while it is bound.
    glBindVertexArray(m_Arrays);
    glBindBuffer(GL_ARRAY_BUFFER, m_CornerBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_IndexBuffer);
    // Bytes are normalized: 255 reaches the shader as 1.0. Each pointer also remembers the buffer
    // that is bound to GL_ARRAY_BUFFER at that moment.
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
void Brush::Grow(std::size_t quads)
{
    if (quads <= m_Indexed)
        return;
    // 5000 quads make room for 10000, which is 60000 indices. They have 32 bits, as 16 could
    // number the corners of 16384 quads at most.
    m_Indexed = std::max<std::size_t>(4096, quads * 2);
    std::vector<std::uint32_t> indices;
    indices.reserve(m_Indexed * 6);
    // Two triangles share a diagonal: quad 1 owns corners 4 to 7 and becomes 4, 5, 6 and 6, 7, 4.
    for (std::uint32_t corner = 0; corner < m_Indexed * 4; corner += 4)
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
    // This fills the index buffer of the bound vertex array, so m_Arrays has to be bound before
    // Grow is called.
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(indices[0]), indices.data(), GL_STATIC_DRAW);
}

void Brush::Draw(const DrawList& list, const Texture* target)
{
    const Box whole = list.Whole();
    Draw(list, target, {&whole, 1}, 0, list.Quads());
}

void Brush::Draw(const DrawList& list, const Texture* target, std::span<const Box> boxes, std::size_t first,
                 std::size_t end)
{
    if (!Window::HasDevice())
        return;
    if (m_Arrays == 0)
        Prepare();
    glBindVertexArray(m_Arrays);
    glBindBuffer(GL_ARRAY_BUFFER, m_CornerBuffer);
    Grow(end);
    // The upload starts at quad 0 even if drawing starts later, so the quad numbers in the calls
    // remain right as offsets.
    glBufferData(GL_ARRAY_BUFFER, end * 4 * sizeof(Vertex), list.Corners.data(), GL_STREAM_DRAW);
    glBindFramebuffer(GL_FRAMEBUFFER, FrameOf(target));
    const glm::ivec2 size = list.Whole().High;
    glViewport(0, 0, size.x, size.y);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    for (const Box& box : boxes)
    {
        // When earlier quads are skipped, clearing would wipe them from the target and nothing
        // would bring them back.
        if (list.Background && first == 0)
        {
            const Colour& colour = *list.Background;
            Limit(box);
            // Multiplied by alpha like the other colours, since blending takes no part in a clear.
            glClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
            glClear(GL_COLOR_BUFFER_BIT);
        }
        for (DrawList::Call call : list.Calls)
        {
            // Cuts a copy of the call, so the list stays as it was. With `first` 15 and `end` 25,
            // a call of 20 quads from 10 becomes one of 10 quads from 15.
            const std::size_t callEnd = std::min(call.First + call.Count, end);
            call.First = std::max(call.First, first);
            if (call.First >= callEnd)
                continue;
            call.Count = callEnd - call.First;
            Draw(call, list.Passes[call.Pass], target, box);
        }
        SetBlend({}); // in all channels: clearing needs them
    }
    // An index buffer bound later by others would otherwise be recorded in this array.
    glBindVertexArray(0);
}

void Brush::Draw(const DrawList::Call& call, const DrawList::Pass& pass, const Texture* target, const Box& box)
{
    const DrawList::Key& key = call.What;
    const Box open = key.Clip ? Common(*key.Clip, box) : box;
    if (open.IsEmpty())
        return;
    const Shader& shader = key.Look == nullptr ? Shader::Named("plain") : *key.Look->m_Shader;
    static const std::vector<std::string> s_None;
    // The program has to fit the texture bound below: one of its own is a GL_TEXTURE_2D, the atlas
    // a GL_TEXTURE_2D_ARRAY.
    const Shader::Program& program =
        shader.For(key.Own != nullptr, key.Look == nullptr ? s_None : key.Look->m_Switches);
    // Copied for each such call anew, so that it sees what the calls before it have drawn. Only
    // pixels the call can reach are taken.
    if (shader.ReadsBehind())
        CopyBehind(target, pass.Size, Common(open, pass.Covering(call.Reach)));
    // Must come before the uniforms: glUniform writes to the program in use.
    glUseProgram(program.Handle);
    glUniformMatrix4fv(program.View, 1, GL_FALSE, glm::value_ptr(pass.View));
    glUniform1f(program.PixelsPerUnit, pass.PixelsPerUnit());
    glUniform2f(program.TargetSize, static_cast<float>(pass.Size.x), static_cast<float>(pass.Size.y));
    const Material::Value* picture = key.Look == nullptr ? nullptr : key.Look->MainPicture();
    glUniform4fv(program.PictureFrame, 1, glm::value_ptr(picture == nullptr ? Material::WholePicture : picture->Frame));
    if (key.Look != nullptr)
        SetProperties(program, *key.Look);
    // CopyBehind and SetProperties leave other units active.
    glActiveTexture(GL_TEXTURE0);
    if (key.Own != nullptr)
        glBindTexture(GL_TEXTURE_2D, key.Own->Handle());
    else
        glBindTexture(GL_TEXTURE_2D_ARRAY, Atlas::Handle());
    SetBlend(key.Weights);
    Limit(open);
    // The offset is in bytes, six indices of four bytes a quad: quad 15 starts at 360.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.Count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(call.First * 6 * sizeof(std::uint32_t)));
    DrawCalls++;
}

void Brush::SetProperties(const Shader::Program& program, const Material& look)
{
    // Unit 0 is for the atlas or the own texture, unit 1 for the copy of what lies behind.
    int unit = 2;
    for (const Shader::Uniform& uniform : program.Uniforms)
    {
        const Material::Value* value = look.Find(uniform.Property);
        const Shader::Property* known = look.m_Shader->Find(uniform.Property);
        if (uniform.Numbers != 0)
        {
            // The material's value comes first, then the shader's default, then zero.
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
        // Uniforms without numbers are pictures. A value without a picture counts as none, and
        // "white" stands in for a property the shader doesn't know.
        const Texture& picture = value != nullptr && value->Picture != nullptr
                                     ? *value->Picture
                                     : StandardPicture(known != nullptr ? known->Picture : "white");
        glActiveTexture(GL_TEXTURE0 + unit++);
        glBindTexture(GL_TEXTURE_2D, picture.Handle());
        if (uniform.Frame >= 0)
        {
            const glm::vec4 frame = value != nullptr ? value->Frame : Material::WholePicture;
            glUniform4f(uniform.Frame, frame.x, frame.y, frame.z, frame.w);
        }
    }
}

void Brush::Copy(const Texture& from, const Box& source, const Texture* to, const Box& place)
{
    if (!Window::HasDevice())
        return;
    const unsigned frame = from.Frame(); // which binds it, when it is new
    // GL_FRAMEBUFFER binds for reading and writing at once, so the source has to be bound after
    // it.
    glBindFramebuffer(GL_FRAMEBUFFER, FrameOf(to));
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    // A blit is cut by the scissor, which may still be set from the last draw.
    glDisable(GL_SCISSOR_TEST);
    // Equal sizes are copied pixel by pixel, even to another place; 100 by 50 into 200 by 100 is
    // smoothed.
    const bool isScaled = source.High - source.Low != place.High - place.Low;
    glBlitFramebuffer(source.Low.x, source.Low.y, source.High.x, source.High.y, place.Low.x, place.Low.y, place.High.x,
                      place.High.y, GL_COLOR_BUFFER_BIT, isScaled ? GL_LINEAR : GL_NEAREST);
}

void Brush::MakeSolid(const Texture& texture)
{
    if (!Window::HasDevice())
        return;
    glBindFramebuffer(GL_FRAMEBUFFER, texture.Frame());
    glDisable(GL_SCISSOR_TEST);
    // The clear reaches alpha alone: (0.5, 0, 0, 0.5) becomes (0.5, 0, 0, 1), as if it lay on
    // black.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_TRUE);
    glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
    glClear(GL_COLOR_BUFFER_BIT);
    // Left as it was, the mask would keep later clears from writing colours.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

}
