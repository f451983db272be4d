/*
 * Turns the taps of a human player into the play of one unit. Taps on cells, units and spells are
 * just stored in `Clicks`; the states answer them when `OnUpdate` ticks the machine, and the flags
 * in `Turn` help decide the way from state to state. `PlayAsync` resets both, starts in `Waiting`
 * and waits until `Finished` is reached or the play is cancelled. `InitializeBattle` has to come
 * before it, since it makes the `Input` that a play needs.
 */
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Input/CastSpellInputState.h"
#include "Game/Battle/Input/UnitAttackInputState.h"
#include "Game/Battle/Input/UnitMovementInputState.h"
#include "Game/Battle/Input/WaitingForInputState.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

/// The states of the input, and what they share.
struct PlayerInputStateMachineBrain::Input
{
    explicit Input(BattleContext& battle);

    bool IsFinished() const { return States.CurrentState() == &Finished; }

    BattleContext& Battle;
    UnitTurnContext Turn;
    InputContext Clicks;
    StateMachine States;

    // The states keep references to `Battle`, `Turn` and `Clicks`, so those must be declared above
    // them, and an `Input` must stay at one address.
    WaitingForInputState Waiting{Battle, Turn, Clicks};
    UnitMovementInputState Movement{Battle, Turn, Clicks};
    UnitAttackInputState Attack{Battle, Turn, Clicks};
    CastSpellInputState Cast{Battle, Turn, Clicks};
    UnitTurnFinishedInputState Finished{Battle, Turn, Clicks};
    GridCleanupInputState Cleanup{Battle, Turn, Clicks};
};

PlayerInputStateMachineBrain::Input::Input(BattleContext& battle) : Battle(battle)
{
    // A cancel that meets a running action is held back until `WaitForAction` falls.
    const auto isCancelled = [this] { return Clicks.CancelAction && !Turn.WaitForAction; };
    States.AddTransition(Waiting, Attack, "attack", [this] { return Waiting.WantsAttack(); });
    States.AddTransition(Waiting, Movement, "move", [this] { return Waiting.WantsMove(); });
    States.AddTransition(Waiting, Cast, "cast", [this] { return Waiting.WantsCast(); });
    States.AddTransition(Movement, Attack, "attack", [this] { return Movement.WantsAttack(); });
    // A spell does not use up the play: the input waits again, and the unit can still move or
    // strike.
    States.AddTransition(Cast, Waiting, "cast finished", [this] { return Cast.Finished(); });
    States.AddTransition(Movement, Waiting, "cancelled", isCancelled);
    States.AddTransition(Attack, Waiting, "cancelled", isCancelled);
    States.AddTransition(Cast, Waiting, "cancelled", isCancelled);
    States.AddTransition(Waiting, Cleanup, "game finished", [this] { return Battle.GameFinished(); });
    // A move shows the order: `Move` sets `InputFinished`, `Cleanup` takes the marks away while
    // the unit walks and lowers the flag, and on arrival `TurnFinished` leads to `Finished`.
    States.AddAnyTransition(Cleanup, "input finished", [this] { return Turn.InputFinished; });
    States.AddAnyTransition(Finished, "turn finished", [this] { return Turn.TurnFinished; });
}

PlayerInputStateMachineBrain::PlayerInputStateMachineBrain() = default;
PlayerInputStateMachineBrain::~PlayerInputStateMachineBrain() = default;

void PlayerInputStateMachineBrain::InitializeBattle(BattleContext& context)
{
    m_Input = std::make_shared<Input>(context);
}

bool PlayerInputStateMachineBrain::CanBeStopped() const
{
    // False while a way, a blow or a spell is being aimed or carried out, and false without a
    // battle.
    return m_Input && m_Input->States.CurrentState() == &m_Input->Waiting;
}

bool PlayerInputStateMachineBrain::IsAiming() const
{
    const IState* state = CurrentState();
    return m_Input && !m_Input->Turn.WaitForAction &&
           (state == &m_Input->Movement || state == &m_Input->Attack || state == &m_Input->Cast);
}

const IState* PlayerInputStateMachineBrain::CurrentState() const
{
    return m_Input ? m_Input->States.CurrentState() : nullptr;
}

void PlayerInputStateMachineBrain::OnUpdate()
{
    if (m_Input && m_Input->States.CurrentState())
        m_Input->States.Tick();
}

Engine::Task<> PlayerInputStateMachineBrain::PlayAsync(BattleContext& context, Engine::CancelToken token)
{
    BattleLog::Of<PlayerInputStateMachineBrain>().Debug("Playing started ", PlayerNumber);
    const std::shared_ptr<Input> input = m_Input; // another brain may take over before this play has ended
    input->Clicks = {};
    // Beside setting the token this empties the range and the targets and lowers the three flags,
    // so nothing of the last play counts in this one.
    input->Turn = {.CancellationToken = token};
    const Ear ear(*this);
    input->States.SetState(input->Waiting);
    // A cancelled play still waits for a running action: if the token is cancelled in mid-walk,
    // `WaitForAction` is true and the wait goes on until the walk is over.
    co_await Engine::WaitUntil(
        [&] { return input->IsFinished() || (!input->Turn.WaitForAction && token.IsCancelled()); });
    // A cancel can come while marks are still on the grid; entering `Cleanup` removes them and
    // deselects the unit.
    if (token.IsCancelled())
        input->States.SetState(input->Cleanup);
    BattleLog::Of<PlayerInputStateMachineBrain>().Debug("Playing finshed ", PlayerNumber);
}

PlayerInputStateMachineBrain::Ear::Ear(PlayerInputStateMachineBrain& brain) : m_Brain(&brain)
{
    using Orlamet::Messages;
    Messages::Subscribe(ChannelId::Combat::CLICK_CELL, m_Brain, &PlayerInputStateMachineBrain::OnCellClicked);
    Messages::Subscribe(ChannelId::Combat::CLICK_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnUnitClicked);
    Messages::Subscribe(ChannelId::Combat::CLICK_SPELL, m_Brain, &PlayerInputStateMachineBrain::OnSpellClicked);
    Messages::Subscribe(ChannelId::Combat::PASS_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnPass);
    Messages::Subscribe(ChannelId::Combat::SKIP_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnSkip);
    Messages::Subscribe(ChannelId::Combat::CANCEL_ACTION, m_Brain, &PlayerInputStateMachineBrain::OnCancel);
}

// Has to mirror the constructor: a channel added there and forgotten here would leave the brain
// subscribed after its play.
PlayerInputStateMachineBrain::Ear::~Ear()
{
    using Orlamet::Messages;
    Messages::Unsubscribe(ChannelId::Combat::CLICK_CELL, m_Brain, &PlayerInputStateMachineBrain::OnCellClicked);
    Messages::Unsubscribe(ChannelId::Combat::CLICK_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnUnitClicked);
    Messages::Unsubscribe(ChannelId::Combat::CLICK_SPELL, m_Brain, &PlayerInputStateMachineBrain::OnSpellClicked);
    Messages::Unsubscribe(ChannelId::Combat::PASS_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnPass);
    Messages::Unsubscribe(ChannelId::Combat::SKIP_UNIT, m_Brain, &PlayerInputStateMachineBrain::OnSkip);
    Messages::Unsubscribe(ChannelId::Combat::CANCEL_ACTION, m_Brain, &PlayerInputStateMachineBrain::OnCancel);
}

PlayerInputStateMachineBrain::Input* PlayerInputStateMachineBrain::Listening() const
{
    return m_Input && !m_Input->Battle.Action.Suppressed ? m_Input.get() : nullptr;
}

// A second tap before the tick replaces the first. A tap during an action is stored as well and
// waits for its end.
void PlayerInputStateMachineBrain::OnCellClicked(Cell& cell)
{
    if (Input* input = Listening())
        input->Clicks.ClickedCell = &cell;
}

void PlayerInputStateMachineBrain::OnUnitClicked(IUnit& unit)
{
    if (Input* input = Listening())
        input->Clicks.ClickedUnit = &unit;
}

void PlayerInputStateMachineBrain::OnSpellClicked(const DynamicHeroSpell& spell)
{
    if (Input* input = Listening())
        input->Clicks.ClickedSpell = &spell;
}

// The wish goes to the battle's `Action`, not to `Clicks`. During an action it is dropped, not
// kept for later.
void PlayerInputStateMachineBrain::OnPass()
{
    if (Input* input = Listening(); input && !input->Turn.WaitForAction)
        input->Battle.Action.Pass = true;
}

void PlayerInputStateMachineBrain::OnSkip()
{
    if (Input* input = Listening(); input && !input->Turn.WaitForAction)
        input->Battle.Action.Skip = true;
}

// Does not ask `Listening`, so a cancel counts even while `Action.Suppressed` is set.
void PlayerInputStateMachineBrain::OnCancel()
{
    if (m_Input && !m_Input->Turn.WaitForAction)
        m_Input->Clicks.CancelAction = true;
}

}
