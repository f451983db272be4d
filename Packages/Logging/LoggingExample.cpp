/*
 * Writes a debug line on the first frame and another on each frame, both through one logger kept
 * by LogOf.
 */
#include "Packages/Logging/LoggingExample.h"

#include "Engine/Types/Describe.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

void LoggingExample::FirstFrame()
{
    LogOf<LoggingExample>().Debug("The logger has started");
}

void LoggingExample::EachFrame()
{
    LogOf<LoggingExample>().Debug("The logger has updated");
}

}

ENGINE_TYPE(Orlamet::LoggingExample);
