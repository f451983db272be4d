#include <gmock/gmock.h>

#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

using namespace Vardun;

TEST(SavePointTest, AKillLosesNoMoreThanTheFrameItComesIn)
{
    const auto gold = [] { return SettingsManager::CurrencySettings().Gold; };
    const auto facts = [] { return VardunGameContext::Instance()->ServiceLocator().Get<IGameStateDataService>(); };
    const auto buy = [&](int goods) {
        gold()->SetValue(gold()->Value() - 10);
        facts()->SetValue("Goods", goods);
    };
    Driver game;
    game.Start();
    game.ArriveHome();
    const int before = gold()->Value();
    buy(1);
    game.Step();
    buy(2);
    game.Kill();

    game.Start();
    game.ArriveHome();
    int goods = 0;
    facts()->TryGetValue("Goods", goods);
    EXPECT_EQ(goods, 1);
    EXPECT_EQ(gold()->Value(), before - 10);
    EXPECT_EQ(game.Errors(), 0);
}
