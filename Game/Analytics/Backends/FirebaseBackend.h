#pragma once

#include "Game/Analytics/Backends/IVardunAnalyticsBackend.h"

namespace Vardun
{

/// The cloud's event analytics. Only 64-bit numbers arrive there as numbers, all else as text; an event in which a
/// value is missing is refused.
class FirebaseBackend final : public IVardunAnalyticsBackend
{
public:
    explicit FirebaseBackend(std::string userId) : m_UserId(std::move(userId)) {}

    void Init(Orlamet::IGameContext& context) override;
    void Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties) override;
    /// Crash reports keep the id with which the run began.
    void SetUserId(const std::string& id) override;
    void SetUserProperty(const std::string& name, const std::string& value) override;

private:
    std::string m_UserId;
};

}
