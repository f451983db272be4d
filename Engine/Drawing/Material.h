#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "Engine/Drawing/Edition.h"
#include "Engine/Numbers/Colour.h"

namespace Engine
{

class Shader;
class Texture;

/// A property's name, looked up once and then compared as a number.
class PropertyId
{
public:
    PropertyId(std::string_view name);
    PropertyId(const char* name) : PropertyId(std::string_view(name)) {}

    bool operator==(const PropertyId&) const = default;
    const std::string& Name() const;
    int Index() const { return m_Index; }

private:
    int m_Index = 0;
};

/// How a surface is coloured and blended: a shader, its properties, its blend factors. Compared by identity; giving a
/// drawable a material never copies it.
///
/// The numbers "MySrcMode" and "MyDstMode" weigh the surface and what lies behind: 0 zero, 1 one, 2 destination colour,
/// 3 source colour, 5 source alpha, 10 one minus source alpha. So 5 and 10 cover, 5 and 1 glow, 2 and 0 multiply, 3 and
/// 0 are opaque. "ColorMask" names the channels that are written: red 8, green 4, blue 2, alpha 1.
///
/// The texture "_MainTex" is the picture itself: its frame moves and repeats a drawable's own texture, and one set here
/// is shown by drawables that have none.
///
/// The number "Solid" promises that nothing shines through where the tint does not: when such a surface covers all, the
/// painter leaves out what lies behind.
class Material
{
public:
    /// A shader of `Content/Shaders` by its name, "plain" for instance. An unknown name is logged and drawn plain.
    explicit Material(std::string_view shader);

    /// One of `Content/Materials.json`, "Materials/Locked" for instance; the same object for everybody. An unknown path
    /// is logged once and gives a plain material.
    static std::shared_ptr<Material> Load(std::string_view path);

    /// A private copy, to be changed without touching the others who draw with this one.
    std::shared_ptr<Material> Copy() const;

    const std::string& Name() const { return m_Name; }
    void SetName(std::string name) { m_Name = std::move(name); }

    void Set(PropertyId property, float value);
    void Set(PropertyId property, int value) { Set(property, static_cast<float>(value)); }
    void Set(PropertyId property, const glm::vec4& value);
    void Set(PropertyId property, const Colour& value) { Set(property, glm::vec4(value.R, value.G, value.B, value.A)); }
    void Set(PropertyId property, std::shared_ptr<Texture> texture);
    /// Scale and offset of a texture's coordinates.
    void SetTextureFrame(PropertyId property, const glm::vec2& scale, const glm::vec2& offset);

    /// Set here, or known to the shader.
    bool Has(PropertyId property) const;
    float Float(PropertyId property) const;
    glm::vec4 Vector(PropertyId property) const;

    void Switch(std::string_view keyword, bool on);
    bool IsSwitched(std::string_view keyword) const;

    /// Grows when its values change, or the pixels of its textures. No other material at the same address has had the
    /// number.
    std::uint64_t LastChange() const;

private:
    friend class Brush;
    friend class Painter;

    static constexpr glm::vec4 WholePicture{1.0f, 1.0f, 0.0f, 0.0f}; // scale and offset

    struct Value
    {
        PropertyId Property;
        glm::vec4 Numbers{0.0f};
        std::shared_ptr<Texture> Picture;
        glm::vec4 Frame = WholePicture;
    };

    const Value* Find(PropertyId property) const;
    /// None when it has none of its own.
    const Value* MainPicture() const;
    template <class T>
    void Change(PropertyId property, T Value::* part, T value);

    std::string m_Name;
    const Shader* m_Shader = nullptr;
    std::vector<Value> m_Values;
    std::vector<std::string> m_Switches;
    Edition m_Edition;
};

}
