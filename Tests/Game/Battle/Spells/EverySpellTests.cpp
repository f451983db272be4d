#include "Engine/Numbers/Rounding.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// Every spell at level 5, on one field: the foes stand 0, 1, 2, 2 and 4 cells from the first of them, and the first of
/// the own side beside that one.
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
        if (before)
            before();
        const DynamicHeroSpell spell(Spell(name), 5);
        const std::string text = spell.Card->GetDescription(spell.Stats());
        EXPECT_NE(text.find(says), std::string::npos) << text;
        EXPECT_EQ(text.find('{'), std::string::npos) << text;
        const SpellType type = spell.Spell->SpellType();
        Cast(spell, type == SpellType::Buff || type == SpellType::Heal ? Own() : Foe());
        m_Tried.insert(spell.Card);
    }

    /// Of the foes, then of the own side.
    Losses AllLost() const
    {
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
    const std::tuple<const char*, const char*, Losses> cases[] = {
        {"Ember Dart", "152 damage", {152, 0, 0, 0, 0, 0, 0}},
        {"Gall Drop", "106 damage", {106, 0, 0, 0, 0, 0, 0}},
        {"Rime Pike", "197 damage", {197, 0, 0, 0, 0, 0, 0}},
        {"Grave Knife", "235 damage", {235, 0, 0, 0, 0, 0, 0}},
        {"Noon Lance", "289 damage", {289, 0, 0, 0, 0, 0, 0}},
        {"Sky Anvil", "380 damage", {380, 0, 0, 0, 0, 0, 0}},
        {"Final Notice", "577 damage", {577, 0, 0, 0, 0, 0, 0}},
        {"Skipping Shards", "106 damage to an enemy, then jumps to the 2", {106, 53, 26, 0, 0, 0, 0}},
        {"Leaping Flame", "144 damage to an enemy, then jumps to the 2", {144, 72, 36, 0, 0, 0, 0}},
        {"Old Grudge", "213 damage to an enemy, then jumps to the 3", {213, 53, 26, 0, 0, 106, 0}},
        {"Storm Stitch", "243 damage to an enemy, then jumps to the 4", {243, 121, 60, 30, 15, 0, 0}},
        {"Hearth Ring", "182 damage", {182, 182, 0, 0, 0, 182, 0}},
        {"Star Furrow", "213 damage to the enemies in a row, up to 2", {213, 0, 213, 0, 0, 0, 0}},
        {"White Squall", "213 damage to the enemies within 2", {213, 170, 127, 127, 0, 0, 0}},
        {"Falling Forge", "365 damage to all within 2", {365, 273, 182, 182, 0, 273, 0}},
        {"Ground Swell", "91 damage", {91, 91, 91, 91, 91, 0, 0}},
    };
    for (const auto& [name, says, losses] : cases)
    {
        SCOPED_TRACE(name);
        CastAnew(name, says);
        EXPECT_EQ(AllLost(), losses);
    }

    CastAnew("Marsh Breath", "53 damage whenever they play, for 3 turns");
    for (int turn = 0; turn < 5; turn++)
        NextTurn();
    EXPECT_EQ(AllLost(), (Losses{3 * 53, 3 * 53, 0, 0, 0, 0, 0}));
}

void EverySpellTest::TryBuffs()
{
    using Measure = std::function<float(const IUnit&)>;
    const Measure movement = [](const IUnit& unit) { return static_cast<float>(unit.UnitStats().Movement); };
    const Measure answers = [](const IUnit& unit) { return static_cast<float>(unit.UnitStats().DefensePoints); };
    const Measure attack = [](const IUnit& unit) { return unit.UnitStats().Attack; };
    const Measure defence = [](const IUnit& unit) { return unit.UnitStats().Defense; };
    const Measure most = [](const IUnit& unit) { return unit.UnitStats().Damage.y; };
    const Measure blessed = [](const IUnit& unit) { return unit.BuffsCollection().ContainsBuff<MaximumDamageBuff>(); };
    const Measure cursed = [](const IUnit& unit) { return unit.BuffsCollection().ContainsBuff<MinimumDamageDebuff>(); };
    const Measure free = [](const IUnit& unit) { return unit.CanAttack() || unit.CanMove(); };
    const Measure shielded = [](const IUnit& unit) {
        const auto* buff = unit.BuffsCollection().GetBuff<DamageReductionBuff>();
        return buff ? static_cast<float>(buff->BuffValue) : 0.0f;
    };
    // Of what the card deals; the stack's own 10 are no more than where it starts.
    const auto ofCard = [](const char* unit, float share) {
        return Engine::RoundEven(10.0f + Card(unit).GetCardAttributes(1).Damage.y * share) - 10.0f;
    };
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
        {"Battle Heat", "45% more damage for 3 turns", most, ofCard("Snow Lynx", 0.45f), 3},
        {"Locked Shields", "15% less from attacks for 2 turns", shielded, 15, 2, true},
        {"Clay Boots", "2 cells less for 2 turns", movement, -2, 2},
        {"Creeping Rust", "50 less defence for 3 turns", defence, -50, 3},
        {"Leaden Arms", "70 less attack for 3 turns", attack, -70, 3},
        {"Ill Star", "for 3 turns", cursed, 1, 3},
        {"Snuffed Candle", "Turns: 1", free, -1, 1},
        {"Cold Sweat", "20% less damage for 2 turns", most, ofCard("Rime Wolf", -0.2f), 2, true},
    };
    for (const auto& [name, says, measure, change, turns, isForAll] : cases)
    {
        SCOPED_TRACE(name);
        const bool helps = Spell(name).Type == SpellType::Buff;
        const auto stack = [&](std::size_t index) -> IUnit& { return helps ? Own(index) : Foe(index); };
        float before = 0.0f;
        CastAnew(name, says, [&] { before = measure(stack(0)); });
        EXPECT_EQ(stack(1).BuffsCollection().HasActiveBuff(), isForAll);
        EXPECT_FALSE((helps ? Foe() : Own()).BuffsCollection().HasActiveBuff());
        EXPECT_EQ((*std::prev(stack(0).BuffsCollection().end()))->Icon(), Spell(name).Icon);
        for (int turn = 0; turn <= turns; turn++, NextTurn())
            EXPECT_EQ(measure(stack(0)) - before, turn < turns ? change : 0.0f) << turn;
    }
}

void EverySpellTest::TryHealing()
{
    const std::tuple<const char*, const char*, int, int> cases[] = {
        {"Field Dressing", "by 137", 250 - 137, 250},
        {"Second Wind", "by 319", 0, 250},
        {"Roll Call", "by 137", 250 - 137, 250 - 137},
    };
    for (const auto& [name, says, first, second] : cases)
    {
        SCOPED_TRACE(name);
        CastAnew(name, says, [this] {
            for (IUnit* unit : {&Own(0), &Own(1), &Foe()})
                Wound(*unit, 250.0f);
        });
        EXPECT_EQ(AllLost(), (Losses{250, 0, 0, 0, 0, first, second}));
        EXPECT_EQ(Own().GetCasualties()->Count, 20 - Own().Stack().Count);
    }

    CastAnew("Deep Roots", "20% more health");
    for (int turn = 0; turn < 5; turn++)
        NextTurn();
    EXPECT_FLOAT_EQ(Own().UnitStats().Health, 100.0f + 0.2f * Own().Template().CurrentStats().Health);
}

void EverySpellTest::TrySummons()
{
    const std::pair<const char*, const char*> cases[] = {{"Old Comrades", "Bone Soldier"},
                                                         {"Wake the Slag", "Slag Golem"},
                                                         {"Winter Sentry", "Rime Golem"},
                                                         {"Wildwood Levy", nullptr}};
    for (const auto& [name, kind] : cases)
    {
        SCOPED_TRACE(name);
        const int count = static_cast<int>(Spell(name).Card->GetCardAttributes(5).Value);
        CastAnew(name, std::to_string(count) + " strong");
        IUnit* unit = Newcomer();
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
    for (const SpellCard* card : Playing::Service<IVardunSpellCardService>().GetAllCards())
        EXPECT_TRUE(m_Tried.contains(card)) << card->Name();
}
