#pragma once

#include <memory>
#include <vector>

#include "Engine/Events/Event.h"
#include "Game/Core/Time/SavedWait.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class ISavePoint;

/// A video reward and its wait. There is one for each definition, for the whole run.
class VideoRewardWithDelayPortion
{
public:
    VideoRewardWithDelayPortion(const VideoRewardDefinition& definition, Orlamet::ITimersManager& timers,
                                const Orlamet::ITimeService& time);

    const VideoRewardDefinition& Definition;
    Engine::Event<VideoRewardWithDelayPortion&> OnPortionExpired;
    Engine::Event<VideoRewardWithDelayPortion&, Engine::TimeSpan> OnRemainingTimeUpdate;

    /// The wait is over: it can be had.
    bool Expired() const { return !m_Wait.IsRunning(); }
    Engine::TimeSpan TimeRemaining() const { return m_Wait.Left(); }

private:
    friend class VideoRewardsManager;

    void FollowTimer();
    void HandleUpdate() { OnRemainingTimeUpdate(*this, TimeRemaining()); }

    SavedWait m_Wait;
};

class IVideoRewardsService : public virtual Orlamet::IService
{
public:
    /// A wait has ended, perhaps while the game was closed.
    Engine::Event<VideoRewardWithDelayPortion&> OnVideoRewardAvailable;

    /// None for an unknown id.
    virtual VideoRewardWithDelayPortion* GetPortion(int id) const = 0;
    /// Only starts the wait: the caller rolls and announces in the same step. False when it is not available.
    virtual bool ClaimPortion(VideoRewardWithDelayPortion& portion) = 0;
};

class VideoRewardsManager final : public IVideoRewardsService,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;

    VideoRewardWithDelayPortion* GetPortion(int id) const override;
    bool ClaimPortion(VideoRewardWithDelayPortion& portion) override;
    /// At least one.
    void SetPortionInterval(int minutes) { m_Interval = Engine::TimeSpan::FromMinutes(std::max(minutes, 1)); }

private:
    std::vector<std::unique_ptr<VideoRewardWithDelayPortion>> m_Portions;
    Engine::TimeSpan m_Interval;
    ISavePoint* m_SavePoint = nullptr;
};

}
