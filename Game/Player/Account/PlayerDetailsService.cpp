#include "Game/Player/Account/PlayerDetailsService.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Arena/ArenaMessages.h"

namespace Vardun
{

ENGINE_TYPE(PlayerDetailsSettings);
ENGINE_TYPE(PlayerAccountDetailsData);

void PlayerDetailsService::AddAccountExperience(int experience)
{
    m_Data.Experience += experience;
    Save();
}

void PlayerDetailsService::AddScore(int score)
{
    const int former = std::exchange(m_Data.Score, std::max(m_Data.Score + score, 0));
    Save();
    OnScoreChange({former, m_Data.Score});
}

void PlayerDetailsService::ChangeUsername(std::string newUsername)
{
    const std::string former = std::exchange(m_Data.Username, std::move(newUsername));
    Save();
    OnUsernameChanged(former);
}

}
