#pragma once

#include <string>
#include <type_traits>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Orlamet
{

// Small things that older code names. None of them does any work.

class Screen;

/// Marks a scope.
struct TimeTracker
{
    explicit TimeTracker(std::string_view name) {}
};

/// A moment of game time, in seconds.
struct TimeObject
{
    float Time = 0.0f;
};

struct SoundConectionScreen
{
    std::string Connection;
    Engine::Ref<Orlamet::Screen> Screen;
};

/// Whether values of it stand for themselves: all but pointers, references and objects with an identity.
template <class T>
inline constexpr bool IsSimpleType =
    std::is_same_v<T, std::string> || (std::is_trivially_copyable_v<T> && !std::is_pointer_v<T>);

/// Is over at once, and leaves the popup alone.
inline Engine::Task<> ClosePopup(Screen& popup)
{
    return {};
}

}
