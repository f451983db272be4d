/*
 * Checks card rules on small tables and cards built in memory, against numbers worked out by hand.
 * A bare spell serves the tests of descriptions and upgrades. In the latter it is looked up in a
 * table by rarity, and the step found there goes into a player's card state, which decides whether
 * an upgrade is possible. Experience and the merging of effects are tried on their own.
 */
#include <gmock/gmock.h>

#include "Game/Cards/GenericCard.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Upgrades/CardsUgradeDetails.h"
#include "Game/Core/MergeHelper.h"

namespace Vardun
{

namespace
{

// Type and rarity are kept as pointers, so both must outlive the spell.
struct TestSpell final : SpellCard
{
    TestSpell(const std::string& description, const SpellCardType* type, const GameCardRarity* rarity = nullptr)
    {
        m_Id = 7;
        m_Description = Orlamet::TextReference::Create(description);
        m_CardType = type;
        m_Rarity = rarity;
    }
};

}

TEST(CardRules, ASpellsDescriptionTakesTheNumbersThatItHas)
{
    SpellCardType plain;
    SpellCardType timed;
    timed.HasAdditionalParam = true;
    const auto text = [](const SpellCardType& type, float value, int turns) {
        SpellCardStats stats;
        stats.Value = value;
        stats.DurationMin = turns;
        return TestSpell("{0} {1} %s", &type).GetDescription(stats);
    };
    EXPECT_EQ(text(timed, 20, 3), "20 3 %s");
    // A value of 0 is skipped, so the duration moves up into {0} and {1} stays as written.
    EXPECT_EQ(text(timed, 0, 3), "3 {1} %s");
    // Without the additional parameter a duration counts only beside a value and from 2 turns up:
    // 15 with 1 leaves {1}, 15 with 2 fills it, 0 with 2 fills nothing.
    EXPECT_EQ(text(plain, 15, 1), "15 {1} %s");
    EXPECT_EQ(text(plain, 15, 2), "15 2 %s");
    EXPECT_EQ(text(plain, 0, 2), "{0} {1} %s");
}

TEST(CardRules, ATableByRarityRepeatsItsLastStep)
{
    GameCardRarity rare;
    rare.Value = 3;
    CardsUgradeDetails table;
    table.RarityUpgrades = {{&rare, 5, {{2, 20}, {4, 50}, {10, 100}}}};
    TestSpell spell("", nullptr, &rare);
    spell.CardLevelAttributes.resize(8);
    // Level n reads row n - 1, kept within the table: 0 gives the first row, 2 the second, 9 the
    // last.
    EXPECT_EQ(table.GetCardsNeededForLevel(spell, 0), 2);
    EXPECT_EQ(table.GetNextLevelUpgradeDetails(spell, 2).UpgradeCost, 50);
    EXPECT_EQ(table.GetNextLevelUpgradeDetails(spell, 9).CardsNeededForNextLevel, 10);
    EXPECT_THROW(table.GetCardMaxLevel(TestSpell("", nullptr)), std::out_of_range);

    const VardunCardUpgrade next = SpellCardOwerrideCalcluation(table).GetNextLevelUpgradeDetails(spell, 5);
    EXPECT_EQ(std::pair(next.MaxLevel, next.PromotionRequiredFromLevel), std::pair(8, 13));

    struct : GenericCard<SpellCardStats, GameCardDynamicStats>
    {
        void LoadAbstractTemplate(const GameCard<SpellCardStats>& card) override { CopyTemplate(card); }
    } own;
    own.FromTemplate(spell);
    own.UpdateState({7, 10, 5}, next);
    // The copy has the id but no levels, so the limit of 8 has to come from the step.
    EXPECT_EQ(std::pair(own.Id(), own.Levels()), std::pair(7, 0));
    EXPECT_TRUE(own.IsUpgradable());
    // Level 5 falls on the last row, which asks for 10 cards, so 9 are too few. At level 8 even 99
    // do not help.
    EXPECT_FALSE((CardState{&spell, {7, 9, 5}, next}.IsUpgradable()));
    EXPECT_FALSE((CardState{&spell, {7, 99, 8}, next}.IsUpgradable()));
}

TEST(CardRules, ExperienceAddsUpFromTheSecondRow)
{
    LevelConfiguartion table;
    table.Levels = {{999}, {}, {}};
    table.Paste("10\r\n100\n5");
    // The first row is left out. Level 3 adds 10 + 100, and beyond the table the last 100 repeats:
    // 110 + 2 * 100 = 310 for level 5.
    EXPECT_EQ(table.GetLevelExperience(1), 0);
    EXPECT_EQ(table.GetLevelExperience(3), 110);
    EXPECT_EQ(table.GetLevelExperience(5), 310);
    EXPECT_EQ(table.GetRecursiveExperience(3), table.Levels[0].LevelCap + 110);
}

TEST(CardRules, LikeEffectsMerge)
{
    struct Effect
    {
        explicit Effect(std::string text) : Text(std::move(text)) {}
        virtual ~Effect() = default;
        std::string Text;
    };
    /// Those that begin with 'a' add up; of the others, the later one wins.
    struct Like final : Effect, IMergeable
    {
        using Effect::Effect;
        bool CanMerge(const IMergeable& other) const override
        {
            return dynamic_cast<const Like&>(other).Text[0] == Text[0];
        }
        IMergeable& Merge(IMergeable& other) override
        {
            // The text grows before the winner is chosen, so a losing object is changed too. Only
            // the returned one may be used afterwards.
            Text += dynamic_cast<Like&>(other).Text;
            return Text[0] == 'a' ? *this : other;
        }
    };
    std::vector<std::shared_ptr<Effect>> effects;
    for (const char* text : {"b1", "a1", "b2", "a2", "a3"})
        effects.push_back(std::make_shared<Like>(text));
    effects.push_back(std::make_shared<Effect>("plain"));
    std::vector<std::string> texts;
    for (const std::shared_ptr<Effect>& effect : MergeHelper::Merge(effects))
        texts.push_back(effect->Text);
    // What cannot merge comes first, then one result for each group, in the order in which the
    // groups began.
    EXPECT_EQ(MergeHelper::ConcatList(texts, ", "), "plain, b2, a1a2a3");
    EXPECT_EQ(MergeHelper::ConcatList({}, ", "), "");
}

}
