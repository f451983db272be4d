/*
 * Adds services and parts that are assets, not components, to what the scene root finds in its
 * scene. The base does its share of initialising and deinitialising first, then the assets follow
 * in list order.
 */
#include "Game/Startup/Scenes/ScriptableBoothstrapSceneRoot.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ScriptableBoothstrapSceneRoot);

namespace
{

// Skips empty entries and assets that are no T.
template <class T, class Call>
void ForEach(const AssetList& assets, Call call)
{
    for (const Engine::Asset* asset : assets)
        if (asset)
            if (T* part = Orlamet::AnyObject(asset).As<T>())
                call(*part);
}

}

std::vector<Orlamet::AnyObject> ServicesAmong(const AssetList& assets)
{
    std::vector<Orlamet::AnyObject> services;
    // The cast gives null for an empty entry too, so that needs no check of its own.
    for (const Engine::Asset* asset : assets)
        if (dynamic_cast<const Orlamet::IService*>(asset))
            services.emplace_back(asset);
    return services;
}

std::vector<Orlamet::AnyObject> ScriptableBoothstrapSceneRoot::RegisteringServices() const
{
    // The order is priority assets, then the scene's own services, then the other assets;
    // SceneRoot::RegisterServices registers them in just this order.
    std::vector<Orlamet::AnyObject> services = ServicesAmong(PriorityScriptableServices);
    for (const auto& more : {SceneRoot::RegisteringServices(), ServicesAmong(ScriptableServices)})
        services.insert(services.end(), more.begin(), more.end());
    return services;
}

void ScriptableBoothstrapSceneRoot::Initialize(IVardunGameContext& context)
{
    SceneRoot::Initialize(context);
    ForEach<IInitializableContext>(InitializableAssets, [&](auto& part) { part.Initialize(context); });
}

void ScriptableBoothstrapSceneRoot::DeInitialize()
{
    SceneRoot::DeInitialize();
    ForEach<IInitializableContext>(InitializableAssets, [](auto& part) { part.DeInitialize(); });
}

void ScriptableBoothstrapSceneRoot::OnStart()
{
    ForEach<Orlamet::IStarteable>(StartableAssets, [](auto& part) { part.OnStart(); });
}

}
