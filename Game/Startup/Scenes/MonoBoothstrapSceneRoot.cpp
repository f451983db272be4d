/*
 * Adds four lists of objects to what the scene root does by itself, with the base's share always
 * done first. Initialize also looks up the parts to start and to update, so OnStart and OnUpdate
 * do nothing before it.
 */
#include "Game/Startup/Scenes/MonoBoothstrapSceneRoot.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(MonoBoothstrapSceneRoot);

std::vector<Orlamet::AnyObject> MonoBoothstrapSceneRoot::RegisteringServices() const
{
    std::vector<Orlamet::AnyObject> services = SceneRoot::RegisteringServices();
    for (const auto& service : ComponentsOf<Orlamet::IService>(MonoServices))
        services.emplace_back(service.Get());
    return services;
}

void MonoBoothstrapSceneRoot::Initialize(IVardunGameContext& context)
{
    SceneRoot::Initialize(context);
    for (const auto& part : ComponentsOf<IInitializableContext>(InitializableMonoObjects))
        part->Initialize(context);
    // Assigned, not appended: initialising again does not make a part start or update twice.
    Starteables = ComponentsOf<Orlamet::IStarteable>(StartableMonoObject);
    Updatables = ComponentsOf<Orlamet::IUpdateable>(UpdatableMonoObject);
}

void MonoBoothstrapSceneRoot::DeInitialize()
{
    SceneRoot::DeInitialize();
    for (const auto& part : ComponentsOf<IInitializableContext>(InitializableMonoObjects))
        part->DeInitialize();
}

void MonoBoothstrapSceneRoot::OnStart()
{
    for (const auto& part : Starteables)
        part->OnStart();
}

void MonoBoothstrapSceneRoot::OnUpdate()
{
    // A part may go while the game runs, so each is checked at every update.
    for (const auto& part : Updatables)
        if (part)
            part->OnUpdate();
}

}
