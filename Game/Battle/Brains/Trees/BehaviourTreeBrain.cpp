/*
 * Plays a unit by running a behaviour tree over a blackboard. The setup is written there once at
 * construction, the battle in InitializeBattle and the token at each PlayAsync, so a battle must
 * be initialized before it is played.
 */
#include "Game/Battle/Brains/Trees/BehaviourTreeBrain.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::TreeSetup);

namespace Vardun
{

bool IsPlayOver(const Engine::Blackboard& board)
{
    const BattleContext& context = *board.Get<BattleContext*>(BlackboardConstants::BattleContext);
    // The null test must come before Alive.
    return board.Get<Engine::CancelToken>(BlackboardConstants::CancelToken).IsCancelled() || context.GameFinished() ||
           !context.CurrentPlayingUnit || !context.CurrentPlayingUnit->Alive();
}

void TreeSetup::SetupBlackboard(Engine::Blackboard& board) const
{
    // Overrides are written even when null, so each of these keys is set.
    board.Set(BlackboardConstants::WaitChance, WaitChance);
    board.Set(BlackboardConstants::CastChance, CastChance);
    board.Set(BlackboardConstants::WaitingStrategy, WaitTreeOverride);
    board.Set(BlackboardConstants::CastingStrategy, CastingStrategyOverride);
    board.Set(BlackboardConstants::AttackingStrategy, AttackStrategyOverride);
    board.Set(BlackboardConstants::MovingStrategy, MovementStrategyOverride);
}

// Setup.Tree must not be null, and the tree must outlive the brain, which keeps only a reference.
BehaviourTreeBrain::BehaviourTreeBrain(const TreeSetup& setup) : m_Tree(*setup.Tree)
{
    setup.SetupBlackboard(m_Blackboard);
}

void BehaviourTreeBrain::InitializeBattle(BattleContext& context)
{
    m_Blackboard.Set(BlackboardConstants::BattleContext, &context);
    // Chance in the tree draws from the battle's own generator; the context is held by reference
    // and must outlive its use.
    m_Blackboard.Chance = [&context] { return context.Random.Value(); };
}

Engine::Task<> BehaviourTreeBrain::PlayAsync(BattleContext& context, Engine::CancelToken token)
{
    struct Run
    {
        bool& IsRunning;
        ~Run() { IsRunning = false; }
    };
    // The assignment yields m_Running itself, which the destructor clears on every way out,
    // exceptions included.
    const Run run{m_Running = true};
    m_Blackboard.Set(BlackboardConstants::CancelToken, token);
    if (!co_await m_Tree.Run(m_Blackboard))
        Orlamet::LogOf<BehaviourTreeBrain>().Error("AIAgent", m_PlayerNumber, " has running error Failure, ",
                                                   m_Tree.Name());
}

}
