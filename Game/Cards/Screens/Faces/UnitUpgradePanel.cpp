/*
 * Shows the progress of a card and what its next upgrade needs. SetUnit fills the bar and the line
 * below, offers the button with its cost, and for cards other than heroes may then block that
 * button until a promotion.
 */
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/CardTerms.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"

ENGINE_TYPE(Vardun::UnitUpgradePanel);

namespace Vardun
{

namespace
{

std::string NextStepOf(const IConcreteCard& card)
{
    namespace Terms = LocalizedTerms::Cards;
    const auto* hero = dynamic_cast<const CardsPlayerHero*>(&card);
    if (card.IsFullyUpgraded())
        return hero ? Terms::HighestRank : Terms::FullyUpgraded;
    // With 7 of 10 cards, 3 are lacking; with 9 of 10 the singular text is used. Missing cards are
    // named before the next rank or level.
    const int lacking = card.UpgradeDetails().CardsNeededForNextLevel - card.CurrentState().Count;
    if (lacking > 0)
        return Engine::Format(lacking == 1 ? Terms::OneMoreCard : Terms::MoreCards, lacking);
    if (hero)
        return Engine::Format(Terms::NextRank, hero->Rank() + 1);
    // Counts on from the shown level, so that it agrees with the level panel.
    return Engine::Format(Terms::NextLevel, UnitLevelPanel::GetVisualLevel(card) + 1);
}

}

void UnitUpgradePanel::SetUnit(const IConcreteCard& card, bool isPromoted)
{
    ShowProgress(card);
    WriteOn(NextStepText, NextStepOf(card));

    const bool isOffered = ShowUpgradeButton && card.IsUpgradable();
    // Hidden on each call, so whoever wants it seen must show it after SetUnit.
    ShowIf(FreeIndicator, false);
    ShowIf(UpgradeButton, isOffered);
    if (isOffered)
        ShowCost(card);

    if (dynamic_cast<const CardsPlayerHero*>(&card))
        return;
    const int promotionLevel = card.UpgradeDetails().PromotionRequiredFromLevel; // 0 for cards that have no promotion
    // With a promotion level of 5, a card at level 4 is stopped (4 + 1 >= 5), while one at level 3
    // can still be upgraded.
    ShowPromotionNeeded(isOffered && !isPromoted && promotionLevel > 0 &&
                        card.CurrentState().Level + 1 >= promotionLevel);
}

void UnitUpgradePanel::ShowProgress(const IConcreteCard& card)
{
    const int count = card.CurrentState().Count;
    const int needed = card.UpgradeDetails().CardsNeededForNextLevel;
    const bool isDone = card.IsFullyUpgraded();
    // Testing the count first caps the bar at full, as for 12 of 10, and avoids dividing by zero
    // when 0 are needed. 3 of 10 gives 0.3.
    UpgradeFill->SetValue(isDone || count >= needed ? 1.0f : static_cast<float>(count) / static_cast<float>(needed));
    UpgradeText->SetText(isDone ? std::to_string(count) : Engine::Format("{0}/{1}", count, needed));
}

void UnitUpgradePanel::ShowCost(const IConcreteCard& card)
{
    const VardunCardUpgrade& details = card.UpgradeDetails();
    // Listed resources win over the plain cost, which needs a base currency to be shown in.
    if (details.Resources.empty() && BaseCurrency)
        CostPanel->Create({{BaseCurrency, details.UpgradeCost}});
    else
        CostPanel->Create(details.Resources);
}

void UnitUpgradePanel::ShowPromotionNeeded(bool isNeeded)
{
    ShowIf(PromotionNeededPanel, isNeeded);
    ShowIf(HideOnPromotionNeeded, !isNeeded);
    // The button stays visible but cannot be pressed.
    if (UpgradeButton)
        UpgradeButton->SetUsable(!isNeeded);
}

}
