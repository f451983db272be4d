/*
 * Turns the generator's last run into the texts of a map's content files, held in Files by path
 * and not written to disk here. ExportMap makes the scene, then a changed copy of each promotion's
 * file, then the settings of the objects, once or once for each score band. Both public methods go
 * through LastRun, which throws unless a map has been painted.
 */
#include "MapGenerator/Export/GeneratedMapExporter.h"

#include <regex>

#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Export/SettingsText.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Passes/MapInteractableSettingsContentPass.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::GeneratedMapExporter);

namespace Generator
{

namespace
{

// Works on its own copy, so the bands don't build on one another. Power is scaled by From and
// every unit gets the band's level, while resource values are scaled by Factor: 25 at 1.5 gives
// 37.5, rounded to 38.
Vardun::MapInteractablesSettings ForBand(Vardun::MapInteractablesSettings settings, const ScoreBand& band)
{
    for (Vardun::BattleInteractableSettings& battle : settings.Battles)
    {
        battle.Power = std::round(battle.Power * band.From);
        for (Vardun::UnitSetup& unit : battle.UnitSetup)
            unit.Level = band.UnitLevel;
    }
    for (Vardun::ResourceInteractableSettings& resource : settings.Resources)
        resource.Value = static_cast<int>(std::lround(static_cast<float>(resource.Value) * band.Factor));
    return settings;
}

/// Its file as it is, but for where a player is taken to it.
std::string PromotionText(const Vardun::MapPromotionSettings& promotion, const Cell& cell)
{
    const std::regex position(R"("mapPosition": *\[[^\]]*\])");
    // An unreadable file becomes an empty text, which then fails the search and ends in the same
    // SetupError.
    const std::string text = Engine::ContentFolder().ReadText(promotion.Path() + ".json").value_or("");
    if (!std::regex_search(text, position))
        throw SetupError(promotion, R"(it needs a "mapPosition", to keep it)");
    // The half puts the player at the middle of the cell: 3, 7 becomes [3.5, 7.5]. The rest of the
    // text stays as it is.
    return std::regex_replace(text, position, Engine::Format(R"("mapPosition": [{0}.5, {1}.5])", cell.x, cell.y));
}

}

Engine::Task<> GeneratedMapExporter::ExportMap(MapExportData data)
{
    MapModulesData& run = LastRun();
    const SceneText scene(data);
    // Replaces the whole map, so nothing of an earlier export is left in it.
    Files = {{"Scenes/" + data.ExportScene, scene.Text()}};
    for (const FlowRegion& region : FlowOf(run).Regions)
        if (const Vardun::MapPromotionSettings* promotion = region.Plan->Promotion)
            Files[promotion->Path()] = PromotionText(*promotion, scene.InScene(region.Neck.Before()));

    if (const auto* settings = run.TryGetModuleData<GeneratedSettings>())
    {
        const std::string path = "Settings/MapInteractables/" + data.ExportScene;
        const std::vector<ScoreBand>& bands = AdventureOf(run).Balance->Bands;
        // Without bands the settings are a single file at this path. With bands the path becomes a
        // folder, with files numbered from Band_00 in the order of the bands.
        if (bands.empty())
            Files[path] = SettingsText(**settings, data.ExportScene);
        for (std::size_t i = 0; i < bands.size(); i++)
            Files[Engine::Format("{0}/Band_{1:00}", path, i)] =
                SettingsText(ForBand(**settings, bands[i]), data.ExportScene);
    }
    co_await Engine::NextFrame();
}

MapExportData GeneratedMapExporter::GetExportData() const
{
    return {LastRun().TileMap, AdventureOf(LastRun()).ExportScene, FlowOf(LastRun()).Origin};
}

MapModulesData& GeneratedMapExporter::LastRun() const
{
    // Checked from the outside in, as each test relies on the one before.
    if (!Generator || !Generator->MapData() || !Generator->MapData()->TileMap)
        throw std::runtime_error("The exporter has no generator that has painted a map");
    return *Generator->MapData();
}

}
