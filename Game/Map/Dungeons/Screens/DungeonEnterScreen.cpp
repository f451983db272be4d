/*
 * Shows one dungeon or promotion gate and leads on from there: pay, enter, or travel to the gate.
 * OnSetupBeforeShow keeps a copy of the record, and IsMiniDungeon in it decides whether the
 * promotion service or the dungeon service does the work. Two flags carry the outcome: m_Confirmed
 * is the answer WaitToFinish gives to the caller, and m_TriggerCloseMessage lets OnHide announce
 * that the player turned away from a locked entry. The actions that lead elsewhere clear the
 * second flag first.
 */
#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"

#include "Engine/Sound/Sounds.h"
#include "Game/Cards/Screens/Details/GoToShop.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Dungeons/Screens/UpgradeUnitCardRewardPrefab.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonEnterScreen);

void DungeonEnterScreen::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_DungeonService, m_MapPromotionService, m_PowerCalculatorService,
                     m_UnitCardService, m_TooltipService);
    m_UnlockDungeon->OnClick.Add(this, &DungeonEnterScreen::UnlockDungeon);
    m_EnterButton->OnClick.Add(this, &DungeonEnterScreen::EnterDungeon);
    m_GoButton->OnClick.Add(this, &DungeonEnterScreen::GoToPromotionGate);
}

void DungeonEnterScreen::DeInitialize()
{
    m_UnlockDungeon->OnClick.Remove(this, &DungeonEnterScreen::UnlockDungeon);
    m_EnterButton->OnClick.Remove(this, &DungeonEnterScreen::EnterDungeon);
    m_GoButton->OnClick.Remove(this, &DungeonEnterScreen::GoToPromotionGate);
}

Engine::Task<> DungeonEnterScreen::OnSetupBeforeShow(DungeonData dungeonData)
{
    m_DungeonSetup = std::move(dungeonData);
    // What an earlier visit left is reset before anything is shown: otherwise an old confirmation
    // could be returned, and old reward items would stand beside the new ones.
    m_Confirmed = false;
    // Only leaving a locked entry is announced; one that is open already or was never found closes
    // without a message.
    m_TriggerCloseMessage = m_DungeonSetup.State == DungeonState::Locked;
    m_RewardItems.Clear();

    DungeonVisualState::Apply(m_DungeonVisualStates, m_DungeonSetup.State);
    MiniDungeonDetails->SetActive(m_DungeonSetup.IsMiniDungeon);
    DefaultDetails->SetActive(!m_DungeonSetup.IsMiniDungeon);
    m_DungeonName->SetText(m_DungeonSetup.Settings->NameId.GetTranslation());
    ShowButtons();
    SetupHeroModifiers();
    if (m_DungeonSetup.IsMiniDungeon)
        ShowPromotion();
    else
        co_await ShowDungeon();
}

void DungeonEnterScreen::ShowPromotion()
{
    const int id = m_DungeonSetup.ID;
    // The id must be that of a known promotion, since GetMapPromotion gives null for others.
    const MapPromotionSettings& promotion = *m_MapPromotionService->GetMapPromotion(id)->Settings;
    m_LocationText->SetText(m_MapPromotionService->GetDungeonEnterScreenCaption(id));
    ShowRewards(m_MapPromotionService->GetRewardPreview(id), *m_RewardItemParent);
    if (promotion.RewardChest)
        ShowRewards({std::make_shared<ChestRewardPreview>(*promotion.RewardChest)}, *m_ChestHolder1);
    if (promotion.RewardChest2)
        ShowRewards({std::make_shared<ChestRewardPreview>(*promotion.RewardChest2)}, *m_ChestHolder2);
}

// Not a coroutine itself: the text and the rewards are set at once, and the caller awaits only the
// icon's task that is returned.
Engine::Task<> DungeonEnterScreen::ShowDungeon()
{
    m_Description->SetText(m_DungeonSetup.Settings->DescriptionEnterId.GetTranslation());
    ShowRewards(m_DungeonService->GetRewardPreview(m_DungeonSetup.ID), *m_RewardItemParent);
    return LoadIcon(m_DungeonSetup.Settings->Icon, m_MainIcon);
}

/// A promotion is paid at its gate: from anywhere else there is only the way there.
void DungeonEnterScreen::ShowButtons()
{
    const bool isFound = m_DungeonSetup.State != DungeonState::Inaccessible;
    // A promotion opened from elsewhere offers only the way to its gate, while one opened on its
    // map can be paid there. A full dungeon is never far away, so its button to the gate stays
    // hidden.
    const bool isFarAway = m_DungeonSetup.IsMiniDungeon && !m_DungeonSetup.OpenedFromMap;
    m_CurrencyButton->SetCurrencyChange(m_DungeonSetup.Settings->UnlockCost);
    m_UnlockDungeon->SetUsable(isFound);
    m_GoButton->SetUsable(isFound);
    m_GoButton->Owner().SetActive(isFarAway);
    if (isFarAway)
    {
        m_UnlockDungeon->Owner().SetActive(false);
        m_EnterButton->Owner().SetActive(false);
    }
}

void DungeonEnterScreen::ShowRewards(const RewardPreviews& previews, Engine::SceneObject& parent)
{
    // The rewards can be of several kinds, and only the view of a promoted card needs the
    // services; the cast picks it out and leaves the others as they are.
    m_RewardItems.Add(previews, *m_RewardPrefabs, parent, [this](RewardPrefab& view) {
        if (auto* promotion = dynamic_cast<UpgradeUnitCardRewardPrefab*>(&view))
            promotion->SetCardServices(m_PowerCalculatorService, m_UnitCardService, m_TooltipService);
    });
}

void DungeonEnterScreen::SetupHeroModifiers()
{
    // The panel may be none: the test then skips the call that would dereference it, and the
    // parent is hidden.
    m_HeroModificationPanelParent->SetActive(
        m_HeroModificationPanel && ShowHeroFactionModifiers(*m_DungeonSetup.Settings, *m_HeroModificationPanel));
}

void DungeonEnterScreen::UnlockDungeon()
{
    if (m_DungeonSetup.State == DungeonState::Inaccessible)
        return;
    // A gate answers true also when it was open before. For a dungeon the service is asked for the
    // present state, because the copy held here does not follow the game. What gets past this
    // chain is a promotion, paid or not, or a dungeon whose price was not taken.
    if (m_DungeonSetup.IsMiniDungeon)
        m_Confirmed = m_MapPromotionService->UnlockMapPromotionGate(m_DungeonSetup.ID);
    else if (m_DungeonService->GetDungeon(m_DungeonSetup.ID)->State != DungeonState::Locked)
        return;
    else if (m_DungeonService->UnlockDungeon(m_DungeonSetup.ID))
    {
        // EnterDungeon tests the copy, so it must be brought up to date first; otherwise the
        // player would have paid and still stand before a Locked entry.
        m_DungeonSetup.State = DungeonState::Unlocked;
        return EnterDungeon();
    }
    // True only for a promotion; for a dungeon it still has the false from the setup.
    if (m_Confirmed)
        return CloseScreenSilent();
    // Cleared before the shop opens, so that a close on the way there does not count as turning
    // away.
    m_TriggerCloseMessage = false;
    Engine::Sounds::Play("Denied");
    GoToShop(*this, m_DungeonSetup.Settings->UnlockCost.Currency);
}

void DungeonEnterScreen::EnterDungeon()
{
    if (!m_DungeonSetup.IsOpen())
        return;
    if (m_DungeonSetup.IsMiniDungeon) // paid, but the game ended before its gate had opened
        m_Confirmed = true;
    else
        m_DungeonService->EnterDungeon(m_DungeonSetup.ID);
    CloseScreenSilent();
}

void DungeonEnterScreen::GoToPromotionGate()
{
    const MapPromotionSettings& promotion = *m_MapPromotionService->GetMapPromotion(m_DungeonSetup.ID)->Settings;
    const MapLoadSetup atTheGate{
        .MapId = promotion.MapID, .OverridePlayerPos = true, .PlayerPosOverride = promotion.MapPosition};
    // m_Confirmed stays false, so whoever waits for this screen learns that the gate was not paid.
    m_ScreenHolder->Show(MapScreen::ID, {.MapSetup = atTheGate, .ForceMapReload = true, .BackButton = false});
    CloseScreenSilent();
}

// The flag must be cleared before the close, because OnHide reads it.
void DungeonEnterScreen::CloseScreenSilent()
{
    m_TriggerCloseMessage = false;
    CloseScreen();
}

void DungeonEnterScreen::OnHide(bool stayOnStack, bool)
{
    // A screen that stays on the stack is only covered, so the flag is left as it is for the real
    // close. The exchange then clears it, and one setup publishes at most one message.
    if (!stayOnStack && std::exchange(m_TriggerCloseMessage, false))
        Orlamet::Messages::Publish(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, m_DungeonSetup.ID,
                                   m_DungeonSetup.DungeonClass());
}

// The answer is about promotions only: a dungeon gives false even when it was unlocked and
// entered.
Engine::Task<bool> DungeonEnterScreen::WaitToFinish()
{
    co_await WaitForHide();
    co_return m_Confirmed;
}

}
