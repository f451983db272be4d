/*
 * Makes a new offers service at every call and gives it to the caller, who owns it.
 */
#include "Game/Economy/Shop/ShopCardOffersDefinition.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/ShopCardOffersService.h"

namespace Vardun
{

ENGINE_TYPE(ShopCardOffersDefinition);

std::unique_ptr<IShopCardOffersService> ShopCardOffersDefinition::GetService() const
{
    return std::make_unique<ShopCardOffersManager>();
}

}
