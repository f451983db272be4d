/*
 * Declares an installer without settings of its own, whose one task is registering a service.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class EventAggregatorInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(EventAggregatorInstaller, (ServiceInstaller), (), (), ())
};

}
