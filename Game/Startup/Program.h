#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Application/Application.h"

namespace Vardun
{

/// The game as it is started from a terminal. The developer's program is the same with more options.
class Program
{
public:
    using Values = std::span<char* const>;

    struct Option
    {
        std::string_view Name;
        std::vector<std::string_view> ValueNames;
        std::string_view Help;
        /// Throws std::invalid_argument, with the reason, when the values make no sense.
        std::function<void(Values)> Take;
    };

    Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    void Add(Option option) { m_Options.push_back(std::move(option)); }
    /// For an option that does something else than playing; the job gives the exit code.
    void DoInstead(std::function<int()> job) { m_Job = std::move(job); }
    /// For an option that begins with another scene than the game's first.
    void BeginWith(std::function<void()> begin) { m_Begin = std::move(begin); }
    void AddHelp(std::string_view sentence) { m_Help.append(" ").append(sentence); }

    /// With the words after the program's name. Gives the exit code.
    int Run(Values words);

private:
    void Read(Values words);
    void TakeSize(std::string_view text);
    int PrintHelp() const;
    int TellOfTheOtherGame() const;
    int Play() const;
    int Capture(const std::string& file, const std::string& shown) const;

    std::vector<Option> m_Options;
    std::function<int()> m_Job; // none: playing
    std::function<void()> m_Begin;
    std::string m_Help = "Starts the game. F11 or Alt+Enter switches to the full screen.";
    Engine::Application::Options m_Application;
    int m_Frames = 0; // until the player leaves
    bool m_WantsHelp = false;
};

}
