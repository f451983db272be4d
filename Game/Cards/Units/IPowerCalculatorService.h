#pragma once

#include <memory>
#include <vector>

#include "Packages/Services/IService.h"

namespace Vardun
{

class IPlayerHero;
class IUnitStack;
class IUnitTemplate;

struct StackPower
{
    std::shared_ptr<IUnitStack> Stack;
    float Power = 0.0f;
};

/// What units and armies are worth in a fight. Armies of equal power win about equally often.
class IPowerCalculatorService : public virtual Orlamet::IService
{
public:
    /// Of a single unit. It is no share of a stack's power, which grows with its square root.
    virtual float ComputeUnitScore(const IUnitTemplate& unit, int level) const = 0;
    virtual float ComputeUnitScore(const IUnitStack& unit, int level) const = 0;
    virtual float ComputeUnitScore(const IUnitTemplate& unit, int stackCount, int level) const = 0;
    virtual float ComputeHeroArmyScore(const IPlayerHero& player) const = 0;
    /// The mana that all its spells cost.
    virtual float ComputeHeroSpellBookScore(const IPlayerHero& player) const = 0;
    /// Each stack at its own level.
    virtual std::vector<StackPower> ComputeArmyScore(const std::vector<std::shared_ptr<IUnitStack>>& army) const = 0;
};

}
