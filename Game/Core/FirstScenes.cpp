#include "Game/Core/FirstScenes.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"

namespace Vardun
{

namespace
{

/// Without its first scenes there is no game, and nothing to show a message with.
Engine::Task<> Open(std::string scene)
{
    try
    {
        co_await Engine::Scenes::Replace(scene);
    }
    catch (const std::exception& error)
    {
        Engine::Logger::For("Start").Error("The game cannot start: ", error.what());
        Engine::Platform::Current().Device->Quit();
    }
}

}

void StartGame()
{
    Open("First").Forget();
}

Engine::Task<> OpenLoadingScene()
{
    return Open("Loading");
}

}
