#pragma once

#include <memory>
#include <string>

#include "Engine/Tasks/Task.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"

namespace Generator
{

struct MapExportData
{
    std::shared_ptr<MapMonoTilemap> Tilemap;
    std::string ExportScene;
    glm::ivec2 PlayerPosition{0}; // a cell
};

/// Takes a painted map out of the tool.
class MapExporter : public Engine::Component
{
public:
    virtual Engine::Task<> ExportMap(MapExportData data) = 0;
    /// Of its present map.
    virtual MapExportData GetExportData() const = 0;

protected:
    MapExporter() = default;

    BOOST_DESCRIBE_CLASS(MapExporter, (Engine::Component), (), (), ())
};

}
