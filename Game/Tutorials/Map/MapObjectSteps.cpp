/*
 * Runs the steps that show, approach and use one map object. Most clicking steps share one path:
 * find the object, wait for the tap, walk up with the object marked, then call
 * OnInteractableReached, which derived steps replace to decide how the object is used and when the
 * step counts as complete. ClickToInteractAndContinue leaves this path and hands the tap to the
 * ordinary navigation. Objects are held as Ref across waits, because the map goes on living
 * meanwhile.
 */
#include "Game/Tutorials/Map/MapObjectSteps.h"

#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Game/Map/Objects/Behaviours/TreasureBehaviours.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

// Objects that cannot be focused are passed over in silence. So is null, since dynamic_cast of a
// null pointer gives null.
void Mark(IMapInteractable* object, bool isFocused)
{
    if (auto* focusable = dynamic_cast<IFocusable*>(object))
        focusable->SetFocus(isFocused);
}

/// What follows when an object was picked up.
Engine::Task<> RunAfterBehaviours(Engine::Ref<IMapInteractable> object)
{
    // The behaviours are told of a single result, a pickup, as no real interaction has run that
    // could supply its own.
    const InteractionResultsCollection results({std::make_shared<PickupResult>()});
    auto found = object->MonoObject().Owner().GetAll<IInteractionFinishedBehaviour>();
    // Highest priority first, and equal ones stay in the order found: priorities 1, 5, 5 run as 5,
    // 5, 1.
    std::ranges::stable_sort(found, std::greater(), &IInteractionFinishedBehaviour::Priority);
    // Each behaviour is awaited, and one may remove the object or another behaviour. Holding Refs
    // and testing both before each call keeps the loop from using what is gone.
    const std::vector<Engine::Ref<IInteractionFinishedBehaviour>> behaviours(found.begin(), found.end());
    for (const auto& behaviour : behaviours)
        if (behaviour && object)
            co_await behaviour->OnInteractionFinished(results, *object);
}

}

Engine::Task<> FocusMapInteractableTutorialStep::OnStartAsync()
{
    const Engine::Ref<IMapInteractable> target = FindObject(m_InteractableId);
    if (!target || IsUsedUp(*target))
        co_return;
    // The pan comes before the words and the wait, and it discards earlier taps, so only a tap
    // made after it can end the step.
    co_await PanTo(target->WorldPosition(), m_Duration);
    Say(m_Avatar);
    if (auto* pingable = target->MonoObject().Owner().GetBelow<IPingable>())
        pingable->Ping();
    Mark(target.Get(), true);
    co_await m_TutorialOverlay->WaitForAnyClick();
    Mark(target.Get(), false);
}

Engine::Task<> ActivateMapInteractableInteractionPoint::OnStartAsync()
{
    // The offset counts from the object's position, not from its old interaction point, so running
    // this twice does not add up. An object at (10, 4) with offset (0, -2) is used from (10, 2),
    // which is where WalkUpTo leads.
    if (IMapInteractable* target = FindObject(m_InteractableId))
        target->SetInteractionPoint(target->WorldPosition() + m_CorrectOffset);
    co_return;
}

IMapInteractable* ClickToMapInetractabeBase::GetInteractable() const
{
    // Null for an object that is not active makes OnStartAsync end without asking for a tap.
    return Service<IMapService>().CurrentMap()->Data->IsActive(m_InteractableId) ? FindObject(m_InteractableId)
                                                                                 : nullptr;
}

Engine::Task<> ClickToMapInetractabeBase::OnStartAsync()
{
    const Engine::Ref<IMapInteractable> target = GetInteractable();
    if (!target)
    {
        Orlamet::LogOf<ClickToMapInetractabeBase>().Info("ClickToMapInetractabeBase: map target not found");
        co_return;
    }
    co_await AskForTap(target, m_Avatar);
    Mark(target.Get(), true);
    co_await WalkUpTo(target);
    Mark(target.Get(), false);
    co_await OnInteractableReached(*target);
}

Engine::Task<> ClickToMapInetractabeBase::OnInteractableReached(IMapInteractable& target)
{
    Complete();
    target.Interact();
    co_return;
}

IMapInteractable* ClickToMoveToMapObject::GetInteractable() const
{
    // With the flag set, the check for active objects is skipped, and only an object missing from
    // the map gives null.
    return m_NotActive ? FindObject(InteractableId()) : ClickToMapInetractabeBase::GetInteractable();
}

Engine::Task<> ClickToInteractAndWaitForResult::OnInteractableReached(IMapInteractable& target)
{
    // The overlay lets input through while the object is used, or the player could not operate
    // what it opens. Complete comes last here, unlike in the base, so the next step waits for the
    // result.
    m_TutorialOverlay->SetBlockRaycasts(false);
    co_await target.InteractAsync();
    m_TutorialOverlay->SetBlockRaycasts(true);
    Complete();
}

Engine::Task<> ClickToChestAndGetReward::OnInteractableReached(IMapInteractable& target)
{
    const auto* opening = target.MonoObject().Owner().Get<OpenChestBehaviour>();
    if (!opening || !opening->PickupChest)
        throw std::invalid_argument(target.Name() + " is no chest");
    const RewardChestType* type = opening->PickupChest->Chest->Type;
    // The amounts are fetched once, and the same ones are claimed and shown in the popup.
    const RewardAmounts rewards = Service<IVardunRewardService>().GetRewards(*opening->PickupChest, 1);
    if (auto* graphic = dynamic_cast<IOverridableGraphic*>(&target))
        graphic->SetGraphic(type->OpenedGraphic);

    // Given and used up in one frame: however the game ends, it pays once.
    Service<IRewardAmountServiceFactory>().ClaimAll(rewards, opening->PickupChest);
    const Engine::Task<> usingUp = RunAfterBehaviours(&target);

    m_TutorialOverlay->SetBlockRaycasts(false);
    const auto popup = Screens().Show(ChestRewardPopup::ID, {.Rewards = rewards, .RewardGraphic = type});
    co_await popup.WaitForShow();
    // Complete once the popup is on the screen. The rest of this method still runs after that and
    // blocks input again when the popup is closed.
    Complete();
    co_await usingUp;
    co_await popup.WaitForHide();
    m_TutorialOverlay->SetBlockRaycasts(true);
}

Engine::Task<> ClickToInteractAndContinue::OnStartAsync()
{
    const Engine::Ref<IMapInteractable> target = FindObject(m_ObjectId);
    co_await AskForTap(target, Avatar::Ranger);
    // The tutorial is ended before the click is passed on, and the walk is not awaited, so the use
    // of the object does not hold up the tutorial.
    m_Tutorial->ForceComplete();
    BeforeInteraction();
    Dependency<PlayerMapNavigation>().OnInteractableClick(*target).Forget();
}

void ClickToInteractAndForceFinish::BeforeInteraction()
{
    // GuidedMapTutorialCommand switches interaction off in navigation. It has to be on again
    // before OnInteractableClick, which follows directly.
    Dependency<PlayerMapNavigation>().AllowInteract(true);
}

}
