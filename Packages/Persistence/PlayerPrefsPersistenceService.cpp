/*
 * Passes calls straight to the engine's preferences, with no cache between.
 */
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"

#include "Engine/Storage/Preferences.h"

namespace Orlamet
{

PlayerPrefsPersistenceService& PlayerPrefsPersistenceService::Shared()
{
    // Made at the first call; the language guarantees that this happens once, even with several
    // threads.
    static PlayerPrefsPersistenceService store;
    return store;
}

bool PlayerPrefsPersistenceService::HasKey(std::string_view key) const
{
    return Engine::Preferences::Has(key);
}

std::string PlayerPrefsPersistenceService::GetData(std::string_view key) const
{
    return Engine::Preferences::GetText(key);
}

void PlayerPrefsPersistenceService::SaveData(std::string_view key, std::string_view text,
                                             PersistentDataDestination destination)
{
    // The destination is not used: a record meant for Online stays on the device, too.
    Engine::Preferences::SetText(key, text);
}

void PlayerPrefsPersistenceService::Delete(std::string_view key)
{
    Engine::Preferences::Delete(key);
}

}
