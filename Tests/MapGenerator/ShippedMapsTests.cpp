#include "Engine/Objects/Place.h"
#include "Engine/Paths/WalkMap.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"
#include "Game/Map/Objects/Behaviours/DungeonBehaviours.h"
#include "Game/Map/Objects/Behaviours/GateBehaviours.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/World/MapInteractables.h"
#include "Game/Map/World/TilemapDataTransfer.h"
#include "MapGenerator/Check/MapCheck.h"
#include "Tests/MapGenerator/GeneratorTest.h"

using namespace Generator;
using namespace Vardun;
using namespace testing;

namespace
{

using ShippedMaps = GeneratorTest;

std::vector<const MapSettings*> AllMaps()
{
    std::vector<const MapSettings*> maps = Engine::Content::LoadAll<MapSettings>("Settings/Maps");
    std::ranges::sort(maps, {}, &MapSettings::Id);
    return maps;
}

/// The player is taken there from the list of promotions.
void ExpectToStandBeforeItsGate(const MapPromotionSettings& promotion, const Engine::SceneObject& scene)
{
    EXPECT_TRUE(scene.GetBelow<Engine::WalkMap>()->IsWalkableAt(promotion.MapPosition));
    const std::vector<PromotionGateBehaviour*> gates = scene.GetAllBelow<PromotionGateBehaviour>();
    ASSERT_THAT(gates, ElementsAre(Field(&PromotionGateBehaviour::MapPromotionId, promotion.Id)));
    EXPECT_EQ(gates[0]->Owner().GetPlace().Position(), glm::vec3(promotion.MapPosition + glm::vec2(0, 1), 0));
}

}

TEST_F(ShippedMaps, CanBePlayedToTheirEndsAndLeadOnToEachOther)
{
    const std::vector<const MapSettings*> maps = AllMaps();
    const auto promotions = Engine::Content::LoadAll<MapPromotionSettings>("Settings/MapPromotionsSettings");
    std::map<int, int> portals;
    std::map<DungeonClass, int> entrances;
    std::set<const MapSettings*> entered;
    std::set<std::string> reveals;
    for (const MapSettings* map : maps)
    {
        SCOPED_TRACE(map->SceneName);
        ASSERT_TRUE(map->InteractableSettings());
        Engine::SceneObject& scene = OpenMap(map->SceneName, *map->InteractableSettings());
        if (const auto* portal = scene.GetBelow<ChangeMapBehaviour>())
            portals[map->Id] = portal->MapId();

        for (const auto* land : scene.GetAllBelow<TilemapDataTransfer>())
            for (const std::string& name : land->InterestNames())
                EXPECT_TRUE(reveals.insert(name).second) << "a second reveal is called " << name;

        std::vector<int> dungeons;
        for (const auto* entrance : scene.GetAllBelow<DungeonEntranceInteractionBehaviour>())
        {
            dungeons.push_back(entrance->Dungeon->Id);
            entrances[entrance->Dungeon->DungeonClass]++;
            entered.insert(entrance->Dungeon->DungeonMap);
        }
        EXPECT_THAT(dungeons, UnorderedElementsAreArray(map->Dungeons));
        EXPECT_EQ(scene.GetAllBelow<DungeonRewardForBattleFinished>().size(), entered.count(map));

        IMapInteractable* barrier = scene.GetBelow<MapInteractables>()->Find(map->AdditionalSettings.VIP_Id);
        EXPECT_EQ(barrier && barrier->MonoObject().Owner().Get<CurrencyBarrierBehaviour>(), !map->Hidden);
        for (const MapPromotionSettings* promotion : promotions)
            if (promotion->MapID == map->Id)
                ExpectToStandBeforeItsGate(*promotion, scene);

        EXPECT_THAT(CheckMap(scene, *map->InteractableSettings(), map->AdditionalSettings.VIP_Id), IsEmpty());
    }

    EXPECT_EQ(portals, (std::map<int, int>{
                           {1, 2}, {2, 3}, {3, 4}, {4, 5}, {5, 6}, {6, 7}, {7, 11}, {11, 12}, {12, 13}, {13, 14}}));
    EXPECT_FALSE(reveals.empty());
    EXPECT_EQ(entered.size(), Engine::Content::LoadAll<DungeonSettings>("Settings/Dungeons").size());
    EXPECT_THAT(entrances, ElementsAre(Pair(_, 4), Pair(_, 4), Pair(_, 4), Pair(DungeonClass::Platinum, 1)));
    EXPECT_EQ(Errors(), 0);
}

TEST_F(ShippedMaps, HaveSetupsThatCanBeRead)
{
    for (const MapSettings* map : AllMaps())
        if (map->Id != 1)
            EXPECT_NO_THROW(SetupNamed(map->SceneName));
}
