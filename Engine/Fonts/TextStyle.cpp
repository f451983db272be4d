/*
 * Reads the look's named text styles once, on the first request, and hands out references into
 * that table from then on. The table is a map, so these references stay valid when an unknown name
 * adds an entry.
 */
#include "Engine/Fonts/TextStyle.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

const Logger& TextStyleLog = Logger::For("TextStyle");

using Styles = std::map<std::string, TextStyle, std::less<>>;

Styles ReadStyles()
{
    Styles styles;
    try
    {
        const std::string text = ContentFolder().ReadText("Art/Look.json").value_or("");
        const auto number = [](const JsonValue& value) { return static_cast<float>(value.Number()); };
        const JsonValue look = Json::Parse(text, JsonComments::Allowed);
        // Edge is not read, so these styles keep its default. A face colour that cannot be parsed
        // becomes white.
        for (const auto& [name, style] : look["textStyles"].All())
            styles[name] = {.Font = style["font"].Text(),
                            .Weight = static_cast<int>(style["weight"].Whole()),
                            .Size = number(style["size"]),
                            .Face = Colour::FromHex(style["colour"].Text()).value_or(Colour::White),
                            .Outline = number(style["outline"]),
                            .Shadow = number(style["shadow"]),
                            .Spacing = number(style["spacing"])};
    }
    catch (const JsonError& error)
    {
        // Styles stored before the error are kept.
        TextStyleLog.Error("The text styles of Art/Look.json cannot be read: ", error.what());
    }
    return styles;
}

}

const TextStyle& TextStyle::Named(const std::string& name)
{
    static Styles s_Styles = ReadStyles();
    const auto found = s_Styles.find(name);
    if (found != s_Styles.end())
        return found->second;
    TextStyleLog.Error("There is no text style \"", name, "\".");
    // Indexing creates a default style if "body" is missing as well. The copy then answers later
    // requests for this name.
    return s_Styles[name] = s_Styles["body"]; // told once
}

}
