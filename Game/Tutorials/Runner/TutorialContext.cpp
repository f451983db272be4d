/*
 * Gives tutorials the screen holder, its top screen and the common darkness, asking for each anew
 * at every call, so a change is seen at once.
 */
#include "Game/Tutorials/Runner/TutorialContext.h"

#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Tutorials/TutorialSettings.h"

namespace Vardun
{

Engine::SceneObject& TutorialContext::TutorialOverlayParent() const
{
    return m_Screens.GetScreenHolder()->GetTransform().Owner();
}

Orlamet::Screen* TutorialContext::CurrentVisibleScreen() const
{
    return m_Screens.GetScreenHolder()->GetTopOnStack();
}

// Used by a tutorial whose own value is negative.
float TutorialContext::BackgroundAlpha() const
{
    return SettingsManager::TutorialSettings().BackgroundAlpha;
}

}
