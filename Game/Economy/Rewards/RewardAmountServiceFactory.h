#pragma once

#include "Game/Economy/Rewards/RewardAmount.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IPlayerVardun;
class IVardunSpellCardService;
class IVardunUnitCardService;
class VardunRewardChest;

/// Hands rewards to the player.
class IRewardAmountService
{
public:
    virtual ~IRewardAmountService() = default;

    /// Exactly once: what is claimed gives nothing again. Announces nothing and shows nothing.
    virtual void Claim(IRewardAmount& reward) = 0;
};

class IRewardAmountServiceFactory : public virtual Orlamet::IService
{
public:
    virtual IRewardAmountService& GetService(const IRewardAmount& reward) = 0;

    /// One that fails is logged, and the others are given. Whoever shows a chest himself names it, and it counts as
    /// opened.
    void ClaimAll(const RewardAmounts& rewards, const VardunRewardChest* openedChest = nullptr);
};

/// Tells which cards the player sees for the first time.
class IIsNewCardResolver : public virtual Orlamet::IService
{
public:
    /// He does not own it.
    virtual bool IsNew(const ScriptableGameCard& card) const = 0;
};

class PlayerDatabaseIsNewCardResolver final : public IIsNewCardResolver,
                                              public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    bool IsNew(const ScriptableGameCard& card) const override;

private:
    IVardunUnitCardService* m_Units = nullptr;
    IVardunSpellCardService* m_Spells = nullptr;
    IPlayerVardun* m_Heroes = nullptr;
};

/// It is the service for every kind of reward itself.
class RewardAmountServiceFactory final : public IRewardAmountServiceFactory,
                                         public IRewardAmountService,
                                         public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    IRewardAmountService& GetService(const IRewardAmount&) override { return *this; }
    void Claim(IRewardAmount& reward) override;

private:
    void GiveCards(CardRewardAmount& reward) const;
    void Promote(UpgradeCardRewardAmount& reward) const;

    IIsNewCardResolver* m_Resolver = nullptr;
    IVardunUnitCardService* m_Units = nullptr;
    IVardunSpellCardService* m_Spells = nullptr;
    IPlayerVardun* m_Heroes = nullptr;
};

}
