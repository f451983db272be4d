/*
 * Shows opponents with their hero, army, state and chest. Setup fills in what belongs to the
 * opponent; the owner of the view then sets completion, lock and reward one by one. The view keeps
 * no state of its own for these, but reads it back from the marks that it has switched on or off.
 */
#include "Game/Progress/Events/Screens/GeneratedOpponentViews.h"

#include "Engine/Text/Format.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Stacks/ArmyPanel.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Core/Widgets/Toggles.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(GeneratedOpponentView);
ENGINE_TYPE(UnlockableGeneratedOpponentView);
ENGINE_TYPE(GeneratedOpponentsPanel);
ENGINE_TYPE(UnlockableGeneratedOpponentPanel);

void GeneratedOpponentView::Setup(const GeneratedOpponent& opponent)
{
    Hero->SetHero(*opponent.OpponentHero);
    Army->Create(*opponent.OpponentHero->Units);
    if (DebugPower)
        DebugPower->SetText(Engine::Format("{0}", opponent.ArmyPower));
    // The index counts from 0, so the first opponent reads as 1st. It must be set before Setup, as
    // the panels do.
    if (Rank)
        Rank->SetText(Orlamet::AddOrdinal(Index() + 1));
}

void GeneratedOpponentView::SetCompleted(bool isCompleted)
{
    Completed->SetActive(isCompleted);
    // Comes after the mark is switched, because readiness is read from the marks themselves.
    ShowReadiness();
    if (isCompleted)
        OnCompleted();
}

void GeneratedOpponentView::SetLocked(bool isLocked)
{
    Locked->SetActive(isLocked);
    ShowReadiness();
    isLocked ? OnLocked() : OnUnlocked();
}

void GeneratedOpponentView::ShowReadiness()
{
    // A beaten opponent is not ready even when unlocked, and a locked one is not ready even when
    // unbeaten.
    Ready->SetActive(!Completed->IsActive() && !Locked->IsActive());
}

void GeneratedOpponentView::SetReward(const VardunRewardChest* chest)
{
    // Without both parts the whole call does nothing, and the toggle keeps its value too.
    if (!ChestImage || !ChestObject)
        return;
    ChestObject->SetActive(chest != nullptr);
    if (chest)
        ChestImage->SetPicture(chest->Chest->Type->Icon);
    if (RewardedToggle)
        RewardedToggle->SetValue(chest != nullptr);
}

void GeneratedOpponentView::SetCustomSetup(bool isCustom)
{
    // Two events with opposite values let a template switch one set of objects on and the other
    // off without code.
    OnSetup(isCustom);
    OnSetupInverted(!isCustom);
}

void UnlockableGeneratedOpponentView::SetCost(const CurrencyChange& cost)
{
    CostView->SetCurrencyChange(cost);
}

void UnlockableGeneratedOpponentPanel::SetupPrefab(const GeneratedOpponent& opponent,
                                                   UnlockableGeneratedOpponentView& view)
{
    // The base class has set the index and copied OnClick before it calls this override, so only
    // the unlocking is added here.
    OnUnlockClick.CopyTo(view.OnUnlockClick);
    view.Setup(opponent);
    view.SetCost(UnlockCost);
}

}
