#pragma once

#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Units/UnitFilter.h"

namespace Vardun
{

/// Brings a new stack to the caster's side of the field: as many units as its value says, at the level of its second
/// number. Where there is no room, nobody comes.
class SummonUnitSpell final : public HeroSpell
{
public:
    Engine::Task<> CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const override;

private:
    Engine::Task<> Cast(SpellContext cast, Engine::CancelToken token, bool silent) const;

    UnitFilter m_UnitFilter;

    BOOST_DESCRIBE_CLASS(SummonUnitSpell, (HeroSpell), (), (), (m_UnitFilter))
};

}
