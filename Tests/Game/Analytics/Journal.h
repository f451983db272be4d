#pragma once

#include <map>
#include <sstream>

#include "Engine/Platform/Local/LocalAnalytics.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Json.h"

namespace Vardun
{

/// Reads what a stand-in for an analytics service has written down, an event a line:
///     buy_chest session_guid=<1> tier=Golden army_power=#120
/// What has arrived as a number has a "#". Random ids are numbered in the order in which they are met.
class Journal
{
public:
    using Lines = std::vector<std::string>;

    explicit Journal(const char* file = Engine::LocalEventAnalytics::File) : m_File(file) {}

    /// Events of these names are passed over.
    std::vector<std::string> Ignored;

    /// Those since the last call.
    std::vector<Engine::JsonValue> NewEvents()
    {
        std::istringstream text(Engine::DataFolder().ReadText(m_File).value_or("").substr(m_Read));
        std::vector<Engine::JsonValue> events;
        for (std::string line; std::getline(text, line); m_Read += line.size() + 1)
            if (Engine::JsonValue event = Engine::Json::Parse(line);
                !std::ranges::count(Ignored, event["event"].Text()))
                events.push_back(std::move(event));
        return events;
    }
    Lines News()
    {
        Lines lines;
        for (const Engine::JsonValue& event : NewEvents())
        {
            std::string& line = lines.emplace_back(event["event"].Text());
            for (const auto& [name, value] : event["parameters"].All())
                line += " " + name + "=" + Shown(value);
        }
        return lines;
    }

private:
    std::string Shown(const Engine::JsonValue& value)
    {
        const std::string* text = value.If<std::string>();
        if (!text)
            return "#" + Engine::Json::Write(value);
        const bool isRandomId = text->size() == 36 && std::ranges::count(*text, '-') == 4;
        return isRandomId ? Engine::Format("<{0}>", m_Ids.try_emplace(*text, m_Ids.size() + 1).first->second) : *text;
    }

    const char* m_File;
    std::size_t m_Read = 0;
    std::map<std::string, std::size_t> m_Ids;
};

}
