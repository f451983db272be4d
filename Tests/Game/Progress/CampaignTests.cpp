/*
 * Checks that the progress of a campaign outlasts a restart in which a level is added, and that
 * the level buttons show it. The levels are made in memory, so each start decides how many there
 * are, while the saved progress is found again under the same key.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Types/Json.h"
#include "Game/Progress/Campaign/LevelDefinitions.h"
#include "Game/Progress/Campaign/Screens/LevelsPanel.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::ItemProgressState;

namespace
{

/// With the levels from 1 on.
CampaingProgress& StartCampaign(Driver& game, int levels)
{
    game.Start();
    game.ArriveHome();
    auto& campaign = *Content::MakeAsset<LevelDefinitions>("Campaign");
    for (int id = 1; id <= levels; id++)
    {
        auto* level = Content::MakeAsset<ScriptableLevelDefinition>("Level");
        level->LevelId = id;
        // The place follows from the id, so level 3 lies at 300, which the test looks for on its
        // button.
        level->InitLocalPosition.x = 100.0f * static_cast<float>(id);
        campaign.Levels.Collection.push_back(level);
    }
    auto& progress = MakeObject("Campaign").Add<CampaingProgress>();
    Json::ReadInto(R"({"PersistentDataKey": "Campaign", "OldMigrationPersistentDataKey": "Campaign_Old"})", progress);
    progress.SetCampaing(campaign);
    // The levels must be known before this call, which ties the progress to the running game.
    progress.Initialize(*VardunGameContext::Instance());
    game.Step(2);
    return progress;
}

}

TEST(Campaign, KeepsItsProgressWhenLevelsAreAddedAndShowsIt)
{
    Driver game;
    CampaingProgress& first = StartCampaign(game, 2);
    EXPECT_TRUE(first.IsLevelUnlocked(1));
    EXPECT_FALSE(first.IsLevelUnlocked(2));
    first.CompleteLevel(2);
    first.CompleteLevel(2);
    // There is no level 3 yet. The call must leave nothing behind that would open it once it is
    // added.
    first.UnlockLevel(3);
    game.Quit();

    CampaingProgress& later = StartCampaign(game, 3);
    EXPECT_EQ(later.LevelCompletedTimes(2), 2);
    EXPECT_EQ(later.GetLevel(2)->Progress.State(), ItemProgressState::Completed) << "though it was never unlocked";
    EXPECT_EQ(later.GetLevel(3)->Progress.State(), ItemProgressState::Locked);
    EXPECT_FALSE(later.GetLevel(4));

    auto& panel = MakeObject("Levels").Add<LevelsPanel>();
    panel.Prefab = Content::Template("Campaign/Level")->Get<LevelComponent>();
    int clicked = 0;
    panel.OnLevelClick.Add([&](LevelComponent& button) { clicked = button.LevelId; });
    panel.Init({*later.GetLevel(1)});
    panel.Init({*later.GetLevel(3)}); // in the button of the first
    // The second Init reuses the button of the first, so instance 0 now has to stand for level 3
    // in its click, its text and its place.
    LevelComponent& button = *panel.GetPrefabInstance(0);
    button.Click();
    EXPECT_EQ(clicked, 3);
    EXPECT_EQ(game.Text("Levels"), "03");
    EXPECT_EQ(button.Owner().GetPlace().LocalPosition().x, 300.0f);
    EXPECT_EQ(game.Errors(), 0);
}
