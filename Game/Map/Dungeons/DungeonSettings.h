#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Content/AssetLink.h"
#include "Game/Core/Currencies/CostSetup.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/UpgradeCardRewardsDefinition.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/State/MapLoadSetup.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

/// A map that the player unlocks for a price and plays for its reward.
class DungeonSettings : public Engine::Asset
{
public:
    int Id = -1;
    Vardun::DungeonClass DungeonClass{};
    Engine::AssetLink<Engine::Sprite> Icon;
    Orlamet::LocalizedTermId NameId;
    Orlamet::LocalizedTermId DescriptionSelectId;
    Orlamet::LocalizedTermId DescriptionEnterId;
    Orlamet::LocalizedTermId DescriptionFinishId;
    const MapSettings* DungeonMap = nullptr;
    CostSetup UnlockCost;
    const VardunRewardChest* RewardChest = nullptr;
    const UpgradeCardRewardsDefinition* UpgradeCard = nullptr; // names the plain card, not the promoted one

private:
    BOOST_DESCRIBE_CLASS(DungeonSettings, (Engine::Asset),
                         (Id, DungeonClass, Icon, NameId, DescriptionSelectId, DescriptionEnterId, DescriptionFinishId,
                          DungeonMap, UnlockCost, RewardChest, UpgradeCard),
                         (), ())
};

/// The request for a map whose camps, if they follow the player, are made for an army of this score.
MapLoadSetup ScaledMapSetup(const MapSettings& map, float armyScore);

class DungeonSettingsCollection : public IdSettingsCollection<DungeonSettings>
{
public:
    const std::vector<const DungeonSettings*>& AllDungeons() const { return All(); }

private:
    BOOST_DESCRIBE_CLASS(DungeonSettingsCollection, (IdSettingsCollection<DungeonSettings>), (), (), ())
};

}
