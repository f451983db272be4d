#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Tests/Driver/Driver.h"

namespace Vardun
{

class TutorialOverlay;

/// A player who does what tutorials show him, and knows nothing of their steps:
///     Beginning::IsSkipped = false; // or no tutorial starts
///     Pupil pupil(game);
///     pupil.Learn("ChestSlot");
/// He taps where the hand points; without a hand, Next, or the window, or anywhere if the hint says so. He taps through
/// dialogues, too.
class Pupil
{
public:
    explicit Pupil(Driver& game) : m_Game(game) {}

    /// Called before each of his taps, when what he sees has come to rest: for pictures, and for mischief.
    std::function<void()> BeforeTap;
    /// Called in each frame of `Learn` and `FollowUntil` in which he is asked for nothing: to fight a battle out, say.
    std::function<void()> Meanwhile;
    /// Called after each of his frames. It may throw, to stop him there.
    std::function<void()> AfterFrame;

    /// None while none is seen.
    TutorialOverlay* Overlay() const;
    /// The point of the screen that he is asked to tap now.
    std::optional<glm::vec2> Asked() const;
    /// One tap, if he is asked for one. Else nothing happens, and no time passes.
    bool Follow();
    /// Throws when it has not come about after so many seconds.
    void FollowUntil(const std::string& what, const std::function<bool()>& isSo, int seconds = 120);
    /// Until the tutorial is completed and its overlay is gone.
    void Learn(const std::string& tutorialId, int seconds = 120);

    static bool HasLearnt(const std::string& tutorialId);
    static bool IsBeingTaught();
    /// In pixels, whatever lies there.
    void TapAt(const glm::vec2& screen);

private:
    void Step();

    Driver& m_Game;
};

}
