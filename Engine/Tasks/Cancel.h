#pragma once

#include <memory>
#include <stdexcept>

#include "Engine/Tasks/Ring.h"

namespace Engine
{

/// Thrown by what was cancelled on purpose: nobody takes it for a fault, and it is not logged as one.
class OperationCancelled : public std::runtime_error
{
public:
    OperationCancelled() : std::runtime_error("Cancelled") {}
};

/// Something that a cancelled source calls once, inside `Cancel`. It leaves the source when it is destroyed.
class CancelListener : public RingPlace<CancelListener>
{
public:
    virtual ~CancelListener() = default;

protected:
    friend class CancelSource;
    virtual void Cancelled() = 0;
};

namespace Detail
{
struct CancelState;
}

/// Handed down to whatever may be cancelled. Valid when its source is gone; a default one is never cancelled.
class CancelToken
{
public:
    CancelToken() = default;

    bool IsCancelled() const;
    void ThrowIfCancelled() const
    {
        if (IsCancelled())
            throw OperationCancelled();
    }
    /// False, and nothing is kept, when it is cancelled already or never can be.
    bool Listen(CancelListener& listener) const;

    friend bool operator==(const CancelToken&, const CancelToken&) = default;

private:
    friend class CancelSource;
    explicit CancelToken(std::shared_ptr<Detail::CancelState> state) : m_State(std::move(state)) {}

    std::shared_ptr<Detail::CancelState> m_State;
};

class CancelSource
{
public:
    CancelSource();
    /// Cancelled together with the other token.
    explicit CancelSource(const CancelToken& parent);
    CancelSource(const CancelToken& parent, const CancelToken& other);

    CancelToken Token() const { return CancelToken(m_State); }
    bool IsCancelled() const { return Token().IsCancelled(); }

    /// Ends delays inside the call; a repeated call does nothing.
    void Cancel();
    /// In real time.
    void CancelAfter(float seconds);

private:
    friend struct Detail::CancelState;

    static void Cancel(Detail::CancelState& state);

    std::shared_ptr<Detail::CancelState> m_State;
};

}
