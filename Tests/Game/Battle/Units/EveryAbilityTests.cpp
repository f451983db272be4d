/*
 * Plays a small battle for each claim that an ability's text makes and checks that the claim comes
 * true as often as it should. Two lists of cases, one for abilities seen when their bearer strikes
 * and one for the rest, pair a piece of the text with troops and a function that plays and judges
 * the battle. That function may run only after Begin has set up the troops of its case. The first
 * test also demands a case for every ability in the content, and the second repeats the cases with
 * other cards that have the same ability among several.
 */
#include <glm/geometric.hpp>

#include "Engine/Content/Content.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// An ability, in a battle in which a unit that has it leads side 0, or the other side where it is the one that is hit.
struct AbilityCase
{
    // Carried looks it up by this name, so it must match the name in the unit's stats.
    std::string Ability;
    std::string Says; // a piece of its text
    // The percentage of battles in which Happens should return true. It can differ from the
    // ability's own chance when a case needs several lucky turns.
    int Chance;
    std::vector<Troop> Own;
    std::vector<Troop> Foes;
    // Plays the battle on and then judges it, so it needs a fresh battle for each call.
    std::function<bool()> Happens;
};

// The case lists are built before any battle exists. Their functions therefore capture the fixture
// and ask for Own() and Foe() when they run; a unit looked up while building the list would belong
// to no battle.
class EveryAbilityTest : public Trial
{
protected:
    static constexpr int SecondAbilityLevel = 4;
    // Beside touches Here in the same row and Flank in the next one. Behind is the cell after
    // Beside, so a blow at Beside has something at its back, and Far can be reached only by
    // shooting or moving.
    static constexpr glm::ivec2 Here{4, 3}, Beside{5, 3}, Behind{6, 3}, Flank{4, 2}, Far{8, 3}, Home{0, 0};

    std::vector<AbilityCase> AttackCases();
    std::vector<AbilityCase> DefenceCases();

    /// The first own stack strikes the first foe.
    std::function<bool()> AfterBlow(std::function<bool()> isSo)
    {
        // The check is captured by value, because the returned function is called long after the
        // argument is gone.
        return [this, isSo] {
            Strike(Own(), Foe());
            return isSo();
        };
    }
    // The expected numbers rest on a plain stack of 20 units with 100 health, 10 damage, 100
    // attack and 100 defense, which strikes for 200. The slack takes up rounding; checks that
    // compare Lost directly do not get it.
    bool HasLost(const IUnit& unit, int health) const { return std::abs(Lost(unit) - health) <= m_Slack; }
    std::function<bool()> BlowTakes(int health)
    {
        // Counts all that the exchange costs the foe. For Double Strike that is 200 + 190: the
        // first blow leaves 18 foes, they answer with 180, and the 19 attackers still standing
        // strike again for 190. At a distance there is no answer, hence 400.
        return AfterBlow([this, health] { return HasLost(Foe(), health); });
    }
    std::function<bool()> SpellTakes(const std::string& name, float share)
    {
        return [this, name, share] {
            const DynamicHeroSpell spell(Spell(name), 5);
            Cast(spell, Foe());
            // Compares everything the foe has lost since the battle began, so it must be unhurt
            // before the cast. The share is what gets through: 0.6 for "40% less", with the
            // fraction cut off.
            return Lost(Foe()) == static_cast<int>(share * spell.Stats().Value);
        };
    }
    /// The first own stack begins to play.
    std::function<bool()> AtItsPlay(std::function<bool()> isSo)
    {
        return [this, isSo] {
            // Effects that begin with a unit's turn show only once play has come to it.
            PlayUntil(Own());
            return isSo();
        };
    }
    /// What the first foe loses of its health in the next turns.
    int LostOverTime()
    {
        // Taken first, so that the blow or spell that brought the poison is not counted. Four
        // turns are longer than the poisons here last, so one that ran on too long would show as
        // well.
        const int before = Lost(Foe());
        for (int turn = 0; turn < 4; turn++)
            NextTurn();
        return Lost(Foe()) - before;
    }

    /// From both sides' first stacks.
    const UnitAbilityStats* Carried(const std::string& name) const
    {
        // In many cases the bearer is the one that is hit, so the foe is searched too. Only first
        // stacks are looked at, which is why a case has to put its bearer first.
        for (const IUnit* unit : {&Own(), &Foe()})
            for (const UnitAbilityStats& stats : unit->UnitStats().Abilities)
                if (stats.Name() == name)
                    return &stats;
        return nullptr;
    }

    // How far a loss may be from the expected number in HasLost.
    int m_Slack = 1;

    const std::vector<Troop> Wolves{{"Rime Wolf", Beside}};
    const std::vector<Troop> FarWolves{{"Rime Wolf", Far}};
    const std::vector<Troop> Lynxes{{"Snow Lynx", Here}};
};

template <class Buff>
bool Has(const IUnit& unit)
{
    return unit.BuffsCollection().ContainsBuff<Buff>();
}

// clang-format off
std::vector<AbilityCase> EveryAbilityTest::AttackCases()
{
    // Asks for a loss on the foe's side too, or a blow that never landed would pass as unanswered.
    const auto isUnanswered = AfterBlow([this] { return Lost(Foe()) > 0 && Lost(Own()) == 0; });
    // Shared by Sweep and Scatter: the second foe stands close enough to be hit as well, the third
    // is a cell too far, and the friend next to the fight must be spared.
    const auto hitsSecond = AfterBlow([this] { return HasLost(Foe(1), 200) && Lost(Foe(2)) == 0 && Lost(Own(1)) == 0; });
    return {
        {"Double Strike", "in 30%", 30, {{"Oath Blade", Here}}, Wolves, BlowTakes(200 + 190)},
        {"Double Strike", "in 20%", 20, {{"Dawn Archer", Here}}, FarWolves, BlowTakes(400)},
        {"Strike and Return", "back where it stood", 100, {{"Gloom Bat", Here}}, FarWolves,
         AfterBlow([this] { return Lost(Foe()) == 200 && Own().FrontCell() == &At(Here); })},
        {"Charge", "50% more", 100, {{"Tusk Boar", Here}}, {{"Dawn Archer", Beside}}, BlowTakes(300)},
        {"Charge", "to ranged units", 100, {{"Tusk Boar", Here}}, Wolves, BlowTakes(200)},
        {"Charge", "Thick Hide and Evasion do not help", 100, {{"Tusk Boar", Here}}, {{"Hill Ogre", Beside, 4}}, BlowTakes(200)},
        {"Magic Bolt", "bolts", 100, {{"Lidless Watcher", Here}}, FarWolves, AfterBlow([this] { return Lost(Foe()) > 0; })},
        {"Boulder", "Throws", 100, {{"Coal Thrower", Here}}, FarWolves, BlowTakes(200)},
        {"Silent Blade", "60%", 60, {{"Cave Wyvern", Here, 4}}, Wolves, isUnanswered},
        {"Pounce", "answered", 100, Lynxes, Wolves, isUnanswered},
        {"Point Blank", "full damage", 100, {{"Lidless Watcher", Here}}, Wolves, BlowTakes(200)},
        {"Venom", "15%", 15, {{"Plague Doctor", Here}}, {{"Slag Golem", Far}},
         AfterBlow([this] { return LostOverTime() == 2 * 200; })},
        {"Stunning Blow", "15%", 15, {{"Pale Yeti", Here}}, {{"Wall Halberdier", Beside}}, AfterBlow([this] {
             // The stun has to show in the foe's own turn and be over in the next one, so its
             // state is kept before the turn changes.
             PlayUntil(Foe());
             const bool isStunned = !Foe().CanAttack() && !Foe().CanMove();
             NextTurn();
             return isStunned && Foe().CanAttack();
         })},
        {"Web", "30%", 30, {{"Pit Spider", Here}}, {{"Wall Halberdier", Beside}},
         AfterBlow([this] { return !Foe().CanMove() && Foe().CanAttack(); })},
        {"Sunder", "50% of its attacks take 30%", 50, {{"Blind Delver", Here}}, Wolves,
         AfterBlow([this] { return Foe().UnitStats().Defense == 70.0f; })},
        {"Blight", "50% of its attacks take 15%", 50, {{"Grave Walker", Here}}, Wolves,
         AfterBlow([this] { return Foe().MaxHealth() == 85; })},
        {"Dirge", "25%", 25, {{"Tomb Priest", Here}}, {{"Rime Wolf", Far}, {"Pit Spider", Home}}, AfterBlow([this] {
             // The second foe stands far from the blow and must be weakened as well, the attacker
             // must not.
             return Has<MinimumDamageDebuff>(Foe(0)) && Has<MinimumDamageDebuff>(Foe(1)) && !Has<MinimumDamageDebuff>(Own());
         })},
        {"Life Drain", "by 30%", 100, {{"Night Countess", Here}}, {{"Grave Walker", Beside}}, [this] {
             // Without a wound there would be nothing to win back. After it 17 of 20 units are
             // left, who strike for 170 and heal 30% of that, 51. The loss of 249 means 18 units,
             // so the drain raises one of the fallen.
             Wound(Own(), 300.0f);
             Strike(Own(), Foe());
             return Lost(Own()) == 300 - 51 && Own().Stack().Count == 18;
         }},
        {"Frostbite", "40%", 40, {{"Winter Oracle", Here}}, FarWolves,
         AfterBlow([this] { return Foe().UnitStats().Movement == 6 - 2; })},
        {"Sweep", "35%", 35, {{"Sump Hydra", Here}, {"Snow Lynx", {4, 4}}},
         {{"Rime Wolf", Beside}, {"Hill Ogre", Flank, 4}, {"Snow Lynx", Behind}}, hitsSecond},
        {"Scatter", "20%", 20, {{"Coal Thrower", Here}, {"Snow Lynx", {7, 3}}},
         {{"Rime Wolf", Far}, {"Bone Soldier", {9, 3}}, {"Snow Lynx", {10, 3}}}, hitsSecond},
        {"Breath", "friends are not spared", 100, {{"Umbral Dragon", Here}, {"Snow Lynx", Behind}}, Wolves,
         AfterBlow([this] { return Lost(Foe()) == 200 && Lost(Own(1)) == 200 && Lost(Own()) == 180; })},
        {"Breath", "two cells far", 100, {{"Umbral Dragon", Here}}, {{"War Rhino", Beside}, {"Snow Lynx", {7, 3}}},
         AfterBlow([this] { return Lost(Foe(0)) == 200 && Lost(Foe(1)) == 0; })},
        {"Brace", "1.4 times", 100, {{"Wall Halberdier", Here}}, {{"Banner Rider", Beside}}, BlowTakes(280)},
        {"Brace", "riders and flyers", 100, {{"Wall Halberdier", Here}}, Wolves, BlowTakes(200)},
        {"Giant Slayer", "1.4 times", 100, {{"Crown Griffin", Here}}, {{"Furnace Lord", Beside}}, BlowTakes(280)},
        {"Giant Slayer", "at least 1.4 times", 100, {{"Floe Hunter", Here, 4}}, {{"Furnace Lord", {10, 3}}}, BlowTakes(100 + 80)},
        {"Hallowed", "1.3 times", 100, {{"Sun Chaplain", Here, 4}}, {{"Grave Walker", Far}}, BlowTakes(260)},
    };
}

std::vector<AbilityCase> EveryAbilityTest::DefenceCases()
{
    // A hero starts with 40 mana. The pair holds side 0 first, so one comparison shows who gained
    // and who paid.
    const auto mana = [this] { return std::pair(HeroOf(0).CurrentMana, HeroOf(1).CurrentMana); };
    std::vector<AbilityCase> cases = {
        {"Lucky", "5 more", 100, {{"Dust Goblin", Here}}, Wolves, AtItsPlay([this] {
             // Two more turns show that the bonus stays at 5 and does not add up turn after turn.
             NextTurn();
             NextTurn();
             return HeroOf(0).Stats().Luck == 5;
         })},
        {"Ill Omen", "2 less", 100, {{"Lidless Watcher", Here, 4}}, Wolves,
         AtItsPlay([this] { return HeroOf(1).Stats().Luck == -2; })},
        {"Dread", "5 less", 100, {{"Sickle Reaper", Here, 4}}, Wolves,
         AtItsPlay([this] { return HeroOf(1).Stats().Leadership == -5; })},
        {"Rally", "4 more", 100, {{"Oath Blade", Here, 4}}, Wolves,
         AtItsPlay([this] { return HeroOf(0).Stats().Leadership == 4; })},
        {"Focus", "20% less", 100, {{"Winter Oracle", Here, 4}}, Wolves, AtItsPlay([this] {
             // The enemy still pays the whole 24. A fifth less is 19.2, which is rounded up to 20.
             return HeroOf(0).Spells().begin()->ManaCost == 20 && HeroOf(1).Spells().begin()->ManaCost == 24;
         })},
        {"Smother", "25%", 100, {{"Smoke Ifrit", Here}}, Wolves, AtItsPlay([=] { return mana() == std::pair(40, 30); })},
        {"Mana Thief", "In 50% of its turns it steals 10%", 25, {{"Cinder Imp", Here}}, Wolves, AtItsPlay([=, this] {
             NextTurn();
             // The first theft takes 10% of 40, the second 10% of the remaining 36, cut down to 3.
             // Both succeed in a quarter of the battles, which is why the case says 25 and not 50.
             return mana() == std::pair(40 + 4 + 3, 40 - 4 - 3); // in both of two turns
         })},
        {"Thorns", "20%", 100, Lynxes, {{"Slag Golem", Beside}}, AfterBlow([this] { return Lost(Own()) == 36; })},
        {"Thorns", "hand to hand", 100, {{"Coal Thrower", Here}}, {{"Slag Golem", Far}},
         AfterBlow([this] { return Lost(Own()) == 0; })},
        {"Last Spark", "40%", 100, {{"Banner Rider", Here}}, {{"Ember Hound", Beside}, {"Pit Spider", Far}}, [this] {
             // Leaves 100 of 2000 health, so the next blow of 200 is sure to kill. The 80 that
             // come back are 40% of 200.
             Wound(Foe(), 1900.0f); // before it has ever played
             Strike(Own(), Foe());
             return !Foe().Alive() && Lost(Own()) == 80;
         }},
        {"Pavise", "30% less", 100, {{"Coal Thrower", Here}}, {{"Bone Soldier", Far}}, BlowTakes(140)},
        {"Pavise", "ranged units and casters", 100, {{"Lidless Watcher", Here}}, {{"Bone Soldier", Beside}}, BlowTakes(140)},
        {"Pavise", "from ranged units and casters", 100, Lynxes, {{"Bone Soldier", Beside}}, BlowTakes(200)},
        {"Thick Hide", "from melee units, riders and flyers", 100, {{"Lidless Watcher", Here}}, {{"Hill Ogre", Beside, 4}}, BlowTakes(200)},
        {"Thick Hide", "15% less", 100, Lynxes, {{"Hill Ogre", Beside, 4}}, BlowTakes(170)},
        {"Thick Skull", "40% less", 100, Lynxes, {{"Blind Delver", Far, 4}}, SpellTakes("Sky Anvil", 0.6f)},
        {"Evasion", "50% less from 25%", 25, Lynxes, {{"Wailing Shade", Beside, 4}}, BlowTakes(100)},
        {"Fire Ward", "60% less", 100, Lynxes, {{"Slag Golem", Far, 4}}, SpellTakes("Hearth Ring", 0.4f)},
        {"Fire Ward", "fire spells", 100, Lynxes, {{"Slag Golem", Far, 4}}, SpellTakes("Sky Anvil", 1.0f)},
        {"Magic Ward", "50% less", 100, Lynxes, {{"Umbral Dragon", Far, 4}}, SpellTakes("Sky Anvil", 0.5f)},
        {"Unmoved", "No spell can weaken", 100, Lynxes, {{"Rime Golem", Far, 4}}, [this] {
             // None of the six may leave a buff or take health, since SpellTakes afterwards counts
             // the whole loss. The last spell shows that plain damage still gets through in full.
             for (const char* spell : {"Clay Boots", "Creeping Rust", "Leaden Arms", "Ill Star", "Snuffed Candle", "Cold Sweat"})
                 Cast({Spell(spell), 5}, Foe());
             return !Foe().BuffsCollection().HasActiveBuff() && SpellTakes("Sky Anvil", 1.0f)();
         }},
        {"Slow-witted", "Never", 100, {{"Wall Halberdier", Here}}, {{"Grave Walker", Beside}},
         AfterBlow([this] { return Lost(Own()) == 0; })},
        {"Magic Ward", "except poison", 100, Lynxes, {{"Umbral Dragon", Far, 4}}, [this] {
             const DynamicHeroSpell poison(Spell("Marsh Breath"), 5);
             PlayUntil(Own());
             Cast(poison, Foe());
             // Three turns of the full value: the ward, which halves other spells, takes nothing
             // off.
             return LostOverTime() == 3 * static_cast<int>(poison.Stats().Value);
         }},
        {"Frenzy", "In 50% of its battles it deals 30% more", 50, {{"Tundra Bear", Here}}, Wolves,
         AtItsPlay([this] {
             // The bonus is reckoned from the damage of the card's template, while the unit in
             // this battle has a base of 10, so the two are added here by hand.
             const glm::vec2 gain = Own().Template().CurrentStats().Damage * 0.3f;
             return glm::distance(Own().UnitStats().Damage, glm::vec2(10.0f) + gain) < 1.0f;
         })},
        {"Regrowth", "up to 100", 100, {{"Sump Hydra", Here, 4}}, Wolves, AtItsPlay([this] {
             // The wound kills one unit and takes 60 from the next. Regrowth fills up those 60 but
             // does not raise the dead, so 100 stay lost although it could heal more.
             Wound(Own(), 160.0f);
             // Its present turn began before the wound, so it has to end before the next one can
             // heal.
             EndPlay();
             PlayUntil(Own());
             return Lost(Own()) == 100;
         })},
        {"Chill", "by a cell", 100, {{"Rime Golem", Here}}, {{"Rime Wolf", Beside}, {"Pit Spider", Far}}, AtItsPlay([this] {
             // The wolf goes from 6 to 5 although the golem has not struck it, the spider far away
             // is slowed too, and the golem keeps its own 3.
             return Foe(0).UnitStats().Movement == 5 && Foe(1).UnitStats().Movement == 4 && Own().UnitStats().Movement == 3;
         })},
        {"Miasma", "In 50% of its battles it poisons all enemies: 5%", 50, {{"Plague Doctor", Here, 4}}, {{"Slag Golem", Far}},
         AtItsPlay([this] { return LostOverTime() == 2 * 10; })},
        {"Mender", "In 50% of its turns it heals the most wounded stack by 40%", 50,
         {{"Sun Chaplain", Here}, {"Snow Lynx", Home}}, Wolves, [this] {
             // The healer gets the smaller wound, so healing itself would show. The other stack
             // gets back 80, which is 40% of 200.
             Wound(Own(0), 50.0f);
             Wound(Own(1), 300.0f);
             PlayUntil(Own());
             return Lost(Own(0)) == 50 && Lost(Own(1)) == 300 - 80;
         }},
        {"Benediction", "casts Steady Hand and Flint Coat on", 100, {{"Dawnwing", Here}, {"Snow Lynx", Home}}, Wolves, AtItsPlay([=, this] {
             // Both spells work on the first stack, with defense well above the usual 100, and
             // unchanged mana on both sides shows that no hero paid for them.
             return Has<MaximumDamageBuff>(Own()) && Own().UnitStats().Defense > 150.0f && mana() == std::pair(40, 40);
         })},
        {"Wild Chant", "In 50%", 50, {{"Bone Shaman", Here}, {"Hill Ogre", Home}}, Wolves,
         AtItsPlay([this] { return Own(0).BuffsCollection().HasActiveBuff() != Own(1).BuffsCollection().HasActiveBuff(); })},
    };
    // A faction, a unit of it that carries its Kinship and another unit of it to profit.
    const std::tuple<const char*, const char*, const char*> kin[] = {
        {"Castle", "Banner Rider", "Dawn Archer"}, {"Dungeon", "Maze Bull", "Pit Spider"},
        {"Glacial", "Elder Mammoth", "Snow Lynx"}, {"Inferno", "Furnace Lord", "Ember Hound"},
        {"Necropolis", "Tomb Priest", "Bone Soldier"}, {"Stronghold", "Mesa Orc", "Tusk Boar"}};
    // The third own stack must be a stranger. That is a Rime Wolf, except for Glacial, its own
    // faction, where a Dawn Archer takes its place. The foe is of the same kin and must still get
    // nothing.
    for (const auto& [faction, leader, follower] : kin)
        cases.push_back({"Kinship", std::string(faction) + " units have 12 more", 100,
                         {{leader, Here, 4}, {follower, Home}, {faction[0] == 'G' ? "Dawn Archer" : "Rime Wolf", {0, 6}}},
                         {{follower, Far}}, AtItsPlay([this] {
                             const auto bonus = [](IUnit& unit) { return unit.UnitStats().Attack + unit.UnitStats().Defense - 200.0f; };
                             // Attack and defense are 100 each without the bonus, so 12 more of
                             // both make 24.
                             return bonus(Own(0)) == 24.0f && bonus(Own(1)) == 24.0f && bonus(Own(2)) == 0.0f && bonus(Foe()) == 0.0f;
                         })});
    return cases;
}
// clang-format on

}

TEST_F(EveryAbilityTest, DoesWhatItsTextSays)
{
    // Gives the heroes a spell, without which Focus would have no mana cost to compare. It is set
    // before Begin, which sets up the battle.
    Book = {{Spell("Final Notice"), 1}};
    // Collects the ability assets themselves and not their names, so two abilities that share a
    // name each need their own case.
    std::set<const UnitCardAbility*> tried;
    for (const std::vector<AbilityCase>& cases : {AttackCases(), DefenceCases()})
        for (const AbilityCase& each : cases)
        {
            SCOPED_TRACE(each.Ability + ": " + each.Says);
            // Each attempt begins a new battle, so nothing is left over from the one before.
            EXPECT_TRUE(HasChance(each.Chance, [&] {
                Begin(each.Own, each.Foes);
                return each.Happens();
            }));
            // Reads the bearer from the last battle that was played. Without one the test stops,
            // as there is no text to compare.
            const UnitAbilityStats* stats = Carried(each.Ability);
            ASSERT_TRUE(stats);
            EXPECT_NE(stats->Description().find(each.Says), std::string::npos) << stats->Description();
            tried.insert(stats->Ability);
        }
    // The folder may hold other assets, which the cast leaves out. An ability added there without
    // a case fails here.
    for (const Engine::Asset* asset : Engine::Content::LoadAll<Engine::Asset>("Settings/Abilities"))
        if (const auto* ability = dynamic_cast<const UnitCardAbility*>(asset))
            EXPECT_TRUE(tried.contains(ability)) << asset->Name();
}

TEST_F(EveryAbilityTest, WorksBesideTheOthersThatItsUnitHas)
{
    Book = {{Spell("Final Notice"), 1}};
    m_Slack = 25; // kin fight better, and what the text says must still be seen
    const auto& cards = Playing::Service<IVardunUnitCardService>();
    // Returns a copy, since the list it searches ends with the call. Where the ability is not
    // found, the Ability of the result is null, and the callers test for that.
    const auto abilityOf = [&](const UnitCard& card, int level, const std::string& name) {
        const auto stats = cards.CreateUnitTemplate(card, level)->CurrentStats().Abilities;
        const auto found = std::ranges::find(stats, name, &UnitAbilityStats::Name);
        return found == stats.end() ? UnitAbilityStats() : *found;
    };
    for (const std::vector<AbilityCase>& cases : {AttackCases(), DefenceCases()})
        for (AbilityCase each : cases)
        {
            // Points into this loop's own copy of the case, so another card can be put in the
            // bearer's place while the rest of the battle stays the same. Some troop of the case
            // must have the ability at its level, as the pointer is used right after the search.
            Troop* bearer = nullptr;
            for (std::vector<Troop>* side : {&each.Own, &each.Foes})
                for (Troop& troop : *side)
                    if (!bearer && abilityOf(Card(troop.Name), troop.Level, each.Ability).Ability)
                        bearer = &troop;
            // Kept before the loop, because the bearer's name and level are overwritten in it.
            const UnitCard& usual = Card(bearer->Name);
            const UnitAbilityStats known = abilityOf(usual, bearer->Level, each.Ability);
            for (const UnitCard* card : cards.GetAllCards())
            {
                const UnitAbilityStats stats = abilityOf(*card, SecondAbilityLevel, each.Ability);
                // A shooter does hand to hand what others do there if it has learnt it, but never strikes twice.
                const bool fightsAlike =
                    card->UnitType()->Ranged == usual.UnitType()->Ranged ||
                    (abilityOf(*card, SecondAbilityLevel, "Point Blank").Ability && each.Ability != "Double Strike");
                // A card is passed over if it lacks this very ability, fights in another way, or
                // has no second ability that could get in the way.
                if (stats.Ability != known.Ability || !fightsAlike ||
                    card->GetCardAttributes(SecondAbilityLevel).Abilities.size() < 2)
                    continue;
                SCOPED_TRACE(card->Name() + ", " + each.Ability + ": " + each.Says);
                *bearer = {card->Name(), bearer->At, SecondAbilityLevel};
                // Cards can have the same ability with different chances. If the case simply
                // repeats the ability's chance, the card's own is expected instead. A chance made
                // up of several turns, like the 25 of Mana Thief, stays as the case has it.
                const bool isItsChance = static_cast<float>(each.Chance) == known.Chance;
                EXPECT_TRUE(HasChance(isItsChance ? static_cast<int>(stats.Chance) : each.Chance, [&] {
                    Begin(each.Own, each.Foes);
                    return each.Happens();
                }));
            }
        }
}
