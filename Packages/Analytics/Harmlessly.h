#pragma once

#include <exception>

#include "Engine/Debug/Logger.h"

namespace Orlamet
{

/// Analytics never get in the game's way: what the step throws is logged. False when it has thrown.
template <class Step>
bool Harmlessly(Step&& step)
{
    try
    {
        step();
        return true;
    }
    catch (const std::exception& error)
    {
        Engine::Logger::For("Analytics").Error(error.what());
        return false;
    }
}

}
