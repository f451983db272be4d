#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

class UnitsCalculations;

/// A way to attack as designers set it up. Units attack with copies of it.
class UnitAttack : public Engine::Asset, public IUnitAttack
{
public:
    float DangerValue = 1.0f;
    const UnitsCalculations* BattleCalculations = nullptr;
    const Engine::Sprite* Icon = nullptr;

    std::string Name() const { return _name.Value(); }
    std::string Description() const { return description.Value(); }

    std::unique_ptr<UnitAttack> Create() const;
    /// Name, description and icon of the ability that made it; none clears them.
    virtual void SetAsAbility(const UnitAbilityStats* abilityValues);
    void SetEnabled(bool attackEnabled) override { m_Enabled = attackEnabled; }

protected:
    /// Runs on a fresh copy.
    virtual void OnCreate() = 0;

    Orlamet::TextReference description;
    Orlamet::TextReference _name;
    const UnitCardAbility* m_Ability = nullptr; // that made it
    bool m_Enabled = true;

    BOOST_DESCRIBE_CLASS(UnitAttack, (Engine::Asset), (DangerValue, BattleCalculations, Icon), (description, _name), ())
};

}
