/*
 * Fits the shared store flow to the game's own product list: it gives each product its ids for the
 * two stores and decides how a bought one is handed over. The two refusals only write an error to
 * the log.
 */
#include "Game/Economy/Shop/Store/StandardPurchaser.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

Engine::ProductDefinition StandardPurchaser::DefinitionOf(const ShopProduct& product) const
{
    Engine::ProductDefinition definition = product.Definition();
    const std::string& application = Engine::Platform::Current().Device->ApplicationId;
    // A product "gems" of application "a.b" is "gems" at GooglePlay and "a.b.gems" at
    // AppleAppStore.
    definition.StoreIds = {{"GooglePlay", definition.Id}, {"AppleAppStore", application + "." + definition.Id}};
    return definition;
}

void StandardPurchaser::ProcessBuy(const Engine::StorePurchase& purchase, Caller* caller, bool& isHandedOver)
{
    // With neither a caller nor a known product isHandedOver stays false, so Grant fails and the
    // purchase stays pending.
    if (caller)
        isHandedOver = caller->Complete(true); // it goes on inside this call, and hands the product over
    else if (const ShopProduct* product = GetProduct(purchase.ProductId))
        isHandedOver = product->ProcessPurchase();
}

void StandardPurchaser::RefuseNotInitialised()
{
    Orlamet::LogOf<StandardPurchaser>().Error("Trying to buy product when purchasing not initialised!");
}

void StandardPurchaser::RefuseNotAvailable(const ShopProduct&)
{
    Orlamet::LogOf<StandardPurchaser>().Error("Trying to buy product not found or is not available for purchase!");
}

}
