/*
 * Damages the saved records of a finished profile and checks that the game still starts, can be
 * played and loses little. SetUp plays one sound profile and notes its folder, records and
 * belongings; every try then starts from a fresh copy of that folder with some texts replaced. One
 * suite damages whole records one at a time, the other deals single fields of all records out to
 * rounds. When the game gives up the damaged file for its good copy, the tests notice the file it
 * sets aside and expect other things.
 */
#include <filesystem>

#include <boost/describe/enum_to_string.hpp>
#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Database.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Tests/Game/Players/Damage.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Steward.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Players/Veteran.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;

namespace
{

/// A finished profile, whose saved records are damaged while the game does not run.
class DamagedRecordTest : public testing::TestWithParam<Damage>
{
protected:
    using Records = std::map<std::string, std::string>;
    static constexpr const char* KeptAside = "Preferences.damaged-1.db";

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

    // Rows of other types than text are left out, since Damaged works on texts.
    static Records ReadRecords(const std::string& name)
    {
        Database file(DataFolder().Root() + "/" + name);
        Records records;
        for (Statement row = file.Prepare("SELECT Key, Value FROM Preferences WHERE typeof(Value) = 'text'");
             row.Next();)
            records[row.Text(0)] = row.Text(1);
        return records;
    }

    /// On a Sunday of the midwinter feast, when events of most modes run.
    void SetUp() override
    {
        Game.SetClock(DateTime(2027, 12, 26, 9));
        Begin();
        Veteran::MakeFinished(Player);
        Tour();
        // Counted after the tour, since playing may earn and spend. The records are read only once
        // the game has quit, and m_Saved keeps that moment for the tries.
        Owned = Belongings();
        Veteran::LeaveThingsOpen();
        Game.Quit();
        m_Sound = DataFolder().Root();
        m_Saved = DateTime::Now();
        Sound = ReadRecords("Preferences.db");
    }

    void Begin()
    {
        dynamic_cast<LocalCloud&>(*Platform::Current().Cloud).Mood = CloudMood::Fails; // it would mend everything
        Game.Start();
        // The same seed at each start lets two runs with the same damage play alike.
        Random::Shared() = RandomSource(26);
        Game.WaitUntilRunning();
        Player.GoHome();
    }

    /// A copy of the profile, with these records in place of its own.
    void BeginWith(const Records& damaged)
    {
        // The order matters: the running game is stopped before its files go, the copy is chosen
        // before texts are written to it, and the file is closed before the start reads it. The
        // clock returns to the time of saving because the try before may have moved it nine days
        // on.
        Game.Kill();
        std::filesystem::remove_all(m_Sound.parent_path() / "Damaged");
        std::filesystem::copy(m_Sound, m_Sound.parent_path() / "Damaged", std::filesystem::copy_options::recursive);
        Game.UseDevice("Damaged");
        for (const auto& [key, text] : damaged)
            Preferences::SetText(key, text);
        Preferences::Close();
        Game.SetClock(m_Saved);
        Begin();
    }

    static bool WentBackToTheGoodCopy() { return std::filesystem::exists(DataFolder().Root() + "/" + KeptAside); }

    void LookInto(const std::string& button)
    {
        // A damaged profile may lack a button or have it out of reach, which is no failure. The
        // condition below never holds, so the wait just lets a second pass.
        if (const std::string path = "BattleScreen/" + button; Game.Has(path) && Driver::Reach(Game.Find(path)))
        {
            Game.Tap(path);
            Player.WaitUntil([] { return false; }, 1.0);
            Player.GoHome();
        }
    }

    void PlayTheEvents()
    {
        // The list is held by the loop itself, because playing an event may change which ones are
        // active.
        for (const auto events = Service<ITimedEventsSystem>().ActiveEvents(); const auto& event : events)
        {
            const Task<> play = dynamic_cast<IGameEvent&>(*event).StartGame();
            Player.Settle();
            if (Hands::Top() == "MapScreen")
                Explorer(Player).Explore(1);
            Player.GoHome();
        }
    }

    /// Through every main screen, the events, a battle and a map.
    void Tour()
    {
        Steward(Player).KeepHouse();
        Player.GoHome();
        for (const char* button : {"Navigation/Cards", "Navigation/Shop", "Navigation/Trophy", "Left/Quests",
                                   "Left/Challenges", "Left/DailyGift", "Right/TimeChest", "Right/Dungeons/Open",
                                   "Right/Event", "Right/SecondEvent", "TopBar/Portrait"})
            LookInto(button);
        PlayTheEvents();
        Game.Tap("Breath/Fight");
        Player.WaitUntil([] { return Hands::Top() != "BattleScreen"; }, 5.0);
        Player.Settle();
        Hands::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 2}});
        Player.Settle();
        Explorer(Player).Explore(2);
        Player.GoHome();
    }

    /// What was mended at the start may be told there, but no more.
    void ExpectAllToWork()
    {
        // Taken after the start, so errors reported while mending do not count, but one more
        // during the tour or after the jump of nine days does.
        const int errors = Game.Errors();
        EXPECT_NO_THROW(Tour());
        Game.SetClock(DateTime::Now() + TimeSpan::FromDays(9));
        Player.WaitUntil([] { return false; }, 6.0);
        EXPECT_NO_THROW(Player.GoHome());
        EXPECT_EQ(Game.Errors(), errors);
        for (const GameCurrency* currency : Playing::Currencies().GameCurrenciesDefinition)
            EXPECT_GE(currency->Value(), 0) << currency->Name();
    }

    /// Those that cannot be read would hide the others, which are tried once more without them.
    void TryTogether(Records damaged)
    {
        ASSERT_NO_THROW(BeginWith(damaged));
        if (!WentBackToTheGoodCopy())
            return ExpectAllToWork();
        const Records found = ReadRecords(KeptAside);
        // A record is to blame if its new text is just null, or if the file set aside holds an
        // entry under its key with _unreadable1 added.
        const auto isUnreadable = [&](const auto& record) {
            return record.second == "null" || found.contains(record.first + "_unreadable1");
        };
        // At least one record must be to blame, or the test fails here. So each further call has
        // fewer records, and the recursion ends at the latest with an unharmed copy.
        ASSERT_GT(std::erase_if(damaged, isUnreadable), 0U);
        TryTogether(std::move(damaged));
    }

    Driver Game;
    Hands Player{Game};
    Records Sound;
    std::map<std::string, std::int64_t> Owned;

private:
    std::filesystem::path m_Sound;
    DateTime m_Saved;
};

using DamagedFieldTest = DamagedRecordTest;

std::string NameOf(const testing::TestParamInfo<Damage>& damage)
{
    return boost::describe::enum_to_string(damage.param, "");
}

}

TEST_P(DamagedRecordTest, LetsTheGameGoOnAndCostsNothingElse)
{
    // The quick run tries only these two, so they have to exist, or the test would pass without
    // trying anything.
    const std::set<std::string> sample{"Currency_Gold", "Map_Data_v2"};
    for (const std::string& key : sample)
        ASSERT_TRUE(Sound.contains(key));
    for (const auto& [key, text] : Sound)
    {
        const std::string damaged = Damaged(text, GetParam());
        if (damaged == text || !(IsThorough() || sample.contains(key)))
            continue;
        SCOPED_TRACE(key + ": " + damaged.substr(0, 100));
        ASSERT_NO_THROW(BeginWith({{key, damaged}}));
        const auto left = Belongings();
        const auto isLess = [&](const auto& had) {
            return !left.contains(had.first) || left.at(had.first) < had.second;
        };
        const bool isRestored = WentBackToTheGoodCopy();
        // A damaged record may cost the one kind of thing it holds, such as the gold. From the
        // good copy nothing may be missing.
        EXPECT_LE(std::ranges::count_if(Owned, isLess), isRestored ? 0 : 1) << testing::PrintToString(left);
        if (!isRestored)
            ExpectAllToWork();
    }
}

/// Beside an unknown id no number matters. So the fields of each record are dealt out to several rounds.
TEST_P(DamagedFieldTest, LetsTheGameGoOn)
{
    struct Round
    {
        Records Damaged;
        std::string Fields;
    };
    std::array<Round, 11> rounds;
    // The count starts anew for each record and takes in only fields that the damage changes. With
    // 11 rounds the first and the twelfth such field of a record share round 0, while neighbours
    // are tried apart.
    for (const auto& [key, sound] : Sound)
        for (std::size_t dealt = 0; const std::string& field : FieldsOf(sound))
            if (Damaged(sound, GetParam(), field) != sound)
            {
                Round& round = rounds[dealt++ % rounds.size()];
                // Further fields of a record in the same round are damaged on top of the earlier
                // ones.
                std::string& text = round.Damaged.try_emplace(key, sound).first->second;
                text = Damaged(text, GetParam(), field);
                round.Fields += " " + key + field;
            }
    ASSERT_FALSE(rounds.front().Damaged.empty());
    // The quick run takes only the last round, which holds the 11th, 22nd and so on of each
    // record's fields.
    for (const Round& round : rounds | std::views::drop(IsThorough() ? 0 : rounds.size() - 1))
    {
        SCOPED_TRACE(round.Fields);
        if (!round.Damaged.empty()) // there are fewer dates than numbers
            TryTogether(round.Damaged);
    }
}

using enum Damage;
INSTANTIATE_TEST_SUITE_P(Records, DamagedRecordTest,
                         testing::ValuesIn(IsThorough()
                                               ? std::vector{CutOff, WrongTypes, Huge, Latest, Negative, UnknownIds}
                                               : std::vector{CutOff, Negative}),
                         NameOf);
// CutOff is not among these because it halves the text whatever field is named.
INSTANTIATE_TEST_SUITE_P(Fields, DamagedFieldTest,
                         testing::ValuesIn(IsThorough() ? std::vector{Huge, Latest, Negative, Zero, UnknownIds, Null}
                                                        : std::vector{Huge}),
                         NameOf);
