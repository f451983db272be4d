/*
 * Plays signing in, signing out and changing devices through the settings popup, and checks whose
 * game survives on the device and on the server. Before a link the game saves under DeviceId,
 * afterwards under the MD5 of the account's name, and DataId tells which of the two holds now.
 * Conflicts are made by writing a node straight into the cloud while the game runs or is closed.
 * Much depends on order: a cloud's delay or mood has to be set before the tap or resume that
 * should meet it.
 */
#include <filesystem>

#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/UI/Control.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseService.h"
#include "Game/Online/Cloud/SignInMessages.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Online/SavedGameTest.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using testing::HasSubstr;

namespace
{

constexpr const char* AccountButton = "SettingsPopup/Frame/Content/Facebook/Button";

class SignInTest : public SavedGameTest
{
protected:
    // Listens last, so messages sent while the game starts stay out of Heard.
    void BeginOn(const std::string& device, int progress)
    {
        Game.UseDevice(device);
        Begin();
        Reach(progress);
        Listen();
    }
    void Listen()
    {
        Orlamet::Messages::Subscribe(ChannelId::SIGN_IN_SERVICE, [this](const SignInServiceInfo& info) {
            m_Heard += info.Service() + "-" + info.Action() + " ";
        });
        Orlamet::Messages::Subscribe(ChannelId::ZORV_ID_CHANGED, [this](const ZorvIdChangeInfo& info) {
            m_Heard += "id-of-" + info.Origin() + " ";
        });
    }
    // Empties the record as it reads it, so each check sees what has come since the one before.
    std::string Heard() { return std::exchange(m_Heard, {}); }

    void TapAccount()
    {
        Screens().Show(SettingsPopup::ID);
        Game.WaitFor("SettingsPopup");
        Game.Tap(AccountButton);
    }
    void AwaitButton(const std::string& text)
    {
        // The text alone is not enough: the button is locked while a sign-in runs, and a tap would
        // be lost on it.
        Game.WaitUntil("the button should say " + text, [&] {
            return Game.Text(AccountButton) == text && Game.Find<Engine::Control>(AccountButton).IsUsable();
        });
    }
    void Choose(const std::string& game)
    {
        Game.WaitFor("ProfilePopup");
        EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
        Game.Tap("ProfilePopup/Frame/Content/Games/" + game + "/Choose");
    }
    void AwaitRestart()
    {
        // The loading screen has to be seen first, or the home screen from before the restart
        // could pass for the new one.
        Game.WaitFor("LoadingScreen");
        Game.ArriveHome();
    }
    /// Which runs now.
    void CarryTheDesksGameToTheLaptop()
    {
        // Leaves both devices linked to one account with 1000 in it. The laptop's own 500 gives
        // way, because the account's game is chosen there.
        BeginOn("Desk", 1000);
        TapAccount();
        AwaitButton("Sign out");
        Game.Quit();
        BeginOn("Laptop", 500);
        TapAccount();
        Choose("Account");
        AwaitRestart();
    }
    void PlayElsewhere(const std::string& dataId, int counter, int gold)
    {
        // "c" is the counter and "d" holds the packed records. There is gold among them but no
        // goods, so a test that loads such a node has to check Gold and not Progress.
        Cloud().Put(dataId, R"({"c": )" + std::to_string(counter) + R"(, "d": ")" +
                                UserData::Pack({{"Currency_Gold", std::to_string(gold)}}) + "\"}");
    }
    void BeginWithAnArmy()
    {
        Begin();
        Playing::ReachArena(1);
        Playing::GiveUnits(1, 120);
    }
    void EnterBattle()
    {
        Game.WaitUntilGone("SettingsPopup");
        Game.Tap("Breath/Fight");
        Game.WaitFor("CombatScreen/Leave");
    }
    void LeaveBattle()
    {
        Game.Tap("CombatScreen/Leave");
        Game.WaitFor("GenericVardunPopup");
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
        Game.WaitFor("CombatFinishedPopup");
        // The result of the battle still counts as something open: the question has to wait for
        // the Back below.
        Game.Pass(2.0);
        EXPECT_FALSE(Game.Has("ProfilePopup"));
        Game.Back();
    }
    static Engine::LocalSignIn& Network()
    {
        return dynamic_cast<Engine::LocalSignIn&>(Engine::Platform::Current().SignInWith("facebook"));
    }

    // Names the account's node on the server. A test that changes Network().Account signs in to
    // another node than this one.
    const std::string AccountId = DeviceProfile::GetMd5("facebook-player");

private:
    std::string m_Heard;
};

}

// Three devices meet in one account. The desk's 1000 founds it, the laptop gives up 2000 for it,
// the phone puts 3000 in its place, and the desk finds those 3000 when it comes back.
TEST_F(SignInTest, CarriesAProfileFromDeviceToDevice)
{
    BeginOn("Desk", 1000);
    const std::string player = Get<IAnalyticsService>().ZorvId();
    const std::string desk = DeviceProfile::DataId();
    TapAccount();
    AwaitButton("Sign out");
    EXPECT_EQ(Heard(), "facebook-login ");
    EXPECT_EQ(GoldIn(AccountId), "1000");
    // The device's own node remembers the account, which is how a later installation can be
    // offered it.
    EXPECT_EQ(UserData::Parse(Node(desk))->PreviouslySignInProfileId, AccountId);
    Game.Quit();

    BeginOn("Laptop", 2000);
    TapAccount();
    Choose("Account");
    AwaitRestart();
    // The player's id changes along with the game he loads. On the phone, where he keeps his own
    // game, there is the login and no change of id.
    EXPECT_EQ(Heard(), "facebook-login id-of-facebook ");
    EXPECT_EQ(Progress(), 1000);
    EXPECT_EQ(Get<IAnalyticsService>().ZorvId(), player);
    // The game that lost is kept as a file: the local preferences here, the cloud's node on the
    // phone.
    EXPECT_EQ(FilesNamed("Preferences.replaced-"), 1);
    Game.Quit();

    BeginOn("Phone", 3000);
    TapAccount();
    Choose("Device");
    AwaitButton("Sign out");
    EXPECT_EQ(Heard(), "facebook-login ");
    EXPECT_EQ(Progress(), 3000);
    EXPECT_EQ(GoldIn(AccountId), "3000");
    EXPECT_EQ(FilesNamed("Cloud.replaced-"), 1);
    Game.Quit();

    Game.UseDevice("Desk");
    Begin();
    EXPECT_EQ(Progress(), 3000);
    Listen();
    TapAccount();
    AwaitButton("Sign in");
    EXPECT_EQ(Heard(), "facebook-logout ");
    Reach(4000);
    Game.Quit();
    // Signed out, the desk saves to its own node again, so 4000 goes there and the account keeps
    // the phone's 3000.
    EXPECT_EQ(GoldIn(desk), "4000");
    EXPECT_EQ(GoldIn(AccountId), "3000");
    EXPECT_EQ(Game.Errors(), 0);
}

// Closing the question counts as no answer: the sign-in is taken back, and both games stay as they
// were.
TEST_F(SignInTest, ClosingTheQuestionWhichGameToPlayChangesNeither)
{
    Begin();
    Reach(1000);
    GameInfo climbed;
    climbed.ArenaRank = 13; // beyond the last arena
    const std::string account =
        R"({"c": 9, "gi": ")" + climbed.ToText() + R"(", "d": ")" + UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}";
    Cloud().Put(AccountId, account);
    TapAccount();
    Game.WaitFor("ProfilePopup");
    // Rank 13 is shown as arena 12, since the text names no arena beyond the last.
    EXPECT_THAT(Game.Text("Games/Account/Info"), testing::StartsWith("Arena 12\n"));
    Game.Pass(0.5);
    Game.Back();
    AwaitButton("Sign in");
    Game.Quit();

    // Compares the whole node and not just its gold, so a changed counter would be noticed as
    // well.
    EXPECT_EQ(Node(AccountId), account);
    Begin();
    EXPECT_EQ(Progress(), 1000);
    EXPECT_EQ(DeviceProfile::DataId(), DeviceProfile::DeviceId());
    EXPECT_FALSE(Network().IsSignedIn());
    EXPECT_EQ(Game.Errors(), 0);
}

// While the question is open, the account's counter climbs from 100 to 5000. The answer "Device"
// has to hold against the newer node too.
TEST_F(SignInTest, TheGameThatHeKeepsStaysThoughTheAccountWasPlayedOnMeanwhile)
{
    Begin();
    Reach(1000);
    PlayElsewhere(AccountId, 100, 7000);
    TapAccount();
    Game.WaitFor("ProfilePopup");
    PlayElsewhere(AccountId, 5000, 7000);
    const std::string latest = Node(AccountId);
    Choose("Device");
    AwaitButton("Sign out");
    EXPECT_EQ(GoldIn(AccountId), "1000");
    Game.Quit();
    Begin();
    EXPECT_EQ(Progress(), 1000);
    const std::vector<std::string> files = Engine::DataFolder().List("");
    // The copy kept has to be the node as it was when it was replaced, with counter 5000, and not
    // the one the question was asked about.
    EXPECT_TRUE(std::ranges::any_of(files, [&](const std::string& file) {
        return file.starts_with("Cloud.replaced-") && Engine::DataFolder().ReadText(file) == latest;
    }));
}

// Gems bought before signing in follow him into the first account he loads: 7 there and 550 bought
// make 557. The second account has to stay at its own 7, or one payment would count twice.
TEST_F(SignInTest, WhatHeHasPaidForGoesToHisAccountAndToNoOther)
{
    const auto gems = [] { return SettingsManager::CurrencySettings().Gems->Value(); };
    const auto chooseAccount = [&](const std::string& name) {
        Network().Account = name;
        Cloud().Put(DeviceProfile::GetMd5(name),
                    R"({"c": 9, "d": ")" + UserData::Pack({{"Currency_Gems", "7"}, {"Purchase_Transactions", "{}"}}) +
                        "\"}");
        TapAccount();
        Choose("Account");
        AwaitRestart();
        Game.Pass(0.5);
    };
    Begin();
    // Without a sheet the purchase goes through with nothing for the test to tap.
    dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store).Sheet = nullptr;
    Get<IPurchaser>().BuyProductID("gems_550");
    Game.Pass(0.5);
    chooseAccount("his");
    EXPECT_EQ(gems(), 7 + 550);
    TapAccount();
    AwaitButton("Sign in");
    Game.Back();
    chooseAccount("his sister's");
    EXPECT_EQ(gems(), 7);
}

// The upload starts while the account is linked, and the sign-out starts before it has ended. The
// 2000 must reach the device's node and leave the account at 1000.
TEST_F(SignInTest, AnUploadThatSigningOutOvertakesIsNotSent)
{
    BeginOn("Desk", 1000);
    TapAccount();
    AwaitButton("Sign out");
    Reach(2000);
    auto& store = dynamic_cast<FirebaseService&>(Get<IFirebaseDBService>());
    const Engine::Task<bool> upload = store.WriteToServerAsync(true);
    const Engine::Task<> signOut = store.UnLinkFromSignInService();
    // The nodes can be compared once both tasks have ended; before that a late write could still
    // change them.
    Game.WaitUntil("both should end", [&] { return upload.IsDone() && signOut.IsDone(); });
    EXPECT_EQ(GoldIn(AccountId), "1000");
    EXPECT_EQ(GoldIn(DeviceProfile::DataId()), "2000");
    EXPECT_EQ(Game.Errors(), 0);
}

// The account's node gets 2000 after the link, while the device's own node stays at 1000. A wiped
// installation therefore starts with 1000 and reaches 2000 by signing in.
TEST_F(SignInTest, ANewInstallationIsOfferedItsAccountAndAResumeFindsWhatIsNewer)
{
    Engine::Platform::Current().Device->HardwareId = "machine";
    Begin();
    Reach(1000);
    TapAccount();
    AwaitButton("Sign out");
    Reach(2000);
    Game.Quit();
    std::filesystem::remove_all(Engine::DataFolder().Root());
    // The same hardware id as before the wipe lets the new installation find the old device's
    // node, although its files are gone.
    Engine::Platform::Current().Device->HardwareId = "machine";

    Begin();
    Game.WaitFor("SignInInfoPopup");
    EXPECT_EQ(Progress(), 1000) << "the device's own node is as old as the link";
    // Without an account the sign-in comes to nothing, as when he cancels it. The popup has to
    // stay and its button has to work again.
    Network().Account.clear();
    Game.Tap("SignInInfoPopup/Frame/Content/Games/Account/Choose");
    Game.Pass(1.0);
    Network().Account = "facebook-player"; // he had thought better of it
    Game.Tap("SignInInfoPopup/Frame/Content/Games/Account/Choose");
    EXPECT_FALSE(Game.Find<Engine::Control>("SignInInfoPopup/Frame/Content/Games/Account/Choose").IsUsable());
    Choose("Account");
    AwaitRestart();
    EXPECT_EQ(Progress(), 2000);
    EXPECT_FALSE(Game.Has("SignInInfoPopup"));

    // Coming back from a pause makes the game look for a newer node. The first time there is none
    // and nothing may appear; the second time counter 99 brings the message and the restart.
    const auto resume = [this] {
        Engine::Frames::Pause(true);
        Engine::Frames::Pause(false);
        Game.Pass(1.0);
    };
    resume();
    EXPECT_FALSE(Game.Has("GenericVardunPopup"));
    Cloud().Put(AccountId, R"({"c": 99, "gi": ")" + UserData::Parse(Node(AccountId))->Info + R"(", "d": ")" +
                               UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}");
    resume();
    EXPECT_THAT(CloseMessage(), HasSubstr("New Facebook account data detected"));
    AwaitRestart();
    EXPECT_EQ(Gold(), 7000);
    EXPECT_EQ(Game.Errors(), 0);
}

// The laptop goes on to 2000 while the desk, offline, goes on to 3000. Neither may replace the
// other until he answers, not even after he closes the question, resumes or quits.
TEST_F(SignInTest, OnlyThePlayerChoosesBetweenTwoGamesThatHaveBothGoneOn)
{
    CarryTheDesksGameToTheLaptop();
    Reach(2000);
    Game.Quit();

    Game.UseDevice("Desk");
    BeginOffline();
    Game.ArriveHome();
    Game.Tap("BattleScreen/TopBar/Settings");
    Reach(3000);
    Game.Quit();
    Begin();
    Game.WaitFor("ProfilePopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("ProfilePopup");
    Engine::Frames::Pause(true); // he minimises the window
    Engine::Frames::Pause(false);
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("GenericVardunPopup"));
    EXPECT_EQ(Progress(), 3000);
    Game.Quit();
    // The desk has quit with 3000 and no answer given, so its game must not have gone up.
    EXPECT_EQ(GoldIn(AccountId), "2000");

    Begin();
    EXPECT_EQ(Progress(), 3000);
    Choose("Account");
    Game.WaitFor("LoadingScreen");
    // The cloud fails just after the choice. The chosen game has to be on the device by then, or
    // this start could not show 2000.
    Cloud().Mood = Engine::CloudMood::Fails;
    Game.ArriveHome();
    EXPECT_EQ(Progress(), 2000);
    Reach(2500);
    Cloud().Mood = Engine::CloudMood::Answers;
    Game.Quit();
    Begin();
    Game.Pass(1.0);
    // What he played offline after choosing follows from the account's game, so 2500 is no second
    // conflict.
    EXPECT_FALSE(Game.Has("ProfilePopup")) << "he has chosen";
    EXPECT_EQ(Progress(), 2500);
}

// Starting and quitting on the laptop without Reach is not play. The desk's 2000, made offline,
// therefore goes up without a question.
TEST_F(SignInTest, ADeviceThatWasOnlyLookedAtAsksTheOthersNothing)
{
    CarryTheDesksGameToTheLaptop();
    Game.Quit();

    Game.UseDevice("Desk");
    BeginOffline();
    Reach(2000);
    Game.Quit();
    Game.UseDevice("Laptop");
    Begin();
    Game.ArriveHome();
    Game.Quit();

    Game.UseDevice("Desk");
    Begin();
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("ProfilePopup"));
    EXPECT_EQ(Progress(), 2000);
    Game.Quit();
    EXPECT_EQ(GoldIn(AccountId), "2000");
}

// A fresh start on the desk meets an account that the laptop has played on since. The old game may
// be offered but not loaded by itself.
TEST_F(SignInTest, WhoStartsOverGetsNoOldGameBackUnasked)
{
    CarryTheDesksGameToTheLaptop();
    Game.Quit();

    Game.UseDevice("Desk");
    Begin();
    Get<IPlayerSettingsService>().ClearPlayerProfile();
    AwaitRestart();
    const int fresh = Gold();
    // Killed and not quit, so the desk gets no orderly end at which to send its fresh game.
    Game.Kill();
    Game.UseDevice("Laptop");
    Begin();
    Reach(2000);
    Game.Quit();
    EXPECT_EQ(GoldIn(AccountId), "2000");

    Game.UseDevice("Desk");
    Begin();
    Game.WaitFor("ProfilePopup");
    // Compared while the question is still open: nothing has been loaded behind it.
    EXPECT_EQ(Gold(), fresh);
}

// The clock falls back to 1970 between two runs. The session's end sent to the server still has to
// carry today's date, or the game would look decades old in the question.
TEST_F(SignInTest, ADeviceThatHasLostTheTimeStillTellsWhenHeLastPlayed)
{
    Begin();
    const Engine::DateTime today = Engine::DateTime::Now().Date();
    Game.Quit();
    Game.SetClock(Engine::DateTime(1970, 1, 1));
    Begin();
    Reach(1000);
    Game.Quit();
    const GameInfo told(UserData::Parse(Node(DeviceProfile::DataId()))->Info);
    EXPECT_EQ(told.LastSessionEnded.Value().Date(), today);
}

// The new installation starts offline and plays to 500 before the cloud answers. First comes the
// question about the device's own node, and after the restart the offer to sign in.
TEST_F(SignInTest, ANewInstallationIsOfferedItsAccountAlsoWhenTheCloudComesLate)
{
    Engine::Platform::Current().Device->HardwareId = "machine";
    Begin();
    Reach(1000);
    TapAccount();
    AwaitButton("Sign out");
    Game.Quit();
    std::filesystem::remove_all(Engine::DataFolder().Root());
    Engine::Platform::Current().Device->HardwareId = "machine";

    BeginOffline();
    Reach(500);
    Cloud().Mood = Engine::CloudMood::Answers;
    Game.WaitFor("ProfilePopup");
    // Here "Account" stands for the game on the server, which is the old device's node, since
    // nobody has signed in on this installation yet.
    Choose("Account");
    AwaitRestart();
    EXPECT_EQ(Progress(), 1000);
    Game.WaitFor("SignInInfoPopup");
}

// Two failures end alike: a node that cannot be fetched, and one that arrives but cannot be
// unpacked. Both times the sign-in is undone and the node stays exactly as it was, since writing
// over it could destroy a game nobody has seen.
TEST_F(SignInTest, AnAccountThatCannotBeReadIsNeverWrittenOver)
{
    /// Signs in and links, but reads no account.
    class HalfACloud : public Engine::LocalCloud
    {
    public:
        // Refuses one node and passes the others on, so the sign-in gets as far as reading the
        // account.
        Engine::Task<std::optional<std::string>> Read(std::string path) override
        {
            if (path == Refused)
                co_return std::nullopt;
            co_return co_await LocalCloud::Read(path);
        }
        std::string Refused;
    };
    const auto cloud = std::make_shared<HalfACloud>();
    // Put in place before Begin, so the game starts with this cloud.
    Engine::Platform::Current().Cloud = cloud;
    Begin();
    Reach(1000);
    const std::string sound = R"({"c": 9, "d": ")" + UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}";
    const std::string damaged = R"({"c": 9, "d": "1;torn"})";
    for (const std::string& node : {sound, damaged})
    {
        cloud->Put(AccountId, node);
        cloud->Refused = node == sound ? AccountId : "";
        TapAccount();
        Game.WaitFor("GenericVardunPopup");
        EXPECT_THAT(CloseMessage(), HasSubstr(node == sound ? "cannot be reached" : "cannot be read"));
        AwaitButton("Sign in");
        EXPECT_FALSE(Network().IsSignedIn());
        EXPECT_EQ(DeviceProfile::DataId(), DeviceProfile::DeviceId());
        EXPECT_EQ(Node(AccountId), node);
        EXPECT_EQ(Progress(), 1000);
    }
}

// The sign-in takes 3.5 seconds. A tap after 2 finds the button locked, and a hasty tap just after
// it has turned to "Sign out" must not sign him out again.
TEST_F(SignInTest, TwoTapsOnASlowNetworkSignHimInOnce)
{
    Begin();
    Reach(1000);
    Network().Delay = 3.5f;
    TapAccount();
    Game.Pass(2.0);
    EXPECT_FALSE(Game.Find<Engine::Control>(AccountButton).IsUsable());
    Game.Tap(AccountButton);
    AwaitButton("Sign out");
    Game.TapInHaste(AccountButton); // it said "Sign in" when he made up his mind
    Game.Pass(0.5);
    EXPECT_EQ(DeviceProfile::DataId(), AccountId);
    // Logs in a second time past the button, as a late answer might. The account is already his,
    // so linking it again must raise no question.
    const auto link = [](ISignInService& service, bool, const std::string& token) {
        Get<IFirebaseDBService>().LinkWithSignInService(service, token).Forget();
    };
    Get<IFacebookService>().Login(link).Forget();
    Game.Pass(8.0);
    EXPECT_FALSE(Game.Has("ProfilePopup")) << "it is his own game";
    AwaitButton("Sign out");
    EXPECT_EQ(DeviceProfile::DataId(), AccountId);

    TapAccount();
    AwaitButton("Sign in");
    Network().Account.clear();
    Game.Tap(AccountButton);
    Game.Pass(4.0);
    AwaitButton("Sign in");
}

// The node is read after about a second, when the popup from StartOver is already open. The
// question waits for that one and then for the purchase sheet.
TEST_F(SignInTest, TheQuestionWhichGameToPlayWaitsForWhatIsOpen)
{
    Begin();
    Reach(1000);
    PlayElsewhere(AccountId, 9, 7000);
    Cloud().Delay = 1.0f;
    TapAccount();
    Game.Tap("SettingsPopup/Frame/Content/Buttons/StartOver");
    Game.Pass(4.0);
    EXPECT_FALSE(Game.Has("ProfilePopup"));
    // The sheet opens before the first popup closes, which leaves no gap for the question to slip
    // into.
    Get<IPurchaser>().BuyProductID("gems_550");
    Game.WaitFor("PurchaseSheet/View");
    Screens().Close(GenericVardunPopup::ID);
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("ProfilePopup"));
    Game.Back();
    Game.WaitFor("ProfilePopup");
}

// Tapping a price while the conflict is unsettled brings the question back. Three taps before the
// choice and three during the slow write have to end in one question each time, not in a queue of
// them.
TEST_F(SignInTest, TheQuestionWhichGameToPlayComesOnceHoweverManyPricesHeTaps)
{
    const auto tapPrices = [] {
        for (const char* product : {"gems_100", "gems_550", "gems_100"})
            Get<IPurchaser>().BuyProductID(product);
    };
    Begin();
    Reach(1000);
    PlayElsewhere(DeviceProfile::DataId(), 100, 7000);
    dynamic_cast<FirebaseService&>(Get<IFirebaseDBService>()).WriteToServerAsync(true).Forget();
    Game.WaitFor("ProfilePopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("ProfilePopup");

    tapPrices();
    // The silent cloud keeps the chosen write waiting. Until it gives up, further taps must not
    // ask again; then comes the message, and after it the question once more.
    Cloud().Mood = Engine::CloudMood::Silent;
    Choose("Device");
    Game.WaitUntilGone("ProfilePopup");
    tapPrices();
    Game.Pass(10.0);
    EXPECT_FALSE(Game.Has("ProfilePopup"));
    EXPECT_THAT(CloseMessage(), HasSubstr("cannot be reached"));
    Game.WaitFor("ProfilePopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("ProfilePopup");
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("ProfilePopup"));
}

// The cloud is slow when the sign-out begins and quick again for the sign-in after it. The old
// sign-out may end late, but it must not cut the new link, or the 2000 would miss the account.
TEST_F(SignInTest, ASlowSignOutDoesNotEndTheNextSignIn)
{
    Begin();
    TapAccount();
    AwaitButton("Sign out");
    Cloud().Delay = 15.0f;
    Game.Tap(AccountButton);
    Game.Pass(0.5);
    Cloud().Delay = 0.0f;
    AwaitButton("Sign in");
    Game.Tap(AccountButton);
    Choose("Device");
    AwaitButton("Sign out");
    Game.Pass(10.0);
    Reach(2000);
    Game.Quit();
    EXPECT_EQ(GoldIn(AccountId), "2000");
}

TEST_F(SignInTest, WhoHasJustSignedInIsNotAskedTo)
{
    Begin();
    Reach(1000);
    Cloud().Delay = 1.0f;
    TapAccount();
    // Catches the moment when the account is noted as the previous one but the link is not yet
    // complete. Home must not take this for an old account to be offered.
    Game.WaitUntil("he should be on his way in",
                   [] { return Get<IFirebaseDBService>().GetPreviousProfileInfo().has_value(); });
    Game.Back();
    Game.Pass(3.0);
    EXPECT_FALSE(Game.Has("SignInInfoPopup"));
    Game.WaitUntil("he should be signed in", [&] { return DeviceProfile::DataId() == AccountId; });
}

// The answer arrives during the battle, whether it leads to the question or to an error message.
// Each is held back until the battle and its result are closed.
TEST_F(SignInTest, NothingComesOverABattleWhenTheCloudIsSlow)
{
    BeginWithAnArmy();
    const std::pair<std::string, const char*> answers[] = {
        {R"({"c": 9, "d": ")" + UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}", "ProfilePopup"},
        {R"({"c": 9, "d": "1;torn"})", "GenericVardunPopup"}};
    for (const auto& [node, popup] : answers)
    {
        Cloud().Put(AccountId, node);
        Cloud().Delay = 3.5f;
        TapAccount();
        Game.Back();
        EnterBattle();
        Game.Pass(8.0);
        EXPECT_FALSE(Game.Has(popup));
        LeaveBattle();
        Game.WaitFor(popup);
        Game.Pass(2.0);
        Game.Back();
        Game.WaitUntilGone(popup);
        // Lets what is left of the first round run out, so it cannot disturb the second.
        Cloud().Delay = 0.0f;
        Game.Pass(8.0);
    }
}

// On a resume, 2000 played here against a node with counter 500 is a conflict and leads to the
// question. The second half repeats the resume in battle, where nothing may appear.
TEST_F(SignInTest, AResumeAsksWhoHasGoneOnAndEndsNoBattle)
{
    BeginWithAnArmy();
    TapAccount();
    AwaitButton("Sign out");
    Game.Back();
    Game.WaitUntilGone("SettingsPopup");
    const auto resume = [this] {
        Engine::Frames::Pause(true);
        Engine::Frames::Pause(false);
        Game.Pass(2.0);
    };
    PlayElsewhere(AccountId, 500, 7000);
    Reach(2000);
    resume();
    Choose("Device");
    Game.Pass(1.0);

    EnterBattle();
    auto& store = dynamic_cast<FirebaseService&>(Get<IFirebaseDBService>());
    const Engine::Task<bool> upload = store.WriteToServerAsync(true);
    // With everything sent, a newer node would bring a message and a restart on an ordinary
    // resume. That is the restart which must not end this battle.
    Game.WaitUntil("all that he did should be sent", [&] { return upload.IsDone(); });
    PlayElsewhere(AccountId, 1000, 8000);
    resume();
    EXPECT_FALSE(Game.Has("GenericVardunPopup"));
    LeaveBattle();
    Game.WaitFor("ProfilePopup");
}

TEST_F(SignInTest, WhoLoadsTheOtherGameSeesItComing)
{
    // Back must not close the notice that the game is on its way, and other input stays blocked
    // until the load ends or gives up.
    const auto load = [this](Engine::CloudMood mood) {
        Game.WaitFor("ProfilePopup");
        Cloud().Delay = 3.5f;
        Cloud().Mood = mood;
        Choose("Account");
        Game.WaitFor("GenericVardunPopup");
        Game.Pass(1.0);
        Game.Back();
        Game.Pass(1.0);
        EXPECT_THAT(Game.Text("GenericVardunPopup"), HasSubstr("on its way"));
        EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
        EXPECT_TRUE(Engine::InputBlock::IsOn());
    };
    const auto answerAtOnce = [] {
        Cloud().Delay = 0.0f;
        Cloud().Mood = Engine::CloudMood::Answers;
    };
    Begin();
    Reach(1000);
    PlayElsewhere(AccountId, 100, 7000);
    TapAccount();
    load(Engine::CloudMood::Silent);
    // A cloud that stays silent must not block the input for good. After the message he is signed
    // out again and still has his 1000.
    Game.WaitUntil("it should give up", [] { return !Engine::InputBlock::IsOn(); }, 1200);
    EXPECT_THAT(CloseMessage(), HasSubstr("cannot be reached"));
    answerAtOnce();
    AwaitButton("Sign in");
    EXPECT_EQ(Progress(), 1000);

    Game.Tap(AccountButton);
    load(Engine::CloudMood::Answers);
    AwaitRestart();
    EXPECT_EQ(Gold(), 7000);

    answerAtOnce();
    Reach(7500);
    PlayElsewhere(AccountId, 5000, 8000);
    // This time he is already signed in, and the conflict is found by a write instead of a
    // sign-in. The same notice has to appear.
    dynamic_cast<FirebaseService&>(Get<IFirebaseDBService>()).WriteToServerAsync(true).Forget();
    load(Engine::CloudMood::Answers);
    AwaitRestart();
    EXPECT_EQ(Gold(), 8000);
    // Shows that the input block did not outlive the restart.
    Game.Tap("BattleScreen/TopBar/Settings");
    Game.WaitFor("SettingsPopup");
}
