#pragma once

#include <memory>
#include <string>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

namespace Engine
{

class Texture;

/// Where a sprite's pixels lie: a page of the shared atlas, or a texture of its own.
struct SpriteFrame
{
    int Page = 0;
    std::shared_ptr<Texture> Own;
    glm::vec2 Low{0.0f}; // texture coordinates of the lower left and upper right corner
    glm::vec2 High{1.0f};
};

/// A picture by its path in `Content/Art` ("Panels/leather"), an icon ("Icons/pikeman"), or one made at run time.
/// Compared by identity.
class Sprite
{
public:
    /// Never none: a missing picture is logged once and shown as a plain placeholder.
    static const Sprite* Load(const std::string& path);
    static bool Exists(const std::string& path);
    static std::shared_ptr<const Sprite> FromTexture(std::shared_ptr<Texture> texture, float pixelsPerUnit = 1.0f,
                                                     const glm::vec2& pivot = glm::vec2(0.5f));
    virtual ~Sprite() = default;

    /// Screen pixels a layout unit in the present window; 1 at 1920 x 1080. Pictures shown at their natural size then
    /// get exactly as many pixels as they cover. Call it when the window has settled in its size.
    static void SetWindowScale(float scale);

    const std::string& Name() const { return m_Name; }
    /// Natural size in layout units (pixels at 1920 x 1080).
    const glm::vec2& Size() const { return m_Size; }
    const glm::vec2& Pivot() const { return m_Pivot; }
    float PixelsPerUnit() const { return m_PixelsPerUnit; }
    /// Parts that keep their size when the picture is stretched: left, bottom, right, top.
    const glm::vec4& Borders() const { return m_Borders; }

    /// The pixels for a picture shown at so many screen pixels a layout unit; drawn from its source on first use. Ask
    /// with the size at rest: what only grows for a moment needs no pixels of its own. Valid until `Atlas::Version`
    /// changes. The pixels come from the `Studio`: in a hurry, another size stands in until then.
    virtual const SpriteFrame& Frame(float scale) const = 0;

protected:
    std::string m_Name;
    glm::vec2 m_Size{0.0f};
    glm::vec2 m_Pivot{0.5f};
    glm::vec4 m_Borders{0.0f};
    float m_PixelsPerUnit = 1.0f;
};

}
