/*
 * Runs windows on a virtual display inside death tests, so that a display can be killed and a
 * process can end without harm to the other tests. The child reports through its exit code and
 * what it writes to stderr.
 */
#include "Engine/Drawing/Window.h"

#include <csignal>
#include <cstdio>
#include <iostream>

#include <GLES3/gl3.h>
#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include "Engine/Drawing/Painter.h"

namespace Engine
{

namespace
{

/// For a process of its own, whose window is not made yet. Gives the display's.
int StartDisplay()
{
    // The shell prints its process number, then exec replaces it with the server, which keeps that
    // number. Xvfb picks a free display and writes it when it is ready, so reading both also waits
    // for the start.
    FILE* server = popen("echo $$; exec Xvfb -displayfd 1 -terminate -screen 0 1280x720x24 2>/dev/null", "r");
    int process = 0;
    int display = 0;
    if (std::fscanf(server, "%d %d", &process, &display) != 2)
        throw std::runtime_error("No display could be started.");
    setenv("DISPLAY", (":" + std::to_string(display)).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "x11", 1);
    return process;
}

}

TEST(WindowTest, EndsTheGameWhenItsDisplayGoesAway)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // the driver's own threads must be there
    const auto loseDisplay = [] {
        const int display = StartDisplay();
        Window::Open({});
        Window::Present();
        kill(display, SIGKILL);
        // Should the window not notice the loss, this signal ends the child and the test fails
        // instead of hanging.
        alarm(30);
        while (true)
            Window::Present();
    };
    EXPECT_EXIT(loseDisplay(), testing::ExitedWithCode(1), "");
}

/// Some drivers give every window smooth edges, or colours of another kind.
TEST(WindowTest, ShowsTheSameWhateverItsDriverMakesOfIt)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto show = [] {
        StartDisplay();
        SDL_InitSubSystem(SDL_INIT_VIDEO); // which forgets what was set before
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, 1);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, 4);
        SDL_GL_SetAttribute(SDL_GL_FRAMEBUFFER_SRGB_CAPABLE, 1);
        Window::Open({});
        GLint samples = 0;
        glGetIntegerv(GL_SAMPLES, &samples);
        std::cerr << samples << " samples:";
        Painter painter;
        for (const Colour& colour : {Colour{1.0f, 0.0f, 0.0f, 1.0f}, Colour{0.0f, 0.4f, 0.0f, 0.5f}})
        {
            painter.BeginWindow();
            painter.Begin(nullptr, glm::mat4(1.0f));
            painter.Clear(colour);
            painter.End();
            painter.EndWindow();
            std::array<std::uint8_t, 4> pixel{};
            glBindFramebuffer(GL_FRAMEBUFFER, 0);
            // Read before Present, after which the content of the back buffer is undefined.
            glReadPixels(7, 5, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel.data());
            // As int, because a uint8_t would be written as a character.
            for (const int channel : pixel)
                std::cerr << ' ' << channel;
            Window::Present();
        }
        std::_Exit(0);
    };
    // The second colour is multiplied by its alpha, 0.4 * 0.5 * 255 = 51, while the window itself
    // stays opaque. Encoding it as sRGB would give a brighter green.
    EXPECT_EXIT(show(), testing::ExitedWithCode(0), "4 samples: 255 0 0 255 0 51 0 255");
}

}
