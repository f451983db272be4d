/*
 * Shows one promotion of a map as a row and leads to its details. As in a dungeon's row, SetData
 * keeps a pointer and redraws rewards and state, while setup fills in texts and icon. It enters
 * nothing itself: all three buttons end at the details screen, which gets the promotion converted
 * into DungeonData.
 */
#include "Game/Map/Dungeons/Screens/MapPromotionWidget.h"

#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(MapPromotionWidget);

void MapPromotionWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapPromotionService);
    // Both enter buttons share one handler, so the state is judged there and not by which was
    // pressed.
    m_EnterButton->OnClick.Add(this, &MapPromotionWidget::OpenDungeon);
    m_UnlockedEnterButton->OnClick.Add(this, &MapPromotionWidget::OpenDungeon);
    m_InfoButton->OnClick.Add(this, &MapPromotionWidget::OpenDetails);
}

void MapPromotionWidget::DeInitialize()
{
    m_EnterButton->OnClick.Remove(this, &MapPromotionWidget::OpenDungeon);
    m_UnlockedEnterButton->OnClick.Remove(this, &MapPromotionWidget::OpenDungeon);
    m_InfoButton->OnClick.Remove(this, &MapPromotionWidget::OpenDetails);
}

void MapPromotionWidget::SetData(const MapPromotionData* promotion)
{
    // Must be set before ShowData, which reads it to choose between filling and hiding the row.
    m_MapPromotionData = promotion;
    ShowData();
}

Engine::Task<> MapPromotionWidget::OnSetupBeforeShow()
{
    // A spare row has nothing to load, and the lines below would dereference null.
    if (!m_MapPromotionData)
        return {};
    m_MapPromotionTitle->SetText(m_MapPromotionData->Settings->NameId.GetTranslation());
    // The second text is the caption of the place, which the service works out from the id; it
    // does not come from the settings.
    m_Description->SetText(m_MapPromotionService->GetDungeonLocationCaption(m_MapPromotionData->ID));
    return LoadIcon(m_MapPromotionData->Settings->Icon, m_MainIcon);
}

void MapPromotionWidget::ShowData()
{
    // Clearing first keeps rewards from piling up over repeated calls, and empties a row that has
    // lost its promotion.
    m_RewardItems.Clear();
    Owner().SetActive(m_MapPromotionData != nullptr);
    if (!m_MapPromotionData)
        return;
    m_RewardItems.Add(m_MapPromotionService->GetRewardPreview(m_MapPromotionData->ID), *m_RewardPrefabs,
                      *m_RewardItemParent);
    DungeonVisualState::Apply(m_DungeonVisualStates, m_MapPromotionData->State);
}

void MapPromotionWidget::OpenDungeon()
{
    // Only the enter buttons are held back by this. The info button calls OpenDetails directly, so
    // even an inaccessible promotion can be looked at, unlike an inaccessible dungeon.
    if (m_MapPromotionData->State != DungeonState::Inaccessible)
        OpenDetails();
}

void MapPromotionWidget::OpenDetails()
{
    // The details screen takes only DungeonData, hence the conversion. The promotion is
    // dereferenced untested, so one must be set.
    m_WidgetProvider->GetScreenHolder().Show(DungeonEnterScreen::ID,
                                             DungeonData::OfPromotion(*m_MapPromotionData, false));
}

}
