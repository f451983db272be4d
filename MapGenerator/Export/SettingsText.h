#pragma once

#include <string>

namespace Vardun
{
class MapInteractablesSettings;
}

namespace Generator
{

/// The file of a map's interactable settings: a line an entry.
std::string SettingsText(const Vardun::MapInteractablesSettings& settings, const std::string& scene);

}
