#include "MapGenerator/Passes/MapInteractableSettingsContentPass.h"

#include "Engine/Drawing/Screening.h"
#include "Engine/Objects/Place.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Passes/MapInteractablesPrefabSettings.h"
#include "MapGenerator/Passes/Stock.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

ENGINE_TYPE(Generator::MapInteractableSettingsContentPass);
ENGINE_TYPE(Generator::DungeonInteractablesGenerator);

namespace Generator
{

namespace
{

PrefabForm FormOf(const Spot& spot, const FlowRegion& region, const AdventureSetup& setup)
{
    if (spot.At == region.Neck.Start)
        return region.Neck.Way.x != 0 ? PrefabForm::Sideways : PrefabForm::Plain;
    return region.HasPrice() ? PrefabForm::Paid : setup.Balance->Bands.empty() ? PrefabForm::Plain : PrefabForm::Event;
}

/// As JSON: a dungeon, a promotion, or the next map.
std::string DestinationOf(const Spot& spot, const RegionPlan& plan, const AdventureSetup& setup)
{
    if (spot.Kind == SpotKind::Entrance)
        return Quoted(plan.Dungeon->Path());
    return std::to_string(plan.Promotion ? plan.Promotion->Id : setup.NextMap);
}

/// From "Component.field".
std::string ChangeOf(std::string_view field, std::string_view value)
{
    const std::size_t dot = field.find('.');
    return Engine::Format(R"("{0}": {{"{1}": {2}}})", field.substr(0, dot), field.substr(dot + 1), value);
}

}

void MapInteractableSettingsContentPass::GenerateContent(MapModulesData& data, const MapContentSetup& setup,
                                                         Engine::SceneObject& parent, int layer,
                                                         TileList& usedTiles) const
{
    const GeneratedSettings settings = NewSettings();
    for (StockedSpot& spot : Stock::Of(data))
    {
        const MapTile& tile = (*data.TileGrid)[spot.At];
        Engine::SceneObject& made = MakeObject(data, spot, parent);
        if (spot.Id == 0)
        {
            Place(data, tile, layer, made);
            continue;
        }
        auto* object = made.Get<Vardun::MapInteractableObject>();
        if (!object)
            throw SetupError(*Prefabs, Engine::Format("the template of a {0} is no map object", spot.Kind));
        SetupMonoObject(data, spot.Id, tile, layer, *object);

        const auto enter = [&]<class T>(std::vector<T>& list, T entry) {
            static_cast<Vardun::BaseInteractableSettings&>(entry) = {spot.Id, spot.Region, spot.GuardId};
            SetupObject(data, list.emplace_back(std::move(entry)), tile, 0, *object);
        };
        if (spot.Battle)
            enter(settings->Battles, *spot.Battle);
        if (spot.Chest)
            enter(settings->Chests, {{}, spot.Chest});
        else if (spot.Guard && spot.Resources.empty()) // a key: its entry only names the guard
            spot.Resources.emplace_back();
        for (const Vardun::ResourceInteractableSettings& resource : spot.Resources)
            enter(settings->Resources, resource);
        if (const auto building = BuildingTypeOf(spot.Kind))
            enter(settings->Buildings, {{}, *building});
    }
    if (auto* ofEarlierRun = data.TryGetModuleData<GeneratedSettings>())
        *ofEarlierRun = settings;
    else
        data.AddModuleData(settings);
}

Vardun::MapInteractableObject& MapInteractableSettingsContentPass::SetupMonoObject(
    MapModulesData& data, int id, const MapTile& tile, int layer, Vardun::MapInteractableObject& object)
{
    object.SetId(id);
    Place(data, tile, layer, object.Owner());
    return object;
}

GeneratedSettings MapInteractableSettingsContentPass::NewSettings() const
{
    return std::make_shared<Vardun::MapInteractablesSettings>();
}

Engine::SceneObject& MapInteractableSettingsContentPass::MakeObject(MapModulesData& data, const StockedSpot& spot,
                                                                    Engine::SceneObject& parent) const
{
    const AdventureSetup& setup = AdventureOf(data);
    const FlowRegion& region = FlowOf(data).Region(spot.Region);
    const ObjectPrefab prefab = Required(Prefabs, *this, "Prefabs").PrefabOf(spot.Kind, FormOf(spot, region, setup));
    Engine::SceneObject& object = Engine::MakeCopy(*prefab.Prefab, &parent);
    PlacedObject& record = object.Add<PlacedObject>();
    record.Flow = &FlowOf(data);
    record.Template = "Map/" + object.Name;
    object.Name += Engine::Format("_{0}", spot.Id > 0 ? spot.Id : parent.Children().Count());
    if (spot.Id > 0)
        record.Changes.push_back(ChangeOf("MapInteractableObject.id", std::to_string(spot.Id)));
    if (!prefab.Field.empty())
        record.Changes.push_back(ChangeOf(prefab.Field, DestinationOf(spot, *region.Plan, setup)));
    return object;
}

void MapInteractableSettingsContentPass::Place(const MapModulesData& data, const MapTile& tile, int layer,
                                               Engine::SceneObject& object)
{
    object.GetPlace().SetPosition(GetPointPosition(data, tile));
    for (Engine::WorldDrawable* picture : object.GetAllBelow<Engine::WorldDrawable>(Engine::Search::All))
        picture->SetOrder(picture->Order() + layer);
}

void DungeonInteractablesGenerator::GenerateContent(MapModulesData& data, const MapContentSetup& setup,
                                                    Engine::SceneObject& parent, int layer, TileList& usedTiles) const
{
    MapInteractableSettingsContentPass::GenerateContent(data, setup, parent, layer, usedTiles);
    auto& battles = (*data.TryGetModuleData<GeneratedSettings>())->Battles;
    for (const auto* object : GetDungeonOwnedComponents<Vardun::MapInteractableObject>(FlowOf(data)))
        if (const auto battle = std::ranges::find(battles, object->Id(), &Vardun::BaseInteractableSettings::Id);
            battle != battles.end())
            battle->DifficultyModificator = std::exchange(battle->Power, 0.0f);
}

GeneratedSettings DungeonInteractablesGenerator::NewSettings() const
{
    return std::make_shared<Vardun::DynamicMapInteractableSettings>();
}

}
