/*
 * Tests when special offers begin, how long they run and what survives a restart or a wrong clock.
 * The tests mainly drive a running game: they publish messages such as a new arena or a left
 * dungeon, or move the clock, and then compare the ids of the running offers. The game's own looks
 * for new offers are five seconds apart, so the tests force a look after a change whose effect
 * they check. Others ask the offer settings directly, or hang a separate manager in the scene.
 */
#include <set>

#include "Engine/Storage/Files.h"
#include "Game/Economy/Offers/Kinds/HeroSpecialOfferSettings.h"
#include "Game/Economy/Offers/Managers/VardunSpecialOffersManager.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Packages/Timers/ITimeService.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"

namespace Vardun
{
namespace
{

using Engine::DateTime;
using Engine::TimeSpan;
using Orlamet::Messages;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

void EnterArena(int rank, bool isNew = true)
{
    Messages::Publish(ChannelId::ARENA_MOVED, PlayerMovedArenaArgs{rank - 1, rank, isNew, rank});
}

void LeaveDungeon(DungeonClass dungeonClass)
{
    Messages::Publish(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, 1, dungeonClass);
}

TEST(SpecialOffer, RunsUntilTheMomentOfItsEndAlsoAfterAFlightWest)
{
    const DateTime start(2027, 3, 9, 9);
    SpecialOffer offer;
    offer.OfferTime = TimeSpan::FromDays(3);
    offer.Start(start);
    // The end still belongs to the offer: at exactly start plus three days it runs, and one unit
    // of TimeSpan later it is over.
    offer.Update(start.AddDays(3));
    EXPECT_FALSE(offer.Expired());
    offer.Update(start.AddDays(3) + TimeSpan(1));
    EXPECT_TRUE(offer.Expired());

    // A clock slightly behind the start is tolerated: five hours early, three full days remain and
    // not three days and five hours. A whole day early counts as expired.
    offer.Update(start.AddHours(-5));
    EXPECT_EQ(offer.RemainingTime(), TimeSpan::FromDays(3));
    offer.Update(start.AddDays(-1));
    EXPECT_TRUE(offer.Expired()) << "it began by a clock that was ahead";
}

TEST(SpecialOffer, SixtyDaysBringEveryKindAndTakeItAway)
{
    Driver game;
    // This is a Tuesday. The numbers expected below count days from it, so day 10 is Friday 19
    // November.
    game.SetClock(DateTime(2027, 11, 9, 9));
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(3);
    Playing::Service<IScreenHolderLocator>().GetScreenHolder()->Show(ShopScreen::ID); // nothing pops up there
    Playing::Service<IPurchaser>().BuyProductID("gems_550");
    game.Pass(1.0);
    game.Tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
    game.Pass(1.0);

    auto& offers = dynamic_cast<VardunSpecialOffersAggregator&>(Playing::Service<ISpecialOffersAggregator>());
    std::map<std::string, std::vector<double>> came; // the days, by the name of the offer
    std::map<const ISpecialOffer*, double> since;
    double day = 0.0;
    // Notes each start twice: by name, where offers with different ids can share a list, and by
    // address, where a later start replaces the earlier one. It reads day by reference, so the
    // loop below must count with this same variable.
    offers.OnOfferAdded.Add([&](ISpecialOffer& offer) { came[offer.Name()].push_back(since[&offer] = day); });
    for (day = 0.5; day <= 60.0; day += 0.5)
    {
        if (day == 8.0)
            Playing::ReachArena(6), EnterArena(6);
        if (day == 10.0)
            Engine::Content::Load<GameCurrency>("Settings/Currencies/Pennants")->Add(20);
        if (day == 20.0)
            LeaveDungeon(DungeonClass::Gold);
        Playing::PassTime(game, TimeSpan::FromDays(0.5));
        // The qualified name calls the base class's look directly, past the five-second wait of
        // the derived class.
        offers.SpecialOffersAggregator::OnUpdate();
        // True compares as 1, so an offer must be listed exactly once for less than three days
        // after its start and not at all from then on. One listed twice fails as well.
        for (const auto& [offer, first] : since)
            ASSERT_EQ(std::ranges::count(offers.GetActive(), offer), day - first < 3.0) << offer->Id() << " " << day;
    }

    // An offer that did not come gets an empty list from operator[], so it shows up as a failed
    // match.
    EXPECT_THAT(came["Victor's Share"], ElementsAre(8));
    // The first three are fourteen days apart. The next would fall on day 47, which is 26
    // December, but it comes on day 57, 5 January.
    EXPECT_THAT(came["Quartermaster's Stall"], ElementsAre(5, 19, 33, 57)) << "none during the Midwinter Truce";
    EXPECT_THAT(came["With Thanks"], ElementsAre(21, 42));
    EXPECT_THAT(came["Locksmith"], ElementsAre(20));
    EXPECT_THAT(came["Midwinter Hamper"], ElementsAre(41));
    EXPECT_THAT(came["Recruit's Kit"], ElementsAre(2));
    EXPECT_THAT(came["Friday Keys"], ElementsAre(10, 24, 38, 52));
    EXPECT_THAT(came["Supplies"], ElementsAre(10, 20, 30, 40, 50, 60));
    EXPECT_GE(came["A New Banner"].size() + came["Old Friends"].size(), 5u);
    EXPECT_THAT(came["Old Friends"], Contains(13)) << "for his own hero, in the first odd week";
    EXPECT_THAT(came["Climber's Prize"], ElementsAre(39));
    EXPECT_THAT(came["Saddlebags"], ElementsAre(54));
    EXPECT_THAT(came["Box of Pennants"], ElementsAre(17, 24, 31, 45, 52, 59))
        << "none before his first pennant, nor on the unvisited Shore";
    EXPECT_EQ(game.Errors(), 0);
}

TEST_F(OffersTest, ArenasAndDungeonsBringTheirOffersOnlyWhenTheyShould)
{
    Screens().Show(ShopScreen::ID);
    Game.Pass(0.5);
    const std::function<void()> inVain[] = {[] { Messages::Publish(ChannelId::SCORE_EARNED, 85); },
                                            [] { Messages::Publish(ChannelId::SCORE_EARNED, 95); },
                                            [] { EnterArena(1); },
                                            [] { EnterArena(3, false); },
                                            [] { EnterArena(4); },
                                            [] { LeaveDungeon(DungeonClass::Bronze); }};
    for (const auto& happen : inVain)
    {
        happen();
        Schedule();
        ASSERT_THAT(Running(), IsEmpty());
    }

    EnterArena(3);
    LeaveDungeon(DungeonClass::Silver);
    // Here the game has to make its own look: five seconds at 60 frames each, with two frames to
    // spare.
    Game.WaitUntil("offers come within five seconds", [] { return !Running().empty(); }, 5 * 60 + 2);
    // The locksmith already runs, so this dungeon must neither list him twice now nor be kept for
    // a later offer.
    LeaveDungeon(DungeonClass::Gold);
    Schedule();
    EXPECT_THAT(Running(), ElementsAre("arena_03", "locksmith"));
    EXPECT_NE(Offers().GetActive()[0]->Graphic(), nullptr);

    Playing::PassTime(Game, TimeSpan::FromDays(3));
    EXPECT_THAT(Running(), IsEmpty()) << "they end between two looks for new ones";
    Schedule();
    EXPECT_THAT(Running(), testing::Not(Contains("locksmith"))) << "the second dungeon is forgotten";
}

TEST_F(OffersTest, ARestartKeepsWhatRunsWithItsTierAndGoesOnInTheCycle)
{
    Screens().Show(ShopScreen::ID);
    Game.Pass(0.5);
    Playing::ReachArena(5);
    Messages::Publish(ChannelId::SCORE_EARNED, 90);
    PassDays(10.1);
    Offers().Show(*FindOffer(Offers().GetActive(), "arena_01"), "Test");
    auto& tiers = dynamic_cast<PurchaseTierService&>(Playing::Service<IPurchaseTierService>());
    // The points change while the share is already running. After the restart the player's tier is
    // 4, yet the share must still sell victors_share_2.
    tiers.OnLoadSuccessful({.Points = 9000});
    const std::vector<std::string> running = Running();
    ASSERT_THAT(running, Contains("supplies_1"));

    Game.Quit();
    Game.Start();
    Game.WaitUntilRunning();
    EXPECT_EQ(Running(), running);
    const ISpecialOffer& share = *FindOffer(Offers().GetActive(), "arena_01");
    EXPECT_TRUE(share.WasShown());
    EXPECT_EQ(share.GetProduct()->ProductId(), "victors_share_2");
    EXPECT_EQ(Playing::Service<IPurchaseTierService>().GetPurchaseTier(), 4);

    // Supplies come ten days apart: 9.9 days after supplies_1 are too few, and 0.2 more make 10.1.
    // The restart must therefore have kept the time of the last one.
    PassDays(9.9);
    EXPECT_THAT(Running(), testing::Not(Contains("supplies_2")));
    PassDays(0.2);
    EXPECT_THAT(Running(), Contains("supplies_2"));
}

TEST_F(OffersTest, TheCyclePassesOverKeysAfterTheLastDungeon)
{
    const auto& supplies = *Engine::Content::Load<CyclicalMultipleSpecialOfferSettings>("Settings/Offers/Supplies");
    // Each call moves the cycle on. The set counts the different ids and sorts them, so the result
    // does not depend on where the cycle stands.
    const auto round = [&](std::size_t count) {
        std::set<std::string> ids;
        for (std::size_t i = 0; i < count; i++)
            ids.insert(supplies.GetNewOffer({})->Id());
        return ids;
    };
    EXPECT_EQ(round(6).size(), 6u);
    Playing::FinishDungeons();
    // Five calls must already make a full round, so the keys are skipped and do not cost an empty
    // turn.
    EXPECT_THAT(round(5), ElementsAre("supplies_1", "supplies_2", "supplies_3", "supplies_4", "supplies_5"));
}

TEST_F(OffersTest, EventsThatRunTogetherSellDifferentThingsOnceEach)
{
    Screens().Show(ShopScreen::ID);
    Game.Pass(0.5);
    Playing::ReachArena(6);
    Engine::Content::Load<GameCurrency>("Settings/Currencies/Pennants")->Add(20);
    // An ASSERT leaves only this lambda, not the test. The look right after the purchase shows
    // that a bought offer does not return while its event goes on.
    const auto buy = [](const std::string& id) {
        ISpecialOffer* offer = FindOffer(Offers().GetActive(), id);
        ASSERT_TRUE(offer) << id;
        Offers().OfferBought(*offer);
        Schedule();
        EXPECT_THAT(Running(), testing::Not(Contains(id)));
    };
    Game.SetClock(DateTime(2027, 6, 14, 9)); // the first day of Midsummer Fair
    Schedule();
    buy("climbers_prize");
    Game.SetClock(DateTime(2027, 6, 26, 9)); // its last but one, and the last of the week's event
    Schedule();
    buy("saddlebags");
    buy("pennants");
}

TEST_F(OffersTest, AWrongClockTakesNoneAwayAndKeepsNoneAway)
{
    Screens().Show(ShopScreen::ID);
    Game.Pass(0.5);
    Playing::ReachArena(5);
    PassDays(10.1);
    const std::vector<std::string> running = Running();
    ASSERT_THAT(running, Contains("supplies_1"));
    const DateTime right = DateTime::Now();
    // Twenty years ahead lies past the end of whatever runs, and eight days back lies so far
    // before its start that it counts as expired too. A look by the right clock must still find
    // the same offers, in whatever order.
    for (const DateTime wrong : {right.AddYears(20), right.AddDays(-8), right.AddDays(1)})
    {
        Game.SetClock(wrong);
        Schedule();
        Game.SetClock(right);
        Schedule();
        EXPECT_THAT(Running(), testing::UnorderedElementsAreArray(running)) << wrong.Text();
    }
    // A last offer noted twenty years ahead must not hold up the cycle until then.
    PassDays(10);
    EXPECT_THAT(Running(), Contains("supplies_3")) << "the second came by the wrong clock";
}

TEST_F(OffersTest, ARecordOfAnotherVersionGivesWhatStillFits)
{
    const DateTime now = Playing::Service<Orlamet::ITimeService>().Now();
    const auto startedAt = [](const char* id, DateTime start) { return SpecialOfferData{id, start, true}; };
    // One id that no offer has, one offer that is already three days old and one that has just
    // begun: only the last can go on.
    const std::vector saved{startedAt("gone", now), startedAt("hamper", now.AddDays(-3)), startedAt("stall", now)};
    // The list of times has a single entry, which goes to the first system. The last system takes
    // the time saved beside the offers; the two dates differ so that a mix-up would show.
    Offers().OnLoadSuccessful({{saved, now.AddDays(-1)}, {now.AddDays(-2)}});
    EXPECT_THAT(Running(), ElementsAre("stall"));
    EXPECT_EQ(Offers().OfferSystems().front().LastOfferAdded, now.AddDays(-2));
    EXPECT_EQ(Offers().OfferSystems().back().LastOfferAdded, now.AddDays(-1));
}

TEST_F(OffersTest, AHeroIsOfferedOnceAtATimeAndHisCardsToWhoHasHim)
{
    const auto& heroes = *Engine::Content::Load<HeroSpecialOfferSettings>("Settings/Offers/NewBanner");
    const auto& chosen = *Engine::Content::Load<HeroSpecialOfferSettings>("Settings/Offers/OldFriends");
    OfferList active;
    std::set<std::string> ids;
    // Each offer found joins the active ones, which rules its hero out for the next call, so the
    // loop ends when no hero is left. The ASSERT ends it should an id repeat.
    while (ISpecialOffer* offer = heroes.GetNewOffer(active))
    {
        ASSERT_TRUE(ids.insert(offer->Id()).second);
        active.push_back(offer);
    }
    EXPECT_THAT(ids, ElementsAre("hero_01_multi", "hero_02", "hero_04", "hero_05", "hero_07", "hero_09", "hero_11"));
    EXPECT_EQ(chosen.GetNewOffer({})->Id(), "hero_01_multi");
    EXPECT_EQ(chosen.GetNewOffer(active), nullptr);

    // An id may contain a hero's id only if it is one of his two offers. An id hero_1 would fail
    // here, because it is also found in hero_11.
    for (const HeroSpecialOfferDefinition& hero : heroes.HeroOffers())
        for (const std::string& id : Offers().ListAllOfferIds())
            EXPECT_EQ(id.find(hero.NewHeroOffer->Id()) != std::string::npos,
                      id == hero.NewHeroOffer->Id() || id == hero.UpgradeHeroOffer->Id())
                << id;

    Playing::OwnEverything();
    EXPECT_EQ(heroes.GetNewOffer({}), nullptr) << "all have the highest rank";
    EXPECT_EQ(chosen.GetNewOffer({}), nullptr);
}

TEST_F(OffersTest, EveryOfferHasAPosterAndProductsThatTheStoreSells)
{
    for (const SpecialOfferSystem& system : Offers().OfferSystems())
        for (ISpecialOffer* offer : system.Settings->Offers())
        {
            EXPECT_NE(dynamic_cast<ISpecialOfferWithPrefab&>(*offer).Prefab(), nullptr) << offer->Id();
            EXPECT_THAT(ProductsOf(*offer), testing::Not(IsEmpty())) << offer->Id();
            for (const IGameProduct* product : ProductsOf(*offer))
            {
                // Compares addresses, so the store must hand out the very product that the offer
                // shows. A null pointer fails the first half, and BuyAction is then not called.
                const ShopProduct* sold = Playing::Service<IPurchaser>().GetProduct(product->ProductId());
                EXPECT_TRUE(sold == product && sold->BuyAction()) << product->ProductId();
            }
        }
    Engine::Content::Load<CyclicalMultipleSpecialOfferSettings>("Settings/Offers/Supplies")->CheckAllOffers();
}

TEST_F(OffersTest, AManagerInASceneRunsOffersOfItsOwn)
{
    // The folder with the template is added before the template is asked for, and Initialize comes
    // before OnStart. All of it is repeated after the restart, so what the second manager knows
    // must come from what was saved.
    const auto hang = [] {
        Engine::Content::AddFolder(std::filesystem::path(Engine::ContentFolder().Root()).parent_path() /
                                   "Tests/Content");
        auto& manager =
            *Engine::MakeCopy(*Engine::Content::Template("Offers/Manager"), nullptr).Get<VardunSpecialOffersManager>();
        manager.Initialize(*VardunGameContext::Instance());
        manager.OnStart();
        return &manager;
    };
    VardunSpecialOffersManager* manager = hang();
    EXPECT_THAT(manager->GetActive(), IsEmpty());
    Messages::Publish(ChannelId::SCORE_EARNED, 26);
    Game.SetClock(DateTime::Now().AddHours(2));
    ASSERT_EQ(manager->GetActiveWithPrefabs().size(), 2u);
    EXPECT_EQ(manager->GetActive()[0]->GetProduct()->ProductId(), "keys_6") << "of two tiers as near, the first";
    manager->Show(*manager->GetActive()[0]);

    Game.Quit();
    Game.Start();
    Game.WaitUntilRunning();
    manager = hang();
    ASSERT_EQ(manager->GetActive().size(), 2u);
    ASSERT_EQ(manager->GetNotShown().size(), 1u);
    manager->OfferBought(*manager->GetNotShown()[0]);
    EXPECT_EQ(manager->GetActive().at(0)->Id(), "greeting");
    EXPECT_EQ(manager->GetActive().size(), 1u);
    Game.Quit();
}

}
}
