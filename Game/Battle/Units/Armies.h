#pragma once

#include <vector>

#include "Game/Cards/Units/UnitCard.h"
#include "Game/Cards/Units/UnitTemplate.h"

namespace Vardun
{

class UnitCosts;

/// Stacks in their order, each kind once. T is an IUnitStack.
template <class T>
class BaseArmy
{
public:
    BaseArmy() = default;
    BaseArmy(std::vector<std::shared_ptr<T>> stacks) : m_Stacks(std::move(stacks)) {}
    virtual ~BaseArmy() = default;

    const std::vector<std::shared_ptr<T>>& Army() const { return m_Stacks; }
    auto begin() const { return m_Stacks.begin(); }
    auto end() const { return m_Stacks.end(); }

    /// The stack of the kind with this id, or none.
    std::shared_ptr<T> Find(int unitId) const
    {
        const auto found =
            std::ranges::find(m_Stacks, unitId, [](const auto& stack) { return stack->UnitTemplate()->Id(); });
        return found == m_Stacks.end() ? nullptr : *found;
    }

    /// Adds its units to the stack of the same kind, or the stack itself when there is none.
    void AddStack(std::shared_ptr<T> stack)
    {
        if (const std::shared_ptr<T> own = Find(stack->UnitTemplate()->Id()))
            own->Count = Join(*own, *stack);
        else
            m_Stacks.push_back(std::move(stack));
    }
    /// The stacks without anybody alive.
    void RemoveDead()
    {
        std::erase_if(m_Stacks, [](const std::shared_ptr<T>& stack) { return stack->Count < 1; });
    }
    void Remove(const IUnitTemplate& unit) { Remove(unit.Id()); }
    void Remove(int unitId) { std::erase(m_Stacks, Find(unitId)); }

protected:
    virtual int Join(const T& own, const T& added) const { return own.Count + added.Count; }

    std::vector<std::shared_ptr<T>> ClonedStacks() const
    {
        std::vector<std::shared_ptr<T>> clones;
        for (const std::shared_ptr<T>& stack : m_Stacks)
            clones.push_back(std::static_pointer_cast<T>(stack->Clone()));
        return clones;
    }

private:
    std::vector<std::shared_ptr<T>> m_Stacks;
};

/// The army of a hero with cards.
class UnitCardArmy : public BaseArmy<CardUnitStack>
{
public:
    using BaseArmy::BaseArmy;

    UnitCardArmy Clone() const { return ClonedStacks(); }

protected:
    /// No more than the added stack may hold, and never less than none.
    int Join(const CardUnitStack& own, const CardUnitStack& added) const override;
};

/// The army of a hero without cards.
class UnitArmy : public BaseArmy<UnitStack>
{
public:
    using BaseArmy::BaseArmy;

    float GetArmyPower(const UnitCosts& costs) const;
    UnitArmy Clone() const { return ClonedStacks(); }
};

struct UnitCost
{
    const UnitTemplate* Unit = nullptr;
    float Cost = 0.0f; // of one
};

BOOST_DESCRIBE_STRUCT(UnitCost, (), (Unit, Cost))

class UnitCosts : public Engine::Asset
{
public:
    std::vector<UnitCost> Costs;

    /// 0 for a kind that is not in the list.
    float Get(const IUnitTemplate& unit) const;

private:
    BOOST_DESCRIBE_CLASS(UnitCosts, (Engine::Asset), (Costs), (), ())
};

/// The prices of one faction's units.
struct FractionUnitCosts
{
    const Vardun::Fraction* Fraction = nullptr;
    std::vector<UnitCost> Costs;
};

BOOST_DESCRIBE_STRUCT(FractionUnitCosts, (), (Fraction, Costs))

using FractionUnitCostCollection = std::vector<FractionUnitCosts>;

}
