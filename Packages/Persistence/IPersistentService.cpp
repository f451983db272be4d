/*
 * Gives a store its default awaited calls, which run the plain ones inside a coroutine, so an
 * exception of the store comes out through the task. It also copies unreadable texts to numbered
 * side keys.
 */
#include "Packages/Persistence/IPersistentService.h"

#include "Engine/Debug/Logger.h"

namespace Orlamet
{

void IPersistentService::KeepUnreadable(const std::string& key, const std::string& text)
{
    static const Engine::Logger& log = Engine::Logger::For("Persistence");
    if (text.empty())
        return;
    constexpr int MostCopies = 5; // the last one is replaced
    std::string aside;
    for (int number = 1; number <= MostCopies; number++)
    {
        aside = key + "_unreadable" + std::to_string(number);
        // Stops at the first free slot, or at one that already holds this very text, so a repeated
        // failure fills no second slot. With five other texts kept, the loop ends with slot 5
        // chosen.
        if (!HasKey(aside) || GetData(aside) == text)
            break;
    }
    try
    {
        SaveData(aside, text, PersistentDataDestination::Local);
        log.Error("The unreadable record was kept as ", aside);
    }
    catch (const std::exception& error)
    {
        log.Error("Cannot keep the unreadable record ", key, ": ", error.what());
    }
}

Engine::Task<std::string> IPersistentService::GetDataAsync(std::string key) const
{
    co_return GetData(key);
}

Engine::Task<> IPersistentService::SaveDataAsync(std::string key, std::string text,
                                                 PersistentDataDestination destination)
{
    SaveData(key, text, destination);
    co_return;
}

Engine::Task<> IPersistentService::DeleteAsync(std::string key)
{
    Delete(key);
    co_return;
}

}
