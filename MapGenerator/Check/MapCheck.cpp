/*
 * Opens a map's scene with its settings and lists what would keep it from being played through.
 * CheckMap runs four groups of checks that share one Faults: the settings entries against the
 * objects, the colliders, full playthroughs, and the necks that must not be bypassed. The first
 * two look at the live scene, the last two at a MapModel drawn from it. Building that model uses
 * up the scene's objects, so the order in CheckMap matters, and a scene can't be checked twice.
 */
#include "MapGenerator/Check/MapCheck.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Text/Format.h"
#include "Game/Map/Objects/InteractableTrigger.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/MapInstance.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "MapGenerator/Check/Playthrough.h"
#include "MapGenerator/Passes/Stock.h"

namespace Generator
{

namespace
{

using Settings = Vardun::MapInteractablesSettings;

struct Faults
{
    // Notes the line if the condition fails. The playthroughs check the same things for many
    // endings, so a line that is already there isn't added again.
    template <class... Args>
    void Unless(bool isSo, std::string_view pattern, const Args&... values)
    {
        if (isSo)
            return;
        if (const std::string line = Engine::Format(pattern, values...); std::ranges::count(Lines, line) == 0)
            Lines.push_back(line);
    }

    std::vector<std::string> Lines;
};

// Whether some entry in the list has this id.
template <class Entry>
bool Lists(const std::vector<Entry>& entries, int id)
{
    return std::ranges::count(entries, id, &Vardun::BaseInteractableSettings::Id) > 0;
}

void CheckEntries(const Vardun::MapInteractables& objects, const Settings& settings, Faults& faults)
{
    const auto check = [&](const auto& entries) {
        for (const Vardun::BaseInteractableSettings& entry : entries)
        {
            // Goes both ways: here from each entry to its object, further down from each object to
            // its entries. A Guard of -1 means unguarded; otherwise it must be the id of a battle
            // entry.
            faults.Unless(objects.Find(entry.Id), "The entry {0} has no object", entry.Id);
            faults.Unless(entry.Guard == -1 || Lists(settings.Battles, entry.Guard), "The guard of {0} is no battle",
                          entry.Id);
        }
    };
    check(settings.Battles);
    check(settings.Resources);
    check(settings.Chests);
    check(settings.Buildings);

    for (const Engine::Ref<Vardun::IMapInteractable>& object : objects.Interactables())
    {
        const int id = object->Id();
        const Engine::SceneObject& parts = object->MonoObject().Owner();
        // Find gives one object for an id, so of two objects that share an id at least one gets a
        // different object back and is reported.
        faults.Unless(id > 0 && objects.Find(id) == object.Get(), "{0} has no id of its own", object->Name());
        faults.Unless(!parts.Get<Vardun::IBattleBehaviour>() || Lists(settings.Battles, id), "{0} has no army",
                      object->Name());
        // A treasure may do without a resource or chest entry if it is also a battle, since its
        // army was asked for just above.
        const bool isTreasure = parts.Get<Vardun::ISettingsTarget<Vardun::ResourceInteractableSettings>>() ||
                                parts.Get<Vardun::ISettingsTarget<Vardun::ChestInteractableSettings>>();
        faults.Unless(!isTreasure || parts.Get<Vardun::IBattleBehaviour>() || Lists(settings.Resources, id) ||
                          Lists(settings.Chests, id),
                      "{0} has nothing in it", object->Name());
    }
}

void CheckColliders(const Vardun::VardunWorldMap& world, Faults& faults)
{
    // The layers that count for a tap.
    const std::uint32_t tapped = Engine::Layers::Mask("Building") | Engine::Layers::Mask("Map");
    for (const Engine::Ref<Vardun::IMapInteractable>& object : world.Interactables().Interactables())
    {
        auto& box = *object->MonoObject().Owner().Get<Engine::Collider>();
        if (!dynamic_cast<Vardun::InteractableTrigger*>(object.Get()))
        {
            // An object that is no InteractableTrigger is tried with a tap at the middle of its
            // collider's reach: the frontmost collider there must be its own.
            const glm::vec2 middle = (box.Reach().Low + box.Reach().High) / 2.0f;
            faults.Unless(Engine::Collider::FrontAt(middle, tapped) == &box, "A tap on {0} hits something else",
                          object->Name());
            continue;
        }
        // A trigger must keep clear of every other collider.
        for (Engine::Collider* other : Engine::Collider::All())
            faults.Unless(other == &box || !box.Touches(*other), "{0} touches {1}", object->Name(),
                          other->Owner().Path());
    }
    // The player's own colliders, on the player or below, naturally hold the origin and are left
    // out.
    for (Engine::Collider* trigger : Engine::Collider::All())
        faults.Unless(!trigger->IsTrigger() || !trigger->Holds(world.Origin()) ||
                          trigger->Owner().IsBelow(world.Player()) || &trigger->Owner() == &world.Player(),
                      "The origin lies in a trigger of {0}", trigger->Owner().Name);
}

void CheckPlay(const MapModel& map, Faults& faults)
{
    // Played once without paying tolls and once with. A paying player must get to use everything
    // in every ending; one who doesn't pay may miss things, but not the goal nor anything that
    // counts as progress.
    for (const bool pays : {false, true})
        for (const Playthrough& end : Playthrough::AllOf(map, pays))
        {
            faults.Unless(!end.HasKeysLeft(), "A key is left over");
            for (const Thing& thing : map.Things)
                if (pays)
                    faults.Unless(end.HasUsed(thing), "{0} cannot always be reached", thing.Name);
                else
                    faults.Unless(end.HasUsed(thing) || (!thing.Counts && thing.Is != Thing::Part::Goal),
                                  "{0} counts, but cannot always be reached without paying", thing.Name);
        }
}

bool IsComplete(const MapModel& map, const Playthrough& end)
{
    // Puts the ending into the game's own state and lets MapInstance work out the progress, so the
    // check follows the same rule as the game. What counts but wasn't used is listed as still
    // active.
    const auto state = std::make_shared<Vardun::MapData>();
    for (const Thing& thing : map.Things)
        if (thing.Counts)
        {
            state->ProgresInteractablesCount++;
            if (!end.HasUsed(thing))
                state->ActiveInteractables.push_back(thing.Id);
        }
    return Vardun::MapInstance{.Data = state}.Progress() >= 1.0f;
}

/// Progress gates, and the battles whose entries say so.
void CheckNecks(const MapModel& map, const Settings& settings, Faults& faults)
{
    std::set<int> necks;
    float strongest = 0.0f;
    for (const Vardun::BattleInteractableSettings& battle : settings.Battles)
        if (battle.Description == StoryNeckNote)
        {
            necks.insert(battle.Id);
            // The modificator stands in for a power that isn't set. Each neck is compared with the
            // one listed just before it, not with the strongest so far: with 10, 30, 20, 25 only
            // the 20 is reported. The order is that of the settings.
            const float power = battle.Power > 0.0f ? battle.Power : battle.DifficultyModificator;
            faults.Unless(power >= std::exchange(strongest, power), "Battle {0} is weaker than the neck before it",
                          battle.Id);
        }

    const auto goal = std::ranges::find(map.Things, Thing::Part::Goal, &Thing::Is);
    faults.Unless(std::ranges::count(map.Things, Thing::Part::Goal, &Thing::Is) == 1,
                  "It needs one portal, exit or boss");
    for (const Thing& neck : map.Things)
    {
        const bool isGate = neck.Is == Thing::Part::Gate && neck.KeyType == Vardun::GateKeyType::Progress;
        // Without a goal there is nothing to get round, and its absence has been reported above.
        if (goal != map.Things.end() && (isGate || necks.contains(neck.Id)))
            for (const Playthrough& end : Playthrough::AllOf(map, true, &neck))
            {
                // These endings leave the neck unused, though all tolls are paid. If one still
                // gets to the goal or to full progress, the neck can be skipped.
                faults.Unless(!end.HasUsed(*goal), "There is a way round {0}", neck.Name);
                faults.Unless(!IsComplete(map, end), "The map is complete without {0}", neck.Name);
            }
    }
}

}

Engine::SceneObject& OpenMap(const std::string& sceneName, const Settings& settings)
{
    const Engine::SceneObject* file = Engine::Content::SceneTemplate(sceneName);
    // Tested before the present scene is replaced, so a wrong name leaves that scene alone.
    if (!file || !file->GetBelow<Vardun::VardunWorldMap>())
        throw std::runtime_error("The scene " + sceneName + " is no map");
    Engine::Scenes::ReplaceByEmpty(sceneName);
    Engine::SceneObject& scene = Engine::MakeCopy(*file);
    // The objects get a copy of the settings, so they don't depend on how long the caller keeps
    // his.
    scene.GetBelow<Vardun::MapInteractables>()->OverrideSettings(std::make_shared<Settings>(settings));
    return scene;
}

std::vector<std::string> CheckMap(Engine::SceneObject& scene, const Settings& settings, int barrierId)
{
    Faults faults;
    const auto& world = *scene.GetBelow<Vardun::VardunWorldMap>();
    CheckEntries(world.Interactables(), settings, faults);
    CheckColliders(world, faults);
    // From here on the objects are used up; checks that need them whole belong above.
    const MapModel map(scene, settings, barrierId);
    CheckPlay(map, faults);
    CheckNecks(map, settings, faults);
    return faults.Lines;
}

}
