#pragma once

#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

/// Makes the services of one area and registers them, once at every start. What an earlier installer has registered can
/// be looked up meanwhile.
class IServiceInstaller
{
public:
    virtual ~IServiceInstaller() = default;
    virtual void RegisterServices(IVardunGameContext& context) = 0;
};

}
