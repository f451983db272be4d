/*
 * Shows one map promotion as a row with its title, icon, description, rewards and buttons. Data
 * arrives as a pointer through SetData and is drawn by ShowData, which also runs again from
 * OnShow. Initialize takes the game context and has to come before anything that needs the
 * promotion service.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Dungeons/Screens/DungeonViews.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class IMapPromotionService;

/// The row of one map promotion.
class MapPromotionWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// None hides the row.
    void SetData(const MapPromotionData* promotion);

    /// The details, once its gate is found.
    void OpenDungeon();
    void OpenDetails();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    // Draws again whatever the flag says, so a row shown once more doesn't keep an old picture.
    void OnShow(bool) override { ShowData(); }
    void ShowData();

    Engine::Ref<Engine::Button> m_EnterButton;
    Engine::Ref<Engine::Button> m_UnlockedEnterButton;
    Engine::Ref<Engine::Button> m_InfoButton;
    std::vector<DungeonVisualState> m_DungeonVisualStates;
    Engine::Ref<Engine::Icon> m_MainIcon;
    Engine::Ref<Engine::Label> m_MapPromotionTitle;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<Engine::SceneObject> m_RewardItemParent;
    const RewardPreviewPrefabs* m_RewardPrefabs = nullptr;

    RewardItems m_RewardItems;
    // Not owned: the promotion has to outlive its use by the row. Null until one is set.
    const MapPromotionData* m_MapPromotionData = nullptr;
    IMapPromotionService* m_MapPromotionService = nullptr;

    // Leaves out the reward items, the promotion and the service, which are filled while the game
    // runs.
    BOOST_DESCRIBE_CLASS(MapPromotionWidget, (Orlamet::ScreenWidget), (), (),
                         (m_EnterButton, m_UnlockedEnterButton, m_InfoButton, m_DungeonVisualStates, m_MainIcon,
                          m_MapPromotionTitle, m_Description, m_RewardItemParent, m_RewardPrefabs))
};

}
