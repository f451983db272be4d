/*
 * Finds the enemies that the playing unit may go for and picks one of them. GetTargets narrows the
 * list and SelectTarget ranks it, and most classes replace just one of the two and inherit the
 * other. Where several enemies rank equally, chance decides through the battle's random numbers.
 * SelectTarget trusts its list, so a caller has to pass what GetTargets of the same selector
 * returned.
 */
#include "Game/Battle/Brains/Choices/TargetUnitSelectors.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::ITargetUnitSelector);
ENGINE_TYPE(Vardun::RandomEnemyTargetUnitSelector);
ENGINE_TYPE(Vardun::ClosestEnemyTargetSelector);
ENGINE_TYPE(Vardun::RandomRangedEnemyTargetSelector);
ENGINE_TYPE(Vardun::StrongestEnemyTargetSelector);
ENGINE_TYPE(Vardun::TargetEnemyUnitTypeSelector);
ENGINE_TYPE(Vardun::BlockingMyRangedUnitSelector);
ENGINE_TYPE(Vardun::MostDamagedPowerUnitSelector);
ENGINE_TYPE(Vardun::MostDamagedPowerNonRangedTargetSelector);

namespace Vardun
{

namespace
{

// Filters a copy, so the battle's own list stays whole and the enemies keep their order.
std::vector<IUnit*> EnemiesWhere(const BattleContext& context, const auto& isMeant)
{
    std::vector<IUnit*> enemies = context.Enemies();
    std::erase_if(enemies, [&](const IUnit* enemy) { return !isMeant(*enemy); });
    return enemies;
}

}

std::vector<IUnit*> RandomEnemyTargetUnitSelector::GetTargets(BattleContext& context) const
{
    return context.Enemies();
}

IUnit* RandomEnemyTargetUnitSelector::SelectTarget(const Units& targets, BattleContext& context) const
{
    return Orlamet::SelectRandom(targets, &context.Random);
}

IUnit* ClosestEnemyTargetSelector::SelectTarget(const Units& targets, BattleContext& context) const
{
    const Cell* front = context.CurrentPlayingUnit->FrontCell();
    // BestOf keeps the highest score, so distances are negated: of 3 and 5, -3 wins. Only front
    // cells are measured, not the nearest of all occupied cells as in DistanceTo.
    const Units nearest =
        BestOf(targets, [&](const IUnit* target) { return -front->GetDistance(target->FrontCell()); });
    return Orlamet::SelectRandom(nearest, &context.Random);
}

std::vector<IUnit*> RandomRangedEnemyTargetSelector::GetTargets(BattleContext& context) const
{
    return EnemiesWhere(context, &IsRanged);
}

IUnit* StrongestEnemyTargetSelector::SelectTarget(const Units& targets, BattleContext& context) const
{
    const Units strongest = BestOf(targets, [&](const IUnit* target) {
        // The score is for the whole stack, so many weak creatures can outrank a few strong ones.
        return PowerCalculatorOf(context).ComputeUnitScore(target->Stack(), target->UnitLevel());
    });
    return Orlamet::SelectRandom(strongest, &context.Random);
}

std::vector<IUnit*> TargetEnemyUnitTypeSelector::GetTargets(BattleContext& context) const
{
    // Types are compared by pointer, so the list must hold the same objects that the units refer
    // to. An empty list gives no targets.
    return EnemiesWhere(context, [&](const IUnit& enemy) { return std::ranges::count(Types, enemy.UnitType()) > 0; });
}

IUnit* TargetEnemyUnitTypeSelector::SelectTarget(const Units& targets, BattleContext& context) const
{
    // The other selector only ranks; its own GetTargets is not asked, so its filter has no effect
    // here.
    return DafaultSelector->SelectTarget(targets, context);
}

std::vector<IUnit*> BlockingMyRangedUnitSelector::GetTargets(BattleContext& context) const
{
    IUnit& unit = *context.CurrentPlayingUnit;
    std::vector<const Cell*> archersCells;
    // All cells of each archer are gathered, because an enemy beside any one of them blocks a
    // large unit too.
    for (const IUnit* own : context.UnitsOf(unit.PlayerNumber()))
        if (IsRanged(*own))
            archersCells.insert(archersCells.end(), own->OccupiedCells().begin(), own->OccupiedCells().end());
    const CellSet& reachable = unit.GetAvailableDestinations(context);
    return EnemiesWhere(context, [&](const IUnit& enemy) {
        // The cheap test of distance comes first, and reach is examined only for enemies that
        // touch an archer. The inherited SelectTarget then takes the nearest.
        return std::ranges::any_of(archersCells, [&](const Cell* cell) { return DistanceTo(enemy, *cell) <= 1; }) &&
               unit.IsUnitReachableForAttack(enemy, reachable);
    });
}

float UnitAttackEvaluator::Evaluate(BattleContext& context, IUnit& target)
{
    IUnit& unit = *context.CurrentPlayingUnit;
    const AttackPrewiev preview = unit.Attack().GetAttackPreview(context, unit, target);
    // The mean is cut to a whole number: 2 to 5 dead count as 3.
    const int kills = (preview.Minimum.StackDead + preview.Maximum.StackDead) / 2;
    const float damage = (preview.Minimum.Damage + preview.Maximum.Damage) * 0.5f;
    const IPowerCalculatorService& power = PowerCalculatorOf(context);
    // Adds the power of the creatures killed to a share of one creature's power for the damage.
    // With a score of 8, a maximum health of 30 and a mean damage of 15, the second part is 8 * 15
    // / 30 = 4.
    return power.ComputeUnitScore(target.Template(), kills, target.UnitLevel()) +
           power.ComputeUnitScore(target.Template(), target.UnitLevel()) * damage /
               static_cast<float>(target.MaxHealth());
}

IUnit* MostDamagedPowerUnitSelector::SelectTarget(const Units& targets, BattleContext& context) const
{
    std::vector<std::pair<float, IUnit*>> scored;
    for (IUnit* target : targets)
        scored.emplace_back(UnitAttackEvaluator::Evaluate(context, *target), target);
    // Best first; equal scores keep the order of the targets.
    std::ranges::stable_sort(scored, std::greater(), &std::pair<float, IUnit*>::first);
    // The limit is raised to 1 while it is still an int, as a negative one would turn into a huge
    // size. A variability of 3 with two targets keeps both, and 0 keeps the best one.
    scored.resize(std::min<std::size_t>(scored.size(), std::max(m_Variability, 1)));
    return Orlamet::SelectRandom(scored, &context.Random).second;
}

std::vector<IUnit*> MostDamagedPowerNonRangedTargetSelector::GetTargets(BattleContext& context) const
{
    return EnemiesWhere(context, std::not_fn(&IsRanged));
}

}
