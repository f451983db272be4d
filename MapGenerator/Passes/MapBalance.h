#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Packages/Utilities/Random/WeightedPool.h"

namespace Vardun
{
class Hero;
class OpponentArchetype;
class PickableItemType;
class UnitDefinition;
class VardunRewardChest;
}

namespace Generator
{

using WeightedChest = Orlamet::WeightedItem<const Vardun::VardunRewardChest*>;
using WeightedPickableItem = Orlamet::WeightedItem<const Vardun::PickableItemType*>;
using WeightedUnitItem = Orlamet::WeightedItem<const Vardun::UnitDefinition*>;

/// What a pass draws from.
template <class T>
struct PoolOf
{
    bool SamplingWithoutReplacement = false;
    std::vector<Orlamet::WeightedItem<const T*>> Items;

    std::unique_ptr<Orlamet::IWeightedPool<const T*>> GetPool(Orlamet::IRandom& random) const
    {
        return Orlamet::MakeWeightedPool(random, Items, SamplingWithoutReplacement);
    }

    BOOST_DESCRIBE_CLASS(PoolOf, (), (SamplingWithoutReplacement, Items), (), ())
};

using WeightedChestPool = PoolOf<Vardun::VardunRewardChest>;
using WeightedInteractableResourcePool = PoolOf<Vardun::PickableItemType>;
using UnitPool = PoolOf<Vardun::UnitDefinition>;

struct PoolSetup : UnitPool
{
    const Vardun::PickableItemType* CustomItemType = nullptr;

    BOOST_DESCRIBE_CLASS(PoolSetup, (UnitPool), (CustomItemType), (), ())
};

/// The units of a map: first those of its armies, then those that lie about as a kind of item.
struct WeightedUnitPool
{
    std::vector<PoolSetup> PoolSetups;

    /// That of the item type, else the first; throws std::out_of_range when there is none at all.
    std::unique_ptr<Orlamet::IWeightedPool<const Vardun::UnitDefinition*>> GetPool(
        Orlamet::IRandom& random, const Vardun::PickableItemType* itemType = nullptr) const;

    BOOST_DESCRIBE_CLASS(WeightedUnitPool, (), (PoolSetups), (), ())
};

struct ItemAmount
{
    const Vardun::PickableItemType* Item = nullptr;
    int Amount = 0;

    BOOST_DESCRIBE_CLASS(ItemAmount, (), (Item, Amount), (), ())
};

/// An event map has settings for every band of army scores.
struct ScoreBand
{
    float From = 0.0f; // powers are shares of it
    int UnitLevel = 1;
    float Factor = 1.0f; // of the piles

    BOOST_DESCRIBE_CLASS(ScoreBand, (), (From, UnitLevel, Factor), (), ())
};

/// How strong the foes of a map are, and what it gives in all: however many camps and piles it has, they share this.
class MapBalance : public Engine::Asset
{
public:
    // At the origin and at the last battle. In dungeons and events they are shares of the player's army.
    float PowerFrom = 0.0f;
    float PowerTo = 0.0f;
    int UnitLevel = 1;
    int LeastStacks = 3; // likewise
    int MostStacks = 6;
    WeightedUnitPool Units;
    std::vector<const Vardun::OpponentArchetype*> Archetypes; // in turn; none: the default
    const Vardun::Hero* Hero = nullptr;                       // leads the last camp
    const Vardun::Hero* Lieutenant = nullptr;                 // leads all others but those off the road
    int HeroLevel = 0;                                        // of both
    const Vardun::OpponentArchetype* HeroArchetype = nullptr;
    std::vector<ScoreBand> Bands;

    WeightedInteractableResourcePool Piles;
    WeightedInteractableResourcePool Mines;
    std::vector<ItemAmount> Budgets;  // of each kind of pile
    std::vector<ItemAmount> Rarities; // each is one guarded pile
    const Vardun::PickableItemType* CardItem = nullptr;
    int CardPiles = 0;
    std::vector<int> CardsByRarity; // in a pile, from the commonest
    WeightedChestPool Chests;       // at the ends of side roads, then behind camps
    int ChestCount = 0;
    const Vardun::VardunRewardChest* GateChest = nullptr; // behind a treasure gate
    const Vardun::VardunRewardChest* RichChest = nullptr; // in a lair or a castle, and behind a barrier

    /// A SetupError when it cannot fill a map.
    void Check() const;

    BOOST_DESCRIBE_CLASS(MapBalance, (Engine::Asset),
                         (PowerFrom, PowerTo, UnitLevel, LeastStacks, MostStacks, Units, Archetypes, Hero, Lieutenant,
                          HeroLevel, HeroArchetype, Bands, Piles, Mines, Budgets, Rarities, CardItem, CardPiles,
                          CardsByRarity, Chests, ChestCount, GateChest, RichChest),
                         (), ())
};

}
