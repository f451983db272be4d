#pragma once

#include <memory>

#include "Engine/Objects/Component.h"
#include "Game/Core/IServiceInstaller.h"

namespace Vardun
{

/// An installer on an object below the game context. It keeps what it has made until the game context is gone.
class ServiceInstaller : public Engine::Component, public IServiceInstaller
{
protected:
    /// Makes a service and registers it.
    template <class T, class... Arguments>
    T& Install(IVardunGameContext& context, Arguments&&... arguments)
    {
        const auto service = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        m_Services.push_back(service);
        context.DependencyManager().Register(service.get());
        return *service;
    }

private:
    std::vector<std::shared_ptr<void>> m_Services;

    BOOST_DESCRIBE_CLASS(ServiceInstaller, (Engine::Component), (), (), ())
};

}
