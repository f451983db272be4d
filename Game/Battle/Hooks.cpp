/*
 * Throws the error being handled once more to learn its kind, and logs it unless it is a
 * cancellation.
 */
#include "Game/Battle/Hooks.h"

#include "Engine/Debug/Logger.h"

namespace Vardun
{

static const Engine::Logger& HooksLog = Engine::Logger::For("Battle");

void LogHookFailure() noexcept
{
    try
    {
        // Outside a catch block this would end the program.
        throw;
    }
    catch (const Engine::OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        HooksLog.Error("A step of the battle failed: ", error.what());
    }
    catch (...)
    {
        HooksLog.Error("A step of the battle failed");
    }
}

}
