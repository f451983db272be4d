/*
 * Holds the saved key-value record in memory and writes it back on each change. Initialize
 * registers the storage with the persistence manager, and OnStart then loads the record. Reads are
 * answered from memory alone, while every SetValue goes through Set, which stores and saves in one
 * step.
 */
#include "Game/Core/Saving/GameStateDataService.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

void GameStateDataService::Initialize(Orlamet::IGameContext& context)
{
    auto* manager = context.ServiceLocator().Get<Orlamet::IPersistenceManager>();
    Orlamet::Guard::ThrowIfNull(manager);
    m_DataStorage->RegisterToManager(*manager);
}

void GameStateDataService::OnStart()
{
    // Replaces the whole record in memory, so a value set before this point would be lost from it.
    // When nothing can be loaded, the game starts with empty lists.
    m_StateData = m_DataStorage->TryLoadData().value_or(GameStateData());
    // Find gives an index into the keys that is then used on the values, so both lists must be
    // equally long. Three keys with two values are cut to two pairs.
    m_StateData.boolKeyValuePairLists.Repair();
    m_StateData.intKeyValuePairLists.Repair();
    m_StateData.stringKeyValuePairLists.Repair();
    m_StateData.floatKeyValuePairLists.Repair();
}

template <class T>
void GameStateDataService::Set(KeyValuePairLists<T>& values, std::string_view key, T value)
{
    values.TrySetValue(key, std::move(value));
    // The storage gets the whole record with all four lists, not just the value that changed.
    m_DataStorage->SaveData(m_StateData);
}

void GameStateDataService::SetValue(std::string_view key, bool value)
{
    Set(m_StateData.boolKeyValuePairLists, key, value);
}

void GameStateDataService::SetValue(std::string_view key, int value)
{
    Set(m_StateData.intKeyValuePairLists, key, value);
}

void GameStateDataService::SetValue(std::string_view key, std::string value)
{
    Set(m_StateData.stringKeyValuePairLists, key, std::move(value));
}

void GameStateDataService::SetValue(std::string_view key, float value)
{
    Set(m_StateData.floatKeyValuePairLists, key, value);
}

bool GameStateDataService::TryGetValue(std::string_view key, bool& value) const
{
    return m_StateData.boolKeyValuePairLists.TryGetValue(key, value);
}

bool GameStateDataService::TryGetValue(std::string_view key, int& value) const
{
    return m_StateData.intKeyValuePairLists.TryGetValue(key, value);
}

bool GameStateDataService::TryGetValue(std::string_view key, std::string& value) const
{
    return m_StateData.stringKeyValuePairLists.TryGetValue(key, value);
}

bool GameStateDataService::TryGetValue(std::string_view key, float& value) const
{
    return m_StateData.floatKeyValuePairLists.TryGetValue(key, value);
}

}

ENGINE_TYPE(Vardun::GameStateData);
