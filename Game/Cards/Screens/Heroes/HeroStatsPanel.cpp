/*
 * Writes a hero's five stats as rows of text and bar, then the values that come from his
 * properties. The rows are walked in the order of the stat numbers, so the table alone decides
 * which label gets which stat.
 */
#include "Game/Cards/Screens/Heroes/HeroStatsPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroStatsPanel);

namespace Vardun
{

void HeroStatsPanel::SetStats(const IPlayerHero& hero)
{
    // Attack is 1 and magic is 5, the same numbering as in StatModificationPanel.
    const std::pair<const Engine::Ref<Engine::Label>&, const Engine::Ref<Engine::Bar>&> rows[] = {
        {AttackText, AttackFill},
        {DefenseText, DefenseFill},
        {LuckText, LuckFill},
        {LeadershipText, LeadershipFill},
        {MagicText, MagicFill}};
    int number = 0;
    for (const auto& [text, fill] : rows)
    {
        const auto [value, most] = hero.GetStat(++number);
        WriteOn(text, Engine::Format("{0} / {1}", value, most));
        // A stat of 3 out of 12 fills 0.25. A limit of 0 gives an empty bar and no division by
        // zero.
        if (fill)
            fill->SetValue(most > 0 ? static_cast<float>(value) / static_cast<float>(most) : 0.0f);
    }

    const HeroProperties& properties = hero.Properties();
    WriteOn(MaxManaTExt, HeroMana::TextOf(hero));
    // Only the size is written: -0.1 and 0.1 give the same text.
    WriteOn(MoraleText, Engine::Format("{0:P1}", std::abs(properties[HeroPropertyType::Morale])));
    WriteOn(CriticalHitText, Engine::Format("{0:P1}", std::abs(properties[HeroPropertyType::CriticalChange])));
    WriteOn(AttackBonusText, StatText(properties[HeroPropertyType::AttackBonus]));
    WriteOn(DefenseBonusText, StatText(properties[HeroPropertyType::DefenseBonus]));
}

}
