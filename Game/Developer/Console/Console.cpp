/*
 * Splits a typed line into words, finds the command by name and number of values, and runs it.
 * Errors on the way are thrown and caught in one place, where they become a warning in the log.
 * Matching and completion read the same list of commands.
 */
#include "Game/Developer/Console/Console.h"

#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

std::string Console::Command::Usage() const
{
    return std::string(Name) + (Parameters.empty() ? "" : " ") + Orlamet::Join(Parameters, " ");
}

bool Console::Execute(std::string_view line)
{
    std::vector<std::string> words = Orlamet::Split(line, " ");
    // Doubled spaces leave empty words, which would count as values.
    std::erase(words, "");
    if (words.empty())
        return false;
    // Stored before it runs, so a line that fails can be called up again and corrected.
    m_History.emplace_back(line);
    Orlamet::LogOf<Console>().Info("> ", line);
    try
    {
        Find(words.front(), words.size() - 1).Run(std::span(words).subspan(1));
        return true;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<Console>().Warn(words.front(), ": ", error.what());
        return false;
    }
}

const Console::Command& Console::Find(std::string_view name, std::size_t valueCount) const
{
    std::vector<std::string> forms;
    for (const Command& command : m_Commands)
    {
        if (command.Name != name)
            continue;
        if (command.Parameters.size() == valueCount)
            return command;
        // Right name, wrong number of values: the forms are collected for the message.
        forms.push_back(command.Usage());
    }
    throw std::invalid_argument(forms.empty() ? "There is no such command" : "Write " + Orlamet::Join(forms, " or "));
}

std::vector<const Console::Command*> Console::Matching(std::string_view beginning) const
{
    std::vector<const Command*> matching;
    for (const Command& command : m_Commands)
        if (command.Name.starts_with(beginning))
            matching.push_back(&command);
    return matching;
}

std::string Console::Complete(std::string_view beginning) const
{
    const std::vector<const Command*> matching = Matching(beginning);
    if (matching.empty())
        return std::string(beginning);
    std::string_view common = matching.front()->Name;
    // Each name shortens the common part: "add_gold" and "add_gems" leave "add_g".
    for (const Command* command : matching)
        common = {common.begin(), std::ranges::mismatch(common, command->Name).in1};
    return std::string(common);
}

}
