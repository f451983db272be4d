#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class UserGiftsSettings;

/// Heals the wounded of the army with time.
class IUnitsHealthManager : public virtual Orlamet::IService
{
};

/// Heals the whole army for a while, for those who have bought it.
class IArmyAutoHeal : public virtual Orlamet::IService
{
public:
    virtual bool IsAutoHealActive() const = 0;
};

/// Gives what codes promise.
class IUserGiftsService : public virtual Orlamet::IService
{
};

/// Rewards for playing, and for coming back every day.
class IGameplayRewardService : public virtual Orlamet::IService
{
public:
    /// Whether there is one that the player has not taken.
    virtual bool ShowGameplayRewardButton() const = 0;
    virtual bool ShowDailyRewardButton() const = 0;
};

/// Makes rewards from what designers wrote.
class ISerializedRewardFactory : public virtual Orlamet::IService
{
};

// Nothing can be won yet: there is no army to heal, no gift to claim and no reward to give.

class UnitsHealthTimersSystem final : public IUnitsHealthManager
{
};

class ArmyAutoHealService final : public IArmyAutoHeal
{
public:
    bool IsAutoHealActive() const override { return false; }
};

class UserGiftsService final : public IUserGiftsService
{
public:
    explicit UserGiftsService(const UserGiftsSettings&) {}
};

class GameplayRewardService final : public IGameplayRewardService
{
public:
    bool ShowGameplayRewardButton() const override { return false; }
    bool ShowDailyRewardButton() const override { return false; }
};

/// Turns prices in real money into what they are worth in the game.
class DollarConversionService final : public virtual Orlamet::IService
{
};

/// Tells which cards of a reward the player sees for the first time.
class PlayerDatabaseIsNewCardResolver final : public virtual Orlamet::IService
{
};

class SerializedRewardFactoryService final : public ISerializedRewardFactory
{
};

}
