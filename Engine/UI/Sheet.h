#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

/// Something that lies over a screen for a while. The back key puts it away before the screen, the last one first.
class Sheet final : public Component
{
public:
    BoundEvent<> OnLeave;

    /// In the order in which they came.
    static const std::vector<Sheet*>& All() { return s_All; }

    void SwitchedOn() override { s_All.push_back(this); }
    void SwitchedOff() override { std::erase(s_All, this); }
    void EachFrame() override;

private:
    static inline std::vector<Sheet*> s_All;

    /// Whether it also goes when the player turns to something beside it. That touch still does what it does there.
    bool m_GivesWay = false;

    BOOST_DESCRIBE_CLASS(Sheet, (Component), (OnLeave), (), (m_GivesWay))
};

}
