#pragma once

#include "Engine/Drawing/Camera.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Graphic.h"

namespace Engine
{

/// The root of things laid out in rectangles. It lies in the world before the camera it names; its children are drawn
/// and hit in hierarchy order, the last on top.
class Canvas : public Component
{
public:
    /// The camera it is seen through; the main one when none is named.
    Camera* SeenBy() const;
    void SetCamera(Camera* camera) { m_Camera = camera; }
    int Order() const { return m_Order; }
    void SetOrder(int order) { m_Order = order; }

    /// The topmost graphic that catches the pointer at a screen point, over all canvases that the window shows.
    static Graphic* HitAt(const glm::vec2& screen, Canvas** canvas = nullptr);

    static void DrawAll(Painter& painter, const Camera& camera);
    /// Ends when nothing that lies on a canvas lacks its picture, be it still transparent.
    static Task<> GatherPictures();

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    Ref<Camera> m_Camera;
    int m_Order = 0; // among canvases of one camera; a canvas inside another is lifted out of its siblings' order by it

    BOOST_DESCRIBE_CLASS(Canvas, (Component), (), (), (m_Camera, m_Order))
};

/// Multiplies the alpha of all below it, and can close all below it to the pointer.
class FadeGroup : public Component
{
public:
    float Alpha() const { return m_Alpha; }
    void SetAlpha(float alpha) { m_Alpha = alpha; }
    /// Whether the controls below can be used.
    bool IsUsable() const { return m_IsUsable; }
    void SetUsable(bool usable);
    /// Whether what is below stands in the pointer's way.
    bool CatchesPointer() const { return m_CatchesPointer; }
    void SetCatchesPointer(bool catches) { m_CatchesPointer = catches; }

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    void RefreshControls() const;

    float m_Alpha = 1.0f;
    bool m_IsUsable = true;
    bool m_CatchesPointer = true;

    BOOST_DESCRIBE_CLASS(FadeGroup, (Component), (), (), (m_Alpha, m_IsUsable, m_CatchesPointer))
};

/// Enlarges its object, keeping its shape, until it fills the rectangle of its parent: what was laid out for one size
/// is shown at any, and its pictures stay sharp.
class Zoom : public Component
{
public:
    /// Gives the present scale.
    float Fit() const;

private:
    mutable float m_Scale = 1.0f; // its part of the place's scale; a copy takes it over

    BOOST_DESCRIBE_CLASS(Zoom, (Component), (), (), (m_Scale))
};

/// Shows of what is below it only what lies in its rectangle; taps beside it hit nothing below.
class Viewport : public Component
{
    BOOST_DESCRIBE_CLASS(Viewport, (Component), (), (), ())
};

}
