/*
 * Turns cards gained, cards improved and hero abilities raised into points for a challenge run.
 * The two card bases hold the calculator, the type of card and the handler of card changes, while
 * the unit, spell and hero subclasses answer through private overrides whether a card counts or
 * what its level is worth. Initialize has to come before OnStart, because the listener that takes
 * the points and the services that look up cards are null until then. The small interfaces let
 * other code ask for a price without knowing which subclass it holds.
 */
#pragma once

// Points for collecting and improving cards.

#include <span>

#include "Game/Battle/Units/Conditions/SpellConditions.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"
#include "Game/Progress/Challenges/Kinds/ChallengeModule.h"
#include "Game/Progress/Challenges/Points/CardPoints.h"

namespace Vardun
{

class IPlayerVardun;
class IVardunSpellCardService;
class IVardunUnitCardService;

// Lets a caller ask what copies of a rarity are worth while it knows nothing of units, spells or
// heroes.
class ICardCollectionModule
{
public:
    virtual ~ICardCollectionModule() = default;

    // The same pricing question that a gain raises, so a caller can quote a worth without any card
    // having changed.
    virtual int GetPoints(const GameCardRarity& rarity, int count) const = 0;
};

class ICardUpgradeModule
{
public:
    virtual ~ICardUpgradeModule() = default;

    // Tells the caller which type of card the levels in GetPoints belong to, since a hero's level
    // is looked up differently from a unit's.
    virtual CardType UpgradedCards() const = 0;
    /// For reaching this level, or rank.
    virtual int GetPoints(const GameCardRarity& rarity, int level) const = 0;
};

/// Earns for each copy that the player gains of a card that counts.
class CardCollectingModule : public CalculatorChallengeModule<CardCountChallengePointsContext>,
                             public ICardCollectionModule
{
public:
    // Needs Initialize to have run, since Earn goes straight through the listener pointer without
    // a check for null.
    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    int GetPoints(const GameCardRarity& rarity, int count) const override;

protected:
    // Protected, so that a module always comes with a subclass that fixes the type and knows how
    // to look up its cards.
    CardCollectingModule(Calculator calculator, CardType type);

    /// None when the card does not count.
    virtual const IGameCard* FindCounting(int cardId) const = 0;

private:
    void OnCardChanged(const CardChangeArgs& change);

    // Handed up by the subclass at construction: HeroCollectingModule, for one, passes
    // CardType::Hero.
    CardType m_Type;
};

/// A card that counts is never the reward of a step.
class UnitCollectingModule final : public CardCollectingModule, public ISerializedRewardFilter
{
public:
    UnitCollectingModule(Calculator calculator, UnitConditions condition);

    // An override has to hand both arguments on to the base as well, because the base stores the
    // listener that Earn uses.
    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;
    bool IsValid(const IRewardAmount& reward) const override;

private:
    // Private here though protected in the base: it is meant to be reached through the base's
    // virtual call, not on this class.
    const IGameCard* FindCounting(int cardId) const override;

    // Borrowed from the game and never deleted here; null until Initialize.
    IVardunUnitCardService* m_UnitService = nullptr;
    UnitConditions m_Condition;
};

/// A card that counts is never the reward of a step.
class SpellCollectingModule final : public CardCollectingModule, public ISerializedRewardFilter
{
public:
    SpellCollectingModule(Calculator calculator, SpellConditions condition);

    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;
    bool IsValid(const IRewardAmount& reward) const override;
    // Lent by reference, so it lives no longer than the module.
    const SpellConditions& GetCondition() const { return m_Condition; }

private:
    const IGameCard* FindCounting(int cardId) const override;

    IVardunSpellCardService* m_SpellService = nullptr;
    SpellConditions m_Condition;
};

// Takes no conditions, unlike its unit and spell siblings, and is no reward filter.
class HeroCollectingModule final : public CardCollectingModule
{
public:
    explicit HeroCollectingModule(Calculator calculator) : CardCollectingModule(std::move(calculator), CardType::Hero)
    {
    }

    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;

private:
    const IGameCard* FindCounting(int cardId) const override;

    // Null after construction, so no hero can be looked up before Initialize.
    IPlayerVardun* m_HeroService = nullptr;
};

/// Earns when a card that counts rises, by the level that it has reached.
class CardUpgradeModule : public CalculatorChallengeModule<CardLevelChallengePointsContext>, public ICardUpgradeModule
{
public:
    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    CardType UpgradedCards() const override { return m_Type; }
    // Takes the level reached, not the number of levels gained: a rise from 4 to 5 is asked about
    // as 5.
    int GetPoints(const GameCardRarity& rarity, int level) const override;

protected:
    CardUpgradeModule(Calculator calculator, CardType type);

    /// For the card's present level; 0 when it does not count.
    virtual int PointsOfCard(int cardId) const = 0;

private:
    void OnCardChanged(const CardChangeArgs& change);

    // Matters to the price too: LevelCardChallengePointCalculator takes a hero's level as it
    // stands, but passes that of other cards through their rarity's ShownLevel.
    CardType m_Type;
};

class UnitUpgradeModule final : public CardUpgradeModule
{
public:
    UnitUpgradeModule(Calculator calculator, UnitConditions condition);

    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;

private:
    // Gives a finished number of points where FindCounting gives a card, so the condition and the
    // level are both settled in the subclass.
    int PointsOfCard(int cardId) const override;

    IVardunUnitCardService* m_UnitService = nullptr;
    UnitConditions m_Condition;
};

class SpellUpgradeModule final : public CardUpgradeModule
{
public:
    SpellUpgradeModule(Calculator calculator, SpellConditions condition);

    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;

private:
    int PointsOfCard(int cardId) const override;

    SpellConditions m_Condition;
    IVardunSpellCardService* m_SpellService = nullptr;
};

/// For ranks; a hero's levels earn nothing.
class HeroUpgradeModule final : public CardUpgradeModule
{
public:
    // Serves two kinds of challenge: upgrading cards of type Hero, and upgrading heroes by rank
    // and ability together.
    explicit HeroUpgradeModule(Calculator calculator) : CardUpgradeModule(std::move(calculator), CardType::Hero) {}

    void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener) override;

private:
    int PointsOfCard(int cardId) const override;

    IPlayerVardun* m_HeroService = nullptr;
};

// Stands apart from CardUpgradeModule because an ability is priced by its tier and level, not by a
// card's rarity.
class UpgradeHeroAbilityChallengeModule final : public CalculatorChallengeModule<HeroAbilityLevelChallengePointsContext>
{
public:
    using CalculatorChallengeModule::CalculatorChallengeModule;

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    /// Empty when its calculator has no such tables.
    std::span<const AbilityTierLevels> AbilityUpgradePoints() const;

private:
    // The tier comes from the ability and the level from the message; the two together form the
    // key that LevelHeroAbilityChallengePointCalculator looks up.
    void OnAbilityUpgraded(const HeroAbilitySetup& ability, int level);
};

}
