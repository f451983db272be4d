/*
 * Opens popups and panels whose buttons spend something or replace a game, and taps impatiently at
 * the place where each button appears. For a short time after it has faded in, a button must
 * ignore these taps; after that, a single one must be enough. All openings share one running game,
 * so each has to be gone before the next one is opened.
 */
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Economy/Shop/Screens/SchopItemDetailPopup.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Home/Settings/ProfilePopup.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using Playing::Service;

TEST(Haste, PaysNothingAndLosesNoGameWhereSomethingOpensUnderTheFinger)
{
    constexpr int Archers = 2;
    Driver game;
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(2);
    Playing::MakeRich();
    Playing::GiveUnits(Archers, 100);
    // Gives the Heal choice something to heal.
    Playing::LoseUnits(Archers, 60);
    Service<IDungeonService>().SetDungeonAccessible(0);
    auto& screens = *Service<IScreenHolderLocator>().GetScreenHolder();
    const std::vector<CurrencyChange> price{{Playing::Currencies().Gems, 20}};
    const auto* purse = Engine::Content::Load<InGameExchangeProduct>("Settings/Shop/Exchange/GoldPurse");

    struct Opening
    {
        std::string Button;
        double Seconds; // in which it takes no tap, once it has faded in
        std::function<void()> Open;
    };
    const Opening openings[] = {
        {"Account/Choose", 1.5, [&] { screens.Show(ProfilePopup::ID, {}); }},
        {"Device/Choose", 1.5, [&] { screens.Show(ProfilePopup::ID, {}); }},
        {"CurrencyConfirmPopup/Frame/Content/Pay", 0.5, [&] { screens.Show(CurrencyConfirmPopup::ID, {price}); }},
        {"Currency/Buy", 0.5, [&] { screens.Show(SchopItemDetailPopup::ID, {.CurrencyOffer = purse}); }},
        {"Choices/Heal", 0.5, [&] { game.Tap("Breath/Fight"); }},
        {"DungeonEnterScreen/Frame/Content/Buttons/Unlock", 0.5,
         [&] { screens.Show(DungeonEnterScreen::ID, *Service<IDungeonService>().GetDungeon(0)); }},
        {"PurchaseSheet/View/Frame/Content/Buttons/Buy", 0.8, [] { Service<IPurchaser>().BuyProductID("gems_100"); }}};
    for (const auto& [button, seconds, open] : openings)
    {
        open();
        game.WaitFor(button);
        // Stops 0.2 s before the limit, so that no tap falls on the edge. For 0.5 s this makes two
        // taps, at 0 and 0.2; for 1.5 s it makes seven.
        for (double passed = 0.0; passed < seconds - 0.2; passed += 0.2)
        {
            game.TapInHaste(button);
            game.Pass(0.15);
            // An assertion, because with the button gone the remaining taps would land on whatever
            // lies behind it.
            ASSERT_TRUE(game.Has(button)) << button << " after " << passed << " s";
        }
        // Carries the time past the limit, so the next tap has to work.
        game.Pass(0.3);
        game.TapInHaste(button); // nobody has to tap twice
        game.WaitUntilGone(button);
    }
}
