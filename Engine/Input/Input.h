#pragma once

#include <span>

#include "Engine/Input/InputEvent.h"
#include "Engine/Input/Pointer.h"

namespace Engine
{

enum class TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
    Cancelled
};

struct Touch
{
    int Finger = 0;
    TouchPhase Phase = TouchPhase::Began;
    glm::vec2 Position{0.0f};
};

/// Receives what is typed, while it is named by `Input::BeginText`.
class IHearsText
{
public:
    virtual ~IHearsText() = default;
    virtual void TextTyped(const std::string& text) = 0;
    virtual void KeyPressed(Key key, bool isExtending) = 0;
    /// The player has turned to something else.
    virtual void TextEnded() = 0;
};

/// What the player's fingers and keys did this frame.
class Input
{
public:
    /// The first finger or the left button.
    static bool WentDown();
    static bool WentUp();
    static bool IsDown();
    /// Farther, since it went down, than a hand trembles: this is no tap.
    static bool HasMoved();
    /// Pixels from the lower left.
    static const glm::vec2& Position();
    /// The right button.
    static bool SecondWentDown();
    /// Notches of the wheel in this frame, up positive.
    static float Wheel();
    /// Escape, or a phone's back button. While the player types it only ends the typing.
    static bool BackWentDown();
    /// Fingers alone, in the order in which they came down; those that went up stay for one frame.
    static std::span<const Touch> Touches();
    /// Whether something on a canvas catches the first pointer.
    static bool IsOverUI();

    /// Opens the keyboard where there is one on the screen. Another hearer's typing ends.
    static void BeginText(IHearsText& hearer);
    static void EndText();
    static bool IsHearingText(const IHearsText& hearer);

    /// Takes effect at the beginning of the next frame, or of a later one: a finger comes or goes only once a frame.
    static void Feed(InputEvent event);

private:
    friend class InputBlock;
    friend struct InputSteps;

    static void BeginFrame();
    static void Clear();
};

/// While one of these lives, nothing the player does reaches the game; what was pressed or dragged is let go.
class InputBlock
{
public:
    InputBlock();
    ~InputBlock();
    InputBlock(const InputBlock&) = delete;
    InputBlock& operator=(const InputBlock&) = delete;

    static bool IsOn();
    /// The last frame that began under one, on the real clock.
    static double LastOn();
};

}
