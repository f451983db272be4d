/*
 * Applies and takes back passing modifiers on a hero's stats, and works out the battle properties
 * from the stats as they are when asked. Nothing derived is stored, so a modifier shows at the
 * next reading.
 */
#include "Game/Cards/Heroes/HeroStats.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::HeroStats);

namespace Vardun
{

void HeroStats::AddModifier(std::shared_ptr<HeroStatModifier> modifier)
{
    ActiveModifiers.push_back(modifier);
    modifier->Apply(*this);
}

void HeroStats::ClearModifiers()
{
    // The exchange empties the list before the first Undo runs, and the loop keeps the modifiers
    // alive until it ends.
    for (const std::shared_ptr<HeroStatModifier>& modifier : std::exchange(ActiveModifiers, {}))
        modifier->Undo(*this);
}

float HeroProperties::operator[](HeroPropertyType type) const
{
    const HeroStats& stats = *m_Stats;
    // The enumerator is the index, so a new property also needs a larger m_Added.
    const float added = m_Added[static_cast<std::size_t>(type)];
    switch (type)
    {
    case HeroPropertyType::Morale:
        return added + static_cast<float>(stats.Leadership) * 0.01f;
    case HeroPropertyType::CriticalChange:
        return added + static_cast<float>(stats.Luck) * 0.01f;
    case HeroPropertyType::CriticalDamageModifier:
        // Luck 0 gives 1.5, Luck 1 or more 2.0, plus what was added.
        return added + (stats.Luck > 0 ? 2.0f : 1.5f);
    case HeroPropertyType::MaxMana:
        return added + static_cast<float>(GetMaxMana(stats));
    case HeroPropertyType::AttackBonus:
        return added + static_cast<float>(stats.Attack * 5);
    case HeroPropertyType::DefenseBonus:
        return added + static_cast<float>(stats.Defense * 5);
    }
    return 0.0f;
}

}
