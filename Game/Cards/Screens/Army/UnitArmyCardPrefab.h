#pragma once

#include "Game/Cards/Screens/Army/StackCardFace.h"
#include "Game/Cards/Screens/Lists/CardBasePrefab.h"

namespace Vardun
{

/// The card that is laid over the stack which the player has tapped. Its events are about its `StackCard`.
class UnitArmyCardPrefab final : public CardBasePrefab<VardunUnitCard>, public StackCardFace
{
public:
    /// Deselects it, and lets go of the timer.
    void SetUnitCard(const ArmyStackCard& card);
    /// Leaves the selection to its owner.
    void Click() override { OnCardClick(Card()); }

private:
    BOOST_DESCRIBE_CLASS(UnitArmyCardPrefab, (CardBasePrefab, StackCardFace), (), (), ())
};

}
