/*
 * Tests the edges of casting: casts that must do nothing, how healing is rounded, when the
 * computer holds back, and whether effects appear and go away again. Each test begins a battle
 * through Trial and then reads what a cast has done from the health lost, the mana spent or the
 * effects in the scene. For the computer's choices mana is the only sign, so a lower CurrentMana
 * counts as a cast.
 */
#include "Engine/Content/Content.h"
#include "Engine/Objects/Scenes.h"
#include "Game/Battle/Brains/Choices/GameActions.h"
#include "Game/Battle/Brains/VardunSimpleCasterAiBrain.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Tests/Game/Battle/Trial.h"

using namespace Vardun;

namespace
{

using CastingTest = Trial;

}

TEST_F(CastingTest, ACastWithoutItsTargetOrCalledOffDoesNothing)
{
    Begin({{"Snow Lynx", {0, 0}}}, {{"Rime Wolf", {5, 3}}});
    Engine::CancelSource calledOff;
    calledOff.Cancel();
    const DynamicHeroSpell dart(Spell("Ember Dart"), 5), ring(Spell("Hearth Ring"), 5);
    const SpellContext cast(Context(), 0, dart.Stats(), nullptr);

    EXPECT_TRUE(dart.Spell->CastAsync(cast, {}, false).IsDone());
    EXPECT_TRUE(ring.Spell->CastAsync(cast, {}, false).IsDone());
    // One error for each of the two casts above that lack a target; the casts below have theirs
    // and are only called off, which adds none.
    ExpectedErrors = 2;
    EXPECT_TRUE(dart.Spell->CastAsync(TargetedSpellContext(cast, SpellTarget::Of(Foe(), 0)), calledOff.Token(), false)
                    .IsDone());
    EXPECT_TRUE(ring.Spell->CastAsync(AreaSpellContext(cast, At({5, 3})), calledOff.Token(), false).IsDone());
    EXPECT_EQ(Lost(Foe()), 0);
}

TEST_F(CastingTest, HealingRoundsHalvesToEven)
{
    Begin({{"Snow Lynx", {0, 0}}}, {{"Rime Wolf", {5, 3}}});
    Wound(Own(), 90.0f);
    DynamicHeroSpell spell(Spell("Field Dressing"), 1);
    // The rounds build on each other: 10.5 heals 10 and leaves 80 of 90, then 11.5 heals 12 and
    // leaves 68. Rounding halves up would leave 79 after the first round.
    for (const auto& [value, left] : {std::pair(10.5f, 80), std::pair(11.5f, 68)})
    {
        spell.Stats().Value = value;
        Cast(spell, Own());
        EXPECT_EQ(Lost(Own()), left);
    }
}

TEST_F(CastingTest, TheComputerCastsNothingForAllThatWouldDoNothing)
{
    const auto begin = [this](const char* spell) {
        Book = {{Spell(spell), 5}};
        Begin({{"Snow Lynx", {0, 0}}, {"Dawn Archer", {0, 3}}}, {{"Rime Wolf", {9, 3}}, {"Pit Spider", {9, 5}}});
        PlayUntil(Own());
    };
    const auto casts = [this] {
        constexpr int Plenty = 100;
        // Mana is filled up before each try, so a spell that is not cast cannot be explained by
        // its price.
        HeroOf(0).CurrentMana = Plenty;
        EXPECT_TRUE(SpellCastAction().Action(Context(), {}).IsDone());
        return HeroOf(0).CurrentMana < Plenty;
    };
    begin("Roll Call");
    EXPECT_FALSE(casts());
    // With everybody healthy the spell has nothing to do. One wound changes that, and the cast
    // heals it, so the third try has to hold back again.
    Wound(Own(1), 30.0f);
    EXPECT_TRUE(casts());
    EXPECT_FALSE(casts());
    for (const char* spell : {"Locked Shields", "Cold Sweat"})
    {
        SCOPED_TRACE(spell);
        begin(spell);
        EXPECT_TRUE(casts());
        // The first cast has put the effect on the stacks already, so a second would add nothing.
        EXPECT_FALSE(casts());
    }
}

TEST_F(CastingTest, ACarelessHeroHealsOnlyWhoIsWounded)
{
    Book = {{Spell("Field Dressing"), 5}};
    Begin({{"Snow Lynx", {0, 0}}}, {{"Rime Wolf", {9, 3}}});
    PlayUntil(Own());
    VardunSimpleCasterAiBrain brain(nullptr, 0);
    // Takes chance out of the test: when this brain does not cast, it is because nobody is
    // wounded.
    brain.CastChance = 1.0f;
    const auto casts = [&] {
        const int mana = HeroOf(0).CurrentMana;
        EXPECT_TRUE(brain.PlayAsync(Context(), {}).IsDone());
        return HeroOf(0).CurrentMana < mana;
    };
    EXPECT_FALSE(casts());
    Wound(Own(), 30.0f);
    EXPECT_TRUE(casts());
}

TEST_F(CastingTest, EverySpellIsSeenAndLeavesNothingOnTheScreen)
{
    BeginOnScreen({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}, {"Pit Spider", {7, 2}}});
    const auto effects = &Engine::Scenes::AllOf<UnitEffectPrefab>;
    for (const HeroSpell* spell : Engine::Content::LoadAll<HeroSpell>("Settings/Spells"))
    {
        SCOPED_TRACE(spell->Name());
        // The same units serve for all spells, so their numbers are restored each round and the
        // own stack is wounded again to give healing something to do.
        Foe(0).Stack().Count = Foe(1).Stack().Count = Own().Stack().Count = 20;
        Wound(Own(), 150.0f);
        // Gives the effects of the previous spell time to end. The check for leftovers therefore
        // concerns that spell, although the trace already names the next one.
        Game.Pass(2.5);
        EXPECT_EQ(effects().size(), 0u);
        Cast({*spell, 1}, spell->Type == SpellType::Buff || spell->Type == SpellType::Heal ? Own() : Foe());
        EXPECT_GT(effects().size(), 0u);
    }
}
