#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Map/MapMessages.h"

namespace Engine
{
class FadeGroup;
class ParticleSystem;
}

namespace Vardun
{

class IWorldMap;
class InteractablesDetector;
struct SeekTarget;

/// Points at something on the map: from the rim of the screen, or, when it is in sight, from above it.
class InteractablesDetectionItemView final : public Engine::Component
{
public:
    void SetMapCamera(Engine::Camera& camera) { m_MapCamera = &camera; }
    /// Shares of the screen's size that it keeps clear of.
    void SetBorderSize(float width, float height) { m_BorderSize = {width, height}; }
    /// Without an icon it keeps the one it has.
    void SetTarget(Engine::Place& target, const Engine::Sprite* icon, float distance);
    void HideIcon() { Image->SetPicture(nullptr); }
    void UpdatePositionAndRotation();
    /// On the border counts as outside. With a share below 1, only the outer part of the border does.
    bool IsTargetOffScreen(float borderShare = 1.0f) const;

    /// Degrees from straight up, clockwise.
    static float GetYRotFromVec(const glm::vec2& way);

private:
    Engine::Area Inside(float borderShare = 1.0f) const;

    Engine::Ref<Engine::Place> Pointer; // points up
    Engine::Ref<Engine::SceneObject> Bg;
    Engine::Ref<Engine::Icon> Image;
    Engine::Ref<Engine::SceneObject> OnScreen;
    Engine::Ref<Engine::Label> Distance; // optional

    Engine::Ref<Engine::Camera> m_MapCamera;
    Engine::Ref<Engine::Place> m_Target;
    glm::vec2 m_BorderSize{0.0f};
    float m_ShownDistance = -1.0f;

    BOOST_DESCRIBE_CLASS(InteractablesDetectionItemView, (Engine::Component), (), (),
                         (Pointer, Bg, Image, OnScreen, Distance))
};

struct InteractableIcon
{
    MapInetractableType Type = MapInetractableType::Other;
    const Engine::Sprite* Icon = nullptr;

    BOOST_DESCRIBE_CLASS(InteractableIcon, (), (Type, Icon), (), ())
};

/// The spyglass: for a while it points at the nearest things that are worth a visit. And it points at the figure
/// whenever the player has dragged that out of sight.
class InteractablesDetectorView final : public Engine::Component
{
public:
    void MapLoaded(IWorldMap& map);
    void Unload() { m_Map = nullptr; }
    /// Nothing while the last results are shown.
    void Detect() { Search().Forget(); }

private:
    void AfterFrame() override;
    InteractablesDetector* Detector() const;
    Engine::Task<> Search();
    void ShowTargets();
    void HideTargets();
    void ClearTargets();
    void ShowPlayer();
    const Engine::Sprite* IconOf(const SeekTarget& target) const;

    Engine::Ref<Engine::SceneObject> DetectButton;
    Engine::Ref<Engine::Image> DetectButtonOverlay; // counts down
    float TimeToStay = 5.0f;
    float BorderWidth = 0.1f;
    float BorderHeight = 0.1f;
    Engine::Ref<InteractablesDetectionItemView> PlayerDetection;
    std::vector<Engine::Ref<InteractablesDetectionItemView>> DetectedObjects;
    Engine::Ref<Engine::FadeGroup> m_Group; // above those
    std::vector<InteractableIcon> Icons;
    std::vector<const Engine::Sprite*> BuildingIcons; // by the kind of building
    Engine::Ref<Engine::SceneObject> DetectParticles; // optional

    Engine::Ref<IWorldMap> m_Map;
    float m_DefaultRadius = 0.0f;
    float m_RemainingTime = 0.0f;
    bool m_ShowTargets = false;
    bool m_Showing = false; // until they have faded
    Engine::Tween m_Fading;

    BOOST_DESCRIBE_CLASS(InteractablesDetectorView, (Engine::Component), (Detect), (),
                         (DetectButton, DetectButtonOverlay, TimeToStay, BorderWidth, BorderHeight, PlayerDetection,
                          DetectedObjects, m_Group, Icons, BuildingIcons, DetectParticles))
};

}
