#pragma once

#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Generator
{

class AdventureSetup;
class MapBalance;
class MapModulesData;

/// The note of the battles that hold the necks of the story path.
inline constexpr std::string_view StoryNeckNote = "neck";
/// The settings of a campaign map name it as their `VIP_Id`.
inline constexpr int BarrierId = 8100;

/// A spot with all that its object is worth.
struct StockedSpot : Spot
{
    float Way = 0.0f; // from the origin, as a share of that to the last battle
    int Id = 0;       // scenery has none
    int GuardId = -1;
    std::optional<Vardun::BattleInteractableSettings> Battle;
    std::vector<Vardun::ResourceInteractableSettings> Resources;
    const Vardun::VardunRewardChest* Chest = nullptr;
};

/// Gives the spots of a map their ids, armies and treasure, by its balance. All of them rise along the way.
class Stock
{
public:
    /// In the order of their distance from the origin.
    static std::vector<StockedSpot> Of(MapModulesData& data);

private:
    explicit Stock(MapModulesData& data);

    void MeasureWays(MapModulesData& data);
    void DealPrizes();
    /// Takes so many of the guarded piles, evenly along the way: one of a camp at most, and rather of a plain one.
    std::vector<StockedSpot*> TakeGuardedPiles(int count);
    void FillChests();
    void FillCards();
    void FillPiles();
    /// The map's hero keeps the loose pile that lies nearest before him.
    void SetHeroOnGuard();
    void RaiseArmies();
    void GiveIds();

    float PowerAt(const StockedSpot& spot) const;
    const RegionPlan& PlanOf(const Spot& spot) const { return *m_Flow.Region(spot.Region).Plan; }

    const AdventureSetup& m_Setup;
    const MapBalance& m_Balance;
    const MapFlow& m_Flow;
    Orlamet::SeedRandom m_Random;
    std::vector<StockedSpot> m_Spots; // as the flow has them
    std::vector<StockedSpot*> m_ByWay;
};

}
