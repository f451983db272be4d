/*
 * Keeps a label in step with a currency's balance by listening to the currency while switched on.
 * CheckFields refuses a counter that lacks either field, so the other methods use both without a
 * test.
 */
#include "Game/Core/Currencies/CurrencyDisplay.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyDisplay);

void CurrencyDisplay::CheckFields()
{
    if (!Stat || !StatCount)
    {
        SetOn(false);
        throw std::invalid_argument("A counter needs its currency and its label");
    }
}

void CurrencyDisplay::SwitchedOn()
{
    Stat->OnStateChanged.Add(this, &CurrencyDisplay::Refresh);
    // Changes made while it was off were not heard, so the text is brought up to date here.
    Refresh();
}

void CurrencyDisplay::SwitchedOff()
{
    Stat->OnStateChanged.Remove(this, &CurrencyDisplay::Refresh);
}

void CurrencyDisplay::Refresh()
{
    StatCount->SetText(Orlamet::WhiteSpaceFormat(Stat->Value()));
}

void CurrencyDisplay::PlusClick()
{
    Orlamet::Messages::Publish(ChannelId::Shop::CURRENCY_REQUESTED, *Stat);
}

}
