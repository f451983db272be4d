#pragma once

#include "Game/Core/Settings/IdSettingsCollection.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class BattleEnvironmentSetup;
class MapInteractablesSettings;
class MapStory;
class VardunRewardChest;

/// A chest for having done so much of a map.
struct ProgressReward
{
    float Portion = 0.0f;
    const VardunRewardChest* RewardChest = nullptr;

    BOOST_DESCRIBE_CLASS(ProgressReward, (), (Portion, RewardChest), (), ())
};

class MapProgressRewards : public Engine::Asset
{
public:
    std::vector<ProgressReward> Rewards;

private:
    BOOST_DESCRIBE_CLASS(MapProgressRewards, (Engine::Asset), (Rewards), (), ())
};

struct MapAdditionalSettings
{
    int VIP_Id = -1; // the barrier that opens for gems

    BOOST_DESCRIBE_CLASS(MapAdditionalSettings, (), (VIP_Id), (), ())
};

/// An adventure map. Its land and its objects are a scene.
class MapSettings : public Engine::Asset
{
public:
    int Id = -1;
    std::string SceneName; // "Map_" and the id, unless it is given
    int Land = 1;          // raised when the land is made anew: whoever has been there then begins at its start
    int MapRank = 0;
    const Engine::Sprite* Graphic = nullptr;
    bool Hidden = false; // from the lists of maps: that of a dungeon or an event
    bool IsMovementRestricted = false;
    const BattleEnvironmentSetup* BattleEnvironment = nullptr;
    const MapProgressRewards* ProgressRewards = nullptr;
    MapAdditionalSettings AdditionalSettings;
    std::vector<int> Dungeons; // whose entrances lie on it
    const MapStory* Story = nullptr;

    /// As the player reads it.
    std::string Name() const { return m_Name.GetTranslation(); }
    /// Read on first use. None when the objects hold their values themselves.
    const MapInteractablesSettings* InteractableSettings() const;

    void CheckFields() override;

    static constexpr Engine::StoredName StoredNames[] = {{"Id", "m_Id"}};

private:
    Orlamet::LocalizedTermId m_Name;
    std::string m_InteractableSettings; // their path

    BOOST_DESCRIBE_CLASS(MapSettings, (Engine::Asset),
                         (Id, SceneName, Land, MapRank, Graphic, Hidden, IsMovementRestricted, BattleEnvironment,
                          ProgressRewards, AdditionalSettings, Dungeons, Story),
                         (), (m_Name, m_InteractableSettings))
};

class MapSettingsCollection : public IdSettingsCollection<MapSettings>
{
public:
    const std::vector<const MapSettings*>& AllMaps() const { return All(); }

private:
    /// The ids of deleted maps live on in saved games.
    int FreeId(const std::set<int>& taken) const override { return taken.empty() ? 1 : *taken.rbegin() + 1; }

    BOOST_DESCRIBE_CLASS(MapSettingsCollection, (IdSettingsCollection<MapSettings>), (), (), ())
};

}
