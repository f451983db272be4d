/*
 * Loads one scene by name, hands the main camera to the camera stackers on its root objects, and
 * has the first scene root found gather its objects before the caller gets it.
 */
#include "Game/Startup/LoadSceneOperationAsync.h"

#include "Engine/Objects/Scenes.h"
#include "Game/Startup/Scenes/SceneCameras.h"

namespace Vardun
{

Engine::Task<ISceneRoot*> LoadSceneOperationAsync::Run()
{
    const auto load = LoadMode == LoadSceneMode::Additive ? &Engine::Scenes::Add : &Engine::Scenes::Replace;
    const Engine::Scene* scene = co_await load(m_SceneName, [this](float progress) { m_Progress = progress; });
    OnSceneLoaded(*this);
    ISceneRoot* sceneRoot = nullptr;
    for (Engine::SceneObject* root : scene->Roots())
    {
        // Later roots are still visited for their cameras.
        if (!sceneRoot)
            sceneRoot = root->Get<ISceneRoot>();
        for (AddCameraToStack* camera : root->GetAll<AddCameraToStack>())
            if (m_MainCamera)
                camera->Add(*m_MainCamera);
    }
    if (sceneRoot)
        sceneRoot->ProcessObjects();
    co_return sceneRoot;
}

}
