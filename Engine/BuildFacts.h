#pragma once

/// What the build tells the program.
namespace Engine::BuildFacts
{

extern const char* const Version;
/// Where a developer's build finds the content when none lies beside the program.
extern const char* const SourceContent;

}
