#pragma once

#include "Game/Startup/Scenes/SceneRoot.h"

namespace Vardun
{

using AssetList = std::vector<const Engine::Asset*>;

/// A scene root that brings settings assets, too: some are services, others want to be initialised or started.
class ScriptableBoothstrapSceneRoot final : public SceneRoot, public Orlamet::IStarteable
{
public:
    std::vector<Orlamet::AnyObject> RegisteringServices() const override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

private:
    AssetList PriorityScriptableServices; // before the services of the scene
    AssetList ScriptableServices;         // after them
    AssetList InitializableAssets;
    AssetList StartableAssets;

    BOOST_DESCRIBE_CLASS(ScriptableBoothstrapSceneRoot, (SceneRoot), (), (),
                         (PriorityScriptableServices, ScriptableServices, InitializableAssets, StartableAssets))
};

/// Those of the assets that are services.
std::vector<Orlamet::AnyObject> ServicesAmong(const AssetList& assets);

}
