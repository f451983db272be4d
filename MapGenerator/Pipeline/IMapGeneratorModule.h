#pragma once

#include "Engine/Tasks/Task.h"

namespace Generator
{

class MapModulesData;

/// One step of the generator. It does its work at once and then waits a frame. Settings that give no map fail the task
/// with a SetupError.
class IMapGeneratorModule
{
public:
    virtual ~IMapGeneratorModule() = default;

    virtual Engine::Task<> Generate(MapModulesData& data) const = 0;
};

}
