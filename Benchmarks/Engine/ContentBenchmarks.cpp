/*
 * Times three jobs: loading many small assets, copying a template, and sending records through
 * JSON text and back. Price, Offer and OfferView are sample types, described to the engine so that
 * JSON keys such as "title" find members such as m_Title. Folder writes the sample files to a
 * temporary place and makes it the content folder for as long as it lives, so it has to exist
 * before anything is loaded.
 */
#include "Engine/Content/Content.h"

#include <filesystem>
#include <fstream>

#include <benchmark/benchmark.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Engine/UI/UIPlace.h"

using namespace Engine;

namespace
{

struct Price
{
    std::string Currency;
    int Amount = 0;
    BOOST_DESCRIBE_CLASS(Price, (), (Currency, Amount), (), ())
};
ENGINE_TYPE(Price);

class Offer : public Asset
{
public:
    std::string m_Title;
    int m_Level = 0;
    float m_Chance = 0.0f;
    std::vector<Price> m_Prices;
    const Offer* m_Next = nullptr;

private:
    BOOST_DESCRIBE_CLASS(Offer, (Asset), (m_Title, m_Level, m_Chance, m_Prices, m_Next), (), ())
};
ENGINE_TYPE(Offer);

class OfferView : public Component
{
    Ref<SceneObject> m_Icon;
    Ref<SceneObject> m_Title;
    std::string m_Text;
    const Offer* m_Offer = nullptr;
    std::vector<int> m_Steps;

    BOOST_DESCRIBE_CLASS(OfferView, (Component), (), (), (m_Icon, m_Title, m_Text, m_Offer, m_Steps))
};
ENGINE_TYPE(OfferView);

/// Generated content in a folder of its own.
class Folder
{
public:
    Folder()
    {
        SetContentFolder(m_Path);
        std::filesystem::create_directories(m_Path + "/Settings/Offers");
        std::filesystem::create_directories(m_Path + "/Templates");
    }
    ~Folder()
    {
        // The reset comes first, while the files still exist. The earlier content folder is set
        // again before the files go, so the engine is not left pointing at a deleted folder.
        Frames::Reset();
        SetContentFolder(m_Before);
        std::filesystem::remove_all(m_Path);
    }
    void Write(const std::string& path, const std::string& text)
    {
        std::ofstream(m_Path + "/" + path + ".json") << text;
    }

private:
    // Initialised before the constructor's body switches folders, so it holds the root that was in
    // force until then.
    std::string m_Before = ContentFolder().Root();
    std::string m_Path = std::filesystem::temp_directory_path() / "Vardun-content-benchmark";
};

}

/// The target is 300 ms for 4000.
static void LoadSmallAssets(benchmark::State& state)
{
    Folder folder;
    // Each offer refers to the next, and the remainder closes the ring: 3999 points to (3999 + 1)
    // % 4000 = 0. So each reference has a file to lead to.
    for (int i = 0; i < 4000; ++i)
        folder.Write("Settings/Offers/" + std::to_string(i), R"({"type": "Offer", "title": "Offer )" +
                                                                 std::to_string(i) + R"(", "level": 12, "chance": 0.25,
    "prices": [{"currency": "Gold", "amount": 250}, {"currency": "Gems", "amount": 5}],
    "next": "Settings/Offers/)" + std::to_string((i + 1) % 4000) +
                                                                 "\"}\n");
    for (auto _ : state)
    {
        // Part of the timed round. Without it, a later round could be served from what is already
        // loaded.
        Content::Clear();
        // A lost file would make the round faster, so a wrong count ends the benchmark with an
        // error instead of a good time.
        if (Content::LoadAll<Offer>("Settings/Offers").size() != 4000)
            state.SkipWithError("Some are missing");
    }
}
BENCHMARK(LoadSmallAssets)->Unit(benchmark::kMillisecond);

/// A template of 50 objects; the target is 50 µs.
static void CopyTemplate(benchmark::State& state)
{
    Folder folder;
    std::string children;
    // A row is three objects, itself with its icon and title, so 16 rows make 48, and the root and
    // "Top" bring the template to 50. The text is too long for the buffer that std::string usually
    // has inside, so copying it takes memory from the heap.
    for (int i = 0; i < 16; ++i)
        children += std::string(i ? "," : "") + R"({"name": "Row)" + std::to_string(i) +
                    R"(", "OfferView": {"text": "A longer text than fits inside", "steps": [1, 2, 3]},
                       "children": [{"name": "Icon"}, {"name": "Title"}]})";
    folder.Write("Templates/List",
                 R"({"place": "fill", "OfferView": {}, "children": [{"name": "Top"}, )" + children + "]}");
    const SceneObject* source = Content::Template("List");
    SceneObject& parent = MakeObject("Parent");
    for (auto _ : state)
    {
        SceneObject& copy = MakeCopy(*source, &parent);
        // Removing the copy is not part of the cost, but without it the copies would pile up under
        // the parent. The step of 0.0 runs a frame without letting time pass.
        state.PauseTiming();
        Destroy(&copy);
        Frames::Step(0.0);
        state.ResumeTiming();
    }
}
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);

static void WriteAndReadRecords(benchmark::State& state)
{
    const std::vector<Price> prices(1000, Price{"Gold", 250});
    // One round covers both directions: 1,000 records become text, and that text is parsed into a
    // new vector.
    for (auto _ : state)
        benchmark::DoNotOptimize(Json::Read<std::vector<Price>>(Json::Write(prices)));
}
BENCHMARK(WriteAndReadRecords)->Unit(benchmark::kMicrosecond);
