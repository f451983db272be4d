#pragma once

#include <glm/vec2.hpp>

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Progress/Arena/IBattleProgressService.h"

namespace Vardun
{

/// Compares the highest arena that the player has ever reached with this one.
class ArenaReached final : public ServiceCondition<IBattleProgressService>
{
public:
    ArenaReached(Orlamet::ConditionCompare compare, int arena) : m_Compare(compare), m_Arena(arena) {}

    bool IsTrue() override { return Compares(Service().MaxArenaReached(), m_Compare, m_Arena); }

private:
    Orlamet::ConditionCompare m_Compare;
    int m_Arena;
};

/// The highest arena reached lies between these two, both included.
class IsInArenaRangeCondition final : public ServiceCondition<IBattleProgressService>
{
public:
    explicit IsInArenaRangeCondition(const glm::ivec2& arena) : m_Arena(arena) {}

    bool IsTrue() override;

private:
    glm::ivec2 m_Arena;
};

class MinimalBattlesWonCondition final : public ServiceCondition<IBattleProgressService>
{
public:
    explicit MinimalBattlesWonCondition(int count) : m_Count(count) {}

    bool IsTrue() override { return Service().Progress().BattlesWon >= m_Count; }

private:
    int m_Count;
};

/// The player has won exactly one of these numbers of battles.
class BattlesWonCondition final : public ServiceCondition<IBattleProgressService>
{
public:
    explicit BattlesWonCondition(std::vector<int> count) : m_Count(std::move(count)) {}

    bool IsTrue() override;

private:
    std::vector<int> m_Count;
};

/// This arena or a higher one.
class ArenaReachedCondition final : public ConditionDefinition
{
public:
    int Arena = 0;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(ArenaReachedCondition, (ConditionDefinition), (Arena), (), ())
};

class IsInArenaRange final : public ConditionDefinition
{
public:
    glm::ivec2 ArenaRange{0};

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(IsInArenaRange, (ConditionDefinition), (ArenaRange), (), ())
};

}
