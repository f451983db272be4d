#include "Engine/Events/Event.h"

#include "Engine/Debug/Logger.h"

namespace Engine
{

void Detail::LogListenerFailure() noexcept
{
    try
    {
        throw;
    }
    catch (const std::exception& error)
    {
        Logger::For("Events").Error("A listener failed: ", error.what());
    }
    catch (...)
    {
        Logger::For("Events").Error("A listener failed");
    }
}

}
