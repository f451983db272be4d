#pragma once

#include <array>
#include <functional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "Engine/Types/Text.h"

namespace Vardun
{

/// Operations that are called by a typed line: "gold 500". Commands of one name differ in how many values they take.
class Console
{
public:
    struct Command
    {
        std::string_view Name;
        std::vector<std::string_view> Parameters;
        std::string_view Description;
        std::function<void(std::span<const std::string>)> Run;

        /// "unit_card cardId count"
        std::string Usage() const;
    };

    template <class... Values>
    void Add(std::string_view name, std::array<std::string_view, sizeof...(Values)> parameters,
             std::string_view description, std::type_identity_t<std::function<void(Values...)>> operation)
    {
        const auto run = [operation](std::span<const std::string> words) {
            [[maybe_unused]] auto word = words.begin();
            std::apply(operation, std::tuple<Values...>{ValueOf<Values>(*word++)...});
        };
        m_Commands.push_back({name, {parameters.begin(), parameters.end()}, description, run});
    }

    /// False, and a warning in the log, when the line is no command or the command fails.
    bool Execute(std::string_view line);

    /// Those whose name begins so.
    std::vector<const Command*> Matching(std::string_view beginning) const;
    /// The beginning, continued as far as all matching names agree.
    std::string Complete(std::string_view beginning) const;
    /// The lines that were executed, the oldest first.
    const std::vector<std::string>& History() const { return m_History; }

private:
    template <class T>
    static T ValueOf(const std::string& word)
    {
        const std::optional<T> value = Engine::FromText<T>(word);
        if (!value)
            throw std::invalid_argument("\"" + word + "\" is no whole number");
        return *value;
    }

    const Command& Find(std::string_view name, std::size_t valueCount) const;

    std::vector<Command> m_Commands;
    std::vector<std::string> m_History;
};

}
