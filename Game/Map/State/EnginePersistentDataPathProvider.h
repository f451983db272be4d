#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Tells where the files of the maps are kept. There are none yet.
class EnginePersistentDataPathProvider final : public virtual Orlamet::IService
{
};

}
