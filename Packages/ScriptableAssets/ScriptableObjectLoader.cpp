/*
 * Indexes a loader's assets by name and makes that loader the current one, which then outlives
 * scene changes. Lookups by name go through the index.
 */
#include "Packages/ScriptableAssets/ScriptableObjectLoader.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "Packages/ScriptableAssets/ScriptableCondition.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"

namespace Orlamet
{

ENGINE_TYPE(ScriptableObjectLoader);
ENGINE_TYPE(ScriptableCondition);
ENGINE_TYPE(ColorForId);
ENGINE_TYPE(GraphicForId);

void ScriptableObjectLoader::Created()
{
    // The index is built before the old loader is touched: a duplicate name throws while the old
    // one is still in place.
    for (const Engine::Asset* asset : RuntimeScriptableObjects)
        if (!m_Objects.emplace(asset->Name(), asset).second)
            throw std::logic_error("Two assets of the runtime DB are called " + asset->Name());
    // Removes the whole object of the previous loader, not just the component.
    if (s_Instance)
        Engine::Destroy(&s_Instance->Owner());
    s_Instance = this;
    Engine::Scenes::SurviveScenes(Owner());
}

const Engine::Asset& ScriptableObjectLoader::Find(const std::string& name) const
{
    const auto found = m_Objects.find(name);
    if (found == m_Objects.end())
        throw std::out_of_range(name + " Scriptable object not found in runtime DB");
    return *found->second;
}

}
