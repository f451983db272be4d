#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Packages/Services/INeed.h"

namespace Engine
{
class Camera;
class Material;
class SpriteView;
}

namespace Vardun
{

class CameraControl;
class DottedWay;
class GameCurrency;
class IInputService;
class IMapService;
class IVardunRemoteConfigService;
class IWorldMapMovement;
struct PointerData;

/// On the figure: turns taps into walks, and into the use of what was tapped. Where movement is free, a tap starts the
/// walk. Where it is restricted, a first tap shows the way and its cost, and a second on the same place walks it, for
/// as long as the movement points last.
class PlayerMapNavigation final : public Engine::Component,
                                  public IInitializableContext,
                                  public Orlamet::INeed<CameraControl>
{
public:
    /// The square of how far beside the shown goal the second tap may be.
    static constexpr float PATH_CONFIRM_MAX_DEVIATION = 1.5f;
    /// Where movement costs, piles are picked up from farther away.
    static constexpr float EVENT_INTERACTABLE_COLLECT_DISTANCE_MULTIPLIER = 1.5f;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void ProvideMe(CameraControl& cameraControl) override;

    Engine::Camera& MapCamera() const;
    /// While false, the figure goes to objects but does not use them.
    void AllowInteract(bool allow) { m_AllowInteract = allow; }
    void Stop();
    /// For what comes over the map. A way that is only shown stays.
    void StopWalking();

    /// As if it had been tapped.
    Engine::Task<> OnInteractableClick(IInteractable& interactable);
    // These walk for free. A walk ends early when the figure is stopped, as it is when the map is hidden.
    /// With the marker on its goal. Nothing happens when nobody can stand there.
    Engine::Task<> MoveWithTarget(glm::vec3 position);
    void MoveTo(const glm::vec3& position) { MoveWithTarget(position).Forget(); }
    /// Until the figure is near enough, however long that takes; then it stops. Cancelled by the token, or by a stop.
    Engine::Task<> MoveToAsync(glm::vec3 position, Engine::CancelToken token, float reachDistance);

private:
    void EachFrame() override { DrawPath(); }
    void Destroyed() override { DeInitialize(); }
    Engine::Task<> LoadPathAssets();

    void OnGameClick(const PointerData& tap);
    IInteractable* TappedAt(const glm::vec2& point) const;
    void OnMapVisibilityChange(bool isVisible);

    bool ReachedTarget(const glm::vec3& point, float reachDistance) const;
    /// How far away it is picked up without walking; 0 for all but piles on restricted maps.
    float CollectDistanceOf(IInteractable& interactable) const;
    Engine::Task<bool> Approach(Engine::Ref<IInteractable> interactable, Engine::CancelToken token);
    void CancelApproach();
    void SetFocusOn(IInteractable* interactable);

    // Restricted movement. These say whether the figure came to the end of its way.
    Engine::Task<bool> MoveToPosition(glm::vec3 position);
    Engine::Task<bool> MoveToInteractable(IInteractable& interactable, Engine::CancelToken token);
    Engine::Task<bool> MoveToPreselectedPosition(Engine::CancelToken token);
    bool CanGoOn() const;
    Engine::Task<> WalkAndPay(Engine::CancelToken token);
    Engine::Task<> ShowPath(glm::vec3 position, IInteractable* target);
    void ClearPath();

    void OnMoveStart();
    void ShowMarker(bool isConfirmed);
    void DrawPath();

    Engine::Ref<Engine::Camera> m_MapCamera;
    Engine::Ref<Engine::Place> m_Target; // the marker, with its cross and its flag
    Engine::Ref<Engine::SpriteView> m_TargetCross;
    Engine::Ref<Engine::SceneObject> m_TargetFlag;
    Engine::Ref<DottedWay> m_LineRender;
    glm::vec2 m_CenterOffset{0.0f}; // to a second point from which the figure reaches
    float m_PathReportInterval = 0.25f;
    Engine::Colour m_Green{0.0f, 1.0f, 0.0f}; // the points last
    Engine::Colour m_Red{1.0f, 0.0f, 0.0f};

    Engine::Ref<IWorldMapMovement> m_Movement;
    IInputService* m_Input = nullptr;
    IMapService* m_MapService = nullptr;
    IVardunRemoteConfigService* m_RemoteConfigService = nullptr;
    const GameCurrency* m_MapMovementPoints = nullptr;
    float m_StepCost = 0.0f;
    std::shared_ptr<Engine::Material> m_PathMaterialPreview;
    std::shared_ptr<Engine::Material> m_PathMaterialConfirm;
    const Engine::Sprite* m_CrossSpritePreview = nullptr;
    const Engine::Sprite* m_CrossSpriteConfirm = nullptr;

    Engine::Ref<IInteractable> m_FocusedObject;
    Engine::CancelSource m_MovementInProgress; // of the last approach to an object
    Engine::CancelSource m_UntilStopped;
    double m_PathReporting = 0.0; // when the way is drawn anew
    bool m_MapVisible = false;
    bool m_AllowInteract = true;
    bool m_IsMovementRestricted = false; // at the last tap
    bool m_IsMoving = false;             // on a confirmed way
    bool m_IsPathSelected = false;
    bool m_IsInteractableSelected = false;
    int m_PathCostEstimate = 0; // of the shown way, less what he has paid on it
    float m_UnpaidSteps = 0.0f; // what is left over of it when that is paid

    BOOST_DESCRIBE_CLASS(PlayerMapNavigation, (Engine::Component), (), (),
                         (m_MapCamera, m_Target, m_TargetCross, m_TargetFlag, m_LineRender, m_CenterOffset,
                          m_PathReportInterval, m_Green, m_Red))
};

}
