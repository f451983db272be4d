/*
 * Produces the blurred background in one of two ways and keeps the last screenshot for everyone
 * who shows it. RenderBlurBackground prefers the camera effect, whose result is then reached
 * through GetUIMaterial; otherwise it stores a small blurred screenshot for GetBackgroundSprite.
 * The screenshot and the effect pointer are static, so all callers share them.
 */
#include "Packages/Legacy/Screens/ScreenshotHelper.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Packages/Legacy/Screens/LinearBlur.h"

namespace Orlamet
{

namespace
{

std::shared_ptr<const Engine::Sprite> g_Screenshot;

// Clears both pieces of shared state together; the effect is only pointed to, not owned.
const Engine::RestartStep g_ForgetScreenshot([] {
    g_Screenshot.reset();
    ScreenshotHelper::CameraBlur = nullptr;
});

}

std::shared_ptr<const Engine::Sprite> ScreenshotHelper::TakeScreenshot(int widthSize, int blurRadius,
                                                                       int blurIterations)
{
    Engine::Camera* camera = Engine::Camera::Main();
    if (!camera)
        throw std::logic_error("There is no main camera to take a screenshot with");
    const glm::vec2 screen = Engine::Window::Size();
    // The height follows the window's proportions, rounded down: 75 wide on a 1920 by 1080 window
    // gives 42.
    const auto target = Engine::Texture::Target(widthSize, static_cast<int>(screen.y / screen.x * widthSize));
    camera->SetTarget(target);
    camera->DrawOnce();
    // Taken off again, or the camera would go on drawing into the texture.
    camera->SetTarget(nullptr);
    // Reading back and blurring need a device; without one the sprite is made from the target as
    // it is.
    if (Engine::Window::HasDevice())
        target->SetPixels(LinearBlur::Blur(target->ReadPixels(), blurRadius, blurIterations));
    return Engine::Sprite::FromTexture(target);
}

Engine::Task<bool> ScreenshotHelper::RenderBlurBackground(Engine::Colour colour)
{
    if (CameraBlur)
    {
        co_await CameraBlur->RenderBlur(colour);
        co_return true;
    }
    // Views that still hold the former sprite keep it alive; only the shared pointer moves on.
    g_Screenshot = TakeScreenshot(75, 2, 2);
    co_return false;
}

std::shared_ptr<const Engine::Sprite> ScreenshotHelper::GetBackgroundSprite()
{
    return g_Screenshot;
}

std::shared_ptr<Engine::Material> ScreenshotHelper::GetUIMaterial()
{
    return CameraBlur ? CameraBlur->GetUIMaterial() : nullptr;
}

}
