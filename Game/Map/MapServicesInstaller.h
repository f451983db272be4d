/*
 * Declares the installer that adds the map and dungeon services to a game context.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

/// The maps and the dungeons.
class MapServicesInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(MapServicesInstaller, (ServiceInstaller), (), (), ())
};

}
