#pragma once

#include <string>
#include <vector>

namespace Engine
{
class SceneObject;
}

namespace Vardun
{
class MapInteractablesSettings;
}

namespace Generator
{

/// A copy of a map's scene in a new, empty scene, its objects set up from their settings. No game needs to run.
Engine::SceneObject& OpenMap(const std::string& sceneName, const Vardun::MapInteractablesSettings& settings);

/// All that keeps an open map from being played to its end, a line each. The map is used up by it.
std::vector<std::string> CheckMap(Engine::SceneObject& scene, const Vardun::MapInteractablesSettings& settings,
                                  int barrierId);

}
