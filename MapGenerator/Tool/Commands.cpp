/*
 * Carries out the tool's three commands: making a map, trying a range of seeds and previewing a
 * step. RunCommand prepares the data folder, the log, the translations and the content, and then
 * picks the command. The seeds travel inside the setup: SeededSetup or the loop in TrySeeds writes
 * them there, and generating, storing and printing go by that same object. Making a map touches
 * Content only after the draft has shown no faults.
 */
#include "MapGenerator/Tool/Commands.h"

#include <iostream>
#include <regex>

#include "Engine/Objects/Frames.h"
#include "Engine/Text/Format.h"
#include "Engine/Text/Translations.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Preview/MapGeneratorPreview.h"
#include "MapGenerator/Tiles/TileGridApproximationModule.h"
#include "MapGenerator/Tool/Draft.h"
#include "MapGenerator/Tool/Previews.h"
#include "MapGenerator/Tool/SeedSheet.h"
#include "MapGenerator/Tool/Workshop.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Generator
{

namespace
{

using Words = std::span<const std::string>;

// RunCommand fills in {0} with the kinds of preview.
constexpr std::string_view Help = R"(./generate MAP [SEED [STORY]]
    Makes a map from MapGenerator/Content/Maps/MAP.json, with its stored seeds or these, and draws it into
    Build/Maps/MAP.png. If it can be played to its end, it goes into Content and the seeds into the setup.
    STORY lays another story on the land of SEED.
./generate --try MAP FIRST LAST
    Draws the plans of all seeds that give a map into Build/Maps/MAP-seeds.png, and changes nothing.
./generate --preview KIND MAP [SEED [STORY]]
    Draws an early step into SaveImages/Image.png: {0}.
    "story" tries another story on the same land, and names its seed. A number runs the steps from there on again.
)";

int SeedIn(const std::string& word)
{
    int seed = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), seed);
    // The second test refuses a number with something behind it, such as "12x". An empty word, a
    // leading plus or a number too large for an int also ends here.
    if (error != std::errc() || end != word.data() + word.size())
        throw std::invalid_argument("\"" + word + "\" is no seed");
    return seed;
}

/// From a name and, perhaps, its seeds.
const MapModulesSetup& SeededSetup(Words words)
{
    // The dash is refused because RunCommand passes on each first word it does not know: a
    // mistyped option would otherwise be looked up as a map.
    if (words.empty() || words.size() > 3 || words[0].starts_with('-'))
        throw std::invalid_argument("Name one map");
    const MapModulesSetup& setup = SetupNamed(words[0]);
    if (words.size() > 1)
    {
        setup.Seed = SeedIn(words[1]);
        // With one seed, back() is that same word, so "MAP 5" sets both seeds to 5, while "MAP 5
        // 9" sets 5 and 9. Without seeds, the stored ones stay.
        setup.StoryPathSeed = SeedIn(words.back());
    }
    return setup;
}

template <class Bytes>
void WriteToProject(const std::string& path, const Bytes& bytes)
{
    // Turns a failed write into an exception, so that no caller goes on as if the file were there.
    if (!ProjectFolder().Write(path, bytes))
        throw std::runtime_error(path + " cannot be written");
}

void SavePicture(const std::string& name, const Engine::Pixels& picture)
{
    WriteToProject("Build/Maps/" + name + ".png", Engine::EncodePng(picture));
    std::cout << "Build/Maps/" << name << ".png\n";
}

void StoreSeeds(const MapModulesSetup& setup)
{
    const std::string path = "MapGenerator/Content/" + setup.Path() + ".json";
    // Finds the two numbers only as neighbours and in this order. The rest of the file is left as
    // it is, which reading and writing it as JSON would not ensure.
    const std::regex seeds(R"("seed": *-?\d+,\s*"storyPathSeed": *-?\d+)");
    // A file that cannot be read counts as empty text, and so ends in the error below.
    const std::string text = ProjectFolder().ReadText(path).value_or("");
    if (!std::regex_search(text, seeds))
        throw SetupError(setup, R"(it needs "seed" and then "storyPathSeed", to keep them)");
    const std::string stored = Engine::Format(R"("seed": {0}, "storyPathSeed": {1})", setup.Seed, setup.StoryPathSeed);
    WriteToProject(path, std::regex_replace(text, seeds, stored));
}

/// The tints of `DebugPaint`, which the game's views know nothing of.
void SaveLocations(const MapModulesSetup& setup, const MapMonoTilemap& map)
{
    constexpr int pixels = 1200;
    Sketch sketch(pixels, glm::vec2(0.0f), static_cast<float>(std::max(map.Size.x, map.Size.y)));
    // The tints are kept by cell, so each one fills a square of one unit.
    for (const PaintedLayer* layer : map.Root->Owner().GetAllBelow<PaintedLayer>())
        for (const auto& [cell, tint] : layer->Tints)
            sketch.Box({cell.first, cell.second}, {cell.first + 1, cell.second + 1}, tint);
    SavePicture(setup.Name() + "-locations", sketch.Picture());
}

int MakeMap(const MapModulesSetup& setup)
{
    const MapModulesData& run = GenerateMap(setup);
    const MapFiles files = ExportMap(setup);
    if (setup.DebugPaint)
        SaveLocations(setup, *run.TileMap);

    const Draft draft(files, Engine::Files(ProjectFolder().Root() + "/Build/Maps/Drafts/" + setup.Name(), false));
    // The last argument, 0, leaves a driver alone that is already set in the environment. SDL
    // reads the variable when its video starts, so this comes before the draft opens a window.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    const std::vector<std::string> faults = draft.Faults();
    // Saved before the faults are acted on, so that a map that fails can be looked at.
    SavePicture(setup.Name(), draft.Picture());
    for (const std::string& fault : faults)
        std::cerr << fault << '\n';
    // Leaves before anything is stored: the map in Content and the seeds in the setup stay as they
    // were.
    if (!faults.empty())
        return EXIT_FAILURE;

    // Goes first because it throws when the setup has no place for the seeds; no file of the map
    // has been replaced by then.
    StoreSeeds(setup);
    for (const auto& [path, text] : files)
        WriteToProject("Content/" + path + ".json", text);
    std::cout << "The map can be played to its end, and is in Content.\n";
    return EXIT_SUCCESS;
}

int TrySeeds(Words words)
{
    constexpr int mostSeeds = 400;
    if (words.size() != 3)
        throw std::invalid_argument("--try needs a map and two seeds");
    // Hands over only the map and FIRST. Exactly three words were asked for above, so both are
    // there.
    const MapModulesSetup& setup = SeededSetup(words.first(2));
    const int first = setup.Seed;
    // Counted in 64 bits, as the distance between two ints may not fit into one: from -2000000000
    // to 2000000000 it is 4000000001. Both ends belong to the range, so 5 to 7 makes 3.
    const std::int64_t count = std::int64_t{SeedIn(words[2])} - first + 1;
    if (count < 1 || count > mostSeeds)
        throw std::invalid_argument(Engine::Format("--try takes 1 to {0} seeds", mostSeeds));

    // A setup whose TilingSample allows no grid throws here, outside of the try below, and ends
    // the command instead of failing once for each seed.
    SeedSheet sheet(static_cast<int>(count), TileGridApproximationModule::TilesASide(setup, setup.CheckedSize()));
    for (int i = 0; i < count; i++)
    {
        // One number serves as both seeds, just as in "./generate MAP SEED", so a plan on the
        // sheet can be made again from its number alone.
        setup.Seed = setup.StoryPathSeed = first + i;
        try
        {
            std::cout << Engine::Format("{0}: {1}\n", setup.Seed, sheet.Add(GenerateMap(setup)));
        }
        catch (const SetupError& error)
        {
            // Only a SetupError lets the loop go on to the next seed; other exceptions end the
            // command.
            std::cerr << Engine::Format("{0} gives no map. {1}\n", setup.Seed, error.what());
        }
    }
    SavePicture(setup.Name() + "-seeds", sheet.Picture());
    return EXIT_SUCCESS;
}

int Preview(Words words)
{
    // Must come before subspan(1), which needs at least one word.
    if (words.empty())
        throw std::invalid_argument("--preview needs a kind and a map");
    const MapModulesSetup& setup = SeededSetup(words.subspan(1));
    MapGeneratorPreview::SaveTexture(PreviewOf(words[0], setup));
    // The story seed is read after PreviewOf has run, since the kind "story" tries another one,
    // and that is the one to name.
    std::cout << Engine::Format("SaveImages/Image.png, story {0}\n", setup.StoryPathSeed);
    return EXIT_SUCCESS;
}

}

int RunCommand(const std::vector<std::string>& words)
{
    // Help returns before any folder, log or content is set up.
    if (words.empty() || words[0] == "--help")
    {
        std::cout << Engine::Format(Help, PreviewKinds);
        return EXIT_SUCCESS;
    }
    // The log goes here, too: the player's own data is never touched.
    Engine::SetDataFolder(ProjectFolder().Root() + "/Build/Maps/Data");
    Orlamet::LoggingConfiguration::Configure();
    Engine::Translations::Load();
    AddGeneratorContent();

    const Words rest = Words(words).subspan(1);
    // Without an option the first word is the map itself, so SeededSetup gets all the words and
    // not the rest.
    const int result = words[0] == "--try"       ? TrySeeds(rest)
                       : words[0] == "--preview" ? Preview(rest)
                                                 : MakeMap(SeededSetup(words));
    Engine::Frames::Reset();
    return result;
}

}
