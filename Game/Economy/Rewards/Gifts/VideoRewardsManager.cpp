/*
 * Lets each video reward be claimed once per interval. Initialize builds one portion per
 * definition and connects its expiry to the event of the service; OnStart then resumes the waits,
 * and ClaimPortion starts a new one. The interval is shared by all portions and read whenever a
 * wait is resumed or started.
 */
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardsSettings.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(VideoRewardDefinition);

// The callback holds this, so a portion must not move in memory; the manager keeps each behind a
// unique_ptr. The name of the wait comes from the id, as in VideoReward_3 for id 3, so ids have to
// differ.
VideoRewardWithDelayPortion::VideoRewardWithDelayPortion(const VideoRewardDefinition& definition,
                                                         Orlamet::ITimersManager& timers,
                                                         const Orlamet::ITimeService& time)
    : Definition(definition),
      m_Wait(timers, time, Engine::Format("VideoReward_{0}", definition.id), [this] { OnPortionExpired(*this); })
{
}

// Without a running wait there is nothing to follow, so this is called again after each start.
void VideoRewardWithDelayPortion::FollowTimer()
{
    if (m_Wait.IsRunning())
        m_Wait.Timer()->OnRemainingTimeUpdate.Add(this, &VideoRewardWithDelayPortion::HandleUpdate);
}

void VideoRewardsManager::Initialize(Orlamet::IGameContext& context)
{
    const Orlamet::ILocator& services = context.ServiceLocator();
    Require(services, m_SavePoint);
    SetPortionInterval(Orlamet::Require<IVardunRemoteConfigService>(services).Config().AdTimerMinutes);
    for (const VideoRewardDefinition* definition : SettingsManager::Rewards().VideoRewards)
    {
        m_Portions.push_back(std::make_unique<VideoRewardWithDelayPortion>(
            *definition, Orlamet::Require<Orlamet::ITimersManager>(services),
            Orlamet::Require<Orlamet::ITimeService>(services)));
        // Connected before OnStart resumes the waits, so an expiry noticed there still reaches the
        // listeners of the service.
        m_Portions.back()->OnPortionExpired.Add(
            [this](VideoRewardWithDelayPortion& portion) { OnVideoRewardAvailable(portion); });
    }
}

void VideoRewardsManager::OnStart()
{
    for (const auto& portion : m_Portions)
    {
        portion->m_Wait.Resume(m_Interval);
        portion->FollowTimer();
    }
}

VideoRewardWithDelayPortion* VideoRewardsManager::GetPortion(int id) const
{
    // If two definitions share an id, the first one is found.
    const auto found = std::ranges::find(m_Portions, id, [](const auto& portion) { return portion->Definition.id; });
    return found == m_Portions.end() ? nullptr : found->get();
}

bool VideoRewardsManager::ClaimPortion(VideoRewardWithDelayPortion& portion)
{
    // A second claim during the wait changes nothing and returns false.
    if (!portion.Expired())
        return false;
    portion.m_Wait.Start(m_Interval);
    // Has to follow Start, because it connects only to a wait that is running.
    portion.FollowTimer();
    m_SavePoint->SaveSoon();
    return true;
}

}
