#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// For the error that is being handled; a cancellation is none.
void LogHookFailure() noexcept;

/// Runs a hook of a unit, a side or an effect; if it fails, that is logged and holds up nobody:
///     co_await Safely([&] { return unit.BattleStarted(context); });
template <class Hook>
Engine::Task<> Safely(Hook hook)
{
    try
    {
        co_await hook();
    }
    catch (...)
    {
        LogHookFailure();
    }
}

/// Starts the hook for each of them, in their order, and ends when all have ended. They may come and go meanwhile.
template <class List, class Hook>
Engine::Task<> ForAll(const List& list, Hook hook)
{
    std::vector<Engine::Task<>> hooks;
    for (auto* each : std::vector(list.begin(), list.end()))
        hooks.push_back(Safely([&hook, each] { return hook(*each); }));
    for (const Engine::Task<>& running : hooks)
        co_await running;
}

}
