#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Battle/RewardTargets.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Vardun
{

class DungeonSettings;
class IBattleService;
class IDungeonService;
class IMapPromotionService;

/// The base of those that lead out of a battle; an object that fights has exactly one. The rewards are given in the
/// step in which it ends, so that exhausting can follow before anything is saved.
class BattleEndAfterBehaviour : public Engine::Component,
                                public IInteractionFinishedBehaviour,
                                public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    int Priority() const override { return m_Priority; }
    Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                         IInteractable& interactable) override;
    /// Winning completes something that has a screen of its own, in place of the battle's result.
    virtual bool IsFinale() const { return false; }

protected:
    explicit BattleEndAfterBehaviour(int priority) : m_Priority(priority) {}

    virtual void FinaleWon() {}

private:
    int m_Priority;

    IBattleService* m_BattleService = nullptr;

    BOOST_DESCRIBE_CLASS(BattleEndAfterBehaviour, (Engine::Component), (), (), (m_Priority))
};

class ShowBattleResultFinishedBehaviour final : public BattleEndAfterBehaviour
{
public:
    ShowBattleResultFinishedBehaviour() : BattleEndAfterBehaviour(1) {}

private:
    BOOST_DESCRIBE_CLASS(ShowBattleResultFinishedBehaviour, (BattleEndAfterBehaviour), (), (), ())
};

/// What a dungeon gives, as a battle's rewards.
class DungeonRewardsSetup final : public IRewardSetup
{
public:
    explicit DungeonRewardsSetup(const DungeonSettings& settings) : m_Settings(settings) {}

    void DoSetup(IRewardsTarget& target) const override;

private:
    const DungeonSettings& m_Settings;
};

/// Of a dungeon's boss.
class DungeonRewardForBattleFinished final : public BattleEndAfterBehaviour, public IRewardSetup
{
public:
    DungeonRewardForBattleFinished() : BattleEndAfterBehaviour(2) {}

    void Initialize(IVardunGameContext& context) override;
    void DoSetup(IRewardsTarget& target) const override;
    bool IsFinale() const override;

private:
    void FinaleWon() override;

    IDungeonService* m_DungeonService = nullptr;

    BOOST_DESCRIBE_CLASS(DungeonRewardForBattleFinished, (BattleEndAfterBehaviour), (), (), ())
};

/// Of the fight behind a promotion gate.
class UnitPromotionRewardForBattleFinished final : public BattleEndAfterBehaviour, public IRewardSetup
{
public:
    UnitPromotionRewardForBattleFinished() : BattleEndAfterBehaviour(2) {}

    int MapPromotionId() const { return m_MapPromotionId; }

    void Initialize(IVardunGameContext& context) override;
    /// The gate has shown the reward.
    void DoSetup(IRewardsTarget&) const override {}
    /// A promotion is earned once, and its camp comes back when its land is made anew.
    bool IsFinale() const override;

private:
    void FinaleWon() override;

    int m_MapPromotionId = 0;

    IMapPromotionService* m_MapPromotionService = nullptr;

    BOOST_DESCRIBE_CLASS(UnitPromotionRewardForBattleFinished, (BattleEndAfterBehaviour), (), (), (m_MapPromotionId))
};

}
