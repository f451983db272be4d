#include "Game/Tutorials/Runner/GeneralSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Home/Navigation/NavigationItem.h"
#include "Game/Home/Navigation/NavigationPanel.h"

namespace Vardun
{

void NavigateToScreenStepBase::OnStart()
{
    const auto* screen = dynamic_cast<const INavigationScreenView*>(triggerScreen.Get());
    if (screen && &triggerScreen->GetType() != &m_Screen)
        m_Target = screen->Navigation().GetNavigator(m_Screen);
    if (!m_Target)
        return Complete();
    screen->Navigation().Show(false); // the maps of dungeons and events hide it
    if (!m_Target->Owner().IsActiveInScene())
        return Complete();
    SetTarget(*m_Target->Owner().Get<Engine::UIPlace>());
    m_TutorialOverlay->SetMask(Definition.OwerideMask); // a tab has no picture that would give its shape
    SetHint(m_Target->Owner());
    ShowGuide();
}

void NavigateToScreenStepBase::OnTargetClick(const glm::vec3&)
{
    ClickOn(m_Target->Button->Owner());
    Complete();
}

Engine::Task<> ShowAvatarTutorialHint::OnStartAsync()
{
    Say(m_Avatar);
    co_await m_TutorialOverlay->WaitForAnyClick();
}

ShowDialogPopupStep::ShowDialogPopupStep(const DialogTutorialStepDefinition& definition) : m_Definition(definition)
{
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
