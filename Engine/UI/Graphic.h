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
    /// For the pointer it is at least as large as this, except where a neighbour that asks for the same is shown.
    const glm::vec2& LeastTouch() const { return m_LeastTouch; }
    void SetLeastTouch(const glm::vec2& size) { m_LeastTouch = size; }

    glm::vec2 WishedSize() override { return glm::vec2(-1.0f); }
    std::uint32_t WishVersion() const override { return m_WishVersion; }

protected:
    friend class Canvas;

    /// The area moved onto whole pixels of the screen, so that its edges are crisp; as it is while it is turned or
    /// grows. `scale` is that of `Build`.
    static Area OnWholePixels(const Placement& place, const Area& area, float scale);

    /// Something has changed that shapes the corners and the wished size.
    void ContentChanged()
    {
        m_WishVersion++;
        Changed();
    }

    bool m_CatchesPointer = true;
    glm::vec2 m_LeastTouch{0.0f};

private:
    /// Where the camera that is being drawn has its pixels.
    struct PixelGrid
    {
        glm::vec2 Low{0.0f};
        float PerUnit = 0.0f;
    };
    static PixelGrid s_Pixels;

    std::uint32_t m_WishVersion = 1;

    BOOST_DESCRIBE_CLASS(Graphic, (Drawable, IWishesSize), (), (m_CatchesPointer, m_LeastTouch), ())
};

}
