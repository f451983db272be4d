#pragma once

#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Heroes/HeroAbility.h"

namespace Vardun
{

/// All of a hero but his army: stats, spells, abilities, and how far he has come.
class BattleHero : public IPlayerHero
{
public:
    explicit BattleHero(const Vardun::Hero* hero = nullptr);
    BattleHero(const BattleHero&) = delete;
    BattleHero& operator=(const BattleHero&) = delete;

    std::vector<HeroAbility> Abilities; // also those that his rank has not unlocked

    int Id() const override;
    const Vardun::Hero* Hero() const override { return m_Hero; }
    HeroStats& Stats() override { return m_Stats; }
    const HeroStats& Stats() const override { return m_Stats; }
    HeroProperties& Properties() override { return m_Properties; }
    const HeroProperties& Properties() const override { return m_Properties; }
    SpellBook& Spells() override { return m_Spells; }
    const SpellBook& Spells() const override { return m_Spells; }
    int Level() const override { return m_Level; }
    int Rank() const override { return m_Rank; }
    bool IsMaxLevel() const override { return false; }
    std::vector<std::shared_ptr<IUnitStack>> Stacks() const override { return {}; }
    std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects() const override;

    void SetSpells(SpellBook spells) { m_Spells = std::move(spells); }
    void SetLevel(int level) { m_Level = level; }
    void SetRank(int rank) { m_Rank = rank; }
    void RefillMana();

    std::pair<int, int> GetStat(int statNumber) const override;
    void SetStat(int statNumber, int value) override;
    void AddStat(int statNumber) override;
    /// The player's way to spend a point: false without one, or when the stat is at its highest.
    bool TryToAddStat(int statNumber);

    /// An army of one faction is in good heart, one of three or more is not.
    float GetArmyMorale() const;

protected:
    /// Takes over all that the other one has become, with a spell book of his own.
    void Copy(const BattleHero& other);

private:
    const Vardun::Hero* m_Hero;
    HeroStats m_Stats;
    HeroProperties m_Properties;
    SpellBook m_Spells;
    int m_Level = 1;
    int m_Rank = 1;
};

/// A hero with an army of some kind.
template <class TArmy>
class BasePlayerHero : public BattleHero
{
public:
    using BattleHero::BattleHero;

    std::shared_ptr<TArmy> Units = std::make_shared<TArmy>();

    TArmy& GetArmy() const { return *Units; }
    std::vector<std::shared_ptr<IUnitStack>> Stacks() const override { return {Units->begin(), Units->end()}; }
};

}
