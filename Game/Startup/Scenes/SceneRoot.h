#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Game/Startup/Scenes/ISceneRoot.h"

namespace Vardun
{

using SceneObjectList = std::vector<Engine::Ref<Engine::SceneObject>>;

/// All components of the objects that are a T, in order.
template <class T>
std::vector<Engine::Ref<T>> ComponentsOf(const SceneObjectList& objects)
{
    std::vector<Engine::Ref<T>> all;
    for (const auto& object : objects)
        if (object)
            for (T* component : object->GetAll<T>())
                all.push_back(component);
    return all;
}

/// Looks through the objects of its scene: only at the components on them, not on their children.
class SceneRoot : public Engine::Component, public ISceneRoot, public IInitializableContext
{
public:
    std::vector<Orlamet::AnyObject> RegisteringServices() const override;
    void ProcessObjects() override;
    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

protected:
    void Destroyed() override;

private:
    SceneObjectList SceneObjects; // none: all roots of its scene but itself

    std::vector<Engine::Ref<Orlamet::IService>> Services;
    std::vector<Engine::Ref<IServiceInstaller>> Installers;
    std::vector<Engine::Ref<IInitializableContext>> m_Initiliazables; // those that are no services
    bool m_IsInitialized = false;

    BOOST_DESCRIBE_CLASS(SceneRoot, (Engine::Component), (), (), (SceneObjects))
};

}
