/*
 * Ties StoreClient to the life of the game context: Initialize joins it to the services,
 * DeInitialize closes the store. Opening the store is a separate step, InitializePurchasing.
 */
#pragma once

#include "Game/Economy/Shop/Store/StoreClient.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// The purchaser of the game.
class StandardPurchaser final : public StoreClient, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    explicit StandardPurchaser(std::vector<const ShopProduct*> products) : m_Products(std::move(products)) {}

    void Initialize(Orlamet::IGameContext& context) override { Join(context); }
    // The base destructor calls CloseStore again; by then m_Store is null, so the store is not
    // closed twice.
    void DeInitialize() override { CloseStore(); }

    const std::vector<const ShopProduct*>& Products() const override { return m_Products; }

private:
    Engine::ProductDefinition DefinitionOf(const ShopProduct& product) const override;
    void ProcessBuy(const Engine::StorePurchase& purchase, Caller* caller, bool& isHandedOver) override;
    void RefuseNotInitialised() override;
    void RefuseNotAvailable(const ShopProduct& product) override;

    // The products are not owned and must outlive the purchaser.
    const std::vector<const ShopProduct*> m_Products;
};

}
