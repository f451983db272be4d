/*
 * Runs the daily, weekly and monthly systems, holds back their start until the game state enables
 * quests, and pays for claims. Initialize has to come before OnStart, because it stores the game
 * state that StartQuests asks. Events of the systems are relayed to this service's own
 * subscribers, and a finished quest is also published as a message.
 */
#include "Game/Progress/Quests/VardunQuestSystemService.h"

#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunGameState.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Quests/QuestMessages.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void VardunQuestSystem::Initialize(IVardunGameContext& context)
{
    TimedGoalSystem::Initialize(context);
    for (const VardunGoal* goal : m_Settings.Goals)
        if (goal)
            goal->Initialize(context);
}

void VardunQuestSystem::DeInitialize()
{
    TimedGoalSystem::DeInitialize();
    for (const VardunGoal* goal : m_Settings.Goals)
        if (goal)
            goal->DeInitialize();
}

void VardunQuestSystemService::Initialize(IVardunGameContext& context)
{
    for (IVardunQuestSystem* system : Systems())
        system->Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_PlayerProgress, m_RewardService);
    m_GameState = &context.GameState();
}

void VardunQuestSystemService::DeInitialize()
{
    for (IVardunQuestSystem* system : Systems())
        system->DeInitialize();
}

void VardunQuestSystemService::OnStart()
{
    for (IVardunQuestSystem* system : Systems())
    {
        // Subscribing before StartQuests means that a quest which finishes while the systems start
        // is still passed on.
        system->OnGoalFinished.Add(this, &VardunQuestSystemService::GoalFinished);
        system->OnGoalClaimed.Add(this, &VardunQuestSystemService::GoalClaimed);
    }
    StartQuests();
}

void VardunQuestSystemService::OnUpdate()
{
    StartQuests();
    // The attempt above may have just succeeded, in which case the systems get their first update
    // in this same call.
    if (m_QuestsStarted)
        for (IVardunQuestSystem* system : Systems())
            system->OnUpdate();
}

void VardunQuestSystemService::StartQuests()
{
    if (m_QuestsStarted || !m_GameState->QuestsEnabled())
        return;
    // Set before the systems start, so IsActive() is already true for handlers that run during the
    // start.
    m_QuestsStarted = true;
    for (IVardunQuestSystem* system : Systems())
        system->OnStart();
}

void VardunQuestSystemService::GoalFinished(IVardunQuestSystem& sender, Quest& quest)
{
    OnGoalFinished(sender, quest);
    // The sender is told apart by address, and whatever is neither daily nor weekly counts as
    // monthly.
    const char* period = &sender == &m_DailyQuests ? "Daily" : &sender == &m_WeeklyQuests ? "Weekly" : "Monthly";
    Orlamet::Messages::Publish(ChannelId::QUEST_FINISHED, QuestFinishedArgs::Create(quest.shared_from_this(), period));
}

bool VardunQuestSystemService::ClaimQuest(Quest& quest)
{
    // The address is compared as well as the id, so another quest object with the same id is
    // refused. ClaimGoal stands last in the condition, so only a system that holds this very quest
    // is asked, and payment follows only if it agrees.
    for (IVardunQuestSystem* system : Systems())
        if (FindGoal(system->ActiveGoals(), quest.Id()).get() == &quest && system->ClaimGoal(quest))
        {
            Orlamet::LogOf<VardunQuestSystemService>().Debug("Goal ", quest.Goal->Name(), " claimed : C:True F:True");
            Pay(*quest.Goal);
            return true;
        }
    return false;
}

void VardunQuestSystemService::Pay(const VardunGoal& goal)
{
    const int rank = m_PlayerProgress->MaxArenaReached();
    // Returning here keeps a chest quest from also being paid as separate rewards below.
    if (goal.ShowAsChest)
        return m_RewardService->OpenChest(*goal.RewardChest, rank, goal.Name());
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create(m_RewardService->GetRewards(goal.RewardsAt(rank)),
                                                           RewardSource::Quest, goal.Id(), goal.Name()));
}

}
