/*
 * Offers to open a locked chest at a price and follows its slot as time and price change. The
 * price from the setup serves the first display only; Refresh and PayClick ask the service for the
 * current one. Payment and the slot's own progress can both close the popup, and m_IsClosing lets
 * just one of them through.
 */
#include "Game/Economy/Rewards/Screens/ChestUnlockPopup.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Shop/Screens/ChestOfferDetail.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChestUnlockPopup);

void ChestUnlockPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_Slots);
}

Engine::Task<> ChestUnlockPopup::OnSetupBeforeShow(ChestUnlockScreenData data)
{
    m_Data = data;
    m_IsClosing = false;
    m_Offer->SetChestOffer(*data.Chest, data.Price, data.Chest->Type->Name());
    return {};
}

void ChestUnlockPopup::OnShow(bool)
{
    m_ShownSeconds = -1; // he may come back from the shop richer
    Refresh();
}

void ChestUnlockPopup::OnUpdate(float, bool isTopScreen)
{
    // Under another screen it does not close; the test succeeds once it is on top again.
    if (isTopScreen && m_Slots->GetSlot(m_Data.SlotIndex).State != SlotState::Locked)
        Close();
    Refresh();
}

void ChestUnlockPopup::Refresh()
{
    const ChestSlot slot = m_Slots->GetSlot(m_Data.SlotIndex);
    if (slot.State != SlotState::Locked)
        return;
    m_OtherIsUnlocking->SetActive(!slot.IsUnlocking && !slot.CanStart);
    // The exchange notes the new second at once, so text and price are written once for each
    // second shown, while the hint above follows every call.
    if (std::exchange(m_ShownSeconds, SecondsOf(slot.TimeLeft)) == SecondsOf(slot.TimeLeft))
        return;
    m_TimeLeft->SetText(WaitText(slot.TimeLeft));
    m_Offer->Cost->SetCurrencyChange(slot.Price);
}

void ChestUnlockPopup::PayClick()
{
    const ChestSlot slot = m_Slots->GetSlot(m_Data.SlotIndex);
    if (m_IsClosing || slot.State != SlotState::Locked || !slot.Price.Currency)
        return;
    // The popup stays open here, and OnShow writes the price anew when it returns.
    if (!slot.Price.Currency->HasEnought(slot.Price.Value, "Chest_Unlock"))
    {
        Engine::Sounds::Play("Denied");
        return Orlamet::Messages::Publish(ChannelId::Shop::CURRENCY_REQUESTED, *slot.Price.Currency);
    }
    Close(); // first, so that the rewards come over the home screen
    m_Slots->PayToOpen(m_Data.SlotIndex);
}

void ChestUnlockPopup::Close()
{
    if (!std::exchange(m_IsClosing, true))
        CloseScreen();
}

}
