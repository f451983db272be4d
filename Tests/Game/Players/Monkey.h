#pragma once

#include <deque>

#include "Engine/Random/Random.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

/// A player who does everything wrong: he taps and drags anywhere, presses the back key, leaves, kills the game and
/// sets the clock. The same seed does the same.
class Monkey
{
public:
    Monkey(Driver& game, int seed) : m_Game(game), m_Random(static_cast<std::uint32_t>(seed)) {}

    void Start();
    /// One thing, and the game runs afterwards.
    void Act();
    /// The last things that he did, for whoever has to find out why.
    std::string Story() const;

private:
    void TapAControl();
    void TapAnywhere();
    void Drag();
    void PressBack();
    void Type();
    void Wait();
    void LookAway();
    void SetTheClock();
    void Restart();

    glm::vec2 Anywhere();
    void Touch(const glm::vec2& from, const glm::vec2& to, int frames);
    void Note(std::string deed);

    Driver& m_Game;
    Engine::RandomSource m_Random;
    std::deque<std::string> m_Story;
};

}
