#pragma once

#include "Engine/Objects/Place.h"

namespace Orlamet
{

/// Beside a CanvasScalerCustom: shrinks single things and lifts them out of the way of a strip at the bottom.
class CanvasScalerAdvanced : public Engine::Component
{
public:
    float ShiftYBottom = 0.0f; // pixels
    std::vector<Engine::Ref<Engine::Place>> ScrollItems;

    void Refresh();
    float ScaleFactor() const { return (m_Height - ShiftYBottom) / m_Height; }

    void Created() override;

protected:
    /// The share of half the strip by which they rise.
    virtual float Lift(float height) const { return height > 800.0f ? ScaleFactor() : 1.0f; }

private:
    float m_Height = 1.0f; // of the window when it was made

    BOOST_DESCRIBE_CLASS(CanvasScalerAdvanced, (Engine::Component), (ShiftYBottom, ScrollItems, Refresh), (), ())
};

/// The same for things that were laid out 480 pixels high.
class CanvasScalerShiftY : public CanvasScalerAdvanced
{
protected:
    float Lift(float height) const override { return std::min(480.0f / height, 1.0f); }

private:
    BOOST_DESCRIBE_CLASS(CanvasScalerShiftY, (CanvasScalerAdvanced), (), (), ())
};

}
