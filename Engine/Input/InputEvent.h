#pragma once

#include <cstdint>
#include <string>

#include <glm/vec2.hpp>

namespace Engine
{

enum class InputKind : std::uint8_t
{
    Move,
    Press,
    Release,
    Cancel, // the system took the finger away, or the mouse has left the window
    SecondPress,
    Wheel,
    Key,
    Text
};

/// The keys that mean something to the game. Letters come as text.
enum class Key : std::uint8_t
{
    None,
    Back, // Escape, or a phone's back button
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
    SelectAll,
    Copy,
    Cut,
    Paste
};

/// Something the player did, as the window reports it or as a test makes it up.
struct InputEvent
{
    InputKind Kind = InputKind::Move;
    glm::vec2 At{0.0f}; // pixels from the lower left; notches of the wheel
    int Finger = 0;     // 0 is the first one or the mouse
    bool IsTouch = false;
    Engine::Key Key = Engine::Key::None;
    bool IsExtending = false; // Shift was held
    std::string Text;
};

}
