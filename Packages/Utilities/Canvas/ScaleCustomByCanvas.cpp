/*
 * Multiplies the object's own scale by that of the canvas once, at the first frame.
 */
#include "Packages/Utilities/Canvas/ScaleCustomByCanvas.h"

#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

namespace Orlamet
{

void ScaleCustomByCanvas::FirstFrame()
{
    const glm::vec2 scale = GetCanvasScale();
    Engine::Place& place = Owner().GetPlace();
    // Builds on the scale that is there, so a second run would multiply again. Depth follows the
    // height.
    place.SetLocalScale(place.LocalScale() * glm::vec3(scale, scale.y));
}

}

ENGINE_TYPE(Orlamet::ScaleCustomByCanvas);
