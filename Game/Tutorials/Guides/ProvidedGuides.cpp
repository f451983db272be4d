/*
 * Two onboarding guides that get what they point at from a component on a scene object, looked up
 * afresh at each use. The first finds one target in Setup, retries while there is none, and is
 * destroyed by the tap. The second walks through a counted row of targets: a tap starts a
 * coroutine that reports the step and then either finishes the guide or fetches the next target.
 */
#include "Game/Tutorials/Guides/ProvidedGuides.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

ENGINE_TYPE(Vardun::QuickOnboardingGuide);
ENGINE_TYPE(Vardun::StepsOnBoardingGuide);

namespace Vardun
{

void QuickOnboardingGuide::Setup()
{
    constexpr int MostRetries = 5;
    auto* provider = TargetProvider ? TargetProvider->Get<ITutorialTargetProvider>() : nullptr;
    if (TargetType != MonoTargetingMethodType::Callback || !provider)
        return;
    Target = provider->GetTarget();
    if (Target || m_Retries >= MostRetries)
        return;
    // The count is not set back here, so a Refresh after the fifth retry asks the provider once
    // more and schedules nothing.
    m_Retries++;
    Orlamet::Execute(*this, [this] { TryToShow(); }, 0.2f);
}

void QuickOnboardingGuide::OnClick()
{
    OnClicked();
    Destroy();
}

ITutorialStepTargetProvider& StepsOnBoardingGuide::Provider() const
{
    auto* provider = StepTargetProvider->Get<ITutorialStepTargetProvider>();
    if (!provider)
        throw std::logic_error(StepTargetProvider->Path() + " provides no steps");
    return *provider;
}

void StepsOnBoardingGuide::Setup()
{
    // A coroutine left over from an earlier tap must not report a step or replace the target once
    // the count is back at 0.
    m_Moving.Stop();
    m_Step = 0;
    m_NumberOfSteps = Provider().StepsCount();
    Target = m_NumberOfSteps > 0 ? Provider().GetTarget() : nullptr;
}

void StepsOnBoardingGuide::Refresh()
{
    Setup();
    // Setup has just put m_Step at 0, so this holds only when the provider counts no steps.
    if (m_Step == m_NumberOfSteps)
        Finish();
}

// A second tap on the old target is no further step: it would run past the last one.
void StepsOnBoardingGuide::OnClick()
{
    if (!m_Moving.IsRunning())
        m_Moving = Engine::RunOn(*this, Clicked());
}

Engine::Task<> StepsOnBoardingGuide::Clicked()
{
    // Counted before the event is raised: with three steps the taps report 1, 2 and 3, and the
    // third finishes.
    m_Step++;
    co_await Engine::WaitGame(0.15f);
    OnClicked(m_Step);
    if (m_Step == m_NumberOfSteps)
        co_return Finish();
    co_await Engine::WaitGame(0.5f);
    Target = Provider().GetTarget();
    TargetChanged();
}

void StepsOnBoardingGuide::Finish()
{
    OnFinished();
    Destroy();
}

}
