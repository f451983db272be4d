#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Core/Conditions/ConditionCollection.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class AutoHealSettings;
class IGameSessionService;
class IPlayerArmy;
class IPurchaser;

/// For those who have bought it, the army is whole outside battles, for a while.
class IArmyAutoHeal : public virtual Orlamet::IService
{
public:
    virtual bool IsAutoHealActive() = 0;
    /// Nothing when it is not active.
    virtual Engine::TimeSpan GetAutoHealTimeRemaining() = 0;
    /// To a player whose army needs so long to heal.
    virtual bool ShouldShowOffer(double totalHealingSeconds) = 0;
    /// When the store says yes, the period begins now.
    virtual Engine::Task<bool> TryToBuyOffer() = 0;
};

struct AutoHealData
{
    bool Active = false;
    Orlamet::SerializableDateTime ActivationTime;
    Orlamet::SerializableDateTime KnownTime; // later than that when it was bought by a clock that was behind
    Orlamet::SerializableDateTime SetBack;   // since when the clock is before the activation

    BOOST_DESCRIBE_CLASS(AutoHealData, (), (Active, ActivationTime, KnownTime, SetBack), (), ())
};

/// The period is counted from the purchase. When the clock was wrong then, it begins anew once the clock is right.
class ArmyAutoHealService final : public IArmyAutoHeal,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IUpdateable
{
public:
    using Storage = Orlamet::BasicDataStorage<AutoHealData>;

    explicit ArmyAutoHealService(std::unique_ptr<Storage> dataStorage) : m_Storage(std::move(dataStorage)) {}

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnUpdate() override;

    bool IsAutoHealActive() override { return GetAutoHealTimeRemaining() > Engine::TimeSpan(); }
    Engine::TimeSpan GetAutoHealTimeRemaining() override;
    bool ShouldShowOffer(double totalHealingSeconds) override;
    Engine::Task<bool> TryToBuyOffer() override;

private:
    void Activate();
    /// Notes when a wrong clock is set right.
    void FollowClock();
    void HealWounded();

    std::unique_ptr<Storage> m_Storage;
    const AutoHealSettings* m_Settings = nullptr;
    ConditionCollection m_ShowConditions;
    IPlayerArmy* m_Army = nullptr;
    Orlamet::ITimeService* m_Time = nullptr;
    IPurchaser* m_Purchaser = nullptr;
    const IGameSessionService* m_Sessions = nullptr;
    Engine::DateTime m_Began; // this sitting
};

}
