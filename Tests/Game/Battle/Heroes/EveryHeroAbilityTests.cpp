/*
 * Plays battles to see that each hero ability does what its text promises. Cases() pairs the name
 * of an ability with a piece of its text, a chance, an army and a condition. DoesWhatItsTextSays
 * walks through the abilities of the loaded heroes, looks up the case, lets BeginWith start a
 * battle with this ability alone and evaluates the condition in it. Conditions are closures that
 * look at the battle when they are called, since the table is built before a battle begins.
 * Further tests try the abilities given to units on the unit cards, and check buff icons and the
 * texts of the levels.
 */
#include "Engine/Content/Content.h"
#include "Engine/Numbers/Rounding.h"
#include "Game/Battle/Heroes/Abilities/UnitHeroAbilityEffects.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

// One row of the table. Happens is called after the battle has begun and may play on itself, by
// striking or ending plays and turns, so it needs a fresh battle for each call. Chance is a
// percentage, 100 for what has to happen every time.
struct HeroCase
{
    std::string Ability;
    std::string Says; // a piece of its text
    int Chance;
    std::vector<Troop> Own;
    std::function<bool()> Happens;
};

/// Each ability alone, at its third level, on a hero of level 10 with 4 defence and 15 magic. A stack of Rime Wolves
/// stands beside his first, and spiders far away.
class EveryHeroAbilityTest : public Trial
{
protected:
    // Here and Beside touch, so the first stack and the wolves can exchange blows without walking.
    // Home keeps the second own stack apart.
    static constexpr glm::ivec2 Here{4, 3}, Beside{5, 3}, Home{0, 0};

    std::vector<HeroCase> Cases();

    void BeginWith(const Hero& hero, const HeroAbilitySetup& ability, const std::vector<Troop>& own)
    {
        Leader = CardsPlayerHero::Create(hero, -1, 10);
        // Defence and luck stay 0 except for the two abilities that enlarge what these points
        // give. Otherwise they would shift the plain values, such as the 100 that OnlyFirstHas
        // expects of the stacks without a bonus.
        Leader->Stats() = {.Defense = ability.Name() == "Pit Props" ? 4 : 0,
                           .Luck = ability.Name() == "Night's Luck" ? 5 : 0,
                           .Magic = 15};
        // Replaces the hero's list, so that no other ability of his can cause the expected effect.
        // The entry holds a pointer, so the setup has to outlive the battle.
        Leader->Abilities = {{&ability, 3, true}};
        Begin(own, {{"Rime Wolf", Beside}, {"Pit Spider", {10, 6}}});
    }

    std::function<bool()> Property(HeroPropertyType type, float value)
    {
        // The hero is looked up when the closure runs, because each battle has a new one.
        // Percentages are fractions here: Morale +5 is 0.05.
        return [=, this] { return std::abs(HeroOf(0).Properties()[type] - value) < 0.0001f; };
    }
    /// The first stack has so much of a statistic, the second and the foes as ever.
    std::function<bool()> OnlyFirstHas(float UnitStats::* stat, float value)
    {
        // Statistics in battle start from 100, whatever the card says. The second stack and the
        // foe are compared exactly, since nothing may have touched them; only the changed value
        // gets a tolerance.
        return [=, this] {
            return std::abs(Own().UnitStats().*stat - value) < 0.001f && Own(1).UnitStats().*stat == 100.0f &&
                   Foe().UnitStats().*stat == 100.0f;
        };
    }
    const DynamicHeroSpell& InBook(const std::string& name, int side = 0) const
    {
        // Entries are matched by the address of their spell. The spell has to be in the book, as
        // the result of the search is dereferenced at once.
        return *std::ranges::find(HeroOf(side).Spells(), &Spell(name), &DynamicHeroSpell::Spell);
    }
    /// Beside those of the other hero, who has the same book.
    std::function<bool()> Strengthens(std::vector<std::string> names, float factor)
    {
        return [=, this] {
            // Goes through the whole book and not just the names, so an ability that also
            // strengthens a spell of another school fails. With a factor of 1.3, a named spell
            // worth 100 must show 130 and an unnamed one still 100.
            return std::ranges::all_of(HeroOf(0).Spells(), [&](const DynamicHeroSpell& spell) {
                const float usual = InBook(spell.Card->Name(), 1).Stats().Value;
                const float wanted = std::ranges::count(names, spell.Card->Name()) ? usual * factor : usual;
                return std::abs(spell.Stats().Value - wanted) < 0.01f;
            });
        };
    }
    bool HasCome(const std::string& kind, int count)
    {
        // Ends the current play first, so calling this moves the battle on. The count must match
        // exactly, and the newcomer must be on the player's side.
        EndPlay();
        const IUnit* unit = Newcomer();
        return unit && unit->PlayerNumber() == 0 && unit->Name() == kind && unit->Stack().Count == count;
    }
    std::function<bool()> Summons(const std::string& kind, int count)
    {
        return [=, this] { return HasCome(kind, count); };
    }
    /// Where the first stack of a side has fallen. A second death, that of the newcomer, brings nobody.
    std::function<bool()> Raises(int side, const std::string& kind, int count)
    {
        return [=, this] {
            // Enough to fell a whole stack. Even when the foe's stack falls, HasCome wants the
            // risen one on side 0, standing on the cell of the fallen.
            Wound(side == 0 ? Own() : Foe(), 5000.0f);
            if (!HasCome(kind, count) || Newcomer()->FrontCell() != &At(side == 0 ? Here : Beside))
                return false;
            Wound(*Newcomer(), 5000.0f);
            EndPlay();
            return !Newcomer();
        };
    }
};

// clang-format off
std::vector<HeroCase> EveryHeroAbilityTest::Cases()
{
    using enum HeroPropertyType;
    // The first stack is the one the ability is meant for and touches the foe. The second is by
    // default a unit that the ability should pass over.
    const auto army = [](const char* first, const char* second = "Snow Lynx") {
        return std::vector<Troop>{{first, Here}, {second, Home}};
    };
    const std::vector<Troop> any = army("Wall Halberdier");
    // By the numbers of their cards.
    const auto healthOf = [](const std::string& unit) { return Card(unit).GetCardAttributes(1).Health; };
    const auto powerOf = [](const std::string& spell, int level) {
        return Spell(spell).Card->GetCardAttributes(level).Value;
    };
    const auto asMany = [=](const std::string& unit, float health) {
        // A share too small for one unit still brings one: 0.3 of a unit rounds to 0 and is raised
        // to 1.
        return std::max(static_cast<int>(Engine::RoundEven(health / healthOf(unit))), 1);
    };
    const auto sixthWith = [=](const std::string& first) {
        // Each stack of 20 gives a sixth of its health, rounded down before the sum. With 50 and
        // 40 health per unit that is 166 + 133 = 299, whereas a sixth of the total would be 300.
        return std::floor(20 * healthOf(first) / 6) + std::floor(20 * healthOf("Snow Lynx") / 6);
    };
    const float wolves = 20 * healthOf("Rime Wolf");
    const auto afterBlow = [this](std::function<bool()> isSo) {
        // The condition is captured by value, because the returned closure outlives this call. The
        // blow comes first, so the condition sees its effects and the losses on both sides.
        return [this, isSo] {
            Strike(Own(), Foe());
            return isSo();
        };
    };
    // Expected values belong to level 3 of the ability. Critical hits at 0.07 are 0.05 from 5
    // luck, made 40% more frequent. Of 20 fallen, 14% are 2.8 and 29% are 5.8, hence the 3 and 6
    // that get up. Old Bones adds 12% of the card's health to the usual 100, so a card with 50
    // health would give 106.
    return {
        {"Shield Drill", "+20 defence</color> for Castle units", 100, any, OnlyFirstHas(&UnitStats::Defense, 120)},
        {"Outriders", "+25 attack</color> for Rider or Flyer units", 100, army("Gloom Bat"), OnlyFirstHas(&UnitStats::Attack, 125)},
        {"Cold Iron", "+25 attack", 100, army("Snow Lynx", "Dawn Archer"), OnlyFirstHas(&UnitStats::Attack, 125)},
        {"Branded", "+25 attack", 100, army("Ember Hound"), OnlyFirstHas(&UnitStats::Attack, 125)},
        {"War Paint", "+25 attack", 100, army("Tusk Boar"), OnlyFirstHas(&UnitStats::Attack, 125)},
        {"Old Bones", "+12% health", 100, army("Bone Soldier"), OnlyFirstHas(&UnitStats::Health, 100 + 0.12f * healthOf("Bone Soldier"))},

        {"Old Campaigner", "Morale +5", 100, any, Property(Morale, 0.05f)},
        {"Colours High", "Morale +6", 100, any, Property(Morale, 0.06f)},
        {"No Quarter", "Critical damage +25%", 100, any, Property(CriticalDamageModifier, 1.75f)},
        {"Night's Luck", "Critical hits come 40% more often", 100, any, Property(CriticalChange, 0.07f)},
        {"Pit Props", "Defence bonus +20%", 100, any, [this] { return Own().UnitStats().Defense == 124.0f; }},
        {"First Ashore", "Attack bonus +16", 100, any, [this] { return Own().UnitStats().Attack == 116.0f; }},
        {"Deep Well", "Mana +8", 100, any, [this] { return HeroOf(0).CurrentMana == 48; }},

        {"Pick Work", "36% chance of Sunder (-30% defence) for Dungeon units", 36, army("Maze Bull"),
         afterBlow([this] { return Foe().UnitStats().Defense == 70.0f; })},
        {"Bearskins", "60% chance of Thick Hide for Melee units", 60, any, afterBlow([this] { return Lost(Own()) < 155; })},
        {"Both Hands", "25% chance of Double Strike for Mesa Orc or Hill Ogre", 25, army("Hill Ogre"),
         afterBlow([this] { return Lost(Foe()) == 200 + 190; })},
        {"Thirst", "60% chance of Life Drain for Flyer units", 60, army("Crown Griffin"),
         afterBlow([this] { return Lost(Own()) == 180 - 57; })},

        {"Long Winter", "Increases damage of ice spells by 30%", 100, any,
         Strengthens({"Rime Pike", "Skipping Shards", "White Squall"}, 1.3f)},
        {"Stoke", "damage of fire spells by 30%", 100, any,
         Strengthens({"Ember Dart", "Leaping Flame", "Hearth Ring", "Falling Forge"}, 1.3f)},
        {"Thunderhead", "damage of storm spells by 35%", 100, any, Strengthens({"Sky Anvil", "Storm Stitch", "Star Furrow"}, 1.35f)},
        {"Thaw Song", "amount of healing spells by 41%", 100, any,
         Strengthens({"Field Dressing", "Second Wind", "Deep Roots", "Roll Call"}, 1.41f)},
        {"Thrift", "Reduces mana cost of all spells by 16%", 100, any,
         [this] { return InBook("Final Notice").ManaCost == 20 && InBook("Gall Drop").ManaCost == 3; }},
        {"Long Whisper", "duration of weakening spells by 1, Reduces mana cost of weakening spells by 10%", 100, any, [this] {
             // Flint Coat is no weakening spell and shows that the longer duration stays with its
             // own kind.
             const DynamicHeroSpell& spell = InBook("Snuffed Candle");
             return spell.Stats().Duration() == 2 && spell.ManaCost == 18 && InBook("Flint Coat").Stats().Duration() == 3;
         }},

        {"Sinking Floor", "50% chance in every round to cast Clay Boots of level 8", 50, any,
         [this] { return Foe(0).UnitStats().Movement + Foe(1).UnitStats().Movement == 6 + 5 - 3; }},
        {"Tailwind", "60% chance in every round to cast Quick March of level 8", 60, any,
         [this] { return Own(0).UnitStats().Movement + Own(1).UnitStats().Movement == 4 + 6 + 3; }},
        {"Hush", "Flint Coat of level 8 in the first round", 100, any, [=, this] {
             // Either stack may receive the spell, so the sum is checked: twice the usual 100 and
             // the spell's value once, even after a second round has begun. Mana stays at 40, so
             // the hero pays nothing for it.
             NextTurn();
             return Own(0).UnitStats().Defense + Own(1).UnitStats().Defense == 200.0f + powerOf("Flint Coat", 7) && HeroOf(0).CurrentMana == 40;
         }},
        {"Stray Sparks", "Ember Dart of level 9 in every round", 100, any, [=, this] {
             // Two rounds have begun by now, so two sparks have hit. Their damage is summed over
             // both foes, as either may be the target. The hero's own cast for the turn must
             // remain unused.
             NextTurn();
             return static_cast<float>(Lost(Foe(0)) + Lost(Foe(1))) == 2 * powerOf("Ember Dart", 9) && !Context().Player(0).SpellCastThisTurn;
         }},

        {"Night Shift", "with 29% of", 100, any, Summons("Blind Delver", asMany("Blind Delver", 0.29f * sixthWith("Wall Halberdier")))},
        {"Honour Guard", "with 34% of", 100, army("War Rhino"), Summons("Gate Warden", asMany("Gate Warden", 0.34f * sixthWith("War Rhino")))},
        {"Ninth Camp", "with 39% of", 100, any, Summons("Tusk Boar", asMany("Tusk Boar", 0.39f * sixthWith("Wall Halberdier")))},
        {"From the Ashes", "with 19% of its health", 100, any, Raises(1, "Cinder Imp", asMany("Cinder Imp", 0.19f * wolves))},
        {"New Recruits", "with 19% of its health", 100, any, Raises(1, "Bone Soldier", asMany("Bone Soldier", 0.19f * wolves))},
        {"Speak Again", "14% get up", 100, any, Raises(1, "Rime Wolf", 3)},
        {"Court of Dusk", "29% get up", 100, any, Raises(1, "Rime Wolf", 6)},
        {"Not Dismissed", "14% get up", 100, any, Raises(0, "Wall Halberdier", 3)},
        {"The Sky Relents", "29% get up", 100, any, Raises(0, "Wall Halberdier", 6)},
    };
}
// clang-format on

}

TEST_F(EveryHeroAbilityTest, DoesWhatItsTextSays)
{
    // The book has to be full before the first battle, because conditions look up spells in it and
    // Strengthens compares all of it.
    for (const HeroSpell* spell : Engine::Content::LoadAll<HeroSpell>("Settings/Spells"))
        Book.emplace_back(*spell, 5);
    const std::vector<HeroCase> cases = Cases();
    std::size_t tried = 0;
    for (const Hero* hero : Engine::Content::LoadAll<Hero>("Settings/Vardun"))
        for (const HeroAbilitySetup* ability : hero->GetAbilities(hero->MaxRank))
        {
            SCOPED_TRACE(ability->Name());
            const auto each = std::ranges::find(cases, ability->Name(), &HeroCase::Ability);
            // Stops at an ability without a case, as the search result is used right below.
            // Whoever adds an ability has to add a row to Cases().
            ASSERT_NE(each, cases.end());
            EXPECT_TRUE(HasChance(each->Chance, [&] {
                // Each try gets a battle of its own, since Happens leaves the old one changed.
                BeginWith(*hero, *ability, each->Own);
                return each->Happens();
            }));
            // Reads the text for the hero of the last battle tried, at the level BeginWith gave
            // him, and so has to follow HasChance.
            const std::string text = ability->GetMergedDescription(HeroOf(0), 3);
            EXPECT_NE(text.find(each->Says), std::string::npos) << text;
            tried++;
        }
    // Finds rows whose ability no hero has any more, and abilities that turn up twice.
    EXPECT_EQ(tried, cases.size());
}

/// Whatever else they can do, and from beside their target, too.
TEST_F(EveryHeroAbilityTest, GivesAnAbilityToAllUnitsThatItIsFor)
{
    // Patience bounds the battles per unit. At a chance of 25%, 60 misses in a row come about 3
    // times in 100 million. Wounds are dealt before the strike, so that Life Drain has something
    // to heal.
    constexpr int WithAllTheirAbilities = 4, Patience = 60, Wounds = 300;
    const std::map<std::string, std::function<bool()>> signs{
        {"Pick Work", [this] { return Foe().UnitStats().Defense < 100.0f; }},
        {"Thirst", [this] { return Lost(Own()) < Wounds; }},
        {"Both Hands", [this] { return Lost(Foe()) > 300; }},
        {"Bearskins", [this] {
             // This ability shows only when the unit is struck, so the foe strikes too. Taking off
             // the earlier wounds leaves the loss from that blow.
             Strike(Foe(), Own());
             return Lost(Own()) - Wounds < 200;
         }}};
    std::set<std::string> tried;
    for (const Hero* hero : Engine::Content::LoadAll<Hero>("Settings/Vardun"))
        for (const HeroAbilitySetup* ability : hero->GetAbilities(hero->MaxRank))
        {
            // Only the first effect of the first level decides whether an ability gives something
            // to units. For other kinds of effect the cast yields null and the ability is skipped.
            const auto* gift = dynamic_cast<const AddUnitEffectHeroAbilityDefinition*>(
                ability->AbilityLevels.front().Effects.front().EffectDef);
            if (!gift)
                continue;
            for (const UnitCard* card : Playing::Service<IVardunUnitCardService>().GetAllCards())
            {
                SCOPED_TRACE(ability->Name() + " for " + card->Name());
                bool isForIt = true, isSeen = false;
                for (int battle = 0; battle < Patience && isForIt && !isSeen; battle++)
                {
                    BeginWith(*hero, *ability, {{card->Name(), Here, WithAllTheirAbilities}});
                    // The condition is asked of a unit in battle, so the battle has to begin
                    // first. If the ability is not for this unit, the loop ends with isSeen still
                    // false, and the comparison below holds.
                    isForIt = gift->Conditions.IsConditionMet(Own());
                    if (!isForIt)
                        continue;
                    Wound(Own(), Wounds);
                    PlayUntil(Own());
                    // The signs reckon without a blow in return: Thirst wants the own loss below
                    // the 300 dealt before, and Bearskins orders the foe's strike itself.
                    Foe().DefensePoints = 0;
                    Strike(Own(), Foe());
                    // An ability of this kind without an entry in signs makes at() throw, so a new
                    // one needs its sign above.
                    isSeen = signs.at(ability->Name())();
                    tried.insert(ability->Name());
                }
                EXPECT_EQ(isSeen, isForIt);
            }
        }
    // Each sign must have been tried on at least one unit, or a condition that fits nobody would
    // pass unnoticed.
    EXPECT_EQ(tried.size(), signs.size());
}

TEST_F(EveryHeroAbilityTest, ItsBuffHasItsIconAndOtherBuffsOfTheKindKeepTheirs)
{
    const Hero& hero = *Engine::Content::Load<Hero>("Settings/Vardun/Castle/AldrenVale");
    const auto abilities = hero.GetAbilities(hero.MaxRank);
    const auto drill = std::ranges::find(abilities, "Shield Drill", &HeroAbilitySetup::Name);
    ASSERT_NE(drill, abilities.end());
    BeginWith(hero, **drill, {{"Wall Halberdier", Here}});
    const IUnitBuff& buff = **Own().BuffsCollection().begin();
    EXPECT_EQ(buff.Icon(), (*drill)->Icon);
    // A buff made straight from the same template lacks the ability's icon, so the icon has to be
    // set on the single buff and not on the shared template.
    EXPECT_NE(buff.Template()->CreateBuff(1, 1)->Icon(), (*drill)->Icon);
}

TEST_F(EveryHeroAbilityTest, SaysMoreWithEachLevel)
{
    for (const Hero* hero : Engine::Content::LoadAll<Hero>("Settings/Vardun"))
        for (const HeroAbilitySetup* ability : hero->GetAbilities(hero->MaxRank))
        {
            // A set keeps equal texts once, so its size reaches the highest level only if all
            // levels read differently: three levels with two alike leave 2.
            std::set<std::string> texts;
            for (int level = 1; level <= ability->MaxLevel(); level++)
                texts.insert(ability->GetMergedDescription(*CardsPlayerHero::Create(*hero), level));
            EXPECT_EQ(std::ssize(texts), ability->MaxLevel()) << hero->Name() << ": " << ability->Name();
        }
}
