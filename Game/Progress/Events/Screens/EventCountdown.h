#pragma once

#include "Engine/Time/TimeSpan.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

/// Writes a time that runs down into a label, only when its second has changed.
class EventCountdown
{
public:
    /// "2d 3h 5m 20s"
    void Show(Engine::Label& label, Engine::TimeSpan remaining);
    /// For little room: "2d 3h", "3h 5m", "5m 20s".
    void ShowBriefly(Engine::Label& label, Engine::TimeSpan remaining);

private:
    bool HasChanged(Engine::TimeSpan remaining);

    std::int64_t m_Seconds = -1;
};

}
