#pragma once

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class ITimedEvent;
class ITimedEventsSystem;
class TimedEventSetting;
class VardunImagePanel;

/// On the template of an event's emblem: says which of its pictures stands for the event.
class IconLink final : public Engine::Component
{
public:
    Engine::Ref<Engine::Icon> Icon;

private:
    BOOST_DESCRIBE_CLASS(IconLink, (Engine::Component), (Icon), (), ())
};

/// One event in the calendar.
class CalendarItemView final : public Engine::Component
{
public:
    /// It is not seen without one.
    void SetEvent(const TimedEventSetting* setting);

private:
    void ShowCurrencies(const TimedEventSetting& setting);

    Engine::Ref<Engine::Label> Name;
    Engine::Ref<Engine::Label> Description;
    // Each of these may be left out.
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<VardunImagePanel> EventCurrency;
    Engine::Ref<Engine::Label> EventCurrencyLabel;

    BOOST_DESCRIBE_CLASS(CalendarItemView, (Engine::Component), (), (),
                         (Name, Description, Icon, EventCurrency, EventCurrencyLabel))
};

/// The event that runs, the one before it and the next.
class TimedEventCalendarView final : public Engine::Component
{
public:
    void Initialize(IVardunGameContext& context);
    void Refresh();

private:
    void ShowActive(const ITimedEvent& event);

    Engine::Ref<Engine::SceneObject> ActivePrefabParent;
    Engine::Ref<CalendarItemView> Active;
    Engine::Ref<CalendarItemView> Previous;
    Engine::Ref<CalendarItemView> Next;
    Engine::Ref<Engine::Label> ActiveTimer;
    Engine::Ref<Engine::Label> NextTimer;

    ITimedEventsSystem* m_EventSystem = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;

    BOOST_DESCRIBE_CLASS(TimedEventCalendarView, (Engine::Component), (), (),
                         (ActivePrefabParent, Active, Previous, Next, ActiveTimer, NextTimer))
};

}
