#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class CameraControl;
class IInputService;

/// Lets the player see more or less of the map. The zoom is half the height of what he sees, in tiles.
class PinchAndZoom final : public Engine::Component, public IInitializableContext
{
public:
    float ZoomMinBound = 4.0f;
    float ZoomMaxBound = 9.0f;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    float CurrentZoom() const { return m_CurrentZoom; }
    /// Kept within the bounds; not-a-number gives the lower one.
    void SetCurrentZoom(float zoom);

private:
    CameraControl& Control() const;
    void OnZoom(float growth);
    void Apply();

    IInputService* m_Input = nullptr;
    float m_CurrentZoom = 0.0f;

    BOOST_DESCRIBE_CLASS(PinchAndZoom, (Engine::Component), (ZoomMinBound, ZoomMaxBound), (), ())
};

}
