#pragma once

#include <string>

#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardAmount.h"
#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class ChestOpening;
class IAdEventRequest;
class IRewardAmountServiceFactory;
class RewardChestType;

struct ChestRewardScreenData
{
    RewardAmounts Rewards;
    const RewardChestType* RewardGraphic = nullptr; // none: they come without a chest
    bool DoubleRewardsAvailable = false;
    std::string LocalisedMessage;
};

/// Shows what the player has got, one card after the other. Whatever is not claimed yet it claims when it is set up, so
/// nothing depends on how or whether he closes it.
class ChestRewardPopup final : public Orlamet::ScreenView<ChestRewardPopup, ChestRewardScreenData>,
                               public IInitializableContext,
                               public Orlamet::IMessage
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// A tap beside the buttons: ends the motion under way, or brings the next card.
    void Hurry();
    /// The same, and after the last card it collects.
    void NextClick();
    /// Asks for a video. No answer may come, or one when the popup has long been closed.
    void DoubbleRewardClick();

    /// The currencies fly to their counters.
    bool OnCanHideScreen(bool isTopScreen) override;

private:
    /// The rewards of one showing. A video that is under way keeps them.
    struct Showing
    {
        RewardAmounts Rewards;
        bool HasChest = false;
        bool IsDoubled = false;
    };

    Engine::Task<> OnSetupBeforeShow(ChestRewardScreenData data) override;
    Engine::Task<> OnFadeIn() override;
    void OnUpdate(float time, bool isTopScreen) override { RefreshDoubling(); }
    void OnCleanUp() override;

    void Init(bool doubleRewardsAvaliable);
    void Double(Showing& showing);
    void RefreshButtons();
    /// The button comes as soon as there is a video, and rests while there is none: one that was broken off lets the
    /// next wait.
    void RefreshDoubling();

    Engine::Ref<ChestOpening> m_Opening;
    Engine::Ref<Engine::Label> m_Title;
    Engine::Ref<Engine::Label> m_Message;
    Engine::Ref<Engine::Button> m_Next;
    Engine::Ref<Engine::Label> m_NextText;
    Engine::Ref<Engine::Label> m_MoreText;
    Engine::Ref<Engine::Button> m_DoubleButton;

    std::shared_ptr<Showing> m_Showing;
    bool m_OffersDoubling = false;
    IRewardAmountServiceFactory* m_Claims = nullptr;
    IAdEventRequest* m_Ads = nullptr;

    BOOST_DESCRIBE_CLASS(ChestRewardPopup, (View), (Hurry, NextClick, DoubbleRewardClick), (),
                         (m_Opening, m_Title, m_Message, m_Next, m_NextText, m_MoreText, m_DoubleButton))
};

}
