#pragma once

#include <deque>
#include <map>

#include "Engine/Random/Random.h"
#include "Tests/Game/Players/Hands.h"

namespace Vardun
{

/// A player who does everything wrong: he taps and drags anywhere, presses the back key, leaves, kills the game and
/// sets the clock. The same seed does the same; each has some of these habits more than others, and some not at all.
class Monkey
{
public:
    Monkey(Driver& game, int seed);

    void Start();
    /// One thing, and the game runs afterwards.
    void Act();
    /// He pulls himself together: back to a map or home, out of popups by nothing but taps and the back key. Throws
    /// where there is no way out.
    void Recover();

    /// The last things that he did, for whoever has to find out why.
    std::string Story() const;
    /// How often he has acted on each screen.
    const std::map<std::string, int>& Screens() const { return m_Screens; }

private:
    struct Habit
    {
        void (Monkey::*Deed)();
        int Weight;
    };
    struct Target
    {
        std::string Path;
        glm::vec2 Spot;
    };

    void TapAControl();
    void TapAnywhere();
    void TapOnTheMap();
    void Drag();
    void DragAControl();
    void PressBack();
    void Type();
    void Obey();
    void Wait();
    void LookAway();
    void SetTheClock();
    void Restart();

    /// Of those in reach, rather one that he has seldom tried; without any, a spot anywhere.
    Target AnyControl();
    bool IsInReach(const std::string& path) const;
    glm::vec2 Anywhere();
    void Touch(const glm::vec2& from, const glm::vec2& to, int frames);
    void TapTwice(const glm::vec2& spot);
    void KeepTheGameRunning();
    void Note(std::string deed);

    Driver& m_Game;
    Engine::RandomSource m_Random;
    std::vector<Habit> m_Habits;
    std::map<std::string, std::map<std::string, int>> m_Tries; // by the top screen, and the path of the control
    std::map<std::string, int> m_Screens;
    std::optional<Engine::DateTime> m_LostTime; // while the device does not know it
    std::deque<std::string> m_Story;
};

}
