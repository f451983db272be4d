#pragma once

#include "Game/Startup/ServiceInstaller.h"

namespace Vardun
{

class ITimedEventsSystem;
class ITimedEvent;

// One for each area of the game that has services of its own.

class ChestSlotServiceInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    int SlotsSize = 4;

    BOOST_DESCRIBE_CLASS(ChestSlotServiceInstaller, (ServiceInstaller), (), (), (SlotsSize))
};

class MapServicesInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(MapServicesInstaller, (ServiceInstaller), (), (), ())
};

class ShopInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(ShopInstaller, (ServiceInstaller), (), (), ())
};

class SpecialOffersInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(SpecialOffersInstaller, (ServiceInstaller), (), (), ())
};

/// Tells the rest of the game when an event begins and ends.
class TimedEventsInstaller final : public ServiceInstaller, public IInitializableContext
{
public:
    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    void OnEventStart(ITimedEvent& event);
    void OnEventFinished(ITimedEvent& event);

    ITimedEventsSystem* m_System = nullptr;

    BOOST_DESCRIBE_CLASS(TimedEventsInstaller, (ServiceInstaller), (), (), ())
};

}
