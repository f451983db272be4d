/*
 * Translates SDL events into calls of Input, Frames, Application and the painter. Read empties the
 * queue through Take, which sorts events by type to the Feed functions, FollowWindow, Hide or
 * Frames. Mouse and finger positions are both turned into pixels counted from the lower left. The
 * state kept here is g_Fingers, which gives SDL's finger ids small steady numbers from first touch
 * to release.
 */
#include "Engine/Application/WindowEvents.h"

#include <SDL.h>

#include "Engine/Application/Application.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"

namespace Engine
{

namespace
{

/// The fingers on the glass; each keeps its place as long as it is down.
std::array<std::optional<SDL_FingerID>, 10> g_Fingers;

// A known finger keeps its slot; an unknown one takes the first empty slot, whatever kind of event
// brought it. Gives -1 when ten others are down.
int NumberOf(SDL_FingerID finger)
{
    auto found = std::find(g_Fingers.begin(), g_Fingers.end(), finger);
    if (found == g_Fingers.end())
        found = std::find(g_Fingers.begin(), g_Fingers.end(), std::nullopt);
    if (found == g_Fingers.end())
        return -1;
    *found = finger;
    return static_cast<int>(found - g_Fingers.begin());
}

/// The mouse is told in the window's own units, from the upper left.
glm::vec2 PixelAt(int x, int y)
{
    // Window units and pixels can differ: at 800 x 600 units and 1600 x 1200 pixels, the point
    // (100, 50) becomes (0, 1200) + (100, -50) * 2 = (200, 1100).
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(Window::Handle(), &width, &height);
    const glm::vec2 size = Window::Size();
    return glm::vec2(0.0f, size.y) + glm::vec2(x, -y) * size / glm::vec2(width, height);
}

void FeedMouse(InputKind kind, int x, int y)
{
    Input::Feed({.Kind = kind, .At = PixelAt(x, y)});
}

void FeedButton(const SDL_MouseButtonEvent& button)
{
    // SDL also makes mouse events out of touches. FeedFinger hands in the touch itself, so it
    // would count twice.
    if (button.which == SDL_TOUCH_MOUSEID)
        return;
    const bool isDown = button.state == SDL_PRESSED;
    if (button.button == SDL_BUTTON_LEFT)
        FeedMouse(isDown ? InputKind::Press : InputKind::Release, button.x, button.y);
    else if (button.button == SDL_BUTTON_RIGHT && isDown)
        FeedMouse(InputKind::SecondPress, button.x, button.y);
}

void FeedFinger(const SDL_TouchFingerEvent& finger)
{
    const int number = NumberOf(finger.fingerId);
    if (number < 0)
        return;
    InputKind kind = InputKind::Move;
    if (finger.type == SDL_FINGERDOWN)
        kind = InputKind::Press;
    else if (finger.type == SDL_FINGERUP)
    {
        kind = InputKind::Release;
        // The slot is free for the next finger from here on, while the local number still goes out
        // with the release.
        g_Fingers[static_cast<std::size_t>(number)].reset();
    }
    // SDL tells fingers as fractions from the upper left: (0.25, 0.25) in 1600 x 1200 pixels
    // becomes (400, 900).
    const glm::vec2 at = glm::vec2(finger.x, 1.0f - finger.y) * glm::vec2(Window::Size());
    Input::Feed({.Kind = kind, .At = at, .Finger = number, .IsTouch = true});
}

// The four letters count only with Ctrl or the GUI key held; without it they are no keys here, and
// typed text comes by SDL_TEXTINPUT instead.
Key KeyOf(const SDL_Keysym& pressed)
{
    const bool isCommand = (pressed.mod & (KMOD_CTRL | KMOD_GUI)) != 0;
    switch (pressed.sym)
    {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_a:
        return isCommand ? Key::SelectAll : Key::None;
    case SDLK_c:
        return isCommand ? Key::Copy : Key::None;
    case SDLK_x:
        return isCommand ? Key::Cut : Key::None;
    case SDLK_v:
        return isCommand ? Key::Paste : Key::None;
    default:
        return Key::None;
    }
}

bool SwitchesFullScreen(const SDL_Keysym& pressed)
{
    return pressed.sym == SDLK_F11 || (KeyOf(pressed) == Key::Enter && (pressed.mod & KMOD_ALT) != 0);
}

void FeedKey(const SDL_KeyboardEvent& event)
{
    if (SwitchesFullScreen(event.keysym))
    {
        // A key held down repeats, and each repeat would switch back again. The repeats still end
        // here, or Alt+Enter would arrive as Enter.
        if (!event.repeat)
            Application::SwitchFullScreen();
        return;
    }
    const Key key = KeyOf(event.keysym);
    // One long press of Back goes one step only; other keys, such as the arrows and Backspace, may
    // repeat.
    if (key == Key::None || (key == Key::Back && event.repeat))
        return;
    Input::Feed({.Kind = InputKind::Key, .Key = key, .IsExtending = (event.keysym.mod & KMOD_SHIFT) != 0});
}

/// Whatever is held now is let go where nobody tells of it.
void Hide()
{
    // Cancels go out for all ten numbers, held or not, before the slots are emptied.
    for (int finger = 0; finger < static_cast<int>(g_Fingers.size()); finger++)
        Input::Feed({.Kind = InputKind::Cancel, .Finger = finger, .IsTouch = true});
    g_Fingers.fill(std::nullopt);
    Frames::Pause(true);
}

/// Some drivers empty every picture that was drawn while the computer sleeps or another console is shown. Nobody tells,
/// but the player looks at the window again.
bool ComesToLight(const SDL_WindowEvent& event)
{
    return event.event == SDL_WINDOWEVENT_SHOWN || event.event == SDL_WINDOWEVENT_EXPOSED ||
           event.event == SDL_WINDOWEVENT_RESTORED || event.event == SDL_WINDOWEVENT_FOCUS_GAINED;
}

void FollowWindow(const SDL_WindowEvent& event)
{
    // Stands apart from the chain below, because a restored window needs both: its pictures drawn
    // anew and the pause ended.
    if (ComesToLight(event))
        Screening::ThePainter().LoseWindow();
    // When the mouse leaves, it is cancelled only if SDL reports no button held, so a drag may go
    // beyond the edge.
    if (event.event == SDL_WINDOWEVENT_MINIMIZED)
        Hide();
    else if (event.event == SDL_WINDOWEVENT_RESTORED)
        Frames::Pause(false);
    else if (event.event == SDL_WINDOWEVENT_LEAVE && SDL_GetMouseState(nullptr, nullptr) == 0)
        Input::Feed({.Kind = InputKind::Cancel});
}

void Take(const SDL_Event& event)
{
    switch (event.type)
    {
    case SDL_QUIT:
        Frames::Quit();
        break;
    case SDL_APP_DIDENTERBACKGROUND:
        Hide();
        break;
    case SDL_APP_WILLENTERFOREGROUND:
        Frames::Pause(false);
        break;
    case SDL_WINDOWEVENT:
        FollowWindow(event.window);
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID)
            FeedMouse(InputKind::Move, event.motion.x, event.motion.y);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        FeedButton(event.button);
        break;
    case SDL_MOUSEWHEEL:
        Input::Feed({.Kind = InputKind::Wheel, .At = {event.wheel.preciseX, event.wheel.preciseY}});
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        FeedFinger(event.tfinger);
        break;
    case SDL_KEYDOWN:
        FeedKey(event.key);
        break;
    case SDL_TEXTINPUT:
        Input::Feed({.Kind = InputKind::Text, .Text = event.text.text});
        break;
    default:
        break;
    }
}

}

void WindowEvents::Read()
{
    SDL_Event event;
    while (SDL_PollEvent(&event))
        Take(event);
}

// Without an event to write to, SDL leaves what came in the queue, where the next Read finds it.
void WindowEvents::Await(int milliseconds)
{
    SDL_WaitEventTimeout(nullptr, milliseconds);
}

}
