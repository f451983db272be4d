#include "MapGenerator/Passes/MapInteractablesPrefabSettings.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::ObjectPrefab);
ENGINE_TYPE(Generator::BuildingTypePrefab);
ENGINE_TYPE(Generator::MapInteractablesPrefabSettings);

namespace Generator
{

ObjectPrefab MapInteractablesPrefabSettings::PrefabOf(SpotKind kind, PrefabForm form) const
{
    for (const PrefabForm wanted : {form, PrefabForm::Plain})
    {
        for (const BuildingTypePrefab& entry : Buildings)
            if (entry.Key == BuildingTypeOf(kind) && entry.Id == wanted && entry.Prefab)
                return {kind, entry.Id, entry.Prefab, entry.Field};
        for (const ObjectPrefab& entry : Objects)
            if (entry.Key == kind && entry.Id == wanted && entry.Prefab)
                return entry;
    }
    throw SetupError(*this, Engine::Format("it has no template for a {0}", kind));
}

std::optional<Vardun::InteractableBuildingType> BuildingTypeOf(SpotKind kind)
{
    using Building = Vardun::InteractableBuildingType;
    static const std::map<SpotKind, Building> buildings{{SpotKind::Castle, Building::Castle},
                                                        {SpotKind::Mine, Building::Mine},
                                                        {SpotKind::Shrine, Building::Shrine},
                                                        {SpotKind::Utopia, Building::Utopia},
                                                        {SpotKind::BattleBuilding, Building::BattleBuilding}};
    const auto found = buildings.find(kind);
    return found == buildings.end() ? std::nullopt : std::optional(found->second);
}

}
