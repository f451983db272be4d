/*
 * Routes loads and saves to the definition that is kept under an object's key. Calls for one
 * object ask it for its key again each time, so the key must stay the same after registration, and
 * an unregistered object makes them throw. Calls for all objects walk the whole map instead.
 */
#include "Packages/Persistence/PersistenceManager.h"

#include "Engine/Tasks/Waits.h"
#include "Packages/Logging/ClassName.h"

namespace Orlamet
{

void PersistenceManager::Add(const IPersistentObject& object,
                             std::unique_ptr<PersistentObjectDefinitionBase> definition)
{
    const std::string key = object.Key();
    // Two objects under one key would overwrite each other's record, so the second is refused and
    // the first stays registered.
    if (m_PersistentObjects.contains(key))
        throw std::invalid_argument(key + " is alreadyRegistered for object " + ClassName(typeid(object)));
    m_PersistentObjects[key] = std::move(definition);
}

PersistentObjectDefinitionBase& PersistenceManager::Find(const IPersistentObject& object,
                                                         std::string_view attempt) const
{
    const std::string key = object.Key();
    const auto found = m_PersistentObjects.find(key);
    if (found == m_PersistentObjects.end())
        throw std::invalid_argument(key + " trying to " + std::string(attempt) + " not correctly registered object " +
                                    ClassName(typeid(object)));
    return *found->second;
}

bool PersistenceManager::IsLoaded(const IPersistentObject& object) const
{
    return Find(object, "load").IsLoaded();
}

void PersistenceManager::Load(const IPersistentObject& object)
{
    Find(object, "load").Load();
}

void PersistenceManager::Save(const IPersistentObject& object)
{
    Find(object, "save").Save();
}

Engine::Task<> PersistenceManager::LoadAsync(const IPersistentObject& object)
{
    co_await Find(object, "load").LoadAsync();
}

Engine::Task<> PersistenceManager::SaveAsync(const IPersistentObject& object)
{
    co_await Find(object, "save").SaveAsync();
}

void PersistenceManager::SaveAll()
{
    // PrepareToSave is more than a question: for an object that never loaded, it may store the
    // existing record again and answer false. Saving a single object skips it.
    for (const auto& [key, definition] : m_PersistentObjects)
        if (definition->PrepareToSave())
            definition->Save();
}

Engine::Task<> PersistenceManager::SaveAllAsync()
{
    std::vector<Engine::Task<>> saves;
    for (const auto& [key, definition] : m_PersistentObjects)
        if (definition->PrepareToSave())
            saves.push_back(definition->SaveAsync());
    co_await Engine::All(std::move(saves));
}

void PersistenceManager::LoadAll()
{
    for (const auto& [key, definition] : m_PersistentObjects)
        definition->Load();
}

Engine::Task<> PersistenceManager::LoadAllAsync()
{
    // The tasks are gathered and awaited together, not one after the other.
    std::vector<Engine::Task<>> loads;
    for (const auto& [key, definition] : m_PersistentObjects)
        loads.push_back(definition->LoadAsync());
    co_await Engine::All(std::move(loads));
}

}
