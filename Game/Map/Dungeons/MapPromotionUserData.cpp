/*
 * Merges the saved promotion records with the settings, which decide what promotions there are and
 * in what order. Only the state and the claimed flag come from the save; the pointer to the
 * settings is set anew at each load.
 */
#include "Game/Map/Dungeons/MapPromotionUserData.h"

#include "Game/Map/Dungeons/MapPromotionSettings.h"

namespace Vardun
{

ENGINE_TYPE(MapPromotionsData);

MapPromotionUserData::MapPromotionUserData(Orlamet::IPersistenceManager& manager,
                                           const MapPromotionSettingsCollection& settings)
    : m_Settings(settings)
{
    RegisterToManager(manager);
}

MapPromotionData* MapPromotionUserData::GetMapPromotionData(int id)
{
    const auto found = std::ranges::find(m_MapPromotionsData.Data, id, &MapPromotionData::ID);
    return found == m_MapPromotionsData.Data.end() ? nullptr : &*found;
}

void MapPromotionUserData::OnLoadSuccessful(MapPromotionsData loaded)
{
    m_MapPromotionsData.Data.clear();
    // With settings 1, 2 and 3 and saved records 1 and 4, record 1 keeps its progress, 2 and 3
    // start with the defaults, and 4 is dropped.
    for (const MapPromotionSettings* settings : m_Settings.AllPromotions())
    {
        const auto saved = std::ranges::find(loaded.Data, settings->Id, &MapPromotionData::ID);
        const MapPromotionData known = saved == loaded.Data.end() ? MapPromotionData() : *saved;
        m_MapPromotionsData.Data.push_back({settings->Id, known.State, settings, known.RewardWasClaimed});
    }
}

}
