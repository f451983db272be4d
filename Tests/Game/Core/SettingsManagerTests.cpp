/*
 * Loads the settings from the content folder and checks that they fit together, that the game can
 * start without them, and how tiers and ids are worked out. The first two tests go through
 * SettingsManager, which needs LoadSetting() before its getters; the others fill
 * PurchaseTierSettings and collections by hand.
 */
#include "Game/Core/Settings/SettingsManager.h"

#include <gtest/gtest.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Economy/Shop/Store/PurchaseTierSettings.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/BuildInfo/BuildInfo.h"
#include "Tests/TestFolder.h"

using namespace Vardun;

namespace
{

class SettingsManagerTest : public testing::Test
{
protected:
    ~SettingsManagerTest() override { Engine::Frames::Reset(); }
};

}

TEST_F(SettingsManagerTest, LoadsTheGamesContent)
{
    EXPECT_THROW(SettingsManager::Maps(), std::logic_error);
    // ValidateData() tells of faults through the log, so the count before loading is kept to
    // compare with.
    const int errors = Engine::Logger::Errors();
    auto* root = SettingsManager::LoadSetting(0, true);
    ASSERT_TRUE(root);
    root->ValidateData();
    EXPECT_EQ(Engine::Logger::Errors(), errors) << "the log tells what does not fit";
    // Once loaded, the same root comes back, even for other arguments.
    EXPECT_EQ(SettingsManager::LoadSetting(7, false), root);

    EXPECT_EQ(SettingsManager::Get<Orlamet::BuildInfo>(), &SettingsManager::BuildInfo());
    EXPECT_TRUE(SettingsManager::CurrencySettings().Gold->Icon);
    EXPECT_GE(SettingsManager::GeneralSettings().AppUpdateSettings->VersionUpdates.size(), 1u);

    // What the game knows by number.
    EXPECT_TRUE(SettingsManager::Maps().TryGet(1));
    EXPECT_TRUE(SettingsManager::Dungeons().TryGet(0)->DungeonMap);
    EXPECT_EQ(SettingsManager::Maps().TryGet(-1), nullptr);
    std::set<int> tutorials;
    for (const std::string& name : SettingsManager::TutorialSettings().GetChildren())
        EXPECT_TRUE(tutorials.insert(SettingsManager::TutorialSettings().GetChild(name)->Id).second) << name;
}

TEST_F(SettingsManagerTest, StartsWithoutAnyContent)
{
    const std::string content = Engine::ContentFolder().Root();
    Engine::SetContentFolder(testing::TempDir() + "Vardun-nothing");
    ASSERT_TRUE(SettingsManager::LoadSetting(2, true));
    EXPECT_TRUE(SettingsManager::Maps().AllMaps().empty());
    EXPECT_EQ(SettingsManager::PurchaseTier().GetTier(1000), 2);
    SettingsManager::Unload();
    SettingsManager::Unload();
    EXPECT_FALSE(SettingsManager::Has<MapSettingsCollection>());
    Engine::Frames::Reset();
    Engine::SetContentFolder(content);
}

TEST_F(SettingsManagerTest, FindsTheTierByPoints)
{
    PurchaseTierSettings settings;
    settings.TierSetup = {{1000, 1}, {3000, 3}, {2000, 2}, {2000, 9}};
    // Limits are exclusive, and the lowest one above the points wins, in whatever order they are
    // listed: 1500 is below 2000 and gets 2, the first of its two entries, and 2999 gets 3. At
    // 3000 no limit is left, and the result is 9, both the last entry and the highest tier.
    const std::pair<int, int> cases[] = {{-5, 1}, {999, 1}, {1000, 2}, {1500, 2}, {2999, 3}, {3000, 9}};
    for (const auto& [points, tier] : cases)
        EXPECT_EQ(settings.GetTier(points), tier) << points;
}

namespace
{

/// The id that new settings get beside others.
template <class Collection, class T>
int FreeIdBeside(std::vector<int> taken)
{
    Collection collection;
    // Sized at once, so that the addresses of the settings stay valid while they are added.
    std::vector<T> settings(taken.size() + 1);
    for (std::size_t i = 0; i < taken.size(); ++i)
    {
        collection.AddSetting(std::to_string(i), settings[i]);
        // Set after AddSetting(), which gives an id of its own.
        settings[i].Id = taken[i];
    }
    collection.AddSetting("new", settings.back());
    EXPECT_EQ(collection.TryGet(settings.back().Id), &settings.back());
    return settings.back().Id;
}

}

TEST_F(SettingsManagerTest, GivesNewSettingsAFreeId)
{
    const auto dungeon = FreeIdBeside<DungeonSettingsCollection, DungeonSettings>;
    // Dungeons take the lowest free id from 0 up, so gaps are filled.
    EXPECT_EQ(dungeon({0, 1, 3}), 2);
    EXPECT_EQ(dungeon({0, 1, 2}), 3);
    EXPECT_EQ(dungeon({1, 2}), 0);
    const auto map = FreeIdBeside<MapSettingsCollection, MapSettings>;
    // Maps count on from the highest id, 7 + 1 = 8, though 3 is free, and begin at 1.
    EXPECT_EQ(map({1, 2, 7}), 8);
    EXPECT_EQ(map({}), 1);
}
