/*
 * Turns a card's stored level into the number its rarity shows, and writes that or "MAX".
 */
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::UnitLevelPanel);

namespace Vardun
{

int UnitLevelPanel::GetVisualLevel(const IConcreteCard& card)
{
    return GetVisualLevel(card, card.CurrentState().Level);
}

int UnitLevelPanel::GetVisualLevel(const IGameCard& card, int level)
{
    // A card without a rarity shows its stored level unchanged.
    return card.Rarity() ? card.Rarity()->ShownLevel(level) : level;
}

void UnitLevelPanel::Show(const IConcreteCard& card)
{
    if (isHeroPanel)
        return;
    // The stored level is compared with the maximum; the rarity changes only the number that is
    // written.
    if (card.CurrentState().Level < card.UpgradeDetails().MaxLevel)
        SetLevel(GetVisualLevel(card));
    else
        WriteOn(LevelText, "MAX");
}

void UnitLevelPanel::SetLevel(int level)
{
    WriteOn(LevelText, level);
}

void UnitLevelPanel::SetLevel(const GameCardRarity& rarity)
{
    SetLevel(rarity.Value);
}

}
