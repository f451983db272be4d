/*
 * Turns two macros of the build into constants for linking.
 */
#include "Engine/BuildFacts.h"

namespace Engine::BuildFacts
{

const char* const Version = VARDUN_VERSION;
const char* const SourceContent = VARDUN_SOURCE_CONTENT;

}
