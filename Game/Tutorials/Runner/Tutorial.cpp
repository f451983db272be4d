/*
 * Runs a list of steps over one overlay and saves what they achieve. StartTutorialAsync awaits the
 * steps one after another and starts anew when a target is lost; StartTutorial chains them through
 * OnCompleted instead. Both set a step up in SetupStep and close it in Record, which saves a step
 * that ended without completing. Initialize must come first, since the context it keeps is used
 * from Begin on.
 */
#include "Game/Tutorials/Runner/Tutorial.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Game/Tutorials/Runner/TutorialContext.h"
#include "Game/Tutorials/TutorialSettings.h"

namespace Vardun
{

Tutorial::Tutorial(const TutorialDefinition& definition, StepList steps)
    : m_Definition(definition), m_Steps(std::move(steps))
{
    // SaveStep and CompleteStep get only this number from the event and use it to find the step in
    // the list.
    for (int index = 0; const auto& step : m_Steps)
        step->Index = index++;
}

int Tutorial::Id() const
{
    return m_Definition.Id;
}

const std::string& Tutorial::Name() const
{
    return m_Definition.Name();
}

float Tutorial::BackgroundAlpha() const
{
    // A negative value in the definition means the common one from the settings; 0 is a value of
    // its own.
    return m_Definition.BackgroundAlpha >= 0.0f ? m_Definition.BackgroundAlpha : m_Context->BackgroundAlpha();
}

void Tutorial::Initialize(ITutorialContext& context)
{
    m_Context = &context;
    LastStep = 0;
    Started = m_Finished = false;
    for (const auto& step : m_Steps)
        step->Initialize(context);
    if (const TutorialData* data = context.DataStorage().GetTutorialData(Id()))
        FillExistingData(*data);
}

void Tutorial::FillExistingData(const TutorialData& data)
{
    m_Finished = data.Completed;
    Started = data.Started;
    if (m_Finished)
        return;
    // One named entry is enough to compare by name, so a step saved at place 2 is still found at
    // place 3. Without names the place decides.
    const bool hasNames = !std::ranges::all_of(data.Steps, &std::string::empty, &TutorialStepData::Name);
    // Steps that are not lasting become uncompleted again: of show, lasting and show, with the
    // middle one saved, the first and third are played.
    for (const auto& step : m_Steps)
        step->Completed =
            step->IsLasting() && std::ranges::any_of(data.Steps, [&](const TutorialStepData& saved) {
                return saved.Completed && (hasNames ? saved.Name == step->Name() : saved.Index == step->Index);
            });
}

void Tutorial::DeInitialize()
{
    for (const auto& step : m_Steps)
        step->DeInitialize();
}

void Tutorial::Begin()
{
    Started = true;
    m_TutorialOverlayInstance =
        &Engine::MakeCopy(*m_Definition.TutorialOverlayPrefab, &m_Context->TutorialOverlayParent());
    m_TutorialOverlayInstance->Default();
    m_TutorialOverlayInstance->SetAlpha(BackgroundAlpha());
    m_Context->DataStorage().TutorialStarted(*this);
}

void Tutorial::SetupStep(ITutorialStep& step)
{
    m_Running = &step;
    step.OnCompleted.Add(this, &Tutorial::SaveStep);
    step.Setup(m_Context->CurrentVisibleScreen(), *m_TutorialOverlayInstance, *this);
}

void Tutorial::EndStep()
{
    // Cleared before End is called, so a second call, as from Abandon after a finished step, does
    // nothing.
    ITutorialStep* step = std::exchange(m_Running, nullptr);
    if (!step)
        return;
    step->OnCompleted.Remove(this, &Tutorial::SaveStep);
    step->End();
}

/// In the frame in which it is completed: what it has done reaches the disk with it.
void Tutorial::SaveStep(int index)
{
    ITutorialStep& step = *m_Steps[index];
    step.OnCompleted.Remove(this, &Tutorial::SaveStep);
    m_Context->DataStorage().StepCompleted(step);
    // A lasting step that ended uncompleted still counts as to come, and so keeps the tutorial
    // from being saved as completed here.
    const auto isToCome = [](const auto& other) { return other->IsLasting() && !other->Completed; };
    if (step.IsLasting() && std::ranges::none_of(m_Steps, isToCome))
        m_Context->DataStorage().TutorialCompleted(*this);
}

void Tutorial::Record(ITutorialStep& step)
{
    EndStep();
    // A completed step was saved through its event already; one that only waits or shows is saved
    // now.
    if (!step.Completed)
        SaveStep(step.Index);
    OnStepCompleted(step);
}

Engine::Task<> Tutorial::StartTutorialAsync()
{
    Begin();
    constexpr int Patience = 5; // or a target that never comes back would hold the player fast
    // Four losses each lead to another run; the fifth throws, and TutorialCommand logs the
    // tutorial as given up.
    for (int losses = 1; !co_await RunSteps(); losses++)
    {
        if (losses == Patience)
            throw Engine::OperationCancelled();
        // Reads the saved steps back, so the next run skips lasting ones already done and repeats
        // those that lead the player to the target.
        Initialize(*m_Context);
        if (m_Finished)
            break; // all that lasts is done
    }
    Complete();
}

Engine::Task<bool> Tutorial::RunSteps()
try
{
    for (const auto& step : m_Steps)
    {
        if (step->Completed)
            continue; // before the game was closed
        while (m_TutorialOverlayInstance->IsCovered())
            co_await Engine::NextFrame(); // the step looks for its screen on top
        SetupStep(*step);
        co_await step->StartAsync();
        Record(*step);
        if (!Started)
            break; // it was completed by force
        LastStep = step->Index;
    }
    co_return true;
}
catch (const TargetLost&)
{
    // Ends the step that lost its target, so that the next run can set it up afresh. Other
    // exceptions pass on to the caller.
    EndStep();
    co_return false;
}

void Tutorial::StartTutorial()
{
    Begin();
    StartStep(LastStep);
}

void Tutorial::StartStep(int index)
{
    // With steps 0 and 1 of three completed, 0 becomes 2; with all three completed it becomes 3,
    // past the end, and the tutorial completes.
    while (index < std::ssize(m_Steps) && m_Steps[index]->Completed)
        index++;
    LastStep = index;
    if (index >= std::ssize(m_Steps))
        return Complete();
    ITutorialStep& step = *m_Steps[index];
    SetupStep(step);
    // Must precede Start, because a step may complete within that call.
    step.OnCompleted.Add(this, &Tutorial::CompleteStep);
    step.Start();
}

void Tutorial::CompleteStep(int index)
{
    m_Steps[index]->OnCompleted.Remove(this, &Tutorial::CompleteStep);
    Record(*m_Steps[index]);
    StartStep(index + 1);
}

void Tutorial::ForceComplete()
{
    if (m_Running)
    {
        // Otherwise completing the step would start the next one. SaveStep stays attached, so the
        // step is still saved.
        m_Running->OnCompleted.Remove(this, &Tutorial::CompleteStep);
        m_Running->Complete();
        EndStep();
    }
    Complete();
}

void Tutorial::Complete()
{
    LastStep = 0;
    // After ForceComplete an awaited run still comes to its own Complete; Started is false and the
    // tutorial finished by then, so nothing is done twice.
    if (!std::exchange(Started, false) && m_Finished)
        return;
    const bool wasFinished = std::exchange(m_Finished, true);
    m_Context->DataStorage().TutorialCompleted(*this);
    if (!wasFinished)
        OnCompleted(*this);
    RemoveOverlay();
}

void Tutorial::Abandon()
{
    // False after Complete, so a tutorial that went well is not reported as abandoned when the
    // command clears up.
    if (std::exchange(Started, false))
        m_Context->DataStorage().TutorialAbandoned();
    RemoveOverlay();
    EndStep();
}

void Tutorial::RemoveOverlay()
{
    // There is none when the run failed before Begin.
    if (m_TutorialOverlayInstance)
        Engine::Destroy(&m_TutorialOverlayInstance->Owner());
}

}
