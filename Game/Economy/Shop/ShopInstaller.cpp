#include "Game/Economy/Shop/ShopInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/ShopProduct.h"
#include "Game/Economy/Shop/StandardPurchaser.h"
#include "Game/Economy/Shop/VardunShopDataService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(ShopInstaller);

StandardPurchaser& ShopInstaller::Purchaser()
{
    static StandardPurchaser s_Purchaser;
    return s_Purchaser;
}

void ShopInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(InAppProducts);
    context.DependencyManager().Register(&Purchaser());
    Install<VardunShopDataService>(context, *InAppProducts);
}

void ShopInstaller::Initialize(IVardunGameContext& context)
{
    m_InitializedProducts.clear();
    m_WaitingProducts.emplace();
    Purchaser().OnStoreInitialised.Add(this, &ShopInstaller::HandleStoreInitialised);
    Purchaser().InitializePurchasing();
    for (const ShopProduct* product : InAppProducts->Products)
        product->OnProductShowImpression.Add(this, &ShopInstaller::HandleProductShown);
    for (IInitializableContext* part : Initializables())
        part->Initialize(context);
}

void ShopInstaller::DeInitialize()
{
    Purchaser().OnStoreInitialised.Remove(this, &ShopInstaller::HandleStoreInitialised);
    for (const ShopProduct* product : InAppProducts->Products)
        product->OnProductShowImpression.Remove(this, &ShopInstaller::HandleProductShown);
    for (IInitializableContext* part : Initializables())
        part->DeInitialize();
}

std::vector<IInitializableContext*> ShopInstaller::Initializables() const
{
    std::vector<IInitializableContext*> parts;
    const auto add = [&](const Engine::Asset* asset) {
        if (auto* part = Orlamet::AnyObject(asset).As<IInitializableContext>())
            parts.push_back(part);
    };
    std::ranges::for_each(InAppProducts->Products, add);
    std::ranges::for_each(PurchaseActions, add);
    return parts;
}

void ShopInstaller::HandleProductShown(const GameProduct& shown)
{
    const auto& product = static_cast<const ShopProduct&>(shown);
    if (Purchaser().IsInitialized())
        return Init(product);
    product.SetNotAvaliable();
    if (m_WaitingProducts)
        m_WaitingProducts->push_back(&product);
}

void ShopInstaller::HandleStoreInitialised()
{
    if (!m_WaitingProducts || m_WaitingProducts->empty())
        return;
    const auto waiting = std::exchange(m_WaitingProducts, {});
    for (const ShopProduct* product : *waiting)
        Init(*product);
}

void ShopInstaller::Init(const ShopProduct& product)
{
    if (m_InitializedProducts.insert(product.ProductId()).second)
        product.Init(Purchaser());
}

}
