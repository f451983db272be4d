#pragma once

#include <stdexcept>

#include "Packages/Logging/ClassName.h"
#include "Packages/Services/ILocator.h"

namespace Orlamet
{

/// Takes the services that somebody cannot work without. The error names the first one that is missing:
///     Orlamet::Require(context.ServiceLocator(), m_Player, m_Progress);
template <class... Services>
void Require(const ILocator& locator, Services*&... services)
{
    const auto take = [&]<class Service>(Service*& service) {
        locator.Get(service);
        if (!service)
            throw std::runtime_error("There is no service " + ClassName(typeid(Service)));
    };
    (take(services), ...);
}

}
