/*
 * Shows the speed and the auto fight toggle of a battle, each hidden unless the game state enables
 * it. The starting values take the same path as later changes.
 */
#include "Game/Battle/Screens/GameSettingsPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Toggle.h"
#include "Game/Core/IVardunGameState.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::GameSettingsPanel);

namespace Vardun
{

void GameSettingsPanel::Setup(const IVardunGameState& state)
{
    AutoFightTogle->Owner().SetActive(state.AutoFightEnabled());
    SpeedupButton->SetActive(state.FightSpeedupEnabled());
}

void GameSettingsPanel::OnStart(int speed, bool autoFight)
{
    ChangeSpeed(speed);
    ChangeAutoFight(autoFight);
}

void GameSettingsPanel::ChangeSpeed(int speed)
{
    SpeedButtonLabel->SetText(Engine::Format("{0}x", speed));
    // The level itself is the key of the picture, so the graphics need an entry for each level in
    // use.
    SpeedButtonIcon->SetPicture(SpeedButtonIconGraphics->GetGraphic(speed));
}

void GameSettingsPanel::ChangeAutoFight(bool autoFight)
{
    AutoFightTogle->Check(autoFight);
}

}
