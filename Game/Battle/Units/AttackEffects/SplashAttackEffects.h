#pragma once

#include <glm/vec3.hpp>

#include "Game/Battle/Units/AttackEffects/SideBlows.h"
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"

namespace Vardun
{

class BasicAttack;
class ProjectilePrefab;

/// An attack also hits all who stand on a pattern of cells: around the attacker, or around the target of a shot. They
/// take a whole blow and cannot answer it.
class MultipleHexSplashDamageDefinition final : public UnitAbilityCombatEffectDefinition
{
public:
    std::vector<glm::ivec3> SpalshTargets; // in hexagons, for an attack to the right
    bool FriendlyFire = false;
    Engine::Ref<ProjectilePrefab> ProjectileSplash; // flies to each of the cells; may be none

    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(MultipleHexSplashDamageDefinition, (UnitAbilityCombatEffectDefinition),
                         (SpalshTargets, FriendlyFire, ProjectileSplash), (), ())
};

class MultipleHexSplashDamageAttackEffect : public UnitAbilityAttackEffectBase
{
public:
    MultipleHexSplashDamageAttackEffect(const UnitAbilityStats& stats,
                                        const MultipleHexSplashDamageDefinition& definition);

    Engine::Task<> BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                   IUnitAttack& attack, Engine::CancelToken token) final;
    Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                  IUnitAttack& attack, Engine::CancelToken token) final;

protected:
    /// What is seen on the way to each cell.
    virtual void AttackSplash(BattleContext& context, const Cell& from, const Cell& to) const {}

    const MultipleHexSplashDamageDefinition& m_Definition;

private:
    Engine::Task<> Splash(BattleContext& context, IUnit& myself, IUnit& struck, const BasicAttack& attack,
                          Engine::CancelToken token) const;

    SideBlows m_Blows;
};

class MultipleHexProjectileSplashDamageEffect final : public MultipleHexSplashDamageAttackEffect
{
public:
    using MultipleHexSplashDamageAttackEffect::MultipleHexSplashDamageAttackEffect;

private:
    void AttackSplash(BattleContext& context, const Cell& from, const Cell& to) const override;
};

}
