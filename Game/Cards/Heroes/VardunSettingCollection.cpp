/*
 * Loads the heroes of each faction and the level table, and joins the heroes into one list.
 */
#include "Game/Cards/Heroes/VardunSettingCollection.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"

namespace Vardun
{

std::vector<const Hero*> HeroSettingCollection::GetAll() const
{
    std::vector<const Hero*> all;
    for (const auto& [name, hero] : GetSettings())
        all.push_back(dynamic_cast<const Hero*>(hero));
    return all;
}

void VardunSettingCollection::OnInitialize()
{
    // Cleared first, so that initializing again does not list heroes twice.
    m_AllVardun.clear();
    // The order of these names is the order of factions in GetAll.
    for (const char* faction : {"Castle", "Dungeon", "Glacial", "Inferno", "Necropolis", "Stronghold"})
        std::ranges::copy(ConstructSettings<HeroSettingCollection>(faction)->GetAll(), std::back_inserter(m_AllVardun));
    m_HeroLevelsConfig = ConstructSettings<LevelConfiguartion>("LevelsConfig");
}

}

ENGINE_TYPE(Vardun::HeroSettingCollection);
ENGINE_TYPE(Vardun::VardunSettingCollection);
