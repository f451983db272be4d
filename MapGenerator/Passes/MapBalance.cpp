#include "MapGenerator/Passes/MapBalance.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::WeightedChest);
ENGINE_TYPE(Generator::WeightedPickableItem);
ENGINE_TYPE(Generator::WeightedUnitItem);
ENGINE_TYPE(Generator::WeightedChestPool);
ENGINE_TYPE(Generator::WeightedInteractableResourcePool);
ENGINE_TYPE(Generator::UnitPool);
ENGINE_TYPE(Generator::PoolSetup);
ENGINE_TYPE(Generator::WeightedUnitPool);
ENGINE_TYPE(Generator::ItemAmount);
ENGINE_TYPE(Generator::ScoreBand);
ENGINE_TYPE(Generator::MapBalance);

namespace Generator
{

namespace
{

template <class T>
bool CanDraw(const PoolOf<T>& pool)
{
    return !pool.Items.empty() &&
           std::ranges::all_of(pool.Items, [](const auto& entry) { return entry.Item && entry.Weight > 0; });
}

}

std::unique_ptr<Orlamet::IWeightedPool<const Vardun::UnitDefinition*>> WeightedUnitPool::GetPool(
    Orlamet::IRandom& random, const Vardun::PickableItemType* itemType) const
{
    const auto own = std::ranges::find(PoolSetups, itemType, &PoolSetup::CustomItemType);
    return (own != PoolSetups.end() ? *own : PoolSetups.at(0)).GetPool(random);
}

void MapBalance::Check() const
{
    const auto require = [&](bool isSo, std::string_view reason) {
        if (!isSo)
            throw SetupError(*this, reason);
    };
    const auto hasBudget = [&](const WeightedPickableItem& pile) {
        return std::ranges::count(Budgets, pile.Item, &ItemAmount::Item) == 1;
    };
    require(PowerFrom > 0.0f && PowerTo >= PowerFrom, "the power must begin above 0 and must not fall");
    require(LeastStacks >= 1 && MostStacks >= LeastStacks, "the stacks must begin at 1 or more and must not fall");
    require(!Units.PoolSetups.empty() && std::ranges::all_of(Units.PoolSetups, CanDraw<Vardun::UnitDefinition>),
            "each pool of Units needs units with weights");
    require(CanDraw(Piles) && CanDraw(Mines), "Piles and Mines need items with weights");
    require(std::ranges::all_of(Piles.Items, hasBudget) && std::ranges::all_of(Mines.Items, hasBudget),
            "each item of Piles and Mines needs one of the Budgets");
    require(ChestCount == 0 || CanDraw(Chests), "a ChestCount needs Chests with weights");
    require(CardPiles == 0 || (CardItem && CardsByRarity.size() == 5),
            "CardPiles need a CardItem and five CardsByRarity");
    require(GateChest && RichChest, "it needs a GateChest and a RichChest");
}

}
