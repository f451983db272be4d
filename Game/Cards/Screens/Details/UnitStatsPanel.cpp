/*
 * Writes a unit's statistics, with the gains of the next level in green beside them, and
 * celebrates an upgrade by counting up what has grown. SetStats and SetPower remember what they
 * show, and UpgradeEffect takes these numbers as the start of the count. It therefore has to
 * follow a display of the same unit's old numbers. The chain is both kept and returned: the caller
 * can add steps, and the next SetStats ends it.
 */
#include "Game/Cards/Screens/Details/UnitStatsPanel.h"

#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Packages/Utilities/Text/NumberTexts.h"

ENGINE_TYPE(Vardun::UnitStatsPanel);

namespace Vardun
{

namespace
{

std::string WithGain(std::string value, std::string_view gain, bool isGain)
{
    return isGain ? Engine::Format("{0} <color=green>+ {1}</color> ", value, gain) : value;
}

std::string StatWithGain(float value, float next)
{
    // Value and gain are rounded alike: 12.5 before 14 reads "12.5 + 1.5".
    const float gain = StatGain(value, next);
    return WithGain(StatText(value), StatText(gain), gain > 0.0f);
}

std::string DamageRange(const glm::vec2& damage)
{
    return Engine::Format("{0} - {1}", StatText(damage.x), StatText(damage.y));
}

bool HasGrown(const glm::vec2& from, const glm::vec2& to)
{
    // One end of the range is enough.
    return to.x > from.x || to.y > from.y;
}

}

void UnitStatsPanel::SetStats(const UnitStats& stats, const UnitStats* comparationStats)
{
    // A count still running would write over the new texts.
    m_Effect.Kill();
    m_Shown = stats;

    // Without a comparison the numbers are compared with themselves, so every gain is 0 and none
    // is written.
    const UnitStats& next = comparationStats ? *comparationStats : stats;
    std::string damage = DamageRange(stats.Damage);
    const glm::vec2 gain(StatGain(stats.Damage.x, next.Damage.x), StatGain(stats.Damage.y, next.Damage.y));
    // From 4 - 6 to 5 - 8 the text is "4 - 6 + (1 - 2)".
    if (HasGrown(glm::vec2(0.0f), gain))
        damage += Engine::Format(" <color=green>+ ({0})</color>", DamageRange(gain));
    WriteOn(DamageText, damage);
    WriteOn(MovementText, StatWithGain(static_cast<float>(stats.Movement), static_cast<float>(next.Movement)));
    WriteOn(AttackText, StatWithGain(stats.Attack, next.Attack));
    WriteOn(DefenseText, StatWithGain(stats.Defense, next.Defense));
    WriteOn(AttackRangeText, stats.AttackRange);
    WriteOn(AttacksText, stats.ActionPoints);
    WriteOn(HealthText, StatWithGain(stats.Health, next.Health));
}

void UnitStatsPanel::SetPower(float power, float nextLevelPower)
{
    m_ShownPower = power;
    // Both powers are rounded before the subtraction: 99.6 and 104.4 become 100 and 104, a gain of
    // 4.
    const float gain = std::round(nextLevelPower) - std::round(power);
    WriteOn(PowerText, WithGain(Orlamet::ToLargeNumberString(power), Orlamet::ToLargeNumberString(gain), gain > 0.0f));
}

Engine::TweenChain UnitStatsPanel::UpgradeEffect(const UnitStats& stats, float power)
{
    // Copied first, because SetStats and SetPower replace them.
    const UnitStats old = m_Shown;
    const float oldPower = m_ShownPower;
    // Shows the new numbers without gains. Those that do not count stay like this; a label that
    // counts is set back to its old number below.
    SetStats(stats);
    SetPower(power);

    Engine::TweenChain effect;
    const auto count = [&](const Engine::Ref<Engine::Label>& label, const Engine::Ref<Engine::ParticleSystem>& sparks,
                           float from, float to) {
        // A statistic that has not grown adds no step and so takes no time.
        if (label && to > from)
            AppendCountUp(effect, *label, sparks, from, to);
    };
    if (PowerText && power > oldPower)
        AppendCountUp(effect, *PowerText, PowerUpgradeParticles,
                      [=](float share) { return Orlamet::ToLargeNumberString(std::lerp(oldPower, power, share)); });
    count(HealthText, HealthUpgradeParticles, old.Health, stats.Health);
    // Both ends of the range count together in one step, and an end that has not grown keeps its
    // number.
    if (HasGrown(old.Damage, stats.Damage))
        AppendCountUp(effect, *DamageText, DamageUpgradeParticles, [from = old.Damage, to = stats.Damage](float share) {
            return DamageRange({CountedAt(from.x, to.x, share), CountedAt(from.y, to.y, share)});
        });
    count(AttackText, AttackUpgradeParticles, old.Attack, stats.Attack);
    count(DefenseText, DefenseUpgradeParticles, old.Defense, stats.Defense);
    count(MovementText, MovementUpgradeParticles, static_cast<float>(old.Movement), static_cast<float>(stats.Movement));
    m_Effect = effect;
    return effect;
}

}
