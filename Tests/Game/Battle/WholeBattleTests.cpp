/*
 * Plays whole battles from seeds and asks Clash along the way whether the state is still
 * consistent; an empty string means that it is. One test runs 700 battles straight through, the
 * other 300 with SlowView and a Monkey that taps, cancels and swaps brains while frames of 0.1
 * pass. Both check that no task is left waiting, and the fixture fails a test during which an
 * error was logged.
 */
#include <gtest/gtest.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Battle/Clash.h"
#include "Tests/Game/Battle/RandomBattles.h"

using namespace Vardun;
using Orlamet::Messages;

namespace
{

/// Ways and blows take their time, and end when they end, whatever was cancelled.
class SlowView final : public IBattleView
{
public:
    IUnitView* TakeUnitView(const IUnitTemplate&) override
    {
        // Views that were given back are handed out again before a new one is made.
        if (m_Free.empty())
            return &m_Units.emplace_back();
        IUnitView* view = m_Free.back();
        m_Free.pop_back();
        return view;
    }
    void ReturnUnitView(IUnitView& view) override { m_Free.push_back(&view); }
    float Shoot(const Engine::Ref<ProjectilePrefab>&, IUnit&, IUnit&) override { return 0.4f; }

private:
    struct SlowAnimator final : IUnitAnimator
    {
        AttackAnimationTime AnimateAttack(IUnit&, const glm::vec3&, bool) override { return {.HitTime = 0.3f}; }
        float GetFlippingLenght() const override { return 0.2f; }
    };
    struct SlowUnit final : IUnitView
    {
        SlowAnimator Moves;
        IUnitAnimator& Animator() override { return Moves; }
        Engine::Task<> TravelTo(const Cell& cell, float seconds, Engine::Ease) override
        {
            // No token reaches this method, so a cancelled move still takes its full time before
            // the view arrives.
            co_await Engine::WaitReal(seconds);
            PlaceOn(cell);
        }
    };
    // A deque, because appending to it leaves the existing elements where they are, and m_Free and
    // the callers hold pointers to them.
    std::deque<SlowUnit> m_Units;
    std::vector<IUnitView*> m_Free;
};

/// A player who taps whatever comes under the finger, some of it twice.
class Monkey
{
public:
    explicit Monkey(int seed) : m_Random(static_cast<std::uint32_t>(seed)) {}

    bool Chance(int percent) { return m_Random.Range(0, 100) < percent; }
    void Tap(const BattleContext& context)
    {
        // One choice serves five calls, the one that makes it and the four that follow, so the
        // same cell or unit gets tapped repeatedly.
        if (m_Taps-- <= 0 || context.Units.IsEmpty())
        {
            m_Taps = 4;
            m_Cell = context.Grid.Cells()[m_Random.Range(0, context.Grid.Cells().Count())];
            m_Unit = m_Random.Range(0, 1000);
        }
        if (Chance(50))
            m_Cell->ForceClick();
        else if (!context.Units.IsEmpty())
        {
            // The stored number is taken modulo the current count, because units may die between
            // two taps: with 8 left, 500 gives index 4.
            IUnit& unit = *context.Units[m_Unit % context.Units.Count()];
            unit.UnitClicked(unit);
        }
        if (Chance(3))
            Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
        if (Chance(2))
            Messages::Publish(ChannelId::Combat::PASS_UNIT);
        if (Chance(2))
            Messages::Publish(ChannelId::Combat::SKIP_UNIT);
    }

private:
    Engine::RandomSource m_Random;
    Cell* m_Cell = nullptr;
    int m_Unit = 0;
    int m_Taps = 0;
};

class WholeBattleTest : public testing::Test
{
protected:
    void SetUp() override { m_Errors = Engine::Logger::Errors(); }
    void TearDown() override
    {
        // Errors() is a running total, so it is compared with its value at SetUp.
        EXPECT_EQ(Engine::Logger::Errors(), m_Errors);
        // Frames and messages are shared between tests. TearDown runs after a fatal assertion too,
        // so leftovers of a failed battle do not reach the next test.
        Engine::Frames::Reset();
        Messages::ClearAll();
    }

private:
    int m_Errors = 0;
};

}

TEST_F(WholeBattleTest, HundredsInARow)
{
    RandomBattles battles;
    battles.Machine->UnitChanged.Add([&](IUnit&) { EXPECT_EQ(Clash(*battles.Machine->Context()), ""); });
    for (int seed = 0; seed < 700; seed++)
    {
        battles.Begin(seed, 4, false);
        ASSERT_TRUE(battles.RunToEnd()) << "seed " << seed;
        const GameResult& result = battles.Machine->Context()->Result;
        // Exactly one side has to win; a draw and a double victory both fail.
        ASSERT_NE(result.Result[0].Win, result.Result[1].Win) << "seed " << seed;
    }
    EXPECT_EQ(Engine::Tasks::Waiting(), 0);
}

TEST_F(WholeBattleTest, WhateverThePlayerDoes)
{
    // Declared before battles, which is given a pointer to it, and therefore destroyed after it.
    SlowView view;
    auto battles = std::make_unique<RandomBattles>(&view);
    for (int seed = 0; seed < 300; seed++)
    {
        Monkey player(seed);
        battles->Machine->SkipsWaits = false;
        for (auto& brain : battles->Brains)
            brain = player.Chance(70) ? std::make_shared<PlayerInputStateMachineBrain>() : nullptr;
        battles->Begin(seed, 4, false);
        const int fate = seed % 4; // fights on, leaves, begins another battle, restarts the game
        bool isDisturbed = false;
        for (int frame = 0; battles->Machine->CombatRunning(); frame++)
        {
            // Stops a battle that hangs: 20000 frames of 0.1 are 2000 seconds of play.
            ASSERT_LT(frame, 20000) << "seed " << seed;
            player.Tap(*battles->Machine->Context());
            if (player.Chance(1))
            {
                // The simple AI takes over in about 70 of 100 swaps, a player's brain in the rest.
                std::shared_ptr<IPlayerBrain> brain = std::make_shared<VardunSimpleAiPlayerBrain>();
                if (player.Chance(30))
                    brain = std::make_shared<PlayerInputStateMachineBrain>();
                Messages::Publish(ChannelId::Combat::SWAP_BRAIN, std::move(brain), player.Chance(50));
            }
            if (fate > 0 && !isDisturbed && player.Chance(1))
            {
                isDisturbed = true;
                if (fate == 1)
                    battles->Machine->CancelCombat();
                else if (fate == 2)
                    battles->Begin(seed + 1, 4, false);
                else
                    break;
            }
            battles->Machine->OnUpdate();
            Engine::Frames::Step(0.1);
            ASSERT_EQ(Clash(*battles->Machine->Context()), "") << "seed " << seed << ", frame " << frame;
        }
        // Still running here means that the loop was left by its break, in the middle of a battle.
        // The old battles are destroyed first, and the new ones are built after ClearAll, so that
        // nothing they may subscribe to is wiped.
        if (battles->Machine->CombatRunning())
        {
            battles.reset();
            Engine::Frames::Reset();
            Messages::ClearAll();
            battles = std::make_unique<RandomBattles>(&view);
            continue;
        }
        // Gives 15 * 0.1 = 1.5 seconds to work that outlasts the battle; the check for waiting
        // tasks would come too early without it.
        for (int i = 0; i < 15; i++) // until the end is announced
        {
            battles->Machine->OnUpdate();
            Engine::Frames::Step(0.1);
        }
        ASSERT_EQ(Engine::Tasks::Waiting(), 0) << "seed " << seed;
    }
}
