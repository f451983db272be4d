/*
 * Declares the details screen that the rows of both lists open. A dungeon's row hands over its own
 * DungeonData, while a promotion's row first converts its data with DungeonData::OfPromotion, so
 * one setup path receives both kinds. Whoever needs the outcome awaits WaitToFinish, which yields
 * a bool once the player is done.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Dungeons/Screens/DungeonViews.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class CurrencyChangeView;
class IDungeonService;
class IMapPromotionService;
class IPowerCalculatorService;
class ITooltipService;
class IVardunUnitCardService;

/// One dungeon or promotion: what it gives, what it costs, and the way in.
class DungeonEnterScreen final : public Orlamet::ScreenView<DungeonEnterScreen, DungeonData>,
                                 public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    // Dereferences the link, so the button must be bound before this is called.
    Engine::Button& UnlockButton() const { return *m_UnlockDungeon; }
    /// Whether a promotion's gate was opened. Being covered or paused is no answer.
    Engine::Task<bool> WaitToFinish();

    /// Who cannot pay is led to the shop.
    void UnlockDungeon();
    void EnterDungeon();
    void GoToPromotionGate();
    /// Without telling that the player has turned away.
    void CloseScreenSilent();

private:
    // The data comes by value, so it stays valid if setup is suspended while the row that opened
    // the screen moves on to another dungeon.
    Engine::Task<> OnSetupBeforeShow(DungeonData dungeonData) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;
    // The copied reward views belong to one showing. Clear leaves an empty list behind, so the
    // next showing can add to it again.
    void OnCleanUp() override { m_RewardItems.Clear(); }

    void ShowPromotion();
    Engine::Task<> ShowDungeon();
    void ShowButtons();
    void ShowRewards(const RewardPreviews& previews, Engine::SceneObject& parent);
    void SetupHeroModifiers();

    Engine::Ref<Engine::Icon> m_MainIcon;
    Engine::Ref<Engine::Label> m_DungeonName;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<CurrencyChangeView> m_CurrencyButton;
    std::vector<DungeonVisualState> m_DungeonVisualStates;
    Engine::Ref<Engine::SceneObject> m_RewardItemParent;
    Engine::Ref<Engine::Button> m_UnlockDungeon;
    Engine::Ref<Engine::Button> m_EnterButton;
    Engine::Ref<Engine::Button> m_GoButton;
    const RewardPreviewPrefabs* m_RewardPrefabs = nullptr;
    Engine::Ref<CombatModifiersPanel> m_HeroModificationPanel;
    Engine::Ref<Engine::SceneObject> m_HeroModificationPanelParent;
    Engine::Ref<Engine::SceneObject> MiniDungeonDetails;
    Engine::Ref<Engine::SceneObject> DefaultDetails;
    Engine::Ref<Engine::SceneObject> m_ChestHolder1;
    Engine::Ref<Engine::SceneObject> m_ChestHolder2;
    Engine::Ref<Engine::Label> m_LocationText;

    RewardItems m_RewardItems;
    // Held by value, unlike the pointer in DungeonWidget, so later changes to the service's data
    // do not reach it by themselves.
    DungeonData m_DungeonSetup;
    // The service pointers are not owned. They start as null and are left out of the description
    // below, so they cannot be bound through it as the views are.
    IDungeonService* m_DungeonService = nullptr;
    IMapPromotionService* m_MapPromotionService = nullptr;
    IPowerCalculatorService* m_PowerCalculatorService = nullptr;
    IVardunUnitCardService* m_UnitCardService = nullptr;
    ITooltipService* m_TooltipService = nullptr;
    bool m_TriggerCloseMessage = false;
    bool m_Confirmed = false;

    // Names the fields that reflection can see. A new linked field must be added here too, or code
    // that walks the description will miss it.
    BOOST_DESCRIBE_CLASS(DungeonEnterScreen, (View), (), (),
                         (m_MainIcon, m_DungeonName, m_Description, m_CurrencyButton, m_DungeonVisualStates,
                          m_RewardItemParent, m_UnlockDungeon, m_EnterButton, m_GoButton, m_RewardPrefabs,
                          m_HeroModificationPanel, m_HeroModificationPanelParent, MiniDungeonDetails, DefaultDetails,
                          m_ChestHolder1, m_ChestHolder2, m_LocationText))
};

}
