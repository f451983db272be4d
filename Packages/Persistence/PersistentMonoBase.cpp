/*
 * Holds the ENGINE_TYPE entry of PersistentMonoBase in a single source file.
 */
#include "Packages/Persistence/PersistentMonoBase.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(PersistentMonoBase);

}
