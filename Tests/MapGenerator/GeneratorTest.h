#pragma once

#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tool/Workshop.h"

namespace Generator
{

/// An empty scene, the generator's content, and the record of a run over a setup that each test fills as it needs.
class GeneratorTest : public testing::Test
{
protected:
    GeneratorTest()
    {
        Engine::Frames::Reset();
        Engine::Scenes::ReplaceByEmpty("Test");
        AddGeneratorContent();
        Inputs.SetName("Inputs");
        Data.GenerationSetup = &Inputs;
    }
    ~GeneratorTest() override { Engine::Frames::Reset(); }

    void Run(const IMapGeneratorModule& module) { RunToEnd(module.Generate(Data)); }
    /// The message of the SetupError that stops the module; empty when it runs.
    std::string RefusalOf(const IMapGeneratorModule& module)
    {
        try
        {
            Run(module);
            return {};
        }
        catch (const SetupError& error)
        {
            return error.what();
        }
    }
    /// Logged since the test began.
    int Errors() const { return Engine::Logger::Errors() - m_ErrorsBefore; }

    MapModulesSetup Inputs;
    MapModulesData Data;

private:
    int m_ErrorsBefore = Engine::Logger::Errors();
};

}
