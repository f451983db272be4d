#pragma once

#include "Engine/Animation/TweenChain.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Engine
{
class Label;
class ParticleSystem;
}

namespace Vardun
{

/// The statistics and the power of a unit, with what its next level gains in green.
class UnitStatsPanel final : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> DamageText;
    Engine::Ref<Engine::Label> PowerText;

    /// Ends an effect that still plays.
    void SetStats(const UnitStats& stats, const UnitStats* comparationStats = nullptr);
    /// A next power of 0 or less: there is no next level.
    void SetPower(float power, float nextLevelPower = 0.0f);
    /// Counts up to the new values, one after the other, those that are higher than what was shown. The caller may
    /// append to it.
    Engine::TweenChain UpgradeEffect(const UnitStats& stats, float power);

private:
    Engine::Ref<Engine::Label> HealthText; // may be left out
    Engine::Ref<Engine::Label> MovementText;
    Engine::Ref<Engine::Label> AttackRangeText;
    Engine::Ref<Engine::Label> AttacksText;
    Engine::Ref<Engine::Label> AttackText;
    Engine::Ref<Engine::Label> DefenseText;
    Engine::Ref<Engine::ParticleSystem> PowerUpgradeParticles;
    Engine::Ref<Engine::ParticleSystem> HealthUpgradeParticles;
    Engine::Ref<Engine::ParticleSystem> DamageUpgradeParticles;
    Engine::Ref<Engine::ParticleSystem> AttackUpgradeParticles;
    Engine::Ref<Engine::ParticleSystem> DefenseUpgradeParticles;
    Engine::Ref<Engine::ParticleSystem> MovementUpgradeParticles;

    UnitStats m_Shown;
    float m_ShownPower = 0.0f;
    Engine::Tween m_Effect;

    BOOST_DESCRIBE_CLASS(UnitStatsPanel, (Engine::Component), (DamageText, PowerText), (),
                         (HealthText, MovementText, AttackRangeText, AttacksText, AttackText, DefenseText,
                          PowerUpgradeParticles, HealthUpgradeParticles, DamageUpgradeParticles, AttackUpgradeParticles,
                          DefenseUpgradeParticles, MovementUpgradeParticles))
};

}
