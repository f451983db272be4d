/*
 * Cancels by a flag and a ring of listeners, both in a state that a source shares with its tokens.
 * Cancelling sets the flag, then calls the listeners inside the call. A source made from other
 * tokens listens to them through followers in its own state.
 */
#include "Engine/Tasks/Cancel.h"

#include "Engine/Tasks/Waits.h"

namespace Engine
{

struct Detail::CancelState
{
    /// This state's place among the listeners of one that it follows.
    struct Follower final : CancelListener
    {
        // Weak, because the follower lies inside this very state, which would otherwise keep
        // itself alive.
        std::weak_ptr<CancelState> State;
        void Cancelled() override
        {
            if (const auto state = State.lock())
                CancelSource::Cancel(*state);
        }
    };

    bool IsCancelled = false;
    RingPlace<CancelListener> Listeners;
    Follower Parents[2];
};

bool CancelToken::IsCancelled() const
{
    return m_State && m_State->IsCancelled;
}

bool CancelToken::Listen(CancelListener& listener) const
{
    if (!m_State || m_State->IsCancelled)
        return false;
    m_State->Listeners.Append(listener);
    return true;
}

CancelSource::CancelSource() : m_State(std::make_shared<Detail::CancelState>()) {}

CancelSource::CancelSource(const CancelToken& parent) : CancelSource(parent, CancelToken()) {}

CancelSource::CancelSource(const CancelToken& parent, const CancelToken& other) : CancelSource()
{
    const CancelToken* const parents[] = {&parent, &other};
    for (int i = 0; i < 2; i++)
    {
        m_State->Parents[i].State = m_State;
        if (!parents[i]->Listen(m_State->Parents[i]) && parents[i]->IsCancelled())
            Cancel();
    }
}

void CancelSource::Cancel()
{
    const auto state = m_State; // a listener may destroy this source
    Cancel(*state);
}

void CancelSource::Cancel(Detail::CancelState& state)
{
    if (state.IsCancelled)
        return;
    // Set before the calls: a listener that cancels again returns at once, and none can join while
    // the ring is emptied.
    state.IsCancelled = true;
    while (CancelListener* first = state.Listeners.First())
    {
        first->Leave();
        first->Cancelled();
    }
}

void CancelSource::CancelAfter(float seconds)
{
    // Captures nothing: the source is copied into the function and keeps the state alive until the
    // delay ends.
    const auto later = [](CancelSource source, float delay) -> Task<> {
        co_await WaitReal(delay, source.Token());
        source.Cancel();
    };
    later(*this, seconds).Forget();
}

}
