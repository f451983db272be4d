/*
 * Works out the current value of each quest condition from counters that other services keep.
 * Initialize stores the service locator, Service fetches a service from it, and Stats goes through
 * Service to the statistics. Each GetGoalConditionValue then computes its number afresh, so
 * conditions hold no progress of their own and need no reset.
 */
#include "Game/Progress/Quests/GoalConditions.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"

namespace Vardun
{

// The shared bases are listed along with the conditions themselves.
ENGINE_TYPE(ServiceGoalCondition);
ENGINE_TYPE(GameStatsGoalCondition);
ENGINE_TYPE(BattlesWonGoalCondition);
ENGINE_TYPE(TrophyObtainedGoalCondition);
ENGINE_TYPE(UnitsKilledCondition);
ENGINE_TYPE(SpellCastCondition);
ENGINE_TYPE(DifferentSpellCastGoalCondition);
ENGINE_TYPE(UseDifferentFractionsInSession);
ENGINE_TYPE(UseDifferentFractionsVardunInSession);
ENGINE_TYPE(LevelsCompletedGoalCondition);
ENGINE_TYPE(UnitOrSpellAcquired);
ENGINE_TYPE(BuyShopCardOfferCondition);
ENGINE_TYPE(CardUpgradedGoalCondition);
ENGINE_TYPE(UnitsUpgradedContidition);
ENGINE_TYPE(SpellUpgradedGoalCondition);
ENGINE_TYPE(LevelUpHeroGoalCondition);
ENGINE_TYPE(DailyGoalsFinishedCondition);
ENGINE_TYPE(WeeklyGoalsFinishedCondition);
ENGINE_TYPE(MonthlyGoalsFinishedCondition);
ENGINE_TYPE(ChestOpenedCondition);
ENGINE_TYPE(ClaimedGoalCondition);
ENGINE_TYPE(CurrencySpentGoalCondition);
ENGINE_TYPE(UseHeroCondition);
ENGINE_TYPE(UseUnitsCondition);
ENGINE_TYPE(UnitsDynamicCondition);
ENGINE_TYPE(UnitsKilledDynamicCondition);
ENGINE_TYPE(UnitUsedDynamicCondition);

namespace
{

// Looks only at the goals active now, so the number falls again when a claimed quest leaves the
// list.
int ClaimedIn(const IVardunQuestSystem& system)
{
    return static_cast<int>(
        std::ranges::count_if(system.ActiveGoals(), [](const auto& quest) { return quest->Value.IsClaimed; }));
}

/// Each counts where it comes first. Quests ask every second, and the lists are short.
template <class Entry>
int CountFractions(const std::vector<Entry>& used, const auto& fractionOf)
{
    int count = 0;
    // The search covers only the entries before this one and returns this one when none of them
    // has the same fraction. Fractions A, B, A therefore add 1, 1 and 0, which makes 2. Entries
    // without a fraction are skipped.
    for (auto entry = used.begin(); entry != used.end(); ++entry)
        if (const Fraction* fraction = fractionOf(*entry))
            count += std::ranges::find(used.begin(), entry, fraction, fractionOf) == entry;
    return count;
}

}

void ServiceGoalCondition::Initialize(IVardunGameContext& context) const
{
    // Only the address is kept, so the locator must live until DeInitialize. The member is mutable
    // because conditions are initialised through const methods.
    m_Services = &context.ServiceLocator();
}

// Battles.

int BattlesWonGoalCondition::GetGoalConditionValue() const
{
    return Service<IBattleProgressService>().Progress().BattlesWon;
}

int TrophyObtainedGoalCondition::GetGoalConditionValue() const
{
    return Stats().CumulativeScore;
}

int UnitsKilledCondition::GetGoalConditionValue() const
{
    return Stats().UnitsKilled;
}

int SpellCastCondition::GetGoalConditionValue() const
{
    return CountStatisticsHelper::Sum(Stats().SpellsUsed);
}

int DifferentSpellCastGoalCondition::GetGoalConditionValue() const
{
    // Counts entries, not casts: a spell cast five times under one entry adds 1, where
    // SpellCastCondition sums the counters.
    return static_cast<int>(Stats().SpellsUsed.size());
}

int UseDifferentFractionsInSession::GetGoalConditionValue() const
{
    const auto fractionOf = [this](const CardUsedCountStatistic& used) {
        const UnitCard* card = Service<IVardunUnitCardService>().FindCard(used.CardId);
        // A card that is no longer found gives null, which CountFractions leaves out.
        return card ? card->Fraction : nullptr;
    };
    return CountFractions(Service<IGameStatsTrackingService>().CurrentSessionUnitsUsed(), fractionOf);
}

int UseDifferentFractionsVardunInSession::GetGoalConditionValue() const
{
    const auto& heroes = Service<IHeroCardsService>().GetAll();
    const auto fractionOf = [&](const HeroUsedStatistic& used) {
        // The statistic stores the hero's asset name, so the hero has to be looked up before his
        // fraction is known. An unknown name counts for nothing.
        const auto hero = std::ranges::find(heroes, used.Hero, &Hero::AssetName);
        return hero != heroes.end() ? (*hero)->Fraction : nullptr;
    };
    return CountFractions(Service<IGameStatsTrackingService>().CurrentSessionHeroUsed(), fractionOf);
}

int UseHeroCondition::GetGoalConditionValue() const
{
    // Counts the entries with this hero's name without reading how often he was used. Hero is the
    // member here and must be set.
    return static_cast<int>(std::ranges::count(Stats().HerosUsed, Hero->AssetName(), &HeroUsedStatistic::Hero));
}

int UseUnitsCondition::GetGoalConditionValue() const
{
    return static_cast<int>(std::ranges::count(Stats().UnitsUsed, Unit->Id(), &CardUsedCountStatistic::CardId));
}

// Defined in the source file because only the two conditions below use it; a call from another
// source file would not link. Entry needs Id() and Counter().
template <class Entry>
int UnitsDynamicCondition::Count(const std::vector<Entry>& units) const
{
    const auto& cards = Service<IVardunUnitCardService>();
    const auto isIn = [](const auto& list, const auto* wanted) { return std::ranges::count(list, wanted) > 0; };
    int sum = 0;
    for (const Entry& entry : units)
        if (const UnitCard* card = cards.FindCard(entry.Id()))
        {
            // Each list adds 0 or 1, so fits runs from 0 to 3. A card that matches by type and
            // rarity with a counter of 4 adds 8. An empty list matches nothing, so with all three
            // empty the result is 0.
            const int fits =
                isIn(UnitTypes, card->UnitType()) + isIn(Fractions, card->Fraction) + isIn(Rarities, card->Rarity());
            sum = Engine::WrapAdd(sum, Engine::WrapMultiply(fits, entry.Counter()));
        }
    return sum;
}

int UnitsKilledDynamicCondition::GetGoalConditionValue() const
{
    return Count(Stats().SpecificUnitsKilled);
}

int UnitUsedDynamicCondition::GetGoalConditionValue() const
{
    return Count(Stats().UnitsUsed);
}

int LevelsCompletedGoalCondition::GetGoalConditionValue() const
{
    return 0;
}

// Cards, chests and money.

int UnitOrSpellAcquired::GetGoalConditionValue() const
{
    return Engine::WrapAdd(Stats().UnitsAcquired, Stats().SpellsAcquired);
}

int BuyShopCardOfferCondition::GetGoalConditionValue() const
{
    return CountStatisticsHelper::Sum(Stats().CardOffersBought);
}

int CardUpgradedGoalCondition::GetGoalConditionValue() const
{
    // The sum of what the next two conditions report separately: 3 unit and 2 spell upgrades give
    // 5.
    return Engine::WrapAdd(Stats().UnitsUpgraded, Stats().SpellsUpgraded);
}

int UnitsUpgradedContidition::GetGoalConditionValue() const
{
    return Stats().UnitsUpgraded;
}

int SpellUpgradedGoalCondition::GetGoalConditionValue() const
{
    return Stats().SpellsUpgraded;
}

int LevelUpHeroGoalCondition::GetGoalConditionValue() const
{
    return Stats().HeroLevelUps;
}

int ChestOpenedCondition::GetGoalConditionValue() const
{
    return CountStatisticsHelper::SumOf(Stats().ChestTypesOpened, [this](const CountStatistic& opened) {
        // An empty list lets every chest type through, unlike the lists of UnitsDynamicCondition.
        // Otherwise the entry's id must equal the Value of a listed type.
        return ChestTypes.empty() || std::ranges::count(ChestTypes, opened.Id(), &RewardChestType::Value) > 0;
    });
}

int CurrencySpentGoalCondition::GetGoalConditionValue() const
{
    const std::vector<CurrencyUsedStatistic>& spent = Stats().CurrencySpent;
    const auto found = std::ranges::find(spent, Currency->Name(), &CurrencyUsedStatistic::Currency);
    // A currency that was never spent has no entry yet, which means 0.
    return found == spent.end() ? 0 : found->ValueSpent;
}

// Other quests.

int ClaimedGoalCondition::GetGoalConditionValue() const
{
    // Goes by the id in the statistics, so the other quest need not be active any more. Goal must
    // be set.
    return CountStatisticsHelper::Sum(Stats().GoalsClaimed, Goal->Id());
}

// Despite the name, a quest that is finished but not yet claimed does not count. The same holds
// for the weekly and monthly conditions, and all three give 0 while the player has no quests.
int DailyGoalsFinishedCondition::GetGoalConditionValue() const
{
    return ClaimedIn(Service<IVardunQuestSystemService>().DailyQuests());
}

int WeeklyGoalsFinishedCondition::GetGoalConditionValue() const
{
    return ClaimedIn(Service<IVardunQuestSystemService>().WeeklyQuests());
}

int MonthlyGoalsFinishedCondition::GetGoalConditionValue() const
{
    return ClaimedIn(Service<IVardunQuestSystemService>().MonthlyQuest());
}

}
