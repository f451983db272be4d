#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <string>

#include <gmock/gmock.h>
#include <unistd.h>

#include "Engine/Content/ContentStore.h"
#include "Engine/Random/Random.h"

namespace
{

/// Ends the program, with a trace of where it was, when one test takes longer.
class TimeLimit : public testing::EmptyTestEventListener
{
public:
    explicit TimeLimit(unsigned seconds) : m_Seconds(seconds) { std::signal(SIGALRM, &Stop); }

private:
    static void Stop(int)
    {
        constexpr std::string_view text = "The test takes too long.\n";
        (void)!write(STDERR_FILENO, text.data(), text.size());
        std::abort();
    }

    void OnTestStart(const testing::TestInfo&) override { alarm(m_Seconds); }

    unsigned m_Seconds;
};

/// A test meets the same luck whenever it runs. Each round of `--gtest_repeat` has another.
class SameLuck : public testing::EmptyTestEventListener
{
    void OnTestIterationStart(const testing::UnitTest&, int round) override { m_Seed = round + 1; }
    void OnTestStart(const testing::TestInfo&) override { Engine::Random::Shared() = Engine::RandomSource(m_Seed); }

    int m_Seed = 1;
};

}

/// The software renderer loses a texture now and then that it still draws when the window closes, and a game whose
/// display goes away ends without a word to the desktop's message bus.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:swrast_dri.so\nleak:libdbus";
}

/// Tests need neither screen nor speakers, and never touch the player's own data.
int main(int count, char** words)
{
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("VardunTests-" + std::to_string(getpid()));
    setenv("VARDUN_DATA", (folder / "Data").c_str(), 0);
    setenv("VARDUN_CACHE", (folder / "Cache").c_str(), 0);
    setenv("XDG_DATA_HOME", folder.c_str(), 1); // for the cloud
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    Engine::ContentStore::The().ReadOnlyOnce(Engine::ContentFolder().Root());

    testing::InitGoogleMock(&count, words);
    testing::UnitTest::GetInstance()->listeners().Append(new SameLuck);
    if (const char* seconds = std::getenv("VARDUN_TEST_SECONDS"))
        testing::UnitTest::GetInstance()->listeners().Append(new TimeLimit(std::atoi(seconds)));
    const int result = RUN_ALL_TESTS();

    std::error_code error;
    std::filesystem::remove_all(folder, error);
    return result;
}
