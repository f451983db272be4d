#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class UserGiftsSettings;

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

// Nothing can be won yet: there is no gift to claim and no reward to give.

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
