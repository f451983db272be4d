/*
 * Fills the battle context in one go when the state is entered, without waiting for anything.
 * Cells are registered and obstacles placed before the units are spawned; then come the players,
 * their result records and the modificators. The later steps read what the earlier ones have put
 * into the context, so their order is fixed.
 */
#include "Game/Battle/States/SetupCombatState.h"

#include "Engine/Objects/SceneObject.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"

namespace Vardun
{

void SetupCombatState::OnStateEnter()
{
    BattleContext& context = Context();
    ActivateCells();
    // Obstacles are optional twice over: there may be no generator, and the environment may name
    // none. The environment itself must exist.
    IObstacleGenerator* obstacles = m_StateMachine.ObstacleGenerator();
    if (obstacles && context.Setup.EnvironmentSetup->Obstacles)
        obstacles->SpawnObstacles(context, *context.Setup.EnvironmentSetup->Obstacles);
    GenerateUnits(context);
    InitPlayers(context);
    CreateResult(context);
    CreateCombatModificators(context);
}

void SetupCombatState::ActivateCells()
{
    const ICellHolder& holder = m_StateMachine.CellHolder();
    if (Engine::SceneObject* root = holder.GridRoot())
        root->SetActive(true);
    for (Cell* cell : holder.Cells())
        m_StateMachine.RegisterCell(*cell);
}

void SetupCombatState::GenerateUnits(BattleContext& context)
{
    for (IUnit* unit : m_StateMachine.UnitGenerator().SpawnPlayerUnits(context))
    {
        // The unit joins the list before it is initialised, so its Initialize already finds itself
        // and the units before it in the context, but not those still to come.
        context.Units.Add(*unit);
        unit->Initialize(context);
    }
}

void SetupCombatState::InitPlayers(BattleContext& context)
{
    for (const auto& setup : context.Setup.PlayersSetup)
    {
        IVardunPlayer& player = setup->Player();
        context.Players.push_back(&player);
        auto* initializable = dynamic_cast<Orlamet::IInitializable<IVardunGameContext>*>(&player);
        if (initializable && m_StateMachine.GameContext())
            initializable->Initialize(*m_StateMachine.GameContext());
    }
}

void SetupCombatState::CreateResult(BattleContext& context)
{
    // Needs the units of GenerateUnits. The records follow the order of PlayersSetup, and units
    // are matched to them by player number: with numbers 0, 1, 0 the record of player 0 gets two
    // entries.
    for (const auto& setup : context.Setup.PlayersSetup)
    {
        PlayerResult& result = context.Result.Result.emplace_back();
        result.Player = &setup->Player();
        result.PlayerArmyScore = setup->PlayerArmyScore;
        for (const IUnit* unit : context.Units)
            if (unit->PlayerNumber() == result.Player->PlayerNumber)
                result.UnitState.push_back(UnitCombat::Create(*unit));
    }
}

void SetupCombatState::CreateCombatModificators(BattleContext& context)
{
    const BattleEnvironmentSetup& environment = *context.Setup.EnvironmentSetup;
    // A buff of the environment is taken up if at least one unit qualifies now; StartCombatState
    // asks again for each unit before applying it.
    for (const auto& buff : environment.Unitbuffs)
        if (buff && std::ranges::any_of(context.Units, [&](IUnit* unit) { return buff->ShouldApply(context, *unit); }))
            context.ActiveCombatModificators.push_back(buff.get());

    if (!environment.HeroFactionModifiers || context.Players.empty())
        return;
    // The hero of the first player alone decides about the faction buffs.
    const Hero* hero = context.Players[0]->PlayerHero().Hero();
    // Fractions are compared by Id, not by address. Without a hero or a fraction nothing matches.
    const auto isOfHero = [hero](const Fraction* fraction) {
        return hero && hero->Fraction && fraction->Id() == hero->Fraction->Id();
    };
    // One match is enough, and several matches still add the buffs once.
    if (std::ranges::any_of(environment.HeroFactionModifiers->BonusFractions, isOfHero))
        for (const auto& buff : environment.HeroFactionModifiers->FactionBuffs)
            if (buff)
                context.ActiveCombatModificators.push_back(buff.get());
}

}
