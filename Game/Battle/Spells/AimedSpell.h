#pragma once

#include "Game/Battle/Spells/HeroSpell.h"

namespace Vardun
{

/// A spell that an ability casts for a side. Nobody is asked where: one that needs a unit goes to the most wounded or
/// the strongest. It cannot be aimed at a cell.
class AimedSpell
{
public:
    AimedSpell(const HeroSpell& spell, BattleContext& context, int playerNumber)
        : m_Spell(spell), m_Context(context), m_PlayerNumber(playerNumber)
    {
    }

    /// Somebody is worth it, or the spell needs nobody.
    bool HasTarget() const;
    /// At the best target there is now; without one nothing happens.
    Engine::Task<> Cast(const SpellCardStats& stats, Engine::SceneObject* origin, Engine::CancelToken token) const;

private:
    const HeroSpell& m_Spell;
    BattleContext& m_Context;
    int m_PlayerNumber;
};

}
