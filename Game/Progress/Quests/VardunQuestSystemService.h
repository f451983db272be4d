/*
 * Owns the quest systems of the three periods and offers them through one service. Each system is
 * built from its own settings and takes its key from them. Callers read quests from a system but
 * claim through ClaimQuest, which also pays. IsActive tells whether the systems have been started.
 */
#pragma once

#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Game/Progress/Quests/VardunGoalSettings.h"

namespace Vardun
{

class IBattleProgressService;
class IVardunRewardService;

// Extends setup and teardown of the timed system to the quests in its settings, so that their
// conditions can reach the game's services.
class VardunQuestSystem final : public Orlamet::TimedGoalSystem<IVardunGameContext, VardunGoal>
{
public:
    explicit VardunQuestSystem(const VardunGoalSettings& settings)
        : TimedGoalSystem(settings), m_Key(settings.PersistenceKey)
    {
    }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    std::string Key() const override { return m_Key; }

private:
    // A copy, so Key() doesn't depend on the settings after construction.
    std::string m_Key;
};

/// Starts its three systems in the first frame in which the player has quests.
class VardunQuestSystemService final : public IVardunQuestSystemService,
                                       public IInitializableContext,
                                       public Orlamet::IStarteable,
                                       public Orlamet::IUpdateable
{
public:
    VardunQuestSystemService(const VardunGoalSettings& daily, const VardunGoalSettings& weekly,
                             const VardunGoalSettings& monthly)
        : m_DailyQuests(daily), m_WeeklyQuests(weekly), m_MonthlyQuest(monthly)
    {
    }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;
    void OnUpdate() override;

    bool IsActive() const override { return m_QuestsStarted; }
    IVardunQuestSystem& DailyQuests() override { return m_DailyQuests; }
    IVardunQuestSystem& WeeklyQuests() override { return m_WeeklyQuests; }
    IVardunQuestSystem& MonthlyQuest() override { return m_MonthlyQuest; }
    bool ClaimQuest(Quest& quest) override;

private:
    void StartQuests();
    void GoalFinished(IVardunQuestSystem& sender, Quest& quest);
    // Only relays the event, whereas GoalFinished also publishes a message.
    void GoalClaimed(IVardunQuestSystem& sender, Quest& quest) { OnGoalClaimed(sender, quest); }
    void Pay(const VardunGoal& goal);

    // GoalFinished compares a sender with the addresses of these members to name its period.
    VardunQuestSystem m_DailyQuests;
    VardunQuestSystem m_WeeklyQuests;
    VardunQuestSystem m_MonthlyQuest;
    // This and the two services below are null until Initialize, so no start, update or claim may
    // come before it.
    IVardunGameState* m_GameState = nullptr;
    IBattleProgressService* m_PlayerProgress = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    // Turns true once and stays so; DeInitialize doesn't reset it.
    bool m_QuestsStarted = false;
};

}
