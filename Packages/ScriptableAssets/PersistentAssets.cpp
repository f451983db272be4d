/*
 * Holds the ENGINE_TYPE entries of the int, float and string assets and the string's wrapper.
 */
#include "Engine/Types/Describe.h"
#include "Packages/ScriptableAssets/PersistentScriptableObject.h"
#include "Packages/ScriptableAssets/PersistentStateScriptableObject.h"

namespace Orlamet
{

ENGINE_TYPE(PersistentInt);
ENGINE_TYPE(PerzistentFloat);
ENGINE_TYPE(StringWrapper);
ENGINE_TYPE(PersistentString);

}
