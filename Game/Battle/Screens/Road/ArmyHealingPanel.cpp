/*
 * Shows how long an army still has to heal and carries out the ways to shorten the wait. Each
 * OnUpdate runs UpdateHealing, which first picks the timer to follow and then derives buttons,
 * price and offer from it. The clicks end in the army service, either directly or through HealAll,
 * which also raises OnArmyHealed. The shared state is latestHealedUnit: null means that nothing
 * heals or that the panel is hidden.
 */
#include "Game/Battle/Screens/Road/ArmyHealingPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Screens/PurchaseFailure.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(ArmyHealingPanel);

namespace
{

// Initialize and DeInitialize both take the product from here, so the failure handler is removed
// where it was added.
const ShopProduct& AutoHealProduct()
{
    return *SettingsManager::AutoHealSettings().InAppProduct;
}

}

void ArmyHealingPanel::Initialize(IVardunGameContext& context)
{
    // The service pointers are filled before a handler is attached, because the handlers use them
    // unchecked.
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_PlayerVardun, m_GameSessionService, m_AdRequestorService,
                     m_AutoHealService, m_TimeService, m_Screens);
    AutoHealOfferButton->OnClick.Add(this, &ArmyHealingPanel::HandleAutoHealBuy);
    VideoHealButton->OnClick.Add(this, &ArmyHealingPanel::ReviveClick);
    GoldHealButton->OnClick.Add(this, &ArmyHealingPanel::HealAllClick);
    AutoHealProduct().OnProductBuyFailed.Add(this, &ArmyHealingPanel::HandleAutoHealFail);
}

void ArmyHealingPanel::DeInitialize()
{
    AutoHealOfferButton->OnClick.Remove(this, &ArmyHealingPanel::HandleAutoHealBuy);
    VideoHealButton->OnClick.Remove(this, &ArmyHealingPanel::ReviveClick);
    GoldHealButton->OnClick.Remove(this, &ArmyHealingPanel::HealAllClick);
    AutoHealProduct().OnProductBuyFailed.Remove(this, &ArmyHealingPanel::HandleAutoHealFail);
}

Engine::Task<> ArmyHealingPanel::OnSetupBeforeShow()
{
    // ShowOffer does nothing when the state stays the same. Starting from hidden makes every
    // showing of the panel report the product and read its price anew.
    ShowOffer(false);
    UpdateHealing();
    return {};
}

// What it shows.

void ArmyHealingPanel::UpdateHealing()
{
    // Has to come first: SecondsToHeal and HealingLowerThan read the timer that is chosen here.
    Follow(m_PlayerArmy->GetLatestHealingUnit(*m_PlayerVardun->PlayerHero()));
    const bool hasAutoHeal = m_AutoHealService->IsAutoHealActive();
    // Active auto-heal outweighs the timer: with 90 seconds left and auto-heal running this is
    // false, so neither the paid ways nor the offer appear.
    const bool isHealing = SecondsToHeal() > 0.0 && !hasAutoHeal;
    ShowChoices(isHealing);
    if (isHealing)
        ShowCost();
    // Below the free limit the button works without a loaded video, since ReviveClick then heals
    // without showing one.
    VideoHealButton->SetUsable(HealingLowerThan(freeHealTime) || m_AdRequestorService->IsRewardedReady());
    ShowOffer(isHealing && m_AutoHealService->ShouldShowOffer(SecondsToHeal()));
    AutoHealActiveObject->SetActive(hasAutoHeal);
    if (hasAutoHeal)
        AutoHealActiveTimer->SetText(
            Orlamet::FormatTimeIntervalCountdown(m_AutoHealService->GetAutoHealTimeRemaining()));
}

void ArmyHealingPanel::Follow(std::shared_ptr<UnitHealingTimer> timer)
{
    // This runs on every update; without the early return the handler would be removed and added
    // again each time.
    if (timer == latestHealedUnit)
        return;
    // Unsubscribe before the pointer is replaced, or the old timer would go on calling this panel.
    // OnHide relies on this by passing null.
    if (latestHealedUnit)
        latestHealedUnit->OnTimerUpdate.Remove(this, &ArmyHealingPanel::UpdateFullyHealed);
    latestHealedUnit = std::move(timer);
    if (!latestHealedUnit)
        return;
    latestHealedUnit->OnTimerUpdate.Add(this, &ArmyHealingPanel::UpdateFullyHealed);
    // Fills the label and bar at once instead of leaving the previous unit's values until the next
    // timer event.
    UpdateFullyHealed(latestHealedUnit->Progress(latestHealedUnit->TimeRemaining()));
}

void ArmyHealingPanel::UpdateFullyHealed(const HealthTimerUpdateParams& update)
{
    FullyHealedTimer->SetText(Orlamet::FormatTimeIntervalCountdown(update.Reaminig));
    FulleHealedFill->SetValue(update.FullyHealedPortion);
}

void ArmyHealingPanel::ShowChoices(bool isHealing)
{
    for (Engine::SceneObject* choice : {HealPanel.Get(), &TimerLabel->Owner(), &GoldHealButton->Owner(),
                                        &VideoHealButton->Owner(), &FightAnywayButton->Owner()})
        choice->SetActive(isHealing);
    // The plain fight button is the counterpart of FightAnywayButton above, so one of the two is
    // active and the other is not.
    FightButton->Owner().SetActive(!isHealing);
    if (isHealing)
        return;
    // Runs after Follow in the same pass, so the full bar and text replace what the timer has just
    // written.
    FulleHealedFill->SetValue(1.0f);
    FullyHealedTimer->SetText(LocalizedTerms::Info::Army_Full);
}

void ArmyHealingPanel::ShowCost()
{
    // Agrees with the free cases in HealAllClick but only reads the refill count. The limit is
    // strict: with freeHealTime at 300, 299 seconds are free and 300 are not. At the default of 0
    // no wait is free.
    if (m_GameSessionService->Session().FreeRefils > 0 || HealingLowerThan(freeHealTime))
        return HealAllButtonCost->SetText(LocalizedTerms::Button::Free);
    const int cost = m_PlayerArmy->GetArmyHealCost(m_PlayerVardun->PlayerHero()->Units->Army());
    // Gold equal to the cost is enough. With 100 gold and a cost of 120 the price is merely
    // coloured.
    const bool canPay = SettingsManager::CurrencySettings().Gold->Value() >= cost;
    HealAllButtonCost->SetText(
        Engine::Format(canPay ? "<icon=currency/gold> {0}" : "<icon=currency/gold> <color=bad>{0}</color>", cost));
}

void ArmyHealingPanel::ShowOffer(bool isOffered)
{
    // Called on every update, so the product is reported only when the offer goes from hidden to
    // shown.
    if (AutoHealOfferButton->Owner().IsActive() == isOffered)
        return;
    AutoHealOfferButton->Owner().SetActive(isOffered);
    if (!isOffered)
        return;
    const ShopProduct& product = AutoHealProduct();
    product.ShowProduct("pre_fight");
    AutoHealProductCost->SetText(product.PriceString());
}

double ArmyHealingPanel::SecondsToHeal() const
{
    // A timer that has already expired gives a negative difference, which is cut to 0.
    return latestHealedUnit ? std::max((latestHealedUnit->Expire() - m_TimeService->Now()).TotalSeconds(), 0.0) : 0.0;
}

// What the player chooses.

void ArmyHealingPanel::HealAllClick()
{
    const IPlayerArmy::Stacks& stacks = m_PlayerVardun->PlayerHero()->Units->Army();
    // The refill stands last because the test stops at the first true term: none is used up while
    // healing is free anyway.
    if (!latestHealedUnit || HealingLowerThan(freeHealTime) || m_GameSessionService->TryToUseFreeRefill())
        m_PlayerArmy->HealArmy(stacks);
    else
        m_PlayerArmy->TryToHealArmy(stacks, "PreFightHeal");
    UpdateHealing();
}

void ArmyHealingPanel::ReviveClick()
{
    if (HealingLowerThan(freeHealTime))
        return HealAll();
    // The answer may come after the panel is gone, so the callback holds a Ref and tests it before
    // use.
    const auto onAnswer = [panel = Engine::Ref(this)](bool rewarded) {
        if (rewarded && panel)
            panel->HealAll();
    };
    m_AdRequestorService->ShowRewarded(onAnswer, "heal_army");
}

Engine::Task<> ArmyHealingPanel::HandleAutoHealBuy()
{
    // OnHide clears latestHealedUnit while the purchase is awaited, so a panel closed meanwhile
    // heals nothing here.
    if (co_await m_AutoHealService->TryToBuyOffer() && latestHealedUnit) // he may be in his battle by now
        HealAll();
}

void ArmyHealingPanel::HandleAutoHealFail(const GameProductEventArgs& failure)
{
    TellOfPurchaseFailure(*m_Screens->GetScreenHolder(), failure);
}

void ArmyHealingPanel::HealAll()
{
    // The army is healed before the event, so listeners find the new state.
    m_PlayerArmy->HealArmy(m_PlayerVardun->PlayerHero()->Units->Army());
    OnArmyHealed();
}

}
