#pragma once

#include <map>
#include <string>

#include "Engine/Storage/Files.h"

namespace Generator
{

class MapModulesData;
class MapModulesSetup;

/// The files of a map by their paths in the content: "Scenes/Map_2".
using MapFiles = std::map<std::string, std::string>;

/// The folder that holds `Content` and `MapGenerator`.
Engine::Files ProjectFolder();

/// Lets the content store read `MapGenerator/Content`, too, and objects find their cards without a game: until the next
/// restart.
void AddGeneratorContent();
/// By the name of its scene: "Map_2". Throws when there is none, or something in it does not fit.
const MapModulesSetup& SetupNamed(const std::string& name);

/// Runs the setup's generator, and throws what stops it.
MapModulesData& GenerateMap(const MapModulesSetup& setup);
/// Of the setup's last run.
MapFiles ExportMap(const MapModulesSetup& setup);

}
