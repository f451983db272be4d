/*
 * Turns conditions into text and back, tests them against a parameter's value, and checks a
 * controller's references. A condition is read by looking for a comparison sign; without one it
 * asks whether the parameter is set. The check of the fields throws at the first name that leads
 * nowhere: states are looked up within their own layer, parameters in the whole controller.
 */
#include "Engine/Animation/AnimatorController.h"

#include "Engine/Animation/StateAnimator.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Text.h"

namespace Engine
{

namespace
{

struct Sign
{
    std::string_view Text;
    AnimatorCondition::Test Test;
};

// Longer ones first: "<=" is no "<".
constexpr Sign Signs[] = {
    {"!=", AnimatorCondition::Test::NotEqual},
    {"<=", AnimatorCondition::Test::LessOrEqual},
    {">=", AnimatorCondition::Test::GreaterOrEqual},
    {"=", AnimatorCondition::Test::Equal},
    {"<", AnimatorCondition::Test::Less},
    {">", AnimatorCondition::Test::Greater},
};

}

int ParameterName::Id() const
{
    // Below zero means not looked up yet. The id is kept for later calls and plays no part in
    // comparing names, which goes by the text.
    if (m_Id < 0)
        m_Id = StateAnimator::IdOf(m_Name);
    return m_Id;
}

bool AnimatorCondition::HoldsFor(float value) const
{
    switch (How)
    {
    case Test::IsSet:
        return value != 0.0f;
    case Test::IsNotSet:
        return value == 0.0f;
    case Test::Equal:
        return value == Value;
    case Test::NotEqual:
        return value != Value;
    case Test::Less:
        return value < Value;
    case Test::LessOrEqual:
        return value <= Value;
    case Test::Greater:
        return value > Value;
    case Test::GreaterOrEqual:
        return value >= Value;
    }
    // Reached only if the test is none of the values above.
    return false;
}

std::string AnimatorCondition::Text() const
{
    const auto* sign = std::ranges::find(Signs, How, &Sign::Test);
    // The two tests without a sign are not in the table; they are written as the bare name or with
    // "!" before it, which Parse reads back.
    if (sign == std::end(Signs))
        return (How == Test::IsSet ? "" : "!") + Parameter.Text();
    return Parameter.Text() + " " + std::string(sign->Text) + " " + ToText(Value);
}

std::optional<AnimatorCondition> AnimatorCondition::Parse(std::string_view text)
{
    text = Trim(text);
    // The first sign in the order of the table wins, wherever it stands in the text. "Speed <=
    // 0.5" has no "!=", so "<=" is found at 6, which leaves "Speed" and 0.5.
    for (const Sign& sign : Signs)
        if (const std::size_t at = text.find(sign.Text); at != std::string_view::npos)
        {
            const auto value = FromText<float>(Trim(text.substr(at + sign.Text.size())));
            const std::string_view name = Trim(text.substr(0, at));
            // Once a sign is found there is no second try: a missing name or an unreadable number
            // makes the whole condition invalid.
            return value && !name.empty() ? std::optional(AnimatorCondition{std::string(name), sign.Test, *value})
                                          : std::nullopt;
        }
    const bool isNot = text.starts_with('!');
    // Takes off one character for "!" and none otherwise, so "!Ready" becomes "Ready" with
    // IsNotSet.
    text.remove_prefix(isNot);
    if (text.empty())
        return std::nullopt;
    return AnimatorCondition{std::string(text), isNot ? Test::IsNotSet : Test::IsSet};
}

const AnimatorState* AnimatorLayer::Find(std::string_view state) const
{
    const auto found = std::ranges::find(States, state, &AnimatorState::Name);
    // Points into the layer's own vector, so it holds only until the states are changed.
    return found == States.end() ? nullptr : &*found;
}

void AnimatorController::FieldsReady()
{
    // A clip that has a name keeps it. If two states share a nameless one, the first state names
    // it.
    for (const AnimatorLayer& layer : Layers)
        for (const AnimatorState& state : layer.States)
            if (state.Clip && state.Clip->Name().empty())
                const_cast<Clip*>(state.Clip)->SetName(state.Name); // nobody else can know it
}

void AnimatorController::CheckFields()
{
    const auto checkParameter = [this](const ParameterName& name) {
        // An empty name passes, as a state may go without a parameter for its speed or start.
        if (!name.IsEmpty() && std::ranges::find(Parameters, name, &AnimatorParameter::Name) == Parameters.end())
            throw std::runtime_error("There is no parameter \"" + name.Text() + "\"");
    };
    for (const AnimatorLayer& layer : Layers)
    {
        const auto check = [&](const std::vector<AnimatorTransition>& transitions) {
            for (const AnimatorTransition& transition : transitions)
            {
                // A transition cannot lead into another layer, even if a state of that name exists
                // there.
                if (!layer.Find(transition.To))
                    throw std::runtime_error("There is no state \"" + transition.To + "\"");
                for (const AnimatorCondition& condition : transition.When)
                    checkParameter(condition.Parameter);
            }
        };
        if (layer.States.empty())
            throw std::runtime_error("A layer needs a state");
        check(layer.FromAnywhere);
        for (const AnimatorState& state : layer.States)
        {
            check(state.Transitions);
            checkParameter(state.Speed);
            checkParameter(state.Start);
        }
    }
}

}

ENGINE_TYPE(Engine::ParameterName);
ENGINE_TYPE(Engine::AnimatorParameter);
ENGINE_TYPE(Engine::AnimatorCondition);
ENGINE_TYPE(Engine::AnimatorTransition);
ENGINE_TYPE(Engine::StateHook);
ENGINE_TYPE(Engine::AnimatorState);
ENGINE_TYPE(Engine::AnimatorLayer);
ENGINE_TYPE(Engine::AnimatorController);
