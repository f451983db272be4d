#pragma once

#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Spells/SpellBook.h"

namespace Vardun
{

/// A hero with nothing but stats and spells.
class BattleHero : public IPlayerHero
{
public:
    explicit BattleHero(const Vardun::Hero* hero = nullptr);
    BattleHero(const BattleHero&) = delete;
    BattleHero& operator=(const BattleHero&) = delete;

    const Vardun::Hero* Hero() const override { return m_Hero; }
    HeroStats& Stats() override { return m_Stats; }
    const HeroProperties& Properties() const override { return m_Properties; }
    const SpellBook& Spells() const override { return m_Spells; }
    int Level() const override { return 1; }
    std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects() const override { return {}; }

    void SetSpells(SpellBook spells) { m_Spells = std::move(spells); }

private:
    const Vardun::Hero* m_Hero;
    HeroStats m_Stats;
    HeroProperties m_Properties;
    SpellBook m_Spells;
};

}
