/*
 * Loads the saved session record, builds one tracker for each of its parts and, if a record was
 * loaded, sends a single analytics event to which each tracker adds its parameters. After that the
 * trackers count into the same record, which is passed on when saving is due.
 */
#include "Game/Analytics/Statistics/SessionStatisticsTracker.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ArenaSessionStatistics);
ENGINE_TYPE(CurrencySessionStatistics);
ENGINE_TYPE(QuestSessionStatistics);
ENGINE_TYPE(MapProgressStatistic);
ENGINE_TYPE(MapSessionStatistics);
ENGINE_TYPE(CardsUsedSessionStatistics);
ENGINE_TYPE(TimeSessionStatistics);
ENGINE_TYPE(SessionStatistics);

void SessionStatisticsTracker::Initialize(Orlamet::IGameContext& context)
{
    m_Services = &context.ServiceLocator();
    RegisterToManagerOf(context);
}

void SessionStatisticsTracker::OnStart()
{
    // The load comes first because MapsStatisticsTracker writes to the record in its constructor,
    // and a later load would overwrite that.
    Load();
    m_Trackers.push_back(std::make_unique<ArenaStatisticsTracker>(m_Record.Arena, *m_Services));
    m_Trackers.push_back(std::make_unique<CurrencyStatisticsTracker>(m_Record.Currency));
    m_Trackers.push_back(std::make_unique<QuestStatisticsTracker>(m_Record.Quests, *m_Services));
    m_Trackers.push_back(std::make_unique<MapsStatisticsTracker>(m_Record.Maps, *m_Services));
    m_Trackers.push_back(std::make_unique<CardsUsedStatisticsTracker>(m_Record.CardUsed, *m_Services));
    m_Trackers.push_back(std::make_unique<TimeSpentStatisticsTracker>(m_Record.Times, *m_Services));
    // Sent before any counting by messages or frames, so the totals are those of earlier sessions.
    // Only the map list is already fresh.
    if (Manager().IsLoaded(*this))
        Report();
}

void SessionStatisticsTracker::OnUpdate()
{
    for (const auto& tracker : m_Trackers)
        tracker->OnUpdate();
}

void SessionStatisticsTracker::Report() const
{
    Orlamet::AnalyticsEvent event = m_Analytics.Event("last_session_statistics");
    for (const auto& tracker : m_Trackers)
        tracker->AppendParams(event);
    event.Track();
}

}
