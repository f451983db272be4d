#pragma once

#include <any>
#include <map>
#include <memory>
#include <optional>
#include <typeindex>

#include "MapGenerator/Heights/HeightMap.h"
#include "MapGenerator/Pipeline/MapModulesSetup.h"
#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

class MapGraph;
class TileGrid;
class Voronoi;
struct MapMonoTilemap;

/// What the modules of one run hand on to each other.
class MapModulesData
{
public:
    const MapModulesSetup* GenerationSetup = nullptr;
    std::shared_ptr<Generator::Voronoi> Voronoi;
    std::shared_ptr<MapGraph> Graph;
    std::optional<Generator::HeightMap> HeightMap;
    std::shared_ptr<Generator::TileGrid> TileGrid;
    std::shared_ptr<MapMonoTilemap> TileMap;

    /// A module's own result, stored under T. A second one is reported and replaces the first.
    template <class T>
    void AddModuleData(T data)
    {
        Store(typeid(T), std::move(data));
    }
    /// None when nothing is stored under exactly this type.
    template <class T>
    T* TryGetModuleData()
    {
        const auto found = m_ModuleGenerationData.find(typeid(T));
        return found == m_ModuleGenerationData.end() ? nullptr : std::any_cast<T>(&found->second);
    }

private:
    void Store(const std::type_info& type, std::any data);

    std::map<std::type_index, std::any> m_ModuleGenerationData;
};

/// What an earlier module must have made; a SetupError of the one who asks when the list has them in another order.
template <class Pointer>
auto& MadeBefore(const Pointer& result, const Engine::Asset& module, std::string_view what)
{
    if (!result)
        throw SetupError(module, "no module before it has made the " + std::string(what));
    return *result;
}

}
