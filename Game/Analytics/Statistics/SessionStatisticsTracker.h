/*
 * Owns the session record and the trackers that write to it, and ties both to the life of the
 * service. Initialize must come before OnStart, which needs the locator. Until OnStart there are
 * no trackers, so an update does nothing.
 */
#pragma once

#include "Game/Analytics/Statistics/StatisticsTrackers.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// Reports at each start what its trackers have counted in the sessions before. The game does not install it.
class SessionStatisticsTracker final : public virtual Orlamet::IService,
                                       public Orlamet::IInitializable<Orlamet::IGameContext>,
                                       public Orlamet::IPrioritizedStarteable,
                                       public Orlamet::IUpdateable,
                                       public Orlamet::PersistentObjectBase<SessionStatistics>
{
public:
    explicit SessionStatisticsTracker(Orlamet::IAnalyticsEventProvider& analytics) : m_Analytics(analytics) {}

    void Initialize(Orlamet::IGameContext& context) override;
    // Destroying the trackers also ends their subscriptions. Without this, a second OnStart would
    // add a second set and count everything twice.
    void DeInitialize() override { m_Trackers.clear(); }
    int Priority() const override { return -2; }
    void OnStart() override;
    void OnUpdate() override;

    std::string Key() const override { return "LastSessionDetails"; }
    void OnLoadSuccessful(SessionStatistics record) override { m_Record = std::move(record); }
    void OnLoadUnSuccessful() override { m_Record = {}; }
    std::optional<SessionStatistics> OnSave() override { return m_Record; }

private:
    void Report() const;

    Orlamet::IAnalyticsEventProvider& m_Analytics;
    const Orlamet::ILocator* m_Services = nullptr;
    // The trackers hold references to its parts. It is declared before them and so is destroyed
    // after them, and a load assigns to it in place.
    SessionStatistics m_Record;
    std::vector<std::unique_ptr<StatisticsTrackerBase>> m_Trackers;
};

}
