/*
 * Shows one dungeon as a row and passes its clicks on to the dungeon service or the details
 * screen. SetData and each show run ShowData, which rebuilds what depends on progress and state,
 * while setup fills in the name, description and icon. ShowData ends by trying to start the
 * celebration, which also has a second trigger when the row is switched on.
 */
#include "Game/Map/Dungeons/Screens/DungeonWidget.h"

#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"
#include "Packages/Components/ProgressBar.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonVisual);
ENGINE_TYPE(DungeonWidget);

void DungeonWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_DungeonService);
    m_EnterButton->OnClick.Add(this, &DungeonWidget::OpenDungeon);
    m_UnlockButton->OnClick.Add(this, &DungeonWidget::UnlockDungeon);
    m_InfoButton->OnClick.Add(this, &DungeonWidget::OpenDungeonMainScreen);
}

void DungeonWidget::DeInitialize()
{
    m_EnterButton->OnClick.Remove(this, &DungeonWidget::OpenDungeon);
    m_UnlockButton->OnClick.Remove(this, &DungeonWidget::UnlockDungeon);
    m_InfoButton->OnClick.Remove(this, &DungeonWidget::OpenDungeonMainScreen);
}

void DungeonWidget::SetData(const DungeonData* dungeon)
{
    // Only the pointer is kept, so the data must stay alive until another is set.
    m_DungeonSetup = dungeon;
    ShowData();
}

Engine::Task<> DungeonWidget::OnSetupBeforeShow()
{
    if (!m_DungeonSetup)
        return {};
    const DungeonSettings& settings = *m_DungeonSetup->Settings;
    m_DungeonName->SetText(settings.NameId.GetTranslation());
    m_Description->SetText(settings.DescriptionSelectId.GetTranslation());
    // The texts are set at once; the returned task covers only the picture.
    return LoadIcon(settings.Icon, m_MainIcon);
}

void DungeonWidget::ShowData()
{
    // Done before the test for null, so an emptied row drops its views too. Since SetData and
    // OnShow both come here, 3 rewards would otherwise turn into 6.
    m_RewardItems.Clear();
    Owner().SetActive(m_DungeonSetup != nullptr);
    if (!m_DungeonSetup)
        return;

    const DungeonData& dungeon = *m_DungeonSetup;
    m_CurrencyButton->SetCurrencyChange(dungeon.Settings->UnlockCost);
    m_ProgressBar->SetProgress(dungeon.Progress, false);
    m_RewardItems.Add(m_DungeonService->GetRewardPreview(dungeon.ID), *m_RewardPrefabs, *m_RewardItemParent);
    DungeonVisualState::Apply(m_DungeonVisualStates, dungeon.State);
    // The last entry that lists an object decides. If Bronze and then Silver name the same one, a
    // Bronze dungeon switches it on and then off again.
    for (const DungeonVisual& visual : m_Visuals)
        for (const Engine::Ref<Engine::SceneObject>& object : visual.Visuals)
            object->SetActive(visual.DungeonClass == dungeon.DungeonClass());
    if (m_HeroModificationPanel)
        ShowHeroFactionModifiers(*dungeon.Settings, *m_HeroModificationPanel);
    // Comes after the row was switched on, because a celebration starts only while the row is
    // working.
    StartCelebration();
}

void DungeonWidget::StartCelebration()
{
    if (!m_CelebrateWidget)
        return;
    // A refresh may come in the middle of a celebration. Stopping alone would leave its object
    // visible, so that is hidden as well before a new start is considered.
    m_Celebration.Stop();
    m_CelebrateWidget->SetActive(false);
    // The row may be switched on before it has a dungeon, hence the test for null.
    const bool isFinished = m_DungeonSetup && m_DungeonSetup->State == DungeonState::Finished;
    if (isFinished && m_DungeonSetup->CelebrateOnFinish && IsWorking())
        m_Celebration = Engine::RunOn(*this, Celebrate(m_DungeonSetup->ID));
}

// Waits 0.5, shows the object for 2.5 and then reports, so CelebrationDone comes after 3.0 of game
// time. The id is passed by value and stays that of the dungeon it began with.
Engine::Task<> DungeonWidget::Celebrate(int dungeonId)
{
    co_await Engine::WaitGame(0.5f);
    m_CelebrateWidget->SetActive(true);
    co_await Engine::WaitGame(2.5f);
    m_CelebrateWidget->SetActive(false);
    // Reported only at the end: a celebration stopped earlier goes unreported, so the service can
    // still offer it again.
    m_DungeonService->CelebrationDone(dungeonId);
}

void DungeonWidget::OpenDungeon()
{
    // Like the other click handlers, this needs a dungeon to be set. A row without one is switched
    // off.
    if (m_DungeonSetup->IsOpen())
        m_DungeonService->EnterDungeon(m_DungeonSetup->ID);
}

void DungeonWidget::UnlockDungeon()
{
    // Nothing is paid here. A locked dungeon leads to the details screen, and other states do
    // nothing.
    if (m_DungeonSetup->State == DungeonState::Locked)
        OpenDungeonMainScreen();
}

void DungeonWidget::OpenDungeonMainScreen()
{
    // Locked dungeons pass this test, so their details can be read before they are unlocked.
    if (m_DungeonSetup->State != DungeonState::Inaccessible)
        m_WidgetProvider->GetScreenHolder().Show(DungeonEnterScreen::ID, *m_DungeonSetup);
}

}
