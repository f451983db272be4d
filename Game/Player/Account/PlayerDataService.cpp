/*
 * Hands the old player record to the roster, army and account services when a load ends in a
 * migration. Initialize must have found all three by then, as concrete classes rather than
 * interfaces.
 */
#include "Game/Player/Account/PlayerDataService.h"

#include "Game/Player/Account/PlayerDetailsService.h"
#include "Game/Player/Army/PlayerArmyService.h"
#include "Game/Player/Roster/PlayerVardunService.h"

namespace Vardun
{

void PlayerDataService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    m_Roster = dynamic_cast<PlayerVardunService*>(context.ServiceLocator().Get<IPlayerVardun>());
    m_Army = dynamic_cast<PlayerArmyService*>(context.ServiceLocator().Get<IPlayerArmy>());
    m_Account = dynamic_cast<PlayerDetailsService*>(context.ServiceLocator().Get<IPlayerDetails>());
    // A cast also gives null when another class serves the interface, so these checks catch that
    // too.
    Orlamet::Guard::ThrowIfNull(m_Roster);
    Orlamet::Guard::ThrowIfNull(m_Army);
    Orlamet::Guard::ThrowIfNull(m_Account);
}

void PlayerDataService::OnMigratedLoaded(PlayerDetailsDataV1 old)
{
    m_Roster->MigrateFromPlayerData(old);
    m_Army->MigrateFromPlayerData(old);
    m_Account->MigrateFromPlayerData(old);
}

}
