#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"

namespace Engine
{
class Bar;
class Image;
}

namespace Orlamet
{

class TextAditionAnimationScript;

/// A bar that shows a value of a maximum, with a text such as "7/20": goals, cards on the way to the next level.
class FillBar : public Engine::Component
{
public:
    /// As it was set last, after clamping.
    int Value() const { return m_Value; }

    /// `difference` is what floats up beside the text of an animated bar.
    void SetFill(int value, int maxValue, bool animate = false, int difference = 0);
    /// Shows another text until the next animated value.
    void OwerideLabel(std::string label);

private:
    void FillAnchor(float share, bool animate);
    void FillImage(float share, bool animate);

    Engine::Ref<TextAditionAnimationScript> m_BarLabel;
    Engine::Ref<Engine::Bar> m_Filler;
    bool m_AnchorFill = true; // else the picture below is filled in place of the bar
    Engine::Ref<Engine::Image> m_FilledImage;
    float m_AnchorBase = 0.0f;     // the least share that shows once there is anything
    bool m_ClampValueToMax = true; // else the text may say "25/20"
    float m_GainTime = 0.0f;       // seconds that a gain is only shown before it is filled

    int m_Value = 0;

    BOOST_DESCRIBE_CLASS(FillBar, (Engine::Component), (), (),
                         (m_BarLabel, m_Filler, m_AnchorFill, m_FilledImage, m_AnchorBase, m_ClampValueToMax,
                          m_GainTime))
};

}
