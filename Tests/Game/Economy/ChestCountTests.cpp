/*
 * Checks that the count of opened chests rises by one for each of five ways to get a chest, and
 * that a gift code and a new arena leave it alone. The ways are functions in a table, run one
 * after another in the same game; the loop collects the contents after each. The count is taken
 * anew before each way, so what earlier ones added does not matter.
 */
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Economy/Rewards/Commands/SeasonalRewardCommands.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Startup/CommandService.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"

namespace Vardun
{
namespace
{

using Playing::Service;

int ChestsOpened()
{
    // Sums over the chest types, so the test need not know which type a way hands out.
    return CountStatisticsHelper::Sum(Service<IGameStatsTrackingService>().GameStats().ChestTypesOpened);
}

TEST_F(OffersTest, AChestCountsAsOpenedWhateverWayItCame)
{
    Playing::ReachArena(1);
    // The purchase for gems needs a full purse.
    Playing::MakeRich();
    const auto tap = [this](const std::string& button) { Game.Tap(button); };
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"won", [] { Open("Golden"); }},
        {"bought for gems",
         [] { Engine::Content::Load<InGameChestProduct>("Settings/Shop/Chests/Golden")->TryToPurchase(); }},
        {"bought in an offer's popup",
         [&] {
             // The offer is not asked for directly: the published score brings its popup, and the
             // purchase sheet must then be confirmed.
             Orlamet::Messages::Publish(ChannelId::SCORE_EARNED, 90);
             Game.WaitFor("SpecialOfferPopup");
             tap("VictorsShare/Goods/Buy");
             Game.WaitFor("PurchaseSheet/View");
             tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
         }},
        {"of midwinter",
         [&] {
             auto& commands = dynamic_cast<CommandService&>(Service<ICommandService>());
             commands.AddCommand(std::make_shared<ShowChristmasRewardPopupCommand>(
                 "Gift", 5, std::vector{CommandCategories::NoMovementPoints}, nullptr));
             commands.ProcessCommands(CommandCategories::NoMovementPoints);
             tap("ChristmasRewardPopup/Frame/Content/Open");
         }},
        {"of a dungeon",
         [&] {
             Service<IDungeonService>().SetDungeonAccessible(11);
             Service<IDungeonService>().UnlockDungeon(11);
             Service<IDungeonService>().DungeonFinished(11);
             tap("DungeonFinishClaimScreen/Frame/Content/Claim");
         }},
    };
    for (const auto& [way, open] : ways)
    {
        const int before = ChestsOpened();
        open();
        Collect();
        Game.Pass(0.5);
        EXPECT_EQ(ChestsOpened(), before + 1) << way;
    }

    // Taken once for both, so neither the code nor the arena's reward may raise it.
    const int before = ChestsOpened();
    Service<IUserGiftsService>().ActivateCoupon("SIXSEALS", [](EGiftResult) {});
    Collect();
    Game.Pass(0.5);
    Service<IPlayerDetails>().AddScore(400);
    tap("NewArenaPopup/Frame/Content/Claim");
    Game.WaitUntilGone("NewArenaPopup");
    EXPECT_EQ(ChestsOpened(), before) << "a gift code and a new arena bring none";
}

}
}
