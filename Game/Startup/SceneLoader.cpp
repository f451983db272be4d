/*
 * Runs the loading screen from the opening of the save to the fade at the end. LoadScenes fills
 * the lists of operations and loads and waits for them, while EachFrame reads the operations'
 * progress and moves the bar; empty lists mean that nothing is loading. When the save cannot be
 * opened, OpenSave shows why and remembers it for TryAgain.
 */
#include "Game/Startup/SceneLoader.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Core/Texts/LocalizationTextResource.h"
#include "Game/Player/Settings/Restart.h"
#include "Game/Startup/LoadSceneOperationAsync.h"

namespace Vardun
{

ENGINE_TYPE(SceneToLoad);
ENGINE_TYPE(SceneLoader);

SceneLoader::SceneLoader() = default;
SceneLoader::~SceneLoader() = default;

// Written as "not above 0" so that NaN is refused as well. Weights above 0 also keep the total in
// EachFrame from being 0, by which it divides.
void SceneLoader::CheckFields()
{
    for (const SceneToLoad& scene : scenes)
        if (!(scene.LoadingBarWeight > 0.0f))
            throw std::invalid_argument("The scene " + scene.Name + " needs its share of the loading bar");
}

Engine::Task<std::vector<ISceneRoot*>> SceneLoader::LoadScenes()
{
    // All operations are made before the first one runs: a running load uses its operation's
    // address, and a growing vector would move them.
    for (const SceneToLoad& scene : scenes)
        m_Operations.emplace_back(scene.Name, MainCamera, scene.LoadingBarWeight);
    for (LoadSceneOperationAsync& operation : m_Operations)
        m_Loads.push_back(operation.Run());
    std::vector<ISceneRoot*> roots;
    // Waiting in list order gives the roots in that order, whichever scene is done first. Scenes
    // without a root are left out.
    for (const auto& load : m_Loads)
        if (ISceneRoot* root = co_await load)
            roots.push_back(root);
    // The loads go first because they refer to the operations. With no operations left, EachFrame
    // no longer overwrites the full bar.
    m_Loads.clear();
    m_Operations.clear();
    ShowProgress(1.0f);
    co_return roots;
}

void SceneLoader::EachFrame()
{
    if (m_Operations.empty())
        return;
    float loaded = 0.0f;
    float total = 0.0f;
    for (std::size_t i = 0; i < m_Operations.size(); i++)
    {
        loaded += m_Operations[i].Progress();
        total += scenes[i].LoadingBarWeight;
    }
    // With BeforeScenes 0.2 and weights 1 and 3, the first scene done and the second half done
    // give 1 + 1.5 = 2.5 of 4, so the bar stands at 0.2 + 0.8 * 0.625 = 0.7.
    ShowProgress(BeforeScenes + (1.0f - BeforeScenes) * loaded / total);
}

void SceneLoader::Destroyed()
{
    // Unfinished loads refer to operations that go with this component.
    for (auto& load : m_Loads)
        load.Drop();
}

void SceneLoader::ShowProgress(float share)
{
    if (LoadingFill)
        LoadingFill->SetValue(share);
    if (LoadingText)
        LoadingText->SetText(Engine::Format("{0:P0}", share));
}

void SceneLoader::SetHintDetails()
{
    if (Hints) // the game also starts without them
        HintsText->SetText(Hints->GetByIndex(Engine::Random::Shared().Range(0, static_cast<int>(Hints->Texts.size()))));
    UserIdText->SetText("");
}

void SceneLoader::SetUserId(const std::string& userId)
{
    UserIdText->SetText(userId);
}

Engine::Task<> SceneLoader::Finish()
{
    const Engine::InputBlock block; // what has come behind it is seen only now
    // A local reference, so that nothing after the wait reads a field of this component.
    const Engine::Ref<Engine::SceneObject> screen = LoadingCanvas;
    if (auto* content = screen->GetBelow<Engine::FadeGroup>())
        co_await FadeTo(*content, 0.0f, 0.25f).InRealTime();
    Engine::Destroy(screen.Get());
}

void SceneLoader::ShowFailure()
{
    if (FailureView)
        FailureView->SetActive(true);
}

bool SceneLoader::OpenSave()
{
    using enum Engine::Preferences::Finding;
    const Engine::Preferences::Finding found = Engine::Preferences::Found();
    if (found != Unopened && found != OtherGame)
        return true;
    // Set for both findings, though their texts differ; TryAgain then abandons the preferences
    // before it restarts.
    m_IsSaveUnopened = true;
    if (FailureText)
        FailureText->SetTerm(std::string(found == Unopened ? LocalizedTerms::Saving::Unopened.Term()
                                                           : LocalizedTerms::Saving::Running_already.Term()));
    ShowFailure();
    return false;
}

void SceneLoader::TryAgain()
{
    if (m_IsSaveUnopened)
        Engine::Preferences::Abandon();
    RestartGame().Forget();
}

void SceneLoader::Leave()
{
    Engine::Platform::Current().Device->Quit();
}

}
