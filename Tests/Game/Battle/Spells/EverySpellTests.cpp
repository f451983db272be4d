/*
 * Casts the game's spells in a fixed battle and compares what happens with what the cards promise.
 * CastAnew begins a fresh battle, checks the text, casts and notes the card in m_Tried; the Try
 * methods feed it tables of cases and measure the outcome. A last loop over the cards then shows
 * whether one was left out. The second test ranks the spells of a family by price and rarity. The
 * expected numbers rest on the cells where CastAnew puts the stacks, so moving one changes the
 * tables.
 */
#include "Engine/Content/Content.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// Every spell at the level 5 that its card shows, on one field: the foes stand 0, 1, 2, 2 and 4 cells from the first
/// of them, and the first of the own side beside that one.
class EverySpellTest : public Trial
{
protected:
    using Losses = std::vector<int>;

    /// It is cast at the first stack of the side that it is for.
    void CastAnew(const std::string& name, const std::string& says, const std::function<void()>& before = {})
    {
        Begin({{"Snow Lynx", {4, 3}}, {"Wall Halberdier", {0, 0}}}, {{"Rime Wolf", {5, 3}},
                                                                     {"Pit Spider", {5, 2}},
                                                                     {"Wall Halberdier", {7, 3}},
                                                                     {"Dawn Archer", {5, 5}},
                                                                     {"Snow Lynx", {9, 3}}});
        // Runs once the new units exist but before the cast, which is the one moment to wound them
        // or to take a first reading.
        if (before)
            before();
        const DynamicHeroSpell spell = OfLevel(5, Spell(name));
        const std::string text = spell.Card->GetDescription(spell.Stats());
        // The text has to contain the promised words, and a brace left in it would be a
        // placeholder that nobody has filled.
        EXPECT_NE(text.find(says), std::string::npos) << text;
        EXPECT_EQ(text.find('{'), std::string::npos) << text;
        const SpellType type = spell.Spell->SpellType();
        // TryBuffs picks the stacks that it measures by a matching rule, so the two have to change
        // together.
        Cast(spell, type == SpellType::Buff || type == SpellType::Heal ? Own() : Foe());
        m_Tried.insert(spell.Card);
    }

    static DynamicHeroSpell OfLevel(int shown, const HeroSpell& spell)
    {
        // A card shows its level raised by its rarity less one, and this turns that round: 5 shown
        // at rarity 3 is level 5 - 3 + 1 = 3. The level shown must not be below the rarity, or the
        // result drops under 1.
        return {spell, shown - spell.Card->Rarity()->Value + 1};
    }
    static float PowerOf(const std::string& spell) { return OfLevel(5, Spell(spell)).Stats().Value; }
    /// Of the foes, then of the own side.
    Losses AllLost() const
    {
        // TryDamage and TryHealing list their expected losses in this order, with the first own
        // stack at index 5.
        return {Lost(Foe(0)), Lost(Foe(1)), Lost(Foe(2)), Lost(Foe(3)), Lost(Foe(4)), Lost(Own(0)), Lost(Own(1))};
    }

    void TryDamage();
    void TryBuffs();
    void TryHealing();
    void TrySummons();

    std::set<const SpellCard*> m_Tried;
};

void EverySpellTest::TryDamage()
{
    // The numbers are shares of the spell's power in the order of AllLost, and places left off
    // stand for 0. With a power of 90, {1, 0.5f, 0.25f} expects 90, 45, 22 and four zeros. Old
    // Grudge jumps to friend and foe alike: 0.5 falls on the own stack beside the target, then
    // 0.25 and 0.125 on the next foes. White Squall loses 0.2 with each cell of distance and
    // Falling Forge 0.25, which also hits the own side.
    const std::tuple<const char*, const char*, std::vector<float>> cases[] = {
        {"Ember Dart", "{0} damage", {1}},
        {"Gall Drop", "{0} damage", {1}},
        {"Rime Pike", "{0} damage", {1}},
        {"Grave Knife", "{0} damage", {1}},
        {"Noon Lance", "{0} damage", {1}},
        {"Sky Anvil", "{0} damage", {1}},
        {"Final Notice", "{0} damage", {1}},
        {"Skipping Shards", "{0} damage to an enemy, then jumps to the 2", {1, 0.5f, 0.25f}},
        {"Leaping Flame", "{0} damage to an enemy, then jumps to the 2", {1, 0.5f, 0.25f}},
        {"Old Grudge", "{0} damage to an enemy, then jumps to the 3", {1, 0.25f, 0.125f, 0, 0, 0.5f}},
        {"Storm Stitch", "{0} damage to an enemy, then jumps to the 4", {1, 0.5f, 0.25f, 0.125f, 0.0625f}},
        {"Hearth Ring", "{0} damage", {1, 1, 0, 0, 0, 1}},
        {"Star Furrow", "{0} damage to the enemies in a row, up to 2", {1, 0, 1}},
        {"White Squall", "{0} damage to the enemies within 2", {1, 0.8f, 0.6f, 0.6f}},
        {"Falling Forge", "{0} damage to all within 2", {1, 0.75f, 0.5f, 0.5f, 0, 0.75f}},
        {"Ground Swell", "{0} damage", {1, 1, 1, 1, 1}},
    };
    for (const auto& [name, says, shares] : cases)
    {
        SCOPED_TRACE(name);
        const float power = PowerOf(name);
        CastAnew(name, Engine::Format(says, power));
        // Starts as seven zeros, and the shares overwrite the front, so a case may list seven
        // shares at most.
        Losses expected(7);
        // The cast to int cuts fractions off, so 22.5 is expected as 22.
        std::ranges::transform(shares, expected.begin(), [=](float share) { return static_cast<int>(power * share); });
        EXPECT_EQ(AllLost(), expected);
    }

    const auto poison = static_cast<int>(PowerOf("Marsh Breath"));
    CastAnew("Marsh Breath", Engine::Format("{0} damage whenever they play, for 3 turns", poison));
    // Five turns are two more than the poison lasts, so a total of three doses also shows that it
    // stops. Only the target and the foe beside it suffer; the own stack next to them is spared.
    for (int turn = 0; turn < 5; turn++)
        NextTurn();
    EXPECT_EQ(AllLost(), (Losses{3 * poison, 3 * poison, 0, 0, 0, 0, 0}));
}

void EverySpellTest::TryBuffs()
{
    using Measure = std::function<float(const IUnit&)>;
    // Each measure turns one trait of a unit into a number, so that a single table can hold them
    // all. Yes and no become 1 and 0, which is why Snuffed Candle expects a change of -1.
    const Measure movement = [](const IUnit& unit) { return static_cast<float>(unit.UnitStats().Movement); };
    const Measure answers = [](const IUnit& unit) { return static_cast<float>(unit.DefensePoints); };
    const Measure attack = [](const IUnit& unit) { return unit.UnitStats().Attack; };
    const Measure defence = [](const IUnit& unit) { return unit.UnitStats().Defense; };
    const Measure most = [](const IUnit& unit) { return unit.UnitStats().Damage.y; };
    const Measure blessed = [](const IUnit& unit) { return unit.BuffsCollection().ContainsBuff<MaximumDamageBuff>(); };
    const Measure cursed = [](const IUnit& unit) { return unit.BuffsCollection().ContainsBuff<MinimumDamageDebuff>(); };
    const Measure free = [](const IUnit& unit) { return unit.CanAttack() || unit.CanMove(); };
    const Measure shielded = [](const IUnit& unit) {
        const auto* buff = unit.BuffsCollection().GetBuff<DamageReductionBuff>();
        // Without the buff the measure is 0, so the change is the whole value of the buff.
        return buff ? static_cast<float>(buff->BuffValue) : 0.0f;
    };
    // Of what the card deals; the stack's own 10 are no more than where it starts.
    const auto ofCard = [](const char* unit, float share) {
        // Rounds the whole damage and then takes the 10 off again, since the table holds changes.
        // A card with 25 and a share of 0.5 gives 22.5, rounded to 22, and so a change of 12.
        return Engine::RoundEven(10.0f + Card(unit).GetCardAttributes(1).Damage.y * share) - 10.0f;
    };
    // Change is the difference from the reading before the cast, and Turns is how many turns it
    // has to last. IsForAll comes last with a default, so rows for a single target can leave it
    // out.
    const struct
    {
        const char* Name;
        const char* Says;
        Measure Of;
        float Change;
        int Turns;
        bool IsForAll = false;
    } cases[] = {
        {"Quick March", "2 cells further for 3 turns", movement, 2, 3},
        {"Steady Hand", "for 3 turns", blessed, 1, 3},
        {"Flint Coat", "80 more defence for 3 turns", defence, 80, 3},
        {"Keen Edge", "55 more attack for 3 turns", attack, 55, 3},
        {"Answer in Kind", "by 1 a turn, for 3 turns", answers, 1, 3},
        {"Battle Heat", "50% more damage for 3 turns", most, ofCard("Snow Lynx", 0.5f), 3},
        {"Locked Shields", "17% less from attacks for 2 turns", shielded, 17, 2, true},
        {"Clay Boots", "2 cells less for 2 turns", movement, -2, 2},
        {"Creeping Rust", "50 less defence for 3 turns", defence, -50, 3},
        {"Leaden Arms", "70 less attack for 3 turns", attack, -70, 3},
        {"Ill Star", "for 4 turns", cursed, 1, 4},
        {"Snuffed Candle", "Turns: 1", free, -1, 1},
        {"Cold Sweat", "20% less damage for 2 turns", most, ofCard("Rime Wolf", -0.2f), 2, true},
    };
    for (const auto& [name, says, measure, change, turns, isForAll] : cases)
    {
        SCOPED_TRACE(name);
        const bool helps = Spell(name).Type == SpellType::Buff;
        // Looks the stack up on each call, because CastAnew begins a new battle and a reference
        // taken earlier would belong to the old one.
        const auto stack = [&](std::size_t index) -> IUnit& { return helps ? Own(index) : Foe(index); };
        float before = 0.0f;
        CastAnew(name, says, [&] { before = measure(stack(0)); });
        // The second stack tells a spell for the whole side from one for a single target, and the
        // next line checks that the other side gets nothing.
        EXPECT_EQ(stack(1).BuffsCollection().HasActiveBuff(), isForAll);
        EXPECT_FALSE((helps ? Foe() : Own()).BuffsCollection().HasActiveBuff());
        // The newest buff is expected at the end of the collection.
        EXPECT_EQ((*std::prev(stack(0).BuffsCollection().end()))->Icon(), Spell(name).Icon);
        // The reading comes before NextTurn, so a buff of 3 turns is seen at 0, 1 and 2 and has to
        // be gone at 3, where the difference is 0 again.
        for (int turn = 0; turn <= turns; turn++, NextTurn())
            EXPECT_EQ(measure(stack(0)) - before, turn < turns ? change : 0.0f) << turn;
    }
}

void EverySpellTest::TryHealing()
{
    for (const char* name : {"Field Dressing", "Second Wind", "Roll Call"})
    {
        SCOPED_TRACE(name);
        const auto power = static_cast<int>(PowerOf(name));
        CastAnew(name, Engine::Format("by {0}", power), [this] {
            // A foe is wounded too, to show that healing does not reach the other side.
            for (IUnit* unit : {&Own(0), &Own(1), &Foe()})
                Wound(*unit, 250.0f);
        });
        // Healing stops at full health: a power of 100 leaves 150 lost, and 300 leaves 0 rather
        // than -50.
        const int first = std::max(250 - power, 0);
        EXPECT_EQ(AllLost(), (Losses{250, 0, 0, 0, 0, first, name == std::string("Roll Call") ? first : 250}));
        // The living and the casualties have to add up to the 20 that the stack began with, so
        // units brought back by healing must leave the casualties.
        EXPECT_EQ(Own().GetCasualties()->Count, 20 - Own().Stack().Count);
    }

    CastAnew("Deep Roots", "20% more health");
    // The extra health is still expected after five turns, so this spell does not fit the table in
    // TryBuffs, where each change has to end.
    for (int turn = 0; turn < 5; turn++)
        NextTurn();
    // The share is taken from the template's health, not from the stack's 100: a template with 150
    // gives 100 + 30 = 130.
    EXPECT_FLOAT_EQ(Own().UnitStats().Health, 100.0f + 0.2f * Own().Template().CurrentStats().Health);
}

void EverySpellTest::TrySummons()
{
    // A null kind leaves open who comes; the unit is then checked for rarity 3 instead of its
    // name.
    const std::pair<const char*, const char*> cases[] = {{"Old Comrades", "Bone Soldier"},
                                                         {"Wake the Slag", "Slag Golem"},
                                                         {"Winter Sentry", "Rime Golem"},
                                                         {"Wildwood Levy", nullptr}};
    for (const auto& [name, kind] : cases)
    {
        SCOPED_TRACE(name);
        const auto count = static_cast<int>(PowerOf(name));
        CastAnew(name, std::to_string(count) + " strong");
        IUnit* unit = Newcomer();
        // Without a newcomer the lines below would dereference null, so this ends TrySummons at
        // once, while the other checks let it go on.
        ASSERT_TRUE(unit);
        EXPECT_TRUE(kind ? unit->Name() == kind : unit->Template().Rarity() == 3) << unit->Name();
        EXPECT_EQ(std::tuple(unit->PlayerNumber(), unit->Stack().Count, unit->UnitLevel()), std::tuple(0, count, 5));
        PlayUntil(*unit);
    }
}

}

TEST_F(EverySpellTest, DoesWhatItsTextSays)
{
    TryDamage();
    TryBuffs();
    TryHealing();
    TrySummons();
    // Has to come after the four Try methods, which fill m_Tried. A card added to the game without
    // a case in one of them fails here by name.
    for (const SpellCard* card : Playing::Service<IVardunSpellCardService>().GetAllCards())
        EXPECT_TRUE(m_Tried.contains(card)) << card->Name();
}

/// Or nobody would pay for it. Cards are compared at the level that they show.
TEST_F(EverySpellTest, OfAFamilyTheDearerAndRarerDoesMore)
{
    const auto strengthOf = [this](const DynamicHeroSpell& spell) {
        Begin({{"Snow Lynx", {4, 3}}}, {{"Rime Wolf", {9, 3}}});
        Cast(spell, Foe());
        const IUnit* summoned = Newcomer();
        // A summons counts by the health that it brings: 12 units with 50 health each make 600.
        // Other spells count by their value alone, and the fresh battle for each cast keeps an
        // earlier newcomer out of the result.
        return spell.Stats().Value * (summoned ? summoned->Template().CurrentStats().Health : 1.0f);
    };
    for (const std::string family : {"Damage", "BounceDamage", "AreaDamage", "Summon"})
        for (const int shown : {5, 10, 14})
        {
            // The map orders its keys by mana and then by rarity, so (10, 3) comes after (10, 2)
            // and before (12, 1). Read in that order, the strengths must not fall. Spells with the
            // same price and rarity share one entry, which holds the last of them.
            std::map<std::pair<int, int>, float> byPrice;
            for (const SpellCard* card : Playing::Service<IVardunSpellCardService>().GetAllCards())
                if (card->Type() == Engine::Content::Load<SpellCardType>("Settings/SpellTypes/" + family) &&
                    card->Name() != "Wildwood Levy") // it depends on who comes
                {
                    const DynamicHeroSpell spell = OfLevel(shown, Spell(card->Name()));
                    byPrice[{spell.ManaCost, card->Rarity()->Value}] = strengthOf(spell);
                }
            // A map with no entry or a single one counts as sorted, so this makes sure that there
            // is something to compare.
            EXPECT_GE(byPrice.size(), 3u);
            EXPECT_TRUE(std::ranges::is_sorted(byPrice | std::views::values)) << family << " of level " << shown;
        }
}
