#pragma once

#include <atomic>
#include <concepts>
#include <functional>
#include <string>
#include <string_view>

namespace log4cxx
{
class Logger;
}

namespace Engine
{

enum class LogLevel
{
    Debug,
    Info,
    Warn,
    Error,
    Off
};

struct LogLine
{
    LogLevel Level = LogLevel::Info;
    std::string Source; // the logger's name
    std::string Text;
};

/// What a class tells its developers. Logging never fails its caller, and works before the start and after the end of
/// `main`, from any thread. A class keeps its logger:
///     static const Logger& ChestLog = Logger::For("ChestService");
///     ChestLog.Warn("No chest in slot ", slot);
/// The parts of a line are joined only when its level is on. Colour and style tags are dropped.
class Logger
{
public:
    /// One logger a name, valid as long as the process.
    static const Logger& For(std::string_view name);
    /// For lines that belong to no class; named "Plain".
    static const Logger& Plain();

    template <typename... Parts>
    void Debug(const Parts&... parts) const
    {
        Say(LogLevel::Debug, parts...);
    }
    template <typename... Parts>
    void Info(const Parts&... parts) const
    {
        Say(LogLevel::Info, parts...);
    }
    template <typename... Parts>
    void Warn(const Parts&... parts) const
    {
        Say(LogLevel::Warn, parts...);
    }
    template <typename... Parts>
    void Error(const Parts&... parts) const
    {
        Say(LogLevel::Error, parts...);
    }

    bool IsOn(LogLevel level) const { return level >= m_Lowest.load(std::memory_order_relaxed); }
    void Write(LogLevel level, std::string_view text) const;

    /// Sets levels and outputs from an XML file of log4cxx (a full path). Document types and entities are refused.
    /// False when the file is missing or faulty: lines from Info on then go to the console, as they do before any call.
    static bool Configure(const std::string& path);

    using Listener = std::function<void(const LogLine&)>;
    /// The listener gets every line that is written from now on, in order, at the next `Deliver`. Gives a number for
    /// `Detach`.
    static int Attach(Listener listener);
    static void Detach(int number);
    /// Called once a turn by the frame loop. Lines that a listener writes wait for the next turn.
    static void Deliver();

    /// Errors written since the process began, whether or not their level is on.
    static int Errors();

private:
    struct State;

    explicit Logger(std::string_view name) : m_Name(name) {}

    template <typename... Parts>
    void Say(LogLevel level, const Parts&... parts) const
    {
        if (!IsOn(level) && level != LogLevel::Error)
            return;
        if constexpr (sizeof...(Parts) == 1 && (std::convertible_to<const Parts&, std::string_view> && ...))
        {
            Write(level, parts...);
        }
        else
        {
            std::string text;
            (Append(text, parts), ...);
            Write(level, text);
        }
    }
    static void Append(std::string& text, std::string_view part) { text += part; }
    static void Append(std::string& text, bool part) { text += part ? "True" : "False"; }
    static void Append(std::string& text, char part) { text += part; }
    static void Append(std::string& text, double part);
    static void Append(std::string& text, float part);
    template <std::integral Number>
    static void Append(std::string& text, Number part)
    {
        text += std::to_string(part);
    }
    template <typename Text>
        requires std::convertible_to<const Text&, std::string_view>
    static void Append(std::string& text, const Text& part)
    {
        text += std::string_view(part);
    }

    std::string m_Name;
    std::atomic<LogLevel> m_Lowest = LogLevel::Info;
    log4cxx::Logger* m_Output = nullptr; // none: the console
};

}
