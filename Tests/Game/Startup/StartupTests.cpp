/*
 * Drives the whole game through its start and checks what the player ends up with: plain starts,
 * restarts at awkward moments, new names, a wiped profile, a silent cloud and damaged content. The
 * fixture's Start launches the game and waits until it runs, while ArriveHome does only the
 * waiting, so that it also serves after a restart that the game makes by itself. Tests that expect
 * something else than a smooth way home call Game.Start directly. The last test swaps the content
 * folder for a copy which it may damage.
 */
#include <filesystem>

#include <gmock/gmock.h>

#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Toggle.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Player/Settings/PlayerSettingsService.h"
#include "Game/Player/Settings/Restart.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class StartupTest : public testing::Test
{
protected:
    void Start()
    {
        Game.Start();
        ArriveHome();
    }
    void ArriveHome()
    {
        Game.WaitFor("LoadingScreen");
        Game.ArriveHome();
        EXPECT_TRUE(Context().GameState().GameRunning());
    }

    // Looked up at each call instead of being kept, so that no test holds a context or a service
    // across a restart.
    static VardunGameContext& Context() { return *VardunGameContext::Instance(); }
    static IPlayerSettingsService& Settings() { return *Context().ServiceLocator().Get<IPlayerSettingsService>(); }

    Driver Game;
};

}

TEST_F(StartupTest, PlaysAsAPlayerWould)
{
    Start();
    // Input was still blocked a moment ago, at most 0.1 before now on the real clock, so the
    // player cannot have touched the home before it was uncovered.
    EXPECT_NEAR(InputBlock::LastOn(), Time::Real(), 0.1) << "what came behind the loading screen is new";
    EXPECT_EQ(Game.Text("TopBar/Player/Name"), "Marshal");
    EXPECT_EQ(Game.Text("TopBar/Counters/Gold/Text"), "200");
    Game.Tap("TopBar/Settings");
    Game.WaitFor("SettingsPopup");
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    Game.Tap("Frame/Content/Music/Toggle");
    Game.Tap("Frame/Content/Name/Input");
    Game.Type(" the Bold");
    Game.Tap("SettingsPopup/Frame/Close");
    Game.WaitUntilGone("SettingsPopup");
    EXPECT_EQ(Game.Text("TopBar/Player/Name"), "Marshal the Bold");
    Game.Quit();

    // A second run after Quit, so the name has to come from what the first run saved.
    Start();
    EXPECT_EQ(Game.Text("TopBar/Player/Name"), "Marshal the Bold");
    // The one tap on the music toggle has to outlast a restart after a restart, and SoundOff shows
    // that it changed nothing else. The settings are read before each restart, so the last round
    // only checks that the game gets home.
    for (int restart = 0; restart < 3; restart++)
    {
        EXPECT_TRUE(Settings().Settings().MusicOff);
        EXPECT_FALSE(Settings().Settings().SoundOff);
        Settings().RestartGame();
        // The old home has to go first, or its BattleScreen could be taken for that of the new
        // run.
        Game.WaitUntilGone("BattleScreen");
        ArriveHome();
    }
    // GameRunning has to follow the pause at once: no frame passes between these calls and the
    // checks.
    Frames::Pause(true);
    EXPECT_FALSE(Context().GameState().GameRunning());
    Frames::Pause(false);
    EXPECT_TRUE(Context().GameState().GameRunning());
    Game.Step();
    Game.Back();
    Game.WaitFor("GenericVardunPopup");
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    EXPECT_TRUE(Frames::IsQuitting());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StartupTest, RestartsWhileAMapIsBeingLoaded)
{
    Start();
    // Two ways to restart times five delays make ten restarts within one run of the game, at 0 to
    // 4 frames after the map was asked for.
    for (const auto restart : {&RestartGame, &RestartWithoutProfile})
        for (int frames = 0; frames < 5; frames++)
        {
            Playing::Service<IScreenHolderLocator>().GetScreenHolder()->Show(MapScreen::ID,
                                                                             {.MapSetup = MapLoadSetup{}});
            // The function and the count are parameters and not captures, because a coroutine
            // copies its parameters into its own frame, while captures would die with this
            // temporary lambda at the end of the statement. The inner count is a copy too, so
            // counting it down leaves the loop alone.
            const Task<> restarting = [](Task<> (*restart)(), int frames) -> Task<> {
                while (frames-- > 0)
                    co_await NextFrame();
                restart().Forget();
            }(restart, frames);
            Game.WaitFor("LoadingScreen");
            ArriveHome();
        }
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StartupTest, KeepsANameThatFits)
{
    Start();
    // Goes through the popup as a player does and gives the name that the top bar shows
    // afterwards, which may differ from what was typed.
    const auto rename = [this](const std::string& name) {
        Game.Tap("TopBar/Settings");
        Game.WaitFor("SettingsPopup");
        Game.Tap("Frame/Content/Name/Input");
        // Selects the old name so that typing replaces it. Without this the text would be
        // appended, as " the Bold" is in the first test.
        Input::Feed({.Kind = InputKind::Key, .Key = Key::SelectAll});
        Game.Type(name);
        Game.Tap("SettingsPopup/Frame/Close");
        Game.WaitUntilGone("SettingsPopup");
        EXPECT_THAT(Game.CutTexts(), testing::IsEmpty()) << name;
        return Game.Text("TopBar/Player/Name");
    };
    EXPECT_EQ(rename("<b>Wolf</b>"), "<b>Wolf</b>");
    // Two spaces are no name, so the one from the call before stays.
    EXPECT_EQ(rename("  "), "<b>Wolf</b>") << "nobody is nameless";
    // The name may come out shorter than 40 letters, but nothing other than W may be in it, such
    // as dots or a rest of the old name.
    EXPECT_EQ(rename(std::string(40, 'W')).find_first_not_of('W'), std::string::npos);
}

TEST_F(StartupTest, StartsAllOver)
{
    Start();
    // Any name but the first one will do: only then does finding "Marshal" at the end prove that
    // the profile was wiped.
    Settings().ChangeUsername("Nobody");
    Game.Tap("TopBar/Settings");
    Game.Tap("SettingsPopup/Frame/Content/Buttons/StartOver");
    Game.WaitFor("GenericVardunPopup");
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    Game.WaitUntilGone("BattleScreen");
    ArriveHome();
    EXPECT_EQ(Game.Text("TopBar/Player/Name"), "Marshal");
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StartupTest, StartsOverSoonAlsoWhenTheCloudIsSilent)
{
    Start();
    dynamic_cast<LocalCloud&>(*Platform::Current().Cloud).Mood = CloudMood::Silent;
    Settings().ClearPlayerProfile();
    // The home goes soon, a text keeps the player company while the cloud gives no answer, and
    // only then does the loading screen come. The waits follow this order.
    Game.WaitUntilGone("BattleScreen", 10);
    EXPECT_THAT(Game.Text("Cleanup"), testing::StartsWith("Vardun One moment"));
    Game.WaitFor("LoadingScreen", 7 * 60);
    Game.WaitFor("BattleScreen", 12 * 60);
}

TEST_F(StartupTest, GoesOnWithoutANetworkAndAfterAPause)
{
    auto& cloud = dynamic_cast<LocalCloud&>(*Platform::Current().Cloud);
    cloud.Mood = CloudMood::Silent;
    Game.Start();
    Game.WaitFor("LoadingScreen");
    // Coming back from a pause must not set the game running while it is still loading.
    Frames::Pause(true);
    Frames::Pause(false);
    EXPECT_FALSE(Context().GameState().GameRunning()) << "it has not begun yet";
    Game.WaitFor("BattleScreen", 60 * 60);
    Game.WaitUntilGone("LoadingScreen");
    EXPECT_TRUE(Context().GameState().GameRunning());
}

namespace
{

/// The game's content, to be damaged.
class ContentCopy
{
public:
    explicit ContentCopy(const std::string& path)
    {
        // Hard links make the copy cheap but share their data with the real content, so a file
        // must be removed here before it is written anew. Both folders have to be on one file
        // system, or copy throws.
        std::filesystem::copy(m_Content, path,
                              std::filesystem::copy_options::recursive |
                                  std::filesystem::copy_options::create_hard_links);
        SetContentFolder(path);
    }
    ~ContentCopy() { SetContentFolder(m_Content); }

private:
    // Initialised before the constructor's body runs, so it holds the real folder and not the
    // copy, and the destructor can switch back to it.
    std::string m_Content = ContentFolder().Root();
};

}

TEST_F(StartupTest, NeverLeavesThePlayerBeforeAnEndlessLoadingScreen)
{
    struct Damage
    {
        std::string File;
        // Whether the game gets home without the file. If not, it has to offer TryAgain.
        bool CanStart;
    };
    for (const Damage& damage : std::initializer_list<Damage>{{"Scenes/Screens.json", false},
                                                              {"Settings/Screens.json", false},
                                                              {"Settings/Battle/Timing.json", false},
                                                              {"Settings/Texts/Hints.json", true},
                                                              {"Settings/Currencies/Gold.json", true},
                                                              {"Settings/GeneralSettings/AppUpdate.json", true},
                                                              {"Art/emblem.svg", true}})
        for (const bool isMissing : {true, false})
        {
            SCOPED_TRACE(damage.File + (isMissing ? " is missing" : " is broken"));
            // The process id keeps tests that run side by side apart. Whatever an earlier run left
            // has to go, since copy fails on files that exist.
            const std::string folder = testing::TempDir() + "VardunContent-" + std::to_string(getpid());
            std::filesystem::remove_all(folder);
            const ContentCopy copy(folder);
            // Done for a broken file as well: it cuts the hard link, so that the Write below makes
            // a new file and leaves the real content whole. The text written there breaks off
            // after a key and cannot be read as JSON.
            std::filesystem::remove(folder + "/" + damage.File);
            if (!isMissing)
                ContentFolder().Write(damage.File, "{ \"type\": ");
            Game.Start();
            // Waits for either outcome, so that a wrong one shows up as a failed comparison below
            // and not as a long wait.
            Game.WaitUntil("something should happen", [&] { return Game.Has("BattleScreen") || Game.Has("TryAgain"); });
            EXPECT_EQ(Game.Has("BattleScreen"), damage.CanStart);
            if (!damage.CanStart)
            {
                // The file is still damaged, so a new attempt has to take the message away and
                // then bring it back.
                Game.Tap("TryAgain");
                Game.WaitUntilGone("TryAgain");
                Game.WaitFor("TryAgain");
            }
            Frames::Reset();
            std::filesystem::remove_all(folder);
        }
}
