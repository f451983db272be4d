/*
 * Listens for changes of the banner from Initialize to DeInitialize, and passes the height on to
 * the canvas scaler on its own object.
 */
#include "Game/Startup/Scenes/CanvasScalerRefresher.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Vardun
{

ENGINE_TYPE(CanvasScalerRefresher);

void CanvasScalerRefresher::Initialize(IVardunGameContext&)
{
    Orlamet::Messages::Subscribe(ChannelId::Ads::BANNER_VIEW_CHANGED, this,
                                 &CanvasScalerRefresher::OnBannerViewChanged);
}

void CanvasScalerRefresher::DeInitialize()
{
    // Names the same channel, object and method as the subscription.
    Orlamet::Messages::Unsubscribe(ChannelId::Ads::BANNER_VIEW_CHANGED, this,
                                   &CanvasScalerRefresher::OnBannerViewChanged);
}

void CanvasScalerRefresher::OnBannerViewChanged(float height)
{
    auto* scaler = Owner().Get<Orlamet::CanvasScalerCustom>();
    if (!scaler || !scaler->Settings)
        return;
    // Set, not added, so repeated messages do not pile up and a height of 0 takes the shift back.
    scaler->Settings->ShiftYBottom = height;
    scaler->Refresh();
}

}
