#pragma once

#include <memory>

#include "Engine/Drawing/Drawable.h"

namespace Engine
{

class Camera;
class Scenery;
struct Pixels;

/// Something in the world, outside of any canvas. Lower order is drawn first, then the farther, then hierarchy; below
/// a Scenery, that decides.
class WorldDrawable : public Drawable
{
public:
    int Order() const { return m_Order; }
    void SetOrder(int order);

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    int m_Order = 0;
    Ref<Scenery> m_Scenery;

    BOOST_DESCRIBE_CLASS(WorldDrawable, (Drawable), (), (), (m_Order))
};

/// Draws every frame what the cameras see.
class Screening
{
public:
    static Painter& ThePainter();
    static void DrawWorld(Painter& painter, const Camera& camera);

    /// Where one object comes after another when the hierarchy is walked from top to bottom.
    static bool ComesBefore(const SceneObject& a, const SceneObject& b);

    /// What the window shows, drawn anew. For captures and tests: it waits for the device.
    static Pixels Capture();

    /// The last frame had nothing new to show.
    static bool IsResting();
    /// Calls to the device in the last frame.
    static int DrawCalls();

private:
    friend class WorldDrawable;
    friend struct ScreeningSteps;

    static void DrawFrame();
    static bool DrawWindow();
};

}
