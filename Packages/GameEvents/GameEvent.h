#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Events/Callback.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Orlamet
{

class GameEventBase : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(GameEventBase, (Engine::Asset), (), (), ())
};

/// An event that lives in an asset: all who refer to the asset raise and hear it without knowing each other.
///     class AlarmEvent : public GameEvent<AlarmEvent, int> { … };
template <class TEvent, class T>
class GameEvent : public GameEventBase
{
public:
    using Listener = Engine::Callback<const T&>;

    /// The latest listener first. One may remove itself meanwhile; one that is added waits for the next time.
    void Invoke(const T& sender) const
    {
        for (std::size_t left = m_Listeners.size(); left > 0; left = std::min(left - 1, m_Listeners.size()))
        {
            const Listener listener = m_Listeners[left - 1];
            listener(sender);
        }
    }
    void Listen(const Listener& listener) const { AddUnique(m_Listeners, listener); }
    void Unlisten(const Listener& listener) const { std::erase(m_Listeners, listener); }

    const TEvent& operator+=(const Listener& listener) const
    {
        Listen(listener);
        return static_cast<const TEvent&>(*this);
    }
    const TEvent& operator-=(const Listener& listener) const
    {
        Unlisten(listener);
        return static_cast<const TEvent&>(*this);
    }

private:
    mutable std::vector<Listener> m_Listeners;
};

}
