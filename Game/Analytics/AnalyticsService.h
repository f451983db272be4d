/*
 * Declares the service that ties the game's tracked events to the backends. Game code asks it for
 * an event by name, while the tracked events send theirs through the same provider interface. The
 * service owns both sides and the repository between runs of Initialize and DeInitialize.
 */
#pragma once

#include "Game/Analytics/Backends/AppsFlyerSettings.h"
#include "Game/Analytics/Backends/MultipleAnalyticsBackend.h"
#include "Game/Analytics/EventTable.h"
#include "Game/Core/IAnalyticsService.h"
#include "Packages/Analytics/AnalyticsRepository.h"

namespace Vardun
{

/// Keeps the table of events, what they remember, and the backends to which they go.
class AnalyticsService final : public IAnalyticsService,
                               public Orlamet::IInitializable<Orlamet::IGameContext>,
                               public Orlamet::IStarteable
{
public:
    explicit AnalyticsService(const AppsFlyerSettings& appsFlyerSettings);

    /// Tells this run of the game from all others.
    const std::string& SessionGuid() const { return m_SessionGuid; }

    void Initialize(Orlamet::IGameContext& context) override;
    void OnStart() override;
    void DeInitialize() override;

    // The event is bound to m_Backend, so one call reaches the whole list of backends.
    Orlamet::AnalyticsEvent Event(std::string name) override { return {m_Backend, std::move(name)}; }
    std::string ZorvId() override;
    void SetZorvId(const std::string& id, bool setBackends) override;
    void Clear() override;
    void SetUserProperty(const std::string& name, const std::string& value);

private:
    void CreateBackends();

    std::string m_SessionGuid;
    AppsFlyerSettings m_AppsFlyerSettings;
    MultipleAnalyticsBackend m_Backend;
    Orlamet::AnalyticsRepository m_Repository;
    // Declared last and so destroyed first: the events are given references to this service and to
    // m_Repository.
    TrackedEvents m_TrackedEvents;
};

}
