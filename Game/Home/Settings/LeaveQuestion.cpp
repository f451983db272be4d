/*
 * Shows the game's common popup with the question whether to leave, and quits through the settings
 * service when the player confirms.
 */
#include "Game/Home/Settings/LeaveQuestion.h"

#include "Engine/Art/Sprite.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

void AskToLeave(Orlamet::IScreenHolder& screens, IPlayerSettingsService& settings)
{
    // The action holds settings by reference and may run long after this function has returned, so
    // the service must outlive the popup.
    screens.Show(GenericVardunPopup::ID,
                 {.Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_LeaveGame,
                  .Description = LocalizedTerms::GenericPopup::GenericPopup_Description_LeaveGame,
                  .ConfirmAction = [&settings] { settings.QuitApplication(); },
                  .Icon = Engine::Sprite::Load("Icons/exit-door"),
                  .Yes = LocalizedTerms::Button::Leave,
                  .No = LocalizedTerms::Button::Stay});
}

}
