#pragma once

#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Units/UnitCard.h"

namespace Vardun
{

struct VardunUnitCardDynamicStats : GameCardDynamicStats
{
    int CardVariant = 0; // how often it was promoted

    BOOST_DESCRIBE_CLASS(VardunUnitCardDynamicStats, (GameCardDynamicStats), (CardVariant), (), ())
};

/// An ability that comes with a later level.
struct LockedAbility
{
    UnitAbilityStats AbilityStats;
    int UnlockLevel = 0;
};

/// A unit card that the player has. `Card` is its promoted form once it has one.
class VardunUnitCard final : public CardInstance<UnitCard, VardunUnitCardDynamicStats>
{
public:
    const std::vector<UnitAbilityStats>& GetCurrentAbilities() const { return CurrentAtributes().Abilities; }
    /// Each once, with the first level that has it.
    std::vector<LockedAbility> GetFutureAbilities() const;
    /// Its next level is one of those that only a promoted unit reaches, and it is none.
    bool NeedsPromotion() const;
};

/// A stack of the army with its card.
struct ArmyStackCard
{
    int Id = 0; // of the card
    std::shared_ptr<VardunUnitCard> Card;
    std::shared_ptr<CardUnitStack> Stack;

    /// Every query of the army makes new entries and cards; the stacks stay.
    bool operator==(const ArmyStackCard& other) const { return Stack == other.Stack; }
};

}
