/*
 * Carries out the leaves that act in a battle's tree. Run takes the context and the token from the
 * blackboard, ends early when the play is over, and otherwise awaits the leaf's Execute. Its
 * result tells the tree whether to go on, and an ordinary exception becomes a logged failure.
 */
#include "Game/Battle/Brains/Trees/BattleTasks.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Trees/BehaviourTreeBrain.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::BattleBaseTask);
ENGINE_TYPE(Vardun::AttackTask);
ENGINE_TYPE(Vardun::CastTask);
ENGINE_TYPE(Vardun::MoveTask);
ENGINE_TYPE(Vardun::MoveToTargetTask);
ENGINE_TYPE(Vardun::MoveTowardsTargetTask);
ENGINE_TYPE(Vardun::SkipTask);

namespace Vardun
{

Engine::Task<bool> BattleBaseTask::Run(const Engine::Blackboard& board) const
{
    BattleContext& context = *board.Get<BattleContext*>(BlackboardConstants::BattleContext);
    const Engine::CancelToken token = board.Get<Engine::CancelToken>(BlackboardConstants::CancelToken);
    if (IsPlayOver(board))
        co_return true;
    try
    {
        // Awaited inside the try, so that what Execute throws after a pause is caught here too.
        co_return co_await Execute(context, token);
    }
    catch (const Engine::OperationCancelled&)
    {
        // A cancelled play is not a failed leaf, so this goes on to whoever awaits the tree,
        // unlogged.
        throw;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<BattleBaseTask>().Error(Orlamet::ClassName(typeid(*this)), " failed: ", error.what());
        co_return false;
    }
}

Engine::Task<bool> MoveTowardsTargetTask::Execute(BattleContext& context, Engine::CancelToken token) const
{
    const IUnit* target = TargetSelector->SelectTarget(TargetSelector->GetTargets(context), context);
    // Two cases end here: no target gives false, a target already within reach gives true.
    if (!target || context.CurrentPlayingUnit->CanAttackTarget(*target))
        co_return target != nullptr;
    // Lives in this coroutine until the move is done, which is why the move is awaited here and
    // not just handed back.
    const MoveToCellInRange approach(std::make_shared<ClosestToTargetCellSelector>(TargetSelector));
    co_return co_await approach.Action(context, token);
}

Engine::Task<bool> SkipTask::Execute(BattleContext& context, Engine::CancelToken token) const
{
    if (!context.SkipsWaits)
        co_await Engine::NextFrame();
    // The play may have been cancelled during the frame that was waited for, and then the action
    // must stay untouched.
    if (!token.IsCancelled())
        context.Action.Skip = true;
    co_return true;
}

}
