/*
 * Shows a balance at once when switched on, and later counts towards it when a change of the same
 * currency is reported. The balance is read from the currency itself, so a reported amount serves
 * only the animation.
 */
#include "Game/Core/Currencies/Screens/GameCurrencyDisplay.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Vardun
{

ENGINE_TYPE(GameCurrencyDisplay);

void GameCurrencyDisplay::CheckFields()
{
    if (!StatCount)
    {
        SetOn(false);
        throw std::invalid_argument("A counter needs its label");
    }
}

void GameCurrencyDisplay::SwitchedOn()
{
    ShowCurrency();
}

void GameCurrencyDisplay::ShowCurrency()
{
    if (!Stat)
        return;
    if (StatIcon && Stat->Icon)
        StatIcon->SetPicture(Stat->Icon);
    if (Label)
        Label->SetText(Stat->GetCaption());
    StatCount->SetCount(Stat->Value());
}

void GameCurrencyDisplay::ChangeCurrency(const CurrencyChange& change)
{
    if (change.Currency == Stat)
        ChangeStat(change.Value);
}

void GameCurrencyDisplay::ChangeStat(int value)
{
    constexpr float delay = 0.2f;
    // The balance is read when the delay ends and already contains the change: at 150 after a gain
    // of 50, the call gets 100 and 50.
    Orlamet::Execute(*this, [this, value] { StatCount->AnimateAddCount(Stat->Value() - value, value); }, delay);
}

void GameCurrencyDisplay::PlusClick()
{
    if (Stat)
        OnCurrencyPlusClicked(*this, *Stat);
}

}
