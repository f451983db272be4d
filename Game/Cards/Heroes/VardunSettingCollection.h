/*
 * Holds the heroes of the factions in one flat list, with the level table beside it. Both are
 * filled in OnInitialize, so before that the list is empty and HeroLevelsConfig must not be
 * called.
 */
#pragma once

#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Packages/Settings/SettingsCollection.h"

namespace Vardun
{

/// The heroes of one faction.
class HeroSettingCollection : public Orlamet::StringSettingsCollection<Hero>
{
public:
    std::vector<const Hero*> GetAll() const;

private:
    BOOST_DESCRIBE_CLASS(HeroSettingCollection, (Orlamet::StringSettingsCollection<Hero>), (), (), ())
};

/// All heroes, by faction.
class VardunSettingCollection : public Orlamet::SettingsCollection
{
public:
    std::vector<const GameCardRarity*> HeroRarities; // those that heroes come in

    /// Faction by faction.
    const std::vector<const Hero*>& GetAll() const { return m_AllVardun; }
    const LevelConfiguartion& HeroLevelsConfig() const { return *m_HeroLevelsConfig; }

private:
    void OnInitialize() override;

    // Plain pointers: this list does not own the heroes.
    std::vector<const Hero*> m_AllVardun;
    const LevelConfiguartion* m_HeroLevelsConfig = nullptr;

    // Only HeroRarities is described, as OnInitialize sets the private members anew.
    BOOST_DESCRIBE_CLASS(VardunSettingCollection, (Orlamet::SettingsCollection), (HeroRarities), (), ())
};

}
