#pragma once

#include <memory>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class IUnit;
class UnitBuffTemplate;

/// A change of one unit, for some of its turns or for the whole battle.
class IUnitBuff
{
public:
    virtual ~IUnitBuff() = default;

    static constexpr int Forever = -1;

    /// Turns left. 0 ends it; below 0 it stays until the battle ends.
    int Duration = 0;
    /// Points, percent or cells.
    int BuffValue = 0;
    /// In this turn of its unit. Who waits begins to play twice.
    bool HasActed = false;
    /// Of the spell or the ability that gave it; none: its template's is shown.
    const Engine::Sprite* IconOverride = nullptr;

    virtual const Engine::Sprite* Icon() const = 0;
    virtual std::string Description() const = 0;
    /// The words that rise above the unit.
    virtual std::string Caption() const = 0;
    /// Buffs are of one kind when they share this very object; a hero's bonuses have none.
    virtual const UnitBuffTemplate* Template() const = 0;
    virtual UnitStatType ModifyStatType() const = 0;

    virtual void Apply(IUnit& unit) = 0;
    virtual void Undo(IUnit& unit) = 0;
    /// Once in each of the unit's turns, when it begins to play.
    virtual Engine::Task<> OnUnitTurnStart(IUnit& unit) { return {}; }
};

}
