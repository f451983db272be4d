/*
 * Follows analytics events from the game through each backend down to the platform, where journals
 * record what arrives. The fixture resets the platform and puts the Firebase and AppsFlyer
 * backends behind one combined backend, so a single Track reaches both. News gives the entries
 * since it was last read, which is why each check lists only what is new. Further tests cover the
 * replaying bridge, the player id, store receipts and the file of lines.
 */
#include <gmock/gmock.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/Store.h"
#include "Engine/Storage/LinesFile.h"
#include "Game/Analytics/AnalyticsService.h"
#include "Game/Analytics/Backends/AppsFlyerBackend.h"
#include "Game/Analytics/Backends/ConsoleLogBackend.h"
#include "Game/Analytics/Backends/FirebaseBackend.h"
#include "Game/Online/Cloud/FirebaseAnalyticsBridge.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Packages/Analytics/AnalyticsProduct.h"
#include "Packages/CrossPromo/AndroidAppDetector.h"
#include "Tests/Game/Analytics/Journal.h"
#include "Tests/Game/ServiceContext.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Vardun;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

namespace
{

class AnalyticsBackends : public testing::Test
{
protected:
    void SetUp() override
    {
        Platform::Reset();
        All.Add(std::make_unique<FirebaseBackend>("me"));
        All.Add(std::make_unique<AppsFlyerBackend>(Settings, "me"));
    }
    void TearDown() override { Platform::Reset(); }

    // One value of each kind, with an empty text, which is not the same as a missing value.
    static Orlamet::AnalyticsParams EveryKind()
    {
        return {{"text", "a b"},           {"none", ""},     {"flag", true},  {"int", 7},
                {"long", std::int64_t{8}}, {"float", 0.25f}, {"double", 1.5}, {"price", Decimal(0.99)}};
    }

    const TestFolder Folder;
    AppsFlyerSettings Settings;
    MultipleAnalyticsBackend All;
    Journal Cloud;
    Journal Attributed{LocalAttribution::File};
};

}

TEST_F(AnalyticsBackends, EachGetsValuesInItsOwnForm)
{
    All.Start();
    All.Track("kinds", EveryKind());
    // The # sets long and double apart in this journal; the other numbers arrive without it. The
    // attribution side leaves out the empty text instead.
    EXPECT_THAT(
        Cloud.News(),
        ElementsAre("session_start", "kinds text=a b none= flag=True int=7 long=#8 float=0.25 double=#1.5 price=0.99"));
    EXPECT_THAT(Attributed.News(),
                ElementsAre("kinds text=a b flag=True int=7 long=8 float=0.25 double=1.5 price=0.99"));

    Orlamet::AnalyticsEvent crowded(All, "crowded");
    for (int number = 1; number <= 30; number++)
        crowded.AddParam(Format("p{0}", number), number);
    // A name that is already taken throws, yet the event stays usable and is tracked below.
    EXPECT_THROW(crowded.AddParam("p3", 0), std::invalid_argument);
    EXPECT_TRUE(crowded.Track());
    // This backend stops after 25 parameters, while the other passes on all 30.
    EXPECT_THAT(Cloud.News(), ElementsAre(EndsWith(" p25=25")));
    EXPECT_THAT(Attributed.News(), ElementsAre(EndsWith(" p30=30")));

    // The name is cut to 24 characters and the value to 36, with the ä kept whole.
    All.SetUserProperty("abcdefghijklmnopqrstuvwäöü", std::string(40, 'x'));
    EXPECT_THAT(Cloud.News(), ElementsAre("user_property abcdefghijklmnopqrstuvwä=" + std::string(36, 'x')));

    ConsoleLogBackend("me", true).Track("braces", {{"a", "{0}"}, {"b", {}}, {"c", 2}});
    const std::string file = "Analytics/" + DataFolder().List("Analytics").back();
    EXPECT_THAT(*DataFolder().ReadText(file), EndsWith(" - ANALYTICS : | braces | - parameters : a={{0}}, b=, c=2\n"));
}

TEST_F(AnalyticsBackends, AMissingValueCostsOnlyItsEvent)
{
    const int errors = Logger::Errors();
    // A missing value is accepted by AddParam and only makes Track fail. Neither backend gets the
    // event, and the one error is logged once, not for each backend.
    EXPECT_FALSE(Orlamet::AnalyticsEvent(All, "lacking").AddParam("a", {}).Track());
    EXPECT_TRUE(Orlamet::AnalyticsEvent(All, "whole").AddParam("a", 1).Track());
    EXPECT_THAT(Cloud.News(), ElementsAre("whole a=1"));
    EXPECT_THAT(Attributed.News(), ElementsAre("whole a=1"));
    EXPECT_EQ(Logger::Errors(), errors + 1);
}

TEST_F(AnalyticsBackends, ATapOnAPromotedGameOpensItsPageWhateverFailsButOnlyASafeOne)
{
    struct Browser final : DesktopDevice
    {
        // Keeps the address instead of opening it and reports success through the comma operator.
        bool OpenAddress(const std::string& address) override { return (Opened.push_back(address), true); }
        std::vector<std::string> Opened;
    };
    const auto browser = std::make_shared<Browser>();
    Platform::Current().Device = browser;
    Settings.StoreAddress = "https://example.org/store/apps/details";
    Settings.CrossPromoCampaignName = "a&b c";
    VardunCrossPromoService promotions(std::make_unique<Orlamet::AndroidAppDetector>());
    ServiceContext context;
    // Registered by address; the context is declared later, so it is gone before the service.
    context.Services.Register(&promotions);
    const VardunCrossPromoItem other({.PackageName = "org.other"});

    // With one receiver failing, the other must still get every entry.
    dynamic_cast<AnalyticsJournal&>(*Platform::Current().EventAnalytics).IsFailing = true;
    All.Init(context);
    All.DeInit();
    // If DeInit left its handlers attached, the impressions below would be recorded twice.
    All.Init(context); // as after a restart
    promotions.ImpressionShown(other);
    promotions.ImpressionClicked(other);
    EXPECT_THAT(Attributed.News(), ElementsAre("launch app=", "promoted_app_seen app=org.other campaign=a&b c",
                                               "promoted_app_clicked app=org.other campaign=a&b c"));

    // Now both receivers fail, and the page must open all the same.
    dynamic_cast<AnalyticsJournal&>(*Platform::Current().Attribution).IsFailing = true;
    promotions.ImpressionClicked(other);
    // The & and = would add a parameter to the address, so no page opens for this name.
    promotions.ImpressionClicked(VardunCrossPromoItem({.PackageName = "org.other&id=evil"}));
    // The referrer is encoded as a whole, so the & in the campaign name stays part of its value.
    const std::string page = Settings.StoreAddress + "?id=org.other&referrer=utm_source%3Da%26b%20c";
    EXPECT_THAT(browser->Opened, ElementsAre(page, page));
}

TEST_F(AnalyticsBackends, TheBridgeReplaysWhatHasWaitedWithNumbersAsNumbers)
{
    FirebaseAnalyticsServiceImpl service(std::make_unique<FirebaseAnalyticsBridge>());
    service.EventCashe = {{"kinds", EveryKind()}, {"bare"}, {"lacking", {{"a", {}}, {"b", 1}}}};
    service.OnFirebaseInitialised();
    // The second call must not replay the waiting events again.
    service.OnFirebaseInitialised();
    FirebaseAnalyticsBridge().LogEvent("flag", "a", true);
    FirebaseAnalyticsBridge().LogEvent("number", "a", 3);
    // Here every number carries the #, unlike with the backend above. Flags are dropped, and an
    // event that holds nothing but a flag is not sent. A missing value costs only its parameter,
    // so b=1 still arrives.
    EXPECT_THAT(Cloud.News(), ElementsAre("kinds text=a b none= int=#7 long=#8 float=#0.25 double=#1.5 price=#0.99",
                                          "bare", "lacking b=#1", "number a=#3"));
}

TEST_F(AnalyticsBackends, WithoutConsentThePlayerGetsARandomIdWhichStays)
{
    // Offered by the device but not to be used; its ten letters could not pass the length check
    // below.
    Platform::Current().Device->AdvertisingId = "advertised";
    const std::string id = AnalyticsService(Settings).ZorvId();
    EXPECT_EQ(id.size(), 36u);
    // Makes the second service find the id in the stored preferences again.
    Preferences::Close();
    EXPECT_EQ(AnalyticsService(Settings).ZorvId(), id);
}

TEST(AnalyticsProduct, ReadsWhatItCanOfAnyReceipt)
{
    using Orlamet::StoreType;
    const auto read = [](std::string receipt) { return Orlamet::AnalyticsProduct({.Receipt = std::move(receipt)}); };
    // Builds the nesting of a receipt: the order is JSON text inside the payload, which is itself
    // written as text inside the outer object.
    const auto signedOrder = [&](const std::string& order) {
        const JsonValue payload =
            JsonValue::Members{{"json", order},
                               {"signature", "signed"},
                               {"skuDetails", R"({"price_amount_micros": 4990000000, "price_currency_code": "EUR"})"}};
        return read(
            Json::Write(JsonValue(JsonValue::Members{{"Store", "googleplay"}, {"Payload", Json::Write(payload)}})));
    };

    const auto product = signedOrder(R"({"purchaseToken": "t", "purchaseTime": 86400500, "purchaseState": 2})");
    ASSERT_TRUE(product.IapReceipt.Details);
    const Orlamet::GoogleReceiptDetail& details = *product.IapReceipt.Details;
    EXPECT_EQ(product.Signature + details.PurchaseToken + details.PriceCurrencyCode, "signedtEUR");
    // Too large for 32 bits, so the price must be read as a 64-bit number.
    EXPECT_EQ(details.PriceAmountMicros, 4'990'000'000);
    // The purchase time is in milliseconds: 86400500 becomes 86400.5 seconds.
    EXPECT_EQ(details.OrderDate, DateTime::FromUnixSeconds(86400.5));
    EXPECT_EQ(details.PurchaseState, Orlamet::PurchaseState::Refunded);
    // Neither a time far out of range nor an unknown state may throw.
    EXPECT_EQ(
        signedOrder(R"({"purchaseTime": 9000000000000000000, "purchaseState": 7})").IapReceipt.Details->PurchaseState,
        Orlamet::PurchaseState::NotAvaliable);
    EXPECT_EQ(read(R"({"Store": "AppleAppStore"})").Json, R"({"Store": "AppleAppStore"})");

    // Empty, broken or wrongly typed receipts give an unspecified store and no JSON. The long row
    // of brackets would exhaust the stack of a parser that recursed without a limit.
    for (const std::string& odd : {std::string(), std::string("{"), std::string("[1]"), std::string(R"({"Store": 1})"),
                                   std::string(R"({"Store": "1"})"), std::string(100'000, '[')})
    {
        EXPECT_EQ(read(odd).IapReceipt.StoreType, StoreType::NotSpecified) << odd.substr(0, 20);
        EXPECT_THAT(read(odd).Json, IsEmpty());
    }
}

TEST(LinesFile, KeepsTheNewestLinesWithinItsSize)
{
    const TestFolder folder;
    // With a limit of 11 bytes, "one" and "two" take 8 with their line ends, and "three" would
    // make 14, so they move to the old file. "three" and "four" fill exactly 11 and stay together
    // until "five" pushes them out, replacing the older pair. A new object for each line means
    // that the size has to come from the disk.
    for (const char* line : {"one", "two", "three", "four", "five", "six"})
        EXPECT_TRUE(LinesFile("Some/Lines.txt", 11).Append(line));
    EXPECT_EQ(DataFolder().ReadText("Some/Lines.txt.old"), "three\nfour\n");
    EXPECT_EQ(DataFolder().ReadText("Some/Lines.txt"), "five\nsix\n");
    // The parent is a file, so no folder can be made there; the failure is returned, not thrown.
    EXPECT_FALSE(LinesFile("Some/Lines.txt/Below.txt").Append("seven"));
}
