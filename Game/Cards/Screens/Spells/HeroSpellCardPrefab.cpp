/*
 * Adds the mana cost of the current level to the common card tile.
 */
#include "Game/Cards/Screens/Spells/HeroSpellCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroSpellCardPrefab);

namespace Vardun
{

void HeroSpellCardPrefab::SetSpellCard(CardPtr card)
{
    SetCard(std::move(card));
    // Read through Card(), as the parameter has been moved from.
    WriteOn(ManaCost, Card()->CurrentAtributes().ManaCost);
}

}
