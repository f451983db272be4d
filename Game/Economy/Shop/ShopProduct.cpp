/*
 * Copies title and price from the store into the product, or marks it unavailable when the store
 * returns nothing for its id.
 */
#include "Game/Economy/Shop/ShopProduct.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/StandardPurchaser.h"

namespace Vardun
{

ENGINE_TYPE(BuyAction);
ENGINE_TYPE(GameProduct);
ENGINE_TYPE(ShopProduct);
ENGINE_TYPE(PurchaserProducts);

std::string ShopProduct::ProductName() const
{
    const std::string name = GameProduct::ProductName();
    return name.empty() ? m_ActualProductName : name;
}

void ShopProduct::Init(const IPurchaser& purchaser) const
{
    const StoreProduct* product = purchaser.GetProductInfo(ProductId());
    if (!product)
        return SetNotAvaliable();
    m_IsAvailable = true;
    m_ActualProductName = product->Title;
    m_ProductPrice = product->Price;
}

void ShopProduct::SetNotAvaliable() const
{
    // Replaces what an earlier answer left. A name given by designers still shows, because
    // ProductName prefers it.
    m_IsAvailable = false;
    m_ActualProductName = "Not avaliable";
    m_ProductPrice = "NaN";
}

}
