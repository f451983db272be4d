#pragma once

#include "Engine/Drawing/Material.h"
#include "Packages/DynamicMaterials/RendererWrapper.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Orlamet
{

/// Shows the picture beside it through a mask that drifts across it.
class AlphaMaskBasic : public UpdateInEditorCore
{
public:
    std::string Mask;          // see ShaderPicture
    float OffsetXSpeed = 0.0f; // whole masks a second
    float OffsetYSpeed = 0.0f;
    float OffsetX = 0.0f;
    float OffsetY = 0.0f;
    bool BlendModeAdd = false;

    /// After the mask or the blend mode was changed.
    void Refresh();

    void SwitchedOn() override;
    void SwitchedOff() override;
    void OnUpdate() override;

private:
    RendererWrapper m_RendererWrapper;
    std::shared_ptr<Engine::Material> m_Material;

    BOOST_DESCRIBE_CLASS(AlphaMaskBasic, (UpdateInEditorCore),
                         (Mask, OffsetXSpeed, OffsetYSpeed, OffsetX, OffsetY, BlendModeAdd), (), ())
};

}
