#pragma once

#include <boost/describe/class.hpp>

#include "Game/Battle/Units/Buffs/IUnitBuff.h"

namespace Vardun
{

/// What all kinds of buffs share. They are made by their template, which knows them by name:
///     unit.AddBuff(poison.CreateBuff(3, 10), false);
/// or directly, without one: `AttackBuff(-1, 5)`.
class BuffBase : public IUnitBuff
{
public:
    BuffBase() = default;
    BuffBase(int duration, int value)
    {
        Duration = duration;
        BuffValue = value;
    }

    const Engine::Sprite* Icon() const override;
    std::string Description() const override;
    std::string Caption() const override;
    const UnitBuffTemplate* Template() const override { return m_BuffTemplate; }
    UnitStatType ModifyStatType() const override;

private:
    friend class UnitBuffTemplate;

    const UnitBuffTemplate* m_BuffTemplate = nullptr;

    BOOST_DESCRIBE_CLASS(BuffBase, (), (), (), ())
};

}
