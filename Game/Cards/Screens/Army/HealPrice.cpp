/*
 * Fills a label with a price, taking the text from the cost alone and the tint from comparing the
 * cost with the gold.
 */
#include "Game/Cards/Screens/Army/HealPrice.h"

#include "Engine/Art/Look.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

void ShowHealPrice(Engine::Label& label, int cost)
{
    // Gold equal to the cost is enough: 50 pays for 50, but not for 51.
    const bool canPay = SettingsManager::CurrencySettings().Gold->Value() >= cost;
    label.SetText(cost > 0 ? Orlamet::WhiteSpaceFormat(cost) : LocalizedTerms::Button::Free);
    label.SetTint(canPay ? Engine::Colour() : Engine::Look::Named("bad"));
}

}
