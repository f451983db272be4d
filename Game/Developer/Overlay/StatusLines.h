#pragma once

#include <string>

#include "Game/Developer/Overlay/DebugOverlay.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IPurchaseTierService;

/// One yellow line at the top of the window.
class StatusLine : public Engine::Component, public IOverlayPart
{
public:
    /// Empty: nothing is drawn.
    virtual std::string Text() const = 0;
    void OnGui() override;

private:
    float m_Gap = 10.0f; // to the left edge

    BOOST_DESCRIBE_CLASS(StatusLine, (Engine::Component), (), (), (m_Gap))
};

/// The game's clock and its week, while the clock is shifted.
class TimerDebugView final : public StatusLine
{
public:
    static void Show(const Orlamet::ITimeService& timeProvider) { SetTimer(&timeProvider); }
    static void Hide() { SetTimer(nullptr); }

    std::string Text() const override;

private:
    static void SetTimer(const Orlamet::ITimeService* timeProvider);

    const Orlamet::ITimeService* m_TimeProvider = nullptr;

    BOOST_DESCRIBE_CLASS(TimerDebugView, (StatusLine), (), (), ())
};

/// How much of a buyer the game takes the player for.
class PlayerPurchaseTierDebugView final : public StatusLine
{
public:
    static void Show(IPurchaseTierService& service);

    std::string Text() const override;

private:
    IPurchaseTierService* m_PurchaseTierService = nullptr;

    BOOST_DESCRIBE_CLASS(PlayerPurchaseTierDebugView, (StatusLine), (), (), ())
};

/// The number of the profile that was chosen in the viewer, until the process ends.
class AccountOverrideDebugView final : public StatusLine
{
public:
    /// A negative one shows nothing.
    static void Show(int id) { s_AccountOverride = id; }

    std::string Text() const override;

private:
    static inline int s_AccountOverride = -1;

    BOOST_DESCRIBE_CLASS(AccountOverrideDebugView, (StatusLine), (), (), ())
};

}
