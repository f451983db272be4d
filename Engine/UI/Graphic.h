#pragma once

#include "Engine/Drawing/Drawable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Layout.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

/// Something drawn on a canvas, filling its rectangle: pictures, texts, lines. Siblings are drawn in their order.
class Graphic : public Drawable, public IWishesSize
{
public:
    UIPlace& Rect() const { return static_cast<UIPlace&>(Owner().GetPlace()); }

    /// Whether it stands in the pointer's way.
    bool CatchesPointer() const { return m_CatchesPointer; }
    void SetCatchesPointer(bool catches) { m_CatchesPointer = catches; }

    glm::vec2 WishedSize() override { return glm::vec2(-1.0f); }
    std::uint32_t WishVersion() const override { return m_WishVersion; }

protected:
    /// Something has changed that shapes the corners and the wished size.
    void ContentChanged()
    {
        m_WishVersion++;
        Changed();
    }

    bool m_CatchesPointer = true;

private:
    std::uint32_t m_WishVersion = 1;

    BOOST_DESCRIBE_CLASS(Graphic, (Drawable, IWishesSize), (), (m_CatchesPointer), ())
};

}
