#pragma once

#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

class GameCardRarity;
class UnitCard;

/// Which units a spell may summon: one kind, or else any of a rarity.
class UnitFilter
{
public:
    std::vector<const UnitCard*> Filter(const std::vector<const UnitCard*>& cards) const;

private:
    const UnitCard* m_ConcreteUnit = nullptr;
    const GameCardRarity* m_UnitTier = nullptr;

    BOOST_DESCRIBE_CLASS(UnitFilter, (), (), (), (m_ConcreteUnit, m_UnitTier))
};

}
