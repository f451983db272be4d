/*
 * Describes a promotion gate: where it stands, what it costs and which card it promotes. The
 * service and the saved records point to these settings and do not copy them, so they must stay
 * loaded as long as those are in use.
 */
#pragma once

#include <glm/vec2.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Content/AssetLink.h"
#include "Game/Core/Currencies/CostSetup.h"
#include "Game/Core/Settings/IdSettingsCollection.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/UpgradeCardRewardsDefinition.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

/// A place on a map where a unit card is promoted.
class MapPromotionSettings : public Engine::Asset
{
public:
    // Saved records are matched by this number, so a gate whose number changes loses its progress.
    int Id = -1;
    Vardun::DungeonClass DungeonClass{};
    Engine::AssetLink<Engine::Sprite> Icon;
    Orlamet::LocalizedTermId NameId;
    Orlamet::LocalizedTermId DescriptionSelectId;
    Orlamet::LocalizedTermId MapNameTerm;
    int MapID = 0;
    // The spot on the map MapID where the player is put when the enter screen sends him to the
    // gate.
    glm::vec2 MapPosition{0.0f};
    CostSetup UnlockCost;
    // Either chest may be none; the enter screen then adds no preview for it.
    const VardunRewardChest* RewardChest = nullptr;
    const VardunRewardChest* RewardChest2 = nullptr;
    const UpgradeCardRewardsDefinition* UpgradeCard = nullptr;

private:
    // A new field must be listed here too, since the description does not find members by itself.
    BOOST_DESCRIBE_CLASS(MapPromotionSettings, (Engine::Asset),
                         (Id, DungeonClass, Icon, NameId, DescriptionSelectId, MapNameTerm, MapID, MapPosition,
                          UnlockCost, RewardChest, RewardChest2, UpgradeCard),
                         (), ())
};

class MapPromotionSettingsCollection : public IdSettingsCollection<MapPromotionSettings>
{
public:
    const std::vector<const MapPromotionSettings*>& AllPromotions() const { return All(); }

private:
    BOOST_DESCRIBE_CLASS(MapPromotionSettingsCollection, (IdSettingsCollection<MapPromotionSettings>), (), (), ())
};

}
