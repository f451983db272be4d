/*
 * Fills the calendar of the active, previous and next event. Refresh takes one snapshot from the
 * event system, gives each item its settings or null, and then adds what needs more than settings:
 * the emblem and remaining time of the active event, and the start of the next. Initialize has to
 * run first, since it fetches the two services that Refresh uses.
 */
#include "Game/Progress/Events/Screens/TimedEventCalendarView.h"

#include "Engine/Text/Format.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Widgets/VardunImagePanel.h"
#include "Game/Progress/Events/EventTerms.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/Screens/EventVisualPrefab.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(IconLink);
ENGINE_TYPE(CalendarItemView);
ENGINE_TYPE(TimedEventCalendarView);

void CalendarItemView::SetEvent(const TimedEventSetting* setting)
{
    Owner().SetActive(setting != nullptr);
    if (!setting)
        return;
    Name->SetText(setting->EventName());
    Description->SetText(setting->EventDescription());
    // The picture is read from the emblem's template itself, so no emblem is created for it.
    if (Icon)
        Icon->SetPicture(setting->GameDefinition->EventGraphicPrefab->Get<IconLink>()->Icon->Picture());
    ShowCurrencies(*setting);
}

void CalendarItemView::ShowCurrencies(const TimedEventSetting& setting)
{
    // Shops that share an icon add it once, in the order of the shops: icons a, a, b give a, b.
    std::vector<const Engine::Sprite*> icons;
    if (const auto* mode = dynamic_cast<const IShopEventGameMode*>(setting.GameDefinition))
        for (const TimedEventShopSettings* shop : mode->EventShopSettings())
            if (!std::ranges::count(icons, shop->EventCurrency->Icon))
                icons.push_back(shop->EventCurrency->Icon);

    // The label must be settled before the icons are moved into the panel below, as it depends on
    // whether there are some.
    if (EventCurrencyLabel)
        EventCurrencyLabel->Owner().SetActive(EventCurrency && !icons.empty());
    if (EventCurrency)
        EventCurrency->Create(std::move(icons));
}

void TimedEventCalendarView::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_EventSystem, m_TimeService);
}

void TimedEventCalendarView::Refresh()
{
    const TimedEventCalendar calendar = m_EventSystem->GetCalendar();
    // The old emblem goes first, or a second Refresh would leave two under the parent.
    DestroyChildren(*ActivePrefabParent);
    Active->SetEvent(calendar.Active ? m_EventSystem->GetSettings(calendar.Active->Id()) : nullptr);
    Previous->SetEvent(calendar.Previous);
    Next->SetEvent(calendar.Next);

    if (calendar.Active)
        ShowActive(*calendar.Active);
    if (const TimedEventSetting* next = calendar.Next)
    {
        const Engine::DateTime start = next->Schedule->GetClosestScheduleTime(*next, m_TimeService->Now());
        NextTimer->SetText(Engine::Format("{0}, {1}", start.Text("dddd"), start.Text("d")));
    }
}

void TimedEventCalendarView::ShowActive(const ITimedEvent& event)
{
    event.EventVisual().UpdateEventGraphic(*ActivePrefabParent);
    // 20 hours are shown as a countdown, 30 hours (1.25 days) as one day, and 36 hours (1.5 days)
    // already use the term for several days.
    const double days = event.TimeRemaining().TotalDays();
    if (days < 1.0)
        ActiveTimer->SetText(Orlamet::FormatTimeIntervalCountdown(event.TimeRemaining(), false, true));
    else if (days < 1.5)
        ActiveTimer->SetText(LocalizedTerms::Events::One_day);
    else
        ActiveTimer->SetText(Engine::Format(LocalizedTerms::Events::Days, days));
}

}
