/*
 * Declares an installer whose one described reference, the advertisement request hub, must be set
 * before the services are registered.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class AdEventRequest;

/// Lets the game ask for advertisements.
class AdBridgeInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    Engine::Ref<AdEventRequest> Request;

    BOOST_DESCRIBE_CLASS(AdBridgeInstaller, (ServiceInstaller), (), (), (Request))
};

}
