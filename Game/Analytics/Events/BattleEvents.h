/*
 * Battle reporting is split along two axes: the moment, which is the start or the result, and the
 * source, which is the arena or the map. The arena and map bases answer which battles count and
 * what their source adds, while the four final classes only choose the moment in Initialize. Start
 * and result arrive with different arguments, so Sides holds the part that SendBattle needs in the
 * same form from both.
 */
#pragma once

#include "Packages/Analytics/AnalyticsEventBase.h"

namespace Vardun
{

class BattleContext;
class BattleResult;
class BattleSourceData;
class IMapService;
class IVardunPlayer;

/// Reports the beginning or the result of the battles of one source, with the strength of both sides and the player's
/// hero and army.
class BattleAnalyticsEventBase : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;

protected:
    // An arena event calls just one of these two from Initialize, and that choice is all that
    // makes it a start or an end event.
    void ListenToStarts();
    void ListenToResults();

    // This takes a pointer where AddSourceParams takes a reference, so a null source has to be
    // turned down here before the parameters are built.
    virtual bool IsReported(const BattleSourceData* source) const = 0;
    // What the source adds before the armies, and after them.
    virtual void AddPlaceParams(Orlamet::AnalyticsParams& params) const {}
    virtual void AddSourceParams(Orlamet::AnalyticsParams& params, const BattleSourceData& source) const = 0;

private:
    // Player is a reference, so a Sides must not outlive the player it was built from, and it
    // cannot be reassigned afterwards.
    struct Sides
    {
        const IVardunPlayer& Player;
        float ArmyPower;
        float EnemyArmyPower;
    };

    void OnBattleStarted(BattleContext& context);
    void OnBattleResult(const BattleResult& result);
    void SendBattle(Orlamet::AnalyticsParams params, const Sides& sides, const BattleSourceData& source);
};

class ArenaBattleAnalyticsEventBase : public BattleAnalyticsEventBase
{
public:
    using BattleAnalyticsEventBase::BattleAnalyticsEventBase;

private:
    bool IsReported(const BattleSourceData* source) const override;
    void AddSourceParams(Orlamet::AnalyticsParams& params, const BattleSourceData& source) const override;
};

class MapBattleAnalyticsEventBase : public BattleAnalyticsEventBase
{
public:
    using BattleAnalyticsEventBase::BattleAnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    bool IsReported(const BattleSourceData* source) const override;
    void AddPlaceParams(Orlamet::AnalyticsParams& params) const override;
    void AddSourceParams(Orlamet::AnalyticsParams& params, const BattleSourceData& source) const override;

    // Private and null at first, so the map events cannot set it themselves: their own Initialize
    // depends on that of this class.
    IMapService* m_MapService = nullptr;
};

class ArenaBattleStartAnalyticsEvent final : public ArenaBattleAnalyticsEventBase
{
public:
    using ArenaBattleAnalyticsEventBase::ArenaBattleAnalyticsEventBase;
    void Initialize(Orlamet::IGameContext&) override { ListenToStarts(); }
};

class ArenaBattleEndAnalyticsEvent final : public ArenaBattleAnalyticsEventBase
{
public:
    using ArenaBattleAnalyticsEventBase::ArenaBattleAnalyticsEventBase;
    void Initialize(Orlamet::IGameContext&) override { ListenToResults(); }
};

class MapBattleStartAnalyticsEvent final : public MapBattleAnalyticsEventBase
{
public:
    using MapBattleAnalyticsEventBase::MapBattleAnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;
};

class MapBattleEndAnalyticsEvent final : public MapBattleAnalyticsEventBase
{
public:
    using MapBattleAnalyticsEventBase::MapBattleAnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;
};

}
