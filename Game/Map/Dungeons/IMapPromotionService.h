#pragma once

#include <string>

#include "Packages/Services/IService.h"

namespace Vardun
{

class UnitCard;

/// The places on the maps where units are promoted.
class IMapPromotionService : public virtual Orlamet::IService
{
public:
    /// The map or the dungeon that promotes a unit, as the player reads it; empty when none does.
    virtual std::string GetPromotionLocation(const UnitCard& unit) const = 0;
};

}
