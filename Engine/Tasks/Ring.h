#pragma once

namespace Engine
{

/// A place in a ring of Ts, part of T itself: joining and leaving allocate nothing, and who is destroyed has left. A
/// RingPlace that is no T is a ring's beginning and end.
template <class T>
class RingPlace
{
public:
    RingPlace() = default;
    RingPlace(const RingPlace&) = delete;
    RingPlace& operator=(const RingPlace&) = delete;
    ~RingPlace() { Leave(); }

    void Leave()
    {
        if (!m_After)
            return;
        m_Before->m_After = m_After;
        m_After->m_Before = m_Before;
        m_After = m_Before = nullptr;
    }

    // For the ring itself:

    void Append(RingPlace& place)
    {
        place.Leave();
        Close();
        place.m_After = this;
        place.m_Before = m_Before;
        place.m_Before->m_After = m_Before = &place;
    }
    T* First() const { return m_After && m_After != this ? static_cast<T*>(m_After) : nullptr; }
    /// Takes all of the other ring's places to the end of this one.
    void TakeAll(RingPlace& other)
    {
        if (!other.First())
            return;
        Close();
        other.m_After->m_Before = m_Before;
        m_Before->m_After = other.m_After;
        other.m_Before->m_After = this;
        m_Before = other.m_Before;
        other.m_After = other.m_Before = &other;
    }

private:
    void Close()
    {
        if (!m_After)
            m_After = m_Before = this;
    }

    RingPlace* m_Before = nullptr;
    RingPlace* m_After = nullptr;
};

}
