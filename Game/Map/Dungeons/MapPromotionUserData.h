/*
 * Holds the promotion records in memory and passes them to the persistence manager. The list is
 * empty until the first load, and each load rebuilds it, so pointers to records must not be kept
 * across one.
 */
#pragma once

#include "Game/Map/Dungeons/DungeonData.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class MapPromotionSettingsCollection;

/// The saved record.
struct MapPromotionsData
{
    std::vector<MapPromotionData> Data;

    BOOST_DESCRIBE_CLASS(MapPromotionsData, (), (Data), (), ())
};

/// One record for each promotion of the settings, in their order.
class MapPromotionUserData final : public Orlamet::PersistentObjectBase<MapPromotionsData>
{
public:
    MapPromotionUserData(Orlamet::IPersistenceManager& manager, const MapPromotionSettingsCollection& settings);

    const std::vector<MapPromotionData>& GetAllMapPromotions() const { return m_MapPromotionsData.Data; }
    /// None for an unknown id.
    MapPromotionData* GetMapPromotionData(int id);

    // Under another key the existing saves would not be found.
    std::string Key() const override { return "MapPromotion_Data"; }
    void OnLoadSuccessful(MapPromotionsData loaded) override;
    // A failed load is treated as an empty save, so that each promotion of the settings still gets
    // a record, with the default state.
    void OnLoadUnSuccessful() override { OnLoadSuccessful({}); }
    std::optional<MapPromotionsData> OnSave() override { return m_MapPromotionsData; }

private:
    const MapPromotionSettingsCollection& m_Settings;
    MapPromotionsData m_MapPromotionsData;
};

}
