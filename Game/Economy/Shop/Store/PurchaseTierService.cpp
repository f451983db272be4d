/*
 * Turns purchases and declined offers into points, and points into a tier. A completed purchase
 * starts a task that waits for the euro rate and then adds points; a declined offer takes some
 * away at once. Both go through AddPoints, which keeps the total in range and saves it.
 */
#include "Game/Economy/Shop/Store/PurchaseTierService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Economy/Shop/Store/PurchaseTierSettings.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(PurchaseTierData);
ENGINE_TYPE(PurchaseTierServiceInstaller);

void PurchaseTierService::Initialize(Orlamet::IGameContext& context)
{
    m_Settings = &SettingsManager::PurchaseTier();
    Require(context.ServiceLocator(), m_Purchaser, m_VardunShopDataService);
    RegisterToManagerOf(context);
    m_Purchaser->OnPurchaseCompleted.Add(this, &PurchaseTierService::HandlePurchase);
}

void PurchaseTierService::DeInitialize()
{
    // Still null if Initialize has not run.
    if (m_Purchaser)
        m_Purchaser->OnPurchaseCompleted.Remove(this, &PurchaseTierService::HandlePurchase);
    m_Requests.Drop();
}

void PurchaseTierService::OnLoadUnSuccessful()
{
    // Takes the same path as a loaded record, so the default points are also raised to at least 0.
    OnLoadSuccessful({m_Settings->DefaultPoints});
}

bool PurchaseTierService::IsEnabled() const
{
    return m_Settings && m_Settings->Enabled;
}

int PurchaseTierService::GetPurchaseTier() const
{
    return IsEnabled() ? m_Settings->GetTier(m_Data.Points) : m_Settings->DefaultTier;
}

void PurchaseTierService::OfferImpression(bool bought, const ISpecialOffer*)
{
    // Widened before the minus, so that negating even the lowest int cannot overflow.
    if (IsEnabled() && !bought)
        AddPoints(-std::int64_t{m_Settings->DecreasePointsOnImpression});
}

void PurchaseTierService::HandlePurchase(const Engine::StoreProduct& product, const std::string&)
{
    m_Requests.Run(Reward(product.Price, product.Currency));
}

Engine::Task<> PurchaseTierService::Reward(Engine::Decimal price, std::string currency)
{
    const Engine::Decimal rate = co_await m_VardunShopDataService->GetPriceRate(std::move(currency));
    // A price of 20 at a rate of 0.225 is 4.5 euros; with 1 point per euro, rounding half to even
    // gives 4. Without a rate the rate is -1, and a fixed number of points is added instead.
    if (rate > 0)
        AddPoints(std::abs((InEuros(price, rate) * m_Settings->EuroIncreasePointsOnImpression).RoundEven().ToWhole()));
    else
        AddPoints(m_Settings->DefaultIncreasePointsOnImpression);
}

void PurchaseTierService::AddPoints(std::int64_t points)
{
    // The sum is made in 64 bits and then limited to what an int holds. With 0 points, losing 1
    // gives -1, which becomes 0.
    m_Data.Points = std::max(Engine::Saturated(m_Data.Points + points), 0);
    Save();
}

}
