/*
 * Presents a map promotion as dungeon data, and reads a dungeon's class from its settings, which
 * must therefore be set.
 */
#include "Game/Map/Dungeons/DungeonData.h"

#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"

namespace Vardun
{

ENGINE_TYPE(MapPromotionData);

DungeonData DungeonData::OfPromotion(const MapPromotionData& promotion, bool openedFromMap)
{
    // Made anew for each call and owned by the returned data. Just these three values are carried
    // over; the other settings keep their defaults.
    const auto settings = std::make_shared<DungeonSettings>();
    settings->UpgradeCard = promotion.Settings->UpgradeCard;
    settings->UnlockCost = promotion.Settings->UnlockCost;
    settings->NameId = promotion.Settings->NameId;
    return {.ID = promotion.ID,
            .State = promotion.State,
            .Settings = settings,
            .IsMiniDungeon = true,
            .OpenedFromMap = openedFromMap};
}

DungeonClass DungeonData::DungeonClass() const
{
    return Settings->DungeonClass;
}

}
