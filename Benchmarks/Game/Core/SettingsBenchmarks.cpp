/*
 * Measures two bulk jobs: loading all settings from a content folder enlarged by 1000 maps and
 * 3000 dungeons, and packing a player's records for the cloud. For the first, a guard object
 * copies the content to a temporary folder, writes the extra files, and points the engine there
 * until it is destroyed. The second needs no files, since it builds its records as JSON text in
 * memory.
 */
#include <filesystem>
#include <fstream>

#include <benchmark/benchmark.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Online/Cloud/UserData.h"
#include "Game/Tutorials/TutorialSettings.h"

using namespace Vardun;

namespace
{

constexpr int Dungeons = 3000;
constexpr int Maps = 1000;

/// The game's content with thousands of settings more.
class ManySettings
{
public:
    ManySettings()
    {
        // A run that was broken off may have left its folder behind, and the copy below would fail
        // on files that exist.
        std::filesystem::remove_all(m_Path);
        std::filesystem::copy(m_Before, m_Path, std::filesystem::copy_options::recursive);
        Fill("Maps", "MapSettingsCollection", Maps,
             [](int id) { return R"({"type": "MapSettings", "id": )" + std::to_string(id) + "}"; });
        // Dungeons share the maps in turn: dungeon 2999 names map 2999 % 1000 = 999, so each
        // reference has a file behind it. The remark after the id is written to the file as well,
        // so the reader has to skip comments.
        Fill("Dungeons", "DungeonSettingsCollection", Dungeons, [](int id) {
            return R"({
    "type": "DungeonSettings",
    "id": )" + std::to_string(id) +
                   R"(, // as saved games know it
    "dungeonClass": "silver",
    "nameId": ["Dungeons/Mine", "The Mine"],
    "descriptionSelectId": ["Dungeons/Mine_select", "Nobody has come back from the night shift."],
    "dungeonMap": "Settings/Maps/)" +
                   std::to_string(id % Maps) + R"(",
    "unlockCost": ["Settings/Currencies/Keys", 3],
    "rewardChest": "Settings/Chests/Golden"
})";
        });
        Engine::SetContentFolder(m_Path);
    }
    ~ManySettings()
    {
        // The frames are reset while the temporary content is still in place; only then does the
        // engine go back, and the folder can be deleted.
        Engine::Frames::Reset();
        Engine::SetContentFolder(m_Before);
        std::filesystem::remove_all(m_Path);
    }

private:
    // Writes one file per id and a collection that lists them: a count of 3 gives the names "0",
    // "1" and "2". A collection file of that name from the copied content is overwritten.
    template <class Write>
    void Fill(const std::string& name, const std::string& type, int count, Write write)
    {
        const std::string folder = m_Path + "/Settings/" + name;
        std::filesystem::create_directories(folder);
        std::ofstream collection(folder + ".json");
        collection << R"({"type": ")" << type << R"(", "settingsNames": [)";
        for (int id = 0; id < count; ++id)
        {
            collection << (id ? ", \"" : "\"") << id << '"';
            std::ofstream(folder + "/" + std::to_string(id) + ".json") << write(id);
        }
        collection << "]}";
    }

    // Initialised before the constructor's body switches folders, so this is the real content
    // folder.
    std::string m_Before = Engine::ContentFolder().Root();
    std::string m_Path = std::filesystem::temp_directory_path() / "Vardun-settings-benchmark";
};

/// The target is 300 ms.
void LoadAllSettings(benchmark::State& state)
{
    ManySettings settings;
    for (auto _ : state)
    {
        Engine::Frames::Reset();
        SettingsManager::LoadSetting(0, true);
        // The last id stands for the rest: without dungeon 2999 the time would be that of an
        // incomplete load.
        if (!SettingsManager::Dungeons().TryGet(Dungeons - 1))
            state.SkipWithError("Some are missing");
    }
}
BENCHMARK(LoadAllSettings)->Unit(benchmark::kMillisecond);

/// The records of a player with 300 cards, 40 heroes and 20 maps. A worker packs them.
void PackCloudProfile(benchmark::State& state)
{
    UserData::Records records;
    const auto add = [&records](const std::string& key, int count, const std::string& item) {
        std::string text = "[";
        // The ids are distinct but not in order: 0, 7919, then 15838 % 10007 = 5831. Plain
        // counting would give the packer more regular text.
        for (int i = 0; i < count; ++i)
            text += (i ? ",{\"Id\":" : "{\"Id\":") + std::to_string(i * 7919 % 10007) + item;
        records.emplace_back(key, text + "]");
    };
    add("Player_Cards", 300, R"(,"Level":7,"Count":143,"IsNew":false})");
    add("Player_Hero_Cards", 40, R"(,"Level":21,"Rank":3,"Stats":[4,5,6,7],"Abilities":[1,2,0,1],"Units":[3,4,5]})");
    for (int map = 0; map < 20; ++map)
        add("Map_Data_" + std::to_string(map), 200, R"(,"State":1,"Position":{"x":12.5,"y":-3.25}})");
    for (auto _ : state)
        benchmark::DoNotOptimize(UserData::Pack(records));
}
BENCHMARK(PackCloudProfile)->Unit(benchmark::kMillisecond);

}
