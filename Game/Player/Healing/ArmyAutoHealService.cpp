/*
 * Runs a bought period during which wounded stacks are healed at once and for nothing. A purchase,
 * awaited or delivered late, ends in Activate, which stores the time. Each update first compares
 * that record with the clock and then heals if time is left. All state of the period is in the
 * storage, so it outlasts a restart.
 */
#include "Game/Player/Healing/ArmyAutoHealService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

ENGINE_TYPE(Vardun::AutoHealData);

namespace Vardun
{

void ArmyAutoHealService::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::ILocator& services = context.ServiceLocator();
    Orlamet::IPersistenceManager* persistence = nullptr;
    Orlamet::Require(services, persistence, m_Army, m_Time, m_Purchaser, m_Sessions);
    m_Storage->RegisterToManager(*persistence);
    m_Storage->Load();
    // The clock at the start of this sitting. Activate uses it as a time that has surely been
    // reached.
    m_Began = m_Time->Now();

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

void ArmyAutoHealService::OnUpdate()
{
    // Must come first: it notes since when the clock is set back, and without that note the period
    // would count as long over.
    FollowClock();
    if (IsAutoHealActive())
        HealWounded();
}

void ArmyAutoHealService::HealWounded()
{
    // HealArmy changes counts and not the list, so the loop may go on over it.
    for (const std::shared_ptr<CardUnitStack>& stack : m_Army->Army())
        if (const auto healing = m_Army->GetUnitHealing(*stack); healing && !healing->Paused) // not in a battle
            m_Army->HealArmy({stack});
}

void ArmyAutoHealService::FollowClock()
{
    AutoHealData data = m_Storage->TryLoadData().value_or(AutoHealData());
    if (!data.Active)
        return;
    const Engine::DateTime now = m_Time->Now();
    const bool wasBehind = data.KnownTime > data.ActivationTime;
    const bool isBefore = now < data.ActivationTime;
    // Bought at 10:00 when 12:00 was already known, the period begins anew at the first update
    // from 12:00 on. KnownTime is left empty, so this happens once.
    if (wasBehind && now >= data.KnownTime) // it is right again
        m_Storage->SaveData({.Active = true, .ActivationTime = now});
    else if (isBefore != (data.SetBack > Engine::DateTime()))
    {
        data.SetBack = isBefore ? now : Engine::DateTime();
        m_Storage->SaveData(data);
    }
    else if ((wasBehind || isBefore) && !IsAutoHealActive()) // by a clock that is surely not ahead
        m_Storage->SaveData({});
}

Engine::TimeSpan ArmyAutoHealService::GetAutoHealTimeRemaining()
{
    const AutoHealData data = m_Storage->TryLoadData().value_or(AutoHealData());
    if (!data.Active)
        return {};
    const Engine::TimeSpan period = m_Settings->FreeHealPeriod;
    const Engine::DateTime now = m_Time->Now();
    // Activated at 10:00 for 60 minutes and set back to 9:00, the clock shows 9:20: 20 minutes
    // have passed and 40 are left. The clamp keeps a further step back from giving more than the
    // whole period.
    const Engine::TimeSpan passed = now - (now < data.ActivationTime ? data.SetBack : data.ActivationTime);
    return std::clamp(period - passed, Engine::TimeSpan(), period);
}

bool ArmyAutoHealService::ShouldShowOffer(double totalHealingSeconds)
{
    m_ShowConditions.Prepare();
    // The limit itself counts: with one hour set, 3600 seconds are enough.
    return m_Settings->Enabled && m_ShowConditions.IsTrue() &&
           totalHealingSeconds >= m_Settings->OfferShowHealTime.Value().TotalSeconds();
}

Engine::Task<bool> ArmyAutoHealService::TryToBuyOffer()
{
    const ShopProduct* product = m_Settings->InAppProduct;
    // Without a product, or with one not on sale, the store is not asked and the answer is no.
    const bool isBought =
        product && product->CheckOnSale(*m_Purchaser) && co_await m_Purchaser->BuyProductAsync(*product);
    if (isBought)
    {
        // Comes before the product's action, so whoever hears of the purchase finds the period
        // begun.
        Activate();
        product->FireProductBoughtAction();
    }
    co_return isBought;
}

void ArmyAutoHealService::Activate()
{
    const Engine::DateTime known = std::max(m_Began, m_Sessions->Session().LatestEnd.Value());
    // Replaces the old record, so a second purchase starts a full period and does not add to what
    // was left.
    m_Storage->SaveData({.Active = true, .ActivationTime = m_Time->Now(), .KnownTime = known});
}

}
