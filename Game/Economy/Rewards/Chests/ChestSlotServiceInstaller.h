/*
 * Holds the two described numbers that shape the slot service: how many slots there are, and how
 * many waits may run at once.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

/// The slots in which chests open.
class ChestSlotServiceInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    int SlotsSize = 4;
    int ConcurrentUnlocks = 1;

    BOOST_DESCRIBE_CLASS(ChestSlotServiceInstaller, (ServiceInstaller), (), (), (SlotsSize, ConcurrentUnlocks))
};

}
