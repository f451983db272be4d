/*
 * Stores facts under one key in several types and reads them back through a second service. Both
 * runs share nothing but the preferences store, so the second can only know what the first had
 * written there.
 */
#include <gmock/gmock.h>

#include "Game/Core/Saving/GameStateDataService.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Tests/Game/ServiceContext.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Vardun;

TEST(GameStateDataTest, KeepsFactsOfEachTypeByKey)
{
    const TestFolder folder;
    Orlamet::PlayerPrefsPersistenceService store;
    const auto run = [&](const auto& test) {
        Orlamet::PersistenceManager manager(store);
        ServiceContext context;
        context.Services.Register(&manager);
        GameStateDataService service(std::make_unique<Orlamet::BasicDataStorage<GameStateData>>("GameStateData"));
        service.Initialize(context);
        service.OnStart();
        test(service);
    };
    run([](GameStateDataService& facts) {
        // Starts as true to show that a failed lookup resets the variable to false.
        bool claimed = true;
        EXPECT_FALSE(facts.TryGetValue("Gift", claimed));
        EXPECT_FALSE(claimed);
        facts.SetValue("Gift", false);
        facts.SetValue("Gift", true);
        // The number does not replace the flag, as each type has its own list. Setting the flag
        // twice leaves one entry with the later value.
        facts.SetValue("Gift", 7);
    });
    EXPECT_THAT(store.GetData("GameStateData"),
                testing::StartsWith(R"({"boolKeyValuePairLists":{"Keys":["Gift"],"Values":[true]},"int)"));
    run([](GameStateDataService& facts) {
        bool claimed = false;
        int count = 0;
        std::string text;
        EXPECT_TRUE(facts.TryGetValue("Gift", claimed) && claimed);
        EXPECT_TRUE(facts.TryGetValue("Gift", count) && count == 7);
        // Keys differ by case, and a type that was never set finds nothing.
        EXPECT_FALSE(facts.TryGetValue("gift", count) || facts.TryGetValue("Gift", text));
    });
}
