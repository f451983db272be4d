#pragma once

#include <glm/vec3.hpp>

#include "Game/Battle/Spells/HeroSpell.h"

namespace Vardun
{

/// Spreads another spell over all units around a cell. Without a shape of its own, its second number is the radius.
class AOESpell final : public HeroSpell, public IAreaSpell, public ICanPreview
{
public:
    /// The cells beside the middle, in hexagons, as side 0 casts it; the other side's shape is mirrored.
    std::vector<glm::ivec3> SpecificAreaCoordinates;
    const HeroSpell* OriginalSpell = nullptr; // one that is cast on a unit
    int DistanceResistance = 0;               // percent for each cell from the middle
    bool FriendlyFire = false;

    Vardun::SpellType SpellType() const override { return OriginalSpell->Type; }
    Engine::Task<> CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const override;

    std::vector<Cell*> GetAreaOfEffect(BattleContext& context, Cell& cell, int playerNumber,
                                       const SpellCardStats& stats) const override;
    std::vector<SpellTarget> GetTargetsInArea(BattleContext& context, Cell& cell, int playerNumber,
                                              const SpellCardStats& stats) const override;
    AttackPrewiev CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const override;

private:
    Engine::Task<> Cast(AreaSpellContext cast, Engine::CancelToken token, bool silent) const;
    Engine::Task<> Reach(const TargetedSpellContext& cast, const Engine::CancelToken& token) const;

    BOOST_DESCRIBE_CLASS(AOESpell, (HeroSpell),
                         (SpecificAreaCoordinates, OriginalSpell, DistanceResistance, FriendlyFire), (), ())
};

}
