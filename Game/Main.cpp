#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "Engine/Application/Application.h"
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Translations.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Startup/Preview.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace
{

using namespace Engine;

constexpr std::string_view Help =
    "Vardun [--size WIDTHxHEIGHT] [--frames COUNT]\n"
    "Vardun [--size WIDTHxHEIGHT] [--content FOLDER] --capture FILE.png NAME\n"
    "    The first starts the game; with --frames it ends after so many. The second saves a picture of one template "
    "or\n"
    "    scene: Screens/Home, UI/Button. --content reads templates of another folder, too.\n";

int g_FramesLeft = 0;

struct Wishes
{
    Application::Options Options;
    std::string File; // a capture's
    std::string Shown;
};

/// None when they make no sense.
std::optional<Wishes> Read(std::span<char*> words)
{
    Wishes wishes;
    for (std::size_t i = 1; i < words.size(); i++)
    {
        const std::string_view word = words[i];
        const std::size_t left = words.size() - i - 1;
        if (word == "--size" && left >= 1)
        {
            Window::Options& window = wishes.Options.Window;
            if (std::sscanf(words[++i], "%dx%d", &window.Width, &window.Height) != 2)
                return {};
        }
        else if (word == "--frames" && left >= 1)
            g_FramesLeft = std::atoi(words[++i]);
        else if (word == "--content" && left >= 1)
            Content::AddFolder(std::filesystem::absolute(words[++i]));
        else if (word == "--capture" && left >= 2)
        {
            wishes.File = words[++i];
            wishes.Shown = words[++i];
        }
        else
            return {};
    }
    return wishes;
}

/// Lets entrances and first motions pass before the window opens: nothing is drawn until then.
int Capture(const Wishes& wishes)
{
    if (!Vardun::Preview(wishes.Shown))
        return 1;
    for (int frame = 0; frame < 60; frame++)
        Frames::Step(1.0 / 30.0);
    Window::Open(wishes.Options.Window);
    Frames::Step(0.0);
    const std::vector<std::uint8_t> png = EncodePng(Screening::Capture());
    const std::filesystem::path file = std::filesystem::absolute(wishes.File);
    const bool isWritten = Files(file.parent_path()).Write(file.filename().native(), png);
    std::cout << wishes.File << ": " << Screening::DrawCalls() << " draw calls\n";
    Frames::Reset();
    Window::Close();
    return isWritten ? 0 : 1;
}

}

int main(int count, char** words)
{
    const std::optional<Wishes> wishes = Read({words, static_cast<std::size_t>(count)});
    if (!wishes)
    {
        std::cerr << Help;
        return 2;
    }
    Orlamet::LoggingConfiguration::Configure();
    try
    {
        Translations::Load();
        if (!wishes->File.empty())
        {
            setenv("SDL_VIDEODRIVER", "offscreen", 0);
            return Capture(*wishes);
        }
        if (g_FramesLeft > 0)
            Frames::At(Frames::Stage::End, [] {
                if (--g_FramesLeft == 0)
                    Frames::Quit();
            });
        return Application::Run(wishes->Options, &Vardun::StartGame);
    }
    catch (const std::exception& error)
    {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
