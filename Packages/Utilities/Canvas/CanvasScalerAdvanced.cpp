/*
 * Shrinks the listed items and raises them above a bottom strip, measured against the window
 * height at creation.
 */
#include "Packages/Utilities/Canvas/CanvasScalerAdvanced.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Orlamet
{

void CanvasScalerAdvanced::Created()
{
    m_Height = static_cast<float>(Engine::Window::Size().y);
}

void CanvasScalerAdvanced::Refresh()
{
    if (!Owner().Get<CanvasScalerCustom>())
        return;
    for (const Engine::Ref<Engine::Place>& item : ScrollItems)
    {
        // With a height of 1000 and a strip of 100, the scale is 0.9 and the rise 0.9 * 100 * 0.5
        // = 45.
        item->SetLocalPosition({0.0f, Lift(m_Height) * ShiftYBottom * 0.5f, item->LocalPosition().z});
        item->SetLocalScale(ScaleFactor());
    }
}

}

ENGINE_TYPE(Orlamet::CanvasScalerAdvanced);
ENGINE_TYPE(Orlamet::CanvasScalerShiftY);
