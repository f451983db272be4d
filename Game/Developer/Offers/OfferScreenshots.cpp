/*
 * Runs the whole game without a window to produce the pictures of the offers.
 * `TakeOfferScreenshots` prepares a fresh profile and the environment, then starts the game
 * together with `GenerateAndQuit`. That task waits for the home screen, has the debug menu begin
 * the run, waits for its end and quits. Failures travel through the logger's error count to the
 * exit code.
 */
#include "Game/Developer/Offers/OfferScreenshots.h"

#include <cstdlib>
#include <iostream>

#include "Engine/Application/Application.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

namespace
{

constexpr const char* ScratchProfile = "OfferScreenshots";
constexpr float LongestStart = 120.0f; // seconds

bool IsAtHome()
{
    const VardunGameContext* game = VardunGameContext::Instance();
    return game && game->HasStarted() && DeveloperTools::Screens().GetOnStack<BattleScreen>(true);
}

Engine::Task<> ArriveAtHome()
{
    co_await Engine::WaitUntil(&IsAtHome);
    co_await Engine::WaitReal(1.0f); // the loading screen fades
}

Engine::Task<> GenerateAndQuit()
{
    try
    {
        if (!co_await Engine::Within(ArriveAtHome(), LongestStart))
            throw std::runtime_error("The home screen has not come");
        auto& menu = dynamic_cast<DebugService&>(DeveloperTools::Service<Orlamet::IDebugService>());
        menu.GenerateOffersInfo();
        // `GenerateOffersInfo` only begins the run, so quitting without this wait would cut it
        // off.
        co_await Engine::WaitUntil([&menu] { return !menu.IsGeneratingOffersInfo(); });
        std::cout << "The pictures are in " << DeveloperSettings::Get().OfferScreenshotsFolder << '\n';
    }
    catch (const std::exception& error)
    {
        Engine::Logger::Plain().Error(error.what());
    }
    // This stands after the catch, so that a failed run ends the application as well.
    Engine::Frames::Quit();
}

}

int TakeOfferScreenshots()
{
    // What an earlier run left behind must go before the folder is used again.
    Engine::CacheFolder().DeleteFolder(ScratchProfile);
    const std::string profile = Engine::CacheFolder().FullPath(ScratchProfile).value();
    Engine::SetDataFolder(profile);
    setenv("VARDUN_CLOUD", (profile + "/Cloud.db").c_str(), 1);
    // SDL reads its drivers when it starts, so they are set before `Run`. The 0 keeps a value that
    // the caller has already set.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    Beginning::IsSkipped = true;

    const int result = Engine::Application::Run({}, [] {
        StartGame();
        GenerateAndQuit().Forget();
    });
    return Engine::Logger::Errors() > 0 ? EXIT_FAILURE : result;
}

}
