/*
 * Finds a setup by name, runs the generator that its AdventureSetup refers to and exports the
 * result as files in memory. The generator holds the map between the steps: AddGeneratorContent
 * comes first, then SetupNamed, GenerateMap and ExportMap. Failures are thrown as exceptions.
 */
#include "MapGenerator/Tool/Workshop.h"

#include <filesystem>

#include "Engine/BuildFacts.h"
#include "Engine/Content/Content.h"
#include "Game/Cards/Spells/SpellCardsPlayerDatabaseService.h"
#include "Game/Cards/Units/UnitCardsPlayerDatabaseService.h"
#include "MapGenerator/Export/GeneratedMapExporter.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

namespace Generator
{

namespace
{

/// In the game its start does this.
template <class Repository>
void IndexCards()
{
    for (const Repository* cards : Engine::Content::LoadAll<Repository>("Settings/Cards"))
        const_cast<Repository*>(cards)->Init();
}

// A missing ContentSetup, one of another type and one without a Generator all end as null here,
// and so in the same error.
const MapGenerator& GeneratorOf(const MapModulesSetup& setup)
{
    const auto* adventure = dynamic_cast<const AdventureSetup*>(setup.ContentSetup);
    return Required(adventure ? adventure->Generator : nullptr, setup, "the Generator of an AdventureSetup");
}

}

Engine::Files ProjectFolder()
{
    return Engine::Files(std::filesystem::path(Engine::BuildFacts::SourceContent).parent_path(), false);
}

void AddGeneratorContent()
{
    Engine::Content::AddFolder(ProjectFolder().Root() + "/MapGenerator/Content");
    IndexCards<Vardun::UnitCardsRepositoryService>();
    IndexCards<Vardun::SpellCardsRepositoryScriptableService>();
}

const MapModulesSetup& SetupNamed(const std::string& name)
{
    // A setup can load although something that it refers to failed and was only logged. Comparing
    // the count before and after finds this: 2 errors before and 3 after make the setup unusable.
    const int errors = Engine::Logger::Errors();
    const auto* setup = Engine::Content::Load<MapModulesSetup>("Maps/" + name);
    if (!setup)
        throw std::runtime_error("MapGenerator/Content/Maps has no setup " + name);
    if (Engine::Logger::Errors() > errors)
        throw SetupError(*setup, "something that it uses cannot be read");
    return *setup;
}

MapModulesData& GenerateMap(const MapModulesSetup& setup)
{
    const MapGenerator& generator = GeneratorOf(setup);
    RunToEnd(generator.GenerateData(setup));
    if (!generator.MapData())
        throw SetupError(generator, "it cannot run its modules");
    return *generator.MapData();
}

MapFiles ExportMap(const MapModulesSetup& setup)
{
    Engine::SceneObject& object = Engine::MakeObject("Exporter");
    GeneratedMapExporter& exporter = object.Add<GeneratedMapExporter>();
    // This is the generator that GenerateMap has run for the same setup, so its map data are what
    // gets exported.
    exporter.Generator = &GeneratorOf(setup);
    RunToEnd(exporter.ExportMap(exporter.GetExportData()));
    Engine::Destroy(&object);
    return std::move(exporter.Files);
}

}
