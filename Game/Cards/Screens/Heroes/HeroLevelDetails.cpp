/*
 * Shows a hero's level and how far he is through it. LevelSpan turns total experience into a share
 * for the bar and a text for the label. SetHero puts both in place at once, while
 * AnimateExperianceGain works out the totals before and after a gain and lets the bar run between
 * them. Both stop the running animation first, or it would go on writing to the bar.
 */
#include "Game/Cards/Screens/Heroes/HeroLevelDetails.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Cards/Screens/CardTerms.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Packages/Utilities/Text/NumberTexts.h"

ENGINE_TYPE(Vardun::HeroLevelDetails);

namespace Vardun
{

namespace
{

const LevelConfiguartion& Levels()
{
    return SettingsManager::VardunSettingsCollection().HeroLevelsConfig();
}

/// The experience that a level spans.
struct LevelSpan
{
    LevelSpan(int level, bool isLast) : IsLast(isLast) { std::tie(Start, End) = Levels().GetLevelXPRange(level); }

    // With a level from 100 to 300, a total of 150 gives 50 / 200 = 0.25, and a total of 50 is
    // held at 0. The last level is always full and never reaches the division.
    float Share(std::int64_t experience) const
    {
        return IsLast
                   ? 1.0f
                   : std::clamp(static_cast<float>(experience - Start) / static_cast<float>(End - Start), 0.0f, 1.0f);
    }

    // Counts from the start of the level: 150 in a level from 100 to 300 is written as 50 of 200.
    std::string Text(std::int64_t experience) const
    {
        return Orlamet::ToLargeNumberString(static_cast<double>(experience - Start)) + "/" +
               Orlamet::ToLargeNumberString(static_cast<double>(End - Start));
    }

    bool IsLast;
    std::int64_t Start = 0;
    std::int64_t End = 0;
};

/// So long a screen takes to come, and nobody would see the bar move.
constexpr float Entrance = 0.3f;

/// What he needs in place of experience.
std::string WhatIsNext(const IPlayerHero& hero)
{
    // A hero who is no card gives null here and gets the text about rank.
    const auto* card = dynamic_cast<const IConcreteCard*>(&hero);
    return card && card->IsFullyUpgraded() ? LocalizedTerms::Cards::HeroComplete : LocalizedTerms::Cards::RankNeeded;
}

}

void HeroLevelDetails::SetHero(const IPlayerHero& hero)
{
    const LevelSpan level(hero.Level(), hero.IsMaxLevel());
    m_Filling.Kill();
    WriteOn(HeroLevelText, hero.Level());
    WriteOn(HeroExperinece, level.IsLast ? WhatIsNext(hero) : level.Text(hero.Experience));
    WriteOn(ExperineceGain, "");
    ExperianceFill->SetValue(level.Share(hero.Experience));
}

void HeroLevelDetails::AnimateExperianceGain(const CardsPlayerHero& hero, std::int64_t gain, float animationTime,
                                             bool isGranted)
{
    // With a gain of 100 and 350 on the hero, a granted gain runs from 250 to 350, and one still
    // to be granted from 350 to 450.
    const std::int64_t after = isGranted ? hero.Experience : hero.Experience + gain;
    const std::int64_t before = after - gain;
    const int highest = hero.UpgradeDetails().MaxLevel;
    // Found from the total, because the hero's own level cannot yet reflect a gain that is still
    // to be granted.
    const int reached = Levels().GetLevelWith(after, hero.Level(), highest);
    const LevelSpan level(reached, reached >= highest);
    WriteOn(HeroLevelText, reached);
    WriteOn(HeroExperinece, level.IsLast ? WhatIsNext(hero) : level.Text(after));
    WriteOn(ExperineceGain, "+" + Orlamet::ToLargeNumberString(static_cast<double>(gain)));

    m_Filling.Kill();
    // Both ends are shares of the level reached. If that level spans 300 to 500, a run from 250 to
    // 350 begins at 0, as Share clamps it, and ends at 0.25. On the last level both ends are 1 and
    // the bar stays full.
    m_Filling =
        Engine::TweenTo(*ExperianceFill, &Engine::Bar::Value, &Engine::Bar::SetValue, level.Share(after), animationTime)
            .From(level.Share(before))
            .After(Entrance);
}

}
