#pragma once

#include <exception>
#include <memory>
#include <vector>

#include "Engine/Events/Callback.h"

namespace Engine
{

namespace Detail
{
/// Logs the error that is being handled.
void LogListenerFailure() noexcept;
}

/// A list of listeners, called in the order of their coming. A call uses the list as it was when the call began: who is
/// removed meanwhile is still called, who is added waits for the next call. Calls may nest and allocate nothing.
template <class... Args>
class Event
{
public:
    using Listener = Callback<Args...>;

    void Add(Listener listener) { Own().push_back(std::move(listener)); }
    template <class T, class F>
    void Add(T* object, F function)
    {
        Add(Listener(object, function));
    }

    /// Takes back the last listener that equals this one.
    void Remove(const Listener& listener)
    {
        if (!m_List)
            return;
        const auto found = std::find(m_List->rbegin(), m_List->rend(), listener);
        if (found == m_List->rend())
            return;
        const auto index = m_List->rend() - found - 1;
        std::vector<Listener>& own = Own();
        own.erase(own.begin() + index);
    }
    template <class T, class F>
    void Remove(T* object, F function)
    {
        Remove(Listener(object, function));
    }

    void Clear() { m_List.reset(); }
    bool Has(const Listener& listener) const { return m_List && std::ranges::find(*m_List, listener) != m_List->end(); }
    bool IsEmpty() const { return !m_List || m_List->empty(); }
    int Count() const { return m_List ? static_cast<int>(m_List->size()) : 0; }

    /// Adds the present listeners to another event.
    void CopyTo(Event& other) const
    {
        if (m_List)
            other.Own().insert(other.Own().end(), m_List->begin(), m_List->end());
    }

    /// A listener that throws is logged, and the others are called.
    void operator()(Args... args) const
    {
        if (const auto list = m_List)
            for (const Listener& listener : *list)
                try
                {
                    listener(args...);
                }
                catch (...)
                {
                    Detail::LogListenerFailure();
                }
    }

    /// The first error ends the call and reaches the caller.
    void CallStrictly(Args... args) const
    {
        if (const auto list = m_List)
            for (const Listener& listener : *list)
                listener(args...);
    }

private:
    /// The list, to be changed: a copy while a call walks the present one.
    std::vector<Listener>& Own()
    {
        if (!m_List)
            m_List = std::make_shared<std::vector<Listener>>();
        else if (m_List.use_count() > 1)
            m_List = std::make_shared<std::vector<Listener>>(*m_List);
        std::erase_if(*m_List, [](const Listener& listener) { return listener.IsSilent(); });
        return *m_List;
    }

    std::shared_ptr<std::vector<Listener>> m_List;
};

}
