/*
 * Turns taps on the map into walks of the figure. Where movement is free, a tap starts the walk;
 * where it is restricted, a first tap shows the path with its cost and a second one walks it,
 * paying on the way. OnGameClick picks the mode and decides between object and ground; a
 * successful approach to an object ends in Interact. Running coroutines are cut short through
 * m_MovementInProgress, for one approach, and m_UntilStopped, on Stop and DeInitialize. WalkAndPay
 * lowers m_PathCostEstimate, from which DrawPath reckons how far the points last.
 */
#include "Game/Map/Walking/PlayerMapNavigation.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Input/Input.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Place.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Time/Time.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Map/Objects/Behaviours/PickupBehaviours.h"
#include "Game/Map/Objects/InteractableClickObject.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/DottedWay.h"
#include "Game/Map/Walking/EngineInputService.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/IWorldMap.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(PlayerMapNavigation);

void PlayerMapNavigation::Initialize(IVardunGameContext& context)
{
    IPlayerMapMovementPointsService* points = nullptr;
    Orlamet::Require(context.ServiceLocator(), points, m_MapService, m_Input);
    // Fetched apart from the required services, since this one may be lacking: OnGameClick tests
    // it and then leaves movement unrestricted.
    context.ServiceLocator().Get(m_RemoteConfigService);
    m_Movement = Owner().Get<IWorldMapMovement>();
    m_AllowInteract = true;
    m_StepCost = static_cast<float>(SettingsManager::MapMovementSettings().StepCost);
    m_MapMovementPoints = &points->GetMapMovementPointsID();
    LoadPathAssets().Forget();
    Orlamet::Messages::Subscribe(ChannelId::Map::CHANGE_VISIBILITY, this, &PlayerMapNavigation::OnMapVisibilityChange);
    m_Input->OnClick.Add(this, &PlayerMapNavigation::OnGameClick);
}

void PlayerMapNavigation::DeInitialize()
{
    // m_Input also tells whether there is anything to undo. It is set to null below, so a second
    // call does nothing.
    if (!m_Input)
        return;
    m_UntilStopped.Cancel();
    std::exchange(m_Input, nullptr)->OnClick.Remove(this, &PlayerMapNavigation::OnGameClick);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::CHANGE_VISIBILITY, this,
                                   &PlayerMapNavigation::OnMapVisibilityChange);
}

Engine::Task<> PlayerMapNavigation::LoadPathAssets()
{
    const auto take = [](const auto& link, auto& asset) -> Engine::Task<> {
        asset = co_await link.Load();
        link.Release(); // what was taken stays valid
    };
    const MapMovementPointsSettings& settings = SettingsManager::MapMovementSettings();
    co_await Engine::All(take(settings.CrossPreviewSprite, m_CrossSpritePreview),
                         take(settings.CrossConfirmedSprite, m_CrossSpriteConfirm),
                         take(settings.PathPreviewMaterial, m_PathMaterialPreview),
                         take(settings.PathConfirmedMaterial, m_PathMaterialConfirm));
}

void PlayerMapNavigation::ProvideMe(CameraControl& cameraControl)
{
    if (!m_MapCamera)
        m_MapCamera = &cameraControl.MapCamera();
}

Engine::Camera& PlayerMapNavigation::MapCamera() const
{
    return *m_MapCamera;
}

void PlayerMapNavigation::Stop()
{
    // A fresh source is put in place before the old one is cancelled, so walks begun from now on
    // do not inherit the cancellation.
    std::exchange(m_UntilStopped, {}).Cancel();
    m_Movement->Stop(true);
    CancelApproach();
    if (m_IsPathSelected)
        ClearPath();
}

void PlayerMapNavigation::StopWalking()
{
    // A path that is shown but not yet walked survives this call, and a resting figure without a
    // focused object has nothing to stop.
    const bool isOnlyShown = m_IsPathSelected && !m_IsMoving;
    const bool isAtRest = m_Movement->ReachedEnd() && !m_FocusedObject;
    if (!isOnlyShown && !isAtRest)
        Stop();
}

void PlayerMapNavigation::OnMapVisibilityChange(bool isVisible)
{
    // A pause hides the map, too, but nobody has left it.
    if (Engine::Frames::IsPaused() || std::exchange(m_MapVisible, isVisible) == isVisible)
        return;
    Stop();
    // Stop clears the marker only for a selected path, but MoveWithTarget shows it without one, so
    // it is hidden here in either case.
    ClearPath();
    m_LineRender->Clear();
}

void PlayerMapNavigation::OnGameClick(const PointerData& tap)
{
    if (!IsWorking() || tap.IsOverUI || !m_MapVisible || m_Input->IsPointerOverUI() || m_IsMoving)
        return;
    // Decided anew for each tap, as both the current map and the remote configuration have a say.
    m_IsMovementRestricted = m_MapService->CurrentMap()->Settings->IsMovementRestricted && m_RemoteConfigService &&
                             m_RemoteConfigService->Config().MovementRestricted;

    const glm::vec3 point(glm::vec2(m_MapCamera->ScreenToWorld({tap.Position, 0.0f})), 0.0f);
    // Objects come before the ground, so one that stands on walkable ground can still be tapped.
    if (IInteractable* tapped = TappedAt(point))
        return OnInteractableClick(*tapped).Forget();
    // Leaving before CancelApproach is what keeps the present walk alive. In restricted mode
    // ShowPath makes this test itself and takes the old path away.
    if (!m_IsMovementRestricted && !m_Movement->IsNavigablePosition(point))
        return; // the figure goes on with what it was doing
    CancelApproach();
    if (m_IsMovementRestricted)
        MoveToPosition(point).Forget();
    else
        MoveTo(point);
}

/// A trigger, or what is left of an object that is used up, hides nothing that lies behind it. Of several objects the
/// one is meant that stands in front.
IInteractable* PlayerMapNavigation::TappedAt(const glm::vec2& point) const
{
    static const std::uint32_t s_Layers = Engine::Layers::Mask("Building") | Engine::Layers::Mask("Map");
    std::vector<Engine::Collider*> hits;
    Engine::Collider::FindInCircle(point, 0.0f, s_Layers, SIZE_MAX, hits);
    IInteractable* front = nullptr;
    for (const Engine::Collider* hit : hits)
        if (auto* object = hit->IsTrigger() ? nullptr : hit->Owner().Get<IInteractable>())
            if (!front || object->WorldPosition().y < front->WorldPosition().y)
                front = object;
    return front;
}

// Near enough means that either the figure's own position or the one shifted by m_CenterOffset
// lies within the distance, the limit included.
bool PlayerMapNavigation::ReachedTarget(const glm::vec3& point, float reachDistance) const
{
    const glm::vec3 figure = m_Movement->WorldPosition();
    return glm::distance(figure, point) <= reachDistance ||
           glm::distance(figure + glm::vec3(m_CenterOffset, 0.0f), point) <= reachDistance;
}

// More than 0 only in restricted mode and for objects with the pickup behaviour.
// OnInteractableClick collects these from afar without a walk, and ShowPath takes the same
// distance off the cost.
float PlayerMapNavigation::CollectDistanceOf(IInteractable& interactable) const
{
    const auto* object = m_IsMovementRestricted ? dynamic_cast<MapInteractableObject*>(&interactable) : nullptr;
    const bool isPile = object && object->Owner().Get<TriggerPickupEventPickupBehaviour>();
    return isPile ? EVENT_INTERACTABLE_COLLECT_DISTANCE_MULTIPLIER * interactable.InteractionRadius() : 0.0f;
}

Engine::Task<> PlayerMapNavigation::OnInteractableClick(IInteractable& interactable)
{
    // Ends the approach to an earlier object before the new one begins, and leaves a fresh source
    // whose token is handed to Approach below.
    CancelApproach();
    const float collectDistance = CollectDistanceOf(interactable);
    if (collectDistance > 0.0f && m_AllowInteract && ReachedTarget(interactable.InteractionPoint(), collectDistance))
    {
        if (m_IsPathSelected)
            Stop();
        co_return interactable.Interact();
    }

    // The object may vanish while the figure walks, so the reference is tested again before
    // Interact, and the name is copied now for the log.
    const Engine::Ref<IInteractable> target = &interactable;
    const std::string name = interactable.Name();
    SetFocusOn(&interactable);
    Orlamet::LogOf<PlayerMapNavigation>().Info("Moving to ", name);
    try
    {
        // False comes when the path was only shown, or the walk did not get near enough. The focus
        // then stays on the object, so the player sees what the path leads to.
        if (!co_await Approach(target, m_MovementInProgress.Token()))
            co_return;
    }
    catch (const Engine::OperationCancelled&)
    {
        // The focus is not touched here: a newer tap may already have set it on another object.
        Orlamet::LogOf<PlayerMapNavigation>().Info("Canceling Moving to ", name);
        co_return;
    }
    SetFocusOn(nullptr);
    if (m_AllowInteract && target)
        target->Interact();
}

/// Whether the figure is there now.
Engine::Task<bool> PlayerMapNavigation::Approach(Engine::Ref<IInteractable> interactable, Engine::CancelToken token)
{
    const glm::vec3 destination(glm::vec2(interactable->InteractionPoint()), 0.0f);
    const float radius = interactable->InteractionRadius();
    // Arriving at the end of the path is not enough, since that may lie outside the radius. Merely
    // showing the path gives false, too.
    if (m_IsMovementRestricted)
        co_return co_await MoveToInteractable(*interactable, token) && ReachedTarget(destination, radius);
    m_Target->SetPosition(destination);
    co_await MoveToAsync(destination, token, radius);
    // MoveToAsync returns normally only when the target is within reach; being cancelled throws
    // instead.
    co_return true;
}

void PlayerMapNavigation::CancelApproach()
{
    std::exchange(m_MovementInProgress, {}).Cancel();
    SetFocusOn(nullptr);
}

void PlayerMapNavigation::SetFocusOn(IInteractable* interactable)
{
    // The old focus is taken away before the new one is set, so an object that is focused again
    // ends up focused. For null both casts give null and nothing is called.
    if (auto* before = dynamic_cast<IFocusable*>(m_FocusedObject.Get()))
        before->SetFocus(false);
    m_FocusedObject = interactable;
    if (auto* now = dynamic_cast<IFocusable*>(interactable))
        now->SetFocus(true);
}

Engine::Task<> PlayerMapNavigation::MoveWithTarget(glm::vec3 position)
{
    if (!m_Movement->IsNavigablePosition(position))
        co_return;
    if (m_IsPathSelected)
        ClearPath();
    OnMoveStart();
    m_LineRender->Clear();
    m_Target->SetPosition(m_MapService->LoadedMap()->GetGridPosition(position));
    m_TargetCross->SetTint(m_Green);
    ShowMarker(true);
    m_Target->Owner().SetActive(true);
    co_await m_Movement->MoveToDestinationAsync(m_Target->Position());
    // While the figure walked, the marker may have been destroyed, or a newly selected path may be
    // using it; in the second case it has to stay visible.
    if (m_Target && !m_IsPathSelected)
        m_Target->Owner().SetActive(false);
}

Engine::Task<> PlayerMapNavigation::MoveToAsync(glm::vec3 position, Engine::CancelToken token, float reachDistance)
{
    // Taken before anything else runs, because Stop replaces the source: a token fetched later
    // could belong to the new one and miss the cancellation.
    const Engine::CancelToken untilStopped = m_UntilStopped.Token();
    OnMoveStart();
    m_LineRender->Clear();
    m_Target->Owner().SetActive(false);
    if (m_Movement->ReachedEnd() && ReachedTarget(position, reachDistance))
        co_return;
    m_Movement->MoveToDestination(position);
    // Checked frame by frame, as the walk shall end at the radius and not at the exact point. A
    // cancelled token leaves by an exception, which skips the Stop below, so a newer walk is not
    // halted.
    while (!ReachedTarget(position, reachDistance))
    {
        co_await Engine::NextFrame();
        token.ThrowIfCancelled();
        untilStopped.ThrowIfCancelled();
    }
    m_Movement->Stop(true);
}

Engine::Task<bool> PlayerMapNavigation::MoveToPosition(glm::vec3 position)
{
    // The dot product is the squared distance, so the limit is compared with a square: a tap that
    // is 0.3 and 0.4 off gives 0.25. Within it, the second tap confirms the path.
    const glm::vec3 beside = m_Target->Position() - position;
    if (m_IsPathSelected && !m_IsInteractableSelected && glm::dot(beside, beside) <= PATH_CONFIRM_MAX_DEVIATION)
        co_return co_await MoveToPreselectedPosition({});
    co_await ShowPath(position, nullptr);
    co_return false;
}

Engine::Task<bool> PlayerMapNavigation::MoveToInteractable(IInteractable& interactable, Engine::CancelToken token)
{
    constexpr float samePlace = 1e-5f;
    const glm::vec3 position = interactable.InteractionPoint();
    // The marker's place tells whose path is shown. Tapping another object therefore shows a new
    // path instead of confirming the old one.
    const bool isShown = glm::distance(glm::vec2(m_Target->Position()), glm::vec2(position)) < samePlace;
    if (m_IsPathSelected && m_IsInteractableSelected && isShown)
        co_return co_await MoveToPreselectedPosition(token);
    co_await ShowPath(position, &interactable);
    co_return false;
}

Engine::Task<> PlayerMapNavigation::ShowPath(glm::vec3 position, IInteractable* target)
{
    m_LineRender->Clear();
    // Only bare ground is tested here; a path to an object is searched for in any case.
    if (!target && !m_Movement->IsNavigablePosition(position))
    {
        m_Movement->Stop(true);
        co_return ClearPath();
    }
    const float freeStretch = target ? CollectDistanceOf(*target) : 0.0f;
    co_await m_Movement->FindPathToDestinationAsync(position);
    const float length = m_Movement->GetRemainingPath().Length;
    // Whole points are charged and the remainder is kept for DrawPath. With a length of 5.5, a
    // free stretch of 2 and a step cost of 1, the estimate is 3 and 2.5 stays unpaid.
    m_PathCostEstimate = Engine::Truncate(std::max(length - freeStretch, 0.0f) * m_StepCost);
    m_UnpaidSteps = length * m_StepCost - static_cast<float>(m_PathCostEstimate);

    Engine::Sounds::Play("Tap");
    m_IsPathSelected = true;
    m_IsInteractableSelected = target != nullptr;
    m_Target->SetPosition(position);
    // The marker is for bare ground; an object is already marked by its focus.
    m_Target->Owner().SetActive(!target);
    m_TargetCross->SetTint(m_MapMovementPoints->Value() < m_PathCostEstimate ? m_Red : m_Green);
    ShowMarker(false);
    Orlamet::Messages::Publish(ChannelId::Map::CURRENCY_ESTIMATE_LOSS, *m_MapMovementPoints, m_PathCostEstimate);
}

Engine::Task<bool> PlayerMapNavigation::MoveToPreselectedPosition(Engine::CancelToken token)
{
    if (!CanGoOn())
    {
        Orlamet::Messages::Publish(ChannelId::Map::NO_MOVEMENT_POINTS);
        co_return false;
    }
    // Cancelled as soon as either the approach or everything is stopped, so the walk has just one
    // token to watch.
    const Engine::CancelSource broken(token, m_UntilStopped.Token());
    ShowMarker(true);
    OnMoveStart();
    co_await WalkAndPay(broken.Token());
    // Whoever cancelled has already tidied up, and a new path may be selected by now, so no state
    // is changed here.
    if (broken.IsCancelled())
        co_return false;

    const bool hasArrived = m_Movement->ReachedEnd();
    if (hasArrived)
    {
        m_Target->Owner().SetActive(false);
        m_IsInteractableSelected = m_IsPathSelected = false;
    }
    else // after a refill, a tap on the same place goes on from here
    {
        // The points ran out on the way. The path and m_IsPathSelected are kept, and
        // m_PathCostEstimate holds what is still to be paid.
        m_Movement->Stop(false);
        m_TargetCross->SetTint(m_Red);
        ShowMarker(false);
    }
    Orlamet::Messages::Publish(ChannelId::Map::CURRENCY_ESTIMATE_LOSS, *m_MapMovementPoints, 0);
    co_return hasArrived;
}

/// Once the shown cost is paid, the rest of the way is free.
bool PlayerMapNavigation::CanGoOn() const
{
    // One point is enough to set out even if the path costs more; WalkAndPay halts once the last
    // is spent.
    return m_PathCostEstimate < 1 || m_MapMovementPoints->Value() >= 1;
}

/// Until the end of the way, or of the points. The player can do nothing meanwhile, however it ends.
Engine::Task<> PlayerMapNavigation::WalkAndPay(Engine::CancelToken token)
{
    // The assignment yields m_IsMoving itself, to which the reference is bound. The destructor
    // resets it on every way out of the coroutine, and the input block ends along with it.
    struct Moving
    {
        bool& IsMoving;
        Engine::InputBlock Block;
        ~Moving() { IsMoving = false; }
    } moving{m_IsMoving = true};

    m_Movement->StartMoveToSelectedDestination();
    const float length = m_Movement->GetRemainingPath().Length;
    float walked = 0.0f;
    int paid = 0;
    while (CanGoOn() && !m_Movement->ReachedEnd() && !token.IsCancelled())
    {
        const glm::vec3 before = m_Movement->WorldPosition();
        co_await Engine::NextFrame();
        if (!m_Movement)
            co_return;
        // A way that was taken away was not walked to its end.
        const auto [ahead, lengthAhead] = m_Movement->GetRemainingPath();
        // Normally the walked part is the whole length less what lies ahead. Without a path that
        // would count as the full length, so only the stretch of this frame is added.
        walked = ahead.empty() ? walked + glm::distance(before, m_Movement->WorldPosition()) : length - lengthAhead;
        // The whole distance is cut to points, not that of each frame, which would often be cut to
        // 0. With a step cost of 1, 2.4 walked and 1 paid, 1 is due and 0.4 waits. The estimate
        // caps it, so no more than the shown cost is taken.
        const int due = std::min(Engine::Truncate(walked * m_StepCost) - paid, m_PathCostEstimate);
        // Never more than the player has. What he could not pay is missing from paid, too, and so
        // stays due.
        if (const int cost = std::min(due, m_MapMovementPoints->Value()); cost > 0)
        {
            m_MapMovementPoints->SetValue(m_MapMovementPoints->Value() - cost);
            m_PathCostEstimate -= cost;
            paid += cost;
        }
    }
}

void PlayerMapNavigation::ClearPath()
{
    // Only the selection, the marker and the announced cost go; the movement keeps its way until
    // its own Stop.
    m_IsPathSelected = false;
    m_Target->Owner().SetActive(false);
    Orlamet::Messages::Publish(ChannelId::Map::CURRENCY_ESTIMATE_LOSS, *m_MapMovementPoints, 0);
}

void PlayerMapNavigation::OnMoveStart()
{
    Orlamet::Messages::Publish(ChannelId::Map::RECENTER_CAMERA);
}

void PlayerMapNavigation::ShowMarker(bool isConfirmed)
{
    m_TargetCross->SetPicture(isConfirmed ? m_CrossSpriteConfirm : m_CrossSpritePreview);
    m_TargetFlag->SetActive(isConfirmed);
    m_LineRender->SetLook(isConfirmed ? m_PathMaterialConfirm : m_PathMaterialPreview);
    // Lets DrawPath work at its next call instead of waiting out the interval, so the line follows
    // the new look at once.
    m_PathReporting = 0.0;
}

void PlayerMapNavigation::DrawPath()
{
    if (!m_Movement)
        return;
    const bool isWalking = m_Movement->Velocity() != glm::vec2(0.0f);
    // Nothing is drawn at the end of a way, nor for one that is neither selected nor being walked.
    if (m_Movement->ReachedEnd() || (!m_IsPathSelected && !isWalking))
        return m_LineRender->Clear();
    if (Engine::Time::Game() < m_PathReporting)
        return;
    m_PathReporting = Engine::Time::Game() + m_PathReportInterval;

    const auto [points, length] = m_Movement->GetRemainingPath();
    const int lacking = m_IsPathSelected ? m_PathCostEstimate - m_MapMovementPoints->Value() : 0;
    // The lacking points and the unpaid rest, turned back into distance. With a length of 10.5, a
    // step cost of 1, an estimate of 10 and 6 points, 4 are lacking and 4.5 lie beyond reach, so
    // the near dots end after 6. Paying lowers estimate and points alike, so this stays the same
    // during the walk.
    const float beyondReach = (static_cast<float>(lacking) + m_UnpaidSteps) / m_StepCost;
    m_LineRender->SetWay(points, lacking > 0 ? length - beyondReach : std::numeric_limits<float>::max());
    m_TargetCross->SetTint(lacking > 0 ? m_Red : m_Green);
}

}
