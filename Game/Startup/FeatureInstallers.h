/*
 * Declares installers that each add the services of one area through RegisterServices. What can be
 * set on them is a private field, named again in BOOST_DESCRIBE_CLASS so that reflection can find
 * it.
 */
#pragma once

#include "Game/Startup/ServiceInstaller.h"

namespace Vardun
{

class AdEventRequest;

// One for each area of the game that has services of its own.

class ChestSlotServiceInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    // Used unless another value is set before RegisterServices passes it on.
    int SlotsSize = 4;

    // The last list holds the private members: a field missing there is invisible to reflection.
    BOOST_DESCRIBE_CLASS(ChestSlotServiceInstaller, (ServiceInstaller), (), (), (SlotsSize))
};

class MapServicesInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(MapServicesInstaller, (ServiceInstaller), (), (), ())
};

/// Lets the game ask for advertisements.
class AdBridgeInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    // Must be set before RegisterServices, which throws on null.
    Engine::Ref<AdEventRequest> Request;

    BOOST_DESCRIBE_CLASS(AdBridgeInstaller, (ServiceInstaller), (), (), (Request))
};

class EventAggregatorInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(EventAggregatorInstaller, (ServiceInstaller), (), (), ())
};

}
