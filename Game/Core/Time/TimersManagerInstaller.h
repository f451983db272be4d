/*
 * Keeps the two storage keys that RegisterServices hands to the timers manager.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

/// The game's clock and its saved timers.
class TimersManagerInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    std::string PersistenceKey;
    std::string MigrationPersistenceKey;

    // The keys are described here, inside the class, so that reflection reaches them although they
    // are private.
    BOOST_DESCRIBE_CLASS(TimersManagerInstaller, (ServiceInstaller), (), (), (PersistenceKey, MigrationPersistenceKey))
};

}
