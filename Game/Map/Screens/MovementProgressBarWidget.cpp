/*
 * Shows the player's movement points as a count and a bar, with the estimated cost of a walk, the
 * price of a refill, the time to the next point and the wait for the next video. Initialize finds
 * the services and the currency, OnShow starts afresh from the present values, and EachFrame
 * compares these with what was last shown. Texts are written anew only when their number changes,
 * which is why the last price, seconds and points are remembered.
 */
#include "Game/Map/Screens/MovementProgressBarWidget.h"

#include "Engine/Animation/Shake.h"
#include "Engine/UI/Button.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Game/Online/Ads/AdsService.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(MovementCurrencyDisplay);
ENGINE_TYPE(MovementProgressBarWidget);

void MovementCurrencyDisplay::ChangeStat(int value)
{
    // Only a gain goes through the base class, and only while it is working; a loss is set at
    // once.
    if (value > 0 && IsWorking())
        GameCurrencyDisplay::ChangeStat(value);
    else
        StatCount->SetCount(Stat->Value());
}

void MovementProgressBarWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService, m_MovementPointsService, m_RemoteConfigService,
                     m_AdsService);
    Stat = &m_MovementPointsService->GetMapMovementPointsID();
    // At least 1, because the bar divides by it.
    m_MaxCount = std::max(SettingsManager::MapMovementSettings().MaxMovementPoints, 1);
    m_MaxText->SetText(Engine::Format("/ {0}", m_MaxCount));
    Orlamet::Messages::Subscribe(ChannelId::Map::CURRENCY_ESTIMATE_LOSS, this,
                                 &MovementProgressBarWidget::OnCurrencyLossEstimated);
    Orlamet::Messages::Subscribe(ChannelId::Map::NO_MOVEMENT_POINTS, this,
                                 &MovementProgressBarWidget::OnClickedWithoutMovement);
}

void MovementProgressBarWidget::DeInitialize()
{
    // Tells EachFrame to do nothing from here on.
    m_MovementPointsService = nullptr;
    Orlamet::Messages::Unsubscribe(ChannelId::Map::CURRENCY_ESTIMATE_LOSS, this,
                                   &MovementProgressBarWidget::OnCurrencyLossEstimated);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::NO_MOVEMENT_POINTS, this,
                                   &MovementProgressBarWidget::OnClickedWithoutMovement);
}

void MovementProgressBarWidget::OnShow()
{
    MovementCurrencyDisplay::OnShow();
    const MapInstance* map = m_MapService->CurrentMap();
    // Both the map and the remote settings must restrict movement; without a map the widget is
    // hidden.
    Owner().SetActive(map && map->Settings->IsMovementRestricted && m_RemoteConfigService->Config().MovementRestricted);
    // Taken over before EachFrame, so that what changed while the widget was hidden is not counted
    // as a gain now.
    m_Points = Stat->Value();
    // No real price, so RefreshPrice writes its text again even when the cost is 0.
    m_Price = -1;
    RefreshProgressBar();
    EachFrame();
}

void MovementProgressBarWidget::EachFrame()
{
    if (!m_MovementPointsService)
        return;
    // The new value is stored while the old one is subtracted: from 7 to 10 points, the change is
    // 3.
    if (const int change = Stat->Value() - std::exchange(m_Points, Stat->Value()); change != 0)
    {
        ChangeStat(change);
        RefreshProgressBar();
    }
    RefreshPrice();
    RefreshTimer();
    RefreshVideo();
}

void MovementProgressBarWidget::OnCurrencyLossEstimated(const GameCurrency& currency, int loss)
{
    if (&currency != Stat)
        return;
    // The piece of the bar that would be lost: with 10 points and a loss of 3 it runs from 7 to
    // 10. A loss below 1 clears it, and one greater than the points stops at 0.
    m_EstimatedLossStartEnd = loss < 1 ? glm::ivec2(0) : glm::ivec2(std::max(Stat->Value() - loss, 0), Stat->Value());
    RefreshProgressBar();
}

/// The cost shrinks with the bar while the figure walks.
void MovementProgressBarWidget::RefreshProgressBar()
{
    const auto span = [this](Engine::UIPlace& piece, int from, int to) {
        // Shares of the bar's width: of 20 points, 7 to 10 becomes 0.35 to 0.5. Points above the
        // maximum fill the bar and no more, and an empty piece is hidden.
        const glm::vec2 shares = glm::clamp(glm::vec2(from, to) / static_cast<float>(m_MaxCount), 0.0f, 1.0f);
        piece.Owner().SetActive(shares.x < shares.y);
        piece.SetAnchors({shares.x, 0.0f}, {std::max(shares.x, shares.y), 1.0f});
    };
    span(*m_ProgressBar, 0, Stat->Value());
    // The end follows the points down while the start stays: for 7 to 10, at 8 points the piece is
    // 7 to 8, and at 7 it is gone.
    span(*m_ProgressBarEstimateLoss, m_EstimatedLossStartEnd.x, std::min(m_EstimatedLossStartEnd.y, Stat->Value()));
    for (const Engine::Ref<Engine::SceneObject>& object : m_ShowOnNoPoints)
        object->SetActive(Stat->Value() < 1);
}

void MovementProgressBarWidget::RefreshPrice()
{
    const int price = m_IsShownAsFree ? 0 : m_MovementPointsService->GetMovementRefillCost(false).Gems;
    if (std::exchange(m_Price, price) != price)
        m_AddMovementPointsButtonText->SetText(m_IsShownAsFree ? std::string(LocalizedTerms::Button::Free)
                                                               : std::to_string(price));
    m_AddMovementPointsButton->SetUsable(m_IsShownAsFree || m_MovementPointsService->CanRefillMapMovementPoints());
}

/// In hours and minutes; only the last minute counts its seconds.
void MovementProgressBarWidget::RefreshTimer()
{
    m_Timer->Owner().SetActive(Stat->Value() < m_MaxCount);
    const auto left = static_cast<int>(m_MovementPointsService->GetRemainingSecondsToNextMapMovementPoints());
    // Cut down to whole minutes from 60 seconds up: 3725 becomes 3720, while 59 stays 59. So the
    // text changes once a minute until the last one.
    const int shown = left < 60 ? left : left - left % 60;
    // The seconds are remembered only while the timer is seen, so they always match the text it
    // holds.
    if (m_Timer->Owner().IsActive() && std::exchange(m_TimerSeconds, shown) != shown)
        m_Timer->SetText(Orlamet::FormatTimeIntervalCountdown(Engine::TimeSpan(0, 0, shown), false));
}

void MovementProgressBarWidget::RefreshVideo()
{
    // A wait below zero counts as over.
    const int left = std::max(m_MovementPointsService->GetAdCooldownRemaining(), 0);
    m_AdIcon->SetActive(left == 0);
    m_AdTimer->Owner().SetActive(left > 0);
    if (left > 0 && std::exchange(m_AdSeconds, left) != left)
        m_AdTimer->SetText(Orlamet::FormatTimeIntervalCountdown(Engine::TimeSpan(0, 0, left), true));
    // Either kind of advertisement will do, but only once the wait is over.
    m_BulkAddMovementPointsButton->SetUsable(left == 0 &&
                                             (m_AdsService->IsRewardedVideoReady() || m_AdsService->IsInterestReady()));
}

void MovementProgressBarWidget::OnAddMovementPointsClicked()
{
    // The same false is passed when RefreshPrice asks for the cost; keep the two alike, so that
    // the button shows the price of what it does.
    m_MovementPointsService->MapMovementPointsRefill(false);
}

void MovementProgressBarWidget::OnBulkAddMovementPointsClicked()
{
    // Nothing is redrawn here: EachFrame notices any new points and refreshes the bar.
    m_MovementPointsService->MapMovementPointsRefill_Ads();
}

void MovementProgressBarWidget::Shake()
{
    Engine::Punch(Owner().GetPlace(), {14.0f, 0.0f, 0.0f}, 0.45f);
}

}
