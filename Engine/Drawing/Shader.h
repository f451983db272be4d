#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec4.hpp>

#include "Engine/Drawing/Material.h"

namespace Engine
{

/// How the pixels of a surface are computed: a file of `Content/Shaders`. See the README there for what it may use.
class Shader
{
public:
    /// Read on first use. An unknown name is logged once and gives the plain shader.
    static const Shader& Named(std::string_view name);

    struct Property
    {
        PropertyId Id;
        glm::vec4 Default;
        std::string Picture; // for textures: the name of the one to begin with
    };
    const Property* Find(PropertyId property) const;

    /// Draws just as the painter does without a material, apart from blending.
    bool IsPlain() const { return m_IsPlain; }
    bool ReadsBehind() const { return m_ReadsBehind; }

    struct Uniform
    {
        PropertyId Property;
        int Location = -1;
        int Numbers = 0; // 1 to 4; 0 for a texture
        int Frame = -1;  // where a texture's scale and offset go
    };
    /// What the device runs for one set of switches.
    struct Program
    {
        unsigned Handle = 0;
        int View = -1;
        int PixelsPerUnit = -1;
        int PictureFrame = -1;
        int TargetSize = -1;
        std::vector<Uniform> Uniforms;
    };
    /// Compiled on first use. With `isOwn` the picture is a texture of its own, not a page of the atlas. What does not
    /// compile is logged with file and line, and drawn plain.
    const Program& For(bool isOwn, const std::vector<std::string>& switches) const;

private:
    struct Variant
    {
        bool IsOwn = false;
        std::vector<std::string> Switches;
        Program Made;
    };

    static std::unique_ptr<Shader> Read(const std::string& name);
    void Take(const std::string& file);
    std::string TakeProperty(std::string_view line);
    std::string Explain(std::string_view log) const;

    std::vector<std::string> m_Files; // in the order of their line numbers
    std::string m_Source;
    std::vector<Property> m_Properties;
    bool m_IsPlain = true;
    bool m_ReadsBehind = false;
    mutable std::vector<std::unique_ptr<Variant>> m_Variants;
};

}
