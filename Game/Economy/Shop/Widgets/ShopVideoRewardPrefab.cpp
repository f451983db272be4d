/*
 * Runs a tile that gives a reward for watching a video. SetPortion ties the tile to one portion,
 * whose two events then keep the countdown and the availability up to date. A press on a portion
 * that is ready asks the ads service for a video, and the callback given along pays through Payer
 * and then tells the listeners of OnPortionClaim. Initialize has to come first, since the amount,
 * the press and the payment all use the services it fetches, and SetPortion before any refresh or
 * press.
 */
#include "Game/Economy/Shop/Widgets/ShopVideoRewardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(ShopVideoRewardPrefab);

void ShopVideoRewardPrefab::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Payer.BattleProgress, m_Payer.RewardService, m_Payer.VideoRewards,
            m_ScreenHolderLocator, m_AdsService);
}

// One that is destroyed without this falls silent by itself.
void ShopVideoRewardPrefab::DeInitialize()
{
    // The exchange empties m_Portion in the same step, so a second call, or one before any portion
    // was set, does nothing.
    if (VideoRewardWithDelayPortion* portion = std::exchange(m_Portion, nullptr))
    {
        portion->OnRemainingTimeUpdate.Remove(this, &ShopVideoRewardPrefab::ShowRemaining);
        portion->OnPortionExpired.Remove(this, &ShopVideoRewardPrefab::Refresh);
    }
}

void ShopVideoRewardPrefab::SetPortion(VideoRewardWithDelayPortion& portion, std::string source)
{
    // Lets go of the former portion first; otherwise its events would go on reaching a tile that
    // shows another one. The refreshes at the end read m_Portion, so they have to follow its
    // assignment.
    DeInitialize();
    m_Portion = &portion;
    m_Source = std::move(source);
    portion.OnRemainingTimeUpdate.Add(this, &ShopVideoRewardPrefab::ShowRemaining);
    portion.OnPortionExpired.Add(this, &ShopVideoRewardPrefab::Refresh);
    IconImage->SetPicture(portion.Definition.Icon);
    RewarAmountCount->Owner().SetActive(!portion.Definition.ShowAsChest);
    RefreshValue();
    Refresh();
}

void ShopVideoRewardPrefab::RefreshValue()
{
    const VideoRewardDefinition& video = m_Portion->Definition;
    Caption->SetText(video.Name());
    const int arena = m_Payer.BattleProgress->MaxArenaReached();
    // The preview is for the highest arena reached, not the present one. Only the first kind of
    // reward gets into the label: with two kinds the second is not shown, and with none the label
    // is empty.
    const auto previews = m_Payer.RewardService->GetRewardTypeCount(video.Rewards->RankRewards->GetRankRewards(arena));
    RewarAmountCount->SetText(previews.empty() ? "" : AmountText(previews.front()->PossibleAmounts));
}

void ShopVideoRewardPrefab::Refresh()
{
    SetExpired(m_Portion->Expired());
    ShowRemaining();
}

void ShopVideoRewardPrefab::ShowRemaining()
{
    Remainig->SetText(Orlamet::FormatTimeIntervalCountdown(m_Portion->TimeRemaining()));
}

void ShopVideoRewardPrefab::Click()
{
    // Expired means that the waiting time has run out, so it is the expired portion that can be
    // had. A press during the countdown ends here.
    if (!m_Portion->Expired())
        return;
    if (!m_AdsService->IsRewardedReady())
        return TellNoVideo();
    // Everything the payment needs is copied into the callback: the service pointers in m_Payer
    // and the portion. The widget goes in as a Ref, which can be tested once the video is over.
    const auto reward = [payer = m_Payer, portion = m_Portion, widget = Engine::Ref(this)](bool isEarned) {
        // The order matters. An unearned video stops before Pay, and Pay runs before the widget is
        // looked at. If the tile was given another portion in the meantime, the old one is still
        // paid, but the tile neither refreshes nor reports it.
        if (!isEarned || !payer.Pay(*portion) || !widget || widget->m_Portion != portion)
            return;
        widget->Refresh();
        widget->OnPortionClaim(*portion);
    };
    m_AdsService->ShowRewarded(reward, m_Source + m_Portion->Definition.placement);
}

void ShopVideoRewardPrefab::TellNoVideo() const
{
    m_ScreenHolderLocator->GetScreenHolder()->Show(
        GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok,
                                 .Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_NoVideo,
                                 .Description = LocalizedTerms::GenericPopup::GenericPopup_Description_NoVideo,
                                 .Icon = m_Portion->Definition.Icon});
}

bool ShopVideoRewardPrefab::Payer::Pay(VideoRewardWithDelayPortion& portion) const
{
    // The claim comes first, so a portion that is refused leads to no rewards and no messages.
    if (!VideoRewards->ClaimPortion(portion))
        return false;
    const VideoRewardDefinition& video = portion.Definition;
    // The arena is read at the moment of payment, so the reward can differ from the amount shown
    // if the player has climbed since.
    const RewardAmounts rewards = RewardService->GetRewards(*video.Rewards, BattleProgress->MaxArenaReached());
    const RewardSource source = video.ShowAsChest ? RewardSource::Chest : RewardSource::Video;
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create(rewards, source, video.Rewards->Id(), video.Name()));
    // Chest is dereferenced only here, so a definition with ShowAsChest set must have one.
    // Listeners hear of the rewards before they hear of the chest.
    if (video.ShowAsChest)
        Orlamet::Messages::Publish(ChannelId::CHEST_OPENED, *video.Rewards->Chest);
    return true;
}

}
