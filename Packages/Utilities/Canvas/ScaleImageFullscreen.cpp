/*
 * Works out size and middle in pixels of the window, then divides both by the canvas scale to get
 * layout units.
 */
#include "Packages/Utilities/Canvas/ScaleImageFullscreen.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

namespace Orlamet
{

void ScaleImageFullscreen::Created()
{
    CanvasScalerCustom::Refreshed().Add(this, &ScaleImageFullscreen::Refresh);
    Refresh();
}

void ScaleImageFullscreen::Refresh()
{
    auto* place = dynamic_cast<Engine::UIPlace*>(&Owner().GetPlace());
    const CanvasScalerCustom* scaler = CanvasScalerCustom::Instance.Get();
    // Without a scaler the rectangle stays as it is until a canvas is next fitted.
    if (!place || !scaler || !scaler->Settings)
        return;
    glm::vec2 size = Engine::Window::Size();
    // The canvas lies `Shift` away from the window's middle, so going back by it finds that
    // middle.
    glm::vec2 middle = -scaler->Shift();
    if (m_EnabledCanvasShift)
    {
        const float bottom = scaler->Settings->ShiftYBottom;
        const float top = scaler->Settings->ShiftYTop;
        size.y -= bottom + top;
        // With 100 pixels at the bottom and 40 at the top, the height loses 140 and the middle
        // rises by 30.
        middle.y += (bottom - top) * 0.5f;
    }
    place->Resize(size / scaler->CanvasScale());
    place->SetLocalPosition(glm::vec3(middle / scaler->CanvasScale(), 0.0f));
}

}

ENGINE_TYPE(Orlamet::ScaleImageFullscreen);
