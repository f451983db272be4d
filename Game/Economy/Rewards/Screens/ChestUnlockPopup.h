#pragma once

#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class ChestOfferDetail;
class IVardunChestSlotsService;
class RewardChest;

struct ChestUnlockScreenData
{
    int SlotIndex = 0;
    const RewardChest* Chest = nullptr;
    CurrencyChange Price; // when it opens; it falls with the time
};

/// Offers to open a locked chest now. It closes by itself when the chest gets ready.
class ChestUnlockPopup final : public Orlamet::ScreenView<ChestUnlockPopup, ChestUnlockScreenData>,
                               public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Who cannot pay is led to the shop.
    void PayClick();

private:
    Engine::Task<> OnSetupBeforeShow(ChestUnlockScreenData data) override;
    void OnShow(bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;

    void Refresh();
    void Close();

    Engine::Ref<ChestOfferDetail> m_Offer;
    Engine::Ref<Engine::Label> m_TimeLeft;
    Engine::Ref<Engine::SceneObject> m_OtherIsUnlocking; // says why this one has not begun

    ChestUnlockScreenData m_Data;
    int m_ShownSeconds = -1;
    bool m_IsClosing = false;
    IVardunChestSlotsService* m_Slots = nullptr;

    BOOST_DESCRIBE_CLASS(ChestUnlockPopup, (View), (PayClick), (), (m_Offer, m_TimeLeft, m_OtherIsUnlocking))
};

}
