/*
 * Changes the player's experience and name, and saves after each change.
 */
#include "Game/Player/PlayerDetailsService.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(PlayerDetailsSettings);
ENGINE_TYPE(PlayerAccountDetailsData);

void PlayerDetailsService::AddAccountExperience(int experience)
{
    m_Data.Experience += experience;
    Save();
}

void PlayerDetailsService::ChangeUsername(std::string newUsername)
{
    // The exchange keeps the old name for the event, which goes out after the save.
    const std::string former = std::exchange(m_Data.Username, std::move(newUsername));
    Save();
    OnUsernameChanged(former);
}

}
