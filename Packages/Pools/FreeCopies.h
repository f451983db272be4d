#pragma once

#include <algorithm>
#include <deque>

#include "Engine/Objects/Ref.h"

namespace Orlamet
{

/// Copies that wait to be used again, the oldest first. Those that are destroyed meanwhile are passed over.
template <class T>
class FreeCopies
{
public:
    void Add(T& copy) { m_Copies.push_back(&copy); }
    bool Has(const T& copy) const { return std::find(m_Copies.begin(), m_Copies.end(), &copy) != m_Copies.end(); }
    int Count() const
    {
        return static_cast<int>(std::ranges::count_if(m_Copies, [](const auto& copy) { return bool(copy); }));
    }

    /// None when there is none.
    T* Take()
    {
        while (!m_Copies.empty())
        {
            const Engine::Ref<T> copy = m_Copies.front();
            m_Copies.pop_front();
            if (copy)
                return copy.Get();
        }
        return nullptr;
    }

private:
    std::deque<Engine::Ref<T>> m_Copies;
};

}
