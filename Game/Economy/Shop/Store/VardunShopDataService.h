/*
 * Joins the purchase record to persistence and to the life of the game context. Initialize
 * registers it with the manager, OnStart loads it and begins to listen to the products, and
 * DeInitialize stops listening and drops the rate requests still under way.
 */
#pragma once

#include "Engine/Tasks/TaskScope.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class ExchangeRateSettings;
class PurchaserProducts;
class ShopProduct;
struct GameProductEventArgs;

class VardunShopDataService final : public IVardunShopDataService,
                                    public Orlamet::PersistentObjectBase<ShopData>,
                                    public Orlamet::IInitializable<Orlamet::IGameContext>,
                                    public Orlamet::IStarteable
{
public:
    /// Without settings there are no rates.
    VardunShopDataService(const PurchaserProducts& inAppProducts, const ExchangeRateSettings* rates)
        : m_InAppProducts(inAppProducts), m_Rates(rates)
    {
    }

    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override;
    void OnStart() override;

    const ShopData& Data() const override { return m_Data; }
    // Gives -1 when there are no settings or they know no rate for the currency, so callers must
    // test for a value above zero.
    Engine::Task<Engine::Decimal> GetPriceRate(std::string currency) override;

    std::string Key() const override { return "Purchase_Details"; }
    void OnLoadSuccessful(ShopData data) override { m_Data = data; }
    // Without a usable record, counting starts from an empty one.
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<ShopData> OnSave() override { return m_Data; }

private:
    void HandleProductBought(const GameProductEventArgs& bought);
    Engine::Task<> RecordValue(const ShopProduct& product);

    // Held by reference, so the products must outlive this service.
    const PurchaserProducts& m_InAppProducts;
    const ExchangeRateSettings* m_Rates;
    ShopData m_Data;
    Engine::TaskScope m_Requests;
};

}
