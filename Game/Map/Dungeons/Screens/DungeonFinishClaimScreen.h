/*
 * Declares the screen that ends a won dungeon or promotion, built around one flag. A hide request
 * before the claim is refused but raises m_Claimed, which releases the awaiter of WaitForClaim.
 * The next request then finds the flag raised and is let through. So the first call of
 * OnCanHideScreen gives false and the second true, unless the button was pressed before.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Dungeons/Screens/DungeonViews.h"
#include "Packages/Screens/ScreenView.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class IDungeonService;
class IMapPromotionService;
class IPowerCalculatorService;
class ITooltipService;
class IVardunUnitCardService;

// The id has a meaning only together with the flag. Left at its defaults, it names dungeon 0.
struct UnitPromotionScreenData
{
    int DungeonID = 0; // or that of the promotion
    bool IsMapPromotion = false;
};

/// A dungeon or a promotion is won. It gives nothing itself, and every way out of it counts as claiming.
class DungeonFinishClaimScreen final : public Orlamet::ScreenView<DungeonFinishClaimScreen, UnitPromotionScreenData>,
                                       public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    // Closes nothing by itself: the awaiter sees the flag at its next look. Pressing twice changes
    // nothing more.
    void ClaimDungeon() { m_Claimed = true; }
    Engine::Task<> WaitForClaim();
    /// Not before it is claimed: whoever waits closes it.
    bool OnCanHideScreen(bool) override { return std::exchange(m_Claimed, true); }

private:
    Engine::Task<> OnSetupBeforeShow(UnitPromotionScreenData data) override;
    void OnCleanUp() override;

    Engine::Ref<Engine::Label> m_Description;
    Orlamet::LocalizedTermId m_PlatinumVariantTerm; // the description of promotions
    Engine::Ref<Engine::SceneObject> m_RewardItemParent;
    Engine::Ref<Engine::Button> m_ClaimDungeon;
    Engine::Ref<Engine::Image> m_MainRewardIcon;
    // Shown for promotions, and for dungeons without a reward chest.
    const Engine::Sprite* m_IconWithoutChest = nullptr;
    const RewardPreviewPrefabs* m_RewardPrefabs = nullptr;

    RewardItems m_RewardItems;
    IDungeonService* m_DungeonService = nullptr;
    IMapPromotionService* m_MapPromotionService = nullptr;
    IPowerCalculatorService* m_PowerCalculator = nullptr;
    IVardunUnitCardService* m_UnitCards = nullptr;
    ITooltipService* m_Tooltips = nullptr;
    // Lowered by setup and raised again by clean-up, so it is true between showings.
    bool m_Claimed = false;

    BOOST_DESCRIBE_CLASS(DungeonFinishClaimScreen, (View), (), (),
                         (m_Description, m_PlatinumVariantTerm, m_RewardItemParent, m_ClaimDungeon, m_MainRewardIcon,
                          m_IconWithoutChest, m_RewardPrefabs))
};

}
