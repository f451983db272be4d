#pragma once

#include <gtest/gtest.h>

#include "Engine/Tasks/TaskSource.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

class CombatStateMachine;
class VardunCardsUnitGenerator;

/// A stack of a real card, by its name, with its front on a cell.
struct Troop
{
    std::string Name;
    glm::ivec2 At;
    int Level = 1;
};

/// Battles with the game's own content, led by the real states, in which the test gives every order. To keep the sums
/// easy, every stack is 20 units with 100 health, 10 damage and as much attack as defence: a plain blow takes 200, and
/// the answer to it 180.
///     Begin({{"Snow Lynx", {4, 3}}}, {{"Rime Wolf", {5, 3}}});
///     Strike(Own(), Foe());
///     EXPECT_EQ(Lost(Foe()), 200);
class Trial : public testing::Test
{
protected:
    Trial();
    ~Trial() override;

    /// Up to the first play. Each battle has a seed of its own.
    void Begin(const std::vector<Troop>& own, const std::vector<Troop>& foes);
    /// The same on the screen, where things take their time.
    void BeginOnScreen(const std::vector<Troop>& own, const std::vector<Troop>& foes);
    /// Only opens it: the battle begins when it has.
    void OpenScreen(const std::vector<Troop>& own, const std::vector<Troop>& foes);

    BattleContext& Context() const { return *m_Context; }
    /// In the order of their coming.
    IUnit& Own(std::size_t index = 0) const { return *m_Units[0].at(index); }
    IUnit& Foe(std::size_t index = 0) const { return *m_Units[1].at(index); }
    /// A stack that came later; none when there is no such stack.
    IUnit* Newcomer() const;
    IPlayerHero& HeroOf(int side) const;
    Cell& At(const glm::ivec2& at) const { return *Context().Grid.Cells().Find(at); }

    /// The unit that plays does no more; the battle goes on to the next play, or to its end.
    void EndPlay();
    /// A unit waits for the orders of the test, which may end its play without waiting for the next one.
    bool IsWaitingForTest() const { return m_Play.has_value(); }
    void FinishPlay() { std::exchange(m_Play, std::nullopt).value().Complete(); }
    /// The others do nothing until it plays.
    void PlayUntil(const IUnit& unit);
    void NextTurn();
    /// When the attacker's play has come.
    void Strike(IUnit& attacker, IUnit& target);
    /// For side 0: at the unit, or at its cell, or at whatever the spell finds by itself.
    void Cast(const DynamicHeroSpell& spell, IUnit& target);
    void Wound(IUnit& unit, float damage);

    /// Health, that of the fallen included.
    static int Lost(const IUnit& unit);
    static const HeroSpell& Spell(const std::string& name);
    static const UnitCard& Card(const std::string& name);
    /// Whether something that came true so often may have this chance.
    static testing::AssertionResult HasChance(int percent, const std::function<bool()>& happens);

    Driver Game;
    /// Leads side 0 in the next battle; none: a hero with nothing but 40 mana, like the other side's.
    std::shared_ptr<CardsPlayerHero> Leader;
    /// The spells of both sides.
    std::vector<DynamicHeroSpell> Book;
    /// Lines in the log that the test brings about on purpose.
    int ExpectedErrors = 0;

private:
    CombatSetup MakeSetup(const std::vector<Troop>& own, const std::vector<Troop>& foes);
    void Arrange(const std::vector<Troop>& own, const std::vector<Troop>& foes);
    void RunToPlay();
    void Await(const Engine::Task<>& task);

    HeadlessCellGrid m_Grid{11, 7};
    CombatTimingSettings m_Timing;
    std::unique_ptr<VardunCardsUnitGenerator> m_Generator;
    std::unique_ptr<CombatStateMachine> m_Machine;
    std::shared_ptr<BattleContext> m_Context;
    std::vector<IUnit*> m_Units[2];
    std::optional<Engine::TaskSource<>> m_Play; // while a unit waits for orders
    int m_Seed = 0;
};

}
