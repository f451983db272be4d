#pragma once

#include "Game/Core/IGameStatsTrackingService.h"
#include "Packages/Goals/Goal.h"
#include "Packages/Services/Require.h"

// What quests measure. All read counters; none listens to anything.
namespace Vardun
{

class Fraction;
class GameCardRarity;
class GameCurrency;
class Hero;
class IVardunGameContext;
class RewardChestType;
class UnitCard;
class UnitType;

/// One that asks the running game. It fails when it is asked before `Initialize`.
class ServiceGoalCondition : public Orlamet::GoalCondition
{
public:
    void Initialize(IVardunGameContext& context) const;
    void DeInitialize() const { m_Services = nullptr; }

protected:
    template <class T>
    T& Service() const
    {
        if (!m_Services)
            throw std::logic_error("The goal condition " + Name() + " is not initialised");
        return Orlamet::Require<T>(*m_Services);
    }

private:
    mutable const Orlamet::ILocator* m_Services = nullptr;

    BOOST_DESCRIBE_CLASS(ServiceGoalCondition, (Orlamet::GoalCondition), (), (), ())
};

/// One that reads the statistics.
class GameStatsGoalCondition : public ServiceGoalCondition
{
protected:
    const TrackingStatistics& Stats() const { return Service<IGameStatsTrackingService>().GameStats(); }

    BOOST_DESCRIBE_CLASS(GameStatsGoalCondition, (ServiceGoalCondition), (), (), ())
};

/// Declares a condition that has no settings; the source file says what it counts.
#define GOAL_CONDITION(Class, Base)                                                                                    \
    class Class final : public Base                                                                                    \
    {                                                                                                                  \
    public:                                                                                                            \
        int GetGoalConditionValue() const override;                                                                    \
                                                                                                                       \
    private:                                                                                                           \
        BOOST_DESCRIBE_CLASS(Class, (Base), (), (), ())                                                                \
    }

// Battles.
GOAL_CONDITION(BattlesWonGoalCondition, ServiceGoalCondition);
GOAL_CONDITION(TrophyObtainedGoalCondition, GameStatsGoalCondition);
GOAL_CONDITION(UnitsKilledCondition, GameStatsGoalCondition);
GOAL_CONDITION(SpellCastCondition, GameStatsGoalCondition);
GOAL_CONDITION(DifferentSpellCastGoalCondition, GameStatsGoalCondition);
/// The factions of the units, and of the heroes, that were taken into battle since the game was started.
GOAL_CONDITION(UseDifferentFractionsInSession, GameStatsGoalCondition);
GOAL_CONDITION(UseDifferentFractionsVardunInSession, GameStatsGoalCondition);
/// Always 0.
GOAL_CONDITION(LevelsCompletedGoalCondition, Orlamet::GoalCondition);

// Cards.
GOAL_CONDITION(UnitOrSpellAcquired, GameStatsGoalCondition);
GOAL_CONDITION(BuyShopCardOfferCondition, GameStatsGoalCondition);
GOAL_CONDITION(CardUpgradedGoalCondition, GameStatsGoalCondition);
GOAL_CONDITION(UnitsUpgradedContidition, GameStatsGoalCondition);
GOAL_CONDITION(SpellUpgradedGoalCondition, GameStatsGoalCondition);
GOAL_CONDITION(LevelUpHeroGoalCondition, GameStatsGoalCondition);

// The quests of the running period that are claimed.
GOAL_CONDITION(DailyGoalsFinishedCondition, ServiceGoalCondition);
GOAL_CONDITION(WeeklyGoalsFinishedCondition, ServiceGoalCondition);
GOAL_CONDITION(MonthlyGoalsFinishedCondition, ServiceGoalCondition);

#undef GOAL_CONDITION

class ChestOpenedCondition final : public GameStatsGoalCondition
{
public:
    std::vector<const RewardChestType*> ChestTypes; // none: any

    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(ChestOpenedCondition, (GameStatsGoalCondition), (ChestTypes), (), ())
};

/// How often another quest was claimed.
class ClaimedGoalCondition final : public GameStatsGoalCondition
{
public:
    const Orlamet::Goal* Goal = nullptr;

    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(ClaimedGoalCondition, (GameStatsGoalCondition), (Goal), (), ())
};

class CurrencySpentGoalCondition final : public GameStatsGoalCondition
{
public:
    const GameCurrency* Currency = nullptr;

    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencySpentGoalCondition, (GameStatsGoalCondition), (Currency), (), ())
};

/// 1 once the hero has ever led a battle.
class UseHeroCondition final : public GameStatsGoalCondition
{
public:
    const Vardun::Hero* Hero = nullptr;

    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(UseHeroCondition, (GameStatsGoalCondition), (Hero), (), ())
};

/// 1 once the unit was ever taken into battle.
class UseUnitsCondition final : public GameStatsGoalCondition
{
public:
    const UnitCard* Unit = nullptr;

    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(UseUnitsCondition, (GameStatsGoalCondition), (Unit), (), ())
};

/// Counts units by their kind. One that fits two of the lists counts twice.
class UnitsDynamicCondition : public GameStatsGoalCondition
{
public:
    std::vector<const UnitType*> UnitTypes;
    std::vector<const Fraction*> Fractions;
    std::vector<const GameCardRarity*> Rarities;

protected:
    template <class Entry>
    int Count(const std::vector<Entry>& units) const;

    BOOST_DESCRIBE_CLASS(UnitsDynamicCondition, (GameStatsGoalCondition), (UnitTypes, Fractions, Rarities), (), ())
};

class UnitsKilledDynamicCondition final : public UnitsDynamicCondition
{
public:
    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(UnitsKilledDynamicCondition, (UnitsDynamicCondition), (), (), ())
};

class UnitUsedDynamicCondition final : public UnitsDynamicCondition
{
public:
    int GetGoalConditionValue() const override;

private:
    BOOST_DESCRIBE_CLASS(UnitUsedDynamicCondition, (UnitsDynamicCondition), (), (), ())
};

}
