/*
 * Builds the message about a new or changed card from a unit, a spell or a hero. The ids come from
 * different sources, so a receiver has to read CardType together with CardId.
 */
#include "Game/Cards/CardMessages.h"

#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Packages/Messages/HashString.h"

namespace Vardun
{

PlayerCardsChangeArgs PlayerCardsChangeArgs::Create(const VardunUnitCard& card, bool isNew)
{
    return {card.Id(), Vardun::CardType::Unit, isNew};
}

PlayerCardsChangeArgs PlayerCardsChangeArgs::Create(const VardunSpellCard& card, bool isNew)
{
    return {card.Id(), Vardun::CardType::Spell, isNew};
}

PlayerCardsChangeArgs PlayerCardsChangeArgs::Create(const Hero& hero, bool isNew)
{
    return {Orlamet::GetDeterministicHashCode(hero.AssetName()), Vardun::CardType::Hero, isNew};
}

}
