/*
 * Answers from the device, the window and the last fitting of a canvas at each call, and keeps
 * nothing itself.
 */
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Orlamet
{

namespace
{

float DotsPerInch()
{
    return Engine::Platform::Current().Device->DotsPerInch();
}

}

double GetDevicePixelRatio()
{
    // The steps do not simply rise: up to 120 dots give 1, up to 160 give 0.75, up to 240 give 1
    // again.
    const float dots = DotsPerInch();
    if (dots <= 160.0f)
        return dots <= 120.0f ? 1.0 : 0.75;
    if (dots <= 320.0f)
        return dots <= 240.0f ? 1.0 : 1.5;
    return dots <= 480.0f ? 2.0 : dots <= 640.0f ? 3.0 : 4.0;
}

float GetDPIWitdth(float width, float screenWidthReference)
{
    // Half the reference width, on a window of 720 pixels at 320 dots per inch, is 0.5 * 720 / 2 =
    // 180.
    return width / screenWidthReference * (static_cast<float>(Engine::Window::Size().x) / (DotsPerInch() / 160.0f));
}

float GetDPIHeight(float height, float screenHeightReference)
{
    return height / screenHeightReference * (static_cast<float>(Engine::Window::Size().y) / (DotsPerInch() / 160.0f));
}

glm::vec2 GetCanvasScale()
{
    return CanvasScalerCustom::LastScale();
}

}
