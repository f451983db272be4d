#pragma once

#include "Engine/Storage/Files.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Where the files of the maps are kept.
class EnginePersistentDataPathProvider final : public virtual Orlamet::IService
{
public:
    const std::string& PersistentDataPath() const { return Engine::DataFolder().Root(); }
};

}
