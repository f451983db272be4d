#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/UI/ScrollArea.h"

namespace Orlamet
{

enum class InfinityType
{
    Vertical,
    Horizontal
};

enum class VerticalType
{
    TopToBottom,
    BottomToTop
};

enum class HorizontalType
{
    LeftToRight,
    RigthToLeft
};

BOOST_DESCRIBE_ENUM(InfinityType, Vertical, Horizontal)
BOOST_DESCRIBE_ENUM(VerticalType, TopToBottom, BottomToTop)
BOOST_DESCRIBE_ENUM(HorizontalType, LeftToRight, RigthToLeft)

/// What a long list or a pager scrolls, and the way in which its entries follow one another.
class ScrollerDetails : public Engine::Component
{
public:
    Engine::Ref<Engine::ScrollArea> ScrollRect; // the one beside it when none is named
    Engine::Ref<Engine::UIPlace> Content;
    InfinityType ScrollType = InfinityType::Vertical;
    Orlamet::VerticalType VerticalType = Orlamet::VerticalType::TopToBottom;
    Orlamet::HorizontalType HorizontalType = Orlamet::HorizontalType::LeftToRight;

    /// 0 for x, 1 for y.
    int Axis() const { return ScrollType == InfinityType::Horizontal ? 0 : 1; }
    /// 1 when later entries lie farther right or up, -1 when left or down.
    float Direction() const;

    /// Holds the content at the edge where the first entry is.
    void ReloadAnchors();
    /// Toward later entries, in units a second.
    float GetVelocity() const;
    /// The anchored position nearest to this one at which the content lies without a gap at its end.
    glm::vec2 Reachable(const glm::vec2& position) const;

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(ScrollerDetails, (Engine::Component),
                         (ScrollRect, Content, ScrollType, VerticalType, HorizontalType), (), ())
};

}
