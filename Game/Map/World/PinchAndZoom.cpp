/*
 * Keeps the chosen zoom and derives the map camera's half height from it, on zoom input and
 * whenever the canvas scaler is refreshed. Initialize has to come first, as it finds the input
 * service, hooks both events and takes the starting zoom from the camera.
 */
#include "Game/Map/World/PinchAndZoom.h"

#include "Engine/Drawing/Camera.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Game/Map/World/CameraControl.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Vardun
{

ENGINE_TYPE(PinchAndZoom);
ENGINE_FACT(PinchAndZoom, (Engine::Needs{{&Engine::TypeOf<CameraControl>()}}));

void PinchAndZoom::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Input);
    m_Input->OnZoom.Add(this, &PinchAndZoom::OnZoom);
    Orlamet::CanvasScalerCustom::Refreshed().Add(this, &PinchAndZoom::Apply);
    SetCurrentZoom(Control().MapCamera().HalfHeight());
}

void PinchAndZoom::DeInitialize()
{
    m_Input->OnZoom.Remove(this, &PinchAndZoom::OnZoom);
    Orlamet::CanvasScalerCustom::Refreshed().Remove(this, &PinchAndZoom::Apply);
}

CameraControl& PinchAndZoom::Control() const
{
    return *Owner().Get<CameraControl>();
}

void PinchAndZoom::SetCurrentZoom(float zoom)
{
    // Comparisons with not-a-number are false, so the clamp alone would let it through.
    m_CurrentZoom = std::isnan(zoom) ? ZoomMinBound : std::clamp(zoom, ZoomMinBound, ZoomMaxBound);
    Apply();
}

/// The camera sees the whole window, the player only what no border covers.
void PinchAndZoom::Apply()
{
    const Engine::Area filled = Orlamet::CanvasScalerCustom::Filled();
    // With a zoom of 6 and a filled area from 0.1 to 0.9 in height, the camera gets 6 / 0.8 = 7.5.
    Control().MapCamera().SetHalfHeight(m_CurrentZoom / (filled.High.y - filled.Low.y));
}

void PinchAndZoom::OnZoom(float growth)
{
    // Growth above 1 brings the map closer: 6 / 1.5 gives 4.
    if (Control().TakesInput())
        SetCurrentZoom(m_CurrentZoom / growth);
}

}
