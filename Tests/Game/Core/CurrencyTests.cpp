/*
 * Checks the arithmetic of currencies and that their values survive a restart. Amounts stop at the
 * largest int, a price in several currencies is paid completely or not at all, and a refusal is
 * reported with its source and the amount that was asked for.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Tests/Driver/Driver.h"

using namespace Vardun;

TEST(Currencies, NeverWrapAndPayOnlyWhatIsThere)
{
    constexpr int Most = std::numeric_limits<int>::max();
    GameCurrency gold;
    GameCurrency wood;
    std::vector<std::string> refused;
    gold.OnInsuficientCurency.Add([&](const GameCurrency&, const InsuficcientCurencyArgs& args) {
        refused.push_back(args.Source + std::to_string(args.Transaction.Value));
    });
    gold.Add(Most - 1);
    // Four more than fits: the value stays at the maximum instead of turning negative.
    gold.Add(5);
    EXPECT_EQ(gold.Value(), Most);

    gold.SetValue(100);
    wood.SetValue(3);
    EXPECT_FALSE(gold.TryToSpend(101, "Chest"));
    EXPECT_FALSE(gold.TryToSpend(-1));
    using Price = std::vector<CurrencyChange>;
    // Gold would suffice but wood is one short, so neither is taken and gold reports nothing.
    EXPECT_FALSE(TryToPay(Price{{&gold, 10}, {&wood, 4}}));
    // Each half is affordable alone. The parts in one currency are added up first, so 120 is
    // refused, and reported once.
    EXPECT_FALSE(TryToPay(Price{{&gold, 60}, {&gold, 60}}, "Twice"));
    EXPECT_EQ(gold.Value(), 100);
    EXPECT_THAT(refused, testing::ElementsAre("Chest101", "Twice120"));
    EXPECT_TRUE(TryToPay(Price{{&gold, 100}, {&wood, 2}}));
    EXPECT_EQ(std::pair(gold.Value(), wood.Value()), std::pair(0, 1));
}

TEST(Currencies, AreWorthTheirRateOrTheDefault)
{
    GameCurrency gold;
    GameCurrency stranger;
    CurrencySettings settings;
    settings.DefaultCurrencyExchangeRate = 1.0f;
    settings.ExchangeRates = {{&gold, 0.001f}};
    // The amount is the value divided by the rate: 0.1 / 0.001 = 100. A currency without an entry
    // uses the default of 1.
    EXPECT_EQ(settings.GetExchangeRate(gold).CalculateCurrencyAmount(0.1f), 100);
    // Halves go to the even number, so 2.5 gives 2 while 3.5 gives 4.
    EXPECT_EQ(settings.GetExchangeRate(stranger).CalculateCurrencyAmount(2.5f), 2);
    EXPECT_EQ(settings.GetExchangeRate(stranger).CalculateCurrencyAmount(3.5f), 4);
}

TEST(Currencies, AreAllSaved)
{
    const auto values = [] {
        std::map<std::string, int> values;
        for (const GameCurrency* currency : Engine::Content::LoadAll<GameCurrency>("Settings/Currencies"))
            values[currency->Name()] = currency->Value();
        return values;
    };
    Driver game;
    game.Start();
    game.ArriveHome();
    for (const GameCurrency* currency : Engine::Content::LoadAll<GameCurrency>("Settings/Currencies"))
        currency->Add(7);
    const auto owned = values();
    game.Quit();
    game.Start();
    game.ArriveHome();
    EXPECT_EQ(values(), owned) << "What is missing in Scenes/Loading begins at its default again";
}
