#include "Engine/Animation/StateAnimator.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

std::vector<Ref<StateAnimator>> g_Animators;

std::vector<std::string>& ParameterNames()
{
    static std::vector<std::string> names;
    return names;
}

}

struct StateAnimatorSteps
{
    static void StepAll()
    {
        const std::size_t count = g_Animators.size();
        for (std::size_t i = 0; i < count; i++)
            if (StateAnimator* animator = g_Animators[i].Get())
                animator->Step(Time::FrameGame());
        std::erase_if(g_Animators, [](const Ref<StateAnimator>& animator) { return !animator; });
    }

    FrameStep Motion{Frames::Stage::Motion, &StepAll};
};

namespace
{
const StateAnimatorSteps g_Steps;
}

int StateAnimator::IdOf(std::string_view parameter)
{
    auto& names = ParameterNames();
    const auto known = std::ranges::find(names, parameter);
    if (known != names.end())
        return static_cast<int>(known - names.begin());
    names.emplace_back(parameter);
    return static_cast<int>(names.size()) - 1;
}

StateAnimator::StateAnimator() = default;
StateAnimator::~StateAnimator() = default;

void StateAnimator::SetController(const AnimatorController* controller)
{
    m_Controller = controller;
    m_Playback.reset();
    m_Parameters.clear();
    m_Missing.clear();
    m_State = nullptr;
    if (IsWorking())
        Begin();
}

void StateAnimator::SwitchedOn()
{
    g_Animators.push_back(this);
    Begin();
}

void StateAnimator::SwitchedOff()
{
    std::ranges::replace(g_Animators, Ref<StateAnimator>(this), Ref<StateAnimator>());
    m_State = nullptr;
}

void StateAnimator::Begin()
{
    if (!m_Controller || m_Controller->States.empty())
        return;
    if (!m_Playback)
    {
        m_Playback = std::make_unique<ClipPlayback>(Owner());
        for (const Clip* clip : Clips())
            m_Playback->Prepare(*clip);
    }
    Enter(m_Controller->States.front(), 0.0f);
}

std::vector<StateAnimator::Parameter>& StateAnimator::Parameters() const
{
    if (m_Parameters.empty() && m_Controller)
        for (const AnimatorParameter& parameter : m_Controller->Parameters)
            m_Parameters.push_back({parameter.Name.Id(), parameter.Kind, parameter.Value});
    return m_Parameters;
}

std::vector<const Clip*> StateAnimator::Clips() const
{
    std::vector<const Clip*> clips;
    if (m_Controller)
        for (const AnimatorState& state : m_Controller->States)
            if (state.Clip && std::ranges::find(clips, state.Clip) == clips.end())
                clips.push_back(state.Clip);
    return clips;
}

void StateAnimator::Step(float seconds)
{
    if (!m_Playback)
        return;
    // A state may lead on at once; two that lead to each other must not hold up the frame.
    for (int i = 0; i < 8 && TakeTransition(); i++)
        ;
    static const std::vector<ClipEvent> None;
    const float speed = m_State->Speed.IsEmpty() ? 1.0f : std::max(Get(m_State->Speed.Id()), 0.0f);
    m_Playback->Step(seconds * speed, None, [this](const ClipEvent& event) {
        CallOperations(Owner(), event);
        Reached(event);
    });
}

bool StateAnimator::TakeTransition()
{
    for (const auto* transitions : {&m_Controller->FromAnywhere, &m_State->Transitions})
        for (const AnimatorTransition& transition : *transitions)
        {
            if (!CanTake(transition))
                continue;
            const AnimatorState* to = m_Controller->Find(transition.To);
            if (!to || (to == m_State && transitions == &m_Controller->FromAnywhere))
                continue;
            for (const AnimatorCondition& condition : transition.When)
                for (Parameter& parameter : m_Parameters)
                    if (parameter.Kind == ParameterKind::Trigger && parameter.Id == condition.Parameter.Id())
                        parameter.Value = 0.0f;
            Enter(*to, transition.Fade);
            return true;
        }
    return false;
}

bool StateAnimator::CanTake(const AnimatorTransition& transition) const
{
    if (transition.IsAtEnd && m_Playback->Playing() && !m_Playback->IsAtEnd() && m_Playback->Rounds() == 0)
        return false;
    return std::ranges::all_of(transition.When, [&](const AnimatorCondition& condition) {
        return condition.HoldsFor(Get(condition.Parameter.Id()));
    });
}

void StateAnimator::Enter(const AnimatorState& state, float fade)
{
    const AnimatorState* old = std::exchange(m_State, &state);
    const Clip* clip = state.Clip;
    m_Playback->Play(clip, clip && clip->IsLooped, fade, true);
    if (const float start = state.Start.IsEmpty() ? 0.0f : Get(state.Start.Id()); start > 0.0f)
        m_Playback->SetTime(m_Playback->Length() * (start - std::floor(start)));
    m_Playback->Show();
    if (old)
        for (const auto& hook : old->Hooks)
            if (hook)
                hook->Left(*this);
    for (const auto& hook : state.Hooks)
        if (hook)
            hook->Entered(*this);
}

void StateAnimator::Set(int id, ParameterKind kind, float value)
{
    const auto found = std::ranges::find(Parameters(), id, &Parameter::Id);
    if (found != m_Parameters.end() && found->Kind == kind)
        found->Value = value;
    else if (m_Controller && std::ranges::find(m_Missing, id) == m_Missing.end())
    {
        m_Missing.push_back(id);
        Logger::For("StateAnimator")
            .Warn(m_Controller->Name(), " has no ", EnumName(kind), " \"",
                  ParameterNames()[static_cast<std::size_t>(id)], "\"");
    }
}

float StateAnimator::Get(int id) const
{
    const auto found = std::ranges::find(Parameters(), id, &Parameter::Id);
    return found == m_Parameters.end() ? 0.0f : found->Value;
}

}

ENGINE_TYPE(Engine::StateAnimator);
