#pragma once

#include <stdexcept>

#include "Packages/Logging/ClassName.h"
#include "Packages/Services/ILocator.h"

namespace Orlamet
{

/// A service that somebody cannot work without. The error names it when it is missing.
template <class Service>
Service& Require(const ILocator& locator)
{
    Service* service = locator.Get<Service>();
    if (!service)
        throw std::runtime_error("There is no service " + ClassName(typeid(Service)));
    return *service;
}

/// Takes several of them:
///     Orlamet::Require(context.ServiceLocator(), m_Player, m_Progress);
template <class... Services>
    requires(sizeof...(Services) > 0)
void Require(const ILocator& locator, Services*&... services)
{
    ((services = &Require<Services>(locator)), ...);
}

}
