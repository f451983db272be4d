/*
 * Draws its object with a material of its own and moves the mask's offset each frame. Switching on
 * prepares the material and hands it over; switching off puts the shared alpha material back but
 * keeps its own for the next time.
 */
#include "Packages/Visuals/AlphaMaskBasic.h"

#include "Engine/Types/Describe.h"
#include "Packages/DynamicMaterials/BlendModes.h"
#include "Packages/DynamicMaterials/ShaderPictures.h"

namespace Orlamet
{

void AlphaMaskBasic::SwitchedOn()
{
    UpdateInEditorCore::SwitchedOn();
    // Has to come before `SetMaterial`, as it creates the material on first use; `OnUpdate` needs
    // it as well.
    Refresh();
    m_RendererWrapper.SetGameObject(Owner());
    m_RendererWrapper.SetMaterial(m_Material);
}

void AlphaMaskBasic::SwitchedOff()
{
    UpdateInEditorCore::SwitchedOff();
    m_RendererWrapper.SetMaterial(SharedMaterial::GetFast(BlendModeFast::BlendMode::Alpha));
}

void AlphaMaskBasic::Refresh()
{
    using enum BlendModeFast::BlendMode;
    if (!m_Material)
        m_Material = std::make_shared<Engine::Material>("AlphaMaskRepeat");
    // If no picture is found, the material keeps the mask it had.
    if (const auto mask = ShaderPicture(Mask))
        m_Material->Set("_MainTex2", mask);
    BlendModeFast::SetBlendMode(*m_Material, BlendModeAdd ? Additive : Alpha);
}

void AlphaMaskBasic::OnUpdate()
{
    static const Engine::PropertyId offsetX("_OffestX");
    static const Engine::PropertyId offsetY("_OffestY");
    // A speed of 0.5 and a frame of 0.02 seconds add 0.01. The sum is kept, so the drift resumes
    // where it stopped.
    OffsetX += OffsetXSpeed * GetDeltaTime();
    OffsetY += OffsetYSpeed * GetDeltaTime();
    m_Material->Set(offsetX, OffsetX);
    m_Material->Set(offsetY, OffsetY);
}

}

ENGINE_TYPE(Orlamet::AlphaMaskBasic);
