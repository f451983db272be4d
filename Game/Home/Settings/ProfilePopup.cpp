/*
 * Shows two profile descriptions and a warning, then runs the action that belongs to the player's
 * choice and closes.
 */
#include "Game/Home/Settings/ProfilePopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Texts/LocalizedTerms.h"

namespace Vardun
{

ENGINE_TYPE(ProfilePopup);

Engine::Task<> ProfilePopup::OnSetupBeforeShow(ProfileScreenData data)
{
    const std::string& warning = LocalizedTerms::Captions::Warning;
    const std::string& loss = LocalizedTerms::Progress::Info_Lost_Progress;
    loadProfileInfo->SetText(data.NewProfileDesc);
    currentProfileInfo->SetText(data.CurrentProfileDesc);
    warningText->SetText("<uppercase><color=#f00>" + warning + "</color></uppercase>: " + loss);
    m_LoadAction = std::move(data.LoadAction);
    m_KeepAction = std::move(data.KeepAction);
    return {};
}

void ProfilePopup::Choose(std::function<void()>& action)
{
    // The action is emptied before it runs, so a second tap can't run it again. An empty one just
    // closes the popup.
    if (const auto chosen = std::exchange(action, nullptr))
        chosen();
    CloseScreen();
}

}
