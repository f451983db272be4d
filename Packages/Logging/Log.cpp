/*
 * Hands an error on to the engine's plain logger, unchanged.
 */
#include "Packages/Logging/Log.h"

#include "Engine/Debug/Logger.h"

namespace Orlamet
{

void Log::Error(std::string_view message)
{
    Engine::Logger::Plain().Error(message);
}

}
