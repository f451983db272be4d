/*
 * Declares what three deeds earn: copies of a card, a level of a card or rank of a hero, and a
 * level of a hero's ability. Each deed has a context that carries its facts, a settings asset that
 * holds the numbers, and a calculator that joins the two. A caller gets the calculator from the
 * settings through GetCalculator and then passes contexts to GetPoints. The calculators look their
 * numbers up in a PointsTable that they own.
 */
#pragma once

// What collecting and improving cards is worth.

#include <vector>

#include "Game/Cards/CardMessages.h"
#include "Game/Economy/Shop/CardOffers/CardOfferCounting.h"
#include "Game/Progress/Challenges/Points/ChallengePointsSettings.h"
#include "Game/Progress/Challenges/Points/PointsTable.h"

namespace Vardun
{

// Forward declarations are enough here because this header only holds pointers to these classes.
class AbilityTier;
class GameCardRarity;
class HeroAbilitySetup;

// Copies of a card.

struct CardCountChallengePointsContext : IChallengePointsContext
{
    // The context borrows the rarity and does not own it. It is null until the caller sets it.
    const GameCardRarity* Rarity = nullptr;
    int Count = 0;
};

class RarityCardChallengePointsSettings final : public ChallengePointsSettings<CardCountChallengePointsContext>
{
public:
    std::vector<RarityCount> Counts; // the points of one copy; a fraction is dropped

    PointCalculatorOf<CardCountChallengePointsContext> GetCalculator() const override;

private:
    // Boost.Describe exposes just the members named here, so a new field stays unseen by
    // reflection until it is added to the list.
    BOOST_DESCRIBE_CLASS(RarityCardChallengePointsSettings, (ChallengePointsSettings<CardCountChallengePointsContext>),
                         (Counts), (), ())
};

class RarityCountCardChallengePointCalculator final : public ChallengePointCalculator<CardCountChallengePointsContext>
{
public:
    explicit RarityCountCardChallengePointCalculator(const RarityCardChallengePointsSettings& settings);

    int GetPoints(const CardCountChallengePointsContext& copies) const override;

private:
    // This table is the calculator's only member, so the calculator keeps no tie to the settings
    // it was built from.
    PointsTable<int> m_RarityCounts;
};

// A level of a card, or a rank of a hero.

struct CardLevelChallengePointsContext : IChallengePointsContext
{
    CardType Card = CardType::Unit;
    const GameCardRarity* Rarity = nullptr;
    int Level = 0;
};

// Shared by the card settings and by AbilityTierLevels, so a change to its fields changes both.
struct LevelPoints
{
    int Level = 0;
    int Points = 0;

    BOOST_DESCRIBE_CLASS(LevelPoints, (), (Level, Points), (), ())
};

class LevelCardChallengePointsSettings final : public ChallengePointsSettings<CardLevelChallengePointsContext>
{
public:
    /// By the level that the card shows, from 0 and without gaps; the last entry holds for all above.
    std::vector<LevelPoints> Points;

    PointCalculatorOf<CardLevelChallengePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(LevelCardChallengePointsSettings, (ChallengePointsSettings<CardLevelChallengePointsContext>),
                         (Points), (), ())
};

class LevelCardChallengePointCalculator final : public ChallengePointCalculator<CardLevelChallengePointsContext>
{
public:
    explicit LevelCardChallengePointCalculator(const LevelCardChallengePointsSettings& settings);

    int GetPoints(const CardLevelChallengePointsContext& upgrade) const override;

private:
    PointsTable<int> m_LevelCounts;
};

// A level of a hero's ability.

struct HeroAbilityLevelChallengePointsContext : IChallengePointsContext
{
    const HeroAbilitySetup* Ability = nullptr;
    int Level = 0;
};

// Names the tier once for a whole list of levels, since a LevelPoints entry does not say which
// tier it belongs to.
struct AbilityTierLevels
{
    const AbilityTier* Tier = nullptr;
    std::vector<LevelPoints> Points;

    BOOST_DESCRIBE_CLASS(AbilityTierLevels, (), (Tier, Points), (), ())
};

class LevelHeroAbilityChallengePointsSettings final
    : public ChallengePointsSettings<HeroAbilityLevelChallengePointsContext>
{
public:
    std::vector<AbilityTierLevels> AbilityUpgradePoints;

    PointCalculatorOf<HeroAbilityLevelChallengePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(LevelHeroAbilityChallengePointsSettings,
                         (ChallengePointsSettings<HeroAbilityLevelChallengePointsContext>), (AbilityUpgradePoints), (),
                         ())
};

class LevelHeroAbilityChallengePointCalculator final
    : public ChallengePointCalculator<HeroAbilityLevelChallengePointsContext>
{
public:
    explicit LevelHeroAbilityChallengePointCalculator(const LevelHeroAbilityChallengePointsSettings& settings);

    const std::vector<AbilityTierLevels>& AbilityUpgradePoints() const { return m_Settings.AbilityUpgradePoints; }
    int GetPoints(const HeroAbilityLevelChallengePointsContext& upgrade) const override;

private:
    // Held by reference and also handed out by AbilityUpgradePoints(), so the settings must
    // outlive this calculator and whoever keeps that list.
    const LevelHeroAbilityChallengePointsSettings& m_Settings;
    // The pair lets one flat map hold what the settings nest as levels inside tiers: (1, 3) and
    // (2, 3) are separate keys.
    PointsTable<std::pair<int, int>> m_TierLevelPoints;
};

}
