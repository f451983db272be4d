#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Services/DependencyManager.h"

namespace Vardun
{

/// A game with no services but those that a test registers.
struct ServiceContext final : IVardunGameContext
{
    Orlamet::ILocator& ServiceLocator() override { return Services; }
    Orlamet::IDependencyManager& DependencyManager() override { return Services; }
    IVardunGameState& GameState() override { throw std::logic_error("nobody asks"); }

    Orlamet::DependencyManager Services{static_cast<IVardunGameContext&>(*this), false};
};

}
