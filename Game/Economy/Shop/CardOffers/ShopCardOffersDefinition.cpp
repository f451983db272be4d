/*
 * Makes the manager that sells by this asset, which it refers to and which must outlive it.
 */
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersManager.h"

namespace Vardun
{

ENGINE_TYPE(ShopCardOffersDefinition);

std::unique_ptr<IShopCardOffersService> ShopCardOffersDefinition::GetService() const
{
    return std::make_unique<ShopCardOffersManager>(*this);
}

}
