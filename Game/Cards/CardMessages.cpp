#include "Game/Cards/CardMessages.h"

#include "Game/Cards/Heroes/Hero.h"
#include "Packages/Messages/HashString.h"

namespace Vardun
{

PlayerCardsChangeArgs PlayerCardsChangeArgs::Create(const Hero& hero, bool isNew)
{
    return {Orlamet::GetDeterministicHashCode(hero.Name()), Vardun::CardType::Hero, isNew};
}

}
