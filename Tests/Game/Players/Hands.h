#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

class BattleContext;

/// What every player does without thinking: he heals and fights when a battle is offered, leaves the battle to the
/// Auto brain, reads dialogues and puts away whatever pops up. His frames are long, so that weeks can be played.
class Hands
{
public:
    explicit Hands(Driver& game) : Game(game) {}

    static Orlamet::IScreenHolder& Screens();
    /// The class of the top screen.
    static std::string_view Top();

    void Step();
    /// False when it did not come about in so many seconds.
    bool WaitUntil(const std::function<bool()>& isSo, double seconds);
    /// Until home, a map or the named screen has been on top for a moment. Throws when the game never gets there.
    void Settle(std::string_view at = {});
    void GoHome();

    Driver& Game;
    int GoldSpentOnHealing = 0;

private:
    void Answer(std::string_view screen);
    void HealAndFight();

    std::shared_ptr<BattleContext> m_LeftToItself;
};

}
