#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Grid/CellRange.h"

namespace Vardun
{

struct PlayerRange
{
    int PlayerNumber = 0;
    Vardun::CellRange CellRange;
};

BOOST_DESCRIBE_STRUCT(PlayerRange, (), (PlayerNumber, CellRange))

/// Where each side's units stand at the beginning. A range holds at least as many cells as the largest army has stacks,
/// and beside it, towards the middle, a column is free for the front of large units.
class PlayerRanges : public Engine::Asset
{
public:
    std::vector<PlayerRange> Ranges;

    /// The first one of the side; none without.
    const CellRange* GetRange(int playerNumber) const;

private:
    BOOST_DESCRIBE_CLASS(PlayerRanges, (Engine::Asset), (Ranges), (), ())
};

}
