/*
 * Walks through the real content of the game and checks what the rules take for granted, so a
 * mistake in a table fails here and not in play. The one test starts a game, then hands units,
 * spells and heroes to the helpers of the fixture. These share a check of ids, names and arenas,
 * and go on to the level tables, promotions and abilities of the single card. Arenas, starting
 * cards and currencies follow, and the count of errors is read last, so that it covers all the
 * lookups before it.
 */
#include <set>

#include "Engine/Content/Content.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Units/UnitConfigurations.h"
#include "Game/Cards/Upgrades/VardunCardUpgradeDetails.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Tests/Game/Player/PlayerTest.h"

namespace Vardun
{

/// What the rules rely on in the game's content.
class CardTablesTest : public PlayerTest
{
protected:
    static const IVardunConfiguration& Configuration() { return Playing::Service<IVardunConfiguration>(); }

    static void ExpectReadable(const std::string& text)
    {
        EXPECT_NE(text, "");
        // Braces or "$[" in a finished text mean that a placeholder was never filled.
        EXPECT_THAT(text, testing::Not(testing::ContainsRegex("Not Localized|No key or|[{}]|\\$\\[")))
            << "a missing term";
    }

    // The pointer to member picks the list of an arena that belongs to this kind of card, so one
    // check serves units, spells and heroes.
    template <class TCard>
    static void ExpectCards(const std::vector<const TCard*>& cards,
                            std::vector<const TCard*> ArenaRankCards::* unlocked)
    {
        std::set<int> ids;
        for (const TCard* card : cards)
        {
            EXPECT_TRUE(ids.insert(card->Id()).second) << card->Path();
            EXPECT_TRUE(card->Rarity() && card->Type() && card->Icon()) << card->Path();
            ExpectReadable(card->Name());
            ExpectReadable(card->Type()->Name());
        }
        std::vector<const TCard*> inArenas;
        for (const ArenaRankCards& row : Configuration().ArenaConfig()->UnlockConfig->RankUnlockCards)
            inArenas.insert(inArenas.end(), (row.*unlocked).begin(), (row.*unlocked).end());
        // Compares the lists as a whole, in any order: a card that no arena unlocks fails, and so
        // does one that two arenas unlock.
        EXPECT_THAT(inArenas, testing::UnorderedElementsAreArray(cards));
    }

    template <class TCard>
    static void ExpectSteps(const TCard& card, std::string_view table)
    {
        const auto& levels = *Engine::Content::Load<VardunCardUpgradeDetails>(table);
        // The table and the card state the number of levels separately. If they differ, the steps
        // below would be read for the wrong range, so this helper stops here.
        ASSERT_EQ(levels.GetCardMaxLevel(card), card.Levels());
        // There is no step from the last level: a card with 10 levels has 9 steps, from 1 to 9.
        for (int level = 1; level < card.Levels(); level++)
        {
            const VardunCardUpgrade step = levels.GetNextLevelUpgradeDetails(card, level);
            EXPECT_TRUE(step.CardsNeededForNextLevel > 0 && step.UpgradeCost > 0) << level;
        }
    }

    static void ExpectUnit(const UnitCard& card)
    {
        SCOPED_TRACE(card.Path());
        ExpectSteps(card, "Settings/Cards/UnitLevels");
        const UnitCard* promoted = card.TryGetVariant(1);
        const int firstPromotedLevel = Units().GetVardunCard(card)->UpgradeDetails().PromotionRequiredFromLevel;
        // A promoted variant must exist exactly when the levels reach the promotion. If that began
        // at 16, a card with 20 levels would need one and a card with 15 must have none.
        EXPECT_EQ(promoted != nullptr, card.Levels() >= firstPromotedLevel) << "every level can be reached";
        const auto last = Units().CreateUnitTemplate(promoted ? *promoted : card, card.Levels(), 1);
        // The definition has to point at the card inside this very unit, not at the template that
        // it was made from.
        EXPECT_EQ(last->Definition().Card, &last->Card());
        // The promoted variant still goes by the id of the first card, so what a player owns is
        // found under one id.
        EXPECT_EQ(std::pair(last->Id(), last->CurrentStats().Level), std::pair(card.Id(), card.Levels()));
        EXPECT_GT(Configuration().UnitConfig()->GetHealTime(*last), 0);
        EXPECT_FALSE(last->CurrentStats().Abilities.empty());
        for (const UnitAbilityStats& ability : last->CurrentStats().Abilities)
        {
            ExpectReadable(ability.Name());
            ExpectReadable(ability.Description());
        }
    }

    static void ExpectHero(const Hero& hero)
    {
        SCOPED_TRACE(hero.Path());
        const HeroConfigurations& tables = *Configuration().HeroConfig();
        const auto recruit = CardsPlayerHero::Recruit(hero, tables);
        EXPECT_EQ(tables.GetHeroMaxRank(hero.Rarity()), hero.MaxRank);
        // Each rank must raise the level limit, otherwise a player would pay for a rank that lets
        // the hero grow no further.
        for (int rank = hero.StartingRank; rank < hero.MaxRank; rank++)
            EXPECT_LT(tables.GetSettings(hero.Rarity(), rank).MaxLevel,
                      tables.GetSettings(hero.Rarity(), rank + 1).MaxLevel);
        for (const HeroAbility& ability : recruit->Abilities)
            for (int level = 1; level <= ability.Settings->MaxLevel(); level++)
            {
                EXPECT_FALSE(tables.GetAbilitySettings(ability.Settings->Tier, level).UpgradeCost.empty());
                ExpectReadable(ability.Settings->Tier->Name.GetTranslation());
                ExpectReadable(ability.Settings->GetMergedDescription(*recruit, level));
            }
    }
};

TEST_F(CardTablesTest, HoldWhatTheRulesRelyOn)
{
    Begin();
    ExpectCards(Units().GetAllCards(), &ArenaRankCards::UnitCards);
    for (const UnitCard* card : Units().GetAllCards())
        ExpectUnit(*card);

    const auto& spells = Playing::Service<IVardunSpellCardService>();
    ExpectCards(spells.GetAllCards(), &ArenaRankCards::SpellCards);
    EXPECT_EQ(spells.SpellDefinitions().size(), spells.GetAllCards().size());
    for (const SpellCard* card : spells.GetAllCards())
    {
        SCOPED_TRACE(card->Path());
        ExpectSteps(*card, "Settings/Cards/SpellLevels");
        for (const SpellCardStats& stats : card->CardLevelAttributes)
            ExpectReadable(card->GetDescription(stats));
    }

    ExpectCards(Playing::Service<IHeroCardsService>().GetAll(), &ArenaRankCards::HeroCards);
    for (const Hero* hero : Playing::Service<IHeroCardsService>().GetAll())
        ExpectHero(*hero);

    RankProgressDefinition before;
    for (const RankProgressDefinition& arena : Configuration().ArenaConfig()->RankConfiguration->RanksDefinition)
    {
        // The arenas must join without a gap or an overlap: if one ends at 100 trophies, the next
        // has to start at 100. The first is measured against an empty definition.
        EXPECT_EQ(std::pair(arena.Rank, arena.TrophiesFrom), std::pair(before.Rank + 1, before.TrophiesTo));
        EXPECT_LT(arena.TrophiesFrom, arena.TrophiesTo);
        before = arena;
    }
    // A strict comparison, so that a new player has at least one slot free after the starting
    // cards. The signed size avoids mixing signs with the slot count.
    EXPECT_LT(std::ssize(Configuration().DefaultCards()), Configuration().HeroConfig()->GetUnitSlotCount(0));

    std::set<int> currencies;
    for (const GameCurrency* currency : Engine::Content::LoadAll<GameCurrency>("Settings/Currencies"))
        EXPECT_TRUE(currencies.insert(currency->Id()).second) << currency->Path();
    EXPECT_EQ(Game.Errors(), 0);
}

}
