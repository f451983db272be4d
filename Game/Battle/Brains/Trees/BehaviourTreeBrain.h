#pragma once

#include "Engine/Trees/BehaviourTree.h"
#include "Game/Battle/IVardunPlayer.h"

namespace Vardun
{

/// The variables that a battle's tree finds on its blackboard.
namespace BlackboardConstants
{
inline constexpr std::string_view BattleContext = "battleContext";
inline constexpr std::string_view CancelToken = "cancelToken";
inline constexpr std::string_view WaitChance = "waitChance";
inline constexpr std::string_view CastChance = "castChance";
inline constexpr std::string_view WaitingStrategy = "waitTree";
inline constexpr std::string_view CastingStrategy = "castingTree";
inline constexpr std::string_view AttackingStrategy = "attackingTree";
inline constexpr std::string_view MovingStrategy = "movingTree";
}

/// It was cancelled, the battle is decided, or the unit has fallen to its own hero's spell.
bool IsPlayOver(const Engine::Blackboard& board);

/// A tree, and the temper with which it is played. Without an override a branch is the tree's own.
struct TreeSetup
{
    const Engine::BehaviourTree* Tree = nullptr;
    float WaitChance = 0.0f;
    float CastChance = 0.0f;
    const Engine::BehaviourTree* WaitTreeOverride = nullptr;
    const Engine::BehaviourTree* CastingStrategyOverride = nullptr;
    const Engine::BehaviourTree* AttackStrategyOverride = nullptr;
    const Engine::BehaviourTree* MovementStrategyOverride = nullptr;

    void SetupBlackboard(Engine::Blackboard& board) const;

    BOOST_DESCRIBE_CLASS(TreeSetup, (),
                         (Tree, WaitChance, CastChance, WaitTreeOverride, CastingStrategyOverride,
                          AttackStrategyOverride, MovementStrategyOverride),
                         (), ())
};

/// Runs a tree once for each play. When the tree fails, that is logged and the unit does nothing more.
class BehaviourTreeBrain final : public IPlayerBrain
{
public:
    explicit BehaviourTreeBrain(const TreeSetup& setup);

    bool CanBeStopped() const override { return !m_Running; }
    void SetPlayer(int playerNumber) override { m_PlayerNumber = playerNumber; }
    void InitializeBattle(BattleContext& context) override;
    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override;
    void DeInitializeBattle(BattleContext& context) override {}
    void OnUpdate() override {}

private:
    const Engine::BehaviourTree& m_Tree;
    Engine::Blackboard m_Blackboard;
    int m_PlayerNumber = 1;
    bool m_Running = false;
};

}
