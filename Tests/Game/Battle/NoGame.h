/*
 * Gives battle code a game context in which one DependencyManager serves as both locator and
 * manager, while asking for the game state throws instead of returning something made up.
 */
#pragma once

#include <stdexcept>

#include "Game/Startup/IVardunGameContext.h"
#include "Packages/Services/DependencyManager.h"

namespace Vardun
{

/// For battles without a game around them.
class NoGame final : public IVardunGameContext
{
public:
    Orlamet::ILocator& ServiceLocator() override { return m_Services; }
    Orlamet::IDependencyManager& DependencyManager() override { return m_Services; }
    IVardunGameState& GameState() override { throw std::logic_error("There is no game around this battle"); }

private:
    Orlamet::DependencyManager m_Services{static_cast<Orlamet::IGameContext&>(*this), false};
};

}
