/*
 * Adds a spell before the simple brain's turn. PlayAsync draws whether to cast, CastSpellAsync
 * picks a random spell and lets CarelessAim choose the target, and then the inherited PlayAsync
 * moves and attacks as usual. A cast is therefore an addition to the unit's turn and does not
 * replace it.
 */
#include "Game/Battle/Brains/VardunSimpleCasterAiBrain.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Choices/GameActions.h"
#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

namespace
{

/// Of those who are worth it, anybody for damage and healing; for all else the mightiest kind of unit, however few of
/// them there are.
class CarelessAim final : public ISpellTargetSelector
{
public:
    std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                        const Filter& filter) const override
    {
        return SpellTypeSpellTargetSelector().GetTargets(context, spell, playerNumber, filter);
    }

    std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                            const ITargetedSpell& spell) const override
    {
        // Must come first: both the random pick and max_element need at least one target to
        // dereference.
        if (targets.empty())
            return {};
        // Casting to a reference throws std::bad_cast if the spell is not an ISpell as well.
        const SpellType type = dynamic_cast<const ISpell&>(spell).SpellType();
        if (type == SpellType::Attack || type == SpellType::Heal)
            return Orlamet::SelectRandom(targets, &context.Random);
        // Each target is scored as a single unit of its kind, so a stack of 50 weak units loses to
        // one stronger unit. Among equals the first is taken.
        return *std::ranges::max_element(targets, {}, [&](const SpellTarget& target) {
            return PowerCalculatorOf(context).ComputeUnitScore(target.Target->Template(), 1);
        });
    }
};

}

Engine::Task<> VardunSimpleCasterAiBrain::PlayAsync(BattleContext& context, Engine::CancelToken token)
{
    if (context.GameFinished() || token.IsCancelled())
        co_return;
    // The chance is drawn first, so each play that gets here uses one draw, whether or not the
    // hero can cast.
    if (context.Random.Value() < CastChance && context.Player(PlayerNumber).CanCast())
        co_await CastSpellAsync(context, token);
    // It tests again whether the battle is over, so a spell that decides it ends the turn there.
    co_await VardunSimpleAiPlayerBrain::PlayAsync(context, token);
}

Engine::Task<> VardunSimpleCasterAiBrain::CastSpellAsync(BattleContext& context, Engine::CancelToken token)
{
    // Built at the first cast and shared by all brains of this class, so it must hold nothing that
    // belongs to one player or battle.
    static const SpellCastAction cast(std::make_shared<RandomSpellSelector>(), std::make_shared<CarelessAim>());
    const Action action(*this);
    co_await cast.Action(context, token);
}

}
