/*
 * Turns the words of the command line into settings and then either plays the game or runs a job
 * in its place. Each option carries a callback that mostly just changes a field of the program
 * while the words are read; Run acts on those fields afterwards, so help wins over a job, and a
 * job over playing. The outcome is always an exit code, since the standard exceptions thrown on
 * the way are caught in Run.
 */
#include "Game/Startup/Program.h"

#include <cstdlib>
#include <filesystem>
#include <iomanip>
#include <iostream>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Input/Input.h"
#include "Engine/Land/LandView.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/FolderLock.h"
#include "Engine/Text/Translations.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Startup/Preview.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

constexpr int WrongOptions = 2;

// The whole text must be the number: "12x" stops at the x and is refused, and so are "", "0", "+5"
// and a number too large for an int.
int PositiveNumber(std::string_view text)
{
    int number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error != std::errc() || end != text.end() || number <= 0)
        throw std::invalid_argument("\"" + std::string(text) + "\" is no number above 0");
    return number;
}

std::string UsageOf(const Program::Option& option)
{
    std::string usage(option.Name);
    for (const std::string_view value : option.ValueNames)
        usage.append(" ").append(value);
    return usage;
}

/// What the window shows; of a map, all of it.
Engine::Pixels PictureOf(const Engine::SceneObject& shown)
{
    constexpr int pixelsPerTile = 30;
    auto* map = shown.GetBelow<Engine::LandView>();
    return map ? map->WholePicture(pixelsPerTile) : Engine::Screening::Capture();
}

/// Asked before the log is opened: that belongs to the other game, too.
bool IsRunningAlready()
{
    // Only Busy counts as running; any other result lets the game go on.
    return Engine::FolderLock(Engine::DataFolder().Root()).Take() == Engine::FolderLock::Result::Busy;
}

bool ScreenTakesInput()
{
    const VardunGameContext* game = VardunGameContext::Instance();
    return game && game->HasStarted() && !Engine::InputBlock::IsOn();
}

}

// Most callbacks hold the address of this program, so it must stay uncopyable: options in a copy
// would still change the first one.
Program::Program() : m_Begin(&StartGame)
{
    Add({"--size", {"WIDTHxHEIGHT"}, "of the window", [this](Values values) { TakeSize(values[0]); }});
    Add({"--frames",
         {"COUNT"},
         "ends after so many, with a failure when an error was logged or no screen took input",
         [this](Values values) { m_Frames = PositiveNumber(values[0]); }});
    // The job keeps a copy of the span, not of the words. They must stay alive until the job runs,
    // which is later in the same call of Run.
    Add({"--capture",
         {"FILE.png", "NAME"},
         "saves a picture of one template or scene: Screens/HomeArena, UI/Button, Map_1",
         [this](Values values) { DoInstead([this, values] { return Capture(values[0], values[1]); }); }});
    Add({"--content", {"FOLDER"}, "reads templates of this folder, too", [](Values values) {
             Engine::Content::AddFolder(std::filesystem::absolute(values[0]));
         }});
    Add({"--help", {}, "prints this", [this](Values) { m_WantsHelp = true; }});
}

int Program::Run(Values words)
{
    // Mistakes in the options are caught apart from later failures, so that a script can tell them
    // by the exit code.
    try
    {
        Read(words);
    }
    catch (const std::invalid_argument& error)
    {
        std::cerr << error.what() << ". --help lists the options.\n";
        return WrongOptions;
    }
    if (m_WantsHelp)
        return PrintHelp();

    try
    {
        // A job skips this check, so a capture can be made while the game is being played.
        if (!m_Job && IsRunningAlready())
            return TellOfTheOtherGame();
        Orlamet::LoggingConfiguration::Configure();
        Engine::Translations::Load();
        return m_Job ? m_Job() : Play();
    }
    catch (const std::exception& error)
    {
        std::cerr << error.what() << '\n';
        return EXIT_FAILURE;
    }
}

void Program::Read(Values words)
{
    while (!words.empty())
    {
        const auto option = std::ranges::find(m_Options, std::string_view(words[0]), &Option::Name);
        if (option == m_Options.end())
            throw std::invalid_argument(std::string("There is no option ") + words[0]);
        const std::size_t count = option->ValueNames.size();
        // The words still begin with the option's own name, so one more than the count is needed:
        // --capture takes 2 values, and 3 words are enough but 2 are not.
        if (words.size() <= count)
            throw std::invalid_argument("Something is missing: " + UsageOf(*option));
        try
        {
            option->Take(words.subspan(1, count));
        }
        catch (const std::invalid_argument& error)
        {
            // Puts the usage before the reason, as in: --frames COUNT: "0" is no number above 0.
            throw std::invalid_argument(UsageOf(*option) + ": " + error.what());
        }
        words = words.subspan(1 + count);
    }
}

void Program::TakeSize(std::string_view text)
{
    // "1280x720" is cut at index 4 into 1280 and 720. With a second x, as in "800x600x2", the
    // height would be "600x2", which PositiveNumber refuses.
    const std::size_t by = text.find('x');
    if (by == std::string_view::npos)
        throw std::invalid_argument("the x is missing");
    m_Application.Window.Width = PositiveNumber(text.substr(0, by));
    m_Application.Window.Height = PositiveNumber(text.substr(by + 1));
    m_Application.Window.FullScreen = false;
}

int Program::PrintHelp() const
{
    std::cout << m_Help << "\n\n";
    for (const Option& option : m_Options)
        std::cout << "  " << std::left << std::setw(28) << UsageOf(option) << ' ' << option.Help << '\n';
    return EXIT_SUCCESS;
}

int Program::TellOfTheOtherGame() const
{
    Engine::Translations::Load();
    Engine::Application::TellFailure(m_Application, LocalizedTerms::Saving::Running_already);
    return EXIT_FAILURE;
}

int Program::Play() const
{
    if (m_Frames == 0)
        return Engine::Application::Run(m_Application, m_Begin);

    // Static, because the callback captures nothing and can reach them only this way.
    static int framesLeft;
    static bool tookInput;
    framesLeft = m_Frames;
    Engine::Frames::At(Engine::Frames::Stage::End, [] {
        // Once true it stays true: a single frame in which a screen took input is enough.
        tookInput = tookInput || ScreenTakesInput();
        if (--framesLeft == 0)
            Engine::Frames::Quit();
    });
    const int result = Engine::Application::Run(m_Application, m_Begin);
    // This error is counted too, so logging it is what makes the exit code below a failure. It
    // must come before the count is read.
    if (!tookInput)
        Orlamet::LogOf<Program>().Error("No screen took input within ", m_Frames, " frames");
    return Engine::Logger::Errors() > 0 ? EXIT_FAILURE : result;
}

/// Lets entrances and first motions pass before the window opens: nothing is drawn until then.
int Program::Capture(const std::string& file, const std::string& shown) const
{
    // The last 0 keeps a driver that the environment already names.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    Engine::Window::Open(m_Application.Window); // for its device, which stays
    Engine::Window::Close();
    const Engine::SceneObject* preview = Preview(shown);
    if (!preview)
        return EXIT_FAILURE;
    // 60 steps of 1/30 second let two seconds of game time pass.
    for (int frame = 0; frame < 60; frame++)
        Engine::Frames::Step(1.0 / 30.0);
    Engine::Window::Open(m_Application.Window);
    // A step of no length draws the moment reached above without moving it on.
    Engine::Frames::Step(0.0);
    const std::vector<std::uint8_t> png = Engine::EncodePng(PictureOf(*preview));
    const std::filesystem::path path = std::filesystem::absolute(file);
    const bool isWritten = Engine::Files(path.parent_path()).Write(path.filename().native(), png);
    std::cout << file << ": " << Engine::Screening::DrawCalls() << " draw calls\n";
    Engine::Frames::Reset();
    Engine::Window::Close();
    return isWritten ? EXIT_SUCCESS : EXIT_FAILURE;
}

}
