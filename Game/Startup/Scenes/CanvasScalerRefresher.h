#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

/// Moves the canvas beside it up when a banner comes, and back when it goes.
class CanvasScalerRefresher final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    void OnBannerViewChanged(float height);

    BOOST_DESCRIBE_CLASS(CanvasScalerRefresher, (Engine::Component), (), (), ())
};

}
