/*
 * Runs the buttons that lead into running events and the panel that is seen only while there are
 * some. A button holds no event: it looks up its place in the active list whenever it needs one,
 * on each refresh and again on a tap. The panel refreshes when its screen is shown and when an
 * event starts.
 */
#include "Game/Progress/Events/Screens/EventEntries.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventEventButton);
ENGINE_TYPE(EventPanelWidget);

void TimedEventEventButton::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_EventSysytem);
    EnterButton->OnClick.Add(this, &TimedEventEventButton::EnterEvent);
}

std::shared_ptr<ITimedEvent> TimedEventEventButton::Event() const
{
    const std::vector<std::shared_ptr<ITimedEvent>>& events = m_EventSysytem->ActiveEvents();
    // An index past the end gives none, so with two events running a third button hides itself.
    return m_Index < std::ssize(events) ? events[static_cast<std::size_t>(m_Index)] : nullptr;
}

void TimedEventEventButton::Refresh()
{
    const std::shared_ptr<ITimedEvent> event = Event();
    Owner().SetActive(event != nullptr);
    if (!event)
        return;
    // The exchange stores the new id and returns the old one, so the emblem is made anew only when
    // another event takes this place. At first m_ShownId is empty and differs from any id.
    if (std::exchange(m_ShownId, event->Id()) != event->Id())
        event->EventVisual().UpdateEventGraphic(*ButtonHolder);
    m_Countdown.ShowBriefly(*Timer, event->TimeRemaining());
}

void TimedEventEventButton::EnterEvent()
{
    // Looked up afresh, since the list may have changed since the last refresh.
    if (const std::shared_ptr<ITimedEvent> event = Event())
        m_EventSysytem->EnterEvent(event->Id());
}

void TimedEventEventButton::Finish()
{
    if (Engine::Platform::Current().Device->IsDeveloperBuild)
        m_EventSysytem->FinishEvent(Event());
    Refresh();
}

void EventPanelWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_EventSystem);
    m_EventSystem->OnEventStart.Add(this, &EventPanelWidget::Refresh);
}

void EventPanelWidget::DeInitialize()
{
    // Undoes the subscription made in Initialize, so that the event system does not call a widget
    // that is gone.
    m_EventSystem->OnEventStart.Remove(this, &EventPanelWidget::Refresh);
}

void EventPanelWidget::Refresh()
{
    const bool isAnyRunning = !m_EventSystem->ActiveEvents().empty();
    EventPanel->SetActive(isAnyRunning);
    if (Lock)
        Lock->SetActive(!isAnyRunning);
}

}
