#include <filesystem>
#include <regex>

#include <gmock/gmock.h>

#include "Engine/Platform/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Database.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Steward.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;

namespace
{

struct Damage
{
    const char* Name;
    const char* InPlaceOfNumbers; // none: the record is cut off

    std::string Of(const std::string& record) const
    {
        static const std::regex s_Number(R"((^|[:,\[])-?\d+(\.\d+)?(?=[,}\]]|$))");
        return InPlaceOfNumbers ? std::regex_replace(record, s_Number, std::string("$01") + InPlaceOfNumbers)
                                : record.substr(0, record.size() / 2);
    }
};

/// A finished profile, whose saved records are damaged while the game does not run.
class DamagedRecordTest : public testing::TestWithParam<Damage>
{
protected:
    using Records = std::map<std::string, std::string>;

    static std::map<std::string, std::int64_t> Belongings()
    {
        std::map<std::string, std::int64_t> owned;
        const CurrencySettings& all = Playing::Currencies();
        for (const GameCurrency* currency : {all.Gold, all.Gems, all.T1_Resource, all.Keys, all.Books})
            owned[currency->Name()] = currency->Value();
        for (const auto& unit : Service<IVardunUnitCardService>().GetOwnedCards())
            owned["units"] += unit->CurrentState().Count;
        for (const auto& spell : Service<IVardunSpellCardService>().GetOwnedCards())
            owned["spells"] += spell->CurrentState().Count;
        for (const auto& hero : Service<IPlayerVardun>().PlayerVardun())
            owned["heroes"] += hero->Count;
        return owned;
    }

    static Records ReadRecords()
    {
        Database file(DataFolder().Root() + "/Preferences.db");
        Records records;
        for (Statement row = file.Prepare("SELECT Key, Value FROM Preferences WHERE typeof(Value) = 'text'");
             row.Next();)
            records[row.Text(0)] = row.Text(1);
        return records;
    }

    void Begin()
    {
        dynamic_cast<LocalCloud&>(*Platform::Current().Cloud).Mood = CloudMood::Fails; // it would mend everything
        Game.Start();
        Game.WaitUntilRunning();
        Player.GoHome();
    }

    /// Through every main screen, and a battle.
    void Tour()
    {
        Steward(Player).KeepHouse();
        for (const auto& [tab, screen] :
             {std::pair("Cards", "CardManagmentScreen"), {"Shop", "ShopScreen"}, {"Trophy", "TrophyScreen"}})
            if (const std::string path = std::string("BattleScreen/Navigation/") + tab;
                Game.Has(path) && Driver::Reach(Game.Find(path)))
            {
                Game.Tap(path);
                Player.Settle(screen);
                Player.GoHome();
            }
        Game.Tap("Breath/Fight");
        Player.WaitUntil([] { return Hands::Top() != "BattleScreen"; }, 5.0);
        Player.Settle();
        Hands::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 2}});
        Player.Settle();
        Explorer(Player).Explore(2);
        Player.GoHome();
    }

    Driver Game;
    Hands Player{Game};
};

}

TEST_P(DamagedRecordTest, LetsTheGameGoOnAndCostsNothingElse)
{
    Begin();
    Playing::OwnEverything();
    Playing::MakeRich();
    Tour();
    const auto owned = Belongings();
    Game.Quit();
    const std::filesystem::path sound = DataFolder().Root();
    const Records records = ReadRecords();

    const std::set<std::string> sample{"Currency_Gold", "Map_Data_v2", "Battle_Progress_New"};
    int damaged = 0;
    for (const auto& [key, text] : records)
    {
        if (GetParam().Of(text) == text || !(IsThorough() || sample.contains(key)))
            continue;
        SCOPED_TRACE(key + ": " + GetParam().Of(text).substr(0, 100));
        damaged++;
        std::filesystem::remove_all(sound.parent_path() / "Damaged");
        std::filesystem::copy(sound, sound.parent_path() / "Damaged", std::filesystem::copy_options::recursive);
        Game.UseDevice("Damaged");
        Preferences::SetText(key, GetParam().Of(text));
        Preferences::Close();

        ASSERT_NO_THROW(Begin());
        const auto left = Belongings();
        const auto isLess = [&](const auto& had) {
            return !left.contains(had.first) || left.at(had.first) < had.second;
        };
        const bool staysReadable = GetParam().InPlaceOfNumbers || !text.starts_with('{');
        EXPECT_LE(std::ranges::count_if(owned, isLess), staysReadable ? 1 : 0) << testing::PrintToString(left);
        const int errors = Game.Errors(); // what was mended is told
        EXPECT_NO_THROW(Tour());
        EXPECT_EQ(Game.Errors(), errors);
        Game.Quit();
    }
    EXPECT_GE(damaged, std::ssize(sample));
}

INSTANTIATE_TEST_SUITE_P(Records, DamagedRecordTest,
                         testing::Values(Damage{"CutOff", nullptr}, Damage{"WrongTypes", "[]"},
                                         Damage{"Huge", "2147483647"}, Damage{"Negative", "-2147483648"},
                                         Damage{"UnknownIds", "777"}),
                         [](const auto& damage) { return damage.param.Name; });
