#pragma once

#include "Game/Cards/Units/IUnitTemplate.h"

namespace Vardun
{

class IUnit;

/// A number of units of one kind.
class IUnitStack
{
public:
    virtual ~IUnitStack() = default;

    virtual UnitTemplatePtr UnitTemplate() const = 0;
    /// Those alive.
    int Count = 0;
    /// When it entered the present battle.
    int StartingCount = 0;

    /// Of the same kind and count.
    virtual std::shared_ptr<IUnitStack> Clone() const = 0;

private:
    BOOST_DESCRIBE_CLASS(IUnitStack, (), (Count, StartingCount), (), ())
};

/// How a stack fared in a battle. As a stack, it is the units that were lost.
class UnitCombat : public IUnitStack
{
public:
    static UnitCombat Create(const IUnit& unit);

    int InstanceId = 0; // of the battle's unit

    bool Dead() const { return Count >= StartingCount; }
    bool HasLoos() const { return Count > 0; }

    UnitTemplatePtr UnitTemplate() const override { return m_UnitTemplate; }
    std::shared_ptr<IUnitStack> Clone() const override { return std::make_shared<UnitCombat>(*this); }

private:
    UnitTemplatePtr m_UnitTemplate;
};

}
