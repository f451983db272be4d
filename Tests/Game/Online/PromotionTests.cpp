/*
 * Plays the game through its own screens against local platform services, and checks promoted
 * games, the request for stars, the privacy terms and the consent for advertising. Promoted items
 * reach the game through a cloud setting that is written before a start or restart, while
 * installed games are desktop entries in the test's data folder. What the promotion service
 * announces is gathered as text in one list that lasts as long as the test, so after a restart a
 * test listens again to the new run's service.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Online/Promotion/Screens/CrossPromoRewardPopup.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Consent/GoogleConsentService.h"
#include "Packages/Web/AndroidNativeFunctions.h"
#include "Tests/Game/Economy/RewardsTest.h"

namespace Vardun
{
namespace
{

using Engine::Platform;
using Playing::Service;
using testing::ElementsAre;
using testing::HasSubstr;

struct RecordingBrowser : Engine::DesktopDevice
{
    // The comma stores the address and then yields true, so the caller is told that a page opened
    // while nothing leaves the test.
    bool OpenAddress(const std::string& address) override { return (Opened = address, true); }

    std::string Opened;
};

class PromotionTest : public RewardsTest
{
protected:
    // Desktop entries are looked up in the applications folder under XDG_DATA_HOME, so pointing it
    // at the test's data folder makes Install visible to the game and hides what the real machine
    // has.
    void SetUp() override { setenv("XDG_DATA_HOME", Engine::DataFolder().Root().c_str(), 1); }
    void TearDown() override { unsetenv("XDG_DATA_HOME"); }

    // The items are pasted between the brackets as they are, so the caller supplies the commas
    // between them and none after the last.
    static void Promote(const std::string& items)
    {
        dynamic_cast<Engine::LocalCloud&>(*Platform::Current().Cloud)
            .PutSetting("server_config", R"({"CrossPromoItems":[)" + items + "]}");
    }
    // The entry is empty because its file name alone carries the package.
    static void Install(const std::string& package)
    {
        Engine::DataFolder().Write("applications/" + package + ".desktop", "");
    }
    static IVardunCrossPromoService& Promotion() { return Service<IVardunCrossPromoService>(); }
    // Gives an empty text when no item is active, so that tests can compare without looking at a
    // null pointer.
    static std::string Active()
    {
        const VardunCrossPromoItem* item = Promotion().TryGetActivePromoItem();
        return item ? item->Id() : "";
    }
    static Engine::LocalConsentForm& Consent()
    {
        return dynamic_cast<Engine::LocalConsentForm&>(*Platform::Current().ConsentForm);
    }

    // Writes each event as its kind, item and placement, such as "shown towers OfferPopup". The
    // kind is captured by value because the handlers outlive the call that made them.
    void Listen()
    {
        const auto note = [this](std::string what) {
            return [this, what](const VardunCrossPromoItem& item) {
                Heard.push_back(what + " " + item.Id() + " " + item.PersistentData.Placement);
            };
        };
        Promotion().ImpressionShown.Add(note("shown"));
        Promotion().ImpressionClicked.Add(note("clicked"));
        Promotion().ImpressionClosed.Add(note("closed"));
    }
    void Restart()
    {
        Game.Quit();
        Begin();
    }
    // Leaves the battle screen and comes back, which is the moment an offer or a request for stars
    // may appear. The second that passes gives it time to do so.
    void VisitTheCards()
    {
        Game.Tap("BattleScreen/Navigation/Cards");
        Game.Tap("CardManagmentScreen/Navigation/Battle");
        Game.Pass(1.0);
    }

    // Ends in a comma so that Others can follow it in the same array.
    static constexpr const char* Towers =
        R"({"Id":"towers","Priority":1,"PackageName":"org.example.towers","DurationSec":3600,"MaxImpressions":2,"GemsReward":40},)";
    // The package of the boats would lead out of the applications folder if it were used as a
    // path, so installing the towers must not count as installing the boats. The last item is for
    // payers only and stays inactive for this player.
    static constexpr const char* Others = R"(
        {"Id":"boats","Priority":2,"PackageName":"../org.example.towers","DurationSec":60,"MaxImpressions":9},
        {"Id":"payers","PackageName":"org.example.payers","DurationSec":60,"MaxImpressions":9,"ConditionIsPayer":true})";

    std::vector<std::string> Heard;
};

TEST_F(PromotionTest, AGameIsOfferedSoOftenAndItsInstallationPaysOnce)
{
    Promote(std::string(Towers) + Others);
    Begin();
    Playing::ReachArena(1);
    Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    Listen();
    VisitTheCards();
    EXPECT_THAT(Game.Text("CrossPromoOfferPopup"), testing::AllOf(HasSubstr("+40"), HasSubstr("59m")));
    Game.Back();
    Game.WaitUntilGone("CrossPromoOfferPopup");
    VisitTheCards();
    EXPECT_THAT(Heard, ElementsAre("shown towers OfferPopup", "closed towers OfferPopup")) << "once a start";

    // This start uses up the second of the two impressions that the towers allow. On the third
    // start no popup comes, although the item is still the active one.
    Restart();
    Listen();
    Game.Tap("CrossPromoOfferPopup/Frame/Content/Look");
    Game.WaitUntilGone("CrossPromoOfferPopup");
    EXPECT_EQ(Heard.back(), "clicked towers OfferPopup");

    Restart();
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("CrossPromoOfferPopup"));
    EXPECT_EQ(Active(), "towers");

    // The installation pays 40 gems once. The balance is compared only after a further restart,
    // where a second payment would show as 80 more.
    const int gems = Gems().Value();
    Install("org.example.towers");
    VisitTheCards();
    Collect();
    Restart();
    Game.Pass(1.0);
    EXPECT_EQ(Gems().Value(), gems + 40);
    EXPECT_EQ(Active(), "boats");

    // It closes when its time is up.
    Game.WaitFor("CrossPromoOfferPopup");
    // The boats last 60 seconds, so 61 end them even while their popup is open. Only the item for
    // payers is left then, hence no active one.
    Playing::PassTime(Game, Engine::TimeSpan::FromSeconds(61));
    Game.WaitUntilGone("CrossPromoOfferPopup");
    EXPECT_EQ(Active(), "");

    // One that was no longer promoted begins anew.
    Promote(Others);
    // Each list gets a start of its own: the first lets the game see that the towers are gone, the
    // second brings them back as if new, although they were installed and paid for.
    Restart();
    Promote(std::string(Towers) + Others);
    Restart();
    EXPECT_EQ(Active(), "towers");
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(PromotionTest, OneWithAPictureIsOfferedWhenThatHasCome)
{
    Engine::SetCacheFolder(Engine::DataFolder().Root() + "/Cache");
    // The cache name is taken from the same class that the game uses for remote pictures, so the
    // file planted below is found under it. The address ends in a reserved domain that never
    // resolves, which leaves the cache as the only source.
    const std::string file = Orlamet::RemoteSprite("https://example.invalid/towers.png", 0, 0).CacheName();
    // Two pixels by one with four bytes each make the 8 bytes.
    Engine::CacheFolder().Write(file, Engine::EncodePng({2, 1, std::vector<std::uint8_t>(8, 255)}));
    Promote(R"({"Id":"towers","DurationSec":60,"MaxImpressions":1,"ImageUrl":"https://example.invalid/towers.png"})");
    Begin();
    Playing::ReachArena(1);
    Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    // The first visit only sets the loading going. An offer is held back until its picture is
    // there, and so the popup is expected on the second visit.
    VisitTheCards();
    EXPECT_FALSE(Game.Has("CrossPromoOfferPopup")) << "it has only now been sent for";
    Game.WaitUntil("the picture should come", [] { return Promotion().TryGetActivePromoItem()->Sprite() != nullptr; });
    VisitTheCards();
    EXPECT_TRUE(Game.Has("CrossPromoOfferPopup/Frame/Content/Picture/Remote"));
}

TEST_F(PromotionTest, TheShopShowsItUntilItIsInstalledAndCountsItOnce)
{
    Promote(std::string(Towers) + Others);
    Begin();
    Playing::ReachArena(1);
    Listen();
    // The item is on show during both visits and is announced twice, yet only one impression is
    // counted. The second visit stays in the shop because the tap on Look follows there.
    for (int visit = 0; visit < 2; visit++)
    {
        Game.Tap("BattleScreen/TopBar/Counters/Gold/More");
        Game.WaitFor("ShopScreen");
        EXPECT_THAT(Game.Text("Promoted/Terms/Time"), testing::AnyOf(HasSubstr("1h"), HasSubstr("59m")));
        Game.Pass(3.0);
        if (visit == 0)
            Game.Tap("ShopScreen/Navigation/Battle");
    }
    Game.Find<Engine::ScrollArea>("ShopScreen/List").SetNormalisedPosition({0.0f, 0.0f});
    Game.Step(2);
    Game.Tap("Promoted/Look");
    EXPECT_THAT(Heard, ElementsAre("shown towers ShopScreen", "shown towers ShopScreen", "clicked towers ShopScreen"));
    // Fetched before the installation, because the reward popup below needs this very item and
    // another may be active by then.
    const VardunCrossPromoItem* towers = Promotion().TryGetActivePromoItem();
    EXPECT_EQ(towers->Impressions(), 1);

    Install("org.example.towers");
    Game.WaitUntilGone("Promoted");
    // Taken as a path, this name would lead to the entry just written. It must still count as not
    // installed.
    EXPECT_FALSE(Promotion().IsApplicationInstalled("../applications/org.example.towers"));

    // The popup sends 40 gems flying through the interface message but leaves the balance alone,
    // so claiming does not pay by itself.
    int flown = 0;
    const int gems = Gems().Value();
    Orlamet::Messages::Subscribe(ChannelId::CURRENCY_CHANGE_UI,
                                 [&](const CurrencyChange& change, const glm::vec3&) { flown += change.Value; });
    Screens().Show(CrossPromoRewardPopup::ID, towers);
    Game.Tap("CrossPromoRewardPopup/Frame/Content/Claim");
    Game.WaitUntilGone("CrossPromoRewardPopup");
    EXPECT_EQ(flown, 40);
    EXPECT_EQ(Gems().Value(), gems);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(PromotionTest, TheStoreAsksForStarsAtAMilestoneOnly)
{
    Begin();
    Playing::ReachArena(1);
    auto& rateUs = Service<IVardunRateUsService>();
    auto& review = dynamic_cast<Engine::LocalReviewPrompt&>(*Platform::Current().ReviewPrompt);
    // Sets the number of victories directly, returns to the battle screen and tells whether the
    // review sheet is there. A sheet that has opened stays open for the caller.
    const auto isAskedAt = [&](int battlesWon) {
        Service<IBattleProgressService>().Progress().BattlesWon = battlesWon;
        VisitTheCards();
        return Game.Has("ReviewSheet/View");
    };
    EXPECT_FALSE(isAskedAt(15)) << "he has only just begun";
    // Time runs a hundred times faster only until the cooldown ends, and then goes back to normal
    // for the steps that follow.
    Engine::Time::SetScale(100.0f);
    Game.WaitUntil("the cooldown should end", [&] { return rateUs.CooldownExpired(); });
    Engine::Time::SetScale(1.0f);
    // With the cooldown over, 16 victories still bring no sheet while 15 do, so the number has to
    // be a milestone itself.
    EXPECT_FALSE(isAskedAt(16));
    review.IsFailing = true;
    EXPECT_FALSE(isAskedAt(15));
    review.IsFailing = false;
    // The same milestone is tried again after the failed prompt, which shows that a failure uses
    // up neither the milestone nor the cooldown. It is an assertion because the taps below need
    // the sheet.
    ASSERT_TRUE(isAskedAt(15)) << "a failure does not count";

    Game.Pass(6.0); // he thinks about it
    Game.Tap("Stars/Four");
    Game.Tap("Buttons/Send");
    Game.WaitUntilGone("ReviewSheet/View");
    Game.Step();
    EXPECT_EQ(Engine::LocalReviewPrompt::Stars(), 4);
    EXPECT_FALSE(rateUs.ShouldShow());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(PromotionTest, TheSettingsLeadToThePrivacyTermsAndToTheStoresPage)
{
    const auto device = std::make_shared<RecordingBrowser>();
    // The test keeps its own pointer to the device so that it can read the opened address
    // afterwards.
    Platform::Current().Device = device;
    Begin();
    // Held by reference, so the checks below see each change: closing the popup leaves the consent
    // unset, and only Ok sets it.
    const PlayerSettings& settings = Service<IPlayerSettingsService>().Settings();
    Game.Tap("BattleScreen/TopBar/Settings");
    Game.Tap("Buttons/Privacy");
    Game.Tap("GDPRPopup/Frame/Close");
    EXPECT_FALSE(settings.GDPRAggreed);
    Game.Tap("Buttons/Privacy");
    Game.Tap("GDPRPopup/Frame/Content/Ok");
    EXPECT_TRUE(settings.GDPRAggreed);
    Game.WaitUntilGone("GDPRPopup");
    EXPECT_FALSE(Game.Has("Buttons/Rate"));
    Game.Tap("SettingsPopup/Frame/Close");

    // Content is handed out as const, so the cast changes the very object that the game reads. The
    // settings were closed before and are opened again after, because the button for rating was
    // missing without an address.
    const_cast<RateUsSettings*>(Engine::Content::Load<RateUsSettings>("Settings/Player/RateUs"))->StoreAddress =
        "https://example.org/details";
    Game.Tap("BattleScreen/TopBar/Settings");
    Game.Tap("Buttons/Rate");
    Game.Tap("RateUsPopup/Frame/Content/Buttons/Yes");
    EXPECT_EQ(device->Opened, "https://example.org/details?id=vardun");
    Restart();
    EXPECT_FALSE(Service<IVardunRateUsService>().ShouldShow());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(PromotionTest, TheAdvertisersLearnWhatThePlayerHasAnswered)
{
    // Each answer gets a device of its own and two starts. The second start taps nothing, so it
    // reaches home and has the right consent only if the first answer was kept.
    for (const bool agrees : {true, false})
    {
        Game.UseDevice(agrees ? "Willing" : "Unwilling");
        for (const bool isFirstStart : {true, false})
        {
            Consent().Geography = Engine::ConsentGeography::EEA;
            Platform::Current().Device->AdvertisingId = "personal";
            Game.Start();
            if (isFirstStart)
            {
                // Without an answer the start does not go on to the battle screen, however long it
                // takes.
                Game.Pass(7.0); // he may read for as long as he likes
                EXPECT_FALSE(Game.Has("BattleScreen"));
                Game.Tap(agrees ? "Buttons/Agree" : "Buttons/Refuse");
            }
            Game.ArriveHome();
            EXPECT_EQ(dynamic_cast<Engine::LocalAdNetwork&>(*Platform::Current().Ads).HasConsent, agrees);
            EXPECT_EQ(Orlamet::AndroidNativeFunctions::AndroidAdvertisementId() == "personal", agrees);
            Game.Quit();
        }
    }
    EXPECT_EQ(Game.Errors(), 0);
}

// The form hangs at a different step in each round. In the first its update never answers, and in
// the second the update ends but the loading does not. Either way the service has to give up
// within six seconds and answer false.
TEST_F(PromotionTest, ASilentConsentServiceIsGivenUpAndPretendingIsForDevelopers)
{
    struct Silent : Engine::LocalConsentForm
    {
        Engine::Task<> Update(Engine::ConsentRequest request) override
        {
            Heard = request.Debug.Geography;
            co_await Engine::WaitUntil([this] { return Answers; });
        }
        Engine::Task<bool> LoadIfRequired() override { return Never.Wait(); }

        bool Answers = false;
        // Starts as something other than EEA, so the comparison below tells whether the pretended
        // place was passed on, which only a developer build may do.
        Engine::ConsentGeography Heard = Engine::ConsentGeography::Other;
        Engine::TaskSource<bool> Never;
    };
    const auto form = std::make_shared<Silent>();
    Platform::Current().ConsentForm = form;
    for (const bool isDeveloper : {false, true})
    {
        Platform::Current().Device->IsDeveloperBuild = form->Answers = isDeveloper;
        // Empty until the service has answered, and an empty value is not equal to false, so a
        // service that still hangs fails the check.
        std::optional<bool> answer;
        // The coroutine reads its captures through this lambda, which therefore has to live until
        // the task is done.
        const auto ask = [&]() -> Engine::Task<> {
            Orlamet::GoogleConsentService consent({Engine::ConsentGeography::EEA});
            co_await consent.InitializeAsync();
            answer = co_await consent.TryShowDialogAsync();
        };
        ask().Forget();
        Game.Pass(6.0);
        EXPECT_EQ(answer, false);
        EXPECT_EQ(form->Heard == Engine::ConsentGeography::EEA, isDeveloper);
    }
    // Ends whatever is still waiting for the loading.
    form->Never.Complete(false);
}

}
}
