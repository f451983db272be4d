#pragma once

#include "Engine/Storage/Files.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Tells where the files of the maps are kept.
class IPersistentDataPathProvider : public virtual Orlamet::IService
{
public:
    virtual const Engine::Files& Folder() const = 0;
};

class EnginePersistentDataPathProvider final : public IPersistentDataPathProvider
{
public:
    const Engine::Files& Folder() const override { return Engine::DataFolder(); }
};

}
