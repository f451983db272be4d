#pragma once

#include <memory>
#include <string_view>

#include "Game/Player/PlayerRecords.h"

namespace Vardun
{

class CardsPlayerHero;
class Hero;
class HeroConfigurations;
class LevelConfiguartion;
class UnitCardArmy;

/// Turns the player's heroes into their records and back.
class HeroRecords
{
public:
    HeroRecords(const std::vector<const Hero*>& heroes, const HeroConfigurations& tables,
                const LevelConfiguartion& levels)
        : m_Heroes(heroes), m_Tables(tables), m_Levels(levels)
    {
    }

    static HeroCardDetails ConvertHeroToDataDetails(const CardsPlayerHero& hero);
    /// In the form of the first version.
    static HeroDetails ConvertHeroToData(const CardsPlayerHero& hero);
    /// He leads the army's own stacks. Numbers are brought within the tables, and stacks without a place are left out.
    /// None when there is no such hero.
    std::shared_ptr<CardsPlayerHero> ConvertDataDetailsToHero(const HeroCardDetails& saved,
                                                              const UnitCardArmy& army) const;
    /// The heroes of the first version that still exist, and the default heroes that it lacks.
    HeroCardsData Migrate(const PlayerDetailsDataV1& old, const std::vector<const Hero*>& defaultHeroes) const;

private:
    int HighestLevel(const Hero& hero) const;
    void RestoreProgress(CardsPlayerHero& hero, const HeroCardDetails& saved) const;
    void RestoreUnits(CardsPlayerHero& hero, const HeroCardDetails& saved, const UnitCardArmy& army) const;

    const Hero* FindByOldName(std::string_view name) const;
    HeroCardDetails MigrateHero(const Hero& hero, const HeroDetails& old) const;
    /// The rank and the cards that go with a level of the first version.
    std::pair<int, int> MigrateHeroCount(const Hero& hero, int level) const;

    const std::vector<const Hero*>& m_Heroes;
    const HeroConfigurations& m_Tables;
    const LevelConfiguartion& m_Levels;
};

}
