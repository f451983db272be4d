#pragma once

#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Game/Tutorials/Runner/TutorialContext.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

/// What all steps can do, whatever their screen.
class TutorialStepBase : public ITutorialStep
{
public:
    /// No definition is an empty one. With `completeOnClick`, a tap beside the window completes the step, too.
    explicit TutorialStepBase(const TutorialStepDefinition* definition = nullptr) : TutorialStepBase(false, definition)
    {
    }
    TutorialStepBase(bool completeOnClick, const TutorialStepDefinition* definition);

    const TutorialStepDefinition& Definition;

    /// Before every run.
    void Initialize(ITutorialContext& context) override;
    void DeInitialize() override {}

    const std::string& Name() const final { return Definition.StepName; }
    Tutorial& GetTutorial() const final { return *m_Tutorial; }
    void Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial) override;
    void Start() override;
    Engine::Task<> StartAsync() override;
    void Complete() override;
    void End() final;

protected:
    /// Clears the overlay.
    virtual void BeforeStart();
    virtual void OnStart() = 0;
    /// Unless it is overridden: `OnStart`, and then until the step is completed.
    virtual Engine::Task<> OnStartAsync();
    /// Undoes what the step has done to the game, however it has ended. Its screen and the overlay may be gone.
    virtual void OnEnd() {}
    /// Both complete the step; the second only when any tap does. When they fail, the run does.
    virtual void OnTargetClick(const glm::vec3& position) { Complete(); }
    virtual void OnOutsideClick(const glm::vec3& position);

    Engine::Task<> WaitForCompleted();

    virtual std::string HintText() const;
    /// No text is the definition's. Without a position, or when the definition gives none, it stands beside the window.
    virtual void SetHint(const Engine::SceneObject& target, const std::string& text = {}, bool withPosition = true);
    /// The definition's text, spoken by somebody.
    void Say(Avatar avatar);
    /// The window takes the shape of the definition's mask, else of the target's first picture.
    virtual void SetTarget(const Engine::UIPlace& target);
    /// The hand points into the window, and follows it.
    void ShowGuide();
    /// As if the player had tapped it.
    void ClickOn(Engine::SceneObject& object) const;

    /// A service of the game.
    template <class T>
    T& Service() const
    {
        return Orlamet::Require<T>(m_TutorialContext->ServiceLocator());
    }
    /// What the command has found for its steps.
    template <class T>
    T& Dependency() const
    {
        return Orlamet::Require<T>(m_TutorialContext->TutorialDependencyLocator());
    }
    Orlamet::IScreenHolder& Screens() const { return *Service<IScreenHolderLocator>().GetScreenHolder(); }

    Engine::Ref<TutorialOverlay> m_TutorialOverlay;
    Tutorial* m_Tutorial = nullptr;
    ITutorialContext* m_TutorialContext = nullptr;
    bool m_CompleteOnClick;

private:
    template <void (TutorialStepBase::*Handler)(const glm::vec3&)>
    void Hear(const glm::vec3& position);
    void StopListening();

    std::exception_ptr m_Failure;
};

/// A step on a screen of this class (Orlamet::Screen: on any). Most show something, and wait for a tap:
///     void OnStart() override { SetTarget(place); SetHint(place.Owner()); ShowGuide(); }
///     void OnTargetClick(const glm::vec3&) override { ClickOn(button); Complete(); }
template <class TScreen>
class TutorialStep : public TutorialStepBase
{
public:
    using TutorialStepBase::TutorialStepBase;

    void Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial) override
    {
        triggerScreen = dynamic_cast<TScreen*>(screen);
        TutorialStepBase::Setup(screen, overlay, runningTutorial);
    }

protected:
    /// None when another was on top.
    Engine::Ref<TScreen> triggerScreen;
};

/// A step that is one awaited function, and over when that ends.
template <class TScreen>
class AsyncTutorialStep : public TutorialStep<TScreen>
{
public:
    using TutorialStep<TScreen>::TutorialStep;

protected:
    Engine::Task<> OnStartAsync() override = 0;

private:
    void OnStart() final { RunAndComplete().Forget(); }
    Engine::Task<> RunAndComplete()
    {
        co_await OnStartAsync();
        if (!this->Completed)
            this->Complete();
    }
};

}
