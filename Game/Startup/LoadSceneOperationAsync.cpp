#include "Game/Startup/LoadSceneOperationAsync.h"

#include "Engine/Objects/Scenes.h"
#include "Game/Startup/Scenes/SceneCameras.h"

namespace Vardun
{

Engine::Task<ISceneRoot*> LoadSceneOperationAsync::Run()
{
    const Engine::Scene* scene =
        co_await Engine::Scenes::Add(m_SceneName, [this](float progress) { m_Progress = progress; });
    ISceneRoot* sceneRoot = nullptr;
    for (Engine::SceneObject* root : scene->Roots())
    {
        if (!sceneRoot)
            sceneRoot = root->Get<ISceneRoot>();
        for (AddCameraToStack* camera : root->GetAll<AddCameraToStack>())
            camera->Add(*m_MainCamera);
    }
    if (sceneRoot)
        sceneRoot->ProcessObjects();
    co_return sceneRoot;
}

}
