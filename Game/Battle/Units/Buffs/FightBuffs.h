#pragma once

#include "Game/Battle/Units/Buffs/BuffBase.h"

namespace Vardun
{

// Buffs that change how a unit fights and what happens to it when it plays.

/// Always the highest damage. It and `MinimumDamageDebuff` end each other.
class MaximumDamageBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Damage; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override {}

private:
    BOOST_DESCRIBE_CLASS(MaximumDamageBuff, (BuffBase), (), (), ())
};

/// Always the lowest damage.
class MinimumDamageDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Damage; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override {}

private:
    BOOST_DESCRIBE_CLASS(MinimumDamageDebuff, (BuffBase), (), (), ())
};

/// The unit takes so many percent less damage from attacks.
class DamageReductionBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override {}
    void Undo(IUnit& unit) override {}

private:
    BOOST_DESCRIBE_CLASS(DamageReductionBuff, (BuffBase), (), (), ())
};

/// The unit cannot move.
class EntanglementDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Movement; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    BOOST_DESCRIBE_CLASS(EntanglementDebuff, (BuffBase), (), (), ())
};

/// The unit can only strike back.
class StunDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    UnitStatType ModifyStatType() const override { return UnitStatType::Movement; }
    void Apply(IUnit& unit) override;
    void Undo(IUnit& unit) override;

private:
    BOOST_DESCRIBE_CLASS(StunDebuff, (BuffBase), (), (), ())
};

/// Hurts whenever the unit begins to play.
class DamageOverTimeDebuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override {}
    void Undo(IUnit& unit) override {}
    Engine::Task<> OnUnitTurnStart(IUnit& unit) override;

private:
    BOOST_DESCRIBE_CLASS(DamageOverTimeDebuff, (BuffBase), (), (), ())
};

/// Heals the top unit whenever the unit begins to play.
class HealOverTimeBuff final : public BuffBase
{
public:
    using BuffBase::BuffBase;

    void Apply(IUnit& unit) override {}
    void Undo(IUnit& unit) override {}
    Engine::Task<> OnUnitTurnStart(IUnit& unit) override;

private:
    BOOST_DESCRIBE_CLASS(HealOverTimeBuff, (BuffBase), (), (), ())
};

}
