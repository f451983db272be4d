/*
 * Starts the game's first scene: asks once about notifications, then goes on to the loading scene.
 * Cleanup, a separate type, destroys chosen objects that have survived a change of scene.
 */
#include "Game/Startup/FirstScene.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/FirstScenes.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(FirstScene);
ENGINE_TYPE(Cleanup);

void FirstScene::AskForNotifications()
{
    Engine::Device& device = *Engine::Platform::Current().Device;
    const std::string permission = "notifications";
    const Engine::PermissionState state = device.Permission(permission);
    Orlamet::LogOf<FirstScene>().Info("#### WaitForNotificationPermission, status #1: ", static_cast<int>(state),
                                      ", authorized: ", state == Engine::PermissionState::Allowed);
    // Whoever has already answered, either way, is not asked again.
    if (state != Engine::PermissionState::NotRequested)
        return;
    // Not awaited, so loading goes on while the player decides. The second status may therefore
    // still be the old one.
    device.RequestPermission(permission).Forget();
    Orlamet::LogOf<FirstScene>().Info("#### WaitForNotificationPermission, status #2: ",
                                      static_cast<int>(device.Permission(permission)));
}

Engine::Task<> FirstScene::Open()
{
    // A failure here is only logged, and the loading scene opens all the same.
    try
    {
        AskForNotifications();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<FirstScene>().Error("The player cannot be asked about notifications: ", error.what());
    }
    co_await OpenLoadingScene();
}

void Cleanup::Created()
{
    // Only roots are compared, by their exact names.
    for (Engine::SceneObject* survivor : Engine::Scenes::Survivors().Roots())
        if (std::ranges::find(CleanupObjects, survivor->Name) != CleanupObjects.end())
            Engine::Destroy(survivor);
}

}
