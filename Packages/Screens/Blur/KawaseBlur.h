#pragma once

#include <map>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Tasks/Task.h"

namespace Orlamet
{

/// How stills are blurred.
struct KawaseBlurSettings
{
    std::shared_ptr<Engine::Material> BlurMaterial = Engine::Material::Load("Materials/Blur");
    std::shared_ptr<Engine::Material> BlurMaterialColor = Engine::Material::Load("Materials/TintedCopy");
    std::shared_ptr<Engine::Material> UIMaterial = Engine::Material::Load("Materials/BlurredStill");
    int BlurPasses = 1;             // more are softer
    int Downsample = 1;             // by this the still is smaller than a window of 1080 rows
    bool CopyToFramebuffer = false; // the frame itself shows the still, too

    BOOST_DESCRIBE_CLASS(KawaseBlurSettings, (),
                         (BlurMaterial, BlurMaterialColor, UIMaterial, BlurPasses, Downsample, CopyToFramebuffer), (),
                         ())
};

/// Takes blurred stills of what its camera has drawn. It stands beside the camera that draws the screens, and costs
/// nothing but in the frame of a still. Stills are kept by screen class until they are released.
class KawaseBlur final : public Engine::Component, public Engine::ICameraEffect
{
public:
    /// The newest; none when no camera has one.
    static KawaseBlur* Instance() { return s_Instance.Get(); }

    /// Draws this frame once more, multiplied by the colour. Without a window there is no still afterwards.
    Engine::Task<> RenderBlur(const Engine::Type& screenType, const Engine::Colour& colour);
    /// None when there is none.
    std::shared_ptr<Engine::Texture> StillOf(const Engine::Type& screenType) const;
    void ReleaseTarget(const Engine::Type& screenType) { m_Stills.erase(&screenType); }

    const KawaseBlurSettings& Settings() const { return m_Settings; }

    void AfterDrawing(Engine::Painter& painter, Engine::Camera& camera) override;

private:
    void Created() override { s_Instance = this; }

    static inline Engine::Ref<KawaseBlur> s_Instance;

    KawaseBlurSettings m_Settings;
    std::map<const Engine::Type*, std::shared_ptr<Engine::Texture>> m_Stills;
    const Engine::Type* m_Wanted = nullptr; // whose still this frame becomes
    Engine::Colour m_Colour;

    BOOST_DESCRIBE_CLASS(KawaseBlur, (Engine::Component), (), (), (m_Settings))
};

}
