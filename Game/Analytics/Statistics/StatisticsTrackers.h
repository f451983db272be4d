/*
 * Declares the session trackers and the base that manages their subscriptions. A tracker calls
 * Listen in its constructor, which subscribes at once and stores how to undo it; the base
 * destructor then undoes it all. Each holds a reference to its part of a record owned elsewhere,
 * so that record must outlive it.
 */
#pragma once

#include "Game/Analytics/Statistics/SessionStatistics.h"
#include "Packages/Analytics/AnalyticsEvent.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/ILocator.h"

namespace Vardun
{

class BattleResult;
class IDungeonService;
class IMapService;
class IPlayerDetails;
class IPlayerVardun;
class IScreenHolderLocator;
struct CurrencyChange;

/// Counts one side of a session into its part of the record, for as long as it lives.
class StatisticsTrackerBase
{
public:
    StatisticsTrackerBase() = default;
    // A copy would repeat the stored farewells while its listeners still pointed to the first
    // tracker. Declaring this also rules out moving.
    StatisticsTrackerBase(const StatisticsTrackerBase&) = delete;
    virtual ~StatisticsTrackerBase();

    // Only reads the counts, so reporting does not reset them.
    virtual void AppendParams(Orlamet::AnalyticsEvent& event) const = 0;
    // Empty by default, as only a tracker that measures time by frames needs it.
    virtual void OnUpdate() {}

protected:
    // The argument types are deduced from the channel alone. That lets a caller pass a lambda or a
    // braced object and method, from which they could not be deduced.
    template <class... Args>
    void Listen(const Orlamet::MessageChannel<Args...>& channel,
                std::type_identity_t<Engine::Callback<Args...>> listener)
    {
        Orlamet::Messages::Subscribe(channel, listener);
        // Keeps its own copy of the listener, because the same one must be given to unsubscribe.
        // The channel is held by reference and must outlive the tracker.
        m_Farewells.push_back([&channel, listener] { Orlamet::Messages::Unsubscribe(channel, listener); });
    }
    /// The source must outlive the tracker.
    template <class... Args>
    void Listen(Engine::Event<Args...>& source, std::type_identity_t<Engine::Callback<Args...>> listener)
    {
        source.Add(listener);
        m_Farewells.push_back([&source, listener] { source.Remove(listener); });
    }

private:
    std::vector<std::function<void()>> m_Farewells;
};

// Counts battles whose source is the arena, and notes the player's standing after each.
class ArenaStatisticsTracker final : public StatisticsTrackerBase
{
public:
    ArenaStatisticsTracker(ArenaSessionStatistics& record, const Orlamet::ILocator& services);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;

private:
    void OnBattleResulted(const BattleResult& result);

    ArenaSessionStatistics& m_Record;
    IPlayerDetails& m_Player;
};

// Works from messages alone and therefore needs no services.
class CurrencyStatisticsTracker final : public StatisticsTrackerBase
{
public:
    explicit CurrencyStatisticsTracker(CurrencySessionStatistics& record);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;

private:
    void OnChange(const CurrencyChange& change);
    void OnHealed(const CurrencyChange& price);

    CurrencySessionStatistics& m_Record;
};

// Has no handler methods: its listeners are lambdas that raise the counters directly.
class QuestStatisticsTracker final : public StatisticsTrackerBase
{
public:
    QuestStatisticsTracker(QuestSessionStatistics& record, const Orlamet::ILocator& services);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;

private:
    QuestSessionStatistics& m_Record;
};

// Mixes two kinds of data: battle counts that grow, and a list of maps that is replaced as a
// whole.
class MapsStatisticsTracker final : public StatisticsTrackerBase
{
public:
    MapsStatisticsTracker(MapSessionStatistics& record, const Orlamet::ILocator& services);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;

private:
    void OnBattleResulted(const BattleResult& result);
    void RefreshMaps();

    MapSessionStatistics& m_Record;
    IMapService& m_MapService;
};

/// Of units, spells and heroes it names five each, the least used first.
class CardsUsedStatisticsTracker final : public StatisticsTrackerBase
{
public:
    CardsUsedStatisticsTracker(CardsUsedSessionStatistics& record, const Orlamet::ILocator& services);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;

private:
    void OnBattleStarted();
    void OnBattleResulted(const BattleResult& result);
    // Adds nothing if the present roster does not have the hero.
    void AppendHero(Orlamet::AnalyticsEvent& event, int place, int heroId) const;

    CardsUsedSessionStatistics& m_Record;
    IPlayerVardun& m_Roster;
};

// Gets battle times from the results, and the rest by adding frames in OnUpdate.
class TimeSpentStatisticsTracker final : public StatisticsTrackerBase
{
public:
    TimeSpentStatisticsTracker(TimeSessionStatistics& record, const Orlamet::ILocator& services);
    void AppendParams(Orlamet::AnalyticsEvent& event) const override;
    void OnUpdate() override;

private:
    void OnBattleResulted(const BattleResult& result);

    TimeSessionStatistics& m_Record;
    IScreenHolderLocator& m_Screens;
    IDungeonService& m_Dungeons;
    // Lives only as long as the tracker and is not saved with the record.
    bool m_IsInEvent = false;
};

}
