/*
 * Holds what a battle needs to know of a hero and lets points be spent on him. Stats are reached
 * by number: AddStat and TryToAddStat both end in SetStat, so that a change of magic made through
 * any of them also refills the mana. CreateAbilityEffects turns the unlocked abilities into
 * effects, and Copy carries one hero's progress over to another.
 */
#include "Game/Battle/Heroes/BattleHero.h"

#include <set>

#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/MergeHelper.h"

namespace Vardun
{

namespace
{

/// None for a number that is no stat's.
int HeroStats::* StatOfNumber(int statNumber)
{
    // Numbers start at 1 while the array starts at 0, so 1 gives All[0]. The callers test for the
    // null pointer that 0 or a number past the end gives.
    const bool isStat = statNumber >= 1 && statNumber <= std::ssize(HeroStats::All);
    return isStat ? HeroStats::All[static_cast<std::size_t>(statNumber - 1)] : nullptr;
}

}

// m_Properties is built from m_Stats, so m_Stats must stay declared before it.
BattleHero::BattleHero(const Vardun::Hero* hero)
    : m_Hero(hero), m_Stats(hero ? hero->Stats.Clone() : HeroStats()), m_Properties(m_Stats)
{
}

int BattleHero::Id() const
{
    return m_Hero ? m_Hero->Id() : 0;
}

std::vector<std::shared_ptr<IHeroAbilityEffect>> BattleHero::CreateAbilityEffects() const
{
    std::vector<std::shared_ptr<IHeroAbilityEffect>> effects;
    for (const HeroAbility& ability : Abilities)
        if (ability.Unlocked)
            std::ranges::move(ability.Settings->CreateAbilityEffects(ability.AbilityLevel),
                              std::back_inserter(effects));
    return MergeHelper::Merge(std::move(effects));
}

void BattleHero::RefillMana()
{
    CurrentMana = static_cast<int>(m_Properties[HeroPropertyType::MaxMana]);
}

std::pair<int, int> BattleHero::GetStat(int statNumber) const
{
    const auto stat = StatOfNumber(statNumber);
    if (!stat)
        return {};
    return {m_Stats.*stat, m_Hero ? m_Hero->MaxsStats.*stat : 0};
}

void BattleHero::SetStat(int statNumber, int value)
{
    const auto stat = StatOfNumber(statNumber);
    if (stat)
        m_Stats.*stat = value;
    if (stat == &HeroStats::Magic)
        RefillMana();
}

void BattleHero::AddStat(int statNumber)
{
    if (!StatOfNumber(statNumber))
        return;
    // Both numbers are changed before the listeners are told. With no point left,
    // StatsToDistribute goes from 0 to -1.
    SetStat(statNumber, GetStat(statNumber).first + 1);
    StatsToDistribute--;
    OnHeroStatsChange({this, statNumber});
}

bool BattleHero::TryToAddStat(int statNumber)
{
    const auto [value, highest] = GetStat(statNumber);
    // With 4 of 5, one point is taken and the next refused. An unknown number gives 0 and 0 and is
    // refused too.
    if (StatsToDistribute < 1 || value >= highest)
        return false;
    AddStat(statNumber);
    return true;
}

float BattleHero::GetArmyMorale() const
{
    std::set<const Fraction*> factions;
    for (const std::shared_ptr<IUnitStack>& stack : Stacks())
        factions.insert(stack->UnitTemplate()->UnitFraction());
    // Two factions, or no stacks at all, give 0.
    if (factions.size() == 1)
        return 0.1f;
    return factions.size() >= 3 ? -0.1f : 0.0f;
}

void BattleHero::Copy(const BattleHero& other)
{
    // m_Hero stays as it was, and the mana is copied as it stands, not refilled.
    m_Stats = other.m_Stats.Clone();
    m_Spells = other.m_Spells;
    m_Level = other.m_Level;
    m_Rank = other.m_Rank;
    Experience = other.Experience;
    StatsToDistribute = other.StatsToDistribute;
    CurrentMana = other.CurrentMana;
    Abilities = other.Abilities;
}

}
