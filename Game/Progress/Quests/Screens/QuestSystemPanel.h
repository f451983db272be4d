#pragma once

#include "Game/Core/Widgets/Countdown.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Game/Progress/Quests/Screens/GoalsPanel.h"

namespace Engine
{
class ScrollArea;
}

namespace Vardun
{

/// The quests of one period: the main one, and below it those that can be claimed, the open ones and the claimed ones.
/// Once all are claimed it counts down to the next period.
class QuestSystemPanel final : public GoalsPanel
{
public:
    void Initialize(IVardunGameContext& context, IVardunQuestSystem& questSystem);
    /// Once, and only when there are quests.
    void OnStart() override;
    void Refresh() override;
    void OnUpdate();
    void ScrollToTop();

private:
    const Orlamet::GoalValues<VardunGoal>& GetGoals() const override { return m_QuestSystem->ActiveGoals(); }
    void CreateGoals() override;
    void ClaimGoal(Quest& goal) override;

    void MarkStale() { m_IsStale = true; }
    void SortRows();
    void UpdateRemainingTime(Engine::TimeSpan span);

    Engine::Ref<Engine::Label> RemainingTime;
    Engine::Ref<Engine::SceneObject> Timer;
    Engine::Ref<DailyGoalPrefab> MainGoal;
    Engine::Ref<Engine::SceneObject> Panel; // of the other rows
    Engine::Ref<Engine::ScrollArea> m_List;

    IVardunQuestSystemService* m_Quests = nullptr;
    IVardunQuestSystem* m_QuestSystem = nullptr;
    bool m_started = false;
    bool m_IsStale = false; // a quest has finished, or the period, since the rows were filled
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(QuestSystemPanel, (GoalsPanel), (), (), (RemainingTime, Timer, MainGoal, Panel, m_List))
};

}
