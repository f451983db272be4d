#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class Camera;
class Label;
class Bar;
}

namespace Vardun
{

class HintsTextResource;
class ISceneRoot;
class LoadSceneOperationAsync;

struct SceneToLoad
{
    std::string Name;
    float LoadingBarWeight = 1.0f; // its share of the bar, as part of all weights

    BOOST_DESCRIBE_CLASS(SceneToLoad, (), (Name, LoadingBarWeight), (), ())
};

/// Loads the scenes of the game while the loading screen shows how far it is.
class SceneLoader final : public Engine::Component
{
public:
    SceneLoader();
    ~SceneLoader() override;

    /// How much is done of what comes before the scenes, 0 to 1.
    void ShowBeginning(float share) { ShowProgress(share * BeforeScenes); }
    /// The roots of the scenes, in the order of the list. Fails when a scene cannot be loaded.
    Engine::Task<std::vector<ISceneRoot*>> LoadScenes();
    /// Another hint, and no user yet.
    void SetHintDetails();
    void SetUserId(const std::string& userId);
    /// The loading screen fades and is gone.
    Engine::Task<> Finish();

    /// The game cannot start: the player reads it, and may try again.
    void ShowFailure();
    /// False, and shown as a failure, when there is a save that cannot be read now. To go on would be to begin anew.
    bool OpenSave();
    void TryAgain();
    void Leave();

private:
    void CheckFields() override;
    void EachFrame() override;
    void Destroyed() override;
    void ShowProgress(float share);

    std::vector<SceneToLoad> scenes;
    float BeforeScenes = 0.0f; // the share of the bar that is full when they begin to load
    Engine::Ref<Engine::Camera> MainCamera;
    Engine::Ref<Engine::SceneObject> LoadingCanvas; // with the camera that sees it
    Engine::Ref<Engine::Bar> LoadingFill;
    Engine::Ref<Engine::Label> LoadingText; // the same in figures
    const HintsTextResource* Hints = nullptr;
    Engine::Ref<Engine::Label> HintsText;
    Engine::Ref<Engine::Label> UserIdText;
    Engine::Ref<Engine::SceneObject> FailureView; // with buttons for another try and for leaving
    Engine::Ref<Engine::Label> FailureText;

    std::vector<LoadSceneOperationAsync> m_Operations; // none when nothing is loaded
    std::vector<Engine::Task<ISceneRoot*>> m_Loads;    // theirs
    bool m_IsSaveUnopened = false;

    BOOST_DESCRIBE_CLASS(SceneLoader, (Engine::Component), (TryAgain, Leave), (),
                         (scenes, BeforeScenes, MainCamera, LoadingCanvas, LoadingFill, LoadingText, Hints, HintsText,
                          UserIdText, FailureView, FailureText))
};

}
