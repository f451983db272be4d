#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Tutorials/Pupil.h"

namespace Vardun
{

class BattleContext;

/// What every player does without thinking: he heals and fights when a battle is offered, leaves the battle to the
/// Auto brain, does what tutorials show him and puts away whatever pops up. His frames are long, so that weeks can be
/// played.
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
    /// What a person needs to read a line or to choose. Only the clock goes on.
    void Think();
    /// A tutorial has something to say.
    bool IsTaught() const { return m_Pupil.Overlay() != nullptr; }
    /// For each frame of a battle. A tutorial may be waiting for one of his units: then he lets two turns go by before
    /// he hands the battle over.
    void SitThroughBattle();

    Driver& Game;
    /// What he does about a popup. As its button does: tutorials switch the back key off.
    std::function<void()> PutAway = [] { Screens().GetTopOnStack()->CloseScreen(); };
    int GoldSpentOnHealing = 0;

private:
    /// False when nothing is asked of him.
    bool Answer(std::string_view at);
    void HealAndFight();

    Pupil m_Pupil{Game};
    struct
    {
        std::weak_ptr<BattleContext> Context;
        float SecondsOfTurn = 0.0f;
        int Skips = 0;
        bool IsLeftToItself = false;
    } m_Battle;
};

}
