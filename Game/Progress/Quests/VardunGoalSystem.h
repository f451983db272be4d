#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardPreview.h"
#include "Game/Progress/Quests/VardunGoal.h"
#include "Packages/Goals/MonoGoalManager.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class IBattleProgressService;
class IVardunRewardService;

class IVardunGoalSystem : public virtual Orlamet::IService
{
};

/// A chain of quests, for a scene that wants one. It is looked at once a second.
class VardunGoalSystem final : public Orlamet::MonoGoalManager<VardunGoal>,
                               public IVardunGoalSystem,
                               public IInitializableContext
{
public:
    std::string PersistentDataKey;
    std::string OldMigrationPersistentDataKey;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    std::string Key() const override { return PersistentDataKey; }
    void EachFrame() override;

    /// For the present arena, while the highest one reached is paid.
    RewardPreviews GetGoalPossibleRewards(const VardunGoal& goal) const;

private:
    void ProcessGoalRewards(Quest& goal) override;
    Orlamet::IGameContext& GameContext() override { return *m_Context; }

    IBattleProgressService* m_PlayerProgress = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    int nextUpdate = 1; // a second of game time
    IVardunGameContext* m_Context = nullptr;

    BOOST_DESCRIBE_CLASS(VardunGoalSystem, (Orlamet::MonoGoalManager<VardunGoal>),
                         (PersistentDataKey, OldMigrationPersistentDataKey), (), ())
};

}
