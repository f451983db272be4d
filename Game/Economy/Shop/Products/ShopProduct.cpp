/*
 * Connects a product sold for real money with what the store reports about it. `Init` copies the
 * store's title, description and price into the product, and the text getters read those copies.
 * Buying does not rely on the copies: it asks the purchaser again and then only passes the request
 * on.
 */
#include "Game/Economy/Shop/Products/ShopProduct.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Packages/Utilities/Text/TextParts.h"

namespace Vardun
{

ENGINE_TYPE(ShopProduct);
ENGINE_TYPE(ConsumableShopProduct);
ENGINE_TYPE(NonConsumableShopProduct);
ENGINE_TYPE(UnlockEntityShopProduct);
ENGINE_TYPE(ChestAndCurrencyShopProduct);
ENGINE_TYPE(PurchaserProducts);
ENGINE_TYPE(GameShopConfiguration);

std::string ShopProduct::ProductName() const
{
    const std::string name = GameProduct::ProductName();
    // The designers' name wins; the store's title serves only when that is empty.
    return name.empty() ? m_ActualProductName : name;
}

std::string ShopProduct::Description() const
{
    const std::string description = GameProduct::Description();
    return description.empty() ? m_ActualDescription : description;
}

std::string ShopProduct::PriceString() const
{
    return m_ProductType == Engine::ProductType::Subscription ? m_ProductPrice + "/ per week" : m_ProductPrice;
}

Engine::ProductDefinition ShopProduct::Definition() const
{
    // The base class name is used on purpose of the call's qualification: the store's own title,
    // kept as a fallback in `ProductName`, never flows back into the definition.
    return {.Id = m_ProductId, .Type = m_ProductType, .Title = GameProduct::ProductName(), .ListPrice = m_ListPrice};
}

bool ShopProduct::TryToPurchase(IPurchaser& purchaser) const
{
    if (!CheckOnSale(purchaser))
        return false;
    // True means the request was passed on, not that anything was paid or handed over.
    purchaser.BuyProduct(*this);
    return true;
}

bool ShopProduct::CheckOnSale(const IPurchaser& purchaser) const
{
    const Engine::StoreProduct* product = purchaser.GetProductInfo(ProductId());
    if (product && product->IsAvailable)
        return true;
    // Raises the failed event, so even this check has an effect that listeners see.
    PurchaseFailed("Product not Available");
    return false;
}

void ShopProduct::Init(const IPurchaser& purchaser) const
{
    const Engine::StoreProduct* product = purchaser.GetProductInfo(ProductId());
    m_IsAvailable = product && product->IsAvailable;
    if (m_IsAvailable)
    {
        m_ActualProductName = Orlamet::TrimParenthesisText(product->Title);
        m_ActualDescription = product->Description;
        m_ProductPrice = product->PriceText;
        m_Price = product->Price;
        m_Currency = product->Currency;
    }
    else
        SetNotAvaliable();
    // Raised in both cases, so views also refresh when a product is unavailable.
    OnProductDetailsRefreshed(*this);
}

void ShopProduct::SetNotAvaliable() const
{
    m_IsAvailable = false;
    m_ActualProductName = "Not avaliable";
    m_ProductPrice = "NaN";
}

void ShopItem::Setup(const ShopProduct& product, bool setIcon)
{
    ProductId = product.ProductId();
    ProductName = product.ProductName();
    ProductDescription = product.Description();
    ProductPrice = product.PriceString();
    // Without `setIcon` the item keeps the icon it had.
    if (setIcon)
        ProductIcon = product.Graphic();
    // The texts are set once here, while the pointer refers to the live product, which must
    // outlive the item.
    Product = &product;
}

}
