/*
 * Looks the store up on each call and keeps no result, falling back to a shared one.
 */
#include "Packages/Persistence/GameStore.h"

#include "Packages/Persistence/PlayerPrefsPersistenceService.h"

namespace Orlamet
{

IPersistentService& StoreOf(IGameContext& context)
{
    auto* store = context.ServiceLocator().Get<IPersistentService>();
    return store ? *store : PlayerPrefsPersistenceService::Shared();
}

}
