#pragma once

#include "Game/Cards/Collection/IVardunCardService.h"
#include "Game/Cards/Units/VardunUnitCard.h"

namespace Vardun
{

/// The unit cards, and the units that they put on the field.
class IVardunUnitCardService : public IVardunCardService<VardunUnitCard>
{
public:
    /// At the level and in the form that the player has.
    virtual std::shared_ptr<const VardunUnitTemplate> GetPlayerUnitTemplate(int cardId) const = 0;
    /// Variant 0, and any that the unit lacks, is its plain form.
    virtual std::shared_ptr<const VardunUnitTemplate> CreateUnitTemplate(const UnitCard& card, int level,
                                                                         int variant = 0) const = 0;
    virtual GameCardDynamicStats GetCardCurrentState(int cardId) const = 0;
    /// Gives an owned card its next form; level and copies stay. False when there is none.
    virtual bool PromoteUnit(const UnitCard& unit) = 0;
};

}
