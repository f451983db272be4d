/*
 * Runs one challenge from its saved record to its end. Initialise loads the record or draws a new
 * seed, Start settles the arena rank and starts the rewards module and then the others, and Finish
 * stops them and deletes the record. In between, points arrive at OnPointsChange and claims at
 * OnRewardClaimed; both work on the shared m_CurrentData and save it before OnChanged goes out.
 */
#include "Game/Progress/Challenges/Challenge.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Challenges/IChallengeDataRepository.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Random/IRandom.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeRewardsData);
ENGINE_TYPE(CurrentChallengeData);

Challenge::Challenge(const ChallengeSettings& settings, ChallengeModules modules)
    : m_ChallengeId(settings.SettingId()), m_Modules(std::move(modules)),
      m_RewardsModule(settings.StepSettings, settings.Rewards, *this)
{
}

void Challenge::Initialise(IVardunGameContext& context, IChallengeDataRepository& repository)
{
    Orlamet::Require(context.ServiceLocator(), m_BattleProgressService);
    for (const auto& module : m_Modules)
        module->Initialize(context, *this);
    m_RewardsModule.Initialize(context, *this);

    m_ChallengeData = &repository;
    if (auto saved = repository.GetData<CurrentChallengeData>(m_ChallengeId))
    {
        m_CurrentData = std::move(*saved);
        // OnPointsChange only adds, so a negative saved total would have to be earned back first.
        m_CurrentData.CurrentPoints = std::max(m_CurrentData.CurrentPoints, 0);
    }
    else
    {
        auto& random = Orlamet::Require<Orlamet::IRandomService>(context.ServiceLocator());
        // Saved with the run, so that its rewards can be drawn again from the same seed after a
        // load.
        m_CurrentData.RewardsData.RewardsSeed = random.Range(0, std::numeric_limits<int>::max());
    }
    // Asked before Start fills in the rank, after which no run would look fresh.
    m_IsFreshStart = m_CurrentData.ArenaRank <= CurrentChallengeData::NoRank;
}

void Challenge::Start()
{
    // Settled once for the whole run: a rank gained later changes neither the step points nor the
    // rewards.
    if (m_CurrentData.ArenaRank <= CurrentChallengeData::NoRank)
        m_CurrentData.ArenaRank = m_BattleProgressService->ArenaRank();
    m_RewardsModule.OnStart(m_CurrentData); // first: when it fails, nobody is listening yet
    for (const auto& module : m_Modules)
        module->OnStart(m_CurrentData);
    m_IsRunning = true;
    SaveData();
}

void Challenge::Finish()
{
    if (!m_IsRunning)
        return;
    Stop();
    if (m_CurrentData.CurrentPoints == 0) // a wrong clock may have let it begin too early
        m_CurrentData.ArenaRank = CurrentChallengeData::NoRank;
    SaveData(); // with the rewards that its end has paid
    m_ChallengeData->DeleteData(m_ChallengeId);
}

void Challenge::DeInitialize()
{
    // Unlike Finish, this leaves the record in place, so the run can go on later.
    if (m_IsRunning)
        Stop();
    for (const auto& module : m_Modules)
        module->DeInitialize();
}

void Challenge::Stop()
{
    // Cleared first, so that points reported by a finishing module are ignored. The rewards module
    // finishes last, so that the others can still claim from it.
    m_IsRunning = false;
    for (const auto& module : m_Modules)
        module->OnFinish(m_CurrentData);
    m_RewardsModule.OnFinish();
}

void Challenge::SetFreshStart(bool isFresh)
{
    if (std::exchange(m_IsFreshStart, isFresh) != isFresh)
        OnChanged();
}

void Challenge::OnPointsChange(int pointChange)
{
    if (!m_IsRunning || pointChange <= 0)
        return;
    m_CurrentData.CurrentPoints = Engine::SaturatedAdd(m_CurrentData.CurrentPoints, pointChange);
    const bool hasReachedStep = m_RewardsModule.ProcessRewards(m_CurrentData.CurrentPoints);
    SaveData();
    if (hasReachedStep)
        OnChanged();
}

void Challenge::OnRewardClaimed(const RewardAmounts& rewards)
{
    SaveData();
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create(rewards, RewardSource::Challenge, -1, m_ChallengeId.ToString()));
    OnChanged();
}

bool Challenge::IsValid(const IRewardAmount& reward) const
{
    // With no filter among the modules, every reward is valid.
    return std::ranges::all_of(ModulesOf<ISerializedRewardFilter>(),
                               [&](const ISerializedRewardFilter* filter) { return filter->IsValid(reward); });
}

void Challenge::SaveData()
{
    m_ChallengeData->SaveData(m_ChallengeId, m_CurrentData);
}

}
