/*
 * Checks the rules that pick units, unit templates and spells: how a list of conditions joins into
 * one answer, one text and one hash, and how a battlefield's setup turns such rules into named
 * modifications. The fixture owns the shared conditions and a Knight, and the tests put raw
 * pointers to them into short-lived lists. IsConditionMet is asked in two ways, with a unit that
 * stands on a field or with a template and a player number.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Text/Translations.h"
#include "Engine/Types/Json.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Battle/Units/Conditions/SpellConditions.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitTemplate.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using testing::ElementsAre;

namespace Vardun
{

namespace
{

// GoogleTest builds a new fixture for each test, so a test may change Knight or a condition
// without touching the next one.
class UnitConditionTest : public testing::Test
{
protected:
    UnitConditionTest()
    {
        Engine::Translations::Load();
        Small.UnitSize = 1;
        Large.UnitSize = 2;
        Own.PlayerNumber = 0;
        OfCastle.Fraction = &Castle;
        Knight.Fraction = &Castle;
        Knight.SetName("Knight");
    }

    Fraction Castle;
    UnitTemplate Knight;
    UnitSizeCondition Small;
    UnitSizeCondition Large;
    PlayerNumberCondition Own;
    UnitFractionCondition OfCastle;
};

}

TEST_F(UnitConditionTest, JoinByAndOrOr)
{
    Battlefield field;
    const IUnit& own = field.Add(0, {1, 1});
    // Size 2 meets Large, player 1 fails Own. The unit above keeps the default size, which has to
    // meet Small.
    const IUnit& enemy = field.Add(1, {5, 5}, {.Size = 2});

    // An empty And is met by everyone, an empty Or by no one. With {Large, Own} joined by Or, the
    // small own unit passes through Own, the enemy through Large, and a Knight of player 1 through
    // neither.
    struct
    {
        std::vector<const UnitCondition*> Conditions;
        ConditionType Type;
        bool MeetsOwn, MeetsEnemy, MeetsOwnKnight, MeetsEnemyKnight;
    } const cases[] = {
        {{}, ConditionType::And, true, true, true, true},
        {{}, ConditionType::Or, false, false, false, false},
        {{&Small, &Own}, ConditionType::And, true, false, true, false},
        {{&Large, &Own}, ConditionType::And, false, false, false, false},
        {{&Large, &Own}, ConditionType::Or, true, true, true, false},
        {{&OfCastle}, ConditionType::And, false, false, true, true},
    };
    for (const auto& [conditions, type, meetsOwn, meetsEnemy, meetsOwnKnight, meetsEnemyKnight] : cases)
    {
        UnitConditions all;
        all.Conditions = conditions;
        all.ConditionType = type;
        SCOPED_TRACE(all.GetDescription());
        EXPECT_EQ(all.IsConditionMet(own), meetsOwn);
        EXPECT_EQ(all.IsConditionMet(enemy), meetsEnemy);
        EXPECT_EQ(all.IsConditionMet(Knight, 0), meetsOwnKnight);
        EXPECT_EQ(all.IsConditionMet(Knight, 1), meetsEnemyKnight);
    }
}

TEST_F(UnitConditionTest, DescribeThemselves)
{
    UnitConditions conditions;
    EXPECT_EQ(conditions.GetDescription(), "all units");
    conditions.Conditions = {&Large, &Own};
    // Without a join word the parts are set apart by a space, and the list itself adds the closing
    // "units".
    EXPECT_EQ(conditions.GetDescription(), "Large Units Player 0 units");
    // Reading into a filled object replaces just what the JSON names: both conditions are still
    // there afterwards.
    ASSERT_TRUE(Engine::Json::ReadInto(R"({"m_LocalizedJoin": "or"})", conditions));
    EXPECT_EQ(conditions.GetDescription(), "Large Units or Player 0 units");
    ASSERT_TRUE(Engine::Json::ReadInto(R"({"m_LocalizedJoin": "but not"})", conditions));
    EXPECT_EQ(conditions.GetDescription(), "Large Units but not Player 0 units");

    SpellTypeCondition healing;
    healing.SpellType = SpellType::Heal;
    SpellConditions spells;
    spells.Conditions = {&healing};
    // The condition says "Heal Spells" and the list adds "spells", hence the doubled word.
    EXPECT_EQ(spells.GetDescription(), "Heal Spells spells");
}

TEST_F(UnitConditionTest, AreTheSameInAnyOrder)
{
    UnitConditions a;
    UnitConditions b;
    a.Conditions = {&Small, &Own};
    b.Conditions = {&Own, &Small};
    EXPECT_EQ(a, b);
    // Lists that compare equal must hash alike, or a hash container could hold both.
    EXPECT_EQ(a.GetHashCode(), b.GetHashCode());
    b.Conditions.push_back(&Large);
    EXPECT_NE(a, b);
    // Starting again from an equal copy leaves the join type as the single difference.
    b = a;
    b.ConditionType = ConditionType::Or;
    EXPECT_NE(a, b);
}

TEST_F(UnitConditionTest, BattlefieldsListTheirRules)
{
    Fraction wilds;
    FractionUnitTemplateConstrain noWilds;
    noWilds.Fractions = {&wilds};
    noWilds.SetName("No beasts");
    // The constrain is met by templates of the fractions it lists, so the Knight of Castle fails
    // it until its fraction becomes wilds.
    EXPECT_FALSE(noWilds.IsConditionMet(Knight));
    Knight.Fraction = &wilds;
    EXPECT_TRUE(noWilds.IsConditionMet(Knight, 1));

    const auto strongGiants = std::make_shared<UnitBuffCombatModificator>();
    strongGiants->Condition.Conditions = {&Large};
    BattleEnvironmentSetup environment;
    EXPECT_TRUE(environment.GetModificators().empty());
    // Empty slots are skipped. The buffs come before the constrain, and a buff goes by the text of
    // its condition.
    environment.Unitbuffs = {nullptr, strongGiants, nullptr};
    environment.UnitConstrain = &noWilds;
    const auto names = [](const auto& modifications) {
        std::vector<std::string> all;
        for (const auto& modification : modifications)
            all.push_back(modification->Name());
        return all;
    };
    EXPECT_THAT(names(environment.GetModificators()), ElementsAre("Large Units units", "No beasts"));

    EXPECT_TRUE(environment.GetHeroFactionModificators().empty());
    environment.HeroFactionModifiers = {
        {strongGiants, nullptr, strongGiants, strongGiants}, {&Castle, &wilds}, {&noWilds}};
    const auto favoured = environment.GetHeroFactionModificators();
    // Three filled buff slots for each of two fractions, and one constrain, make 7. Another size
    // has to stop the test here, because index 4 and back() are read next.
    ASSERT_EQ(favoured.size(), 7u);
    EXPECT_EQ(names(favoured).back(), "No beasts");
    // Index 4 is one of the six buffs. The flag is set on a copy, so the shared strongGiants stays
    // as it was.
    const auto& copy = dynamic_cast<const UnitBuffCombatModificator&>(*favoured[4]);
    EXPECT_TRUE(copy.UseReplacemetGraphics());
    EXPECT_FALSE(strongGiants->UseReplacemetGraphics());
}

}
