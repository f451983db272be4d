#pragma once

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Cards on sale that change after a while. There is one for the shop, and one by its name for each shop of an event.
class IShopCardOffersService : public virtual Orlamet::IService
{
public:
    /// So many offers are new.
    Engine::Event<int> OnOffersRefreshed;

    /// Opens the sale as soon as the player may take part. True once it is open.
    virtual bool TryToInit() = 0;
};

/// There are no cards to sell yet.
class ShopCardOffersManager final : public IShopCardOffersService
{
public:
    bool TryToInit() override { return false; }
};

}
