/*
 * Provides units and stacks that need no card. UnitTemplate is an asset that answers IUnitTemplate
 * from its own fields, with size and level fixed at 1, and UnitStack refers to one by plain
 * pointer. Nothing here counts references, so the asset must outlive the stacks and the pointers
 * handed out.
 */
#pragma once

#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Vardun
{

class UnitAttack;
class UnitDefense;
class UnitMovementType;

/// A unit kind without a card: one level, one cell.
class UnitTemplate : public Engine::Asset, public IUnitTemplate
{
public:
    const Vardun::Fraction* Fraction = nullptr;
    int Tier = 0;
    float Height = 250.0f;
    UnitStats Stats;
    Vardun::UnitSkin Skin;
    const Vardun::UnitType* Type = nullptr;
    const UnitAttack* Attack = nullptr;
    const UnitDefense* Defense = nullptr;
    const UnitMovementType* Movement = nullptr;

    /// As stacks hold it; the content store keeps it.
    UnitTemplatePtr Pointer() const { return {UnitTemplatePtr(), this}; }

    int Id() const override;
    // Without the qualifier this would call itself for ever.
    std::string Name() const override { return Asset::Name(); }
    int UnitSize() const override { return 1; }
    // The tier stands in for the rarity, so healing rows are matched against it.
    int Rarity() const override { return Tier; }
    const Engine::Sprite* Icon() const override { return nullptr; }
    const Vardun::UnitSkin& UnitSkin() const override { return Skin; }
    const Vardun::UnitType* UnitType() const override { return Type; }
    const Vardun::Fraction* UnitFraction() const override { return Fraction; }
    float UnitHeight() const override { return Height; }
    const UnitStats& CurrentStats() const override { return Stats; }
    const IUnitView* Prefab() const override { return nullptr; }
    int Level() const override { return 1; }

private:
    BOOST_DESCRIBE_CLASS(UnitTemplate, (Engine::Asset),
                         (Fraction, Tier, Height, Stats, Skin, Type, Attack, Defense, Movement), (), ())
};

class UnitStack : public IUnitStack
{
public:
    UnitStack() = default;
    // Keeps the address of the kind, so it must not be a temporary.
    UnitStack(const Vardun::UnitTemplate& kind, int count) : unitTemplate(&kind) { Count = count; }

    // Pointer() aliases an empty shared_ptr: the result is not null, yet owns nothing, and
    // dropping it never deletes the asset.
    UnitTemplatePtr UnitTemplate() const override { return unitTemplate ? unitTemplate->Pointer() : nullptr; }
    /// Throws std::bad_cast for a kind that is no asset.
    void SetUnitTemplate(const IUnitTemplate* kind)
    {
        // Cast to a reference, since a failed pointer cast would give null, and null already means
        // no kind.
        unitTemplate = kind ? &dynamic_cast<const Vardun::UnitTemplate&>(*kind) : nullptr;
    }
    std::shared_ptr<IUnitStack> Clone() const override
    {
        // The constructor with a count needs a kind to refer to, so a stack without one is cloned
        // through the default constructor.
        return unitTemplate ? std::make_shared<UnitStack>(*unitTemplate, Count) : std::make_shared<UnitStack>();
    }

private:
    const Vardun::UnitTemplate* unitTemplate = nullptr;

    BOOST_DESCRIBE_CLASS(UnitStack, (IUnitStack), (), (), (unitTemplate))
};

}
