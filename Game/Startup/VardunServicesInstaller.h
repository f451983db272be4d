#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Startup/ServiceInstaller.h"

namespace Vardun
{

/// Most services of the game. Their order is that of their initialisation.
class VardunServicesInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    std::vector<const Engine::Asset*> ScriptableServices; // those that are services

    BOOST_DESCRIBE_CLASS(VardunServicesInstaller, (ServiceInstaller), (), (), (ScriptableServices))
};

}
