#pragma once

#include <memory>
#include <vector>

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

class CardsPlayerHero;
class Hero;
class HeroSpell;
class SpellBook;

class IOpponentHeroGenerator
{
public:
    virtual ~IOpponentHeroGenerator() = default;
    /// One of these heroes, grown to the level, without army and spells.
    virtual std::shared_ptr<CardsPlayerHero> GenerateHero(const std::vector<const Hero*>& heroes, int level, int rank,
                                                          Orlamet::IRandom* random) const = 0;
};

/// Spends a hero's points and trains his abilities by chance.
class OpponentHeroGenerator final : public IOpponentHeroGenerator
{
public:
    OpponentHeroGenerator(Orlamet::IRandom& random, int statsGainedPerLevel)
        : m_Random(random), StatsGainedPerLevel(statsGainedPerLevel)
    {
    }

    std::shared_ptr<CardsPlayerHero> GenerateHero(const std::vector<const Hero*>& heroes, int level, int rank,
                                                  Orlamet::IRandom* random) const override;

private:
    /// 1 to 7, those in the middle most often.
    static int DrawAbilityLevel(Orlamet::IRandom& random);
    /// False when no stat was found that can still grow.
    static bool SpendPoint(CardsPlayerHero& hero, Orlamet::IRandom& random);

    Orlamet::IRandom& m_Random;
    int StatsGainedPerLevel;
};

struct HeroSpellSetup
{
    const HeroSpell* Spell = nullptr;
    int Level = 0; // 0: still to be drawn
};

class IOpponentSpellBookGenerator
{
public:
    virtual ~IOpponentSpellBookGenerator() = default;
    virtual SpellBook GenerateSpellBook(const std::vector<HeroSpellSetup>& spells) const = 0;
};

/// Binds spells whose levels were drawn into a book, each once.
class RandomLevelSpellBookGenerator final : public IOpponentSpellBookGenerator
{
public:
    SpellBook GenerateSpellBook(const std::vector<HeroSpellSetup>& spells) const override;
};

}
