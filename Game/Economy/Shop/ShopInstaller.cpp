/*
 * Products get their price once they have been shown and the store is open. A product shown
 * earlier is marked unavailable and waits in a list, which is worked off when the store reports
 * that it has opened. RegisterServices has to run first, since it sets the purchaser that
 * Initialize and OnUpdate use.
 */
#include "Game/Economy/Shop/ShopInstaller.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/ExchangeRateSettings.h"
#include "Game/Economy/Shop/Store/InitializableParts.h"
#include "Game/Economy/Shop/Store/ShopProductsCSVExporter.h"
#include "Game/Economy/Shop/Store/StandardPurchaser.h"
#include "Game/Economy/Shop/Store/VardunShopDataService.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Web/IInternetCheckService.h"

namespace Vardun
{

ENGINE_TYPE(ShopInstaller);

void ShopInstaller::RegisterServices(IVardunGameContext& context)
{
    // Checked here because the catalogue is dereferenced in the next two steps.
    Orlamet::Guard::ThrowIfNull(InAppProducts);
    m_Purchaser = &Install<StandardPurchaser>(context, InAppProducts->Products);
    Install<VardunShopDataService>(context, *InAppProducts, ExchangeRates);
}

void ShopInstaller::Initialize(IVardunGameContext& context)
{
    // Listens before asking the store to open, so that an answer given during that call is not
    // missed.
    m_Purchaser->OnStoreInitialised.Add(this, &ShopInstaller::HandleStoreInitialised);
    m_Purchaser->InitializePurchasing();
    Require(context.ServiceLocator(), m_InternetCheck);
    m_InternetCheck->OnConnectionStatusChanged.Add(this, &ShopInstaller::HandleConnection);
    for (const ShopProduct* product : InAppProducts->Products)
        product->OnProductShowImpression.Add(this, &ShopInstaller::HandleProductShown);
    for (IInitializableContext* part : InitializableParts(InAppProducts->Products, PurchaseActions))
        part->Initialize(context);
}

// The connection check lies in a scene that may be gone by now; what listens to it falls silent with this component.
void ShopInstaller::DeInitialize()
{
    m_Purchaser->OnStoreInitialised.Remove(this, &ShopInstaller::HandleStoreInitialised);
    for (const ShopProduct* product : InAppProducts->Products)
        product->OnProductShowImpression.Remove(this, &ShopInstaller::HandleProductShown);
    for (IInitializableContext* part : InitializableParts(InAppProducts->Products, PurchaseActions))
        part->DeInitialize();
}

void ShopInstaller::OnUpdate()
{
    // Copied at each update, so a switch flipped while the game runs takes effect.
    m_Purchaser->Debug = Debug;
}

void ShopInstaller::ExportProducts()
{
    Engine::Logger::Plain().Info(ShopProductsCSVExporter::CreateCsv(InAppProducts->Products));
}

void ShopInstaller::HandleProductShown(const GameProductEventArgs& shown)
{
    // The cast is to a reference: any other kind of product throws std::bad_cast.
    const auto& product = dynamic_cast<const ShopProduct&>(*shown.Product);
    if (m_Purchaser->IsInitialized())
        return Init(product);
    product.SetNotAvaliable();
    // A product shown several times while the store is closed still waits only once.
    Orlamet::AddUnique(m_WaitingProducts, &product);
}

void ShopInstaller::HandleStoreInitialised()
{
    // The member is emptied before the loop starts, so the loop runs over a list of its own and a
    // later opening does not repeat these products.
    for (const ShopProduct* product : std::exchange(m_WaitingProducts, {}))
        Init(*product);
}

void ShopInstaller::HandleConnection(Orlamet::IInternetCheckService&, bool isConnected)
{
    if (isConnected)
        m_Purchaser->InitializePurchasing();
}

void ShopInstaller::Init(const ShopProduct& product)
{
    // The insert succeeds only for an id not seen before. The id is noted before the store is
    // asked, so showing the product again asks nothing.
    if (m_InitializedProducts.insert(product.ProductId()).second)
        product.Init(*m_Purchaser);
}

}
