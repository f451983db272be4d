#pragma once

#include <vector>

#include "Engine/Drawing/Texture.h"
#include "MapGenerator/Tool/Workshop.h"

namespace Vardun
{
class MapInteractablesSettings;
}

namespace Generator
{

/// An exported map, read back as the game would read it, from a folder of drafts instead of the content. Making one
/// ends the scene of the run. The content store keeps what it has read: there is one draft until the next restart.
class Draft
{
public:
    Draft(const MapFiles& files, const Engine::Files& folder);

    /// The whole map as the game draws it, without fog, with the ids and powers of its battles. Opens a window.
    Engine::Pixels Picture() const;
    /// What keeps it from being played to its end.
    std::vector<std::string> Faults() const;

private:
    const Vardun::MapInteractablesSettings* m_Settings = nullptr;
};

}
