#include "Engine/Drawing/Window.h"

#include <csignal>
#include <cstdio>

#include <gtest/gtest.h>
#include <unistd.h>

namespace Engine
{

TEST(WindowTest, EndsTheGameWhenItsDisplayGoesAway)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // the driver's own threads must be there
    const auto loseDisplay = [] {
        FILE* server = popen("echo $$; exec Xvfb -displayfd 1 -screen 0 1280x720x24 2>/dev/null", "r");
        int process = 0;
        int display = 0;
        if (std::fscanf(server, "%d %d", &process, &display) != 2)
            throw std::runtime_error("No display could be started.");
        setenv("DISPLAY", (":" + std::to_string(display)).c_str(), 1);
        setenv("SDL_VIDEODRIVER", "x11", 1);
        Window::Open({});
        Window::Present();
        kill(process, SIGKILL);
        alarm(30);
        while (true)
            Window::Present();
    };
    EXPECT_EXIT(loseDisplay(), testing::ExitedWithCode(1), "");
}

}
