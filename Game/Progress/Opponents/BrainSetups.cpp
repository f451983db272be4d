/*
 * Builds the computer's brain from a setup asset. The plain setup makes a casting brain, the
 * tutorial setup picks one by the player's wins and ends at the plain one, and the tree setup
 * hands itself to a behaviour tree brain.
 */
#include "Game/Progress/Opponents/BrainSetups.h"

#include "Game/Battle/Brains/NonAttackingAiBrain.h"
#include "Game/Battle/Brains/VardunSimpleCasterAiBrain.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Arena/IBattleProgressService.h"

namespace Vardun
{

ENGINE_TYPE(OldAiSetup);
ENGINE_TYPE(TutorialAiSetup);
ENGINE_TYPE(NodeTreeAiBrainSetup);

std::shared_ptr<IPlayerBrain> OldAiSetup::GetAIBrain(IVardunGameContext& context) const
{
    const auto brain =
        std::make_shared<VardunSimpleCasterAiBrain>(context.ServiceLocator().Get<IPowerCalculatorService>());
    // The chance is not a constructor argument, so it has to be set before the brain is handed
    // out.
    brain->CastChance = CastChance;
    return brain;
}

std::shared_ptr<IPlayerBrain> TutorialAiSetup::GetAIBrain(IVardunGameContext& context) const
{
    constexpr int WinsBeforeSpells = 6;
    const auto* powerCalculator = context.ServiceLocator().Get<IPowerCalculatorService>();
    const int won = context.ServiceLocator().Get<IBattleProgressService>()->Progress().BattlesWon;
    // No wins give a brain that does not attack, one to five wins the simple brain, and six or
    // more the casting brain with this asset's own CastChance.
    if (won == 0)
        return std::make_shared<NonAttackingAiBrain>(powerCalculator);
    if (won < WinsBeforeSpells)
        return std::make_shared<VardunSimpleAiPlayerBrain>(powerCalculator);
    return OldAiSetup::GetAIBrain(context);
}

std::shared_ptr<IPlayerBrain> NodeTreeAiBrainSetup::GetAIBrain(IVardunGameContext&) const
{
    return std::make_shared<BehaviourTreeBrain>(*this);
}

void NodeTreeAiBrainSetup::CheckFields()
{
    // A setup without a tree is refused here with an exception, before a brain is built from it.
    if (!Tree)
        throw std::invalid_argument("A brain needs its tree");
}

}
