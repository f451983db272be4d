#pragma once

#include <set>

#include "Game/Core/ServiceInstaller.h"

namespace Orlamet
{
class IInternetCheckService;
}

namespace Vardun
{

class BuyAction;
class ExchangeRateSettings;
class PurchaserProducts;
class ShopProduct;
class StandardPurchaser;
struct GameProductEventArgs;

/// Opens the store, again whenever the connection comes back, and asks it for the prices of products when the player
/// sees them.
class ShopInstaller final : public ServiceInstaller, public IInitializableContext, public Orlamet::IUpdateable
{
public:
    bool Debug = false; // of the purchaser

    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnUpdate() override;

    /// Writes the catalogue to the log, as the console of a store reads it.
    void ExportProducts();

private:
    /// The shop opens without an action that is missing.
    void CheckFields() override { std::erase(PurchaseActions, nullptr); }
    void HandleProductShown(const GameProductEventArgs& shown);
    void HandleStoreInitialised();
    void HandleConnection(Orlamet::IInternetCheckService& internet, bool isConnected);
    /// Once a product.
    void Init(const ShopProduct& product);

    const PurchaserProducts* InAppProducts = nullptr;
    std::vector<const BuyAction*> PurchaseActions; // those of products that the store does not sell
    const ExchangeRateSettings* ExchangeRates = nullptr;

    StandardPurchaser* m_Purchaser = nullptr;
    Orlamet::IInternetCheckService* m_InternetCheck = nullptr;
    std::set<std::string> m_InitializedProducts;
    std::vector<const ShopProduct*> m_WaitingProducts; // for the store to open

    BOOST_DESCRIBE_CLASS(ShopInstaller, (ServiceInstaller), (Debug, ExportProducts), (),
                         (InAppProducts, PurchaseActions, ExchangeRates))
};

}
