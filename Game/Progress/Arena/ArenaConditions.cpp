/*
 * Checks the player's progress, and turns arena definitions into conditions that do so. Those
 * conditions copy their values, so editing a definition later does not affect them.
 */
#include "Game/Progress/Arena/ArenaConditions.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/Ranks.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(ArenaReachedCondition);
ENGINE_TYPE(IsInArenaRange);

bool IsInArenaRangeCondition::IsTrue()
{
    return Orlamet::InRange(m_Arena, Service().MaxArenaReached());
}

bool BattlesWonCondition::IsTrue()
{
    // Needs an exact match: with 5 and 10 listed, 7 wins are not enough.
    return Orlamet::Contains(m_Count, Service().Progress().BattlesWon);
}

std::shared_ptr<Orlamet::Condition> ArenaReachedCondition::GetCondition() const
{
    return std::make_shared<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, Arena);
}

std::shared_ptr<Orlamet::Condition> IsInArenaRange::GetCondition() const
{
    return std::make_shared<IsInArenaRangeCondition>(ArenaRange);
}

}
