#pragma once

#include <memory>
#include <optional>

#include "Engine/Content/Asset.h"
#include "Game/Map/MapMessages.h"
#include "Game/Progress/Opponents/BattleSetup.h"

namespace Vardun
{

class PickableItemType;
class VardunRewardChest;

/// The values of one object of a map.
struct BaseInteractableSettings
{
    int Id = 0;
    int Region = 0;
    int Guard = -1; // the id of the battle that must be won first

    static constexpr Engine::StoredName StoredNames[] = {{"Id", "m_Id"}};

    BOOST_DESCRIBE_CLASS(BaseInteractableSettings, (), (Id, Region, Guard), (), ())
};

struct BattleInteractableSettings : BaseInteractableSettings
{
    float Power = 0.0f;
    std::vector<Vardun::UnitSetup> UnitSetup;
    const Vardun::Hero* Hero = nullptr;
    int HeroLevel = 0;
    const OpponentArchetype* Archetype = nullptr;
    bool OverrideHeroStats = false;
    float DifficultyModificator = 1.0f; // in dynamic settings: the power, as a share of the player's
    std::string Description;            // notes of designers
    std::string AdditionalData;

    BOOST_DESCRIBE_CLASS(BattleInteractableSettings, (BaseInteractableSettings),
                         (Power, UnitSetup, Hero, HeroLevel, Archetype, OverrideHeroStats, DifficultyModificator,
                          Description, AdditionalData),
                         (), ())
};

struct ResourceInteractableSettings : BaseInteractableSettings
{
    const PickableItemType* Type = nullptr; // none: the entry only names a guard
    int ResourceId = 0;                     // of a card
    int Value = 0;

    BOOST_DESCRIBE_CLASS(ResourceInteractableSettings, (BaseInteractableSettings), (Type, ResourceId, Value), (), ())
};

struct ChestInteractableSettings : BaseInteractableSettings
{
    const VardunRewardChest* Chest = nullptr;

    BOOST_DESCRIBE_CLASS(ChestInteractableSettings, (BaseInteractableSettings), (Chest), (), ())
};

struct BuildingInteractableSettings : BaseInteractableSettings
{
    InteractableBuildingType BuildingType{};

    BOOST_DESCRIBE_CLASS(BuildingInteractableSettings, (BaseInteractableSettings), (BuildingType), (), ())
};

/// The values of all objects of a map. One object may stand in several lists: a mine is a building, a battle and a
/// resource.
class MapInteractablesSettings : public Engine::Asset
{
public:
    std::vector<BattleInteractableSettings> Battles;
    std::vector<ResourceInteractableSettings> Resources;
    std::vector<ChestInteractableSettings> Chests;
    std::vector<BuildingInteractableSettings> Buildings;

    /// The first of building, battle, chest and resource that it is.
    MapInetractableType GetInteractableType(int id) const;
    std::optional<InteractableBuildingType> GetBuildingType(int id) const;

private:
    BOOST_DESCRIBE_CLASS(MapInteractablesSettings, (Engine::Asset), (Battles, Resources, Chests, Buildings), (), ())
};

/// Settings whose battles are as strong as the player.
class DynamicMapInteractableSettings : public MapInteractablesSettings
{
public:
    /// A copy with the powers for an army of this score.
    std::shared_ptr<MapInteractablesSettings> GetSettings(float armyScore) const;

private:
    BOOST_DESCRIBE_CLASS(DynamicMapInteractableSettings, (MapInteractablesSettings), (), (), ())
};

}
