/*
 * While m_GivesWay is set, calls OnLeave for a press that hits nothing or a graphic outside the
 * sheet's object and its descendants.
 */
#include "Engine/UI/Sheet.h"

#include "Engine/Input/Input.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"

namespace Engine
{

void Sheet::EachFrame()
{
    if (!m_GivesWay || !Input::WentDown())
        return;
    const Graphic* touched = Canvas::HitAt(Input::Position());
    if (!touched || (&touched->Owner() != &Owner() && !touched->Owner().IsBelow(Owner())))
        OnLeave();
}

}

ENGINE_TYPE(Engine::Sheet);
