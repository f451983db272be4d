#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Objects/Ref.h"
#include "Game/Cards/ScriptableGameCard.h"

namespace Vardun
{

class UnitEffectPrefab;
struct UnitAbility;

/// What an ability is good for: attack, defence, …
class UnitCardAbilityType : public Engine::Asset
{
public:
    const Engine::Sprite* Icon = nullptr;

    std::string Name() const { return _name.Value(); }

    static constexpr Engine::StoredName FormerNames[] = {{"_name", "name"}};

private:
    Orlamet::TextReference _name;

    BOOST_DESCRIBE_CLASS(UnitCardAbilityType, (Engine::Asset), (Icon), (), (_name))
};

/// Something special that units of a kind can do.
class UnitCardAbility : public Engine::Asset
{
public:
    UnitCardAbility() = default;
    /// One that a hero lends to his units.
    UnitCardAbility(Orlamet::TextReference name, const Engine::Sprite* icon) : Icon(icon), _name(std::move(name)) {}

    const Engine::Sprite* Icon = nullptr;
    const UnitCardAbilityType* Type = nullptr;
    Engine::Ref<UnitEffectPrefab> Effect;      // on the unit that has it
    Engine::Ref<UnitEffectPrefab> OnHitEffect; // on the one it strikes

    int Id() const { return id; }
    /// With "{0}" for the chance and "{1}" for the value.
    const Orlamet::TextReference& Name() const { return _name; }
    const Orlamet::TextReference& Description() const { return description; }

private:
    int id = 0;
    Orlamet::TextReference _name;
    Orlamet::TextReference description;

    BOOST_DESCRIBE_CLASS(UnitCardAbility, (Engine::Asset), (Icon, Type, Effect, OnHitEffect), (),
                         (id, _name, description))
};

/// An ability with its numbers at a level.
struct UnitAbilityStats
{
    const UnitCardAbility* Ability = nullptr;
    float Chance = 0.0f; // percent
    float Value = 0.0f;
    float Power = 0.0f;

    /// With the numbers in their places; in the description a value below 1 reads as a percentage.
    std::string Name() const;
    std::string Description() const;
    /// For a unit of that level; -1 stands for none in particular, and nothing is locked then.
    UnitAbility CreateUnitAbilityDescriptor(int abilityUnlockLevel, int enityLevel) const;

    /// The same ability with the same numbers, to a thousandth.
    bool operator==(const UnitAbilityStats& other) const;
};

BOOST_DESCRIBE_STRUCT(UnitAbilityStats, (), (Ability, Chance, Value, Power))

}
