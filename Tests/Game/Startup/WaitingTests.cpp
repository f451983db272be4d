/*
 * Checks that nothing which waits for the player is lost or told twice, whenever he comes back.
 * Matters lists such things, with how each comes about and the popups that tell of it. Waiting
 * keeps copies of the disk at chosen moments, plays on from each with one or two matters added,
 * and records the popups and lessons as a story. It then takes out of the story what was expected
 * and looks at the rest. The last tests turn to rewards that come during play and to the command
 * table itself.
 */
#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Json.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Cloud/UserData.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Startup/CommandTable.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Tests/Game/Economy/RewardsTest.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Players/Veteran.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

using namespace Vardun;
using Playing::Service;

namespace
{

using Story = std::vector<std::string>;

/// Something that waits at a start: how it has come about, and the popups that tell of it.
struct Matter
{
    std::string Name;
    // In the order in which they must come, with nothing between them, since TakeOut looks for
    // them as one piece.
    Story Popups;
    std::function<void()> Arrange = [] {}; // between two runs
    std::function<void()> Happen = [] {};  // right after the start
    bool IsForHome = false;                // and so for nobody who is still on his way there
    // Holds names of other matters as well as single events of the usual story. Check forgives
    // both when they are missing.
    Story Spares;                          // what has no more reason to come
};

// Adds to what is owed already instead of replacing it, because two matters of one run may both go
// into this record, such as an update and a league.
void Owe(const std::function<void(OwedRewards&)>& add)
{
    OwedRewards owed;
    if (Engine::Preferences::Has("Rewards_Owed"))
        owed = Engine::Json::Read<OwedRewards>(Engine::Preferences::GetText("Rewards_Owed")).value();
    add(owed);
    Engine::Preferences::SetText("Rewards_Owed", Engine::Json::Write(owed));
}

// Turns the key "ChristmasReward" into "XhristmasReward", so that the game no longer finds the
// gift among its facts while the text around it stays well formed. If the key is missing, the
// assertion fails and leaves only this function.
void ForgetGift()
{
    std::string facts = Engine::Preferences::GetText("GameStateData");
    const std::size_t key = facts.find("ChristmasReward");
    ASSERT_NE(key, std::string::npos);
    facts.replace(key, 1, "X");
    Engine::Preferences::SetText("GameStateData", facts);
}

/// It was mended, but nobody has told him yet.
void DamageTheSave()
{
    Engine::Preferences::SetNumber("damageUntold_gvMygD", 1);
}

/// The device was linked before the game was installed anew.
void LoseTheAccount()
{
    // The same hash goes into the preferences and serves as the key in the cloud. If the two
    // differed, the remembered account would have no game there.
    const std::string account = DeviceProfile::GetMd5("facebook-player");
    Engine::Preferences::SetNumber("frbPrevSignInSrv_gvMygD", static_cast<int>(SignInServiceType::Facebook));
    Engine::Preferences::SetText("frbPrevId_gvMygD", account);
    dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud)
        .Put(account, R"({"c": 5, "gi": ")" + GameInfo().ToText() + "\"}");
}

void PutAnotherGameIntoTheCloud()
{
    // The entry lies under this device's own id, not under an account as in LoseTheAccount. The
    // packed data is pasted into the JSON as it is, so it must hold nothing that needs escaping.
    DeviceProfile::NoteProgress();
    dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud)
        .Put(DeviceProfile::DataId(), R"({"c": 9999, "d": ")" + UserData::Pack({{"Currency_Gold", "7"}}) + "\"}");
}

const std::vector<Matter>& Matters()
{
    // Built once and never changed, so each matter keeps its address, which Try and Check compare
    // to tell matters apart. The lambdas run much later, between or within runs of the game.
    static const std::vector<Matter> all{
        {.Name = "an update",
         .Popups = {"MigrationGenericPopup", "ChestRewardPopup"},
         .Arrange = [] { Owe([](OwedRewards& owed) { owed.Updates.push_back({300, 200}); }); }},
        {.Name = "an owed chest",
         .Popups = {"ChestRewardPopup"},
         .Arrange =
             [] {
                 const int chest = Engine::Content::Load<VardunRewardChest>("Settings/Chests/Royal")->Id();
                 Owe([&](OwedRewards& owed) { owed.EventBattle = {.Chests = {{chest, 1}}}; });
             }},
        {.Name = "a purchase",
         .Popups = {"ChestRewardPopup"},
         .Arrange =
             [] {
                 // A sale that is booked but not confirmed, which the game has to find and deliver
                 // at its next start.
                 Engine::DataFolder().Write("Store/Books.json", R"({"SigningKey": "key", "Sales":
                     [{"ProductId": "gems_100", "Token": "late", "IsConfirmed": false}]})");
             },
         .Spares = {"CrossPromoOfferPopup", "a promoted game"}}, // which is for those who never pay
        {.Name = "a late report",
         .Popups = {"ChestRewardPopup"},
         .Happen =
             [] {
                 // Needs the running game, both for the currency and for someone to hear the
                 // message, so it cannot be arranged on the disk beforehand.
                 const RewardAmounts gold{std::make_shared<CurrencyRewardAmount>(Playing::Currencies().Gold, 5)};
                 Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                                            RewardsAcquiredArgs::Create(gold, RewardSource::Shop, 0, "Test"));
             }},
        {.Name = "a damaged save", .Popups = {"GenericVardunPopup"}, .Arrange = DamageTheSave},
        {.Name = "an account", .Popups = {"SignInInfoPopup"}, .Arrange = LoseTheAccount},
        {.Name = "another game",
         .Popups = {"ProfilePopup"},
         .Arrange = PutAnotherGameIntoTheCloud,
         .Spares = {"an account"}}, // until the next start
        {.Name = "a league",
         .Popups = {"LeaderboardLeagueEndedPopup"},
         .Arrange =
             [] { Owe([](OwedRewards& owed) { owed.Leagues.push_back({.PlayerRank = 3, .LeaderboardRank = 4}); }); },
         .IsForHome = true},
        {.Name = "an arena",
         .Popups = {"NewArenaPopup"},
         .Arrange =
             [] {
                 Owe([](OwedRewards& owed) {
                     owed.NewArenas.push_back({.Current = 4, .MovedTo = 5, .IsNewArena = true, .MaxReached = 5});
                 });
             },
         .IsForHome = true},
        {.Name = "an event",
         .Popups = {"TimedEventPopup"},
         .Happen =
             [] {
                 // There has to be an active event in the calendar at the moment that is played,
                 // since it is dereferenced here.
                 Orlamet::Messages::Publish(ChannelId::TimedEvents::EVENT_FINISHED,
                                            *Service<ITimedEventsSystem>().GetCalendar().Active);
             },
         .IsForHome = true},
        {.Name = "a gift",
         .Popups = {"ChristmasRewardPopup", "ChestRewardPopup"},
         .Arrange = ForgetGift,
         .IsForHome = true},
        {.Name = "a promoted game",
         .Popups = {"ChestRewardPopup"},
         .Arrange = [] { Engine::DataFolder().Write("applications/org.example.towers.desktop", ""); },
         .IsForHome = true,
         .Spares = {"CrossPromoOfferPopup"}}};
    return all;
}

/// Takes out one whole and uninterrupted telling.
bool TakeOut(Story& story, const Story& told)
{
    // Finds the first place where all of it stands in one piece. From GenericVardunPopup,
    // MigrationGenericPopup, ChestRewardPopup the update's two popups are taken and the first
    // stays; with a lesson between those two, nothing is taken and the answer is false.
    const auto found = std::ranges::search(story, told);
    if (found.empty())
        return false;
    story.erase(found.begin(), found.end());
    return true;
}

/// Keeps moments of a player's life, and lets him come back to them while matters wait for him.
class Waiting
{
public:
    explicit Waiting(Driver& game) : m_Game(game)
    {
        // Makes the data folder the place for installed applications as well, so that the desktop
        // file which "a promoted game" writes there can be found.
        setenv("XDG_DATA_HOME", Engine::DataFolder().Root().c_str(), 1);
        // Notes each popup before it is put away, which is how popups get into the story. The
        // capture copies the old PutAway before the assignment replaces it, so it can still be
        // called. Since this is captured, a Waiting has to stay where it was made.
        m_Player.PutAway = [this, close = m_Player.PutAway] {
            m_Story.emplace_back(Hands::Top());
            const Orlamet::IScreenHolder& screens = Hands::Screens();
            // During a battle, or over the popup before it, no message may come but the one that
            // ends the fight.
            EXPECT_TRUE(m_Story.back() == "CombatFinishedPopup" ||
                        !(screens.GetOnStack<CombatScreen>(false) || screens.GetOnStack<PreFightPopup>(false)))
                << m_Story.back() << " over a battle";
            if (m_Story.back() == "CombatFinishedPopup")
                close();
            else
                m_Game.Back(); // which puts a message away also before he has a home
        };
    }
    ~Waiting() { unsetenv("XDG_DATA_HOME"); }

    void Keep(const std::string& moment)
    {
        // The time is kept with the disk because PlayOn sets the clock back to it. Otherwise the
        // time played since would make other things due.
        m_Game.KeepDisk(moment);
        m_Moments.emplace_back(moment, Engine::DateTime::Now());
    }
    /// Each alone and each two together, at each moment; or every so many of all these.
    void Try(bool isAtHome, int stride)
    {
        // The count runs on from one moment to the next, so that later moments get other pairs.
        // With a stride of 13 it starts at 6 and the eighth pair is the first to be tried; with a
        // stride of 1 every pair is.
        for (int count = stride / 2; const auto& [moment, time] : m_Moments)
        {
            // What comes at this moment anyway, with no matter waiting. Check expects all of it
            // again.
            const Story usual = PlayOn(moment, time, {});
            // Comparing addresses within the one vector gives each pair once, and a matter paired
            // with itself stands for that matter alone. Pairs with something for home are passed
            // over before the count goes up, so they use up no turn.
            for (const Matter& one : Matters())
                for (const Matter& other : Matters())
                    if (&one <= &other && (isAtHome || (!one.IsForHome && !other.IsForHome)) && count++ % stride == 0)
                        Check(moment, time, one, other, usual);
        }
    }

private:
    void Check(const std::string& moment, Engine::DateTime time, const Matter& one, const Matter& other,
               const Story& usual)
    {
        std::vector<const Matter*> matters{&one};
        if (&one != &other)
            matters.push_back(&other);
        const Story whole = PlayOn(moment, time, matters);
        SCOPED_TRACE(
            Engine::Format("{0}, {1} and {2}: {3}", moment, one.Name, other.Name, testing::PrintToString(whole)));
        // A copy that shrinks as things are found, while the whole story stays for the trace.
        Story story = whole;
        Story spared;
        for (const Matter* matter : matters)
            std::ranges::copy(matter->Spares, std::back_inserter(spared));
        const auto isSpared = [&](const std::string& what) { return std::ranges::count(spared, what) > 0; };
        // Matters go before the usual events, because a single ChestRewardPopup taken out first
        // could tear a telling of two popups apart. TakeOut is tried even for a spared matter, so
        // that one which came all the same does not count as left over.
        for (const Matter* matter : matters)
            EXPECT_TRUE(TakeOut(story, matter->Popups) || isSpared(matter->Name)) << matter->Name;
        for (const std::string& event : usual) // lessons, and offers
            EXPECT_TRUE(TakeOut(story, {event}) || isSpared(event)) << event;
        for (const Matter& matter : Matters()) // what he got may have brought on other lessons, but nothing comes twice
            EXPECT_EQ(std::ranges::count(story, matter.Popups.front()), 0) << matter.Name;
    }
    /// What he sees from that moment on, until he has to go on by himself.
    Story PlayOn(const std::string& moment, Engine::DateTime time, const std::vector<const Matter*>& matters)
    {
        // The old game has to be dead before the disk is put back, or it could still write over
        // it. Arrange then changes that disk before the start, and Happen acts on the running
        // game.
        m_Game.Kill();
        m_Game.RestoreDisk(moment);
        m_Game.SetClock(time);
        for (const Matter* matter : matters)
            matter->Arrange();
        m_Story.clear();
        // The same seed for each run, so that the usual story and the one with matters differ by
        // the matters and not by chance.
        Engine::Random::Shared() = Engine::RandomSource(18);
        m_Game.Start();
        m_Game.WaitUntilRunning();
        // Subscribed at each start, since the service belongs to the game that has just begun.
        // Steps of one lesson in a row give one entry, but a lesson that goes on after a popup is
        // noted again.
        Service<ITutorialManager>().OnTutorialStepCompleted.Add([this](const ITutorialStep& step) {
            const std::string lesson = step.GetTutorial().Name();
            if (m_Story.empty() || m_Story.back() != lesson)
                m_Story.push_back(lesson);
        });
        for (const Matter* matter : matters)
            matter->Happen();
        m_Player.Settle();
        return m_Story;
    }

    Driver& m_Game;
    // Has to stand after m_Game, which it is made from: members are initialised in the order in
    // which they are declared.
    Hands m_Player{m_Game};
    std::vector<std::pair<std::string, Engine::DateTime>> m_Moments;
    Story m_Story;
};

using FirstHourOfWaiting = NewcomerTest;

TEST_F(FirstHourOfWaiting, LosesNothing)
{
    Waiting waiting(Game);
    waiting.Keep("the opening");
    Player.FollowUntil("the first battle should begin", IsFighting);
    waiting.Keep("the first battle");
    Settle();
    waiting.Keep("the first victory");
    // Looks after each frame and keeps the moment in the very one in which the lesson has become
    // learnt. The flag then holds it back from keeping the same moment again.
    Player.AfterFrame = [&, isKept = false]() mutable {
        if (!isKept && Pupil::HasLearnt("MapIntroRampart5"))
            waiting.Keep("before the castle");
        isKept = Pupil::HasLearnt("MapIntroRampart5");
    };
    RepairTheCastle();
    waiting.Keep("his first time at home");
    // Has to go before Try, which returns to moments before that lesson: a Keep during the replay
    // would add to the list that Try is walking through.
    Player.AfterFrame = nullptr;
    waiting.Try(false, IsThorough() ? 1 : 13);
}

TEST_F(FirstHourOfWaiting, BeginsWithTheChoiceOfTheGame)
{
    Game.Kill();
    DamageTheSave();
    StartAsNewPlayer(Game);
    Game.WaitFor("GenericVardunPopup");
    PutAnotherGameIntoTheCloud();
    const Engine::Task<bool> upload =
        FirebaseBoothstrap::Instance()->FirebasePersistentService().WriteToServerAsync(true);
    Game.WaitUntil("the other game should be found", [] { return Service<IFirebaseDBService>().HasOtherGame(); });
    // The mended save is told first and the choice of the game second. No lesson may begin until
    // both are put away.
    for (const char* message : {"GenericVardunPopup", "ProfilePopup"})
    {
        Game.WaitFor(message);
        EXPECT_FALSE(Pupil::IsBeingTaught());
        Game.Pass(0.5);
        Game.Back();
        Game.WaitUntilGone(message);
    }
    Player.Learn("MapIntroRampart1");
}

TEST(Day45OfWaiting, LosesNothing)
{
    Driver game;
    // Christmas Day, so that the season's gift is given and noted in the save, where ForgetGift
    // looks for it.
    game.SetClock({2027, 12, 25, 9});
    game.Start();
    game.ArriveHome();
    Hands player(game);
    Veteran::MakeMiddling(player);
    Waiting waiting(game);
    for (int start = 0; start < 2; start++) // he sees what the season and the promoted game have for him
    {
        player.GoHome();
        game.Quit();
        game.Start();
        game.WaitUntilRunning();
        player.Settle();
    }
    waiting.Keep("day 45");
    // At home all twelve matters count, which makes 78 pairs including each one alone. A stride of
    // 13 tries six of them.
    waiting.Try(true, IsThorough() ? 1 : 13);
}

/// Things that come while he plays.
class WaitingWhileHePlays : public RewardsTest
{
protected:
    void SetUp() override
    {
        Begin();
        Playing::ReachArena(1);
        Playing::GiveUnits(1, 120);
    }
    // The reward is only held back and not dropped, so each call leaves one more popup that the
    // test has to collect later.
    void ExpectNoReward(int gold)
    {
        AnnounceGold(gold);
        Game.Pass(1.0);
        EXPECT_FALSE(Game.Has("ChestRewardPopup")) << gold;
    }
};

TEST_F(WaitingWhileHePlays, RewardsLeaveABattleAlone)
{
    // Losses make the game offer healing before the fight, which is where the FightAnyway button
    // below comes from.
    Playing::LoseUnits(1, 20);
    Game.Tap("Breath/Fight");
    // One frame only, so that the first reward arrives while the popup before the fight is still
    // opening.
    Game.Step(); // on its way
    AnnounceGold(1);
    Game.WaitFor("PreFightPopup");
    ExpectNoReward(2);
    Screens().Show(ShopScreen::ID);
    Game.WaitFor("ShopScreen");
    AnnounceGold(3);
    // The rewards of 1, 2 and 3 gold: two held back before the fight and the one announced in the
    // shop.
    for (int seen = 0; seen < 3; seen++) // he is in the shop, and sees all
        Collect();
    Screens().Close(ShopScreen::ID);
    Game.WaitUntilGone("ShopScreen");

    Game.Tap("Healing/FightAnyway");
    Game.WaitFor("CombatScreen/Leave");
    ExpectNoReward(4);
    Game.Tap("CombatScreen/Leave");
    Game.WaitFor("GenericVardunPopup");
    ExpectNoReward(5);
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    Game.WaitFor("CombatFinishedPopup");
    ExpectNoReward(6);
    Game.Back();
    // The rewards of 4, 5 and 6 gold, announced in the battle, over the question whether to leave
    // and over the result.
    for (int seen = 0; seen < 3; seen++)
        Collect();
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(WaitingWhileHePlays, NothingHasOneChanceOnly)
{
    using enum CommandCategories;
    RewardsAcquiredProvider rewards;
    const CommandTable table{Playing::Services(), rewards};
    for (const CommandTable::Rows& rows : {table.GetTutorialCommands(),
                                           table.GetBasicCommands(),
                                           {table.Of(AppUpdate()), table.OfOtherGame(), table.OfDungeon(0)}})
        for (const CommandTable::Row& row : rows)
        {
            const auto comesAt = [&](CommandCategories moment) {
                return std::ranges::count(row->Categories, CategoryNames({{moment}}).front()) > 0;
            };
            // A command that may come when the application starts also needs a later occasion, on
            // entering the main screen or the map, or it would be lost if something else took its
            // turn at the start. Rows that do not come at the start pass at once.
            EXPECT_TRUE(!comesAt(ApplicationStarted) || comesAt(EnterMainScreen) || comesAt(EnterMapScreen))
                << row->ToString();
        }
}

}
