/*
 * Holds the register of a map's interactable objects and carries settings, guards and saved
 * progress to them. Created fills the register, and the later steps of a load walk it or search it
 * by id. Forget takes an object out when it is destroyed and passes the news on. DeInitialize
 * undoes the event hooks and then closes down the components of the objects that Initialize has
 * noted.
 */
#include "Game/Map/World/MapInteractables.h"

#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/MapData.h"
#include "Game/Map/World/InteractablesHelper.h"

namespace Vardun
{

ENGINE_TYPE(MapInteractables);

void MapInteractables::Created()
{
    for (IMapInteractable* object : Owner().GetAllBelow<IMapInteractable>(Engine::Search::All))
    {
        m_Interactables.emplace_back(object);
        object->OnDestroyed.Add(this, &MapInteractables::Forget);
        // Portals are told by their behaviour, not by the settings. Their ids stay in the set
        // after the object is destroyed, so GetObjectType still answers Portal for them.
        if (object->MonoObject().Owner().Get<IPortalBehaviour>())
            m_Portals.insert(object->Id());
    }
}

void MapInteractables::Forget(IMapInteractable& destroyed)
{
    // Entries whose object is already gone are swept out too, since Initialize and LoadProgress
    // use each entry without a null check. The event follows the removal, so a listener that walks
    // the list no longer meets the object.
    std::erase_if(m_Interactables, [&](const auto& object) { return !object || object == &destroyed; });
    OnInteractableDestroyed(destroyed);
}

IMapInteractable* MapInteractables::Find(int id) const
{
    const auto found =
        std::ranges::find_if(m_Interactables, [id](const auto& object) { return object && object->Id() == id; });
    return found == m_Interactables.end() ? nullptr : found->Get();
}

MapInetractableType MapInteractables::GetObjectType(int id) const
{
    if (m_Portals.contains(id))
        return MapInetractableType::Portal;
    return m_Settings ? m_Settings->GetInteractableType(id) : MapInetractableType::Other;
}

std::optional<InteractableBuildingType> MapInteractables::GetBuildingType(int id) const
{
    return m_Settings ? m_Settings->GetBuildingType(id) : std::nullopt;
}

void MapInteractables::OverrideSettings(std::shared_ptr<const MapInteractablesSettings> settings)
{
    m_Settings = std::move(settings);
    // Entries whose id no object here carries are skipped. Guards are added after the settings,
    // because loading those also sets the object up anew.
    const auto load = [this](const auto& entries) {
        for (const auto& entry : entries)
            if (IMapInteractable* object = Find(entry.Id))
            {
                InteractablesHelper::LoadSettingsForObject(*object, entry);
                AddGuardOf(entry);
            }
    };
    load(m_Settings->Battles);
    load(m_Settings->Resources);
    load(m_Settings->Chests);
    load(m_Settings->Buildings);
}

void MapInteractables::AddGuardOf(const BaseInteractableSettings& entry) const
{
    // An entry with -1 has no guard, and a guard id that is not found is passed over as well. The
    // guarded object itself needs no check, as OverrideSettings has found it just before the call.
    IMapInteractable* guard = entry.Guard == -1 ? nullptr : Find(entry.Guard);
    if (!guard)
        return;
    for (auto* guarded : Find(entry.Id)->MonoObject().Owner().GetAll<GuardableBaseInteractionBehaviour>())
        guarded->AddGuard(guard->MonoObject().Owner());
}

void MapInteractables::Initialize(IVardunGameContext& context)
{
    for (const Engine::Ref<IMapInteractable>& object : m_Interactables)
    {
        // The owner is noted even if the object itself takes no context, because DeInitialize
        // addresses all components on it that do.
        m_Initialized.emplace_back(&object->MonoObject().Owner());
        if (auto* initializable = dynamic_cast<IInitializableContext*>(object.Get()))
            initializable->Initialize(context);
    }
}

void MapInteractables::LoadProgress(const MapData& state)
{
    for (const Engine::Ref<IMapInteractable>& object : m_Interactables)
    {
        auto targets = object->MonoObject().Owner().GetAll<IInteractableProgressTarget>();
        // The highest priority comes first, and targets of equal priority keep the order in which
        // GetAll gave them.
        std::ranges::stable_sort(targets, std::greater(), &IInteractableProgressTarget::ProcessPriority);
        InteractableProgressData progress(state.IsActive(object->Id()));
        for (IInteractableProgressTarget* target : targets)
            target->LoadProgress(progress, *object);
    }
}

void MapInteractables::DeInitialize()
{
    // The hooks go first, so an object destroyed during the closing down below no longer changes
    // the list through Forget.
    for (const Engine::Ref<IMapInteractable>& object : m_Interactables)
        if (object)
            object->OnDestroyed.Remove(this, &MapInteractables::Forget);
    // The exchange empties the member before the calls, so a second DeInitialize finds nothing
    // left to close down.
    for (const Engine::Ref<Engine::SceneObject>& object : std::exchange(m_Initialized, {}))
        if (object)
            std::ranges::for_each(object->GetAll<IInitializableContext>(), &IInitializableContext::DeInitialize);
}

}
