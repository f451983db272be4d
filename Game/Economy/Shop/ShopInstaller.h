#pragma once

#include <optional>
#include <set>

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class BuyAction;
class GameProduct;
class PurchaserProducts;
class ShopProduct;
class StandardPurchaser;

/// Opens the store, and asks it for the prices of products when the player sees them.
class ShopInstaller final : public ServiceInstaller, public IInitializableContext
{
public:
    /// The same for the whole process: a store opens only once.
    static StandardPurchaser& Purchaser();

    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    /// The shop opens without an action that is missing.
    void CheckFields() override { std::erase(PurchaseActions, nullptr); }
    void HandleProductShown(const GameProduct& product);
    void HandleStoreInitialised();
    /// Once a product.
    void Init(const ShopProduct& product);
    /// Products and actions that want the game context.
    std::vector<IInitializableContext*> Initializables() const;

    const PurchaserProducts* InAppProducts = nullptr;
    std::vector<const BuyAction*> PurchaseActions;

    std::set<std::string> m_InitializedProducts;
    std::optional<std::vector<const ShopProduct*>> m_WaitingProducts; // for the store to open for the first time

    BOOST_DESCRIBE_CLASS(ShopInstaller, (ServiceInstaller), (), (), (InAppProducts, PurchaseActions))
};

}
