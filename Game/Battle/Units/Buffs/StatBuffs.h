#pragma once

#include "Game/Battle/Units/Buffs/BuffBase.h"

namespace Vardun
{

// Buffs that change a unit's statistics. Each remembers what it really changed and takes back just that.

/// Points. Attack never falls below 0.
class AttackBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Attack; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    float m_StatDelta = 0.0f;

    BOOST_DESCRIBE_CLASS(AttackBuff, (BuffBase), (), (), ())
};

/// Points. Defence never falls below 0.
class DefenseBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Defense; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    float m_StatDelta = 0.0f;

    BOOST_DESCRIBE_CLASS(DefenseBuff, (BuffBase), (), (), ())
};

/// So many percent less.
class DefenseReductionDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Defense; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    float m_StatDelta = 0.0f;

    BOOST_DESCRIBE_CLASS(DefenseReductionDebuff, (BuffBase), (), (), ())
};

/// Percent of what the kind deals without buffs.
class DamageIncreaseBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Damage; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    glm::vec2 m_StatDelta{0.0f};

    BOOST_DESCRIBE_CLASS(DamageIncreaseBuff, (BuffBase), (), (), ())
};

/// Cells. Who can move at all can always move a cell.
class MovementBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Movement; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    static constexpr int MinimumMove = 1;
    static constexpr int MaximumMove = 14;

    int m_AppliedValue = 0;

    BOOST_DESCRIBE_CLASS(MovementBuff, (BuffBase), (), (), ())
};

/// More answers a turn.
class RetaliationBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    BOOST_DESCRIBE_CLASS(RetaliationBuff, (BuffBase), (), (), ())
};

/// Percent of what the kind has without buffs.
class HealthIncreaseBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    float m_OriginalMaxHealthIncrease = 0.0f;

    BOOST_DESCRIBE_CLASS(HealthIncreaseBuff, (BuffBase), (), (), ())
};

/// So many percent less. A wounded unit keeps its share, and nobody dies of it.
class HealthReductionDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    float m_OriginalMaxHealthDecrease = 0.0f;
    float m_HealthReturnPercentage = 1.0f;

    BOOST_DESCRIBE_CLASS(HealthReductionDebuff, (BuffBase), (), (), ())
};

}
