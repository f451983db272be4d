/*
 * Conditions on a balance, on claimed rewards and on a remote switch, with definitions whose
 * GetCondition makes two of them. Those built on ServiceCondition need SetContexts before IsTrue;
 * HaveACurrency holds its currency directly and asks no service.
 */
#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Game/Core/VardunRemoteConfigService.h"

namespace Vardun
{

class GameCurrency;

/// Compares what the player has of a currency with a value.
class HaveACurrency final : public Orlamet::Condition
{
public:
    HaveACurrency(int value, const GameCurrency& currency, Orlamet::ConditionCompare compare)
        : m_Value(value), m_Currency(currency), m_Compare(compare)
    {
    }

    bool IsTrue() override;

private:
    int m_Value;
    // Not owned: the currency must outlive the condition. Its value is read anew at each test.
    const GameCurrency& m_Currency;
    Orlamet::ConditionCompare m_Compare;
};

/// Nobody has noted under this key that the reward was taken.
class RewardNotClaimed final : public ServiceCondition<IGameStateDataService>
{
public:
    explicit RewardNotClaimed(std::string rewardId) : m_RewardId(std::move(rewardId)) {}

    bool IsTrue() override;

private:
    std::string m_RewardId;
};

// Asks the service at each test and keeps no copy of the flag.
class ChallengesEnabledRemoteConfigCondition final : public ServiceCondition<IVardunRemoteConfigService>
{
public:
    bool IsTrue() override { return Service().Config().Challenges.Enabled; }
};

class HaveCurrencyCondition final : public ConditionDefinition
{
public:
    const GameCurrency* Currency = nullptr;
    int Value = 0;
    // With the defaults, GREAT and 0, the condition holds as soon as the player has one unit.
    Orlamet::ConditionCompare CompareMethod = Orlamet::ConditionCompare::GREAT;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveCurrencyCondition, (ConditionDefinition), (Currency, Value, CompareMethod), (), ())
};

class ChallengesEnabledRemoteConfigConditionDefinition final : public ConditionDefinition
{
public:
    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(ChallengesEnabledRemoteConfigConditionDefinition, (ConditionDefinition), (), (), ())
};

}
