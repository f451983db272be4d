/*
 * Keeps the layers of the source tree apart by reading its files as text. Each rule in the table
 * names the files it binds, those exempt from it and the paths they may not include; the test
 * walks three source folders and holds each include it finds against all the rules. A breach is
 * reported and the walk goes on, so one run lists them all.
 */
#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>

#include "Engine/BuildFacts.h"

namespace
{

using Folders = std::vector<std::string_view>;

/// No file in `Behind`, but for those in `Doors`, includes one in `Hidden`. Each names the beginning of a path.
struct Wall
{
    std::string_view Why;
    Folders Behind;
    Folders Doors;
    Folders Hidden;
};

constexpr std::string_view SettingsRoot = "Game/Core/Settings/SettingsManager.cpp"; // must know what it loads

// The entries are plain prefixes of paths, so subfolders are covered and the closing slash
// matters. A file in Game/Battle/Screens/ may include one from Game/Map/, for its path begins with
// a door; a file in Game/Battle/Setup/ may not. An empty list of doors exempts nothing.
const Wall Walls[] = {
    {"needs point down", {"Engine/"}, {}, {"Packages/", "Game/", "MapGenerator/"}},
    {"needs point down", {"Packages/"}, {}, {"Game/", "MapGenerator/"}},
    {"Startup is the roof",
     {"Game/"},
     {"Game/Startup/", "Game/Developer/", "Game/Main.cpp", SettingsRoot},
     {"Game/Startup/"}},
    {"Core is the ground",
     {"Game/Core/"},
     {SettingsRoot},
     {"Game/Home/", "Game/Map/", "Game/Progress/", "Game/Economy/", "Game/Online/", "Game/Player/", "Game/Battle/",
      "Game/Cards/"}},
    {"those who watch the game are known by their interfaces in Core",
     {"Game/"},
     {"Game/Startup/", "Game/Developer/", "Game/Tutorials/", "Game/Analytics/", SettingsRoot},
     {"Game/Tutorials/", "Game/Analytics/"}},
    {"the player's program has no tools", {"Game/"}, {"Game/Developer/"}, {"Game/Developer/", "MapGenerator/"}},
    {"the battle knows the world only on its screens",
     {"Game/Battle/"},
     {"Game/Battle/Screens/"},
     {"Game/Economy/", "Game/Progress/", "Game/Map/", "Game/Online/", "Game/Home/"}},
};

bool IsIn(std::string_view path, const Folders& folders)
{
    return std::ranges::any_of(folders, [&](std::string_view folder) { return path.starts_with(folder); });
}

// A line counts if it begins with exactly these ten characters; indented includes and those in
// angle brackets are passed over. The path runs from there to the next quote.
std::vector<std::string> IncludesOf(const std::filesystem::path& file)
{
    constexpr std::string_view include = "#include \"";
    std::vector<std::string> includes;
    std::ifstream text(file);
    for (std::string line; std::getline(text, line);)
        if (line.starts_with(include))
            includes.push_back(line.substr(include.size(), line.find('"', include.size()) - include.size()));
    return includes;
}

}

TEST(Walls, Hold)
{
    const std::filesystem::path root = std::filesystem::path(Engine::BuildFacts::SourceContent).parent_path();
    int read = 0;
    for (const char* storey : {"Engine", "Packages", "Game"})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(root / storey))
        {
            if (!entry.is_regular_file())
                continue;
            // Made relative to the root, so that it can be compared with the prefixes in the
            // table.
            const std::string file = entry.path().lexically_relative(root);
            for (const std::string& included : IncludesOf(entry.path()))
            {
                read++;
                for (const Wall& wall : Walls)
                    if (IsIn(file, wall.Behind) && !IsIn(file, wall.Doors) && IsIn(included, wall.Hidden))
                        ADD_FAILURE() << file << " includes " << included << ", but " << wall.Why;
            }
        }
    // With no includes read, no rule could be broken, and the test would pass without having
    // checked anything.
    EXPECT_GT(read, 0) << "no sources in " << root;
}
