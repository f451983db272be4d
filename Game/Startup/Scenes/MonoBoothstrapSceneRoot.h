#pragma once

#include "Game/Startup/Scenes/SceneRoot.h"

namespace Vardun
{

/// A scene root with more objects, of any scene, that designers name by what the game shall do with them.
class MonoBoothstrapSceneRoot final : public SceneRoot, public Orlamet::IStarteable, public Orlamet::IUpdateable
{
public:
    std::vector<Orlamet::AnyObject> RegisteringServices() const override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    SceneObjectList MonoServices;
    SceneObjectList InitializableMonoObjects;
    SceneObjectList StartableMonoObject;
    SceneObjectList UpdatableMonoObject;

    std::vector<Engine::Ref<Orlamet::IStarteable>> Starteables;
    std::vector<Engine::Ref<Orlamet::IUpdateable>> Updatables;

    BOOST_DESCRIBE_CLASS(MonoBoothstrapSceneRoot, (SceneRoot), (), (),
                         (MonoServices, InitializableMonoObjects, StartableMonoObject, UpdatableMonoObject))
};

}
