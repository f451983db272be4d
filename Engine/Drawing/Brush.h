#pragma once

#include "Engine/Drawing/DrawList.h"
#include "Engine/Drawing/Shader.h"

namespace Engine
{

/// Has the device draw what a list holds. A target is a texture, or none for the window.
class Brush
{
public:
    Brush() = default;
    ~Brush();
    Brush(const Brush&) = delete;
    Brush& operator=(const Brush&) = delete;

    void Draw(const DrawList& list, const Texture* target);
    /// Only inside the boxes, and only the quads from `first` to before `end`.
    void Draw(const DrawList& list, const Texture* target, std::span<const Box> boxes, std::size_t first,
              std::size_t end);

    static void Copy(const Texture& from, const Box& source, const Texture* to, const Box& place);
    /// Takes away all transparency, and leaves the colours.
    static void MakeSolid(const Texture& texture);

    int DrawCalls = 0;

private:
    void Prepare();
    void Grow(std::size_t quads);
    void Draw(const DrawList::Call& call, const DrawList::Pass& pass, const Texture* target, const Box& box);
    static void SetProperties(const Shader::Program& program, const Material& look);

    std::size_t m_Indexed = 0; // quads that the index buffer knows
    unsigned m_Arrays = 0;
    unsigned m_CornerBuffer = 0;
    unsigned m_IndexBuffer = 0;
};

}
