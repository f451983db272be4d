/*
 * Runs an AnimatorController on its object: each layer has a current state and a ClipPlayback that
 * shows the state's clip. In the Motion stage a step first takes the transitions whose conditions
 * hold, then lets the clip's time pass and passes on its events. Parameters connect the game to
 * this: Set writes them, and conditions, speeds and starts read them. Hooks and event handlers run
 * in the middle of a step and may switch the animator off or change its controller, so the code
 * checks the state again after them.
 */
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
    // Shared by all animators. Being local to the function, it is ready even if another file asks
    // for an id while globals are still being set up.
    static std::vector<std::string> names;
    return names;
}

}

struct StateAnimatorSteps
{
    static void StepAll()
    {
        // Animators that are switched on during the loop wait for the next frame; those switched
        // off leave an empty entry, so no index shifts before the erase.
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
    // Names are only ever appended, so an id, the place in this list, stays good for the whole
    // run.
    names.emplace_back(parameter);
    return static_cast<int>(names.size()) - 1;
}

void StateAnimator::SetController(const AnimatorController* controller)
{
    m_Controller = controller;
    for (Layer& layer : m_Layers)
    {
        layer.State = nullptr;
        layer.Playback.Play(nullptr, false);
    }
    // A hook or handler may call this while Step or Enter still holds a layer. Moving the whole
    // vector leaves its layers where they are in memory, and the next Step frees them. Their empty
    // state tells the running code to stop.
    m_Former.push_back(std::exchange(m_Layers, {}));
    m_Parameters.clear();
    m_Missing.clear();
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
    // The layers stay with their prepared clips; switching on again starts them from their first
    // state.
    for (Layer& layer : m_Layers)
        layer.State = nullptr;
}

void StateAnimator::Begin()
{
    // Every clip of every layer is prepared before any state is entered, so what is remembered as
    // rest is not yet moved by these clips.
    if (m_Controller && m_Layers.empty())
        for (const AnimatorLayer& plan : m_Controller->Layers)
        {
            Layer& layer = m_Layers.emplace_back(&plan, nullptr, ClipPlayback(Owner()));
            for (const AnimatorState& state : plan.States)
                if (state.Clip)
                    layer.Playback.Prepare(*state.Clip);
        }
    for (Layer& layer : m_Layers)
        if (!layer.Plan->States.empty())
            Enter(layer, layer.Plan->States.front(), 0.0f);
}

std::string_view StateAnimator::State(std::size_t layer) const
{
    return layer < m_Layers.size() && m_Layers[layer].State ? std::string_view(m_Layers[layer].State->Name)
                                                            : std::string_view();
}

std::vector<StateAnimator::Parameter>& StateAnimator::Parameters() const
{
    // Copied from the controller at first use, so values can be set before the animator is
    // switched on, and they outlast switching off.
    if (m_Parameters.empty() && m_Controller)
        for (const AnimatorParameter& parameter : m_Controller->Parameters)
            m_Parameters.push_back({parameter.Name.Id(), parameter.Kind, parameter.Value});
    return m_Parameters;
}

std::vector<const Clip*> StateAnimator::Clips() const
{
    std::vector<const Clip*> clips;
    if (m_Controller)
        for (const AnimatorLayer& layer : m_Controller->Layers)
            for (const AnimatorState& state : layer.States)
                if (state.Clip && std::ranges::find(clips, state.Clip) == clips.end())
                    clips.push_back(state.Clip);
    return clips;
}

void StateAnimator::Step(float seconds)
{
    static const std::vector<ClipEvent> None;
    m_Former.clear();
    for (std::size_t i = 0; i < m_Layers.size() && m_Layers[i].State; i++)
    {
        Layer& layer = m_Layers[i];
        // A state may lead on at once; two that lead to each other must not hold up the frame.
        for (int steps = 0; steps < 8 && layer.State && TakeTransition(layer); steps++)
            ;
        if (!layer.State) // a hook has switched it off
            return;
        // Without a speed parameter the clip runs at 1; a negative value holds it still.
        const ParameterName& speed = layer.State->Speed;
        layer.Playback.Step(seconds * (speed.IsEmpty() ? 1.0f : std::max(Get(speed.Id()), 0.0f)), None,
                            [this](const ClipEvent& event) {
                                CallOperations(Owner(), event);
                                Reached(event);
                            });
    }
}

bool StateAnimator::TakeTransition(Layer& layer)
{
    // The first transition that can be taken wins, and those from anywhere come before the state's
    // own.
    for (const auto* transitions : {&layer.Plan->FromAnywhere, &layer.State->Transitions})
        for (const AnimatorTransition& transition : *transitions)
        {
            if (!CanTake(layer, transition))
                continue;
            const AnimatorState* to = layer.Plan->Find(transition.To);
            // From anywhere, the present state is no target, or it would start again for as long
            // as the conditions hold. A state's own transition may lead back to itself.
            if (!to || (to == layer.State && transitions == &layer.Plan->FromAnywhere))
                continue;
            // Triggers are used up only by a transition that is taken, and before Enter, so a hook
            // can set them again.
            for (const AnimatorCondition& condition : transition.When)
                for (Parameter& parameter : m_Parameters)
                    if (parameter.Kind == ParameterKind::Trigger && parameter.Id == condition.Parameter.Id())
                        parameter.Value = 0.0f;
            Enter(layer, *to, transition.Fade);
            return true;
        }
    return false;
}

bool StateAnimator::CanTake(const Layer& layer, const AnimatorTransition& transition) const
{
    // A looped clip is never at its end, so one finished round counts as well; a state without a
    // clip does not wait.
    if (transition.IsAtEnd && layer.Playback.Playing() && !layer.Playback.IsAtEnd() && layer.Playback.Rounds() == 0)
        return false;
    return std::ranges::all_of(transition.When, [&](const AnimatorCondition& condition) {
        return condition.HoldsFor(Get(condition.Parameter.Id()));
    });
}

void StateAnimator::Enter(Layer& layer, const AnimatorState& state, float fade)
{
    // The state changes before any hook runs, so both Left and Entered find the new one.
    const AnimatorState* old = std::exchange(layer.State, &state);
    const Clip* clip = state.Clip;
    layer.Playback.Play(clip, clip && clip->IsLooped, fade, true);
    // Only the fraction counts: a start of 2.25 in a clip of 2 seconds begins at 0.5. Zero and
    // less begin at the beginning.
    if (const float start = state.Start.IsEmpty() ? 0.0f : Get(state.Start.Id()); start > 0.0f)
        layer.Playback.SetTime(layer.Playback.Length() * (start - std::floor(start)));
    layer.Playback.Show();
    if (old)
        for (const auto& hook : old->Hooks)
            if (hook)
                hook->Left(*this);
    // If a hook has switched the animator off or changed its controller, the remaining ones are
    // not told of a state that is already over.
    for (const auto& hook : state.Hooks)
        if (hook && layer.State == &state)
            hook->Entered(*this);
}

void StateAnimator::Set(int id, ParameterKind kind, float value)
{
    const auto found = std::ranges::find(Parameters(), id, &Parameter::Id);
    // The kind must match as well. Otherwise nothing is set, and each id is warned about once
    // until the controller changes.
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
    // An unknown parameter reads as 0, without a warning.
    return found == m_Parameters.end() ? 0.0f : found->Value;
}

}

ENGINE_TYPE(Engine::StateAnimator);
