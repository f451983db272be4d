#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Ref.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class Camera;
}

namespace Vardun
{

class ISceneRoot;

enum class LoadSceneMode
{
    Single,
    Additive // beside those that are there
};

/// The loading of one scene.
class LoadSceneOperationAsync
{
public:
    LoadSceneOperationAsync(std::string sceneName, Engine::Ref<Engine::Camera> mainCamera, float loadingWeight)
        : m_SceneName(std::move(sceneName)), m_MainCamera(mainCamera), m_LoadingWeight(loadingWeight)
    {
    }

    LoadSceneMode LoadMode = LoadSceneMode::Additive;
    Engine::Event<LoadSceneOperationAsync&> OnSceneLoaded;

    /// Gives the scene's root, its objects gathered; none when it has none. Keep the operation until then.
    Engine::Task<ISceneRoot*> Run();
    /// 0 to the weight.
    float Progress() const { return m_Progress * m_LoadingWeight; }

private:
    std::string m_SceneName;
    Engine::Ref<Engine::Camera> m_MainCamera;
    float m_LoadingWeight;
    float m_Progress = 0.0f;
};

}
