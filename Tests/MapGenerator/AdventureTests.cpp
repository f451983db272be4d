/*
 * Tests the map generator from setup to exported files. Sound setups must give the same files each
 * time, whether the whole map is generated again or just its last steps, and must keep to the
 * amounts in their balance. The other tests spoil something on purpose: either the exported text,
 * which is then read back as a draft and searched for faults, or the setup itself, which must be
 * refused with a message that names the cause.
 */
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Passes/MapInteractableSettingsContentPass.h"
#include "MapGenerator/Tool/Draft.h"
#include "Tests/MapGenerator/GeneratorTest.h"
#include "Tests/TestFolder.h"

using namespace Generator;
using namespace testing;

namespace
{

class GeneratedMap : public GeneratorTest
{
protected:
    std::vector<std::string> FaultsOf(const MapFiles& files)
    {
        Engine::Frames::Reset();
        AddGeneratorContent();
        return Draft(files, Engine::Files(m_Folder.Path + "/Draft")).Faults();
    }

private:
    Engine::TestFolder m_Folder;
};

/// The line of a text in which something stands.
std::string LineWith(const std::string& text, std::string_view part)
{
    // If the part is in the first line, rfind returns npos, and adding 1 wraps it round to 0, the
    // start of the text. The part must occur in the text.
    const std::size_t begin = text.rfind('\n', text.find(part)) + 1;
    return text.substr(begin, text.find('\n', begin) - begin);
}

// Changes the first occurrence. If there is none, std::string::replace throws std::out_of_range,
// so a test whose text has gone from the map fails instead of checking an unspoilt one.
void Replace(std::string& text, std::string_view part, std::string_view by)
{
    text.replace(text.find(part), part.size(), by);
}

}

TEST_F(GeneratedMap, IsTheSameForTheSameSeedAndKeepsToItsBalance)
{
    const MapModulesSetup& setup = SetupNamed("Map_2");
    GenerateMap(setup);
    const MapFiles first = ExportMap(setup);
    // This generates the map a second time. Its settings are counted below, and its export is
    // compared with the first.
    const Vardun::MapInteractablesSettings& settings = **GenerateMap(setup).TryGetModuleData<GeneratedSettings>();
    EXPECT_EQ(ExportMap(setup), first);
    EXPECT_THAT(first, Contains(Key("Settings/MapPromotionsSettings/LongButts")));

    const MapBalance& balance = *dynamic_cast<const AdventureSetup&>(*setup.ContentSetup).Balance;
    std::map<const Vardun::PickableItemType*, int> sums;
    // A pile of cards counts as one whatever its value, other resources count by value: two card
    // piles of 5 make 2, two piles of 5 of another item make 10.
    for (const Vardun::ResourceInteractableSettings& resource : settings.Resources)
        sums[resource.Type] += resource.Type == balance.CardItem ? 1 : resource.Value;
    // An item that is missing from the map reads as 0 in `sums` and so misses its budget.
    for (const auto& [item, amount] : balance.Budgets)
        EXPECT_EQ(sums[item], amount) << item->Name();
    EXPECT_EQ(sums[balance.CardItem], balance.CardPiles);
    EXPECT_EQ(sums[balance.Rarities[0].Item], 1);
    EXPECT_EQ(
        std::ranges::count(settings.Chests, balance.Chests.Items[0].Item, &Vardun::ChestInteractableSettings::Chest),
        balance.ChestCount);
    // One and the same battle must have both this hero and the highest power.
    EXPECT_THAT(settings.Battles, Contains(AllOf(Field(&Vardun::BattleInteractableSettings::Hero, balance.Hero),
                                                 Field(&Vardun::BattleInteractableSettings::Power, balance.PowerTo))));
    EXPECT_THAT(FaultsOf(first), IsEmpty());
}

TEST_F(GeneratedMap, IsTheSameWhenItIsPaintedOrFilledAgain)
{
    for (const std::string name : {"Map_2", "Map_112"})
    {
        const MapModulesSetup& setup = SetupNamed(name);
        GenerateMap(setup);
        const MapFiles first = ExportMap(setup);
        const MapGenerator& generator = *dynamic_cast<const AdventureSetup&>(*setup.ContentSetup).Generator;
        const auto steps = static_cast<int>(generator.MapGeneratorModules.size());
        // With 10 modules these would be steps 9, 8 and 9 again. Repeating the last step after a
        // longer rerun shows that no rerun leaves anything behind that alters the next.
        for (const int step : {steps - 1, steps - 2, steps - 1})
        {
            RunToEnd(generator.RecalculateFrom(step));
            EXPECT_EQ(ExportMap(setup), first) << name << " from step " << step;
        }
    }
    EXPECT_EQ(Errors(), 0);
}

TEST_F(GeneratedMap, FailsItsCheckWhenItIsSpoilt)
{
    const MapModulesSetup& setup = SetupNamed("Map_112");
    GenerateMap(setup);
    const MapFiles sound = ExportMap(setup);
    const auto spoilt = [&](const std::string& file, std::string_view part, std::string_view by) {
        // Each case spoils its own copy, so the faults do not add up.
        MapFiles files = sound;
        Replace(files.at(file), part, by);
        return FaultsOf(files);
    };
    const std::string scene = "Scenes/Map_112";
    const std::string& text = sound.at(scene);
    const std::string stamps = LineWith(text, "Tilemap_Wood");

    // Contains allows further faults beside the one looked for, while ElementsAre in other cases
    // demands that it is the sole one.
    EXPECT_THAT(spoilt(scene, LineWith(text, R"("use": "Map/Key")"), ""), Contains(HasSubstr("Boss")));
    EXPECT_THAT(spoilt(scene, LineWith(text, R"("use": "Map/TreasureGate)"), ""), ElementsAre("A key is left over"));
    EXPECT_THAT(spoilt(scene, stamps, R"({"name": "Open", "TileLayer": {}},)"), Contains(HasSubstr("a way round")));
    // The object with id 100002 is given 100001 instead, so that two share an id.
    EXPECT_THAT(spoilt(scene, R"("id": 100002})", R"("id": 100001})"), Contains(HasSubstr("no id of its own")));
    EXPECT_THAT(
        spoilt("Settings/MapInteractables/Map_112", R"("description": "neck")", R"("description": "neck", "power": 9)"),
        ElementsAre(HasSubstr("weaker than the neck before")));
}

TEST_F(GeneratedMap, NeedsASoundSetup)
{
    // A promotion that belongs to another map than Map_101, for the case below that expects it to
    // be refused.
    const auto* elsewhere =
        Engine::Content::Load<Vardun::MapPromotionSettings>("Settings/MapPromotionsSettings/LongButts");
    // The messages count regions from 1 and the code from 0, so a spoilt Regions[1] is reported as
    // region 2.
    const std::pair<std::function<void(AdventureSetup&)>, const char*> cases[] = {
        {[](AdventureSetup& plan) { plan.Regions.resize(1); }, "two regions or more"},
        {[](AdventureSetup& plan) { plan.Regions[0].IsSide = true; }, "region 1 of Map_101"},
        {[](AdventureSetup& plan) { plan.Regions[1].Lock = SpotKind::Barrier; }, "region 2 of Map_101"},
        {[&](AdventureSetup& plan) {
             plan.Regions[1].IsSide = true;
             plan.Regions[1].Lock = SpotKind::PromotionGate;
             plan.Regions[1].Promotion = elsewhere;
         },
         "region 2 of Map_101: its Promotion lies on map 2"},
        {[](AdventureSetup& plan) { plan.Regions[2].Area = 100'000; }, "region 3 of Map_101: there is no room"},
        {[](AdventureSetup& plan) { plan.Regions[0].Buildings.assign(40, SpotKind::Mine); }, "no room for a Mine"},
        {[](AdventureSetup& plan) { plan.Land.Wilds.clear(); }, "Wilds"},
        {[](AdventureSetup& plan) { plan.Balance = nullptr; }, "Balance is not set"},
    };
    for (const auto& [spoil, reason] : cases)
    {
        // Setup and plan are copies, so the next case starts from unspoilt content. The setup
        // points at the local plan, which must live until GenerateMap has returned or thrown.
        MapModulesSetup setup = SetupNamed("Map_101");
        AdventureSetup plan = dynamic_cast<const AdventureSetup&>(*setup.ContentSetup);
        spoil(plan);
        setup.ContentSetup = &plan;
        EXPECT_THAT([&] { GenerateMap(setup); }, ThrowsMessage<SetupError>(HasSubstr(reason)));
    }
}
