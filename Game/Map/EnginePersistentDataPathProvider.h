#pragma once

#include "Engine/Storage/Files.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Where the files of the maps are kept.
class IPersistentDataPathProvider : public virtual Orlamet::IService
{
public:
    virtual const std::string& PersistentDataPath() const = 0;
};

class EnginePersistentDataPathProvider final : public IPersistentDataPathProvider
{
public:
    const std::string& PersistentDataPath() const override { return Engine::DataFolder().Root(); }
};

}
