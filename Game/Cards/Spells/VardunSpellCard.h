#pragma once

#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Spells/SpellCard.h"

namespace Vardun
{

class IVardunSpellCardService;

/// A spell card that the player has. Other than a unit's, its copies are good for nothing but its levels.
class VardunSpellCard final : public CardInstance<SpellCard, GameCardDynamicStats>
{
public:
    /// The copies that its highest level needs.
    int GetMaxCards(const IVardunSpellCardService& service) const;
    int GetRemainingCards(const IVardunSpellCardService& service) const;
    bool IsFull(const IVardunSpellCardService& service) const { return GetRemainingCards(service) < 1; }
    /// Whether it may be given so many copies. `rest` is by how many they exceed those it still needs, once they are
    /// enough for the next level.
    bool TestAdd(const IVardunSpellCardService& service, int count, int& rest) const;
};

}
