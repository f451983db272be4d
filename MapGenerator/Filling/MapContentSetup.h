#pragma once

#include "MapGenerator/Filling/ContentGeneratorPass.h"

namespace Generator
{

/// What stands on a map: its passes, in order.
class MapContentSetup : public Engine::Asset
{
public:
    std::vector<const ContentGeneratorPass*> ContentPasses;

    /// "Interactables", below the painted grid.
    virtual Engine::SceneObject& CreateContentParent(MapModulesData& data) const;
    virtual void FillUpLocations(MapModulesData& data, Engine::SceneObject& parent, int layer) const;

    BOOST_DESCRIBE_CLASS(MapContentSetup, (Engine::Asset), (ContentPasses), (), ())
};

}
