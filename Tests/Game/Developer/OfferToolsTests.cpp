/*
 * Tests offers that do not wait for the game to bring them: those started by command or by type,
 * and the debug menu's run that pictures requested offers and writes a JSON list about them. The
 * run reads a list of product ids and the store's table, then leaves pictures and metadata beside
 * them. Its paths are relative, so the test moves the working folder into the data folder for as
 * long as it lasts.
 */
#include <filesystem>

#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Time.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Developer/Offers/OfferCheats.h"
#include "Tests/Game/Developer/DeveloperTest.h"

namespace Vardun
{
namespace
{

/// Relative paths begin in another folder while this lives.
struct WorkingFolder
{
    explicit WorkingFolder(const std::filesystem::path& folder) { std::filesystem::current_path(folder); }
    ~WorkingFolder() { std::filesystem::current_path(Before); }

    // Initialised before the constructor's body changes the folder, so it still holds the old one
    // for the destructor.
    const std::filesystem::path Before = std::filesystem::current_path();
};

TEST_F(DeveloperTest, OffersAreStartedOutOfTurn)
{
    // A reference, so each check below sees the list as it is at that moment.
    const OfferList& active = OfferCheats::Scheduler().GetActive();
    EXPECT_FALSE(Commands().Execute("add_offer nothing"));
    OfferCheats::AddOffer(OfferType::Arena); // no arena waits for one
    EXPECT_TRUE(active.empty());

    Run("add_offer hero_02_multi");
    Game.WaitFor("SpecialOfferPopup");
    EXPECT_EQ(Game.Text("SpecialOfferPopup/Frame/Offer/Wall/OldFriends/Title"), "Old Friends");
    OfferCheats::AddOffer(OfferType::Multiple);
    EXPECT_NE(FindOffer(active, "stall"), nullptr);
}

TEST_F(DeveloperTest, OffersArePicturedForTheStore)
{
    const WorkingFolder folder(Engine::DataFolder().Root());
    auto& menu = dynamic_cast<DebugService&>(Playing::Service<Orlamet::IDebugService>());
    // Looks the action up at each press: the last one of the menu's first group.
    const auto press = [&] { menu.Dispatch(menu.GetGroups().begin()->second.back()); };
    Run("debug");
    Engine::DataFolder().Write("Build/Offers/Data/requestedProducts.txt",
                               " keys_6 \nkeys_12\nrecruits_kit\ngems_550\n");
    EXPECT_THROW(press(), std::runtime_error) << "the store's table is missing";
    EXPECT_TRUE(OfferCheats::Scheduler().GetActive().empty());

    // Only keys_6 has both an en-US text and a US price. The text and price of keys_12 are for
    // Germany alone, keys_18 was not requested, and recruits_kit and gems_550 have no row.
    Engine::DataFolder().Write("Build/Offers/Data/in_app_products_vardun.csv",
                               "id,state,type,translate,texts,fill,prices,template\n"
                               "keys_6,published,managed,false,en-US; Keys; Six of them,false,DE; 1; US; 990000,\n"
                               "keys_12,published,managed,false,de-DE; Schlüssel; Zwölf,false,DE; 2,\n"
                               "keys_18,published,managed,false,,false,,\n");
    Engine::Window::Open({.Width = 320, .Height = 180});
    Engine::Time::SetScale(40.0f); // for few frames, since each is drawn
    press();
    press();
    Game.WaitUntil("the run should end", [&] { return !menu.IsGeneratingOffersInfo(); });
    EXPECT_EQ(OfferCheats::Scheduler().GetActive().size(), 3u) << "the second press started nothing";
    EXPECT_THAT(Engine::DataFolder().List("Build/Offers/Screenshots"),
                testing::ElementsAre("friday_keys.png", "locksmith.png", "recruits_kit.png"));

    OfferMetadataList list;
    list.Load("Build/Offers/Data/m_OffersMetadata_out.json");
    // A requested id without a row in the table gets no entry: of the four, keys_6 and keys_12
    // remain, though recruits_kit was pictured.
    ASSERT_EQ(list.Offers.size(), 2u);
    EXPECT_THAT(list.Offers[0],
                testing::FieldsAre("locksmith", "Locksmith", "keys_6", "keys 6", "990000", "Six of them", "Keys",
                                   "Six of them", "Build/Offers/Screenshots/locksmith.png", true));
    // Joined so that one check proves both empty.
    EXPECT_EQ(list.Offers[1].CustomerPrice + list.Offers[1].LocalizedDisplayName, "");
    EXPECT_EQ(Game.Errors(), 0);
}

TEST(OfferScreenshots, AnIdCannotLeadOutOfTheFolder)
{
    // Slash, space and backslash each become an underscore, while hyphen, dot and underscore stay.
    // A name that begins with "../" is refused instead of mended.
    EXPECT_EQ(PurchasesInfoGenerator::ScreenshotName("/a b\\c-1.x_y"), "_a_b_c-1.x_y.png");
    EXPECT_THROW(PurchasesInfoGenerator::ScreenshotName("../up"), std::invalid_argument);
}

}
}
