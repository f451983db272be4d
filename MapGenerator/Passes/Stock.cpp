#include "MapGenerator/Passes/Stock.h"

#include "Engine/Numbers/Interpolation.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Land/Flood.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Passes/MapInteractablesPrefabSettings.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

using Resource = Vardun::ResourceInteractableSettings;

bool IsBattle(SpotKind kind)
{
    using enum SpotKind;
    return kind == Camp || kind == Boss || kind == PromotionCamp || (BuildingTypeOf(kind) && kind != Shrine);
}

/// The way on is the measure: small fights prepare for it, and side regions are worth coming back to.
float PowerFactorOf(SpotRole role)
{
    return role == SpotRole::Roadside     ? 0.7f
           : role == SpotRole::Building   ? 0.9f
           : role == SpotRole::SideRegion ? 1.25f
                                          : 1.0f;
}

/// Its part of a budget, beside that of a pile by the road.
float ShareOf(const Spot& spot)
{
    return BuildingTypeOf(spot.Kind) ? 5.0f : spot.Role == SpotRole::SideRegion ? 3.0f : spot.Guard ? 2.0f : 1.0f;
}

/// Each kind counts on from its own number; 0 for scenery.
int FirstIdOf(SpotKind kind)
{
    using enum SpotKind;
    switch (kind)
    {
    case Camp:
    case Boss:
    case PromotionCamp:
        return 1;
    case Entrance:
        return 501;
    case Portal:
    case Exit:
        return 6001;
    case ProgressKey:
    case TreasureKey:
        return 7001;
    case ProgressGate:
    case TreasureGate:
    case PromotionGate:
        return 8001;
    case Barrier:
        return BarrierId;
    case Chest:
    case Pile:
    case Cards:
        return 100001;
    default:
        return BuildingTypeOf(kind) ? 2001 : 0;
    }
}

float ToThreeDigits(float number)
{
    const double unit = std::pow(10.0, std::floor(std::log10(number)) - 2.0);
    return static_cast<float>(std::round(number / unit) * unit);
}

}

std::vector<StockedSpot> Stock::Of(MapModulesData& data)
{
    Stock stock(data);
    stock.MeasureWays(data);
    stock.DealPrizes();
    stock.FillChests();
    stock.FillCards();
    stock.FillPiles();
    stock.SetHeroOnGuard();
    stock.RaiseArmies();
    stock.GiveIds();
    std::vector<StockedSpot> spots;
    for (const StockedSpot* spot : stock.m_ByWay)
        spots.push_back(*spot);
    return spots;
}

Stock::Stock(MapModulesData& data)
    : m_Setup(AdventureOf(data)), m_Balance(Required(m_Setup.Balance, m_Setup, "Balance")), m_Flow(FlowOf(data)),
      m_Random(data.GenerationSetup->Seed)
{
    m_Balance.Check();
    for (const Spot& spot : m_Flow.Spots)
        m_Spots.push_back({spot});
}

void Stock::MeasureWays(MapModulesData& data)
{
    TileGrid& grid = *data.TileGrid;
    Flood walk({grid.Width(), grid.Height()});
    walk.Start(m_Flow.Origin);
    walk.Run([&](const Cell& cell) { return grid[cell].IsWalkable() ? 1.0f : Flood::Never; });
    const FlowRegion& last = m_Flow.LastOfStory();
    const float whole = walk.CostAt(m_Setup.Goal == SpotKind::Boss ? last.End : last.Neck.Start);
    for (StockedSpot& spot : m_Spots)
    {
        spot.Way = walk.CostAt(spot.At) / whole;
        m_ByWay.push_back(&spot);
    }
    std::ranges::stable_sort(m_ByWay, {}, &StockedSpot::Way);
}

/// The chests that have no fixed place, the cards and the rarities take the place of piles.
void Stock::DealPrizes()
{
    int chests = m_Balance.ChestCount;
    int cards = m_Balance.CardPiles;
    for (StockedSpot* spot : m_ByWay)
    {
        if (spot->Kind == SpotKind::Chest && PlanOf(*spot).Lock == SpotKind::Camp && chests-- <= 0)
            spot->Kind = SpotKind::Pile;
        cards -= spot->Kind == SpotKind::BattleBuilding || spot->Kind == SpotKind::Castle;
    }
    for (StockedSpot* spot : TakeGuardedPiles(chests))
        spot->Kind = SpotKind::Chest;
    for (std::size_t i = 0; StockedSpot * spot : TakeGuardedPiles(static_cast<int>(m_Balance.Rarities.size())))
    {
        const ItemAmount& rarity = m_Balance.Rarities[i++];
        spot->Resources.push_back({{}, rarity.Item, 0, rarity.Amount});
    }
    for (StockedSpot* spot : TakeGuardedPiles(cards))
        spot->Kind = SpotKind::Cards;
}

std::vector<StockedSpot*> Stock::TakeGuardedPiles(int count)
{
    if (count <= 0)
        return {};
    std::vector<StockedSpot*> piles;
    std::set<std::size_t> guards;
    for (StockedSpot* spot : m_ByWay)
        if (spot->Kind == SpotKind::Pile && spot->Guard && spot->Resources.empty() &&
            guards.insert(*spot->Guard).second)
            piles.push_back(spot);
    if (std::ssize(piles) < count)
        throw SetupError(m_Setup, m_Setup.ExportScene + " has too few camps for the prizes of its balance");
    const auto hasPrizeBeside = [&](const StockedSpot* pile) {
        return std::ranges::any_of(m_Spots, [&](const StockedSpot& other) {
            return other.Guard == pile->Guard && (other.Kind != SpotKind::Pile || !other.Resources.empty());
        });
    };
    if (std::ranges::count_if(piles, std::not_fn(hasPrizeBeside)) >= count)
        std::erase_if(piles, hasPrizeBeside);

    std::vector<StockedSpot*> taken;
    for (int i = 0; i < count; i++)
        taken.push_back(piles[static_cast<std::size_t>((2 * i + 1) * std::ssize(piles) / (2 * count))]);
    return taken;
}

void Stock::FillChests()
{
    const auto pool = m_Balance.Chests.GetPool(m_Random);
    std::set<int> begun; // promotions that have their first chest
    for (StockedSpot* spot : m_ByWay)
    {
        const RegionPlan& plan = PlanOf(*spot);
        const bool isSideEnd = spot->At == m_Flow.Region(spot->Region).End;
        if (spot->Kind == SpotKind::Utopia)
            spot->Chest = m_Balance.RichChest;
        else if (spot->Kind == SpotKind::Castle)
            spot->Chest = m_Balance.GateChest;
        else if (spot->Kind != SpotKind::Chest)
            continue;
        else if (plan.Promotion)
            spot->Chest =
                begun.insert(spot->Region).second ? plan.Promotion->RewardChest : plan.Promotion->RewardChest2;
        else if (isSideEnd && plan.Lock != SpotKind::Camp)
            spot->Chest = plan.Lock == SpotKind::Barrier ? m_Balance.RichChest : m_Balance.GateChest;
        else
            spot->Chest = pool->Get();
    }
}

void Stock::FillCards()
{
    const auto pool = m_Balance.Units.GetPool(m_Random, m_Balance.CardItem);
    for (StockedSpot* spot : m_ByWay)
    {
        if (spot->Kind != SpotKind::Cards && spot->Kind != SpotKind::BattleBuilding && spot->Kind != SpotKind::Castle)
            continue;
        if (m_Balance.CardPiles == 0)
            m_Setup.Refuse(spot->Region, "a building there gives cards, but the balance has no CardPiles");
        const Vardun::UnitCard& card = *pool->Get()->Card;
        const int count = m_Balance.CardsByRarity.at(static_cast<std::size_t>(card.Rarity()->Value - 1));
        spot->Resources.push_back({{}, m_Balance.CardItem, card.Id(), count});
    }
}

void Stock::FillPiles()
{
    const auto piles = m_Balance.Piles.GetPool(m_Random);
    const auto mines = m_Balance.Mines.GetPool(m_Random);
    std::map<const Vardun::PickableItemType*, std::vector<StockedSpot*>> holders;
    for (StockedSpot* spot : m_ByWay)
        if (spot->Kind == SpotKind::Mine)
            holders[mines->Get()].push_back(spot);
        else if (spot->Kind == SpotKind::Castle || (spot->Kind == SpotKind::Pile && spot->Resources.empty()))
            holders[piles->Get()].push_back(spot);

    for (const auto& [item, budget] : m_Balance.Budgets)
    {
        float shares = 0.0f;
        for (const StockedSpot* spot : holders[item])
            shares += ShareOf(*spot) * PowerAt(*spot);
        int rest = budget;
        for (StockedSpot* spot : holders[item])
        {
            const float share = ShareOf(*spot) * PowerAt(*spot);
            const int value =
                spot == holders[item].back() ? rest : std::lround(static_cast<float>(rest) * share / shares);
            spot->Resources.push_back({{}, item, 0, std::max(value, 1)});
            rest -= std::max(value, 1);
            shares -= share;
        }
    }
}

/// So that two things wait behind him, and nobody has done a large map, either, who has not beaten its hero.
void Stock::SetHeroOnGuard()
{
    const auto hero = std::ranges::find_if(
        m_Spots, [](const StockedSpot& spot) { return spot.Kind == SpotKind::Camp && spot.Role == SpotRole::Finale; });
    if (!m_Balance.Hero || hero == m_Spots.end())
        return;
    const auto distance = [&](const StockedSpot& spot) {
        const bool isLoose = spot.Kind == SpotKind::Pile && spot.Role == SpotRole::Roadside && !spot.Guard;
        return isLoose && spot.Region != hero->Region ? Distance(spot.At, hero->At) : Flood::Never;
    };
    if (const auto nearest = std::ranges::min_element(m_Spots, {}, distance); distance(*nearest) < Flood::Never)
        nearest->Guard = static_cast<std::size_t>(hero - m_Spots.begin());
}

void Stock::RaiseArmies()
{
    const auto units = m_Balance.Units.GetPool(m_Random);
    std::size_t turn = 0;
    for (StockedSpot* spot : m_ByWay)
    {
        if (!IsBattle(spot->Kind))
            continue;
        const bool isFinale = spot->Role == SpotRole::Finale;
        Vardun::BattleInteractableSettings& battle = spot->Battle.emplace();
        battle.Power = ToThreeDigits(isFinale ? m_Balance.PowerTo : PowerAt(*spot) * PowerFactorOf(spot->Role));
        if (spot->Role != SpotRole::Roadside && m_Balance.Lieutenant)
        {
            battle.Hero = m_Balance.Lieutenant;
            battle.HeroLevel = m_Balance.HeroLevel;
        }
        const float stacks = Engine::Lerp(static_cast<float>(m_Balance.LeastStacks),
                                          static_cast<float>(m_Balance.MostStacks), isFinale ? 1.0f : spot->Way);
        for (long stack = std::lround(stacks); stack > 0; stack--)
        {
            const Vardun::UnitDefinition* unit = units->Get();
            if (const auto known = std::ranges::find(battle.UnitSetup, unit, &Vardun::UnitSetup::Unit);
                known != battle.UnitSetup.end())
                known->SlotCount++;
            else
                battle.UnitSetup.push_back({unit, m_Balance.UnitLevel, 1});
        }
        if (!m_Balance.Archetypes.empty())
            battle.Archetype = m_Balance.Archetypes[turn++ % m_Balance.Archetypes.size()];

        const bool isLastCamp = isFinale && spot->Kind == SpotKind::Camp;
        if (isLastCamp || spot->Role == SpotRole::StoryNeck)
            battle.Description = StoryNeckNote;
        if (isLastCamp && m_Balance.Hero)
        {
            battle.Hero = m_Balance.Hero;
            battle.HeroLevel = m_Balance.HeroLevel;
            battle.Archetype = m_Balance.HeroArchetype;
        }
    }
}

void Stock::GiveIds()
{
    std::map<int, int> given; // by first id
    for (StockedSpot* spot : m_ByWay)
        if (const int first = FirstIdOf(spot->Kind); first > 0)
            spot->Id = first + (spot->Kind == SpotKind::Entrance ? PlanOf(*spot).Dungeon->Id : given[first]++);
    for (StockedSpot& spot : m_Spots)
        if (spot.Guard)
            spot.GuardId = m_Spots[*spot.Guard].Id;
}

float Stock::PowerAt(const StockedSpot& spot) const
{
    return m_Balance.PowerFrom * std::pow(m_Balance.PowerTo / m_Balance.PowerFrom, std::min(spot.Way, 1.0f));
}

}
