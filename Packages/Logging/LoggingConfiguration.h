#pragma once

#include "Engine/Debug/Logger.h"
#include "Packages/Logging/ClassName.h"

namespace Orlamet
{

/// Gives each class its logger, which `Content/Logging.xml` sets up by the class's name.
class LoggingConfiguration
{
public:
    /// Reads the file; called once, when the application starts.
    static void Configure();

    template <class T>
    static const Engine::Logger& GetLogger()
    {
        return Engine::Logger::For(ClassName(typeid(T)));
    }
};

/// A class's logger, looked up only once:
///     Orlamet::LogOf<ChestService>().Warn("No chest has the id ", id);
template <class T>
const Engine::Logger& LogOf()
{
    static const Engine::Logger& logger = LoggingConfiguration::GetLogger<T>();
    return logger;
}

}
