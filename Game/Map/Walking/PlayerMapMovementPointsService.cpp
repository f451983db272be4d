/*
 * Gives the player movement points for time that passes, for gems and for watched videos.
 * Initialize finds the services and currencies, OnStart then loads the record, and the first
 * OnUpdate calls Synchronise if no return from a pause has done so before. m_Data is what gets
 * saved, while m_NextMapMovementPointsTime is the end of the running wait; StartCountdown and
 * CatchUp set both together. Points from all these sources go through AddMapMovementPoints, which
 * also tells the listeners.
 */
#include "Game/Map/Walking/PlayerMapMovementPointsService.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(PlayerMapMovementPointsUserData);

namespace
{

/// Far beyond every list of prices.
constexpr int LastRefillIndex = 1000;

}

void PlayerMapMovementPointsService::Initialize(Orlamet::IGameContext& context)
{
    auto* persistence = context.ServiceLocator().Get<Orlamet::IPersistenceManager>();
    context.ServiceLocator().Get(m_TimeService);
    context.ServiceLocator().Get(m_AdsRequestService);
    Orlamet::Guard::ThrowIfNull(persistence);
    Orlamet::Guard::ThrowIfNull(m_TimeService);
    Orlamet::Guard::ThrowIfNull(m_AdsRequestService);
    m_DataStorage->RegisterToManager(*persistence);
    m_Settings = &SettingsManager::MapMovementSettings();
    const CurrencySettings& currencies = SettingsManager::CurrencySettings();
    // Without a configured currency the pointer keeps aiming at m_NoCurrency, so it is not null in
    // later use.
    if (currencies.Gems)
        m_GemID = currencies.Gems;
    if (currencies.MapMovementPoints)
        m_MapMovementPointsID = currencies.MapMovementPoints;
}

void PlayerMapMovementPointsService::OnStart()
{
    m_Data = m_DataStorage->TryLoadData().value_or(PlayerMapMovementPointsUserData());
    // Whatever number was saved, adding 1 to it in GetMovementRefillCost can then neither overflow
    // nor give a negative place.
    m_Data.LastMovementRefillCostIndex = std::clamp(m_Data.LastMovementRefillCostIndex, 0, LastRefillIndex);
    m_NextMapMovementPointsTime = m_Data.NextTimeSeconds;
    FollowClockBack();
}

/// When the clock was set back, nothing is further away than its whole wait.
void PlayerMapMovementPointsService::FollowClockBack()
{
    const Engine::DateTime now = m_TimeService->UtcNow();
    // After the correction neither date lies ahead of the clock, so the record is saved once for
    // each setback and not on every update.
    if (m_Data.LastAdTime > now || m_Data.LastMovementRefillCostUpdate > now)
    {
        m_Data.LastAdTime = std::min(m_Data.LastAdTime.Value(), now);
        m_Data.LastMovementRefillCostUpdate = std::min(m_Data.LastMovementRefillCostUpdate.Value(), now);
        m_DataStorage->SaveData(m_Data);
    }
    // A wait is never longer than one interval. With an interval of 60, a clock at 1000 and a
    // saved end of 1500, the end becomes 1060.
    if (m_Data.NextTimeSeconds > Now() + Interval())
        StartCountdown();
}

double PlayerMapMovementPointsService::Now() const
{
    return m_TimeService->UtcNow().UnixSeconds();
}

double PlayerMapMovementPointsService::Interval() const
{
    // CatchUp divides by this, so it is at least one second even if the setting is 0.
    return std::max(std::trunc(m_Settings->MapMovementPointsRefillTime.Value().TotalSeconds()), 1.0);
}

bool PlayerMapMovementPointsService::IsFull() const
{
    return m_MapMovementPointsID->Value() >= m_Settings->MaxMovementPoints;
}

void PlayerMapMovementPointsService::AddMapMovementPoints(int count)
{
    m_MapMovementPointsID->Add(count);
    Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, {m_MapMovementPointsID, count}, glm::vec3(0.0f));
    OnAddMapMovementPoints();
}

void PlayerMapMovementPointsService::StartCountdown()
{
    m_NextMapMovementPointsTime = m_Data.NextTimeSeconds = Now() + Interval();
    m_DataStorage->SaveData(m_Data);
}

void PlayerMapMovementPointsService::Synchronise()
{
    m_IsSynchronised = true;
    if (!IsFull())
    {
        if (m_Data.NextTimeSeconds == 0.0)
            StartCountdown();
        else
            CatchUp();
    }
    m_LastRefillActiveState = !IsFull();
}

void PlayerMapMovementPointsService::CatchUp()
{
    // Counts the returns that fell due, and moves the end past the present. With an end of 100, an
    // interval of 60 and a clock at 250, 150 / 60 is rounded up to 3 and the new end is 280. An
    // end still ahead gives 0. One that is due exactly now is left to OnUpdate.
    const double missed = std::max(std::ceil((Now() - m_Data.NextTimeSeconds) / Interval()), 0.0);
    m_NextMapMovementPointsTime = m_Data.NextTimeSeconds += missed * Interval();
    m_DataStorage->SaveData(m_Data);
    const int room = m_Settings->MaxMovementPoints - std::max(m_MapMovementPointsID->Value(), 0);
    AddMapMovementPoints(std::clamp(Engine::Truncate(missed * m_Settings->RecoveryCount), 0, room));
}

void PlayerMapMovementPointsService::ApplicationPause(bool paused)
{
    if (!paused)
        Synchronise();
}

void PlayerMapMovementPointsService::OnUpdate()
{
    FollowClockBack();
    if (!m_IsSynchronised)
        Synchronise();
    const bool isFull = IsFull();
    // The wait begins when the points are full: who then keeps them for longer gets the next ones at once.
    if (std::exchange(m_LastRefillActiveState, isFull) != isFull && isFull)
        StartCountdown();
    if (isFull || Now() < m_NextMapMovementPointsTime)
        return;
    // The next wait is set and saved first, so listeners called by the adding already see the new
    // end.
    StartCountdown();
    AddMapMovementPoints(m_Settings->RecoveryCount);
}

PlayerMapMovementPointsService::RefillCost PlayerMapMovementPointsService::GetMovementRefillCost(bool cheapest) const
{
    const bool isSameDay = m_Data.LastMovementRefillCostUpdate.Value().Date() >= m_TimeService->UtcNow().Date();
    const std::vector<Engine::Curve::Key>& prices = m_Settings->LoadCostsNormalCurve.Keys();
    // A new day begins at the first price, and each refill moves one place on until the last
    // price, which then stays: after index 4 of five prices, 5 is cut back to 4. The curve needs
    // at least one key, or the index is -1 and at() throws.
    const int wished = cheapest ? 1 : isSameDay ? m_Data.LastMovementRefillCostIndex + 1 : 0;
    const int index = std::min(wished, static_cast<int>(prices.size()) - 1);
    return {Engine::Truncate(prices.at(static_cast<std::size_t>(index)).Value), index};
}

void PlayerMapMovementPointsService::MapMovementPointsRefill(bool isFree)
{
    const RefillCost cost = GetMovementRefillCost(false);
    if (!isFree && !m_GemID->HasEnought(cost.Gems))
        return;
    // Both fields are set before StartCountdown, as that saves the whole record. A free refill
    // moves the index on as well, so it makes the next one of the day dearer where the prices
    // rise.
    m_Data.LastMovementRefillCostIndex = cost.Index;
    m_Data.LastMovementRefillCostUpdate = m_TimeService->UtcNow();
    StartCountdown();
    if (!isFree)
        m_GemID->SetValue(m_GemID->Value() - cost.Gems);
    AddMapMovementPoints(m_Settings->RecoveryCount);
}

void PlayerMapMovementPointsService::BulkMapMovementPointsRefill()
{
    // Reckoned from a fixed place in the price list; neither the day's index nor the countdown is
    // touched.
    const auto cheapest = static_cast<float>(GetMovementRefillCost(true).Gems);
    if (m_GemID->TryToSpend(Engine::Truncate(GetBulkRefillGemCostMultiplier() * cheapest)))
        AddMapMovementPoints(m_Settings->BulkRefillMovementPoints);
}

bool PlayerMapMovementPointsService::CanRefillMapMovementPoints() const
{
    return m_GemID->Value() >= GetMovementRefillCost(false).Gems;
}

int PlayerMapMovementPointsService::GetAdCooldownRemaining() const
{
    const double elapsed = (m_TimeService->UtcNow() - m_Data.LastAdTime).TotalSeconds();
    // Cut to whole seconds: half a second left gives 0, which already counts as due. Long after
    // the last video the result is negative.
    return Engine::Truncate(m_Settings->AdRefillCooldownMinutes * 60.0 - elapsed);
}

void PlayerMapMovementPointsService::MapMovementPointsRefill_Ads()
{
    if (GetAdCooldownRemaining() >= 1 || !m_AdsRequestService->IsRewardedReady())
        return;
    // The wait is saved before the video is shown, so it begins even if the reward is not earned.
    m_Data.LastAdTime = m_TimeService->UtcNow();
    m_DataStorage->SaveData(m_Data);
    // The answer may come when this service no longer exists; the weak pointer then lets the
    // reward lapse. The number of points is fixed at the time of asking.
    const auto reward = [self = weak_from_this(), points = m_Settings->AdRefillMovementPoints](bool isEarned) {
        if (const auto service = self.lock(); service && isEarned)
            service->AddMapMovementPoints(points);
    };
    m_AdsRequestService->ShowRewarded(reward, "map_movement_points_refill");
}

float PlayerMapMovementPointsService::GetBulkRefillGemCostMultiplier() const
{
    return m_Settings->BulkRefillGemCostMultiplierNormal;
}

float PlayerMapMovementPointsService::GetRemainingSecondsToNextMapMovementPoints() const
{
    // Rounded up, so 0.2 seconds show as 1, and 0 appears only once the points are due.
    return static_cast<float>(std::ceil(std::max(m_NextMapMovementPointsTime - Now(), 0.0)));
}

void PlayerMapMovementPointsService::ResetMapMovementPoints()
{
    m_MapMovementPointsID->SetValue(m_Settings->MaxMovementPoints);
}

void PlayerMapMovementPointsService::ResetMovementPointsRefreshTime()
{
    m_NextMapMovementPointsTime = Now() + Interval();
}

}
