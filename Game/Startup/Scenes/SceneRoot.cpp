/*
 * Gathers the services, installers and parts to initialise from the scene's objects, then
 * registers and initialises them. ProcessObjects must run first, as the other methods work on the
 * lists it fills.
 */
#include "Game/Startup/Scenes/SceneRoot.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(SceneRoot);

void SceneRoot::ProcessObjects()
{
    // The root leaves itself out: it is an installer too, and would otherwise call its own
    // RegisterServices without end.
    if (SceneObjects.empty())
        for (Engine::SceneObject* root : Owner().GetScene()->Roots())
            if (root != &Owner())
                SceneObjects.push_back(root);
    Services = ComponentsOf<Orlamet::IService>(SceneObjects);
    Installers = ComponentsOf<IServiceInstaller>(SceneObjects);
    m_Initiliazables = ComponentsOf<IInitializableContext>(SceneObjects);
    std::erase_if(m_Initiliazables,
                  [](const auto& part) { return dynamic_cast<Orlamet::IService*>(part.Get()) != nullptr; });
}

std::vector<Orlamet::AnyObject> SceneRoot::RegisteringServices() const
{
    std::vector<Orlamet::AnyObject> services;
    for (const auto& service : Services)
        services.emplace_back(service.Get());
    return services;
}

void SceneRoot::RegisterServices(IVardunGameContext& context)
{
    // The call is virtual, so services that a derived root adds are registered too, and before any
    // installer runs.
    for (const Orlamet::AnyObject& service : RegisteringServices())
        context.DependencyManager().Register(service);
    for (const auto& installer : Installers)
        installer->RegisterServices(context);
}

void SceneRoot::Initialize(IVardunGameContext& context)
{
    // Set before the calls, so that Destroyed cleans up even after a part has thrown.
    m_IsInitialized = true;
    for (const auto& part : m_Initiliazables)
        part->Initialize(context);
}

void SceneRoot::DeInitialize()
{
    for (const auto& part : m_Initiliazables)
        if (part)
            part->DeInitialize();
}

void SceneRoot::Destroyed()
{
    if (m_IsInitialized)
        DeInitialize();
}

}
