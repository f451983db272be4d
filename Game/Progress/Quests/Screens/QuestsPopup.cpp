/*
 * Connects the three period panels to the quest service and shows one of them at a time. If quests
 * have started when the popup is set up, it starts the panels and opens the daily one. While
 * quests are active, OnUpdate drives all three panels, including the two that are hidden.
 */
#include "Game/Progress/Quests/Screens/QuestsPopup.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Quests/Screens/QuestSystemPanel.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(QuestsPopup);

void QuestsPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Quests);
    DailyQuests->Initialize(context, m_Quests->DailyQuests());
    WeeklyQuests->Initialize(context, m_Quests->WeeklyQuests());
    MonthlyQuests->Initialize(context, m_Quests->MonthlyQuest());
}

Engine::Task<> QuestsPopup::OnSetupBeforeShow()
{
    if (m_Quests->IsActive())
    {
        StartTabs();
        DailyClick();
    }
    return {};
}

void QuestsPopup::OnUpdate(float, bool)
{
    if (m_Quests->IsActive())
        for (const Tab& tab : Tabs())
            tab.Panel.OnUpdate();
}

std::array<QuestsPopup::Tab, 3> QuestsPopup::Tabs() const
{
    return {{{*DailyQuestsTab, *DailyQuests}, {*WeeklyQuestsTab, *WeeklyQuests}, {*MonthlyQuestsTab, *MonthlyQuests}}};
}

void QuestsPopup::StartTabs()
{
    // Runs on each setup of the popup: a started panel ignores the call, and one that had no
    // quests gets another chance.
    for (const Tab& tab : Tabs())
        tab.Panel.OnStart();
}

void QuestsPopup::OpenTab(QuestSystemPanel& panel)
{
    for (const Tab& tab : Tabs())
    {
        tab.Button.SetUsable(&tab.Panel != &panel);
        tab.Panel.Owner().SetActive(&tab.Panel == &panel);
    }
    panel.Refresh();
    panel.ScrollToTop();
}

}
