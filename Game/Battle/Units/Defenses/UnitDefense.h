#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

/// What a defence may be given besides its own.
struct UnitDefenseParams
{
    std::vector<std::shared_ptr<IUnitDefenseEffect>> DefenseEffects;
    std::vector<std::shared_ptr<IDamageResistance>> DamageResistances;
    std::vector<std::shared_ptr<ISpellResistance>> SpellResistance;
};

/// A way to take hits as designers set it up. Units defend with copies of it.
class UnitDefense : public Engine::Asset, public IUnitDefense
{
public:
    float DangerValue = 1.0f;
    const Engine::Sprite* Icon = nullptr;
    Orlamet::TextReference Description;
    Orlamet::TextReference Name;

    /// Effects and resistances are added to the copy, after `SetAsAbility`.
    std::unique_ptr<UnitDefense> Create() const;
    virtual void SetAsAbility(const UnitAbilityStats* abilityValues);
    virtual void SetupFromParams(const UnitDefenseParams& defenseParams) {}
    virtual bool IsAbility() const = 0;
    virtual std::string GetDescription() const { return Description.Value(); }

protected:
    /// Runs on a fresh copy.
    virtual void OnCreate() = 0;

    BOOST_DESCRIBE_CLASS(UnitDefense, (Engine::Asset), (DangerValue, Icon, Description, Name), (), ())
};

}
