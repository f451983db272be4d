/*
 * Keeps the listeners of an event in a shared list that is copied before a change if someone else
 * holds it. A running call holds the list it walks, so adding, removing or clearing meanwhile
 * leaves that walk intact.
 */
#include "Engine/Events/Event.h"

#include "Engine/Debug/Logger.h"

namespace Engine
{

void EventBase::Add(const CallbackBase& listener)
{
    Own().push_back(listener);
}

void EventBase::Remove(const CallbackBase& listener)
{
    if (!Has(listener))
        return;
    List& list = Own();
    const auto last = std::find_if(list.rbegin(), list.rend(), [&](const auto& one) { return one.IsSame(listener); });
    // A reverse iterator's base() lies one element further on, hence the step by next().
    if (last != list.rend())
        list.erase(std::next(last).base());
}

bool EventBase::Has(const CallbackBase& listener) const
{
    return m_List && std::ranges::any_of(*m_List, [&](const auto& one) { return one.IsSame(listener); });
}

void EventBase::CopyTo(EventBase& other) const
{
    // Holding the list here makes Own() clone it when both events are the same, so the range being
    // read is not the vector that grows.
    if (const auto list = m_List)
    {
        List& others = other.Own();
        others.insert(others.end(), list->begin(), list->end());
    }
}

void EventBase::Clear()
{
    // Lets go of this event's hold alone; a call under way keeps the list alive until it ends.
    m_List.reset();
}

EventBase::List& EventBase::Own()
{
    if (!m_List)
        m_List = std::make_shared<List>();
    else if (m_List.use_count() > 1)
        m_List = std::make_shared<List>(*m_List);
    // Silent listeners leave the list here, at the next change, so Count() may include them until
    // then.
    std::erase_if(*m_List, [](const CallbackBase& listener) { return listener.IsSilent(); });
    return *m_List;
}

void Detail::LogListenerFailure() noexcept
{
    try
    {
        // Rethrows the error in flight to learn its type, so this has to be called from within a
        // catch block.
        throw;
    }
    catch (const std::exception& error)
    {
        Logger::For("Events").Error("A listener failed: ", error.what());
    }
    catch (...)
    {
        Logger::For("Events").Error("A listener failed");
    }
}

}
