/*
 * Turns a map's interactable settings into text, one line for each entry. SettingsText fills the
 * outer frame and hands each of the four lists to ListOf, which calls the LineOf overload for its
 * element type. Each overload chains calls on an EntryText, which collects members in call order
 * and joins them at the end. Numbers at their usual value, empty words and null links are left
 * out, so whoever reads the text has to assume the same defaults.
 */
#include "MapGenerator/Export/SettingsText.h"

#include "Engine/Text/Format.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "MapGenerator/Export/SceneText.h"

namespace Generator
{

namespace
{

/// The members of one entry; what has its default is left out.
class EntryText
{
public:
    // Guard is left out at -1, so a guard of 0 is written; Id and Region are left out at 0.
    explicit EntryText(const Vardun::BaseInteractableSettings& entry)
    {
        Number("id", entry.Id).Number("region", entry.Region).Number("guard", entry.Guard, -1);
    }

    // The value goes in as it is, so it must already be valid JSON: a number, a quoted text or a
    // whole array.
    EntryText& Raw(std::string_view name, std::string_view value)
    {
        m_Members.push_back(Engine::Format("\"{0}\": {1}", name, value));
        return *this;
    }
    template <class T>
    EntryText& Number(std::string_view name, T value, T usual = 0)
    {
        // The invariant culture keeps the decimal separator a point on every machine, as JSON
        // needs.
        return value == usual ? *this : Raw(name, Engine::NumberText(value, "0.###", Engine::Culture::Invariant()));
    }
    EntryText& Words(std::string_view name, std::string_view text)
    {
        return text.empty() ? *this : Raw(name, Quoted(text));
    }
    EntryText& Link(std::string_view name, const Engine::Asset* asset)
    {
        return asset ? Words(name, asset->Path()) : *this;
    }

    std::string Text() const { return "{" + Joined(m_Members, ", ") + "}"; }

private:
    std::vector<std::string> m_Members;
};

std::string LineOf(const Vardun::BattleInteractableSettings& battle)
{
    std::vector<std::string> units;
    for (const Vardun::UnitSetup& unit : battle.UnitSetup)
        units.push_back(Engine::Format("[{0}, {1}, {2}]", Quoted(unit.Unit->Path()), unit.Level, unit.SlotCount));
    // The usual difficultyModificator is 1, not 0, so a 0 is written. The units go through Raw and
    // therefore appear even when there are none, as "[]".
    return EntryText(battle)
        .Number("power", battle.Power)
        .Number("difficultyModificator", battle.DifficultyModificator, 1.0f)
        .Words("description", battle.Description)
        .Link("hero", battle.Hero)
        .Number("heroLevel", battle.HeroLevel)
        .Link("archetype", battle.Archetype)
        .Raw("unitSetup", "[" + Joined(units, ", ") + "]")
        .Text();
}

std::string LineOf(const Vardun::ResourceInteractableSettings& resource)
{
    return EntryText(resource)
        .Link("Type", resource.Type)
        .Number("resourceId", resource.ResourceId)
        .Number("value", resource.Value)
        .Text();
}

std::string LineOf(const Vardun::ChestInteractableSettings& chest)
{
    return EntryText(chest).Link("chest", chest.Chest).Text();
}

std::string LineOf(const Vardun::BuildingInteractableSettings& building)
{
    return EntryText(building).Words("buildingType", Engine::Format("{0}", building.BuildingType)).Text();
}

template <class T>
std::string ListOf(const std::vector<T>& entries)
{
    std::vector<std::string> lines;
    // The entry types belong to another namespace, so a LineOf for a new type must be declared
    // above this template to be found.
    for (const T& entry : entries)
        lines.push_back(LineOf(entry));
    return lines.empty() ? "[]" : "[\n        " + Joined(lines, ",\n        ") + "\n    ]";
}

}

std::string SettingsText(const Vardun::MapInteractablesSettings& settings, const std::string& scene)
{
    const bool isDynamic = dynamic_cast<const Vardun::DynamicMapInteractableSettings*>(&settings);
    // Doubled braces come out as single ones; {0} to {5} are the arguments in order.
    return Engine::Format(R"(// Written by "./generate {0}". Change its setup, not this file.
{{
    "type": "{1}",
    "battles": {2},
    "resources": {3},
    "chests": {4},
    "buildings": {5}
}}
)",
                          scene, isDynamic ? "DynamicMapInteractableSettings" : "MapInteractablesSettings",
                          ListOf(settings.Battles), ListOf(settings.Resources), ListOf(settings.Chests),
                          ListOf(settings.Buildings));
}

}
