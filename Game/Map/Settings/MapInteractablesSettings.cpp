/*
 * Sorts the objects of a map into kinds by their ids, and fits the battles of a map to the
 * player's army. Both lookups search the lists from front to back, so the first entry with an id
 * wins. Scaling works on a copy, which leaves the asset as it was loaded.
 */
#include "Game/Map/Settings/MapInteractablesSettings.h"

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"

namespace Vardun
{

ENGINE_TYPE(BuildingInteractableSettings);
ENGINE_TYPE(ChestInteractableSettings);
ENGINE_TYPE(ResourceInteractableSettings);
ENGINE_TYPE(BattleInteractableSettings);
ENGINE_TYPE(BaseInteractableSettings);
ENGINE_TYPE(MapInteractablesSettings);
ENGINE_TYPE(DynamicMapInteractableSettings);

MapInetractableType MapInteractablesSettings::GetInteractableType(int id) const
{
    const auto isIn = [id](const auto& list) {
        return std::ranges::find(list, id, &BaseInteractableSettings::Id) != list.end();
    };
    if (isIn(Buildings))
        return MapInetractableType::Building;
    if (isIn(Battles))
        return MapInetractableType::Battle;
    if (isIn(Chests))
        return MapInetractableType::Chest;
    // An id that is in none of the lists is no error here, it gives Other.
    return isIn(Resources) ? MapInetractableType::Resource : MapInetractableType::Other;
}

std::optional<InteractableBuildingType> MapInteractablesSettings::GetBuildingType(int id) const
{
    const auto building = std::ranges::find(Buildings, id, &BaseInteractableSettings::Id);
    return building == Buildings.end() ? std::nullopt : std::optional(building->BuildingType);
}

std::shared_ptr<MapInteractablesSettings> DynamicMapInteractableSettings::GetSettings(float armyScore) const
{
    // Copies only the base part, so the result is plain settings whose powers are final.
    auto scaled = std::make_shared<MapInteractablesSettings>(*this);
    // The stored Power is replaced, not multiplied: a score of 2000 and a modificator of 0.5 give
    // 1000.
    for (BattleInteractableSettings& battle : scaled->Battles)
        battle.Power = armyScore * battle.DifficultyModificator;
    return scaled;
}

}
