/*
 * Checks the rules of single abilities in whole battles, with the Trial fixture giving the orders
 * for both sides. Two effects defined here make the rules countable: one kills its unit in the
 * middle of a hit and counts the deaths, the other takes mana, so that what is left tells how
 * often it was applied. Walls and replaced defences are set up after Begin, which frees all cells
 * and creates the units anew.
 */
#include "Engine/Content/Content.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"
#include "Game/Battle/Units/Defenses/TriggerEffectDefense.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Tests/Game/Battle/Trial.h"

using namespace Vardun;

namespace
{

using AbilityRulesTest = Trial;

/// Its unit is wiped out while it still takes the first hit.
struct Backfire final : IUnitDefenseEffect
{
    int Deaths = 0;

    Engine::Task<> GetHit(BattleContext&, IUnit& myself, IUnit*, AttackResult&, Engine::CancelToken token) override
    {
        // 5000 is more than the 2000 health of a full stack, so the inner Defend kills. A killing
        // hit leads to Die instead of GetHit, which keeps this from calling itself again.
        AttackResult result = myself.Attack().DamageCalculator().CalcResult(myself, 5000.0f);
        co_await myself.Defend(nullptr, result, token);
    }
    Engine::Task<> Die(BattleContext&, IUnit&, IUnit*, AttackResult&, Engine::CancelToken) override
    {
        Deaths++;
        return {};
    }
};

struct Tithe final : IUnitCombatEffect
{
    explicit Tithe(int mana) : Mana(mana) {}
    int Mana;

    bool ShouldApply(BattleContext&, IUnit&) const override { return true; }
    Engine::Task<> ApplyAsync(BattleContext& context, IUnit&) const override
    {
        // The mana is taken from side 1 whichever unit carries the effect.
        context.Player(1).PlayerHero().CurrentMana -= Mana;
        return {};
    }
};

const TriggerEffectDefense::Registry::Entry<Tithe> g_Tithe("Tithe");

}

TEST_F(AbilityRulesTest, AStackThatFallsWhileItIsHitDiesOnce)
{
    // The spider keeps side 1 in the battle after the wolf has fallen.
    Begin({{"Snow Lynx", {4, 3}}}, {{"Rime Wolf", {5, 3}}, {"Pit Spider", {9, 3}}});
    const auto backfire = std::make_shared<Backfire>();
    dynamic_cast<IHaveDefenseEffects&>(Foe().Defense()).Effects().push_back(backfire);
    Strike(Own(), Foe());
    EXPECT_EQ(backfire->Deaths, 1);
    EXPECT_EQ(Lost(Own()), 0);
}

TEST_F(AbilityRulesTest, AThiefGetsOnlyTheManaThatIsThere)
{
    Begin({{"Cinder Imp", {0, 0}}}, {{"Rime Wolf", {10, 6}}});
    HeroOf(0).CurrentMana = 0;
    HeroOf(1).CurrentMana = 2;
    // Nobody strikes, so mana changes hands just by the passing of turns. The sum has to stay at
    // the 2 that the victim had.
    for (int turn = 0; turn < 30; turn++)
        NextTurn();
    EXPECT_EQ(HeroOf(0).CurrentMana, 2);
    EXPECT_EQ(HeroOf(1).CurrentMana, 0);
}

TEST_F(AbilityRulesTest, ASpellNeverPaysItsCaster)
{
    // Begin hands the book to the heroes, so it is filled first. The cost of 1 must stop at 0 with
    // two oracles on the field, and the unchanged 1 in Book shows that the hero has copies.
    Book = {{Spell("Gall Drop"), 1}};
    Book[0].ManaCost = 1;
    Begin({{"Winter Oracle", {0, 0}, 4}, {"Winter Oracle", {0, 6}, 4}}, {{"Rime Wolf", {10, 6}}});
    NextTurn();
    EXPECT_EQ(HeroOf(0).Spells().begin()->ManaCost, 0);
    EXPECT_EQ(Book[0].ManaCost, 1);
}

TEST_F(AbilityRulesTest, AnUnknownEffectIsLeftOut)
{
    UnitDefenseEffectTypeReferenceDefinition definition;
    definition.Effects = {"LowerOpponentLuck", "NoSuchEffect", "RaiseMorale"};
    EXPECT_EQ(definition.GetEffects({}).size(), 2u);
    // The fixture compares this in its destructor, so it may be set after the unknown name has
    // been logged.
    ExpectedErrors = 1;
}

TEST_F(AbilityRulesTest, AReaperStepsThroughAWall)
{
    Begin({{"Sickle Reaper", {3, 3}}}, {{"Rime Wolf", {10, 6}}});
    // All 7 rows of the column are taken, so there is no way round. This has to follow Begin,
    // which would free the cells again.
    for (int row = 0; row < 7; row++)
        At({4, row}).IsTaken = true;
    PlayUntil(Own());
    EXPECT_FALSE(Own().Movement().IsCellMovableTo(Context(), Own(), At({4, 3})));
    Cell& beyond = At({5, 3});
    ASSERT_TRUE(Own().Movement().IsCellMovableTo(Context(), Own(), beyond));
    EXPECT_TRUE(Own().Move(beyond, Own().Movement().FindPath(Context(), beyond, Own()), {}).IsDone());
    EXPECT_EQ(Own().FrontCell(), &beyond);
    EXPECT_FALSE(At({3, 3}).IsTaken);
}

TEST_F(AbilityRulesTest, ADefenceAppliesItsRuleOnceOrInEveryTurn)
{
    const UnitAbilityStats stats = [] {
        UnitAbilityStats made;
        made.Ability = Engine::Content::Load<UnitCardAbility>("Settings/Abilities/Smother");
        // At 100 the outcome does not hang on luck, and the sums below are exact.
        made.Chance = 100.0f;
        made.Value = 5.0f;
        return made;
    }();
    for (const bool everyTurn : {false, true})
    {
        Begin({{"Wall Halberdier", {0, 0}}}, {{"Rime Wolf", {10, 6}}});
        TriggerEffectDefense design;
        design.Effect = "Tithe";
        design.TriggerEveryTurn = everyTurn;
        design.AbilityEffectService =
            Engine::Content::Load<CombatEffectPrefabService>("Settings/Battle/AbilityEffects");
        std::unique_ptr<UnitDefense> defence = design.Create();
        defence->SetAsAbility(&stats);
        Own().SetDefense(std::move(defence));
        for (int turn = 0; turn < 3; turn++)
            NextTurn();
        // Of 40 mana, three turns at 5 each leave 25, and a single application leaves 35.
        EXPECT_EQ(HeroOf(1).CurrentMana, everyTurn ? 25 : 35);
    }
}
