/*
 * Both steps point at the map screen's button for adding movement points. The second also shows
 * the refill as free, runs it on the press and takes the free label back when it ends.
 */
#include "Game/Tutorials/Map/MovementPointSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"

namespace Vardun
{

Engine::SceneObject* ShowMapMovementPointsRefillTutorialStep::FindTarget(MapScreen& screen)
{
    return &screen.AddMovementPointsButton().Owner();
}

void ShowMapMovementPointsRefillTutorialStep::Highlight()
{
    PointingStep::Highlight();
    m_TutorialOverlay->SetAlpha(0.5f);
}

void ClickMovementPointsRefillTutorialStep::Highlight()
{
    ShowMapMovementPointsRefillTutorialStep::Highlight();
    triggerScreen->SetRefillShownAsFree(true);
}

void ClickMovementPointsRefillTutorialStep::Press()
{
    Service<IPlayerMapMovementPointsService>().MapMovementPointsRefill(true);
}

void ClickMovementPointsRefillTutorialStep::OnEnd()
{
    // Without a screen there is no label left to take back.
    if (triggerScreen)
        triggerScreen->SetRefillShownAsFree(false);
}

}
