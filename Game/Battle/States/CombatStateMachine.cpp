/*
 * Runs battles one after another on the same set of states. PrepareCombat makes a new context and
 * enters the setup state, StartCombat sets the flag that lets the machine go on, and from there
 * the transitions built in MakeStates lead through turns to the end and the cleanup. Meanwhile the
 * machine listens to units, cells and players, keeps the turn queue and the casualties in step,
 * and passes events on. The states and the service locator outlive each battle; the context is
 * replaced.
 */
#include "Game/Battle/States/CombatStateMachine.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/States/CleanupCombatState.h"
#include "Game/Battle/States/GameOverCombatState.h"
#include "Game/Battle/States/SetupCombatState.h"
#include "Game/Battle/States/StartCombatState.h"
#include "Game/Battle/Turns/EndTurnCombatState.h"
#include "Game/Battle/Turns/ExecuteModifyBattleActions.h"
#include "Game/Battle/Turns/PassUnitCombatState.h"
#include "Game/Battle/Turns/PlayingUnitFinishedCombatState.h"
#include "Game/Battle/Turns/PlayingUnitPlayCombatState.h"
#include "Game/Battle/Turns/SelectPlayingUnitCombatState.h"
#include "Game/Battle/Turns/SkipUnitCombatState.h"
#include "Game/Battle/Turns/StartTurnCombatState.h"
#include "Game/Battle/Turns/UnitFinishedDecisionCombatState.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

// The references and pointers given here are kept, not owned, so they must outlive the machine.
// The obstacle generator may be null and is then not registered.
CombatStateMachine::CombatStateMachine(ICellHolder& cellGrid, IUnitGenerator& unitGenerator,
                                       IObstacleGenerator* obstacleGenerator,
                                       const CombatTimingSettings& timingSettings, IBattleView* view)
    : m_CellGrid(cellGrid), m_UnitGenerator(unitGenerator), m_ObstacleGenerator(obstacleGenerator),
      m_CombatTimingSettings(timingSettings), m_View(view)
{
    m_CombatLocator.Register(&m_UnitGenerator);
    if (m_ObstacleGenerator)
        m_CombatLocator.Register(m_ObstacleGenerator);
    m_StateMachine.OnStateTransition.Add(this, &CombatStateMachine::LogTransition);
    MakeStates();
}

CombatStateMachine::~CombatStateMachine() = default;

template <class State>
State& CombatStateMachine::Make()
{
    auto state = std::make_unique<State>(*this);
    State& made = *state;
    // The vector owns the state through a pointer, so the returned reference stays good when the
    // vector grows.
    m_States.push_back(std::move(state));
    return made;
}

// Creates the states and the ways between them, once for all battles. The conditions capture this
// machine and its states by reference, and both live as long as the transitions do. Several
// conditions of one state can hold at once, as when the game is finished and the turn queue is
// empty; the more special one is added first.
void CombatStateMachine::MakeStates()
{
    auto& setup = Make<SetupCombatState>();
    auto& start = Make<StartCombatState>();
    auto& startTurn = Make<StartTurnCombatState>();
    auto& select = Make<SelectPlayingUnitCombatState>();
    auto& play = Make<PlayingUnitPlayCombatState>();
    auto& playFinished = Make<PlayingUnitFinishedCombatState>();
    auto& pass = Make<PassUnitCombatState>();
    auto& skip = Make<SkipUnitCombatState>();
    auto& execute = Make<ExecuteModifyBattleActions>();
    auto& decision = Make<UnitFinishedDecisionCombatState>();
    auto& endTurn = Make<EndTurnCombatState>();
    // A second state of the same class, because the way out differs: the first leads on to the
    // decision about the next unit, this one to the next turn.
    auto& executeAtTurnEnd = Make<ExecuteModifyBattleActions>();
    auto& gameOver = Make<GameOverCombatState>();
    auto& cleanup = Make<CleanupCombatState>();
    m_SetupCombatState = &setup;
    m_PlayState = &play;
    m_CleanupState = &cleanup;

    const auto finished = [](const CombatStateBase& state) { return [&state] { return state.Finished(); }; };
    // A play that was interrupted is over before anybody else moves.
    const auto finishedAfterPlay = [&play](const CombatStateBase& state) {
        return [&state, &play] { return state.Finished() && play.HasEnded(); };
    };
    // Reads m_BattleContext when it is asked, not when it is built, so it speaks of the current
    // battle although the transitions are older.
    const auto gameFinished = [this] { return m_BattleContext->GameFinished(); };

    m_StateMachine.AddTransition(setup, start, "battle started", [this] { return m_CombatStarted; });
    m_StateMachine.AddTransition(start, startTurn, "finished", finished(start));
    m_StateMachine.AddTransition(startTurn, gameOver, "game finished", gameFinished);
    m_StateMachine.AddTransition(startTurn, select, "finished", finished(startTurn));
    m_StateMachine.AddTransition(select, play, "finished", finished(select));
    m_StateMachine.AddTransition(play, playFinished, "finished", finished(play));
    m_StateMachine.AddTransition(play, pass, "passing", [&play] { return play.Passing(); });
    m_StateMachine.AddTransition(play, skip, "skipping", [&play] { return play.Skipping(); });
    m_StateMachine.AddTransition(pass, decision, "finished", finishedAfterPlay(pass));
    m_StateMachine.AddTransition(skip, decision, "finished", finishedAfterPlay(skip));
    m_StateMachine.AddTransition(playFinished, execute, "finished", finished(playFinished));
    m_StateMachine.AddTransition(execute, decision, "finished", finished(execute));
    m_StateMachine.AddTransition(decision, gameOver, "game finished", gameFinished);
    m_StateMachine.AddTransition(decision, endTurn, "turn finished",
                                 [this] { return m_BattleContext->Turn.TurnQueue.empty(); });
    m_StateMachine.AddTransition(decision, select, "finished", finished(decision));
    m_StateMachine.AddTransition(endTurn, gameOver, "game finished", gameFinished);
    // Must stand before the plain "finished" below, whose condition is true as well whenever this
    // one is.
    m_StateMachine.AddTransition(endTurn, executeAtTurnEnd, "actions in queue", [&endTurn, &executeAtTurnEnd] {
        return endTurn.Finished() && executeAtTurnEnd.HasActionsInQueue();
    });
    m_StateMachine.AddTransition(endTurn, startTurn, "finished", finished(endTurn));
    m_StateMachine.AddTransition(executeAtTurnEnd, startTurn, "finished", finished(executeAtTurnEnd));
    m_StateMachine.AddTransition(gameOver, cleanup, "finished", finished(gameOver));
    // The way out of a cancelled battle, from whatever state it is in. Both parts are needed:
    // m_Left may still be set after OnCombatFinished has cleared m_CombatStarted.
    m_StateMachine.AddAnyTransition(gameOver, "cancelled", [this] { return m_CombatStarted && m_Left; });
}

void CombatStateMachine::LogTransition(const IState* from, const StateTransition& transition)
{
    const IState* to = transition.To;
    BattleLog::Of<CombatStateMachine>().Debug("State transition ", transition.Reason, " from ", from, " to ", to);
}

// Hands the game's services on to the battle's locator. One that the game lacks is not registered:
// without the calculator, targets are scored by health, and without the card service a
// SummonUnitSpell throws.
void CombatStateMachine::Initialize(IVardunGameContext& context)
{
    m_GameContext = &context;
    Orlamet::Messages::Subscribe(ChannelId::Combat::SWAP_BRAIN, this, &CombatStateMachine::SwapPlayerBrain);
    if (auto* generator = dynamic_cast<Orlamet::IInitializable<IVardunGameContext>*>(&m_UnitGenerator))
        generator->Initialize(context);
    if (auto* cards = context.ServiceLocator().Get<IVardunUnitCardService>())
        m_CombatLocator.Register(cards);
    if (auto* calculator = context.ServiceLocator().Get<IPowerCalculatorService>())
        m_CombatLocator.Register(calculator);
}

// The counterpart of Initialize. The destructor does not unsubscribe, so this has to be called
// before the machine goes.
void CombatStateMachine::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::Combat::SWAP_BRAIN, this, &CombatStateMachine::SwapPlayerBrain);
}

/// For who begins the next battle while the end of this one is announced.
static Engine::Task<> KeepUntilAtRest(std::shared_ptr<BattleContext> context)
{
    // The coroutine holds its own shared pointer, which keeps the old context alive until its last
    // task is done.
    co_await Engine::WaitUntil([&context] { return context->Tasks.IsAtRest(); });
}

// Leaves the old battle, if need be, before the new context is made. The order matters:
// OnCombatFinished and the cleanup state both work on m_BattleContext, which must still be the old
// one. A battle that already rests in the cleanup state skips this part.
void CombatStateMachine::PrepareCombat(CombatSetup setup)
{
    if (m_BattleContext && m_StateMachine.CurrentState() != m_CleanupState)
    {
        // A battle that was prepared but never started has no spell listeners to take off.
        if (m_CombatStarted)
        {
            m_BattleContext->Tasks.Drop(); // in the middle of a blow, perhaps
            OnCombatFinished();
        }
        m_StateMachine.SetState(*m_CleanupState);
    }
    // Its tasks may hold plain references to the context, as the work of a state does, so it must
    // not die with the assignment below.
    if (m_BattleContext && !m_BattleContext->Tasks.IsAtRest())
        KeepUntilAtRest(m_BattleContext).Forget();
    m_BattleContext = std::make_shared<BattleContext>(std::move(setup), m_CellGrid, m_View);
    m_BattleContext->CombatLocator = &m_CombatLocator;
    m_BattleContext->SkipsWaits = SkipsWaits;
    // Hooked before the setup state is entered, so that units added from then on get their
    // listeners through AddUnit.
    m_BattleContext->Units.OnAdded.Add(this, &CombatStateMachine::AddUnit);
    m_BattleContext->Units.OnRemoved.Add(this, &CombatStateMachine::RemoveUnit);
    // Still set only when a cancelled battle was replaced before AnnounceEnd ran. Its end is
    // reported here, as not won, and the exchange clears it so that it neither is told twice nor
    // cancels the new battle.
    if (const auto left = std::exchange(m_Left, nullptr))
        Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_FINISHED, CombatEndedArgs{left, false});
    m_StateMachine.SetState(*m_SetupCombatState);
}

// Works only on a battle that waits in the setup state; a second call does nothing, and so no
// player is listened to twice. The move to the next state follows from the flag.
void CombatStateMachine::StartCombat()
{
    if (m_CombatStarted || CurrentState() != m_SetupCombatState)
        return;
    m_CombatStarted = true;
    for (IVardunPlayer* player : m_BattleContext->Players)
        player->OnSpellCast.Add(this, &CombatStateMachine::OnSpellCast);
}

// Only notes the wish; the transition from any state acts on it. A battle that is already decided
// goes to its end by itself. The pointer also keeps the battle for its announcement, should
// another be prepared first.
void CombatStateMachine::CancelCombat()
{
    if (m_CombatStarted && !m_BattleContext->IsDecided())
        m_Left = m_BattleContext;
}

void CombatStateMachine::AnnounceEnd()
{
    m_Left = nullptr;
    const std::vector<PlayerResult>& results = m_BattleContext->Result.Result;
    // The flag tells whether the first side has won. Without any results it counts as not won.
    Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_FINISHED,
                               CombatEndedArgs{m_BattleContext, !results.empty() && results[0].Win});
}

// Takes off what StartCombat and PrepareCombat put on. It must run while m_BattleContext is still
// the battle that ends.
void CombatStateMachine::OnCombatFinished()
{
    m_CombatStarted = false;
    for (IVardunPlayer* player : m_BattleContext->Players)
        player->OnSpellCast.Remove(this, &CombatStateMachine::OnSpellCast);
    m_BattleContext->Units.OnAdded.Remove(this, &CombatStateMachine::AddUnit);
    m_BattleContext->Units.OnRemoved.Remove(this, &CombatStateMachine::RemoveUnit);
}

void CombatStateMachine::RegisterCell(Cell& cell)
{
    cell.CellClicked.Add(this, &CombatStateMachine::OnCellClicked);
}

void CombatStateMachine::UnRegisterCell(Cell& cell)
{
    cell.CellClicked.Remove(this, &CombatStateMachine::OnCellClicked);
}

// Each listener added here needs its match in RemoveUnit. UnitSummoned comes last, when the unit
// is fully hooked up.
void CombatStateMachine::AddUnit(IUnit& unit)
{
    unit.UnitClicked.Add(this, &CombatStateMachine::OnUnitClicked);
    unit.UnitDestroyed.Add(this, &CombatStateMachine::OnUnitDestroyed);
    unit.UnitHit.Add(this, &CombatStateMachine::OnUnitHit);
    unit.CombatEffectTriggered.Add(this, &CombatStateMachine::OnUnitBuffed);
    UnitSummoned(unit);
}

void CombatStateMachine::RemoveUnit(IUnit& unit)
{
    unit.UnitClicked.Remove(this, &CombatStateMachine::OnUnitClicked);
    unit.UnitDestroyed.Remove(this, &CombatStateMachine::OnUnitDestroyed);
    unit.UnitHit.Remove(this, &CombatStateMachine::OnUnitHit);
    unit.CombatEffectTriggered.Remove(this, &CombatStateMachine::OnUnitBuffed);
}

void CombatStateMachine::OnCellClicked(Cell& cell)
{
    Orlamet::Messages::Publish(ChannelId::Combat::CLICK_CELL, cell);
}

void CombatStateMachine::OnUnitClicked(IUnit& unit)
{
    Orlamet::Messages::Publish(ChannelId::Combat::CLICK_UNIT, unit);
}

// Every hit is passed on, but only one that kills is counted. If a blow kills 3 of a stack of
// player 1, the result of player 1 gains 3 casualties of that unit; a side without a result is
// left out.
void CombatStateMachine::OnUnitHit(IUnit& unit, const AttackEventArgs& hit)
{
    UnitAttacked(hit);
    if (hit.Damage.StackDead <= 0)
        return;
    const auto result = std::ranges::find(m_BattleContext->Result.Result, hit.Defender->PlayerNumber(),
                                          [](const PlayerResult& side) { return side.Player->PlayerNumber; });
    if (result != m_BattleContext->Result.Result.end())
        result->AddCasualty(*hit.Defender, hit.Damage.StackDead);
}

void CombatStateMachine::OnUnitBuffed(IUnit& unit, const UnitCombatEffectEventArgs& effect)
{
    UnitBuffed(effect);
}

void CombatStateMachine::OnUnitDestroyed(IUnit& unit, const UnitDiedEventArgs& death)
{
    BattleLog::Of<CombatStateMachine>().Debug(unit, " died and removed from context");
    // While the battle runs, this also calls RemoveUnit through OnRemoved, which takes the
    // listeners off.
    m_BattleContext->Units.Remove(unit);
    // Nothing erased means that the unit had left the queue, so it is taken out of those who have
    // played. With 2 played and 4 waiting, the death of one who played leaves 1 and 4, that of one
    // who waits 2 and 3.
    if (std::erase(m_BattleContext->Turn.TurnQueue, &unit) == 0)
        m_BattleContext->Turn.UnitsAlreadyPlayed--;
    for (IVardunPlayer* player : m_BattleContext->Players)
        player->OnUnitDied(*m_BattleContext, unit);
    UnitDied(unit);
    // Last of all, because the players and the listeners of UnitDied are still handed the unit.
    m_UnitGenerator.DestroyUnit(unit);
}

void CombatStateMachine::OnSpellCast(IVardunPlayer& player, const DynamicHeroSpell& spell)
{
    SpellCast({m_BattleContext->CurrentPlayingPlayer, &spell});
}

// Before the first battle there is nobody to swap, and the message is dropped. When the player
// concerned is in the middle of a play, the play state makes the swap, since it has that play in
// hand; otherwise the player does it directly.
void CombatStateMachine::SwapPlayerBrain(std::shared_ptr<IPlayerBrain> brain, int playerNumber)
{
    if (!m_BattleContext)
        return;
    IVardunPlayer& player = m_BattleContext->Player(playerNumber);
    if (CurrentState() == m_PlayState && &player == m_BattleContext->CurrentPlayingPlayer)
        m_PlayState->SwapCurrentPlayerBrain(std::move(brain));
    else
        player.SwapBrain(*m_BattleContext, std::move(brain));
}

}
