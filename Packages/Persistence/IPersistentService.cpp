#include "Packages/Persistence/IPersistentService.h"

namespace Orlamet
{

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
