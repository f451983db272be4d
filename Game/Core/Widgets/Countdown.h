#pragma once

#include "Engine/Time/TimeSpan.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

/// Writes a time that runs down into a label, only when its second has changed.
class Countdown
{
public:
    /// "2d 3h 5m 20s"
    void Show(Engine::Label& label, Engine::TimeSpan remaining);
    /// As `WaitText`.
    void ShowBriefly(Engine::Label& label, Engine::TimeSpan remaining);
    /// For who writes the label himself: true once for each second.
    bool HasChanged(Engine::TimeSpan remaining);
    /// As `FormatTimeIntervalCountdown` gives it, in memory that is kept from second to second.
    const std::string& Text(Engine::TimeSpan remaining, bool withSeconds = true, bool hideSeconds = false);

private:
    std::int64_t m_Seconds = -1;
    std::string m_Text;
};

}
