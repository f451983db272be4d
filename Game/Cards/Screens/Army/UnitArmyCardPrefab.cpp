/*
 * Splits an army stack between the two bases, the card to one and the whole stack to the other.
 */
#include "Game/Cards/Screens/Army/UnitArmyCardPrefab.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UnitArmyCardPrefab);

namespace Vardun
{

void UnitArmyCardPrefab::SetUnitCard(const ArmyStackCard& card)
{
    SetCard(card.Card);
    SetStack(card);
}

}
