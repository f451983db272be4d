/*
 * Reduces a live map scene to plain cells and Things on which a Playthrough can run. For each
 * object it notes the part it plays, its guard, the cells it can be used from and the cells it
 * blocks until then. To find the blocked cells it really uses the object up and sees which solid
 * colliders go with it. The walk map is read last, so its obstacles are those that remain when
 * everything has been used.
 */
#include "MapGenerator/Check/MapModel.h"

#include <glm/geometric.hpp>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Paths/WalkMap.h"
#include "Engine/Physics2D/Collider.h"
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"
#include "Game/Map/Objects/Afterwards/ScriptedAfterBehaviours.h"
#include "Game/Map/Objects/Afterwards/UsedUpBehaviours.h"
#include "Game/Map/Objects/Behaviours/DungeonBehaviours.h"
#include "Game/Map/Objects/Behaviours/GateBehaviours.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"
#include "Game/Map/Objects/InteractableTrigger.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/World/VardunWorldMap.h"

namespace Generator
{

namespace
{

std::vector<glm::ivec2> CellsIn(Engine::Collider& collider)
{
    std::vector<glm::ivec2> cells;
    // A cell belongs to the collider if its centre lies inside; one that is merely grazed at the
    // edge doesn't count.
    for (const glm::ivec2 cell : Engine::CellBox::Covering(collider.Reach().Low, collider.Reach().High))
        if (collider.Holds(Engine::CentreOf(cell)))
            cells.push_back(cell);
    return cells;
}

std::vector<glm::ivec2> CellsInReachOf(Vardun::IMapInteractable& object)
{
    // A trigger is used from the cells its collider covers, other objects from the cells whose
    // centres lie within the interaction radius.
    if (dynamic_cast<Vardun::InteractableTrigger*>(&object))
        return CellsIn(*object.MonoObject().Owner().Get<Engine::Collider>());
    const glm::vec2 point = object.InteractionPoint();
    const float radius = object.InteractionRadius();
    std::vector<glm::ivec2> cells;
    for (const glm::ivec2 cell : Engine::CellBox::Covering(point - radius, point + radius))
        if (glm::distance(Engine::CentreOf(cell), point) <= radius)
            cells.push_back(cell);
    return cells;
}

int GuardOf(int id, const Vardun::MapInteractablesSettings& settings)
{
    // Stays -1 if no entry names a guard. If several entries with this id do, the last one wins,
    // buildings after chests after resources.
    int guard = -1;
    const auto lookIn = [&](const auto& entries) {
        for (const Vardun::BaseInteractableSettings& entry : entries)
            if (entry.Id == id && entry.Guard != -1)
                guard = entry.Guard;
    };
    lookIn(settings.Resources);
    lookIn(settings.Chests);
    lookIn(settings.Buildings);
    return guard;
}

Thing ThingOf(Vardun::IMapInteractable& object, int barrierId)
{
    Thing thing{.Id = object.Id(),
                .Name = object.Name(),
                .Counts = object.CountsAsMapProgress(),
                .UsedFrom = CellsInReachOf(object)};
    const Engine::SceneObject& parts = object.MonoObject().Owner();
    // The first match decides, so an object that has both a key and a gate behaviour counts as a
    // key. Only gates get a Price; with the others it stays 0, which lets them pass the key test
    // in Playthrough. Objects that match nothing stay Plain.
    if (const auto* key = parts.Get<Vardun::MapKeyPickupBehaviour>())
    {
        thing.Is = Thing::Part::Key;
        thing.KeyType = key->KeyType();
    }
    else if (const auto* gate = parts.Get<Vardun::MapGateBehaviour>())
    {
        thing.Is = Thing::Part::Gate;
        thing.KeyType = gate->GateType();
        thing.Price = gate->Price();
    }
    else if (thing.Id == barrierId || parts.Get<Vardun::PromotionGateBehaviour>())
        thing.Is = Thing::Part::Toll;
    else if (parts.Get<Vardun::ChangeMapBehaviour>() || parts.Get<Vardun::DungeonRewardForBattleFinished>() ||
             parts.Get<Vardun::ShowMainScreenInteractionFinishedBehaviour>())
        thing.Is = Thing::Part::Goal;
    return thing;
}

/// Tells the object what a load tells it after its use, and gives the cells of the colliders that go by that.
std::vector<glm::ivec2> UseUp(Vardun::IMapInteractable& object, std::vector<Engine::Collider*>& solids)
{
    Vardun::InteractableProgressData used(false);
    // Only behaviours that destroy the object are told, as the others have no bearing on which
    // cells come free.
    for (auto* target : object.MonoObject().Owner().GetAll<Vardun::IInteractableProgressTarget>())
        if (dynamic_cast<Vardun::DestroyObjectAfterBehaviour*>(target))
            target->LoadProgress(used, object);

    std::vector<glm::ivec2> freed;
    // A doomed collider leaves the shared list once its cells are noted, so a later object can't
    // claim it a second time.
    std::erase_if(solids, [&](Engine::Collider* solid) {
        if (solid->Owner().IsDoomedInScene())
            std::ranges::copy(CellsIn(*solid), std::back_inserter(freed));
        return solid->Owner().IsDoomedInScene();
    });
    return freed;
}

}

MapModel::MapModel(Engine::SceneObject& scene, const Vardun::MapInteractablesSettings& settings, int barrierId)
{
    const auto& world = *scene.GetBelow<Vardun::VardunWorldMap>();
    Origin = Engine::CellAt(world.Origin());
    std::vector<Engine::Collider*> solids = scene.GetAllBelow<Engine::Collider>();
    // Other layers don't stand in the way, so their colliders would give false blocked cells.
    std::erase_if(solids,
                  [](const Engine::Collider* solid) { return solid->Owner().Layer != Engine::Layers::Named("Solid"); });

    for (const Engine::Ref<Vardun::IMapInteractable>& object : world.Interactables().Interactables())
    {
        // ThingOf has to read the object before UseUp dooms parts of it. The reference holds only
        // for this round, as the next emplace_back may move the vector.
        Thing& thing = Things.emplace_back(ThingOf(*object, barrierId));
        thing.Guard = GuardOf(thing.Id, settings);
        thing.Blocks = UseUp(*object, solids);
    }
    // The doomed objects have to be gone before the walk map is read. Their cells are already in
    // Blocks, and Playthrough adds those to Obstacles; left in here, they would count twice and
    // never come free.
    Engine::Frames::Step(0.0);
    auto& walkMap = *scene.GetBelow<Engine::WalkMap>();
    Bounds = walkMap.Bounds();
    Obstacles = walkMap.Obstacles();
}

}
