/*
 * Shows a balance that may lag behind the real one: m_Shown is the number last given to the label,
 * and changes are counted from there. A led counter waits for calls from outside; otherwise
 * EachFrame compares it with the balance.
 */
#include "Game/Core/Currencies/Screens/CurrencyDisplay.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyDisplay);

void CurrencyDisplay::Refresh()
{
    ShowCurrency();
    m_Shown = Stat ? Stat->Value() : 0;
}

void CurrencyDisplay::ChangeCurrency(const CurrencyChange& change)
{
    if (!Stat || change.Currency != Stat)
        return;
    if (!m_AnimateChange || change.Value == 0)
        return Refresh();
    // The balance may have more, whose coins are still to come.
    const int share = std::max(Engine::SaturatedAdd(m_Shown, change.Value), 0);
    // With 100 shown, a balance of 150 and a change of 20, it counts from 100 to 120 and leaves 30
    // for later.
    const int before = std::exchange(m_Shown, std::min(share, Stat->Value()));
    if (m_Shown != before)
        StatCount->AnimateAddCount(before, m_Shown - before);
}

void CurrencyDisplay::CatchUp()
{
    if (Stat && Stat->Value() != m_Shown)
        ChangeCurrency({Stat, Stat->Value() - m_Shown});
}

void CurrencyDisplay::EachFrame()
{
    if (!m_IsLed)
        CatchUp();
}

void CurrencyDisplay::PlusClick()
{
    GameCurrencyDisplay::PlusClick();
    if (Stat)
        Orlamet::Messages::Publish(ChannelId::Shop::CURRENCY_REQUESTED, *Stat);
}

}
