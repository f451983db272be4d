/*
 * Loads three families of shared materials, one material for each blend mode, and sets the blend
 * factors of materials made elsewhere. Each family is loaded at the first call that needs it and
 * then kept.
 */
#include "Packages/DynamicMaterials/BlendModes.h"

#include <array>

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Types/ValueType.h"

namespace Orlamet
{

namespace
{

using BlendModeFast::BlendMode;

/// One of each mode, by the mode's name between the two parts of a path.
class Family
{
public:
    // The additive tint material, for example, comes from "Materials/Tint/" + "Additive" + "Tint".
    Family(const std::string& folder, const std::string& ending)
    {
        for (const BlendMode mode : Engine::EnumValues<BlendMode>())
            m_Materials[static_cast<std::size_t>(mode)] =
                Engine::Material::Load(folder + std::string(Engine::EnumName(mode)) + ending);
    }

    // A number outside the enum gets the Alpha material.
    const std::shared_ptr<Engine::Material>& operator[](BlendMode mode) const
    {
        const auto index = static_cast<std::size_t>(mode);
        return m_Materials[index < m_Materials.size() ? index : static_cast<std::size_t>(BlendMode::Alpha)];
    }

private:
    // Five is the number of values in BlendMode. The constructor writes without a bounds check, so
    // both must grow together.
    std::array<std::shared_ptr<Engine::Material>, 5> m_Materials;
};

}

void BlendModeFast::SetBlendMode(Engine::Material& material, BlendMode mode)
{
    struct Factors
    {
        int Source;
        int Behind;
    };
    // In the order of the enum: Alpha is index 1 and gets 5 and 10. Overlay is index 4, past the
    // end, and so takes the error branch.
    static constexpr Factors Known[] = {{3, 0}, {5, 10}, {5, 1}, {2, 0}};
    const auto index = static_cast<std::size_t>(mode);
    if (index >= std::size(Known))
    {
        Engine::Logger::For("BlendModeFast").Error("Blend mode is not defined");
        return;
    }
    material.Set("MySrcMode", Known[index].Source);
    material.Set("MyDstMode", Known[index].Behind);
}

const std::shared_ptr<Engine::Material>& SharedMaterial::GetFast(BlendMode mode)
{
    static const Family s_Materials("Materials/Default/", "");
    return s_Materials[mode];
}

const std::shared_ptr<Engine::Material>& SharedMaterial::GetTint(BlendMode mode)
{
    static const Family s_Materials("Materials/Tint/", "Tint");
    return s_Materials[mode];
}

const std::shared_ptr<Engine::Material>& SharedMaterial::GetMaskTint(BlendMode mode)
{
    static const Family s_Materials("Materials/Tint/Mask/", "Mask");
    return s_Materials[mode];
}

}
