/*
 * Writes both scores and the kind of player for each side when a battle starts, and can kill all
 * enemies on a click. Initialize must come first, since it finds the services that both jobs use.
 * The start of a battle is heard only between SwitchedOn and SwitchedOff.
 */
#include "Game/Battle/Screens/Info/CombatDebugPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Toggle.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CombatDebugPanel);

namespace Vardun
{

void CombatDebugPanel::Initialize(IVardunGameContext& context)
{
    m_PowerCalculator = &Orlamet::Require<IPowerCalculatorService>(context.ServiceLocator());
    m_CombatController = &Orlamet::Require<ICombatController>(context.ServiceLocator());
}

void CombatDebugPanel::Enable()
{
    Owner().SetActive(true);
    PLayerAiToggle->CheckSilently(true);
}

void CombatDebugPanel::SwitchedOn()
{
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatDebugPanel::OnBattleStarted);
}

void CombatDebugPanel::SwitchedOff()
{
    // Must name the same channel, object and method as SwitchedOn, or the panel would stay
    // subscribed.
    Orlamet::Messages::Unsubscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatDebugPanel::OnBattleStarted);
}

void CombatDebugPanel::OnBattleStarted(BattleContext& context)
{
    // Labels and players are paired by index as far as the shorter list goes: one label and two
    // players show side 0 alone.
    for (std::size_t side = 0; side < std::min(PlayerLabel.size(), context.Players.size()); side++)
    {
        const IVardunPlayer& player = *context.Players[side];
        PlayerLabel[side]->SetText(Engine::Format(
            "Army: {0}\nSpellpower: {1}\nBrain: {2}\n", m_PowerCalculator->ComputeHeroArmyScore(player.PlayerHero()),
            m_PowerCalculator->ComputeHeroSpellBookScore(player.PlayerHero()), player.Type));
    }
}

void CombatDebugPanel::KillAllClick()
{
    BattleContext& context = *m_CombatController->Context();
    if (m_CombatController->CombatRunning() && context.CurrentPlayingPlayer)
        context.Tasks.Run(KillAll(context));
}

// Being static, it needs nothing from the panel, only the battle whose tasks run it.
Engine::Task<> CombatDebugPanel::KillAll(BattleContext& context)
{
    for (IUnit* unit : context.Enemies())
    {
        // The whole stack counts as dead, so a stack of 12 gives a StackDead of 12.
        AttackResult result{.StackDead = unit->Stack().Count};
        unit->Hit(nullptr, result);
        // Awaited inside the loop, so the units die one after another and not all at once.
        co_await unit->Die(result);
    }
}

}
