/*
 * Undoes the uneven stretch of the canvas for one object, when it is created and again after each
 * fitting.
 */
#include "Packages/Utilities/Canvas/ScaleConstantRatio.h"

#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

namespace Orlamet
{

void ScaleConstantRatio::Created()
{
    CanvasScalerCustom::Refreshed().Add(this, &ScaleConstantRatio::Refresh);
    Refresh();
}

void ScaleConstantRatio::Refresh()
{
    const glm::vec2 scale = GetCanvasScale();
    // The smaller scale wins: at 2 by 1.5 the object gets 0.75 by 1, so both directions end at
    // 1.5.
    const float smaller = std::min(scale.x, scale.y);
    Owner().GetPlace().SetLocalScale({smaller / scale.x, smaller / scale.y, 1.0f});
}

}

ENGINE_TYPE(Orlamet::ScaleConstantRatio);
