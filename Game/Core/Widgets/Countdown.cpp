/*
 * Turns a remaining time into label text once for each whole second. Show and ShowBriefly share
 * m_Seconds, so one Countdown serves one label: a second label asked for in the same second would
 * not be written.
 */
#include "Game/Core/Widgets/Countdown.h"

#include "Game/Core/Widgets/WaitText.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

bool Countdown::HasChanged(Engine::TimeSpan remaining)
{
    // Parts of a second are cut off and negative times count as 0, so 1.9 and 1.2 seconds are the
    // same. m_Seconds begins at -1, which makes the first call true.
    const std::int64_t seconds = std::max<std::int64_t>(remaining.Ticks() / Engine::TimeSpan::TicksPerSecond, 0);
    return std::exchange(m_Seconds, seconds) != seconds;
}

const std::string& Countdown::Text(Engine::TimeSpan remaining, bool withSeconds, bool hideSeconds)
{
    Orlamet::WriteTimeIntervalCountdown(m_Text, remaining, withSeconds, hideSeconds);
    return m_Text;
}

void Countdown::Show(Engine::Label& label, Engine::TimeSpan remaining)
{
    if (HasChanged(remaining))
        label.SetText(Text(std::max(remaining, Engine::TimeSpan())));
}

void Countdown::ShowBriefly(Engine::Label& label, Engine::TimeSpan remaining)
{
    if (HasChanged(remaining))
        label.SetText(WaitText(std::max(remaining, Engine::TimeSpan())));
}

}
