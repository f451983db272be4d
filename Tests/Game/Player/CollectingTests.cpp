/*
 * Tests how cards turn into an army: copies form stacks, stacks take seats under the leader, and
 * upgrades, promotions and arenas change what a card can do. The tests act through the card
 * services and then look at the stacks, the leader's seats or the spell book, which have to follow
 * without further calls. Some restart the game to see that the result was saved.
 */
#include "Game/Cards/CardMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Player/PlayerTest.h"

using testing::ElementsAre;
using testing::Pair;

namespace Vardun
{

using CollectingTest = PlayerTest;

TEST_F(CollectingTest, CardsBecomeStacksThatRiseAndOutliveARestart)
{
    Begin();
    EXPECT_EQ(Leader().Id(), Aldren);
    EXPECT_EQ(Stacks(), "1:12/12");
    std::vector<std::string> saved;
    // Reads the preferences inside the message, which shows that the cards are saved before anyone
    // hears of the change.
    Orlamet::Messages::Subscribe(ChannelId::Cards::UNIT_CARD_CHANGED, [&](const CardChangeArgs&) {
        saved.push_back(Engine::Preferences::GetText("Player_Unit_Cards"));
    });

    Units().AddVardunCard(Archer, 3);
    EXPECT_THAT(Leader().StackPositions(), ElementsAre(Pair(Halberdier, 1))) << "before his first win he seats them";
    EXPECT_THAT(saved, ElementsAre(R"({"CardStats":[{"id":1,"count":12,"level":1,"CardVariant":0},)"
                                   R"({"id":2,"count":3,"level":1,"CardVariant":0}]})"));
    Playing::ReachArena(1);
    for (const int card : {Warden, Rider, 5, 10})
        Units().AddVardunCard(card, 2);
    // After the first arena new stacks seat themselves in the free places: 3, 4 and 5 take 0, 2
    // and 3. Card 10 finds none left, and the archers, who came earlier, stay unseated.
    EXPECT_THAT(Leader().StackPositions(), ElementsAre(Pair(1, 1), Pair(3, 0), Pair(4, 2), Pair(5, 3)));

    const auto archers = Units().GetVardunCard(Archer);
    EXPECT_EQ(Units().TryToUpgrade(*Units().GetVardunCard(6)), UpgradeResult::NotOwned);
    EXPECT_EQ(Units().TryToUpgrade(*archers), UpgradeResult::NotEnoughCards);
    // 3 and 7 make the 10 copies that the upgrade asks for. It costs 40 gold, so 39 is refused and
    // 45 leaves 5.
    Units().AddVardunCard(Archer, 7);
    Gold().SetValue(39);
    EXPECT_EQ(Units().TryToUpgrade(*archers), UpgradeResult::NotEnoughCurrency);
    Gold().SetValue(45);
    EXPECT_EQ(Units().TryToUpgrade(*archers), UpgradeResult::Success);
    EXPECT_EQ(archers->UpgradeDetails().CardsNeededForNextLevel, 15);
    EXPECT_EQ(Stack(Archer).CardTemplate().Level(), 2);

    Restart();
    EXPECT_EQ(Gold().Value(), 5);
    EXPECT_EQ(Stacks(), "1:12/12 2:10/10 3:2/2 4:2/2 5:2/2 10:2/2") << "an upgrade takes no copies";
    EXPECT_EQ(Stack(Archer).CardTemplate().Level(), 2);
    EXPECT_EQ(Leader().Units->Find(Rider), Army().Army().Find(Rider)) << "a hero leads the army's own stack";
    EXPECT_EQ(Roster().GetFreeSlotPosition(), -1);
    EXPECT_EQ(Game.Errors(), 0);
}

// At level 13 a unit has to be promoted before it can rise further. The promotion works on the
// stack it already has, which therefore shows the new name and more health without being fetched
// again.
TEST_F(CollectingTest, TheLastLevelsAreForPromotedUnits)
{
    Begin();
    Playing::MakeRich();
    const auto stack = Playing::GiveUnits(Rider, 5000, 13); // a rare one at tier 15
    const auto card = Units().GetVardunCard(Rider);
    const float health = stack->CardTemplate().CurrentStats().Health;
    EXPECT_EQ(Units().TryToUpgrade(*card), UpgradeResult::NeedsPromotion);

    EXPECT_FALSE(Units().PromoteUnit(*Units().FindCard(Archer))) << "not owned";
    EXPECT_TRUE(Units().PromoteUnit(card->Card()));
    EXPECT_FALSE(Units().PromoteUnit(card->Card())) << "there is no further form";
    EXPECT_EQ(stack->CardTemplate().Name(), "Queen's Rider");
    EXPECT_TRUE(stack->Definition().IsVariant());
    EXPECT_GT(stack->CardTemplate().CurrentStats().Health, health);
    // Three upgrades lead from 13 to 16, the last level; the next attempt is refused and no
    // resources are listed for it.
    for (int level = 14; level <= 16; level++)
        EXPECT_EQ(Units().TryToUpgrade(*card), UpgradeResult::Success);
    EXPECT_EQ(Units().TryToUpgrade(*card), UpgradeResult::FullyUpgraded);
    EXPECT_TRUE(card->UpgradeDetails().Resources.empty());

    Restart();
    EXPECT_EQ(Stack(Rider).CardTemplate().Name(), "Queen's Rider");
    EXPECT_EQ(Stack(Rider).CardTemplate().Level(), 16);
}

TEST_F(CollectingTest, NoStackIsMadeOfLessThanOneCopyAndNoCardHasTwo)
{
    Begin();
    Playing::ReachArena(1);
    // Taking away more than he has makes no stack, but the debt is kept: -3 and then 5 leave the 2
    // archers seen below.
    Units().AddVardunCard(Archer, -3);
    Units().AddVardunCard(Warden, 0);
    EXPECT_EQ(Stacks(), "1:12/12");
    Units().AddVardunCard(Archer, 5);
    // Takes all 12, so the stack goes and its seat is freed. The 4 that follow make one new stack,
    // which sits at 1 again.
    Units().AddVardunCard(Halberdier, -12);
    Units().AddVardunCard(Halberdier, 4); // new once more
    EXPECT_EQ(Stacks(), "1:4/4 2:2/2");
    EXPECT_THAT(Leader().StackPositions(), ElementsAre(Pair(Halberdier, 1), Pair(Archer, 0)));
}

TEST_F(CollectingTest, ArenasUnlockCardsAndLevelsAbilities)
{
    Begin();
    EXPECT_THAT(Units().GetUnlockedCards(), ElementsAre(Units().FindCard(Halberdier)));
    Playing::ReachArena(2);
    // Going back to arena 1 must not lock the cards of arena 2 again.
    Playing::ReachArena(1);
    EXPECT_EQ(Units().GetUnlockedCards().size(), Units().GetUnlockedCards(2).size()) << "the highest arena counts";
    for (const UnOwnedVardunCard& card : Units().GetUnOwnedCards(3))
        EXPECT_EQ(card.Unlocked, card.UnlockRank <= 3) << card.Card->Name();

    const auto warden = Units().GetVardunCard(Warden);
    ASSERT_THAT(warden->GetFutureAbilities(), ElementsAre(testing::Field(&LockedAbility::UnlockLevel, 4)));
    // Kept before the card rises to level 4, to show that the very ability promised for that level
    // has moved to the current ones.
    const UnitAbilityStats coming = warden->GetFutureAbilities()[0].AbilityStats;
    Playing::GiveUnits(Warden, 1, 4);
    EXPECT_THAT(Units().GetVardunCard(Warden)->GetCurrentAbilities(), testing::Contains(coming));
    EXPECT_TRUE(Units().GetVardunCard(Warden)->GetFutureAbilities().empty());
}

// The first copies put a spell in the book, and an upgrade shows there as its level.
TEST_F(CollectingTest, SpellsFillTheBookAndCanHaveEnoughCopies)
{
    constexpr int EmberDart = 6;
    Begin();
    auto& spells = Playing::Service<IVardunSpellCardService>();
    const auto& book = Playing::Service<IPlayerSpellBook>();
    EXPECT_TRUE(book.PlayerSpells().empty());
    spells.AddVardunCard(EmberDart, 6);
    const auto card = spells.GetVardunCard(EmberDart);
    EXPECT_EQ(spells.TryToUpgrade(*card), UpgradeResult::Success);
    EXPECT_EQ(Gold().Value(), 180);
    ASSERT_EQ(book.PlayerSpells().size(), 1u);
    EXPECT_EQ(book.PlayerSpells()[0].Level(), 2);

    // Leaves room for exactly 5 copies. 3 would fit; of 7, 2 would be left over. TestAdd just
    // calculates, so the card is not full until the 5 are really added.
    spells.AddVardunCard(*card, card->GetRemainingCards(spells) - 5);
    int rest = 0;
    EXPECT_TRUE(card->TestAdd(spells, 3, rest));
    EXPECT_FALSE(card->TestAdd(spells, 7, rest));
    EXPECT_EQ(rest, 2);
    EXPECT_TRUE(spells.GetMaxedCards().empty());
    spells.AddVardunCard(*card, 5);
    EXPECT_EQ(spells.GetMaxedCards().size(), 1u);
}

}
