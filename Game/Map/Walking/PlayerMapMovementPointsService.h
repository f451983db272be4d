#pragma once

#include <memory>

#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IAdEventRequest;
class MapMovementPointsSettings;

/// The saved record. Times are universal.
struct PlayerMapMovementPointsUserData
{
    double NextTimeSeconds = 0.0; // since 1970, when points come back; 0 before the first time
    std::int32_t LastMovementRefillCostIndex = 0;
    Orlamet::SerializableDateTime LastMovementRefillCostUpdate;
    Orlamet::SerializableDateTime LastAdTime;

    BOOST_DESCRIBE_CLASS(PlayerMapMovementPointsUserData, (),
                         (NextTimeSeconds, LastMovementRefillCostIndex, LastMovementRefillCostUpdate, LastAdTime), (),
                         ())
};

/// Points come back one by one while the game runs, and all at once for the time in which it did not.
class PlayerMapMovementPointsService final : public IPlayerMapMovementPointsService,
                                             public Orlamet::IInitializable<Orlamet::IGameContext>,
                                             public Orlamet::IStarteable,
                                             public Orlamet::IApplicationState,
                                             public Orlamet::IUpdateable,
                                             public std::enable_shared_from_this<PlayerMapMovementPointsService>
{
public:
    using Storage = Orlamet::BasicDataStorage<PlayerMapMovementPointsUserData>;

    explicit PlayerMapMovementPointsService(std::unique_ptr<Storage> dataStorage)
        : m_DataStorage(std::move(dataStorage))
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;
    void ApplicationPause(bool paused) override;
    void ApplicationFocus(bool) override {}
    void OnUpdate() override;

    void MapMovementPointsRefill(bool isFree) override;
    void BulkMapMovementPointsRefill() override;
    bool CanRefillMapMovementPoints() const override;
    bool GetIsMapMovementPointsRefillActive() const override { return !IsFull(); }
    void MapMovementPointsRefill_Ads() override;
    int GetAdCooldownRemaining() const override;
    float GetBulkRefillGemCostMultiplier() const override;
    RefillCost GetMovementRefillCost(bool cheapest) const override;
    float GetRemainingSecondsToNextMapMovementPoints() const override;
    const GameCurrency& GetMapMovementPointsID() const override { return *m_MapMovementPointsID; }
    void ResetMapMovementPoints() override;
    void ResetMovementPointsRefreshTime() override;

private:
    double Now() const;
    /// Seconds from one return of points to the next.
    double Interval() const;
    bool IsFull() const;
    /// More than the player may have come only from refills.
    void AddMapMovementPoints(int count);
    void StartCountdown();
    /// After time in which the game did not run.
    void Synchronise();
    void CatchUp();
    void FollowClockBack();

    std::unique_ptr<Storage> m_DataStorage;
    PlayerMapMovementPointsUserData m_Data;
    double m_NextMapMovementPointsTime = 0.0;
    bool m_IsSynchronised = false;
    bool m_LastRefillActiveState = false;

    const MapMovementPointsSettings* m_Settings = nullptr;
    GameCurrency m_NoCurrency; // in place of one that the content lacks
    const GameCurrency* m_GemID = &m_NoCurrency;
    const GameCurrency* m_MapMovementPointsID = &m_NoCurrency;
    Orlamet::ITimeService* m_TimeService = nullptr;
    IAdEventRequest* m_AdsRequestService = nullptr;
};

}
