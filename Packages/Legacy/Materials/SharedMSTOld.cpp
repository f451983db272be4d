/*
 * Builds the materials that the older effects share and sets their blending. They are made
 * together at the first call of Instance and handed out from then on, so a change to one shows in
 * every picture that uses it.
 */
#include "Packages/Legacy/Materials/SharedMSTOld.h"

#include "Packages/DynamicMaterials/BlendModes.h"

namespace Orlamet
{

SharedMSTOld::Family::Family()
{
    // The index doubles as the BLEND_MODE value, so the array's size must match the enum: 0 is
    // NONE, 1 NORMAL, 2 ADD.
    for (std::size_t mode = 0; mode < m_Materials.size(); mode++)
    {
        m_Materials[mode] = std::make_shared<Engine::Material>("plain"); // the corners carry the tint
        SetBlendMode(*m_Materials[mode], static_cast<BLEND_MODE>(mode));
    }
}

SharedMSTOld::SharedMSTOld()
    : MATERIAL_DEFAULT_SPRITE(std::make_shared<Engine::Material>("Sprites/Default")),
      MATERIAL_BASIC_TINT(std::make_shared<Engine::Material>("Tinted")),
      MATERIAL_NON_RENDER(std::make_shared<Engine::Material>("plain"))
{
    // The same rule as in DynamicShaderCoreOld::Refresh: a mask without blending needs MASK_ADV.
    MATERIAL_BASIC_MASK[BLEND_MODE::NONE]->Switch("MASK_ADV", true);
    MATERIAL_NON_RENDER->Set("ColorMask", 0);
}

const SharedMSTOld& SharedMSTOld::Instance()
{
    static const SharedMSTOld s_Instance;
    return s_Instance;
}

void SharedMSTOld::SetBlendMode(Engine::Material& material, BLEND_MODE mode)
{
    using enum BlendModeFast::BlendMode;
    BlendModeFast::SetBlendMode(material, mode == BLEND_MODE::NONE     ? NoAlpha
                                          : mode == BLEND_MODE::NORMAL ? Alpha
                                                                       : Additive);
}

}
