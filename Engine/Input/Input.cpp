/*
 * Queues what the window reports and plays it out at the start of a frame, so that whoever asks
 * during the frame gets one steady answer. Feed fills g_Waiting; BeginFrame resets what holds for
 * a single frame, then passes the events in order to Apply, which updates g_Hand and drives the
 * Finger concerned. Keys and text go to the one hearer that is typing. While an InputBlock lives,
 * Apply still follows the position but otherwise just lets fingers go.
 */
#include "Engine/Input/Input.h"

#include <bitset>
#include <deque>

#include <SDL_keyboard.h>

#include "Engine/Events/Event.h"
#include "Engine/Input/Finger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

constexpr int FingerCount = 10;

struct Hand
{
    std::vector<Finger> Fingers;
    std::bitset<FingerCount> Turned; // those that came or went this frame
    std::vector<Touch> Touches;
    glm::vec2 Position{0.0f};
    bool IsHovering = false; // the mouse is over the window
    bool WentDown = false;
    bool WentUp = false;
    bool SecondWentDown = false;
    bool BackWentDown = false;
    float Wheel = 0.0f;
    double BlockedAt = 0.0;
    Ref<IHearsText> Typing;

    Hand()
    {
        for (int id = 0; id < FingerCount; id++)
            Fingers.emplace_back(id);
    }
};

Hand g_Hand;
std::deque<InputEvent> g_Waiting;
// Kept outside Hand, so that Clear does not reset it: living blocks will still count it down.
int g_Blocks = 0;

Touch* FindTouch(int finger)
{
    const auto found = std::ranges::find(g_Hand.Touches, finger, &Touch::Finger);
    return found == g_Hand.Touches.end() ? nullptr : &*found;
}

void FollowTouch(const InputEvent& event, TouchPhase phase)
{
    if (!event.IsTouch)
        return;
    if (phase == TouchPhase::Began)
        g_Hand.Touches.push_back({event.Finger, phase, event.At});
    else if (Touch* touch = FindTouch(event.Finger))
    {
        touch->Position = event.At;
        // A touch that came down this frame stays Began although it moves, or whoever looks once a
        // frame would miss its beginning.
        if (touch->Phase != TouchPhase::Began || phase != TouchPhase::Moved)
            touch->Phase = phase;
    }
}

/// A press beside the text that is being typed ends the typing.
void TurnFromText(const SceneObject* pressed)
{
    const auto* writer = dynamic_cast<const Component*>(g_Hand.Typing.GetObject());
    if (!writer)
        return;
    const SceneObject& owner = writer->Owner();
    if (!pressed || (pressed != &owner && !pressed->IsBelow(owner)))
        Input::EndText();
}

template <class Call>
void Tell(const Ref<IHearsText>& hearer, Call call)
{
    if (hearer)
        try
        {
            call(*hearer);
        }
        catch (...)
        {
            Detail::LogListenerFailure();
        }
}

void PressKey(const InputEvent& event)
{
    if (g_Hand.Typing)
    {
        // Works on a copy of the Ref, because the hearer may end the typing, and so empty
        // g_Hand.Typing, during the call. The Back key is heard first and then ends the typing; if
        // that has already happened, EndText does nothing.
        Tell(Ref(g_Hand.Typing), [&](IHearsText& hearer) { hearer.KeyPressed(event.Key, event.IsExtending); });
        if (event.Key == Key::Back)
            Input::EndText();
    }
    else if (event.Key == Key::Back)
        g_Hand.BackWentDown = true;
}

/// A finger comes or goes only once a frame: whoever looks once a frame would take a shorter tap for one thing. What
/// follows waits, too, so that everything keeps its order.
bool MustWait(const InputEvent& event)
{
    // Relies on Press, Release and Cancel standing side by side in InputKind. If a press and its
    // release arrive in one frame, the release stays at the front of the queue until the next.
    const bool comesOrGoes = event.Kind >= InputKind::Press && event.Kind <= InputKind::Cancel;
    return comesOrGoes && g_Hand.Turned[static_cast<std::size_t>(event.Finger)];
}

/// Also while input is blocked, a finger that goes is gone.
void LetGo(const InputEvent& event)
{
    Finger& finger = g_Hand.Fingers[static_cast<std::size_t>(event.Finger)];
    if ((event.Kind != InputKind::Release && event.Kind != InputKind::Cancel) || !finger.State().IsDown)
        return;
    FollowTouch(event, TouchPhase::Cancelled);
    finger.Cancel();
}

void Apply(const InputEvent& event)
{
    Hand& hand = g_Hand;
    const auto number = static_cast<std::size_t>(event.Finger);
    Finger& finger = hand.Fingers[number];
    const bool isFirst = number == 0;
    const bool isPointing = event.Kind <= InputKind::Release;
    // Done before the block is looked at, so the position is right when the block ends.
    if (isFirst && isPointing)
    {
        hand.Position = event.At;
        hand.IsHovering = !event.IsTouch;
    }
    if (g_Blocks > 0)
        return LetGo(event);
    switch (event.Kind)
    {
    case InputKind::Move:
        FollowTouch(event, TouchPhase::Moved);
        // A mouse may hover, but a touch that is not down has nothing to move: its press was
        // refused or already cancelled.
        if (!event.IsTouch || finger.State().IsDown)
            finger.Move(event.At);
        break;
    case InputKind::Press:
        if (finger.State().IsDown)
            break;
        hand.Turned.set(number);
        hand.WentDown |= isFirst;
        FollowTouch(event, TouchPhase::Began);
        finger.Press(event.At, event.IsTouch);
        // Has to follow Press, which fills BeganOn.
        TurnFromText(finger.State().BeganOn.Get());
        break;
    case InputKind::Release:
        if (!finger.State().IsDown)
            break;
        hand.Turned.set(number);
        hand.WentUp |= isFirst;
        FollowTouch(event, TouchPhase::Ended);
        finger.Release(event.At);
        break;
    case InputKind::Cancel:
        // Marks the finger only if it was down. A mouse that leaves the window with no button held
        // does not hold up its next press.
        hand.Turned.set(number, finger.State().IsDown);
        FollowTouch(event, TouchPhase::Cancelled);
        hand.IsHovering &= !isFirst;
        finger.Cancel();
        break;
    case InputKind::SecondPress:
        hand.SecondWentDown = true;
        break;
    case InputKind::Wheel:
        hand.Wheel += event.At.y;
        finger.Scroll(event.At);
        break;
    case InputKind::Key:
        PressKey(event);
        break;
    case InputKind::Text:
        Tell(Ref(g_Hand.Typing), [&](IHearsText& hearer) { hearer.TextTyped(event.Text); });
        break;
    }
}

}

// Lies outside the unnamed namespace because Input names it as a friend, which is what lets it
// reach the private BeginFrame and Clear.
struct InputSteps
{
    FrameStep Begin{Frames::Stage::Input, &Input::BeginFrame};
    RestartStep Clear{&Input::Clear};
};

namespace
{
const InputSteps g_Steps;
}

bool Input::WentDown()
{
    return g_Hand.WentDown;
}

bool Input::WentUp()
{
    return g_Hand.WentUp;
}

bool Input::IsDown()
{
    return g_Hand.Fingers[0].State().IsDown;
}

bool Input::HasMoved()
{
    return g_Hand.Fingers[0].HasMoved();
}

const glm::vec2& Input::Position()
{
    return g_Hand.Position;
}

bool Input::SecondWentDown()
{
    return g_Hand.SecondWentDown;
}

float Input::Wheel()
{
    return g_Hand.Wheel;
}

bool Input::BackWentDown()
{
    return g_Hand.BackWentDown;
}

std::span<const Touch> Input::Touches()
{
    return g_Hand.Touches;
}

bool Input::IsOverUI()
{
    return static_cast<bool>(g_Hand.Fingers[0].State().Under);
}

void Input::BeginText(IHearsText& hearer)
{
    if (g_Hand.Typing == &hearer)
        return;
    // Ends the other hearer's typing before the new one is named; the other way round, EndText
    // would drop the new one.
    EndText();
    g_Hand.Typing = &hearer;
    SDL_StartTextInput();
}

void Input::EndText()
{
    if (!g_Hand.Typing)
        return;
    SDL_StopTextInput();
    // The name is cleared before the call, so a hearer may begin or end typing from within
    // TextEnded.
    Tell(std::exchange(g_Hand.Typing, nullptr), [](IHearsText& hearer) { hearer.TextEnded(); });
}

bool Input::IsHearingText(const IHearsText& hearer)
{
    return g_Hand.Typing == &hearer;
}

void Input::Feed(InputEvent event)
{
    // The number later indexes Fingers and Turned unchecked, so events of other fingers are
    // dropped here.
    if (event.Finger < 0 || event.Finger >= FingerCount)
        return;
    // A fast mouse moves many times a frame; only the last place counts.
    if (event.Kind == InputKind::Move && !g_Waiting.empty() && g_Waiting.back().Kind == InputKind::Move &&
        g_Waiting.back().Finger == event.Finger)
        g_Waiting.back() = std::move(event);
    else
        g_Waiting.push_back(std::move(event));
}

void Input::BeginFrame()
{
    Hand& hand = g_Hand;
    hand.WentDown = hand.WentUp = hand.SecondWentDown = hand.BackWentDown = false;
    hand.Wheel = 0.0f;
    hand.Turned.reset();
    // From Ended on includes Cancelled. These touches have been visible for one frame and now go.
    std::erase_if(hand.Touches, [](const Touch& touch) { return touch.Phase >= TouchPhase::Ended; });
    for (Touch& touch : hand.Touches)
        touch.Phase = TouchPhase::Resting;
    // Repeated in each blocked frame. A finger held all the while is up afterwards and has to
    // press anew.
    if (g_Blocks > 0)
    {
        hand.BlockedAt = Time::Real();
        hand.Touches.clear();
        for (Finger& finger : hand.Fingers)
            finger.Cancel();
    }

    bool hasMoved = false;
    // The count is taken once, so events fed by a hearer wait for the next frame. The queue may
    // also run empty early, when a hearer creates an InputBlock; for the same reason each event is
    // taken out before it is applied.
    for (std::size_t count = g_Waiting.size(); count > 0 && !g_Waiting.empty() && !MustWait(g_Waiting.front()); count--)
    {
        const InputEvent event = std::move(g_Waiting.front());
        g_Waiting.pop_front();
        hasMoved |= event.Finger == 0 && event.Kind <= InputKind::Release;
        Apply(event);
    }
    // With no event from the mouse, what lies under it may still have changed, so it looks again.
    if (hand.IsHovering && !hasMoved && g_Blocks == 0)
        hand.Fingers[0].Look(hand.Position);
}

void Input::Clear()
{
    g_Hand = Hand();
    g_Waiting.clear();
}

InputBlock::InputBlock()
{
    // Counted first, so that the waiting events meet a block: they only update the position and
    // let fingers go. Fingers still held are cancelled by the next BeginFrame.
    g_Blocks++;
    for (const InputEvent& event : std::exchange(g_Waiting, {})) // it was meant for what was there before
        Apply(event);
}

InputBlock::~InputBlock()
{
    g_Blocks--;
}

bool InputBlock::IsOn()
{
    return g_Blocks > 0;
}

// Written only in BeginFrame, so a block that comes and goes within one frame leaves no trace
// here. It is 0 until then and after a Clear.
double InputBlock::LastOn()
{
    return g_Hand.BlockedAt;
}

}
