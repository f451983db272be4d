/*
 * Prices card and ability deeds from tables in the settings. Each GetCalculator builds a
 * calculator whose constructor copies the entries into a lookup table, and GetPoints then turns a
 * deed into the key of that table. Copies go by rarity and count, card levels by the level shown
 * to the player, and abilities by tier and level.
 */
#include "Game/Progress/Challenges/Points/CardPoints.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Cards/ScriptableGameCard.h"

namespace Vardun
{

ENGINE_TYPE(RarityCardChallengePointsSettings);
ENGINE_TYPE(LevelPoints);
ENGINE_TYPE(LevelCardChallengePointsSettings);
ENGINE_TYPE(AbilityTierLevels);
ENGINE_TYPE(LevelHeroAbilityChallengePointsSettings);
// Each instance of the template is a type of its own, so every context needs its own line.
ENGINE_TYPE(ChallengePointsSettingsId<CardCountChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<CardLevelChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<HeroAbilityLevelChallengePointsContext>);

PointCalculatorOf<CardCountChallengePointsContext> RarityCardChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<RarityCountCardChallengePointCalculator>(*this);
}

RarityCountCardChallengePointCalculator::RarityCountCardChallengePointCalculator(
    const RarityCardChallengePointsSettings& settings)
{
    // Keyed by the rarity's value, not its address, so no Key may be null. Truncate cuts the
    // fraction before storing: 2.9 is kept as 2.
    for (const RarityCount& entry : settings.Counts)
        m_RarityCounts.Add(entry.Key->Value, Engine::Truncate(entry.Value));
}

int RarityCountCardChallengePointCalculator::GetPoints(const CardCountChallengePointsContext& copies) const
{
    return m_RarityCounts.PointsFor(copies.Rarity->Value, copies.Count);
}

PointCalculatorOf<CardLevelChallengePointsContext> LevelCardChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<LevelCardChallengePointCalculator>(*this);
}

LevelCardChallengePointCalculator::LevelCardChallengePointCalculator(const LevelCardChallengePointsSettings& settings)
{
    for (const LevelPoints& entry : settings.Points)
        m_LevelCounts.Add(entry.Level, entry.Points);
}

int LevelCardChallengePointCalculator::GetPoints(const CardLevelChallengePointsContext& upgrade) const
{
    // A hero's level, which is its rank, is looked up as it stands. For other cards the rarity
    // first converts the level, so the table has to be written in shown levels.
    const int shown = upgrade.Card == CardType::Hero ? upgrade.Level : upgrade.Rarity->ShownLevel(upgrade.Level);
    // Holds levels past the end of the table to its last place: with a Count() of 5, a shown level
    // of 7 is looked up as 4.
    return m_LevelCounts.PointsFor(std::min(shown, m_LevelCounts.Count() - 1));
}

PointCalculatorOf<HeroAbilityLevelChallengePointsContext> LevelHeroAbilityChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<LevelHeroAbilityChallengePointCalculator>(*this);
}

LevelHeroAbilityChallengePointCalculator::LevelHeroAbilityChallengePointCalculator(
    const LevelHeroAbilityChallengePointsSettings& settings)
    : m_Settings(settings)
{
    // Flattens tiers and their levels into one table with paired keys: tier 2 with levels 3 and 4
    // becomes {2, 3} and {2, 4}.
    for (const AbilityTierLevels& tier : settings.AbilityUpgradePoints)
        for (const LevelPoints& entry : tier.Points)
            m_TierLevelPoints.Add({tier.Tier->TierValue, entry.Level}, entry.Points);
}

int LevelHeroAbilityChallengePointCalculator::GetPoints(const HeroAbilityLevelChallengePointsContext& upgrade) const
{
    // Unlike for cards, the level is not capped here, so a level beyond the tier's entries is
    // asked for as it is.
    return m_TierLevelPoints.PointsFor({upgrade.Ability->Tier->TierValue, upgrade.Level});
}

}
