#pragma once

#include <memory>
#include <vector>

#include "Packages/Commands/Command.h"

namespace Vardun
{

class RewardsAcquiredProvider;

/// The commands that wait from the start of the game: a row each, with its priority, its moments and its condition.
/// Those that come with a message are made by the listeners of CommandService.
struct CommandTable
{
    using Rows = std::vector<std::shared_ptr<Orlamet::Command>>;

    const Orlamet::ILocator& Services; // all are registered, but not all initialised
    RewardsAcquiredProvider& Rewards;

    /// Rows of equal priority run in this order.
    Rows GetTutorialCommands() const;
    Rows GetBasicCommands() const;
};

}
