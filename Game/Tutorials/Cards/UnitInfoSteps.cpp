/*
 * Points at single buttons of the unit's popup and passes the press on as a click on the button
 * found. The closing step also waits before it points and again until the popup is gone.
 */
#include "Game/Tutorials/Cards/UnitInfoSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Cards/Screens/Details/CardDetailPanel.h"
#include "Game/Cards/Screens/Details/HeroArmyUnitInfoPanel.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Core/Currencies/Screens/CurrenciesDetail.h"

namespace Vardun
{

Engine::SceneObject* UnitInfoUpgradeTutorialStep::FindTarget(CardInfoPopup& popup)
{
    return &popup.CardDetailPanel->UnitDetails->UpgradeDetails->UpgradeButton->Owner();
}

Engine::Task<> UnitInfoCloseTutorialStep::OnStartAsync()
{
    // The order matters: first the press, then the overlay goes back to its default, then the wait
    // for the popup to hide. A step that follows, such as the way to the map, thus does not begin
    // under an open popup.
    co_await PointingStep::OnStartAsync();
    m_TutorialOverlay->Default();
    co_await triggerScreen->WaitForHide();
}

/// He first sees the numbers of his upgrade count up.
Engine::Task<> UnitInfoCloseTutorialStep::Prepare()
{
    m_TutorialOverlay->SetAlpha(0.0f);
    co_await Engine::WaitGame(1.2f);
}

Engine::SceneObject* UnitInfoCloseTutorialStep::FindTarget(CardInfoPopup& popup)
{
    return &popup.CloseButton->Owner();
}

Engine::SceneObject* SelectResourceDetail::FindTarget(CardInfoPopup& popup)
{
    const auto* detail = popup.Owner().GetBelow<CurrenciesDetail>();
    if (!detail)
        return nullptr;
    // The second button is at index 1, so a list with one button or none gives no target.
    const std::vector<Engine::Button*> buttons = detail->Owner().GetAllBelow<Engine::Button>();
    return buttons.size() > 1 ? &buttons[1]->Owner() : nullptr;
}

}
