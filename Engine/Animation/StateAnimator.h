#pragma once

#include <string_view>
#include <vector>

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Animation/ClipPlayback.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

/// Moves its object and all below it as the state wants in which it is. Game code only sets the controller's
/// parameters:
///     animator.SetBool("Move", true);
/// It begins in the first states whenever it is switched on; parameters keep their values.
class StateAnimator : public Component
{
public:
    /// A parameter's name, looked up once and then compared as a number: the same for all controllers.
    static int IdOf(std::string_view parameter);

    const AnimatorController* Controller() const { return m_Controller; }
    /// Begins in its first states.
    void SetController(const AnimatorController* controller);

    // By id or by name. A parameter that the controller lacks is logged once, and reads as false or 0.
    void SetBool(int id, bool value) { Set(id, ParameterKind::Bool, value); }
    void SetFloat(int id, float value) { Set(id, ParameterKind::Float, value); }
    void SetInt(int id, int value) { Set(id, ParameterKind::Int, static_cast<float>(value)); }
    void SetTrigger(int id) { Set(id, ParameterKind::Trigger, 1.0f); }
    void ResetTrigger(int id) { Set(id, ParameterKind::Trigger, 0.0f); }
    bool GetBool(int id) const { return Get(id) != 0.0f; }
    float GetFloat(int id) const { return Get(id); }
    int GetInt(int id) const { return static_cast<int>(Get(id)); }
    void SetBool(std::string_view name, bool value) { SetBool(IdOf(name), value); }
    void SetFloat(std::string_view name, float value) { SetFloat(IdOf(name), value); }
    void SetInt(std::string_view name, int value) { SetInt(IdOf(name), value); }
    void SetTrigger(std::string_view name) { SetTrigger(IdOf(name)); }
    void ResetTrigger(std::string_view name) { ResetTrigger(IdOf(name)); }
    bool GetBool(std::string_view name) const { return GetBool(IdOf(name)); }
    float GetFloat(std::string_view name) const { return GetFloat(IdOf(name)); }
    int GetInt(std::string_view name) const { return GetInt(IdOf(name)); }

    /// The name of the state in which a layer is; empty while it is switched off.
    std::string_view State(std::size_t layer = 0) const;
    /// All clips of its controller, with their names, lengths and events.
    std::vector<const Clip*> Clips() const;
    /// For every named moment that a clip reaches; see ClipEvent.
    Event<const ClipEvent&> Reached;

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    friend struct StateAnimatorSteps;

    struct Parameter
    {
        int Id;
        ParameterKind Kind;
        float Value;
    };

    struct Layer
    {
        const AnimatorLayer* Plan;
        const AnimatorState* State;
        ClipPlayback Playback;
    };

    /// As the controller gives them until somebody sets them, also before the first state.
    std::vector<Parameter>& Parameters() const;
    void Begin();
    void Step(float seconds);
    bool TakeTransition(Layer& layer);
    bool CanTake(const Layer& layer, const AnimatorTransition& transition) const;
    void Enter(Layer& layer, const AnimatorState& state, float fade);
    void Set(int id, ParameterKind kind, float value);
    float Get(int id) const;

    const AnimatorController* m_Controller = nullptr;

    mutable std::vector<Parameter> m_Parameters;
    std::vector<int> m_Missing; // ids that were asked for in vain
    std::vector<Layer> m_Layers;
    std::vector<std::vector<Layer>> m_Former; // of other controllers: one of them may be calling us

    BOOST_DESCRIBE_CLASS(StateAnimator, (Component), (), (), (m_Controller))
};

}
