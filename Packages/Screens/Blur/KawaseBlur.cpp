/*
 * Takes blurred stills on request. RenderBlur only leaves a request in m_Wanted and waits;
 * AfterDrawing fulfils it, stores the still by screen type for StillOf, and clears m_Wanted, which
 * ends the wait. There is room for one request, so a later one replaces it.
 */
#include "Packages/Screens/Blur/KawaseBlur.h"

#include "Engine/Drawing/Texture.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

using namespace Engine;

namespace
{
constexpr int UsualHeight = 1080;
}

Task<> KawaseBlur::RenderBlur(const Type& screenType, const Colour& colour)
{
    m_Wanted = &screenType;
    m_Colour = colour;
    for (int frame = 0; frame < 2 && m_Wanted; frame++) // who asks between two frames has to wait for the second
        co_await NextFrame();
    // If two frames brought no still, the request is dropped, so that no later frame serves it.
    m_Wanted = nullptr;
}

std::shared_ptr<Texture> KawaseBlur::StillOf(const Type& screenType) const
{
    const auto found = m_Stills.find(&screenType);
    return found == m_Stills.end() ? nullptr : found->second;
}

void KawaseBlur::AfterDrawing(Painter& painter, Camera& camera)
{
    if (!m_Wanted)
        return;
    static const PropertyId s_Offset("_offsetKawaseBlur");
    const std::shared_ptr<Material> tinting = m_Settings.BlurMaterialColor->Copy();
    const std::shared_ptr<Material> blurring = m_Settings.BlurMaterial->Copy();
    // The passes reach so many pixels: a still of the same height is as soft in every window.
    const glm::ivec2 whole = glm::max(camera.PixelSize(), 1);
    // With a Downsample of 2, a window of 1920 by 1080 gives a still of 960 by 540. A window with
    // fewer rows than that keeps its own height.
    const int height = std::min(whole.y, UsualHeight / std::max(m_Settings.Downsample, 1));
    const glm::ivec2 size(std::max(whole.x * height / whole.y, 1), height);
    std::shared_ptr<Texture> from = Texture::Borrow(size.x, size.y);
    std::shared_ptr<Texture> to = painter.Still(size);

    tinting->Set("_Color", m_Colour);
    painter.Copy(*to, from.get(), tinting.get());
    const auto passes = static_cast<float>(m_Settings.BlurPasses);
    // 4 passes blur with offsets 1.5, 2.5 and 3.5; 1 pass blurs once with 0.5; 0 leaves the still
    // only tinted.
    for (float offset = passes > 1.0f ? 1.5f : 0.5f; offset < passes; offset += 1.0f)
    {
        blurring->Set(s_Offset, offset);
        painter.Copy(*from, to.get(), blurring.get());
        // After the swap `from` holds the newest picture, however many passes ran, and is the one
        // to keep.
        std::swap(from, to);
    }
    if (m_Settings.CopyToFramebuffer)
        painter.Copy(*from, camera.Target().get(), nullptr);
    m_Stills[m_Wanted] = from;
    m_Wanted = nullptr;
}

}

ENGINE_TYPE(Orlamet::KawaseBlurSettings);
ENGINE_TYPE(Orlamet::KawaseBlur);
