#pragma once

#include <memory>

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Tasks/Task.h"

namespace Orlamet
{

/// Blurs what a camera sees on the graphics device.
class ICameraBlurEffect
{
public:
    virtual ~ICameraBlurEffect() = default;
    virtual Engine::Task<> RenderBlur(Engine::Colour colour) = 0;
    /// Shows the result.
    virtual std::shared_ptr<Engine::Material> GetUIMaterial() const = 0;
};

/// Makes the blurred background of a popup: by the camera's effect if there is one, else from a small screenshot.
class ScreenshotHelper
{
public:
    static inline ICameraBlurEffect* CameraBlur = nullptr;

    /// What the main camera sees, so many pixels wide. Throws std::logic_error without one.
    static std::shared_ptr<const Engine::Sprite> TakeScreenshot(int widthSize, int blurRadius, int blurIterations);

    static bool HasNewBlur() { return CameraBlur != nullptr; }
    /// True: show `GetUIMaterial`. False: show `GetBackgroundSprite`, which takes the place of the one before.
    static Engine::Task<bool> RenderBlurBackground(Engine::Colour colour);
    static std::shared_ptr<const Engine::Sprite> GetBackgroundSprite();
    static std::shared_ptr<Engine::Material> GetUIMaterial();
};

}
