/*
 * Lets the player collect keys, spend them at gates, or pay a currency price at a barrier. Keys
 * are counted by the gate service per key type; a pickup adds one, a gate subtracts its price, and
 * the gate's display follows the service's change event. The barrier asks in a popup before it
 * pays. Success gives a PickupResult, refusal an empty result.
 */
#include "Game/Map/Objects/Behaviours/GateBehaviours.h"

#include "Engine/Drawing/WorldLabel.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(MapKeyPickupBehaviour);
ENGINE_TYPE(MapGateBehaviour);
ENGINE_TYPE(CurrencyBarrierBehaviour);

void MapKeyPickupBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapGateService);
}

Interaction MapKeyPickupBehaviour::OnInteraction(IInteractable&)
{
    // The check also pings the remaining guards, so a refused tap has a visible cause to point to.
    if (IsGuarded())
        co_return InteractionResult::Empty(false);
    m_MapGateService->AddKey(m_KeyType, 1);
    co_return std::make_shared<PickupResult>();
}

void MapGateBehaviour::Initialize(IVardunGameContext& context)
{
    // Drops an earlier subscription, so a second Initialize does not leave the handler added
    // twice. The first time the service is still null and nothing happens.
    DeInitialize();
    Orlamet::Require(context.ServiceLocator(), m_MapGateService);
    m_MapGateService->OnKeyCountChange.Add(this, &MapGateBehaviour::OnKeyCountChange);
    // The event tells only of changes, so the starting count is read once here.
    UpdateKeyCount(m_MapGateService->GetKeyCount(m_GateType));
}

void MapGateBehaviour::DeInitialize()
{
    if (m_MapGateService)
        m_MapGateService->OnKeyCountChange.Remove(this, &MapGateBehaviour::OnKeyCountChange);
}

Interaction MapGateBehaviour::OnInteraction(IInteractable&)
{
    if (m_MapGateService->GetKeyCount(m_GateType) < m_Price)
    {
        OnRefused();
        co_return InteractionResult::Empty(false);
    }
    m_MapGateService->AddKey(m_GateType, -m_Price);
    co_return std::make_shared<PickupResult>();
}

void MapGateBehaviour::OnKeyCountChange(int count, GateKeyType type)
{
    if (type == m_GateType)
        UpdateKeyCount(count);
}

void MapGateBehaviour::UpdateKeyCount(int count) const
{
    // A negative count is shown as 0. With a price of 3 and 2 keys held, isEnough is false and the
    // label reads 2/3 with only the 2 in red; with 3 held the 3 turns white.
    const int held = std::max(count, 0);
    const bool isEnough = held >= m_Price;
    for (const Engine::Ref<Engine::SceneObject>& object : m_OnHaveKeysActiveObject)
        if (object)
            object->SetActive(isEnough);
    for (const Engine::Ref<Engine::SceneObject>& object : m_OnNotHaveKeysActiveObject)
        if (object)
            object->SetActive(!isEnough);
    const std::string heldText = Engine::Format(isEnough ? "<color=white>{0}</color>" : "<color=red>{0}</color>", held);
    if (m_KeyCountText)
        m_KeyCountText->SetText(Engine::Format("{0}/{1}", heldText, m_Price));
}

void CurrencyBarrierBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator);
}

Interaction CurrencyBarrierBehaviour::OnInteraction(IInteractable&)
{
    // The coroutine sleeps while the popup is open, and this component may be destroyed meanwhile;
    // the reference lets it find out.
    const Engine::Ref<CurrencyBarrierBehaviour> self = this;
    const CurrencyConfirmScreenData question{
        .Cost = m_Cost,
        .OverrideTexts = true,
        .Caption = m_UseTermsOverride ? m_CaptionTerm.GetTranslation() : m_Caption.Value(),
        .Description = m_UseTermsOverride ? m_DescriptionTerm.GetTranslation() : m_Description.Value(),
        .DisplayCurrentCurrency = m_DisplayCurrentCurrency};
    const auto popup =
        co_await m_ScreenHolderLocator->GetScreenHolder()->Show(CurrencyConfirmPopup::ID, question).WaitForShow();
    if (PreventShopRedirect)
        popup->WithShopRedirectDisabled();
    // The order matters: first the player's consent, then whether this object still exists, and
    // only then is m_Cost read and paid.
    if (co_await popup->WaitToFinish() && self && TryToPay(m_Cost))
        co_return std::make_shared<PickupResult>();
    co_return InteractionResult::Empty(false);
}

}
