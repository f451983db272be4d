/*
 * Holds authored settings that tie ranges of the player's score to heroes, spell books and unit
 * rarities. A rank preset points to its books and armies with a percentage each and draws one of
 * them on request. OpponentsChooserFactory builds an archetype from the matching rank preset when
 * it has no authored one.
 */
#pragma once

#include <vector>

#include "Engine/Content/Asset.h"

namespace Vardun
{

class GameCardRarity;
class HeroColection;
class HeroSpell;

// What opponents are made from in a game that has no archetypes: by the player's trophies.

class OpponentSpellBookPreset : public Engine::Asset
{
public:
    float CastSpellPropability = 0.0f;
    // Copied into the archetype that the factory makes; if empty, the spells unlocked in the arena
    // are used there.
    std::vector<const HeroSpell*> Spells;

private:
    BOOST_DESCRIBE_CLASS(OpponentSpellBookPreset, (Engine::Asset), (CastSpellPropability, Spells), (), ())
};

class OponentArmyPreset : public Engine::Asset
{
public:
    std::vector<const GameCardRarity*> RarityUnits;

private:
    BOOST_DESCRIBE_CLASS(OponentArmyPreset, (Engine::Asset), (RarityUnits), (), ())
};

template <class TPreset>
struct ProbabilityPreset
{
    const TPreset* Preset = nullptr;
    int Probability = 0; // percent

    // Described from within, as the macro for use outside a class cannot name a template.
    BOOST_DESCRIBE_CLASS(ProbabilityPreset, (), (Preset, Probability), (), ())
};

using ProbabilityOponentSpellbookPreset = ProbabilityPreset<OpponentSpellBookPreset>;
using ProbabilityOponentArmyPreset = ProbabilityPreset<OponentArmyPreset>;

struct RankOpponentsPreset
{
    int ScoreFrom = 0;
    int ScroreTo = 0;
    int ArmyScoreMin = 0;
    int ArmyScoreMax = 0;
    // If null or without heroes, the factory's default collection takes its place.
    const HeroColection* Vardun = nullptr;
    std::vector<ProbabilityOponentSpellbookPreset> Spellbooks;
    std::vector<ProbabilityOponentArmyPreset> Armys;

    // Both ends belong to the range; where presets overlap, the factory takes the first in its
    // list.
    bool InRange(int score) const { return ScoreFrom <= score && score <= ScroreTo; }
    /// By their probabilities if these add up to about 100; else all are equally likely. None of none.
    const OponentArmyPreset* GetArmy() const;
    const OpponentSpellBookPreset* GetSpellBook() const;
};

BOOST_DESCRIBE_STRUCT(RankOpponentsPreset, (),
                      (ScoreFrom, ScroreTo, ArmyScoreMin, ArmyScoreMax, Vardun, Spellbooks, Armys))

struct ScoreOponentsPreset
{
    int ScoreFrom = 0;
    int ScoreTo = 0;
    const HeroColection* Vardun = nullptr;
};

BOOST_DESCRIBE_STRUCT(ScoreOponentsPreset, (), (ScoreFrom, ScoreTo, Vardun))

}
