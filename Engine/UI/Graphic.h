#pragma once

#include "Engine/Drawing/Drawable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

/// Something drawn on a canvas, filling its rectangle: pictures, texts, lines. Siblings are drawn in their order.
class Graphic : public Drawable
{
public:
    UIPlace& Rect() const { return static_cast<UIPlace&>(Owner().GetPlace()); }

    /// Whether it stands in the pointer's way.
    bool CatchesPointer() const { return m_CatchesPointer; }
    void SetCatchesPointer(bool catches) { m_CatchesPointer = catches; }

    /// The size it would like to have; layouts ask for it. Negative: no wish.
    virtual glm::vec2 WishedSize() { return glm::vec2(-1.0f); }

protected:
    bool m_CatchesPointer = true;

    BOOST_DESCRIBE_CLASS(Graphic, (Drawable), (), (m_CatchesPointer), ())
};

}
