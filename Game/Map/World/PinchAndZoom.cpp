#include "Game/Map/World/PinchAndZoom.h"

#include "Engine/Drawing/Camera.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Game/Map/World/CameraControl.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(PinchAndZoom);
ENGINE_FACT(PinchAndZoom, (Engine::Needs{{&Engine::TypeOf<CameraControl>()}}));

void PinchAndZoom::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Input);
    m_Input->OnZoom.Add(this, &PinchAndZoom::OnZoom);
}

void PinchAndZoom::DeInitialize()
{
    m_Input->OnZoom.Remove(this, &PinchAndZoom::OnZoom);
}

CameraControl& PinchAndZoom::Control() const
{
    return *Owner().Get<CameraControl>();
}

float PinchAndZoom::CurrentZoom() const
{
    return Control().MapCamera().HalfHeight();
}

void PinchAndZoom::SetCurrentZoom(float zoom)
{
    Control().MapCamera().SetHalfHeight(std::isnan(zoom) ? ZoomMinBound : std::clamp(zoom, ZoomMinBound, ZoomMaxBound));
}

void PinchAndZoom::OnZoom(float growth)
{
    if (Control().TakesInput())
        SetCurrentZoom(CurrentZoom() / growth);
}

}
