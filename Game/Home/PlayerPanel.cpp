/*
 * Writes the player's name and level into two labels.
 */
#include "Game/Home/PlayerPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Player/Account/IPlayerDetails.h"

namespace Vardun
{

ENGINE_TYPE(PlayerPanel);

void PlayerPanel::SetPlayerDetails(const IPlayerDetails& player)
{
    PlayerNameText->SetText(player.Username());
    // Level 7 reads "Lvl 7" unless the template gives another format.
    PlayerLevelText->SetText(Engine::Format(m_LevelFormat, player.Level()));
}

}
