#pragma once

#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Services/IGameContext.h"

namespace Orlamet
{

/// The store of the running game; the device's preferences when it has none.
IPersistentService& StoreOf(IGameContext& context);

}
