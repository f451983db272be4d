/*
 * Turns each backend call it handles into one line of text for the debug log and, if a file was
 * asked for, for that file. Init, DeInit and Clear come through Track too, as events of their own.
 */
#include "Game/Analytics/Backends/ConsoleLogBackend.h"

#include <cerrno>
#include <cstring>

#include "Engine/Text/Format.h"
#include "Engine/Time/DateTime.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Text/TextParts.h"

namespace Vardun
{

namespace
{

// Event "init" with UID 7 gives "ANALYTICS : | init | - parameters : UID=7"; without parameters
// the line ends after the second bar.
std::string ConsoleLine(const std::string& eventName, const Orlamet::AnalyticsParams& properties)
{
    const std::string line = "ANALYTICS : | " + eventName + " |";
    if (properties.empty())
        return line;
    std::string joined;
    for (const Orlamet::AnalyticsParam& param : properties)
        joined += (joined.empty() ? "" : ", ") + param.Name + "=" + param.Text();
    return line + " - parameters : " + Orlamet::EscapeBraces(joined);
}

}

ConsoleLogBackend::ConsoleLogBackend(std::string userId, bool useFile) : m_UserId(std::move(userId))
{
    if (useFile)
        m_LogFile.emplace(Engine::Format(Engine::Culture::Invariant(), "Analytics/analytics{0:yyyy-M-d_hh_mm}.log",
                                         Engine::DateTime::Now()));
}

void ConsoleLogBackend::Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties)
{
    const Engine::Logger& log = Orlamet::LogOf<ConsoleLogBackend>();
    // The level is asked first, so that no line is built when neither log nor file wants it.
    if (log.IsOn(Engine::LogLevel::Debug))
        log.Debug(ConsoleLine(eventName, properties));
    if (m_LogFile)
        AppendToFile(ConsoleLine(eventName, properties));
}

void ConsoleLogBackend::AppendToFile(const std::string& message)
{
    if (m_LogFile->Append(Engine::Format(Engine::Culture::Invariant(), "{0:yyyy-M-d_HH:mm:sss} - {1}",
                                         Engine::DateTime::Now(), message)))
        return;
    // errno is read before the reset, since closing the file could change it. With m_LogFile
    // empty, Track writes no more to it, so this warning comes once.
    Orlamet::LogOf<ConsoleLogBackend>().Warn("Analytics go to no file any more: ", std::strerror(errno));
    m_LogFile.reset();
}

}
