/*
 * Finds a side's starting cells by linear search; the result points into Ranges, so changing that
 * vector can invalidate it.
 */
#include "Game/Battle/Setup/PlayerRanges.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerRange);
ENGINE_TYPE(Vardun::PlayerRanges);

namespace Vardun
{

const CellRange* PlayerRanges::GetRange(int playerNumber) const
{
    const auto found = std::ranges::find(Ranges, playerNumber, &PlayerRange::PlayerNumber);
    return found == Ranges.end() ? nullptr : &found->CellRange;
}

}
