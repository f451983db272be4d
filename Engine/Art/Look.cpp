/*
 * Loads the game's colours, tints, emblems, durations and borders from Art/Look.json and looks
 * them up by name. Values reads the file at the first lookup and keeps the result, so later
 * changes to the file have no effect. Most lookups go through Get, which warns and gives a
 * fallback for an unknown name; Find and Borders use Search and stay silent.
 */
#include "Engine/Art/Look.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

const Logger& LookLog = Logger::For("Look");

// Text that is no colour is logged and becomes white, so one bad entry does not stop the rest.
Colour ReadColour(const JsonValue& value)
{
    const std::optional<Colour> colour = Colour::FromHex(value.Text());
    if (!colour)
        LookLog.Error("No colour: ", value.Text());
    return colour.value_or(Colour::White);
}

/// None where the list is shorter.
const JsonValue& At(const JsonValue& list, std::size_t index)
{
    static const JsonValue none;
    return index < list.Items().size() ? list.Items()[index] : none;
}

// With std::less<> a string_view can be looked up without making a string of it.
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
        // The error ends here, so a broken file leaves the game running on the fallbacks of the
        // lookups.
        try
        {
            Read(Json::Parse(ContentFolder().ReadText("Art/Look.json").value_or(""), JsonComments::Allowed));
        }
        catch (const JsonError& error)
        {
            LookLog.Error("Art/Look.json: ", error.what());
        }
    }

    void Read(const JsonValue& look)
    {
        for (const auto& [name, colour] : look["colours"].All())
            Colours[name] = ReadColour(colour);
        for (const auto& [name, tint] : look["iconTints"].All())
            Tints[name] = {ReadColour(At(tint, 0)), ReadColour(At(tint, 1))};
        // Comes after the colours, because an emblem's face is also stored as a colour under its
        // name and replaces one that is there. Rarities replace factions in the same way.
        ReadEmblems(look["factions"], Factions);
        ReadEmblems(look["rarities"], Rarities);
        for (const auto& [name, seconds] : look["motion"].All())
            Motion[name] = static_cast<float>(seconds.Number());
        // The second and fourth sides change places: [1, 2, 3, 4] becomes (1, 4, 3, 2).
        for (const auto& [name, sides] : look["borders"].All())
            Borders[name] =
                glm::vec4(At(sides, 0).Number(), At(sides, 3).Number(), At(sides, 2).Number(), At(sides, 1).Number());
    }

    void ReadEmblems(const JsonValue& from, Names<Emblem>& to)
    {
        for (const auto& [name, emblem] : from.All())
        {
            const Colour face = ReadColour(emblem["colour"]);
            // A shade that is not given is the face's own colour.
            const JsonValue* light = emblem.Find("light");
            const JsonValue* dark = emblem.Find("dark");
            to[name] = {.Face = face,
                        .Light = light ? ReadColour(*light) : face,
                        .Dark = dark ? ReadColour(*dark) : face,
                        .Ending = emblem["ending"].Text(),
                        .Icon = emblem["icon"].Text(),
                        .Arena = emblem["arena"].Text()};
            Colours[name] = face;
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

// Gives a reference, so `otherwise` has to outlive the call; the callers pass statics or a
// constant.
template <typename Value>
const Value& Get(const Names<Value>& names, std::string_view name, const Value& otherwise)
{
    if (const Value* value = Search(names, name))
        return *value;
    // Warns once for a name, not in each frame. There is one set per type of value, so factions
    // and rarities share theirs.
    static std::set<std::string, std::less<>> s_Told;
    if (s_Told.emplace(name).second)
        LookLog.Warn("The look has no \"", name, "\".");
    return otherwise;
}

// Magenta, which shows on the screen where a name is missing.
constexpr Colour Glaring{1.0f, 0.0f, 1.0f, 1.0f};

}

const Colour& Look::Named(std::string_view colour)
{
    return Get(Values().Colours, colour, Glaring);
}

const Colour* Look::Find(std::string_view colour)
{
    // The pointer stays valid, as the tables are not changed after loading. Null when there is no
    // such colour.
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
    // A picture without an entry is no mistake here: it has borders of zero.
    const glm::vec4* sides = Search(Values().Borders, picture);
    return sides ? *sides : glm::vec4(0.0f);
}

}
