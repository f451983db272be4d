/*
 * Runs two ladders of chests, one climbed by days and one by seconds played. OnUpdate gathers
 * frame time into whole seconds, and each second looks for a new day and then counts play time.
 * Steps that are earned or claimed go through Changed, which saves and refreshes the badges.
 * Initialize has to come first, since loading clamps the saved counts against the lengths of the
 * definitions.
 */
#include "Game/Economy/Rewards/Gifts/GameplayRewardService.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Economy/Rewards/Gifts/GameplayRewardDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(GameplayRewardSaveData);

void GameplayRewardService::Initialize(Orlamet::IGameContext& context)
{
    const auto& configuration = Orlamet::Require<IVardunConfiguration>(context.ServiceLocator());
    m_Daily = configuration.DailyRewardDefinition();
    m_Gameplay = configuration.GameplayRewardDefinition();
    Require(context.ServiceLocator(), m_Time, m_Rewards, m_Progress, m_Badges);
    RegisterToManagerOf(context);
}

void GameplayRewardService::OnStart()
{
    Load();
    LookForNewDay();
    Changed();
}

void GameplayRewardService::OnLoadSuccessful(SaveData data)
{
    m_Data = data;
    // The order matters: each claimed count is clamped against its earned count, and
    // GameplayEarned reads PlaySeconds, so that is set before the last line. If the daily list has
    // shrunk from 7 to 5, a saved 7 earned and 6 claimed become 5 and 5.
    m_Data.DaysEarned = std::clamp(data.DaysEarned, 0, DailyLength());
    m_Data.DailyClaimed = std::clamp(data.DailyClaimed, 0, m_Data.DaysEarned);
    m_Data.PlaySeconds = std::max(data.PlaySeconds, 0);
    m_Data.GameplayClaimed = std::clamp(data.GameplayClaimed, 0, GameplayEarned());
}

void GameplayRewardService::OnUpdate()
{
    // A long frame counts as one second at most, so the remainder stays below one. With 0.7
    // gathered, a frame of 3 seconds gives 1.7: one second is counted and 0.7 is left.
    m_PartOfSecond += std::min(Engine::Time::FrameReal(), 1.0f);
    if (m_PartOfSecond < 1.0f)
        return;
    m_PartOfSecond -= 1.0f;
    LookForNewDay();
    CountSecond();
}

int GameplayRewardService::DailyLength() const
{
    return static_cast<int>(m_Daily->Rewards.size());
}

int GameplayRewardService::GameplayLength() const
{
    return static_cast<int>(m_Gameplay->Rewards.size());
}

int GameplayRewardService::GameplayEarned() const
{
    const auto isEarned = [this](const PlayTimeReward& step) { return step.PlayTime <= PlayTime(); };
    return static_cast<int>(std::ranges::count_if(m_Gameplay->Rewards, isEarned));
}

void GameplayRewardService::CountSecond()
{
    // Once the last step is earned the clock stands still until the ladder begins anew. Below
    // that, only a second that reaches a new step leads to a save from here.
    const int earned = GameplayEarned();
    if (earned == GameplayLength())
        return;
    m_Data.PlaySeconds++;
    if (GameplayEarned() > earned)
        Changed();
}

void GameplayRewardService::LookForNewDay()
{
    const Engine::DateTime today = m_Time->Now().Date();
    // One day ahead is a journey westward; more is a clock that was wrong.
    if (m_Data.LastDay > today.AddDays(1))
    {
        Orlamet::LogOf<GameplayRewardService>().Info("The last day of gifts lies ahead: it becomes today");
        m_Data.LastDay = today;
        Save();
    }
    // The same day again, or a last day that is tomorrow, earns nothing.
    if (today <= m_Data.LastDay)
        return;

    m_Data.LastDay = today;
    // Resetting before the increment makes today the first step of the new ladder: 7 earned and 7
    // claimed of 7 become 0 and 0, then 1 earned. With 7 earned and 6 claimed nothing is reset,
    // and the cap keeps 7.
    if (m_Data.DailyClaimed == DailyLength())
        m_Data.DaysEarned = m_Data.DailyClaimed = 0;
    if (m_Data.GameplayClaimed == GameplayLength())
        m_Data.PlaySeconds = m_Data.GameplayClaimed = 0;
    m_Data.DaysEarned = std::min(m_Data.DaysEarned + 1, DailyLength());
    Changed();
}

RewardLadder GameplayRewardService::Daily()
{
    // The counts are a snapshot, but ClaimNext checks the state at the time it is called. It holds
    // this, so it must not outlive the service.
    return {DailyLength(), m_Data.DaysEarned, m_Data.DailyClaimed, [this] { ClaimDaily(); }};
}

RewardLadder GameplayRewardService::Gameplay()
{
    return {GameplayLength(), GameplayEarned(), m_Data.GameplayClaimed, [this] { ClaimGameplay(); }};
}

void GameplayRewardService::ClaimDaily()
{
    // Something waiting means that claimed is below earned, and earned is at most the length, so
    // the index below is in range.
    if (Daily().Waiting() <= 0)
        return;
    const VardunRewardChest& chest = *m_Daily->Rewards[m_Data.DailyClaimed++];
    // The claim is saved before the chest opens, so whatever OpenChest sets off already sees this
    // step as claimed.
    Changed();
    m_Rewards->OpenChest(chest, m_Progress->MaxArenaReached(), "Daily_Reward");
}

void GameplayRewardService::ClaimGameplay()
{
    if (Gameplay().Waiting() <= 0)
        return;
    const VardunRewardChest& chest = *m_Gameplay->Rewards[m_Data.GameplayClaimed++].Chest;
    Changed();
    m_Rewards->OpenChest(chest, m_Progress->MaxArenaReached(), "Gameplay_Reward");
}

void GameplayRewardService::Changed()
{
    Save();
    if (m_Daily->MiniNotificationType)
        m_Badges->SetNotification(*m_Daily->MiniNotificationType, Daily().Waiting());
    if (m_Gameplay->MiniNotificationType)
        m_Badges->SetNotification(*m_Gameplay->MiniNotificationType, Gameplay().Waiting());
}

}
