#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

class Hero;
class VardunSpellCard;
class VardunUnitCard;

enum class CardType
{
    Unit,
    Hero,
    Spell
};
BOOST_DESCRIBE_ENUM(CardType, Unit, Hero, Spell)

/// One of the player's cards is new or has changed.
struct PlayerCardsChangeArgs
{
    int CardId = 0;
    Vardun::CardType CardType = Vardun::CardType::Unit;
    bool IsNew = false;

    static PlayerCardsChangeArgs Create(const VardunUnitCard& card, bool isNew);
    static PlayerCardsChangeArgs Create(const VardunSpellCard& card, bool isNew);
    /// Heroes are known by their assets' names, so the id is the name's hash: the same on every device.
    static PlayerCardsChangeArgs Create(const Hero& hero, bool isNew);
};

/// What has changed of a card: so many more copies, so many levels, another variant.
struct CardChangeArgs
{
    int CardId = 0;
    int CountChange = 0;
    bool IsNew = false;
    int LevelChange = 0;
    int NewVariant = 0;
};

}
