/*
 * Steps that send the player to another screen, let somebody speak, show a dialogue or save the
 * tutorial early; the first fills in hooks of PointingStep, the others do their work in
 * OnStartAsync.
 */
#include "Game/Tutorials/Runner/GeneralSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Home/Navigation/NavigationItem.h"
#include "Game/Home/Navigation/NavigationPanel.h"

namespace Vardun
{

Engine::SceneObject* NavigateToScreenStepBase::FindTarget(Orlamet::Screen& screen)
{
    const auto* main = dynamic_cast<const INavigationScreenView*>(&screen);
    // Null for a screen without navigation, for the wanted screen itself, and when no tab leads
    // there; PointingStep then calls OnTargetMissing, which completes the step.
    const NavigationItem* tab =
        main && &screen.GetType() != &m_Screen ? main->Navigation().GetNavigator(m_Screen) : nullptr;
    if (!tab)
        return nullptr;
    main->Navigation().Show(false); // the maps of dungeons and events hide it
    return &tab->Owner();
}

void NavigateToScreenStepBase::Press()
{
    // The overlay lets no tap through, so the tab's own button is clicked in the player's place.
    ClickOn(Target().Get<NavigationItem>()->Button->Owner());
}

Engine::Task<> ShowAvatarTutorialHint::OnStartAsync()
{
    Say(m_Avatar);
    co_await m_TutorialOverlay->WaitForAnyClick();
}

ShowDialogPopupStep::ShowDialogPopupStep(const DialogTutorialStepDefinition& definition) : m_Definition(definition)
{
    // Checked here, because OnStartAsync dereferences it without asking.
    if (!definition.CharacterDialogDefinition)
        throw std::invalid_argument("The step " + definition.StepName + " has no dialogue");
}

void ShowDialogPopupStep::Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial)
{
    AsyncTutorialStep::Setup(screen, overlay, runningTutorial);
    overlay.Owner().SetActive(false);
}

Engine::Task<> ShowDialogPopupStep::OnStartAsync()
{
    co_await Screens().Show(CharacterDialogPopup::ID, m_Definition.CharacterDialogDefinition->DialogData).WaitForHide();
}

Engine::Task<> SetTutorialAsCompletedStep::OnStartAsync()
{
    m_TutorialContext->DataStorage().TutorialCompleted(*m_Tutorial);
    co_return;
}

}
