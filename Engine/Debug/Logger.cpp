/*
 * Passes log lines to log4cxx or, while no configuration is in force, to stderr, and keeps copies
 * for listeners. Write drops what is below the logger's level, strips the tags, puts the line out
 * and queues it; Deliver later hands the queue to the listeners. Configure replaces the outputs
 * and reconnects the loggers that exist. One State holds all that is shared, behind a mutex that
 * is not recursive, so nothing that holds it may call For, Write or Close.
 */
#include "Engine/Debug/Logger.h"

#include <clocale>
#include <cstdio>
#include <fstream>
#include <mutex>
#include <sstream>

#include <log4cxx/file.h>
#include <log4cxx/hierarchy.h>
#include <log4cxx/logger.h>
#include <log4cxx/xml/domconfigurator.h>

namespace Engine
{

namespace
{

// 1,048,576 bytes; a file of exactly this size still passes.
constexpr std::size_t LargestConfiguration = 1 << 20;

/// The length of the style tag at the start of a text, or 0.
std::size_t TagLength(std::string_view text)
{
    const std::size_t end = text.find('>');
    if (end == std::string_view::npos)
        return 0;
    std::string_view name = text.substr(1, end - 1);
    if (name.starts_with('/'))
        name.remove_prefix(1);
    name = name.substr(0, name.find('='));
    for (const std::string_view known : {"color", "b", "i", "size", "uppercase"})
        if (name == known)
            return end + 1;
    return 0;
}

std::string WithoutTags(std::string_view text)
{
    std::string plain;
    plain.reserve(text.size());
    while (!text.empty())
    {
        const std::size_t tag = text.front() == '<' ? TagLength(text) : 0;
        if (tag > 0)
        {
            text.remove_prefix(tag);
            continue;
        }
        // The search starts at 1 so that a '<' that opens no tag is copied as text and the loop
        // still moves on: "<3 <b>x</b>" becomes "<3 x".
        const std::size_t next = std::min(text.find('<', 1), text.size());
        plain += text.substr(0, next);
        text.remove_prefix(next);
    }
    return plain;
}

// A level between two of ours counts as the higher one. Those below DEBUG become Debug, and FATAL,
// which is still below OFF, becomes Error.
LogLevel FromLog4cxx(int level)
{
    return level <= log4cxx::Level::DEBUG_INT  ? LogLevel::Debug
           : level <= log4cxx::Level::INFO_INT ? LogLevel::Info
           : level <= log4cxx::Level::WARN_INT ? LogLevel::Warn
           : level < log4cxx::Level::OFF_INT   ? LogLevel::Error
                                               : LogLevel::Off;
}

log4cxx::LevelPtr ToLog4cxx(LogLevel level)
{
    switch (level)
    {
    case LogLevel::Debug:
        return log4cxx::Level::getDebug();
    case LogLevel::Info:
        return log4cxx::Level::getInfo();
    case LogLevel::Warn:
        return log4cxx::Level::getWarn();
    default:
        return log4cxx::Level::getError();
    }
}

const char* NameOf(LogLevel level)
{
    // In the order of LogLevel, whose value is the index. The padding lines up the loggers' names
    // on the console.
    constexpr const char* Names[] = {"DEBUG", "INFO ", "WARN ", "ERROR", "OFF"};
    return Names[static_cast<int>(level)];
}

/// Why a text must not reach the XML parser; none when it may. Bytes of 0 would hide a document type in UTF-16.
const char* ReasonToRefuse(const std::string& xml)
{
    if (xml.size() > LargestConfiguration)
        return "it is too large";
    // The order of the checks matters little, but this one must stay beside the next: searching
    // for single bytes finds the document type only in an encoding that keeps ASCII as it is.
    // Entities can be declared only in a document type, so refusing that refuses them too.
    if (xml.find('\0') != std::string::npos)
        return "it is not UTF-8";
    return xml.find("<!DOCTYPE") != std::string::npos ? "it holds a document type" : nullptr;
}

}

/// Made on first use and never freed, so that anything may log at any time. `Ending` hands the lines back to the
/// console before the static state of log4cxx goes.
struct Logger::State
{
    struct Ending
    {
        ~Ending() { Get().Close(); }
    };

    // Shared, so that Deliver can go on calling a listener that is detached in the meantime.
    struct Attached
    {
        int Number;
        Listener Call;
    };

    static State& Get()
    {
        static State& state = *new State;
        return state;
    }

    // Needs the Guard once other threads may log. The output pointer belongs to the hierarchy,
    // which is why Close reconnects the loggers before it lets the hierarchy go.
    void Connect(Logger& logger)
    {
        logger.m_Output = Outputs ? Outputs->getLogger(logger.m_Name).get() : nullptr;
        const LogLevel own =
            logger.m_Output ? FromLog4cxx(logger.m_Output->getEffectiveLevel()->toInt()) : LogLevel::Info;
        const LogLevel all = Outputs ? FromLog4cxx(Outputs->getThreshold()->toInt()) : LogLevel::Debug;
        // Write uses log4cxx's forced call, which does not check the level again, so the stricter
        // of the two limits must be settled here: a logger at Debug under a threshold of Warn
        // starts at Warn.
        logger.m_Lowest = std::max(own, all);
    }

    void ConnectAll()
    {
        for (auto& [name, logger] : Loggers)
            Connect(*logger);
    }

    void Close()
    {
        const std::scoped_lock lock(Guard);
        if (Outputs)
        {
            // Emptied first, so that ConnectAll sends the loggers to the console before their
            // outputs shut down. A second Close finds nothing to do.
            const log4cxx::HierarchyPtr outputs = std::exchange(Outputs, nullptr);
            ConnectAll();
            try
            {
                outputs->shutdown();
            }
            catch (const std::exception&) // its last lines find no room
            {
            }
        }
    }

    // Guards the members below except Errors, and each logger's m_Output. Errors and m_Lowest are
    // atomic and read without it.
    std::mutex Guard;
    std::map<std::string, std::unique_ptr<Logger>, std::less<>> Loggers;
    log4cxx::HierarchyPtr Outputs;
    std::vector<LogLine> Waiting;
    std::vector<std::shared_ptr<Attached>> Listeners;
    int LastNumber = 0;
    std::atomic<int> Errors = 0;
};

const Logger& Logger::For(std::string_view name)
{
    State& state = State::Get();
    const std::scoped_lock lock(state.Guard);
    const auto found = state.Loggers.find(name);
    if (found != state.Loggers.end())
        return *found->second;
    // Made with `new` because make_unique cannot reach the private constructor. Loggers are never
    // taken out of the map, which keeps the references given out valid.
    Logger& logger = *state.Loggers.emplace(name, new Logger(name)).first->second;
    state.Connect(logger);
    return logger;
}

const Logger& Logger::Plain()
{
    static const Logger& plain = For("Plain");
    return plain;
}

void Logger::Write(LogLevel level, std::string_view text) const
{
    State& state = State::Get();
    // Counted before the level is checked; Say lets errors through to here for this reason even
    // when they are off.
    if (level == LogLevel::Error)
        ++state.Errors;
    if (!IsOn(level))
        return;
    std::string plain = WithoutTags(text);
    const std::scoped_lock lock(state.Guard);
    try
    {
        if (m_Output)
            m_Output->forcedLogLS(ToLog4cxx(level), plain, log4cxx::spi::LocationInfo::getLocationUnavailable());
        else
            std::fprintf(stderr, "%s %s: %s\n", NameOf(level), m_Name.c_str(), plain.c_str());
    }
    catch (const std::exception&) // the disk is full: the line is lost, the game goes on
    {
    }
    // Comes last because it moves the text away. Without listeners nothing is queued.
    if (!state.Listeners.empty())
        state.Waiting.push_back({level, m_Name, std::move(plain)});
}

bool Logger::Configure(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    std::stringstream content;
    content << file.rdbuf();
    const char* refused = file ? ReasonToRefuse(content.str()) : "it cannot be read";

    State& state = State::Get();
    // Comes before the lock below, as Close takes the same one. The old outputs go even if the new
    // file is refused, and the console takes over.
    state.Close();
    if (!refused)
    {
        const std::scoped_lock lock(state.Guard);
        // log4cxx writes file names and console lines in the encoding of the process, which starts as ASCII.
        std::setlocale(LC_CTYPE, "C.UTF-8");
        const log4cxx::HierarchyPtr outputs = log4cxx::Hierarchy::create();
        // Static objects are destroyed in the reverse order of their making, so this one, made
        // after the first hierarchy, closes the outputs before the static state that log4cxx had
        // set up by then.
        static const State::Ending ending;
        try
        {
            const auto configurator = std::make_shared<log4cxx::xml::DOMConfigurator>();
            if (configurator->doConfigure(log4cxx::File(path), outputs) ==
                log4cxx::spi::ConfigurationStatus::Configured)
            {
                state.Outputs = outputs;
                state.ConnectAll();
                return true;
            }
            refused = "it is faulty";
        }
        catch (const std::exception&)
        {
            refused = "it is faulty";
        }
    }
    // Outside the block above, since For and Error lock the Guard themselves.
    For("Logger").Error("The logging configuration ", path, " is not used: ", refused);
    return false;
}

int Logger::Attach(Listener listener)
{
    State& state = State::Get();
    const std::scoped_lock lock(state.Guard);
    // Numbers start at 1, so 0 is free to mean no listener.
    state.Listeners.push_back(std::make_shared<State::Attached>(++state.LastNumber, std::move(listener)));
    return state.LastNumber;
}

void Logger::Detach(int number)
{
    State& state = State::Get();
    const std::scoped_lock lock(state.Guard);
    std::erase_if(state.Listeners, [=](const auto& attached) { return attached->Number == number; });
    if (state.Listeners.empty())
        state.Waiting.clear();
}

void Logger::Deliver()
{
    State& state = State::Get();
    std::vector<LogLine> lines;
    std::vector<std::shared_ptr<State::Attached>> listeners;
    {
        const std::scoped_lock lock(state.Guard);
        if (state.Waiting.empty())
            return;
        // Lines and listeners are taken out under the lock and the calls made after it, so a
        // listener may log, attach or detach without blocking itself. One detached during this
        // delivery still gets the rest of its lines.
        lines.swap(state.Waiting);
        listeners = state.Listeners;
    }
    for (const LogLine& line : lines)
    {
        for (const auto& attached : listeners)
        {
            try
            {
                attached->Call(line);
            }
            catch (const std::exception& error)
            {
                For("Logger").Error("A listener failed: ", error.what());
            }
        }
    }
}

int Logger::Errors()
{
    return State::Get().Errors;
}

void Logger::Append(std::string& text, double part)
{
    // to_chars writes the shortest digits that give the same value back, whatever the locale. A
    // double needs at most 24 characters.
    char digits[32];
    text.append(digits, std::to_chars(std::begin(digits), std::end(digits), part).ptr);
}

void Logger::Append(std::string& text, float part)
{
    // Kept apart from double: 0.1f gives "0.1", but widened first it would give
    // "0.10000000149011612".
    char digits[32];
    text.append(digits, std::to_chars(std::begin(digits), std::end(digits), part).ptr);
}

}
