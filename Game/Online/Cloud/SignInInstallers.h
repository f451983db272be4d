#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

// One for each way to sign in, so that a version for a platform can leave some out.

class DefaultSignInInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(DefaultSignInInstaller, (ServiceInstaller), (), (), ())
};

class FacebookInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(FacebookInstaller, (ServiceInstaller), (), (), ())
};

class AppleSignInInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(AppleSignInInstaller, (ServiceInstaller), (), (), ())
};

}
