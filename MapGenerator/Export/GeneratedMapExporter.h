#pragma once

#include <map>

#include "MapGenerator/Export/MapExporter.h"

namespace Generator
{

class MapGenerator;
class MapModulesData;

/// Turns the last run of a generator into the files of a map.
class GeneratedMapExporter : public MapExporter
{
public:
    const MapGenerator* Generator = nullptr;

    Engine::Task<> ExportMap(MapExportData data) override;
    MapExportData GetExportData() const override;

    /// The texts of the last export, by their paths in the content: "Scenes/Map_2".
    std::map<std::string, std::string> Files;

private:
    MapModulesData& LastRun() const;

    BOOST_DESCRIBE_CLASS(GeneratedMapExporter, (MapExporter), (), (), ())
};

}
