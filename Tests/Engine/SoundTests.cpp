/*
 * Plays sounds through the engine and asks SDL_mixer what its channels and music are really doing.
 * The first fixture opens the game's own content and gathers log lines, while the second swaps in
 * a small folder with known clips, volumes and lists. Time moves by Frames::Step for delays, gaps
 * and starting music, so most tests step before they look. Effects take the first free channel,
 * which is why channel numbers can be checked directly.
 */
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Limiter.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Storage/Files.h"
#include "Tests/TestFolder.h"

#include <filesystem>

#include <SDL.h>
#include <SDL_mixer.h>
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace Engine;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{

/// The game's real sounds, heard by SDL's dummy device.
class SoundTest : public testing::Test
{
protected:
    SoundTest()
    {
        // SDL reads this when audio is opened, so it must be set before Sounds::Open.
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        // Hands out lines left over from earlier, before this test listens, so that they don't end
        // up in m_Lines.
        Logger::Deliver();
        m_Number = Logger::Attach([this](const LogLine& line) { m_Lines.push_back(line.Text); });
        Sounds::Open();
    }
    ~SoundTest() override
    {
        Sounds::Close();
        // The listener holds this object, so it must be gone before the members are.
        Logger::Detach(m_Number);
    }

    const std::vector<std::string>& Lines()
    {
        Logger::Deliver();
        return m_Lines;
    }

    int m_Number = 0;
    std::vector<std::string> m_Lines;
};

/// A few long ones under other names, without anything left to chance but the choice from a group.
class PlainSoundTest : public SoundTest
{
protected:
    PlainSoundTest()
    {
        const Files made(m_Folder.Path);
        for (const auto& [name, source] : std::map<std::string, std::string>{
                 {"A", "Victory"}, {"B", "Defeat"}, {"C", "Coins"}, {"Short", "Victory"}, {"Long", "Defeat"}})
        {
            // Still reads from the game's content, as the folder is switched only after all copies
            // are made.
            made.Write("Sounds/" + name + ".ogg", *ContentFolder().ReadBytes("Sounds/" + source + ".ogg"));
        }
        made.Write("Sounds/Sounds.json", R"({
            "clips": { "A": { "volume": 0.5 }, "B": {}, "C": {} },
            "groups": { "Any": ["A", "B", "C"] },
            "gaps": { "Any": 0.1 },
            "musicVolume": 0.5,
            "music": { "Default": ["Short"], "Battle": ["Long", "Short"] } })");
        SetContentFolder(made.Root());
        // The base class has already opened the game's sounds. Opening again takes up the new
        // folder and its list.
        Sounds::Open();
    }
    ~PlainSoundTest() override { SetContentFolder(m_Content); }

    // Initialised before the constructor's body switches folders, so it keeps the one to go back
    // to.
    std::string m_Content = ContentFolder().Root();
    TestFolder m_Folder;
};

}

TEST_F(SoundTest, EverythingListedCanBePlayed)
{
    // The last argument lets the parser skip comments in the list.
    const auto listing = nlohmann::json::parse(*ContentFolder().ReadText("Sounds/Sounds.json"), nullptr, true, true);
    for (const auto& [name, clip] : listing.at("clips").items())
        Sounds::Play(name);
    for (const auto& [name, group] : listing.at("groups").items())
        Sounds::PlayGroup(name);
    for (const auto& [name, tracks] : listing.at("music").items())
    {
        Sounds::MuteMusic(true);
        Sounds::PlayMusic(name);
        Sounds::MuteMusic(false);
        Frames::Step(0.1f);
        EXPECT_TRUE(Mix_PlayingMusic()) << name;
    }
    // A clip, group or track that could not be played would have left a line in the log.
    EXPECT_THAT(Lines(), IsEmpty());
}

TEST_F(SoundTest, NoFileIsLeftOutOfTheList)
{
    const std::string listing = *ContentFolder().ReadText("Sounds/Sounds.json");
    for (const auto& file : std::filesystem::directory_iterator(ContentFolder().Root() + "/Sounds"))
        if (file.path().extension() == ".ogg")
            EXPECT_TRUE(listing.find('"' + file.path().stem().string() + '"') != listing.npos) << file.path();
}

TEST_F(PlainSoundTest, EffectsKeepTheirVolumeDelayAndDistance)
{
    Sounds::Play("A", {.Volume = 0.5f});
    // The clip's own 0.5 times the 0.5 asked for is a quarter. A volume of -1 only asks and
    // changes nothing.
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME / 4);
    Sounds::Play("A"); // at the same moment: not heard twice
    EXPECT_EQ(Mix_Playing(-1), 1);

    Sounds::Play("B", {.Delay = 0.5f});
    Frames::Step(0.4f);
    // Channel 0 still plays A, so B will get channel 1. It is silent after 0.4 and heard after
    // 0.6.
    EXPECT_FALSE(Mix_Playing(1));
    Frames::Step(0.2f);
    EXPECT_TRUE(Mix_Playing(1));

    Mix_HaltChannel(-1);
    Sounds::Play("C", {.Pitch = 2.0f});
    const Uint32 high = Mix_GetChunk(0)->alen;
    Mix_HaltChannel(-1);
    // Lets some time pass, or the second C would count as the same moment and be left out.
    Frames::Step(0.1f);
    Sounds::Play("C");
    // Twice the pitch takes half the samples, so the plain clip is twice as long, give or take a
    // few bytes of rounding.
    EXPECT_NEAR(Mix_GetChunk(0)->alen / 2, high, 16);
}

TEST_F(PlainSoundTest, AGroupPlaysAllItsClipsButNoneTwiceInARow)
{
    std::set<Uint32> heard;
    Uint32 last = 0;
    for (int i = 0; i < 40; ++i)
    {
        Mix_HaltChannel(-1);
        Sounds::PlayGroup("Any");
        Frames::Step(1.0f);
        // The length in bytes serves as the clip's mark, since the three clips differ in it. Each
        // step of a second is well past the group's gap of 0.1.
        EXPECT_NE(Mix_GetChunk(0)->alen, last);
        last = Mix_GetChunk(0)->alen;
        heard.insert(last);
    }
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(PlainSoundTest, MuteAndPauseTouchWhatTheyName)
{
    Sounds::PlayMusic("Default");
    Frames::Step(0.1f);
    EXPECT_EQ(Mix_VolumeMusic(-1), MIX_MAX_VOLUME / 2);
    Sounds::MuteEffects(true);
    Sounds::Play("A");
    // A muted effect is not started at all, whereas muted music is paused and keeps its place.
    EXPECT_FALSE(Mix_Playing(-1));
    EXPECT_FALSE(Mix_PausedMusic());

    Sounds::MuteEffects(false);
    Sounds::MuteMusic(true);
    Sounds::Play("A");
    EXPECT_TRUE(Mix_Playing(-1));
    EXPECT_TRUE(Mix_PausedMusic());

    Sounds::Pause(true);
    EXPECT_TRUE(Mix_Paused(0));
    Sounds::Pause(false);
    EXPECT_FALSE(Mix_Paused(0));
    // Lifting the general pause must not wake music that is muted on its own.
    EXPECT_TRUE(Mix_PausedMusic());
}

TEST_F(PlainSoundTest, AGroupKeepsItsGap)
{
    int heard = 0;
    for (int i = 0; i < 10; ++i)
    {
        Mix_HaltChannel(-1);
        Sounds::PlayGroup("Any");
        heard += Mix_Playing(-1);
        Frames::Step(0.04f);
    }
    // With a gap of 0.1 and steps of 0.04, rounds 0, 3, 6 and 9 are heard, at 0, 0.12, 0.24 and
    // 0.36.
    EXPECT_EQ(heard, 4);
}

TEST_F(PlainSoundTest, AMusicListGoesOnWhereItWasLeft)
{
    const auto change = [](const char* list, bool keepTime = false) {
        Sounds::MuteMusic(true); // what is not heard is not faded out first
        Sounds::PlayMusic(list, keepTime);
        Sounds::MuteMusic(false);
        Frames::Step(0.1f);
        return Mix_GetMusicPosition(nullptr);
    };
    EXPECT_LT(change("Default"), 0.5);
    const double shorter = Mix_MusicDuration(nullptr);
    for (const double left : {1.0, 1.7, 2.4})
    {
        Mix_SetMusicPosition(left);
        // Keeping the time starts the new track where the old one stood. Default, left at that
        // point, later returns to it within 0.3 seconds.
        EXPECT_GE(change("Battle", true), left); // in time
        EXPECT_GT(Mix_MusicDuration(nullptr), shorter);
        Sounds::StopMusic();
        EXPECT_NEAR(change("Default"), left, 0.3);
    }

    Mix_SetMusicPosition(1.0);
    // Music is not muted here, so the change has not taken place yet when Default is asked for
    // again. Its place must not be lost or overwritten by that.
    Sounds::PlayMusic("Battle"); // left before it is heard
    EXPECT_NEAR(change("Default"), 1.0, 0.3);

    change("Battle");
    Mix_HaltMusic(); // as at the track's end
    Frames::Step(0.1f);
    // The battle list has moved from Long to its second track, Short. Coming back to it later
    // restores both the track and the place in it.
    EXPECT_EQ(Mix_MusicDuration(nullptr), shorter);
    Mix_SetMusicPosition(2.0);
    change("Default");
    EXPECT_NEAR(change("Battle"), 2.0, 0.3);
    EXPECT_EQ(Mix_MusicDuration(nullptr), shorter);
}

TEST_F(PlainSoundTest, DroppingSparesWhatPlays)
{
    Sounds::Play("A");
    Sounds::Play("B");
    Mix_HaltChannel(1);
    // B has been halted and may go, while A is still being played from its memory. Playing B
    // afterwards shows that a dropped clip is loaded again.
    Sounds::DropUnused();
    EXPECT_TRUE(Mix_Playing(0));
    Frames::Step(1.0f);
    Sounds::Play("B");
    EXPECT_TRUE(Mix_Playing(1));
}

TEST_F(SoundTest, UnknownNamesAreLoggedOnceAndNoDeviceIsNoError)
{
    SDL_setenv("SDL_AUDIODRIVER", "none", 1);
    Sounds::Open();
    EXPECT_THAT(Lines(), ElementsAre(HasSubstr("There is no sound")));
    m_Lines.clear();

    // Two rounds show that the unknown name is logged only the first time. Known names pass
    // without a line, even though nothing can be heard.
    for (int i = 0; i < 2; ++i)
    {
        Sounds::Play("Tap");
        Sounds::Play("Tap", {.Delay = 0.1f});
        Sounds::PlayMusic("Default", true);
        Sounds::Play("Trumpet");
        Frames::Step(1.0f);
    }
    Sounds::Pause(true);
    Sounds::DropUnused();
    EXPECT_THAT(Lines(), ElementsAre("There is no clip \"Trumpet\"."));
}

TEST(Limiter, TurnsDownOnlyWhatIsTooLoud)
{
    Limiter limiter;
    std::vector<float> quiet(200, 0.5f);
    limiter.Apply(quiet);
    EXPECT_THAT(quiet, Each(0.5f));

    std::vector<float> loud(20000, 4.0f);
    // After 200 samples that are far too loud comes a long quiet stretch. It has to end at exactly
    // -0.5, so the limiter must let go completely and not just nearly.
    std::fill(loud.begin() + 200, loud.end(), -0.5f);
    limiter.Apply(loud);
    EXPECT_THAT(loud, Each(testing::AllOf(testing::Ge(-1.0f), testing::Le(1.0f))));
    EXPECT_EQ(loud.back(), -0.5f);
}
