/*
 * Plays whole blows in the real battlefield scene and compares what is seen with what the rules
 * report. The fixture spawns units with attacks, defenses and movement loaded from the settings;
 * Strike starts DealDamage and lets frames pass until its task is done, calling the test's
 * observer in each. Tests combine that observer with the UnitHit event to learn where figures and
 * arrows are when a hit lands. The time scale is shared by the whole program, so the fixture puts
 * it back to 1 at its end.
 */
#include <glm/geometric.hpp>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Objects/Place.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Screens/BattleView.h"
#include "Game/Battle/Units/Attacks/UnitAttack.h"
#include "Game/Battle/Units/Defenses/UnitDefense.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Movement/UnitMovementType.h"
#include "Game/Battle/Units/UnitEvents.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Battle/Units/Views/AnimationSounds.h"
#include "Game/Battle/Units/Views/AnimationUnitDead.h"
#include "Game/Battle/Units/Views/UnitAnimator.h"
#include "Game/Cards/Units/UnitTemplate.h"
#include "Tests/Driver/Driver.h"

using namespace Vardun;

namespace
{

/// Units on a battlefield that is seen, with the attacks that designers have made.
class BlowTest : public testing::Test
{
protected:
    BlowTest() { Generator.SpawnPlayerUnits(Context); }
    ~BlowTest() override { Engine::Time::SetScale(1.0f); }

    // Recruits have 10 health and deal 1 damage each. The default of ten lets a target survive a
    // blow and strike back, while a stack of one falls to it.
    IUnit& Add(int playerNumber, const glm::ivec2& at, const std::string& attack = "Melee", int count = 10)
    {
        // The stack is made from a reference to this template. Being a deque, Kinds can grow
        // without moving the earlier ones.
        UnitTemplate& kind = Kinds.emplace_back();
        kind.SetName("Recruit");
        kind.Stats = {.Health = 10.0f, .Movement = 3, .Damage = glm::vec2(1.0f), .AttackRange = 1};
        kind.Attack = Engine::Content::Load<UnitAttack>("Settings/Battle/Attacks/" + attack);
        kind.Defense = Engine::Content::Load<UnitDefense>("Settings/Battle/Defenses/Retaliation");
        kind.Movement = Engine::Content::Load<UnitMovementType>("Settings/Movement/Walking");
        IUnit& unit = *Generator.SpawnUnit(Context, playerNumber, std::make_shared<UnitStack>(kind, count),
                                           *Context.Grid.GetByOffset(at.x, at.y));
        Context.Units.Add(unit);
        // The dead unit leaves the context first and is then given back to the generator, so a
        // test should not use it after the blow that kills it.
        unit.UnitDestroyed.Add([this](IUnit& dead, const UnitDiedEventArgs&) {
            Context.Units.Remove(dead);
            Generator.DestroyUnit(dead);
        });
        unit.Initialize(Context);
        unit.OnTurnStart(false);
        return unit;
    }

    /// Looks at each frame. Gives the game time that it took.
    float Strike(IUnit& attacker, IUnit& target, const std::function<void()>& look = [] {})
    {
        const double start = Engine::Time::Game();
        const Engine::Task<AttackResult> strike = attacker.DealDamage(target, {});
        // The observer runs before the check for the end, so it also sees the frame in which the
        // task is done.
        Game.WaitUntil("the blow is over", [&] {
            look();
            return strike.IsDone();
        });
        return static_cast<float>(Engine::Time::Game() - start);
    }

    // The cast to a reference throws if the view has another kind of animator, which fails the
    // test at once.
    static UnitAnimator& AnimatorOf(IUnit& unit) { return dynamic_cast<UnitAnimator&>(unit.View().Animator()); }

    // The order of these members matters: Field is shown by Game, and Context takes its grid and
    // view from Field. The constructor's body then needs both Context and Generator.
    Driver Game;
    Engine::SceneObject& Field = Game.Show("Battle/Battlefield");
    BattleContext Context{{.Seed = 1}, *Field.GetBelow<CellGrid>(), Field.GetBelow<BattleView>()};
    VardunCardsUnitGenerator Generator{{}};
    std::deque<UnitTemplate> Kinds;
};

}

TEST_F(BlowTest, LandsWhenItIsSeenToLandAtAnySpeed)
{
    IUnit& attacker = Add(0, {3, 3});
    IUnit& target = Add(1, {4, 3});
    const glm::vec3 home = attacker.View().Position();
    bool isHit = false;
    target.UnitHit.Add([&](IUnit&, const AttackEventArgs&) { isHit = true; });
    std::vector<float> lengths;
    for (const float speed : {1.0f, 2.0f, 4.0f})
    {
        SCOPED_TRACE(speed);
        Engine::Time::SetScale(speed);
        // A blow and the answer to it use up points, and no new turn starts between the rounds, so
        // both are refilled by hand.
        attacker.ActionPoints = 1;
        target.DefensePoints = 1;
        float reach = 0.0f; // in the frame that shows the hit
        isHit = false;
        lengths.push_back(Strike(attacker, target, [&] {
            // Keeps the first frame after the hit only; later ones would show the attacker on its
            // way home.
            if (isHit && reach == 0.0f)
                reach = glm::distance(attacker.View().Position(), home);
        }));
        EXPECT_GT(reach, 25.0f);
        EXPECT_LT(glm::distance(attacker.View().Position(), home), 0.01f);
    }
    // Lengths are in game time, which runs with the scale, so speed 4 should take as long as speed
    // 1. The margin leaves room for frames that each cover more game time at the higher speed.
    EXPECT_NEAR(lengths[2], lengths[0], 0.35f);
}

TEST_F(BlowTest, TurnsBothToAnAttackerBehind)
{
    IUnit& attacker = Add(0, {5, 3});
    IUnit& target = Add(1, {4, 3});
    int hits = 0;
    // The attacker stands to the right of its target, so both have to turn round. This runs once
    // for the blow and once for the retaliation, hence two hits, and looks at both figures at the
    // very moment of each.
    const auto check = [&](IUnit&, const AttackEventArgs&) {
        hits++;
        EXPECT_TRUE(AnimatorOf(attacker).IsFlipped() && AnimatorOf(target).IsFlipped());
    };
    attacker.UnitHit.Add(check);
    target.UnitHit.Add(check);
    Strike(attacker, target);
    // Gives both the time to turn back before the last check.
    Game.Pass(1.0);
    EXPECT_EQ(hits, 2);
    EXPECT_FALSE(AnimatorOf(attacker).IsFlipped() || AnimatorOf(target).IsFlipped());
}

TEST_F(BlowTest, ArrowsArriveWithTheHitAtAnySpeed)
{
    IUnit& archer = Add(0, {1, 3}, "Ranged");
    IUnit& target = Add(1, {8, 3});
    float distance = 0.0f;
    target.UnitHit.Add([&](IUnit&, const AttackEventArgs&) {
        const auto& arrow = Game.Find("Arrow").GetPlace();
        distance = glm::distance(arrow.Position(), target.View().UnitGraphicRoot()->GetPlace().Position());
    });
    int arrivals = 0;
    for (const float speed : {1.0f, 1.0f, 2.0f, 4.0f})
    {
        SCOPED_TRACE(speed);
        Engine::Time::SetScale(speed);
        // Far beyond any limit below, so a shot without a hit fails instead of passing with the
        // distance of the round before.
        distance = 1000.0f;
        arrivals = 0;
        archer.ActionPoints = 1;
        Strike(archer, target, [&] {
            if (!Game.Has("Arrow"))
                return;
            auto& arrived = Game.Find<ProjectilePrefab>("Arrow").OnReachTarget;
            // The observer runs in each frame that has an arrow. Without clearing, handlers would
            // pile up and a single arrival would be counted many times.
            arrived.Clear();
            arrived.Add([&] { arrivals++; });
        });
        // At higher speed an arrow flies further within one frame, so the limit grows with it: 60
        // at speed 1, 240 at speed 4.
        EXPECT_LT(distance, 60.0f * speed);
        EXPECT_EQ(arrivals, 1);
        EXPECT_FALSE(Game.Has("Arrow"));
    }
}

TEST_F(BlowTest, FallenUnitsAreSeenToFall)
{
    IUnit& attacker = Add(0, {3, 3});
    IUnit& target = Add(1, {4, 3}, "Melee", 1);
    // Taken before the blow, since the unit is destroyed by it. The scene object remains and is
    // used again below.
    auto& token = dynamic_cast<Engine::Component&>(target.View()).Owner();
    Strike(attacker, target);
    EXPECT_TRUE(token.IsActive());
    Game.Pass(0.5);
    // After half a second the effect should be about half way; 0.7 more takes it past its end, and
    // the token is switched off.
    const Engine::Image& ashes = *token.GetBelow<AnimationUnitDead>()->Owner().Get<Engine::Image>();
    EXPECT_NEAR(ashes.Look()->Float("_Progress"), 0.5f, 0.35f);
    Game.Pass(0.7);
    EXPECT_FALSE(token.IsActive());

    // The next one finds it as new.
    IUnit& next = Add(0, {1, 1});
    EXPECT_EQ(&dynamic_cast<Engine::Component&>(next.View()).Owner(), &token);
    Game.Pass(1.2); // it is put on the table
    // Whatever the fall changed has to be undone on the reused token: the effect, the turn of the
    // body and the faded tint.
    EXPECT_FALSE(token.GetBelow<AnimationUnitDead>());
    EXPECT_EQ(token.Child("Figure/Body")->GetPlace().LocalTurn(), 0.0f);
    EXPECT_EQ(token.Child("Figure/Body/Token")->Get<Engine::Image>()->Tint().A, 1.0f);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(BlowTest, ClipsMayNameSoundsThatAreNotThere)
{
    const auto& token = dynamic_cast<Engine::Component&>(Add(0, {1, 1}).View()).Owner();
    // There is no expectation here: the test passes if none of the calls throws or crashes.
    for (const int id : {-1, 0, 99})
        token.Get<AnimationTriggeredSounds>()->PlaySoundEffect(id);
}
