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

/// Damage and healing for anybody; all else for the mightiest kind of unit, however few of them there are.
class CarelessAim final : public ISpellTargetSelector
{
public:
    std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                        const Filter&) const override
    {
        std::vector<SpellTarget> targets = spell.GetAvailableTargets(context, playerNumber);
        std::erase_if(targets, [](const SpellTarget& target) { return !target.CanBeTragetted; });
        return targets;
    }

    std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                            const ITargetedSpell& spell) const override
    {
        if (targets.empty())
            return {};
        const SpellType type = dynamic_cast<const ISpell&>(spell).SpellType();
        if (type == SpellType::Attack || type == SpellType::Heal)
            return Orlamet::SelectRandom(targets, &context.Random);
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
    if (context.Random.Value() < CastChance && context.Player(PlayerNumber).CanCast())
        co_await CastSpellAsync(context, token);
    co_await VardunSimpleAiPlayerBrain::PlayAsync(context, token);
}

Engine::Task<> VardunSimpleCasterAiBrain::CastSpellAsync(BattleContext& context, Engine::CancelToken token)
{
    static const SpellCastAction cast(std::make_shared<RandomSpellSelector>(), std::make_shared<CarelessAim>());
    const Action action(*this);
    co_await cast.Action(context, token);
}

}
