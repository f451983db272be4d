/*
 * Fills the screen of a won dungeon or promotion and holds its awaiter back until the win is
 * claimed. Setup lowers m_Claimed, rebuilds the reward views and takes text and picture from the
 * source that the data names. The button, a refused hide or the clean-up raises the flag again,
 * and WaitForClaim looks at it once a frame.
 */
#include "Game/Map/Dungeons/Screens/DungeonFinishClaimScreen.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/Screens/UpgradeUnitCardRewardPrefab.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonFinishClaimScreen);

void DungeonFinishClaimScreen::Initialize(IVardunGameContext& context)
{
    // Setup uses these services without testing them, so they must be fetched before the first
    // showing.
    Orlamet::Require(context.ServiceLocator(), m_DungeonService, m_MapPromotionService, m_PowerCalculator, m_UnitCards,
                     m_Tooltips);
    m_ClaimDungeon->OnClick.Add(this, &DungeonFinishClaimScreen::ClaimDungeon);
}

void DungeonFinishClaimScreen::DeInitialize()
{
    m_ClaimDungeon->OnClick.Remove(this, &DungeonFinishClaimScreen::ClaimDungeon);
}

Engine::Task<> DungeonFinishClaimScreen::OnSetupBeforeShow(UnitPromotionScreenData data)
{
    const int id = data.DungeonID;
    // The flag decides which service the id belongs to. Id 3 with IsMapPromotion set means
    // promotion 3, even if there is a dungeon 3 as well.
    const bool isDungeon = !data.IsMapPromotion;
    // Clean-up leaves the flag raised. Without this reset a second showing would count as claimed
    // at once.
    m_Claimed = false;
    m_RewardItems.Clear();
    // Only views of upgraded unit cards pass the cast and get the services; other kinds go on
    // unchanged. The lambda is called within Add and not kept, so capturing this is enough.
    m_RewardItems.Add(isDungeon ? m_DungeonService->GetRewardPreview(id) : m_MapPromotionService->GetRewardPreview(id),
                      *m_RewardPrefabs, *m_RewardItemParent, [this](RewardPrefab& view) {
                          // The gains are those of his own stack, as they were promised at the door.
                          if (auto* promotion = dynamic_cast<UpgradeUnitCardRewardPrefab*>(&view))
                              promotion->SetCardServices(m_PowerCalculator, m_UnitCards, m_Tooltips);
                      });
    m_Description->SetText(
        (isDungeon ? m_DungeonService->GetSettings(id)->DescriptionFinishId : m_PlatinumVariantTerm).GetTranslation());
    // Promotions are not asked for a chest. They take the substitute picture, as does a dungeon
    // for which no chest is found.
    const VardunRewardChest* chest = isDungeon ? m_DungeonService->TryGetRewardChest(id) : nullptr;
    m_MainRewardIcon->SetPicture(chest ? chest->Chest->Graphic : m_IconWithoutChest);
    return {};
}

Engine::Task<> DungeonFinishClaimScreen::WaitForClaim()
{
    // If the claim is already made, this returns without waiting a frame.
    while (!m_Claimed)
        co_await Engine::NextFrame();
}

void DungeonFinishClaimScreen::OnCleanUp()
{
    m_Claimed = true; // it is not asked when all screens are closed at once
    m_RewardItems.Clear();
}

}
