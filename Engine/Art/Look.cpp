#include "Engine/Art/Look.h"

#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

using Json = nlohmann::json;

const Logger& Log = Logger::For("Look");

Colour ReadColour(const Json& text)
{
    const std::optional<Colour> colour = Colour::FromHex(text.get<std::string>());
    if (!colour)
        Log.Error("No colour: ", text.get<std::string>());
    return colour.value_or(Colour::White);
}

template <typename Value>
using Names = std::map<std::string, Value, std::less<>>;

struct Data
{
    Names<Colour> Colours;
    Names<IconTint> Tints;
    Names<Emblem> Factions;
    Names<Emblem> Rarities;
    Names<float> Motion;
    Names<glm::vec4> Borders;

    Data()
    {
        try
        {
            Read(Json::parse(ContentFolder().ReadText("Art/Look.json").value_or(""), nullptr, true, true));
        }
        catch (const Json::exception& error)
        {
            Log.Error("Art/Look.json: ", error.what());
        }
    }

    void Read(const Json& look)
    {
        for (const auto& [name, colour] : look.at("colours").items())
            Colours[name] = ReadColour(colour);
        for (const auto& [name, tint] : look.at("iconTints").items())
            Tints[name] = {ReadColour(tint.at(0)), ReadColour(tint.at(1))};
        ReadEmblems(look.at("factions"), Factions);
        ReadEmblems(look.at("rarities"), Rarities);
        for (const auto& [name, seconds] : look.at("motion").items())
            Motion[name] = seconds;
        for (const auto& [name, sides] : look.at("borders").items())
            Borders[name] = {sides.at(0), sides.at(3), sides.at(2), sides.at(1)};
    }

    void ReadEmblems(const Json& from, Names<Emblem>& to)
    {
        for (const auto& [name, emblem] : from.items())
        {
            const Json& face = emblem.at("colour");
            to[name] = {.Face = ReadColour(face),
                        .Light = ReadColour(emblem.value("light", face)),
                        .Dark = ReadColour(emblem.value("dark", face)),
                        .Ending = emblem.at("ending"),
                        .Icon = emblem.at("icon"),
                        .Arena = emblem.value("arena", "")};
            Colours[name] = to[name].Face;
        }
    }
};

const Data& Values()
{
    static const Data data;
    return data;
}

template <typename Value>
const Value* Search(const Names<Value>& names, std::string_view name)
{
    const auto found = names.find(name);
    return found == names.end() ? nullptr : &found->second;
}

template <typename Value>
const Value& Get(const Names<Value>& names, std::string_view name, const Value& otherwise)
{
    if (const Value* value = Search(names, name))
        return *value;
    static std::set<std::string, std::less<>> s_Told;
    if (s_Told.emplace(name).second)
        Log.Warn("The look has no \"", name, "\".");
    return otherwise;
}

constexpr Colour Glaring{1.0f, 0.0f, 1.0f, 1.0f};

}

const Colour& Look::Named(std::string_view colour)
{
    return Get(Values().Colours, colour, Glaring);
}

const Colour* Look::Find(std::string_view colour)
{
    return Search(Values().Colours, colour);
}

const IconTint& Look::Tint(std::string_view name)
{
    static const IconTint glaring{Glaring, Glaring};
    return Get(Values().Tints, name, glaring);
}

const Emblem& Look::Faction(std::string_view name)
{
    static const Emblem none{.Face = Glaring, .Light = Glaring, .Dark = Glaring};
    return Get(Values().Factions, name, none);
}

const Emblem& Look::Rarity(std::string_view name)
{
    static const Emblem none{.Face = Glaring, .Light = Glaring, .Dark = Glaring};
    return Get(Values().Rarities, name, none);
}

float Look::Seconds(std::string_view motion)
{
    static const float none = 0.0f;
    return Get(Values().Motion, motion, none);
}

glm::vec4 Look::Borders(std::string_view picture)
{
    const glm::vec4* sides = Search(Values().Borders, picture);
    return sides ? *sides : glm::vec4(0.0f);
}

}
