#include "Game/Player/Healing/ArmyAutoHealService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Packages/Timers/ITimeService.h"

ENGINE_TYPE(Vardun::AutoHealData);

namespace Vardun
{

void ArmyAutoHealService::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::ILocator& services = context.ServiceLocator();
    auto* persistence = services.Get<Orlamet::IPersistenceManager>();
    services.Get(m_Time);
    services.Get(m_Purchaser);
    Orlamet::Guard::ThrowIfNull(persistence);
    Orlamet::Guard::ThrowIfNull(m_Time);
    Orlamet::Guard::ThrowIfNull(m_Purchaser);
    m_Storage->RegisterToManager(*persistence);
    m_Storage->Load();

    m_Settings = &SettingsManager::AutoHealSettings();
    m_ShowConditions = m_Settings->ProductShowConditions.GetInstance();
    m_ShowConditions.SetContexts(services);
    if (m_Settings->LateDelivery)
        m_Settings->LateDelivery->OnBought.Add(this, &ArmyAutoHealService::Activate);
}

void ArmyAutoHealService::DeInitialize()
{
    if (m_Settings && m_Settings->LateDelivery)
        m_Settings->LateDelivery->OnBought.Remove(this, &ArmyAutoHealService::Activate);
}

Engine::TimeSpan ArmyAutoHealService::GetAutoHealTimeRemaining()
{
    const AutoHealData data = m_Storage->TryLoadData().value_or(AutoHealData());
    if (!data.Active)
        return {};
    const Engine::TimeSpan period = m_Settings->FreeHealPeriod;
    const Engine::TimeSpan passed = m_Time->Now() - data.ActivationTime;
    return std::clamp(period - passed, Engine::TimeSpan(), period); // the clock may be wrong now, or have been then
}

bool ArmyAutoHealService::ShouldShowOffer(double totalHealingSeconds)
{
    m_ShowConditions.Prepare();
    return m_Settings->Enabled && m_ShowConditions.IsTrue() &&
           totalHealingSeconds >= m_Settings->OfferShowHealTime.Value().TotalSeconds();
}

Engine::Task<bool> ArmyAutoHealService::TryToBuyOffer()
{
    const ShopProduct* product = m_Settings->InAppProduct;
    const bool isBought =
        product && product->CheckOnSale(*m_Purchaser) && co_await m_Purchaser->BuyProductAsync(*product);
    if (isBought)
    {
        Activate();
        product->FireProductBoughtAction();
    }
    co_return isBought;
}

void ArmyAutoHealService::Activate()
{
    m_Storage->SaveData({true, m_Time->Now()});
}

}
