#pragma once

#include "Game/Core/CommandCategories.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Game/Tutorials/Runner/TutorialContext.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

/// When a tutorial starts.
struct TutorialTrigger
{
    int Priority = 0;
    std::vector<CommandCategories> Categories;
    std::shared_ptr<Orlamet::Condition> Condition;
};

/// Plays a tutorial, with the back key switched off. A tutorial's command lists its steps in its constructor:
///     ChestCommand(TutorialTrigger trigger, bool back) : TutorialCommand("Chest", std::move(trigger), back)
///     {
///         Add<ChestClickStep>(Step("click_to_open"));
///     }
/// When a step fails or gives up, the tutorial is left uncompleted, all is unlocked, and the next command may run.
class TutorialCommand : public Orlamet::Command
{
public:
    const std::string& TutorialId() const { return m_Definition.Name(); }
    const Tutorial::StepList& TutorialSteps() const { return m_Steps; }
    std::string CMDName() const override { return TutorialId() + " Tutorial"; }

protected:
    /// Throws when there is no tutorial of this name.
    TutorialCommand(std::string_view tutorialId, TutorialTrigger trigger, bool enableBackNavigationAfterFinish);

    template <class TStep, class... Arguments>
    void Add(Arguments&&... arguments)
    {
        m_Steps.push_back(std::make_shared<TStep>(std::forward<Arguments>(arguments)...));
    }
    /// None when the definition lacks it.
    const TutorialStepDefinition* Step(std::string_view name) const { return m_Definition.GetStepDefinition(name); }
    /// These two throw when it does.
    const TutorialStepDefinition* RequiredStep(std::string_view name) const;
    const DialogTutorialStepDefinition& DialogStep(std::string_view name) const;

    void OnSetContexts(Orlamet::ILocator& locator) override;
    virtual Engine::Task<> OnBeforeStart();
    virtual Engine::Task<> ProcessTutorial();
    /// Also after a failure, which may have come before `OnBeforeStart` was through.
    virtual Engine::Task<> OnBeforeFinish();
    virtual void Cleanup();

    /// A button over the overlay that completes the tutorial.
    void CreateSkipButton();
    Orlamet::IScreenHolder& Screens() const { return *m_ScreenHolderLocator->GetScreenHolder(); }
    Orlamet::ILocator& Dependencies() const { return m_TutorialContext->TutorialDependencyLocator(); }

    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    ITutorialManager* m_TutorialManager = nullptr;
    std::unique_ptr<TutorialContext> m_TutorialContext;
    std::unique_ptr<Tutorial> m_Tutorial;

private:
    Engine::Task<> OnExecute() final { return Process(); }
    Engine::Task<> Process();
    Engine::Task<> Play();
    Engine::Task<> ClearAway();
    /// Logs why it did not go well.
    Engine::Task<bool> Attempt(Engine::Task<> work) const;

    const TutorialDefinition& m_Definition;
    Tutorial::StepList m_Steps;
    Engine::Ref<Engine::SceneObject> m_SkipButton;
    bool m_EnableBackNavigationAfterFinish;
};

}
