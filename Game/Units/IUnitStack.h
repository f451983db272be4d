#pragma once

#include "Game/Units/IUnitTemplate.h"

namespace Vardun
{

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
};

/// How a stack fared in a battle.
struct UnitCombat
{
    int InstanceId = 0; // of the battle's unit
    UnitTemplatePtr UnitTemplate;
    int Count = 0; // lost so far
    int StartingCount = 0;

    bool Dead() const { return Count >= StartingCount; }
    bool HasLoos() const { return Count > 0; }
};

}
