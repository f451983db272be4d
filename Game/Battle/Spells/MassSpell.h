#pragma once

#include "Game/Battle/Spells/HeroSpell.h"

namespace Vardun
{

/// Casts another spell, with its own numbers, on all whom that one can reach, behind a flash of the whole screen.
class MassSpell final : public HeroSpell
{
public:
    Engine::Colour FadeColor;
    const HeroSpell* OriginalSpell = nullptr; // one that is cast on a unit; its effect is seen on each

    const ITargetedSpell* OnEachUnit() const override { return dynamic_cast<const ITargetedSpell*>(OriginalSpell); }
    Engine::Task<> CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const override;

private:
    Engine::Task<> Cast(SpellContext cast, Engine::CancelToken token, bool silent) const;
    std::vector<SpellTarget> GetTargets(BattleContext& context, int playerNumber) const;

    BOOST_DESCRIBE_CLASS(MassSpell, (HeroSpell), (FadeColor, OriginalSpell), (), ())
};

}
