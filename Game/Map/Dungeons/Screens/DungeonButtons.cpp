/*
 * Connects three widgets to the dungeons: one opens the list, one shows the way there once a
 * dungeon is found, and one loads a map directly. The two with a button register themselves for
 * its click in Initialize and must be taken off again in DeInitialize, or the button would call a
 * widget that is gone.
 */
#include "Game/Map/Dungeons/Screens/DungeonButtons.h"

#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/Screens/DungeonMainScreen.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonEntryButtonWidget);
ENGINE_TYPE(DungeonMainEnterWidget);
ENGINE_TYPE(DungeonLoadWidget);

void DungeonEntryButtonWidget::Initialize(IVardunGameContext&)
{
    m_Button->OnClick.Add(this, &DungeonEntryButtonWidget::OpenDungeonMainScreen);
}

void DungeonEntryButtonWidget::DeInitialize()
{
    m_Button->OnClick.Remove(this, &DungeonEntryButtonWidget::OpenDungeonMainScreen);
}

void DungeonEntryButtonWidget::OpenDungeonMainScreen()
{
    m_WidgetProvider->GetScreenHolder().Show(DungeonMainScreen::ID);
}

void DungeonMainEnterWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_DungeonService);
}

void DungeonMainEnterWidget::OnShow(bool)
{
    // Asked anew at each show, since a dungeon can be found between two of them. Where there is a
    // lock, it is active exactly when the panel is not.
    Panel->SetActive(m_DungeonService->IsActive());
    if (Lock)
        Lock->SetActive(!m_DungeonService->IsActive());
}

void DungeonLoadWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy);
    m_Button->OnClick.Add(this, &DungeonLoadWidget::LoadDungeon);
}

void DungeonLoadWidget::DeInitialize()
{
    m_Button->OnClick.Remove(this, &DungeonLoadWidget::LoadDungeon);
}

// The score is read at the click, so the request fits the army of that moment. DungeonMap must be
// set by then.
void DungeonLoadWidget::LoadDungeon()
{
    m_WidgetProvider->GetScreenHolder().Show(
        MapScreen::ID, {.MapSetup = ScaledMapSetup(*DungeonMap, m_PlayerArmy->GetArmyScore()), .Navigation = false});
}

}
