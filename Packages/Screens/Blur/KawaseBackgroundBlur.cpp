/*
 * Puts a blurred still on an image behind a screen. RenderBackground waits until KawaseBlur has
 * taken the still and notes which area the game filled; RenderBackgroundInstant shows what still
 * there is, and Fit realigns it whenever the canvas is refreshed. Init has to come first, as the
 * other steps use the image without a check.
 */
#include "Packages/Screens/Blur/KawaseBackgroundBlur.h"

#include "Engine/Types/Describe.h"
#include "Packages/Screens/Blur/KawaseBlur.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Orlamet
{

using namespace Engine;

void KawaseBackgroundBlur::Init()
{
    if (!m_ImageBg)
    {
        SceneObject& object = MakeObject("~DynamicBackground", &Owner());
        SetFillParent(&object.Add<UIPlace>());
        object.ToBack();
        m_ImageBg = &object.Add<Image>();
        m_ImageBg->SetCatchesPointer(false);
    }
    m_ImageBg->SetTint(Color);
    m_ImageBg->SetOn(false);
    CanvasScalerCustom::Refreshed().Add(this, &KawaseBackgroundBlur::Fit);
}

void KawaseBackgroundBlur::CleanUp(const Type& screenType)
{
    if (KawaseBlur* blur = KawaseBlur::Instance())
        blur->ReleaseTarget(screenType);
    // With the still released, this finds none and switches the image off.
    RenderBackgroundInstant(screenType);
}

Task<> KawaseBackgroundBlur::RenderBackground(const Type& screenType)
{
    KawaseBlur* blur = KawaseBlur::Instance();
    if (IsOn() && blur && !blur->StillOf(screenType))
    {
        co_await blur->RenderBlur(screenType, Colour());
        m_Filled = CanvasScalerCustom::Filled();
    }
    RenderBackgroundInstant(screenType);
}

void KawaseBackgroundBlur::RenderBackgroundInstant(const Type& screenType)
{
    const KawaseBlur* blur = KawaseBlur::Instance();
    const std::shared_ptr<Texture> still = blur ? blur->StillOf(screenType) : nullptr;
    m_ImageBg->SetOn(still != nullptr);
    if (!still)
        return;
    // A material of its own: the screen below may show another still while this one fades out.
    const std::shared_ptr<Material> look = blur->Settings().UIMaterial->Copy();
    look->Set("_blurTexture", still);
    m_ImageBg->SetLook(look);
    Fit();
}

void KawaseBackgroundBlur::Fit()
{
    // A refresh can come before the first still, when the image may have no look to adjust.
    if (!m_ImageBg->IsOn())
        return;
    const Area now = CanvasScalerCustom::Filled();
    // Maps the game's area of now onto its area in the still. If the game filled 0 to 1 then and
    // fills 0.25 to 0.75 now, the scale is 2 and the offset -0.5, so 0.25 falls on 0 and 0.75 on
    // 1.
    const glm::vec2 scale = (m_Filled.High - m_Filled.Low) / (now.High - now.Low);
    m_ImageBg->Look()->SetTextureFrame("_blurTexture", scale, m_Filled.Low - now.Low * scale);
}

}

ENGINE_TYPE(Orlamet::KawaseBackgroundBlur);
