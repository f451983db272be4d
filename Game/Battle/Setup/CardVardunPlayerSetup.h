#pragma once

#include "Game/Battle/Setup/VardunPlayerSetup.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"

namespace Vardun
{

/// A side with an army of cards. Its stacks stand in the order of the slots that its hero gives them.
class CardVardunPlayerSetup final : public BasePlayerSetup<UnitCardArmy>
{
public:
    using BasePlayerSetup::BasePlayerSetup;

    int GetUnitPosition(const IUnitTemplate& unitTemplate) const override
    {
        const auto* hero = dynamic_cast<const CardsPlayerHero*>(&Player().PlayerHero());
        const bool hasSlot = hero && hero->StackPositions().contains(unitTemplate.Id());
        return hasSlot ? hero->StackPositions().at(unitTemplate.Id()) : -1;
    }
};

}
