#pragma once

#include "Packages/DynamicMaterials/RendererWrapper.h"
#include "Packages/Legacy/UpdateInEditor.h"

namespace Vardun
{

/// Burns the picture beside it away.
class AnimationUnitDead final : public Orlamet::UpdateInEditor
{
public:
    /// Within a second.
    void Animate() { AnimateProgress(1.0f, 0.0f, 1.0f, 0.0f); }
    void AnimateProgress(float from, float to, float time, float delay);
    /// 1 is whole, 0 gone.
    void SetProgress(float progress);
    /// Adds its light to what lies behind.
    void SetAddBlendMode(bool add);
    /// After changes to its fields.
    void Refresh();

    void SwitchedOn() override;
    void SwitchedOff() override;
    void Update2() override;

private:
    /// Makes the material at first; gives it to the picture each time.
    Engine::Material& TryToInit();

    bool AddBlendMode = false;
    bool AnimationMode = false;          // a clip moves `Progress`
    std::string DissolveTexture;         // the pattern, for ShaderPicture; none: the shader's own
    std::string DissolveGradientTexture; // the colours of the burning edge, likewise
    float Progress = 1.0f;
    float Edge = 0.2f;
    float EdgeColorAround = 0.2f;
    float EdgeColorPower = 1.0f;
    float EdgeHDR = 1.5f;
    float EdgeDistortion = 0.2f;

    Orlamet::RendererWrapper m_RendererWrapper;
    std::shared_ptr<Engine::Material> m_Material;
    float m_From = 0.0f;
    float m_To = 0.0f;
    float m_Time = 0.0f;
    float m_TimeTotal = 0.0f;
    float m_Delay = 0.0f;
    bool m_ProgressAnimateCompleted = true;

    BOOST_DESCRIBE_CLASS(AnimationUnitDead, (Orlamet::UpdateInEditor), (), (),
                         (AddBlendMode, AnimationMode, DissolveTexture, DissolveGradientTexture, Progress, Edge,
                          EdgeColorAround, EdgeColorPower, EdgeHDR, EdgeDistortion))
};

}
