/*
 * Compares the damage range shown in a preview with the damage the foe then takes, for all pairs
 * of unit cards and for the attack spells that offer a preview. ExpectToHold receives the preview,
 * runs the action and records the first hit on the foe through an event. Outcomes left to chance
 * are not compared, so m_Held counts the comparisons really made, and both tests end by demanding
 * enough of them.
 */
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// What is shown before a blow or a spell, and what it then does to the first foe.
class PreviewTest : public Trial
{
protected:
    static constexpr glm::ivec2 Here{4, 3}, Beside{5, 3}, Far{9, 3};
    static constexpr int BothAbilities = 4;

    PreviewTest() { UnitAbilityEffect::OnUnitAbilityDefenseTriggered().Add(this, &PreviewTest::OnAbility); }

    void ExpectToHold(const AttackPrewiev& preview, const std::function<void()>& act)
    {
        m_Hit.reset();
        m_IsByChance = false;
        Foe().UnitHit.Add(this, &PreviewTest::OnHit);
        act();
        // Removed before the assertion below, which may return early and would leave the handler
        // subscribed.
        Foe().UnitHit.Remove(this, &PreviewTest::OnHit);
        ASSERT_TRUE(m_Hit);
        if (m_IsByChance || m_Hit->IsCriticalHit || m_Hit->IsCriticalMiss)
            return;
        EXPECT_GE(m_Hit->FullDamage, preview.Minimum.FullDamage - 0.01f);
        EXPECT_LE(m_Hit->FullDamage, preview.Maximum.FullDamage + 0.01f);
        m_Held++;
    }

    static const std::vector<const UnitCard*>& Cards()
    {
        return Playing::Service<IVardunUnitCardService>().GetAllCards();
    }

    int m_Held = 0;

private:
    // Matters only until the first hit is recorded, since an ability that triggers later can no
    // longer change the damage being compared.
    void OnAbility(IUnit&, const UnitAbilityStats& ability) { m_IsByChance |= !m_Hit && ability.Chance < 100.0f; }
    void OnHit(IUnit&, const AttackEventArgs& hit)
    {
        if (!m_Hit)
            m_Hit = hit.Damage;
    }

    std::optional<AttackResult> m_Hit; // the first one
    bool m_IsByChance = false;
};

}

TEST_F(PreviewTest, HoldsForEveryBlowThatIsNotLeftToChance)
{
    const auto tryBlow = [this](const std::string& attacker, const std::string& target, const glm::ivec2& place) {
        SCOPED_TRACE(attacker + " on " + target);
        Begin({{attacker, Here, BothAbilities}}, {{target, place, BothAbilities}});
        PlayUntil(Own());
        // The preview is an argument, so it is computed before the blow changes either unit.
        ExpectToHold(Own().Attack().GetAttackPreview(Context(), Own(), Foe()), [this] { Strike(Own(), Foe()); });
    };
    for (const UnitCard* attacker : Cards())
        for (const UnitCard* target : Cards())
        {
            tryBlow(attacker->Name(), target->Name(), Beside);
            if (attacker->UnitType()->Ranged)
                tryBlow(attacker->Name(), target->Name(), Far);
        }
    // Ranged attackers are tried twice per target, the others once. With 10 cards, 4 of them
    // ranged, that makes 140 tries, of which more than 100 must have been compared.
    EXPECT_GT(m_Held, std::ssize(Cards()) * std::ssize(Cards()));
}

TEST_F(PreviewTest, HoldsForEverySpell)
{
    // Area spells look for targets around the unit's cell, the others list theirs directly. The
    // match is returned by value because the list ends with this lambda.
    const auto aimAt = [this](const DynamicHeroSpell& spell, const IUnit& unit) {
        const auto* area = dynamic_cast<const IAreaSpell*>(spell.Spell);
        const auto targets = area ? area->GetTargetsInArea(Context(), *unit.FrontCell(), 0, spell.Stats())
                                  : dynamic_cast<const ITargetedSpell&>(*spell.Spell).GetAvailableTargets(Context(), 0);
        return *std::ranges::find(targets, &unit, &SpellTarget::Target);
    };
    for (const SpellCard* card : Playing::Service<IVardunSpellCardService>().GetAllCards())
    {
        const DynamicHeroSpell spell(Spell(card->Name()), 1);
        const auto* previewed = dynamic_cast<const ICanPreview*>(spell.Spell);
        if (!previewed || spell.Spell->SpellType() != SpellType::Attack)
            continue;
        for (const UnitCard* target : Cards())
        {
            SCOPED_TRACE(card->Name() + " on " + target->Name());
            Begin({{"Snow Lynx", {0, 0}}}, {{target->Name(), Far, BothAbilities}});
            ExpectToHold(previewed->CalculatePreview(aimAt(spell, Foe()), spell.Stats()), [&] { Cast(spell, Foe()); });
        }
    }
    // More than ten comparisons per target card on average, so a run that skips nearly all spells
    // cannot pass.
    EXPECT_GT(m_Held, 10 * std::ssize(Cards()));
}
