#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Engine/Animation/Clip.h"

namespace Engine
{

class StateAnimator;

enum class ParameterKind
{
    Bool,
    Float,
    Int,
    Trigger // set until a transition has used it
};

BOOST_DESCRIBE_ENUM(ParameterKind, Bool, Float, Int, Trigger)

/// The name of a parameter, in content a plain text. Its id is looked up once and the same for all controllers.
class ParameterName
{
public:
    ParameterName() = default;
    ParameterName(std::string name) : m_Name(std::move(name)) {}
    ParameterName(const char* name) : m_Name(name) {}

    int Id() const;
    bool IsEmpty() const { return m_Name.empty(); }

    bool operator==(const ParameterName& other) const { return m_Name == other.m_Name; }
    std::string Text() const { return m_Name; }
    static std::optional<ParameterName> Parse(std::string_view text) { return std::string(text); }

private:
    std::string m_Name;
    mutable int m_Id = -1;
};

struct AnimatorParameter
{
    ParameterName Name;
    ParameterKind Kind = ParameterKind::Bool;
    float Value = 0.0f; // to begin with

    BOOST_DESCRIBE_CLASS(AnimatorParameter, (), (Name, Kind, Value), (), ())
};

/// Written "Ready", "!Ready", "Speed > 0.5", "Count = 3", with <, <=, >= and != besides.
struct AnimatorCondition
{
    enum class Test
    {
        IsSet,
        IsNotSet,
        Equal,
        NotEqual,
        Less,
        LessOrEqual,
        Greater,
        GreaterOrEqual
    };

    ParameterName Parameter;
    Test How = Test::IsSet;
    float Value = 0.0f;

    bool HoldsFor(float value) const;

    bool operator==(const AnimatorCondition&) const = default;
    std::string Text() const;
    static std::optional<AnimatorCondition> Parse(std::string_view text);
};

/// Taken as soon as all its conditions hold.
struct AnimatorTransition
{
    std::string To;
    std::vector<AnimatorCondition> When;
    bool IsAtEnd = false; // waits for the end of the state's clip
    float Fade = 0.1f;    // seconds in which one pose becomes the other

    BOOST_DESCRIBE_CLASS(AnimatorTransition, (), (To, When, IsAtEnd, Fade), (), ())
};

/// Something that happens whenever a state is entered or left; content names its class.
class StateHook
{
public:
    virtual ~StateHook() = default;
    virtual void Entered(StateAnimator& animator) const {}
    virtual void Left(StateAnimator& animator) const {}

private:
    BOOST_DESCRIBE_CLASS(StateHook, (), (), (), ())
};

struct AnimatorState
{
    std::string Name;
    const Engine::Clip* Clip = nullptr; // none: everything as it stood at first
    ParameterName Speed;                // a parameter that the clip's speed is multiplied with
    ParameterName Start;                // a parameter that says at which share of its clip it begins
    std::vector<AnimatorTransition> Transitions;
    std::vector<std::shared_ptr<StateHook>> Hooks;

    BOOST_DESCRIBE_CLASS(AnimatorState, (), (Name, Clip, Speed, Start, Transitions, Hooks), (), ())
};

/// States of which one holds at a time. It begins in the first.
struct AnimatorLayer
{
    std::vector<AnimatorState> States;
    std::vector<AnimatorTransition> FromAnywhere; // tested first; never from a state into itself

    const AnimatorState* Find(std::string_view state) const;

    BOOST_DESCRIBE_CLASS(AnimatorLayer, (), (States, FromAnywhere), (), ())
};

/// How a thing moves in each of its states, and what leads from one to the next. Layers work side by side with the same
/// parameters: one strikes and walks, say, while another turns the thing around.
class AnimatorController : public Asset
{
public:
    std::vector<AnimatorParameter> Parameters;
    std::vector<AnimatorLayer> Layers;

    /// A clip that was written inside this file is called like its state.
    void FieldsReady() override;
    void CheckFields() override;

    BOOST_DESCRIBE_CLASS(AnimatorController, (Asset), (Parameters, Layers), (), ())
};

}
