#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Objects/Ref.h"
#include "Game/Tutorials/Runner/ITutorialStep.h"

namespace Vardun
{

class TutorialDefinition;
struct TutorialData;

/// One run through a list of steps, each over the screen that is on top when it begins. A run that the end of the game
/// has cut short begins anew, without the lasting steps that were done.
class Tutorial : public Orlamet::IInitializable<ITutorialContext>
{
public:
    using StepList = std::vector<std::shared_ptr<ITutorialStep>>;

    Tutorial(const TutorialDefinition& definition, StepList steps);

    bool Started = false;
    /// The last that has ended; in a run begun by `StartTutorial`, the running one.
    int LastStep = 0;
    Engine::Event<Tutorial&> OnCompleted;
    Engine::Event<ITutorialStep&> OnStepCompleted;

    int Id() const;
    const std::string& Name() const;
    const StepList& Steps() const { return m_Steps; }
    bool Completed() const { return m_Finished; }
    float BackgroundAlpha() const;

    void Initialize(ITutorialContext& context) override;
    void DeInitialize() override;

    /// Fails with a step that fails; who has started it then calls `Abandon`.
    Engine::Task<> StartTutorialAsync();
    /// The same without waiting: each step starts in the call that completes the one before.
    void StartTutorial();
    /// With the running step. The others are left out.
    void ForceComplete();
    void Complete();
    /// Takes the overlay away and completes nothing.
    void Abandon();

protected:
    virtual void FillExistingData(const TutorialData& data);

private:
    void Begin();
    /// False when the player must be led anew to what a step has lost.
    Engine::Task<bool> RunSteps();
    void SetupStep(ITutorialStep& step);
    void EndStep();
    void SaveStep(int index);
    void Record(ITutorialStep& step);
    void StartStep(int index);
    void CompleteStep(int index);
    void RemoveOverlay();

    const TutorialDefinition& m_Definition;
    StepList m_Steps;
    ITutorialContext* m_Context = nullptr;
    Engine::Ref<TutorialOverlay> m_TutorialOverlayInstance;
    ITutorialStep* m_Running = nullptr;
    bool m_Finished = false;
};

}
