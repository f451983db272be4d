/*
 * Runs the application loop once and checks what it makes of system events. A component pushes SDL
 * events into the queue, frame by frame, and in later frames writes what has become of input,
 * window and pause into one shared string. The test compares the whole string, so the order of the
 * words counts as much as the words. The last event asks the loop to quit.
 */
#include "Engine/Application/Application.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Tests/TestFolder.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace
{

// Outlives the component, which still writes to it while it is destroyed; the test reads it after
// `Run`.
std::string g_Story;

/// Plays the system: each frame it reports one thing, and writes down what has become of the last.
class Player : public Component
{
public:
    void EachFrame() override
    {
        // A press is written before a release here, so "up down" in the story means that the two
        // came in different frames.
        if (Input::WentDown())
            g_Story += "down " + std::to_string(static_cast<int>(Input::Position().x)) + ',' +
                       std::to_string(static_cast<int>(Input::Position().y)) + ' ';
        if (Input::WentUp())
            g_Story += "up ";
        if (Input::BackWentDown())
            g_Story += "back ";
        switch (m_Frame++)
        {
        case 0:
            Report(
                {.button = {
                     .type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 30, .y = 20}});
            break;
        case 1:
            Report({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = 30, .y = 20}});
            // A finger's place is a share of the window, counted from the top: 0.5 of 200 is 100,
            // and 0.25 of 100 from the top is 75 from below. It is never lifted, so "held" in
            // frame 6 would show a press that outlived the pause.
            Report({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 77, .x = 0.5f, .y = 0.25f}});
            break;
        case 2:
            Report({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_ESCAPE}}});
            // What remains of this key is the file that the test looks for after the run.
            Report({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_F11}}});
            break;
        case 3:
            Window::Resize(400, 200);
            Report({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
            Report({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
            break;
        case 6:
            g_Story += Input::IsDown() ? "held " : "";
            g_Story += Screening::IsResting() ? "rest " : "";
            Report({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_EXPOSED}});
            break;
        case 8:
            g_Story += Screening::IsResting() ? "" : "show ";
            Report({.type = SDL_QUIT});
            break;
        default:
            break;
        }
    }
    void ApplicationPaused(bool paused) override { g_Story += paused ? "pause " : "resume "; }
    void ApplicationQuit() override { g_Story += "quit "; }
    void Destroyed() override { g_Story += "gone"; }

private:
    // SDL copies the event into its queue, so the address of the parameter will do.
    static void Report(SDL_Event event) { SDL_PushEvent(&event); }

    int m_Frame = 0;

    BOOST_DESCRIBE_CLASS(Player, (Component), (), (), ())
};

ENGINE_TYPE(Player);

}

TEST(ApplicationTest, TheLoopTellsWhatTheSystemReports)
{
    const TestFolder folder;
    g_Story.clear();
    const auto begin = [] {
        MakeObject("Camera").Add<Camera>();
        MakeObject("Player").Add<Player>();
        Application::Resized().Add([](const glm::ivec2& size) { g_Story += "size " + std::to_string(size.x) + ' '; });
    };
    Application::Options options;
    options.Window.Width = 200;
    options.Window.Height = 100;
    EXPECT_EQ(Application::Run(options, begin), 0);
    EXPECT_EQ(g_Story, "size 200 down 30,80 up down 100,75 back pause resume size 400 rest show quit gone");
    EXPECT_FALSE(Window::IsOpen());
    EXPECT_TRUE(DataFolder().Exists("FullScreen")) << "the next start begins so";
}
