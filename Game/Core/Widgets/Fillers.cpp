/*
 * Brings fillAmount to the picture each frame, and writes only when the value differs from what is
 * there.
 */
#include "Game/Core/Widgets/Fillers.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(Filler);
ENGINE_TYPE(AnchorFiller);
ENGINE_TYPE(RadialFiller);

void AnchorFiller::UpdateFill()
{
    if (!FillerImage)
        return;
    Engine::UIPlace& bar = FillerImage->Rect();
    if (bar.AnchorHigh().x != fillAmount)
        bar.SetAnchors(bar.AnchorLow(), {fillAmount, bar.AnchorHigh().y});
}

void RadialFiller::UpdateFill()
{
    // With a FillCutout of 0.1 to 0.9, a share of 0.25 gives 0.3. Shares beyond 1 count as 1 here.
    const float fill = std::lerp(FillCutout.x, FillCutout.y, std::clamp(fillAmount, 0.0f, 1.0f));
    if (FillerImage && FillerImage->FillAmount() != fill)
        FillerImage->SetFillAmount(fill);
}

}
