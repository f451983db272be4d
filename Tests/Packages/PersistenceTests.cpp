#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Types/Describe.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/Crypto.h"
#include "Packages/Persistence/MigrationMonoPersistentObject.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PersistentComponent.h"
#include "Packages/Persistence/PersistentMonoBase.h"
#include "Packages/Persistence/PersistenceScriptableObjectBase.h"
#include "Packages/Persistence/PlayerPrefsPersistentServiceWithMapping.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Persistence/SimpleJsonLocalStorage.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using Engine::DateTime;
using Engine::TimeSpan;

TEST(SerializableTimeTest, KeepsTicksAndCalculates)
{
    EXPECT_EQ(Engine::Json::Write(SerializableTimeSpan(TimeSpan::FromSeconds(5))), R"({"_ticks":50000000})");
    const SerializableDateTime date = DateTime(2024, 1, 31);
    const auto read = Engine::Json::Read<SerializableDateTime>(Engine::Json::Write(date));
    EXPECT_TRUE(read == date && date == DateTime(2024, 1, 31));
    EXPECT_EQ(DateTime(2024, 2, 1) - date, TimeSpan(1, 0, 0, 0));
    const SerializableTimeSpan day = TimeSpan(1, 0, 0, 0);
    EXPECT_EQ(date + day, DateTime(2024, 2, 1));
    EXPECT_TRUE(date - day < date && DateTime(2024, 2, 1) >= date && TimeSpan(2, 0, 0, 0) > day);
    EXPECT_EQ(Engine::Json::Read<SerializableTimeSpan>(R"("00:00:05")")->Value(), TimeSpan(0, 0, 5));
    EXPECT_EQ(Engine::Json::Read<SerializableDateTime>(R"({"_ticks":-5})")->Value(), DateTime());
}
