/*
 * Pairs a tab button with a panel for each period and routes the three click methods into OpenTab.
 * Initialize must run before the popup is shown or updated, because both steps ask the quest
 * service that it finds.
 */
#pragma once

#include <array>

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

class IVardunQuestSystemService;
class QuestSystemPanel;

/// The quests of the day, the week and the month, each on a tab. What a claim brings opens above it.
class QuestsPopup final : public Orlamet::ScreenView<QuestsPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void DailyClick() { OpenTab(*DailyQuests); }
    void WeeklyClick() { OpenTab(*WeeklyQuests); }
    void MonthlyClick() { OpenTab(*MonthlyQuests); }

private:
    // Holds references to the button and panel, so a Tab is valid only as long as those objects
    // are. Tabs() builds the pairs anew on each call.
    struct Tab
    {
        Engine::Button& Button;
        QuestSystemPanel& Panel;
    };

    Engine::Task<> OnSetupBeforeShow() override;
    void OnUpdate(float time, bool isTopScreen) override;

    std::array<Tab, 3> Tabs() const;
    void StartTabs();
    // Leaves the button of the opened panel unusable and the other two usable, so the open tab
    // can't be chosen again.
    void OpenTab(QuestSystemPanel& panel);

    Engine::Ref<QuestSystemPanel> DailyQuests;
    Engine::Ref<QuestSystemPanel> WeeklyQuests;
    Engine::Ref<QuestSystemPanel> MonthlyQuests;
    Engine::Ref<Engine::Button> DailyQuestsTab;
    Engine::Ref<Engine::Button> WeeklyQuestsTab;
    Engine::Ref<Engine::Button> MonthlyQuestsTab;

    IVardunQuestSystemService* m_Quests = nullptr;

    BOOST_DESCRIBE_CLASS(QuestsPopup, (View), (DailyClick, WeeklyClick, MonthlyClick), (),
                         (DailyQuests, WeeklyQuests, MonthlyQuests, DailyQuestsTab, WeeklyQuestsTab, MonthlyQuestsTab))
};

}
