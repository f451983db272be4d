/*
 * Pays the player a purchase and offerwall credits, then harms or restarts his game and checks
 * what he still owns. The fixture buys and earns through the game's own services and compares the
 * result with the local store's books and the local offerwall's balance. Damage to the save must
 * neither lose a payment nor bring it twice. While the disk refuses the delivery, the sale stays
 * unconfirmed and the balance untouched, so both can be fetched later. A restart on purpose gives
 * neither back.
 */
#include <filesystem>

#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Player/Settings/Restart.h"
#include "Tests/Game/Online/SavedGameTest.h"

using namespace Vardun;

namespace
{

/// He pays for gems, and earns credits on the offerwall. Then something befalls his game.
class DeliveryTest : public SavedGameTest
{
protected:
    static constexpr int Bought = 550;
    static constexpr int Earned = 12;

    static int Gems() { return SettingsManager::CurrencySettings().Gems->Value(); }
    static std::int64_t Credits() { return Get<IOfferWallRewardService>().GetOfferwallCredits(); }

    // No tap on a purchase sheet follows, so the sheet is taken away first. Bought must match what
    // gems_550 brings.
    void Buy()
    {
        dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store).Sheet = nullptr;
        Get<IPurchaser>().BuyProductID("gems_550");
        Game.Pass(0.5);
    }
    void Earn()
    {
        Engine::LocalOfferwall::Complete("errand", Earned);
        Get<IOfferWallRewardService>().CheckOfferWallCredits();
        Game.Pass(0.5);
    }
    // Needs a device without earlier sales, since it looks at sale 0. A failed ASSERT leaves only
    // this helper, and the calling test goes on.
    void BuyAndEarn()
    {
        const int before = Gems();
        Buy();
        Earn();
        ASSERT_EQ(Gems(), before + Bought);
        ASSERT_EQ(Credits(), Earned);
        ASSERT_TRUE(Engine::LocalStore::ReadBooks().Sales.at(0).IsConfirmed);
        ASSERT_EQ(Engine::LocalOfferwall::Balance(), 0);
    }

    // The -wal file is SQLite's write-ahead log and can hold commits the main file lacks, so the
    // two travel together. copy_file throws if either is missing.
    static void CopySave(const std::string& from, const std::string& to)
    {
        for (const std::string ending : {"", "-wal"})
            std::filesystem::copy_file(from + ending, to + ending, std::filesystem::copy_options::overwrite_existing);
    }
};

}

TEST_F(DeliveryTest, WhatWasPaidForOutlivesWhateverBefallsTheGame)
{
    const std::pair<const char*, std::function<void()>> blows[] = {
        {"a power cut", [] { CopySave(SaveFile() + ".early", SaveFile()); }},
        {"damage",
         [] { Engine::Database(SaveFile()).Run("UPDATE Preferences SET Value = '{' WHERE Key = 'GameStateData'"); }},
        {"a newer game from elsewhere",
         [] {
             // These records know of no purchase and no credits, so the test expects 7 + 550 = 557
             // gems and 12 credits.
             const std::string records = UserData::Pack({{"Currency_Gems", "7"},
                                                         {"Offerwall_Data", R"({"CreditsToAdd": 0})"},
                                                         {"Purchase_Transactions", R"({"Transactions": []})"}});
             Cloud().Put(DeviceProfile::DataId(), R"({"c": 999, "d": ")" + records + R"("})");
         }},
    };
    for (const auto& [what, blow] : blows)
    {
        SCOPED_TRACE(what);
        Game.UseDevice(what);
        Begin();
        // A delivery of an unknown product must not hold up the real ones.
        Get<IDeliveryService>().Keep({.Id = "odd", .Product = "no longer sold"});
        const int before = what == std::string("a newer game from elsewhere") ? 7 : Gems();
        Game.Step();
        CopySave(SaveFile(), SaveFile() + ".early");
        BuyAndEarn();
        Game.Kill();
        blow();
        // The first start makes good the loss. Were the second to pay again, it would show before
        // + 1100 gems.
        for (int start = 0; start < 2; start++)
        {
            Begin();
            Game.Pass(0.5);
            EXPECT_EQ(Gems(), before + Bought);
            EXPECT_EQ(Credits(), Earned);
            Game.Kill();
        }
    }
}

TEST_F(DeliveryTest, WhatTheDiskRefusesIsNotConfirmed)
{
    Begin();
    const int before = Gems();
    ASSERT_TRUE(Engine::DataFolder().MakeFolder("Deliveries.json")); // no file can take its place
    Buy();
    // BuyAndEarn would fail here, as it demands a confirmed sale and an empty balance.
    Earn();
    EXPECT_FALSE(Engine::LocalStore::ReadBooks().Sales.at(0).IsConfirmed);
    EXPECT_EQ(Engine::LocalOfferwall::Balance(), Earned);
    Game.Kill();

    Engine::DataFolder().DeleteFolder("Deliveries.json");
    Begin();
    Game.Pass(0.5);
    Get<IOfferWallRewardService>().CheckOfferWallCredits();
    Game.Pass(0.5);
    EXPECT_TRUE(Engine::LocalStore::ReadBooks().Sales.at(0).IsConfirmed);
    EXPECT_EQ(Gems(), before + Bought);
    EXPECT_EQ(Credits(), Earned);
}

TEST_F(DeliveryTest, AGameThatIsBegunAnewOnPurposeGetsNothingBack)
{
    Begin();
    const int before = Gems();
    BuyAndEarn();
    RestartWithoutProfile().Forget();
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    Game.Pass(0.5);
    EXPECT_EQ(Gems(), before);
    EXPECT_EQ(Credits(), 0);
}
