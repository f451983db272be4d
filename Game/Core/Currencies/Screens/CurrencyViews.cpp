/*
 * Writes prices and amounts into labels and pictures. A price view keeps the last change it was
 * given, and both a new change and a switch of the balance display end in the same rewriting of
 * its label. The button and the plain amount view keep nothing and never compare with the balance.
 */
#include "Game/Core/Currencies/Screens/CurrencyViews.h"

#include "Engine/Art/Look.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyChangeView);
ENGINE_TYPE(CostsPanel);
ENGINE_TYPE(CurrencyButton);
ENGINE_TYPE(CurrencyView);
ENGINE_TYPE(GameCurrencyText);

std::string AmountText(const glm::ivec2& range)
{
    return range.x == range.y ? Orlamet::WhiteSpaceFormat(range.x) : Orlamet::AsText(range, "-");
}

void CurrencyChangeView::SetCurrencyChange(const CurrencyChange& change)
{
    m_Currency = change;
    if (Icon && change.Currency)
        Icon->SetPicture(change.Currency->Icon);
    WriteCost();
}

void CurrencyChangeView::SetShowCurrentValue(bool show)
{
    m_ShowCurrent = show;
    WriteCost();
}

// Lasts until the next change or switch of the balance display, either of which writes the price
// again once a currency is set.
void CurrencyChangeView::ShowWords(const std::string& words)
{
    Value->SetTint(Engine::Colour());
    Value->SetText(words);
}

void CurrencyChangeView::WriteCost()
{
    // Without a currency there is no balance to compare with, so the label keeps its text.
    if (!m_Currency.Currency)
        return;
    // Not `HasEnought`: to look at a price is no attempt to pay it.
    const bool isShort = m_Currency.Currency->Value() < m_Currency.Value;
    const std::string cost = Orlamet::WhiteSpaceFormat(m_Currency.Value);
    const std::string balance = Orlamet::WhiteSpaceFormat(m_Currency.Currency->Value());

    // With 700 owned and a price of 1500, the lone price gets the "bad" tint. With the balance
    // shown the tint stays plain, because tags inside the text colour the 700 red.
    Value->SetTint(isShort && !m_ShowCurrent ? Engine::Look::Named("bad") : Engine::Colour());
    if (!m_ShowCurrent)
        Value->SetText(cost);
    else if (isShort)
        Value->SetText(" <color=red>" + balance + "</color><color=white>/" + cost + "</color>");
    else
        Value->SetText(" <color=white>" + balance + "</color>/" + cost);
}

void CurrencyButton::SetCurrency(const GameCurrency& currency, int amount)
{
    m_Image->SetPicture(currency.Icon);
    m_Text->SetText(Orlamet::WhiteSpaceFormat(amount));
}

void CurrencyView::SetCurrency(const CurrencyChange& change)
{
    CurrencyText->SetText(Orlamet::WhiteSpaceFormat(change.Value));
    Icon->SetPicture(change.Currency->Icon);
}

}
