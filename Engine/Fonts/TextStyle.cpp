#include "Engine/Fonts/TextStyle.h"

#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const Logger& Log = Logger::For("TextStyle");

using Styles = std::map<std::string, TextStyle, std::less<>>;

Styles ReadStyles()
{
    Styles styles;
    try
    {
        using Json = nlohmann::json;
        const std::string text = ContentFolder().ReadText("Art/Look.json").value_or("");
        const Json look = Json::parse(text, nullptr, true, true);
        for (const auto& [name, style] : look.at("textStyles").items())
            styles[name] = {.Font = style.at("font"),
                            .Weight = style.at("weight"),
                            .Size = style.at("size"),
                            .Face = Colour::FromHex(style.at("colour").get<std::string>()).value_or(Colour::White),
                            .Outline = style.at("outline"),
                            .Shadow = style.at("shadow"),
                            .Spacing = style.value("spacing", 0.0f)};
    }
    catch (const std::exception& error)
    {
        Log.Error("The text styles of Art/Look.json cannot be read: ", error.what());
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
    Log.Error("There is no text style \"", name, "\".");
    return s_Styles[name] = s_Styles["body"]; // told once
}

}
