/*
 * Tests a currency's balance and the record of claimed rewards, and builds conditions from their
 * definitions.
 */
#include "Game/Core/Conditions/StateConditions.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(HaveCurrencyCondition);
ENGINE_TYPE(ChallengesEnabledRemoteConfigConditionDefinition);

bool HaveACurrency::IsTrue()
{
    return Compares(m_Currency.Value(), m_Compare, m_Value);
}

bool RewardNotClaimed::IsTrue()
{
    // Starts as false, for a reward id that has no entry.
    bool isClaimed = false;
    Service().TryGetValue(m_RewardId, isClaimed);
    return !isClaimed;
}

std::shared_ptr<Orlamet::Condition> HaveCurrencyCondition::GetCondition() const
{
    // The condition keeps a reference, so a definition without a currency has to fail here, before
    // the null is dereferenced.
    Orlamet::Guard::ThrowIfNull(Currency);
    return std::make_shared<HaveACurrency>(Value, *Currency, CompareMethod);
}

std::shared_ptr<Orlamet::Condition> ChallengesEnabledRemoteConfigConditionDefinition::GetCondition() const
{
    return std::make_shared<ChallengesEnabledRemoteConfigCondition>();
}

}
