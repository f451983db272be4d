/*
 * Checks the tools that read player and product data from files: packed profiles go through the
 * CSV export and the viewer, store products through a parser, and unit cards through a table
 * writer and back. A profile travels as one JSON line with its records packed in "d". Export
 * writes such lines to a file, loads them and returns how many profiles were exported; Exported
 * then reads one of the resulting tables. The first test takes its records from a running game,
 * the others start none.
 */
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Json.h"
#include "Game/Developer/Offers/InAppsCsvParser.h"
#include "Game/Developer/Overlay/StatusLines.h"
#include "Game/Developer/Profiles/DebugInitScene.h"
#include "Game/Developer/Profiles/DumpPersistenMonos.h"
#include "Game/Developer/Profiles/UserProfilesStatisticExport.h"
#include "Game/Developer/Tables/TableFiles.h"
#include "Game/Online/Cloud/UserData.h"
#include "Tests/Game/Developer/DeveloperTest.h"

namespace Vardun
{
namespace
{

using testing::HasSubstr;

// Puts the id in as it is, so a line break in it must come already escaped.
std::string ProfileLine(const std::string& id, const UserData::Records& records)
{
    return R"({"id": ")" + id + R"(", "d": ")" + UserData::Pack(records) + "\"}\n";
}

std::string DataFile(const std::string& name, const std::string& text)
{
    // The loaders tested here take a path and not a text, so the text is written first and its
    // full path handed on.
    Engine::DataFolder().Write(name, text);
    return *Engine::DataFolder().FullPath(name);
}

/// The lines of one of the six tables.
std::string Exported(const std::string& name)
{
    // A table that was not written reads as "none", so a comparison fails with a visible text.
    return Engine::DataFolder().ReadText("Export/" + name).value_or("none");
}

int Export(const std::string& lines)
{
    AccountOverrideData profiles;
    profiles.Load(DataFile("Profiles.txt", lines));
    return UserProfilesStatisticExport::SaveProfilesToCSV(profiles, *Engine::DataFolder().FullPath("Export"));
}

TEST_F(DeveloperTest, ARealProfileGoesThroughTheViewerAndTheExport)
{
    Run("gold 7");
    Run("hero_card 1 2");
    Run("unit_card 1 5");
    Run("spell_card 6 2");
    UserData::Records records;
    for (const char* key : {"Currency_Gold", "Player_Hero_Cards", "Player_Unit_Cards", "Player_Spell_Cards"})
        records.emplace_back(key, Engine::Preferences::GetText(key));
    // Six records go in, and the viewer is expected to show five: the empty one is left out, and
    // the 20000 characters are cut to 16000.
    records.emplace_back("Long", std::string(20000, 'x'));
    records.emplace_back("Empty", "");
    const std::string lines = ProfileLine("ann", records) + R"({"id": "bob", "d": "1;broken"})";

    // Bob's data cannot be unpacked, so he is left out and only ann counts.
    EXPECT_EQ(Export(lines), 1);
    EXPECT_THAT(Exported("army_details.csv"), HasSubstr("unit_6 1\nann 1 2 2 0 1 -1 -1 -1 -1 -1 1\n"));
    EXPECT_THAT(Exported("user_resources.csv"), HasSubstr("7 0 0 0 0 0 0 0 0 0\n"));
    EXPECT_EQ(Exported("spell_detail.csv"), "user_index 6\nann 1\n");

    Engine::Preferences::SetText("Spell_Cards", "old");
    Engine::Scenes::First<DumpPersistenMonos>()->DumpPlayerPrefs();
    EXPECT_THAT(*Engine::DataFolder().ReadText(DumpPersistenMonos::FileName), testing::EndsWith("old\n"));

    DebugInitScene::ProfilesFile = DataFile("Profiles.txt", lines);
    // The file is set before the scene opens. The task is not awaited, which is why the test then
    // waits for the scene itself.
    DebugInitScene::OpenFromGame().Forget();
    Game.WaitUntil("the viewer should open", [] { return Engine::Scenes::First<DebugInitScene>(); });
    DebugInitScene& viewer = *Engine::Scenes::First<DebugInitScene>();
    // Numbers outside the list are brought back into it: -5 gives the first profile and 9 the
    // last.
    viewer.InputChanged("-5");
    ASSERT_EQ(viewer.DataViews().size(), 5u);
    EXPECT_EQ(viewer.DataViews().back().Data.size(), 16000u);
    viewer.InputChanged("9");
    EXPECT_THAT(viewer.Message(), testing::EndsWith("JSON bob"));
    // Bob's broken data brings no views of its own, so the number stays at five.
    EXPECT_EQ(viewer.DataViews().size(), 5u);

    viewer.Play();
    Game.ArriveHome();
    EXPECT_EQ(Engine::Scenes::First<AccountOverrideDebugView>()->Text(), "AO: 2");
    AccountOverrideDebugView::Show(-1);
}

TEST(StatisticExport, CountsMapsArenasAndDungeons)
{
    // Never started; it is held while the test uses the data folder.
    const Driver folders;
    const UserData::Records played = {
        {"Battle_Progress", R"({"battlesFought": 300, "BattlesWon": 1, "ArenaProgres": {"ArenaRank": 2}})"},
        {"Map_Data_v2", R"({"CurrentMapId": 2, "Maps": [{"MapId": 1, "ProgresInteractablesCount": 4},
            {"MapId": 2, "ProgresInteractablesCount": 4, "ProgressIgnore": 1, "ActiveInteractables": [1, 2, 3]},
            {"MapId": 101, "ProgresInteractablesCount": 4}]})"},
        {"Dungeon_Data",
         R"({"Data": [{"Id": 3, "State": 1}, {"Id": 1, "State": 3, "Progress": 0.5}, {"Id": 2, "State": 2}]})"},
        {"Player_Army_Details", R"({"HeroName": "Old Hand", "Vardun": [{"HeroName": "Old Hand", "Level": 9,
            "Units": [{"CardId": 4}]}, {"HeroName": "Other", "Level": 10}]})"},
        {"Player_Unit_Cards", R"({"CardStats": [{"Id": 4, "Level": 3}]})"}};
    // Three lines but two profiles: the second "new" repeats an id and is dropped, so the tables
    // show empty columns for that name.
    EXPECT_EQ(Export(ProfileLine("a b\\nc", played) + ProfileLine("new", {}) + ProfileLine("new", played)), 2);

    // One win in 300 battles gives 0.003333333. Columns are parted by spaces, so the space and the
    // line break in the id become underscores.
    EXPECT_EQ(Exported("arena_detail.csv"), "user_index arena_rank total_winrate\na_b_c 2 0.003333333\nnew\n");
    EXPECT_THAT(Exported("map_detail.csv"), HasSubstr("\na_b_c 2 2 0.75\nnew\n"));
    EXPECT_THAT(Exported("dungeon_detail.csv"), HasSubstr("\na_b_c 2 1 0.5 0 0 0 0 0 0\nnew\n"));
    // The header ends with card 4, the only unit. In the row of a_b_c it fills the first of six
    // unit places, the other five hold -1, and the last column gives its level, 3. The profile
    // without records has ten empty columns and -1 for the card.
    EXPECT_THAT(Exported("army_details.csv"),
                HasSubstr(" 4\na_b_c Old_Hand 9 10 1 4 -1 -1 -1 -1 -1 3\nnew" + std::string(11, ' ') + "-1\n"));

    const std::string before = Exported("user_resources.csv");
    // Only the dungeon record is unreadable, yet the resources table must stay as it was too,
    // without a row for "odd".
    EXPECT_ANY_THROW(Export(ProfileLine("odd", {{"Dungeon_Data", "{"}})));
    EXPECT_EQ(Exported("user_resources.csv"), before);
}

TEST(InAppsCsvParser, ReadsTextsByLocaleAndPricesByCountry)
{
    const Driver folders;
    // Texts come in threes and prices in pairs. "de-DE; Rest" lacks its third part and "DE" its
    // price, so both are dropped. The last line has only an id, which leaves its other columns
    // empty.
    const std::string file =
        DataFile("Products.csv", "head\ngems,on,,,en-US; Gems; A few; de-DE; Rest,,US; 1.99; DE,7\nshort");
    const std::vector<CsvRecord> records = InAppsCsvParser(file).ParseRecords(true);
    ASSERT_EQ(records.size(), 2u);
    EXPECT_THAT(records[0].Description.Value.LocalizedTitles, testing::ElementsAre(testing::Pair("en_US", "Gems")));
    EXPECT_THAT(records[0].Price.Value.LocalizedPrices, testing::ElementsAre(testing::Pair("US", "1.99")));
    EXPECT_EQ(records[1].ProductId.Value, "short");
    EXPECT_TRUE(records[1].Price.Value.LocalizedPrices.empty());
}

TEST(TableFiles, UnitCardsAreReadBackAsTheyWereWritten)
{
    const Driver folders;
    const std::string file = *Engine::DataFolder().FullPath("Units.csv");
    TableFiles::WriteUnitCards(file);
    std::vector<std::string> written;
    for (const CsvUnitCardRepresentation& row : TableFiles::UnitCardRows())
    {
        EXPECT_GT(row.Health * row.MaxDamage, 0.0f) << row.Name;
        written.push_back(Engine::Json::Write(row));
    }
    // Keeps the comparison below from passing on two empty lists.
    EXPECT_GT(written.size(), 400u);
    EXPECT_EQ(TableFiles::ReadAsJson("CsvUnitCardRepresentation", file), written);

    // Read as another kind of table, the same file fails at its second line, and the message names
    // that line. A name that is no table throws as well.
    EXPECT_THAT([&] { TableFiles::ReadAsJson("CsvRankReachedRewards", file); },
                testing::ThrowsMessage<std::runtime_error>(HasSubstr("Line 2 of")));
    EXPECT_THROW(TableFiles::ReadAsJson("Sword", file), std::runtime_error);
}

}
}
