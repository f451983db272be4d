/*
 * Claims the rewards at setup, before anything is shown, and then lets a ChestOpening play them;
 * its progress events tell the buttons what to say. The motions and taps therefore change only
 * what is seen. The rewards of one showing sit in a shared object that a video's callback holds
 * too, so a late answer can still be paid when the popup has moved on.
 */
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/RewardTerms.h"
#include "Game/Economy/Rewards/Screens/ChestOpening.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChestRewardPopup);

namespace
{

// The other kinds of reward stay single. A null reward gives false, as the cast of a null pointer
// is null.
bool CanBeDoubled(const std::shared_ptr<IRewardAmount>& reward)
{
    return dynamic_cast<const CurrencyRewardAmount*>(reward.get()) ||
           dynamic_cast<const UnitCardRewardAmount*>(reward.get()) ||
           dynamic_cast<const SpellCardRewardAmount*>(reward.get());
}

}

void ChestRewardPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_Claims, m_Ads);
    m_Opening->OnProgress.Add(this, &ChestRewardPopup::RefreshButtons);
}

Engine::Task<> ChestRewardPopup::OnSetupBeforeShow(ChestRewardScreenData data)
{
    m_Claims->ClaimAll(data.Rewards);
    m_Showing = std::make_shared<Showing>(data.Rewards, data.RewardGraphic != nullptr);

    const std::string& withoutChest = LocalizedTerms::Rewards::Rewards;
    m_Title->SetText(data.RewardGraphic ? data.RewardGraphic->Name() : withoutChest);
    m_Message->SetText(data.LocalisedMessage);
    // Comes before Init, whose RefreshButtons asks the opening how many cards are left.
    m_Opening->Prepare(data.RewardGraphic, data.Rewards);
    Init(data.DoubleRewardsAvailable);
    return {};
}

void ChestRewardPopup::Init(bool doubleRewardsAvaliable)
{
    m_OffersDoubling = doubleRewardsAvaliable && std::ranges::any_of(m_Showing->Rewards, CanBeDoubled);
    RefreshButtons();
}

Engine::Task<> ChestRewardPopup::OnFadeIn()
{
    m_Opening->Begin();
    return View::OnFadeIn();
}

void ChestRewardPopup::OnCleanUp()
{
    m_Opening->Clear();
    m_Showing = nullptr;
}

void ChestRewardPopup::RefreshButtons()
{
    const bool isOver = m_Opening->IsOver();
    const int more = m_Opening->CardsToCome();
    if (isOver && m_Opening->IsHurried())
        m_Next->Rest(0.8f); // else the next quick tap would collect what nobody has seen
    m_NextText->SetText(isOver ? LocalizedTerms::Rewards::Collect : LocalizedTerms::Rewards::Next);
    m_MoreText->SetText(more > 0 ? Engine::Format(LocalizedTerms::Rewards::More, more) : "");
    RefreshDoubling();
}

void ChestRewardPopup::RefreshDoubling()
{
    Engine::SceneObject& button = m_DoubleButton->Owner();
    const bool isOffered = m_OffersDoubling && m_Opening->IsOver() && !m_Showing->IsDoubled;
    const bool hasVideo = m_Ads->IsRewardedReady();
    // The first appearance needs a video, but a button that is there already stays without one:
    // offered, no video and active gives true, offered, no video and hidden gives false.
    button.SetActive(isOffered && (hasVideo || button.IsActive()));
    m_DoubleButton->SetUsable(hasVideo);
}

void ChestRewardPopup::Hurry()
{
    m_Opening->GoOn();
}

void ChestRewardPopup::NextClick()
{
    if (m_Opening->IsOver())
        CloseScreen();
    else
        m_Opening->GoOn();
}

// Closing is never refused here; the moment before it is used to start the flight.
bool ChestRewardPopup::OnCanHideScreen(bool)
{
    m_Opening->LetCurrenciesFly();
    return true;
}

void ChestRewardPopup::DoubbleRewardClick()
{
    if (!m_OffersDoubling || m_Showing->IsDoubled)
        return;
    // By the time of the answer m_Showing may be null or belong to other rewards, so the callback
    // keeps the showing it was asked for.
    const auto answer = [popup = Engine::Ref(this), showing = m_Showing](bool isEarned) {
        if (isEarned && popup)
            popup->Double(*showing);
    };
    m_Ads->ShowRewarded(answer, m_Showing->HasChest ? "chest_double" : "quest_double");
}

void ChestRewardPopup::Double(Showing& showing)
{
    // Two taps may bring two answers; the first sets the flag, and the second claims nothing.
    if (std::exchange(showing.IsDoubled, true))
        return;
    RewardAmounts originals;
    RewardAmounts copies;
    std::ranges::copy_if(showing.Rewards, std::back_inserter(originals), CanBeDoubled);
    for (const auto& reward : originals)
        copies.push_back(reward->Clone());
    m_Claims->ClaimAll(copies);

    // Stands after the claim on purpose: a showing that is over is still paid, and only the
    // display is skipped.
    if (&showing != m_Showing.get())
        return;
    m_Opening->ShowDoubled(originals);
    RefreshButtons();
}

}
