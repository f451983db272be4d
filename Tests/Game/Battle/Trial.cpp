/*
 * Runs battles in which the test decides when a play ends. The constructor starts the game and
 * builds a combat state machine on a headless grid; Begin drives that machine, while BeginOnScreen
 * takes its context from the game's own combat controller. The brains of both sides wait on
 * m_Play, a task source that a new play fills and FinishPlay empties and completes. RunToPlay
 * carries the battle from one such wait to the next, and orders such as Strike and Cast are given
 * while it is held there. They need a context, so a battle has to be begun first.
 */
#include "Tests/Game/Battle/Trial.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/Heroes/PlayerGameEffects.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Game/Battle/Skirmish.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using Engine::Content;

namespace
{

std::shared_ptr<CardUnitStack> StackOf(const UnitCard& card, int level)
{
    const auto& cards = Playing::Service<IVardunUnitCardService>();
    const auto stack = std::make_shared<CardUnitStack>(cards.CreateUnitTemplate(card, level), 20);
    stack->MaxCount = stack->Count;
    return stack;
}

std::shared_ptr<CardsPlayerHero> PlainHero()
{
    const auto hero = CardsPlayerHero::Create(*Content::Load<Hero>("Settings/Vardun/Castle/AldrenVale"));
    // Assigning the whole struct puts every stat but Magic back to its default, whatever the
    // loaded hero had.
    hero->Stats() = {.Magic = 15};
    return hero;
}

void Even(IUnit& unit)
{
    UnitStats& stats = unit.UnitStats();
    stats.Health = stats.Attack = stats.Defense = 100.0f;
    // Both components are 10, so a full stack deals 20 * 10 = 200 with no spread.
    stats.Damage = glm::vec2(10.0f);
    // Current health is kept apart from the maximum in the stats, so it has to be set as well.
    unit.SetHealth(100);
}

}

Trial::Trial()
{
    Game.Start();
    Game.ArriveHome();
    m_Generator = std::make_unique<VardunCardsUnitGenerator>(
        UnitGeneratorSetup{Content::Load<PlayerRanges>("Settings/Battle/PlayerRanges"),
                           Content::Load<UnitAttackTypeFactory>("Settings/Battle/AttackFactory"),
                           Content::Load<UnitDefenseTypeFactory>("Settings/Battle/DefenceFactory")});
    m_Machine = std::make_unique<CombatStateMachine>(m_Grid, *m_Generator, nullptr, m_Timing);
    m_Machine->SkipsWaits = true;
    m_Machine->Initialize(*VardunGameContext::Instance());
}

Trial::~Trial()
{
    EXPECT_EQ(Game.Errors(), ExpectedErrors);
    // A test may end without having begun a battle, and then there is no context. Leftover tasks
    // are dropped while the machine and m_Play still exist.
    if (m_Context)
        m_Context->Tasks.Drop();
    m_Machine->DeInitialize();
}

CombatSetup Trial::MakeSetup(const std::vector<Troop>& own, const std::vector<Troop>& foes)
{
    // A play puts a fresh source into m_Play. The brain gets its task, which stays open until
    // FinishPlay completes the source.
    const auto waitForOrders = [this](BattleContext&, IUnit&, Engine::CancelToken) { return m_Play.emplace().Wait(); };
    CombatSetup setup{.EnvironmentSetup = Content::Load<BattleEnvironmentSetup>("Settings/Battle/Environments/Meadow"),
                      .Seed = ++m_Seed};
    for (int side = 0; side < 2; side++)
    {
        // The exchange empties Leader, so a second battle in the same test has a plain hero on
        // side 0 unless the test sets another.
        const std::shared_ptr<CardsPlayerHero> hero = side == 0 && Leader ? std::exchange(Leader, {}) : PlainHero();
        hero->Spells().Setup(Book);
        int slot = 0;
        for (const Troop& troop : side == 0 ? own : foes)
            hero->Lead(StackOf(Card(troop.Name), troop.Level), slot++);
        const auto player =
            std::make_shared<VardunPlayer>(side, "", hero, std::make_shared<ScriptedBrain>(waitForOrders));
        player->SetPlayerEffects(*Content::Load<BasicEffects>("Settings/Battle/PlayerEffects"));
        setup.PlayersSetup.push_back(std::make_shared<CardVardunPlayerSetup>(player, hero->Units));
        setup.PlayersSetup.back()->MaxArmySize = 6;
    }
    return setup;
}

void Trial::Arrange(const std::vector<Troop>& own, const std::vector<Troop>& foes)
{
    // All cells are freed before the first unit is set down; freeing them later would also release
    // the cells of units already placed.
    for (Cell* cell : Context().Grid.Cells())
        cell->IsTaken = false;
    Context().View.ClearObstacles();
    for (int side = 0; side < 2; side++)
    {
        m_Units[side] = Context().UnitsOf(side);
        for (std::size_t i = 0; i < m_Units[side].size(); i++)
        {
            // Unit i is taken to be troop i, so UnitsOf has to give the units in the order of the
            // slots. More units than troops would make at() throw.
            Cell& front = At((side == 0 ? own : foes).at(i).At);
            m_Units[side][i]->OnUnitMoved(front, front, {}, false);
            Even(*m_Units[side][i]);
        }
    }
}

void Trial::Begin(const std::vector<Troop>& own, const std::vector<Troop>& foes)
{
    m_Machine->PrepareCombat(MakeSetup(own, foes));
    // The context is there once PrepareCombat is through, and the units are arranged before
    // StartCombat, so that the first play finds them in place.
    m_Context = m_Machine->Context();
    Arrange(own, foes);
    m_Machine->StartCombat();
    // A test may begin several battles. A source left from the one before would make RunToPlay
    // stop at once.
    m_Play.reset();
    RunToPlay();
}

void Trial::OpenScreen(const std::vector<Troop>& own, const std::vector<Troop>& foes)
{
    CombatSetup setup = MakeSetup(own, foes);
    Playing::Service<IBattleGroundService>().ShowBattleGround(setup);
    // The setup is moved away here, so the battleground has to be shown before this.
    Playing::Service<IScreenHolderLocator>().GetScreenHolder()->Show(CombatScreen::ID, std::move(setup));
}

void Trial::BeginOnScreen(const std::vector<Troop>& own, const std::vector<Troop>& foes)
{
    const auto& controller = Playing::Service<ICombatController>();
    OpenScreen(own, foes);
    // This battle belongs to the game's controller and not to m_Machine, so its context is fetched
    // when that combat runs.
    Game.WaitUntil("the battle", [&] { return controller.CombatRunning(); });
    m_Context = controller.Context();
    Arrange(own, foes);
    RunToPlay();
}

void Trial::RunToPlay()
{
    if (!Context().SkipsWaits)
        return Game.WaitUntil("a play", [this] { return m_Play.has_value(); });
    // With waits skipped the machine is updated by hand, at most 100 times, until a unit asks for
    // orders or the combat is over. In the second case m_Play stays empty.
    for (int step = 0; step < 100 && !m_Play && m_Machine->CombatRunning(); step++)
        m_Machine->OnUpdate();
}

void Trial::Await(const Engine::Task<>& task)
{
    if (!Context().SkipsWaits)
        Game.WaitUntil("the end of an order", [&task] { return task.IsDone(); });
    // With waits skipped nothing here drives the task on, so an order must be complete by the time
    // it returns.
    EXPECT_TRUE(task.IsDone());
}

IUnit* Trial::Newcomer() const
{
    // A stack counts as new while its GetCasualties is null, and the first such stack is taken.
    const auto found = std::ranges::find(Context().Units, nullptr, &IUnit::GetCasualties);
    return found == Context().Units.end() ? nullptr : *found;
}

IPlayerHero& Trial::HeroOf(int side) const
{
    return Context().Player(side).PlayerHero();
}

// FinishPlay takes the source out of m_Play before completing it, so a next play that opens during
// Complete is kept. When no unit is waiting, value() throws.
void Trial::EndPlay()
{
    FinishPlay();
    RunToPlay();
}

void Trial::PlayUntil(const IUnit& unit)
{
    for (int play = 0; play < 100 && Context().CurrentPlayingUnit != &unit; play++)
        EndPlay();
    EXPECT_EQ(Context().CurrentPlayingUnit, &unit);
}

void Trial::NextTurn()
{
    for (const int turn = Context().Turn.Number; Context().Turn.Number == turn;)
        EndPlay();
}

void Trial::Strike(IUnit& attacker, IUnit& target)
{
    PlayUntil(attacker);
    // DealDamage yields a result; the small coroutine wraps it into the plain task that Await
    // takes. The attacker's play stays open afterwards.
    Await([](IUnit& from, IUnit& to) -> Engine::Task<> { co_await from.DealDamage(to, {}); }(attacker, target));
}

void Trial::Cast(const DynamicHeroSpell& spell, IUnit& target)
{
    const SpellContext cast(Context(), 0, spell.Stats(), Context().SpellOrigin(0));
    if (dynamic_cast<const IAreaSpell*>(spell.Spell))
        return Await(spell.Spell->CastAsync(AreaSpellContext(cast, *target.FrontCell()), {}, false));
    const auto* targeted = dynamic_cast<const ITargetedSpell*>(spell.Spell);
    if (!targeted)
        return Await(spell.Spell->CastAsync(cast, {}, false));

    // A target that the spell does not offer, or offers as one that cannot be chosen, gets no
    // cast, and nothing fails here.
    for (const SpellTarget& available : targeted->GetAvailableTargets(Context(), 0))
        if (available.Target == &target && available.CanBeTragetted)
            Await(spell.Spell->CastAsync(TargetedSpellContext(cast, available), {}, false));
}

void Trial::Wound(IUnit& unit, float damage)
{
    AttackResult result = unit.Attack().DamageCalculator().CalcResult(unit, damage);
    Await(unit.Defend(nullptr, result, {}));
}

int Trial::Lost(const IUnit& unit)
{
    // The front unit may be hurt while the others are whole. If 20 units of 100 health take 250,
    // 18 are left, the front one with 50: 17 * 100 + 50 = 1750, and 2000 - 1750 = 250.
    const int left = unit.Alive() ? (unit.Stack().Count - 1) * unit.MaxHealth() + unit.CurrentHealth() : 0;
    return unit.Stack().StartingCount * unit.MaxHealth() - left;
}

const HeroSpell& Trial::Spell(const std::string& name)
{
    const auto& service = Playing::Service<IVardunSpellCardService>();
    const auto card = std::ranges::find(service.GetAllCards(), name, &SpellCard::Name);
    if (card == service.GetAllCards().end())
        throw std::out_of_range("There is no spell " + name);
    return *service.GetHeroSpell((*card)->Id())->Spell;
}

const UnitCard& Trial::Card(const std::string& name)
{
    const auto& cards = Playing::Service<IVardunUnitCardService>().GetAllCards();
    const auto card = std::ranges::find(cards, name, &UnitCard::Name);
    if (card == cards.end())
        throw std::out_of_range("There is no unit " + name);
    return **card;
}

testing::AssertionResult Trial::HasChance(int percent, const std::function<bool()>& happens)
{
    const int tries = percent == 100 ? 5 : 150;
    int times = 0;
    for (int i = 0; i < tries; i++)
        times += happens();
    const double chance = percent / 100.0;
    // The margin is 3.3 standard deviations of a binomial count. At 50 % of 150 tries 75 are
    // expected and 3.3 * sqrt(37.5) is about 20.2, so 55 to 95 pass. At 0 and 100 % the margin is
    // zero and every try has to agree, so five are enough for 100 %.
    if (std::abs(times - tries * chance) <= 3.3 * std::sqrt(tries * chance * (1.0 - chance)))
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << times << " of " << tries << " are not " << percent << " %";
}

}
