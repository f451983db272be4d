/*
 * Tests what shop products charge and hand over, and the services around them: card offers, the
 * product export, exchange rates and purchase tiers. The product tests set the player's gold and
 * gems, try to buy, and compare what is owned afterwards. The last three tests need no running
 * game and feed small settings or made-up products straight to the code, with a local web server
 * standing in for the source of the rates.
 */
#include <thread>

#include "Engine/Objects/Frames.h"
#include "Engine/Types/Clone.h"
#include "Engine/Types/Json.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersManager.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Products/RankedShopProducts.h"
#include "Game/Economy/Shop/Store/ExchangeRateSettings.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Economy/Shop/Store/PurchaseTierSettings.h"
#include "Game/Economy/Shop/Store/ShopProductsCSVExporter.h"
#include "Packages/Timers/ITimersManager.h"
#include "Tests/Engine/TestServer.h"
#include "Tests/Game/Economy/RewardsTest.h"

namespace Vardun
{
namespace
{

using Playing::Service;
using ProductTest = RewardsTest;

TEST_F(ProductTest, ThePriceIsTakenOnlyForWhatIsHandedOver)
{
    Begin();
    const auto& purse = *Engine::Content::Load<InGameExchangeProduct>("Settings/Shop/Exchange/GoldPurse");
    const auto emptyChest =
        Engine::CloneAsset(*Engine::Content::Load<InGameChestProduct>("Settings/Shop/Chests/Golden"));
    // The chest is removed from a copy, as the loaded asset is shared with whatever else loads it.
    emptyChest->Chest = nullptr;
    Gold().SetValue(0);
    Gems().SetValue(60);

    EXPECT_FALSE(emptyChest->TryToPurchase());
    // A purse costs 30 gems, so three cost 90 and are too dear for 60. The largest int is there
    // for overflow: multiplied by 30 in 32 bits it wraps round to -30, which would look affordable
    // and even pay the player.
    for (const int count : {3, 0, -1, std::numeric_limits<int>::max()})
        EXPECT_FALSE(purse.TryToPurchaseMany(count)) << count;
    EXPECT_EQ(Gems().Value(), 60);

    EXPECT_TRUE(purse.TryToPurchaseMany(2));
    EXPECT_EQ(Gems().Value(), 0);
    EXPECT_EQ(Gold().Value(), 3000);
}

TEST_F(ProductTest, ABoughtPurseHoldsMoreGoldThanAFreeVideoBringsInAnyArena)
{
    const auto& purse = *Engine::Content::Load<InGameExchangeProduct>("Settings/Shop/Exchange/GoldPurse");
    const auto& video = *Engine::Content::Load<VardunRewardChest>("Settings/Chests/Videos/Gold");
    for (const RankRewardsDefinition& row : video.RankRewards->Definitions)
        EXPECT_GT(purse.Rewards().Rewards.at(0).Value, row.CurrencyRewards.at(0).Max) << row.Rank;
}

TEST_F(ProductTest, RankedOnesGrowWithTheHighestArena)
{
    Begin();
    CurrencyRankedShopProduct exact;
    CardsAndCurrencyRankedShopProduct nearest;
    for (const int rank : {1, 5, 9})
    {
        // Each row gives as much gold as its rank, so the amount received tells which row was
        // chosen.
        exact.RankRewards.push_back({{{{&Gold(), rank}}}, rank});
        nearest.RankRewards.push_back({{{{&Gold(), rank}}}, {}, rank});
    }
    exact.Initialize(*VardunGameContext::Instance());
    nearest.Initialize(*VardunGameContext::Instance());
    // Each entry holds the arena, then the row expected of either product. The second product
    // takes the highest row not above the arena, so arena 7 gives row 5, while the first goes to
    // row 9 there. Naming std::array once lets the other entries be plain braces.
    for (const auto [arena, exactRow, nearestRow] : {std::array{2, 1, 1}, {4, 9, 1}, {5, 5, 5}, {7, 9, 5}, {12, 9, 9}})
    {
        Playing::ReachArena(arena);
        EXPECT_EQ(exact.Rewards().Rewards.at(0).Value, exactRow) << arena;
        EXPECT_EQ(nearest.Rewards().Rewards.at(0).Value, nearestRow) << arena;
    }
}

TEST_F(ProductTest, CardOffersOutliveARestartButNotTheirTime)
{
    // Asks for the service each time, because the test restarts the game and must not hold on to
    // the manager from before.
    const auto offers = []() -> auto& {
        return dynamic_cast<ShopCardOffersManager&>(Service<IShopCardOffersService>());
    };
    const auto saved = [&] { return Engine::Json::Write(*offers().OnSave()); };
    Begin();
    EXPECT_FALSE(offers().TryToInit());
    Playing::ReachArena(3);
    ASSERT_TRUE(offers().TryToInit());

    ShopCardOffer& first = *offers().GetOffers().at(0);
    Belongings expected = Owned();
    Gold().SetValue(first.Cost.Value - 1);
    EXPECT_FALSE(offers().TryToBuy(first, "Test"));
    Gold().SetValue(2 * first.Cost.Value);
    EXPECT_TRUE(offers().TryToBuy(first, "Test"));
    EXPECT_FALSE(offers().TryToBuy(first, "Test"));
    // Twice the cost was there and one purchase was paid, so the cost itself is left. The second
    // attempt therefore failed because the offer was sold, not for lack of gold.
    expected[Gold().Name()] = first.Cost.Value;
    expected[first.Card->Name()] += first.Count;
    EXPECT_EQ(Owned(), expected);

    const std::string before = saved();
    // One frame has to be enough to store the purchase, since Kill follows at once.
    Game.Step();
    Game.Kill();
    Begin();
    EXPECT_EQ(saved(), before);
    EXPECT_EQ(Owned(), expected);

    Playing::PassTime(Game, Engine::TimeSpan::FromHours(8.1));
    Game.Pass(1.1);
    EXPECT_FALSE(offers().GetOffers().at(0)->Purchased);
    EXPECT_GT(offers().GetTimer().TimeRemaining(), Engine::TimeSpan::FromHours(7.9));

    // No such card, no copies, a price that would pay him, copies without end.
    const int known = offers().OnSave()->Offers.at(0).CardId;
    offers().OnLoadSuccessful({{{999, 0, 5, 5}, {known, 0, 0, 5}, {known, 0, 5, -5}, {known, 0, 2147483647, 5}}, 1000});
    EXPECT_EQ(offers().UnlockedSlotCount(), 6);
    ASSERT_EQ(offers().GetOffers().size(), 6u);
    // The bad records cost 5 or less, so a cost above 5 in every slot shows that none of them was
    // kept.
    for (const auto& offer : offers().GetOffers())
        EXPECT_TRUE(offer->Count > 0 && offer->Cost.Value > 5);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST(ProductExportTest, KeepsItsColumnsAndFindsThePriceInItsText)
{
    struct Priced : ShopProduct
    {
        Priced(std::string name, std::string price) : Title(std::move(name)), PriceText(std::move(price)) {}
        std::string ProductName() const override { return Title; }
        std::string PriceString() const override { return PriceText; }

        std::string Title;
        std::string PriceText;
    };
    // Each case holds the name, the price as text and the end of the row. Prices are written in
    // millionths, so 4.99 becomes 4990000; a comma works as a decimal point, and text without a
    // number gives 0. A name with commas or quotes is put in quotes, with its own quotes doubled.
    const std::array<std::string, 3> cases[] = {{"Gems", "$4.99", " en_US; Gems; ,true, 4990000,"},
                                                {"Gems", "1,5 zl", " en_US; Gems; ,true, 1500000,"},
                                                {"Gems", "NaN", " en_US; Gems; ,true, 0,"},
                                                {"A, \"B\"", "3.", "\" en_US; A, \"\"B\"\"; \",true, 3000000,"}};
    for (const auto& [name, price, end] : cases)
    {
        const Priced product(name, price);
        EXPECT_THAT(ShopProductsCSVExporter::CreateCsv({&product}),
                    testing::EndsWith("\n, published, managed_by_android, false," + end + "\n"));
    }
}

TEST(ExchangeRateTest, AsksOnlyAboutCurrenciesAndBelievesOnlyRates)
{
    // Whatever is not in the table is answered with 7, so a request for "usd" or "U&D" that went
    // out and was believed would show as 7 and not as -1.
    Engine::TestServer web([](const std::string& request) {
        const std::map<std::string, std::string> rates{{"USD", "0.93\n"}, {"NIL", "0"}, {"NEG", "-2"}, {"NAN", "nan"}};
        for (const auto& [currency, rate] : rates)
            if (request.starts_with("GET /composer/vendor/exchange.php?base=" + currency + "&target=EUR "))
                return Engine::Page(rate);
        return Engine::Page("7");
    });
    ExchangeRateSettings settings;
    settings.Address = web.Address;
    std::map<std::string, double> answers;
    // The coroutine uses the captures of this lambda after it has been suspended, so ask must
    // outlive the tasks. The currency is passed by value for the same reason.
    const auto ask = [&](std::string currency) -> Engine::Task<> {
        const auto rate = co_await settings.GetEuroRate(currency);
        answers[currency] = rate.value_or(-1).ToDouble();
    };
    const std::map<std::string, double> expected{{"USD", 0.93}, {"NIL", -1}, {"NEG", -1}, {"NAN", -1},
                                                 {"usd", -1},   {"U&D", -1}, {"", -1}};
    for (const auto& [currency, rate] : expected)
        ask(currency).Forget();
    // The short sleep gives the server real time between frames. The limit on frames ends the wait
    // if an answer does not come.
    for (int frame = 0; frame < 20'000 && answers.size() < expected.size(); frame++)
    {
        Engine::Frames::Step(0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(answers, expected);
    EXPECT_EQ(InEuros(1'000'000'000, 1'000'000'000), Engine::Decimal(10'000));
}

TEST(PurchaseTierTest, TheNearestLimitAboveThePointsCounts)
{
    PurchaseTierSettings settings;
    // The limits are out of order on purpose. A limit is exclusive: 499 is below 500 and gives
    // tier 1, while 500 already belongs to the next one up, 1500, with tier 2. From 3000 on, no
    // limit is above and the highest tier stays.
    settings.TierSetup = {{1500, 2}, {500, 1}, {3000, 3}};
    for (const auto [points, tier] : {std::pair{499, 1}, {500, 2}, {2999, 3}, {3000, 3}})
        EXPECT_EQ(settings.GetTier(points), tier) << points;
}

}
}
