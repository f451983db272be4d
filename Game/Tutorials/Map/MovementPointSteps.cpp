#include "Game/Tutorials/Map/MovementPointSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"

namespace Vardun
{

void ShowMapMovementPointsRefillTutorialStep::OnStart()
{
    const Engine::SceneObject& button = triggerScreen->AddMovementPointsButton().Owner();
    m_TutorialOverlay->SetAlpha(0.5f);
    m_TutorialOverlay->SetTarget(*button.Get<Engine::UIPlace>());
    SetHint(button);
}

void ClickMovementPointsRefillTutorialStep::OnStart()
{
    const Engine::SceneObject& button = triggerScreen->AddMovementPointsButton().Owner();
    m_TutorialOverlay->SetAlpha(0.5f);
    SetTarget(*button.Get<Engine::UIPlace>());
    ShowGuide();
    SetHint(button);
    triggerScreen->SetRefillShownAsFree(true);
}

void ClickMovementPointsRefillTutorialStep::OnTargetClick(const glm::vec3&)
{
    Service<IPlayerMapMovementPointsService>().MapMovementPointsRefill(true);
    Complete();
}

void ClickMovementPointsRefillTutorialStep::OnEnd()
{
    if (triggerScreen)
        triggerScreen->SetRefillShownAsFree(false);
}

}
