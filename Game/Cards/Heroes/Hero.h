#pragma once

#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Cards/Heroes/HeroStats.h"
#include "Game/Cards/ScriptableGameCard.h"

namespace Vardun
{

class Fraction;

class HeroType : public GameCardType
{
public:
    std::string Name() const override { return typeName.Value(); }

private:
    Orlamet::TextReference typeName;

    BOOST_DESCRIBE_CLASS(HeroType, (GameCardType), (), (), (typeName))
};

/// A hero as designers made them. What one has become in the player's hands or in a battle is an `IPlayerHero`.
class Hero : public ScriptableGameCard
{
public:
    const Engine::Sprite* Avatar = nullptr; // the bust for a ring, like `Icon`
    const Engine::Sprite* CardPicture = nullptr;
    const Vardun::Fraction* Fraction = nullptr;
    HeroStats Stats; // at level 1
    HeroStats MaxsStats;
    int MaxLevel = 0;
    int StartingRank = 1;
    int MaxRank = 7;

    /// The same in every language.
    const std::string& AssetName() const { return Asset::Name(); }

    /// Those that a rank has unlocked, in the order in which they came.
    std::vector<const HeroAbilitySetup*> GetAbilities(int rank) const;
    /// For those who make heroes: an empty ability that would come after all others, and the way to add it.
    HeroAbilitySetup AddAbilitySetup() const;
    void AddAbility(HeroAbilitySetup setup) { m_RankBasedAbilities.push_back(std::move(setup)); }

private:
    std::vector<HeroAbilitySetup> m_RankBasedAbilities;

    BOOST_DESCRIBE_CLASS(Hero, (ScriptableGameCard),
                         (Avatar, CardPicture, Fraction, Stats, MaxsStats, MaxLevel, StartingRank, MaxRank), (),
                         (m_RankBasedAbilities))
};

/// Heroes to choose from.
class HeroChoser : public Engine::Asset
{
public:
    std::vector<const Hero*> Vardun;

private:
    BOOST_DESCRIBE_CLASS(HeroChoser, (Engine::Asset), (Vardun), (), ())
};

}
