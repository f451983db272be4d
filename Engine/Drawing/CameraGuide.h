#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{

class Camera;

/// While it works, it draws a camera to what it follows, or to its own place. Of the guides of one camera one works at
/// a time; the next takes the camera from wherever it is.
class CameraGuide : public Component
{
public:
    Ref<Place> Follow;
    float HalfLife = 0.0f; // seconds in which the camera comes half of the way; 0 holds it there

    /// Puts the camera there at once.
    void Snap() { Approach(1.0f); }

    void AfterFrame() override;

private:
    void Approach(float share);

    Ref<Camera> m_Camera;

    BOOST_DESCRIBE_CLASS(CameraGuide, (Component), (Follow, HalfLife), (), (m_Camera))
};

}
