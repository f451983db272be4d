#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Events/BoundEvent.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Tutorials/Guides/OnboardingGuide.h"

namespace Vardun
{

/// A component that knows what a guide shall point at.
class ITutorialTargetProvider
{
public:
    virtual ~ITutorialTargetProvider() = default;
    /// None while it is not there.
    virtual Engine::UIPlace* GetTarget() = 0;
};

/// One that knows several, and is asked again for each.
class ITutorialStepTargetProvider : public ITutorialTargetProvider
{
public:
    virtual int StepsCount() const = 0;
};

enum class MonoTargetingMethodType
{
    Static,
    Callback
};
BOOST_DESCRIBE_ENUM(MonoTargetingMethodType, Static, Callback)

/// Points at one thing, and is gone with the tap on it. A provider that has no target is asked again for a second.
class QuickOnboardingGuide final : public OnboardingGuide
{
public:
    Engine::BoundEvent<> OnClicked;
    MonoTargetingMethodType TargetType = MonoTargetingMethodType::Static;
    Engine::Ref<Engine::SceneObject> TargetProvider;

    void Refresh() override { Setup(); }

    static constexpr Engine::StoredName StoredNames[] = {{"OnClicked", "OnClick"}};

private:
    void Setup() override;
    void OnClick() override;

    BOOST_DESCRIBE_CLASS(QuickOnboardingGuide, (OnboardingGuide), (OnClicked, TargetType, TargetProvider), (), ())
};

/// Points at its provider's targets, one after the other.
class StepsOnBoardingGuide final : public OnboardingGuide
{
public:
    Engine::BoundEvent<int> OnClicked; // with the number of the step, from 1
    Engine::BoundEvent<> OnFinished;
    Engine::Ref<Engine::SceneObject> StepTargetProvider;

    void Refresh() override;

    static constexpr Engine::StoredName StoredNames[] = {{"OnClicked", "OnClick"}};

private:
    void Setup() override;
    void OnClick() override;
    Engine::Task<> Clicked();
    void Finish();
    ITutorialStepTargetProvider& Provider() const;

    int m_Step = 0;
    int m_NumberOfSteps = 0;
    Engine::Routine m_Moving; // from a tap until the next target is shown

    BOOST_DESCRIBE_CLASS(StepsOnBoardingGuide, (OnboardingGuide), (OnClicked, OnFinished, StepTargetProvider), (), ())
};

}
