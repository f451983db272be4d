/*
 * Loads what a link leads to into the caller's pointer, and turns standard exceptions into a log
 * line and false.
 */
#include "Engine/Content/AssetLink.h"

#include "Engine/Content/ContentReader.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

bool AssetLinkBase::LoadInto(void* pointer, const ValueType& type, const std::string& path)
{
    ContentStore& store = ContentStore::The();
    try
    {
        if (path.empty())
            throw JsonError("A link without a path cannot be loaded");
        ContentReader(store, path).Read(path, pointer, type);
        // Inside the try, so that what it throws makes the link fail, too.
        store.Finish();
        return true;
    }
    catch (const std::exception& error)
    {
        Logger::For("Content").Error("A link to \"", path, "\" fails: ", error.what());
        return false;
    }
}

}

ENGINE_TYPE(Engine::AssetLinkBase);
