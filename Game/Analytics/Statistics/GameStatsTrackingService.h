/*
 * Keeps play statistics in two sets of the same type: a lasting total, which is loaded and saved,
 * and one for the current session, which starts empty with the object and is not part of what is
 * saved. The handlers take in news of battles, cards, chests, currencies, arenas, maps, spells,
 * offers and quest goals. Readers get const references to the total or to two lists of the
 * session.
 */
#pragma once

#include <array>

#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

// Only pointers and references to these types occur here, so their names suffice. A file that uses
// their members must include their headers.
class BattleResult;
class IBattleProgressService;
class ICombatEvents;
class IPlayerDetails;
class IPlayerVardun;
class IShopCardOffersService;
class IVardunConfiguration;
class RewardChest;
class ShopCardOffer;
struct CardChangeArgs;
struct CurrencyChange;
struct HeroSpellCastArgs;
struct IntChangeArgs;
struct PlayerMovedArenaArgs;

/// It never asks for a save point: what it counts reaches the disk with the deed itself.
class GameStatsTrackingService final : public IGameStatsTrackingService,
                                       public IInitializableContext,
                                       public Orlamet::IStarteable,
                                       public Orlamet::PersistentObjectBase<TrackingStatistics>
{
public:
    // This and the two getters below return references to live data, not snapshots. A load
    // replaces the total in place, so copy whatever must stay as it was.
    const TrackingStatistics& GameStats() const override { return m_Stats; }
    const std::vector<CardUsedCountStatistic>& CurrentSessionUnitsUsed() const override
    {
        return m_CurrentSessionStats.UnitsUsed;
    }
    const std::vector<HeroUsedStatistic>& CurrentSessionHeroUsed() const override
    {
        return m_CurrentSessionStats.HerosUsed;
    }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    std::string Key() const override { return "Tracking_Stats"; }
    // Replaces the total only. The session's set is left alone, whether the load succeeds or
    // fails.
    void OnLoadSuccessful(TrackingStatistics loadeData) override { m_Stats = std::move(loadeData); }
    void OnLoadUnSuccessful() override { m_Stats = {}; }
    // Hands out a copy of the total as it stands, so later counting does not alter what was given
    // to be saved.
    std::optional<TrackingStatistics> OnSave() override { return m_Stats; }

private:
    template <class Visitor>
    void VisitChannels(Visitor visit);
    template <class Visitor>
    void VisitEvents(Visitor visit);
    // Pointers to the total and then the session's set, so that one loop can enter the same deed
    // in both.
    std::array<TrackingStatistics*, 2> Both() { return {&m_Stats, &m_CurrentSessionStats}; }

    void OnBattleStarted();
    void OnBattleResulted(const BattleResult& result);
    void OnSpellCardChanged(const CardChangeArgs& change);
    void OnUnitCardChanged(const CardChangeArgs& change);
    void OnChestOpened(const RewardChest& chest);
    void OnCurrencyChange(const CurrencyChange& change);
    void OnArenaMoved(const PlayerMovedArenaArgs& move);
    void OnMapLoaded(int mapId, bool isFirstLoad);
    void OnHeroLeveledUp();
    void OnSpellCast(const HeroSpellCastArgs& cast);
    void OnScoreChange(const IntChangeArgs& change);
    void OnOfferBought(const ShopCardOffer& offer);
    void OnGoalClaimed(IVardunQuestSystem& system, Quest& quest);
    float ArenaProgress() const;

    IVardunQuestSystemService* m_Quests = nullptr;
    ICombatEvents* m_CombatEvents = nullptr;
    IPlayerVardun* m_Roster = nullptr;
    IPlayerDetails* m_Player = nullptr;
    IShopCardOffersService* m_CardOffers = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    TrackingStatistics m_Stats;
    TrackingStatistics m_CurrentSessionStats;
    bool m_IsListening = false;
};

}
