#pragma once

#include <array>
#include <memory>
#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace Vardun
{

struct HeroStats;

/// A passing change of a hero; `Undo` takes back exactly what `Apply` did.
class HeroStatModifier
{
public:
    virtual ~HeroStatModifier() = default;
    virtual void Apply(HeroStats& stats) = 0;
    virtual void Undo(HeroStats& stats) = 0;
};

struct HeroStats
{
    int Attack = 0;
    int Defense = 0;
    int Luck = 0;
    int Leadership = 0;
    int Magic = 0;

    /// In the order of their numbers, which count from 1.
    static constexpr std::array<int HeroStats::*, 5> All = {&HeroStats::Attack, &HeroStats::Defense, &HeroStats::Luck,
                                                            &HeroStats::Leadership, &HeroStats::Magic};

    void AddModifier(std::shared_ptr<HeroStatModifier> modifier);
    void ClearModifiers();
    /// Without the modifiers' list.
    HeroStats Clone() const { return {Attack, Defense, Luck, Leadership, Magic}; }

    std::vector<std::shared_ptr<HeroStatModifier>> ActiveModifiers; // neither stored nor cloned
};

BOOST_DESCRIBE_STRUCT(HeroStats, (), (Attack, Defense, Luck, Leadership, Magic))

enum class HeroPropertyType
{
    Morale,
    CriticalChange, // the chance of a critical hit, 0 to 1; below 0, of a miss
    CriticalDamageModifier,
    MaxMana,
    AttackBonus,
    DefenseBonus
};

BOOST_DESCRIBE_ENUM(HeroPropertyType, Morale, CriticalChange, CriticalDamageModifier, MaxMana, AttackBonus,
                    DefenseBonus)

/// What follows from a hero's stats at the moment of asking, and what abilities added.
class HeroProperties
{
public:
    explicit HeroProperties(const HeroStats& stats) : m_Stats(&stats) {}

    float operator[](HeroPropertyType type) const;
    void Add(HeroPropertyType type, float value) { m_Added[static_cast<std::size_t>(type)] += value; }
    /// Takes back what was added.
    void Remove(HeroPropertyType type, float value) { Add(type, -value); }

    static int GetMaxMana(const HeroStats& stats) { return stats.Magic * 2 + 10; }

private:
    const HeroStats* m_Stats;
    std::array<float, 6> m_Added{};
};

}
