#include <gmock/gmock.h>

#include "Engine/Random/Random.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using Playing::Service;

namespace
{

/// A veteran rides over a map of the campaign, and through what lies on it.
class WorldTest : public testing::TestWithParam<int>
{
protected:
    static const MapInstance& Map() { return *Service<IMapService>().CurrentMap(); }

    void ClearTheMap()
    {
        while (Hands::Top() == "MapScreen")
        {
            Playing::Currencies().MapMovementPoints->SetValue(100'000);
            if (Rider.Explore() == 0)
                return;
        }
    }

    Driver Game;
    Hands Player{Game};
    Explorer Rider{Player};
};

}

TEST_P(WorldTest, IsWalkedToItsEnd)
{
    Game.Start();
    Game.ArriveHome();
    Engine::Random::Shared() = Engine::RandomSource(GetParam());
    Playing::OwnEverything();
    Playing::MakeRich();
    Rider.PaysAtBarriers = true;
    const MapScreenData onTheMap{.MapSetup = MapLoadSetup{.MapId = GetParam()}, .BackButton = false};
    Hands::Screens().Show(MapScreen::ID, onTheMap);
    Player.Settle();
    const MapInstance map = Map();

    ClearTheMap();
    EXPECT_THAT(map.Data->ActiveInteractables, testing::IsEmpty());
    for (const MapPromotionData& promotion : Service<IMapPromotionService>().GetAllMapPromotions())
        EXPECT_EQ(promotion.RewardWasClaimed, promotion.Settings->MapID == map.MapId) << "promotion " << promotion.ID;

    auto& dungeons = Service<IDungeonService>();
    for (const int id : map.Settings->Dungeons)
    {
        Player.GoHome();
        ASSERT_TRUE(dungeons.UnlockDungeon(id)) << "dungeon " << id;
        const_cast<DungeonData*>(dungeons.GetDungeon(id))->UnlockArmyPower = 10'000.0f;
        dungeons.EnterDungeon(id);
        Player.Settle();
        ClearTheMap();
        EXPECT_EQ(dungeons.GetDungeon(id)->Progress, 1.0f) << "dungeon " << id;
        EXPECT_TRUE(dungeons.GetDungeon(id)->RawardWasClaimed) << "dungeon " << id;
    }

    Hands::Screens().Show(MapScreen::ID, onTheMap);
    Player.Settle();
    EXPECT_EQ(Rider.PassThePortal(), map.MapId != Service<IMapService>().GetMaps().back().MapId);
    EXPECT_EQ(Game.Errors(), 0);
}

INSTANTIATE_TEST_SUITE_P(Campaign, WorldTest,
                         testing::ValuesIn(IsThorough() ? std::vector{2, 3, 4, 5, 6, 7, 11, 12, 13, 14}
                                                        : std::vector{2}),
                         testing::PrintToStringParamName());
