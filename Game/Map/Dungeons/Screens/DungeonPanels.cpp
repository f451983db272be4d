/*
 * Builds the rows of both lists and hands them their data. Initialize makes a stock of hidden
 * rows; each setup adds those that are lacking, gives the first ones their entries and hides the
 * rest. Rows keep pointers to the services' data, not copies.
 */
#include "Game/Map/Dungeons/Screens/DungeonPanels.h"

#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonsPanelWidget);
ENGINE_TYPE(MapPromotionsPanelWidget);

void DungeonsPanelWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_DungeonService);
    VerifyWidgetCount();
    // Made ahead, so that setup usually has few rows or none to add.
    AllocateMoreWidgets(m_WidgetCount);
}

// Only reports, and stops at the first class that differs: with 11 expected and 11, 12 and 10
// found, one error is logged, at Silver. Initialization goes on either way.
void DungeonsPanelWidget::VerifyWidgetCount() const
{
    for (const DungeonClass listed : {DungeonClass::Bronze, DungeonClass::Silver, DungeonClass::Gold})
        if (std::ssize(m_DungeonService->GetDungeons(listed)) != m_WidgetCount)
            return Orlamet::LogOf<DungeonsPanelWidget>().Error(
                "Sums of the dungeons of every class are not the same! Not ", m_WidgetCount, "!!!");
}

// A count of zero or less adds nothing, and setup relies on that when it passes a plain
// difference.
void DungeonsPanelWidget::AllocateMoreWidgets(int count)
{
    for (int i = 0; i < count; i++)
    {
        DungeonWidget& row = m_WidgetProvider->InstantiateWidget(*m_DungeonWidget, m_DungeonsScrollerContent.Get());
        // Hides the new row until setup gives it a dungeon.
        row.SetData(nullptr);
        m_DungeonWidgets.emplace_back(&row);
    }
}

Engine::Task<> DungeonsPanelWidget::OnSetupBeforeShow()
{
    const std::vector<const DungeonData*> dungeons = m_DungeonService->GetDungeons(m_DungeonClass);
    // With 11 rows, 12 dungeons add one row, while 9 give -2 and add none. The signed sizes keep
    // that difference from wrapping round.
    AllocateMoreWidgets(static_cast<int>(std::ssize(dungeons) - std::ssize(m_DungeonWidgets)));
    // Goes over the rows, not the dungeons, so that spare ones are emptied too: with 9 dungeons,
    // rows 9 and 10 get null and hide.
    for (std::size_t i = 0; i < m_DungeonWidgets.size(); i++)
        m_DungeonWidgets[i]->SetData(i < dungeons.size() ? dungeons[i] : nullptr);
    return {};
}

void MapPromotionsPanelWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapPromotionService);
    // There is no fixed number to expect here, so the stock is as large as the present list.
    AllocateMoreWidgets(static_cast<int>(m_MapPromotionService->GetAllMapPromotions().size()));
}

void MapPromotionsPanelWidget::AllocateMoreWidgets(int count)
{
    for (int i = 0; i < count; i++)
    {
        MapPromotionWidget& row =
            m_WidgetProvider->InstantiateWidget(*m_MapPromotionWidget, m_DungeonsScrollerContent.Get());
        row.SetData(nullptr);
        m_MapPromotionWidgets.emplace_back(&row);
    }
}

Engine::Task<> MapPromotionsPanelWidget::OnSetupBeforeShow()
{
    // This must stay a reference. The rows keep the addresses of its elements, and those of a
    // local copy would be gone on return.
    const std::vector<MapPromotionData>& promotions = m_MapPromotionService->GetAllMapPromotions();
    AllocateMoreWidgets(static_cast<int>(std::ssize(promotions) - std::ssize(m_MapPromotionWidgets)));
    for (std::size_t i = 0; i < m_MapPromotionWidgets.size(); i++)
        m_MapPromotionWidgets[i]->SetData(i < promotions.size() ? &promotions[i] : nullptr);
    return {};
}

}
