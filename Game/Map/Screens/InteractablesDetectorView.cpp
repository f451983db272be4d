/*
 * Has the map's detector search and shows the finds as markers that stay within the screen's
 * border. MapLoaded must come first: it hands the markers the map's camera and border. Search then
 * asks the detector for targets and sets m_ShowTargets. From there AfterFrame places the markers
 * anew each frame until the time is up, and then lets them fade and be cleared. The mark for the
 * player's figure runs beside this and depends only on where the figure is.
 */
#include "Game/Map/Screens/InteractablesDetectorView.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Canvas.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Map/World/InteractablesDetector.h"

namespace Vardun
{

ENGINE_TYPE(InteractableIcon);
ENGINE_TYPE(InteractablesDetectionItemView);
ENGINE_TYPE(InteractablesDetectorView);

void InteractablesDetectionItemView::SetTarget(Engine::Place& target, const Engine::Sprite* icon, float distance)
{
    m_Target = &target;
    if (icon)
        Image->SetPicture(icon);
    // The text is set only when the rounded metres change: from 12.4 to 11.6 the label keeps its
    // 12m.
    if (const float shown = std::round(distance); Distance && std::exchange(m_ShownDistance, shown) != shown)
        Distance->SetText(Engine::Format("{0:F0}m", shown));
    UpdatePositionAndRotation();
}

/// In pixels. Its parent counts as the screen: in a wide window, the sides are covered.
Engine::Area InteractablesDetectionItemView::Inside(float borderShare) const
{
    const Engine::Camera& camera = *Engine::Ref(Engine::Camera::Main());
    const auto corners = Owner().Parent()->Get<Engine::UIPlace>()->WorldCorners();
    const glm::vec2 low = camera.WorldToScreen(corners[0]);
    const glm::vec2 high = camera.WorldToScreen(corners[2]);
    // With 1000 pixels of width and a border of 0.1, this is 100 pixels on each side, so 100 to
    // 900 is inside. A borderShare of 0.4 widens that to 40 to 960.
    const glm::vec2 border = (high - low) * m_BorderSize * borderShare;
    return {low + border, high - border};
}

bool InteractablesDetectionItemView::IsTargetOffScreen(float borderShare) const
{
    const glm::vec2 point = m_MapCamera->WorldToScreen(m_Target->Position());
    const auto [low, high] = Inside(borderShare);
    return point.x <= low.x || point.x >= high.x || point.y <= low.y || point.y >= high.y;
}

void InteractablesDetectionItemView::UpdatePositionAndRotation()
{
    const bool isOffScreen = IsTargetOffScreen();
    const glm::vec2 way = m_Target->Position() - m_MapCamera->Owner().GetPlace().Position();
    Pointer->SetLocalTurn(isOffScreen ? -GetYRotFromVec(way) : 0.0f);
    Pointer->Owner().SetActive(isOffScreen);
    Bg->SetActive(isOffScreen);
    OnScreen->SetActive(!isOffScreen);

    const glm::vec2 point = m_MapCamera->WorldToScreen(m_Target->Position());
    const auto [low, high] = Inside();
    // Two cameras take part: the map's turned the target into screen pixels, and the main one
    // turns the clamped pixels into a place for this marker.
    const glm::vec2 place = Engine::Camera::Main()->ScreenToWorld({glm::clamp(point, low, high), 0.0f});
    Owner().GetPlace().SetPosition({place, 0.0f});
}

float InteractablesDetectionItemView::GetYRotFromVec(const glm::vec2& way)
{
    // With x given before y, straight up is 0, right is 90 and left is -90.
    return glm::degrees(std::atan2(way.x, way.y));
}

InteractablesDetector* InteractablesDetectorView::Detector() const
{
    return m_Map ? m_Map->InteractablesDetector() : nullptr;
}

void InteractablesDetectorView::MapLoaded(IWorldMap& map)
{
    const bool isAnother = m_Map != &map;
    m_Map = &map;
    // While m_Map is still this map, the radius isn't read again: the last search may have left it
    // at twice the default.
    if (isAnother)
        m_DefaultRadius = Detector() ? Detector()->Radius : 0.0f;
    ClearTargets();
    DetectButton->SetActive(Detector() != nullptr);
    const auto prepare = [&](const Engine::Ref<InteractablesDetectionItemView>& view) {
        view->SetMapCamera(map.MapCamera());
        view->SetBorderSize(BorderWidth, BorderHeight);
    };
    std::ranges::for_each(DetectedObjects, prepare);
    prepare(PlayerDetection);
    PlayerDetection->SetTarget(map.PlayerTransform(), nullptr, 0.0f);
}

Engine::Task<> InteractablesDetectorView::Search()
{
    if (m_Showing || !Detector())
        co_return;
    // Set before the first wait, so that another press during the search does nothing.
    m_Showing = true;
    if (DetectParticles)
    {
        DetectParticles->GetPlace().SetPosition(m_Map->ToInterface(m_Map->PlayerPosition()));
        DetectParticles->Get<Engine::ParticleSystem>()->Play();
    }
    // The second pass, with twice the radius, runs only if the first found nothing. The detector
    // is fetched anew, as the map may have been unloaded during the wait.
    for (const float reach : {1.0f, 2.0f})
        if (!m_ShowTargets && Detector())
        {
            Detector()->Radius = reach * m_DefaultRadius;
            m_ShowTargets = co_await Detector()->Seek();
        }
    // Without a find, the next search may start at once; with one, it has to wait for
    // ClearTargets.
    m_Showing = m_ShowTargets;
    m_RemainingTime = TimeToStay;
    // The last fade left the group at 0, where new markers would not be seen.
    m_Group->SetAlpha(1.0f);
    if (!m_ShowTargets)
        Engine::Sounds::Play("Denied");
}

void InteractablesDetectorView::AfterFrame()
{
    if (m_ShowTargets && m_RemainingTime > 0.0f && Detector())
        ShowTargets();
    else if (m_ShowTargets)
        HideTargets();
    DetectButtonOverlay->Owner().SetActive(m_ShowTargets);
    ShowPlayer();
}

void InteractablesDetectorView::ShowTargets()
{
    const std::vector<SeekTarget>& targets = Detector()->PossibleTargets;
    // Views without a target, or whose object is gone, are switched off. Targets beyond the last
    // view are not shown.
    for (std::size_t i = 0; i < DetectedObjects.size(); i++)
    {
        InteractablesDetectionItemView& view = *DetectedObjects[i];
        IMapInteractable* object = i < targets.size() ? targets[i].Object.Get() : nullptr;
        view.Owner().SetActive(object != nullptr);
        if (!object)
            continue;
        const Engine::Sprite* icon = IconOf(targets[i]);
        // SetTarget would otherwise keep the icon of whatever this view showed before.
        if (!icon)
            view.HideIcon();
        view.SetTarget(object->MonoObject().Owner().GetPlace(), icon,
                       glm::distance(object->WorldPosition(), m_Map->PlayerPosition()));
    }
    m_RemainingTime -= Engine::Time::FrameGame();
    DetectButtonOverlay->SetFillAmount(m_RemainingTime / TimeToStay);
}

const Engine::Sprite* InteractablesDetectorView::IconOf(const SeekTarget& target) const
{
    if (target.Type == MapInetractableType::Building)
    {
        const auto kind = m_Map->Interactables().GetBuildingType(target.Id);
        // An unknown kind gets the size as its index, which the next check turns into no icon.
        const std::size_t index = kind ? static_cast<std::size_t>(*kind) : BuildingIcons.size();
        return index < BuildingIcons.size() ? BuildingIcons[index] : nullptr;
    }
    const auto found = std::ranges::find(Icons, target.Type, &InteractableIcon::Type);
    return found == Icons.end() ? nullptr : found->Icon;
}

void InteractablesDetectorView::HideTargets()
{
    // Dropped at once, so that AfterFrame starts the fade a single time. m_Showing holds until the
    // fade has ended.
    m_ShowTargets = false;
    m_Fading = Engine::FadeTo(*m_Group, 0.0f, 0.5f).OnEnd({this, &InteractablesDetectorView::ClearTargets});
}

void InteractablesDetectorView::ClearTargets()
{
    // A map can load in the middle of a fade, which must not go on to clear later finds.
    m_Fading.Kill();
    m_ShowTargets = m_Showing = false;
    if (Detector())
        Detector()->Clear();
    for (const Engine::Ref<InteractablesDetectionItemView>& view : DetectedObjects)
        view->Owner().SetActive(false);
}

void InteractablesDetectorView::ShowPlayer()
{
    constexpr float OuterBorder = 0.4f; // further in, the figure is still seen, and its mark would lie on it
    const bool isLost = m_Map && PlayerDetection->IsTargetOffScreen(OuterBorder);
    PlayerDetection->Owner().SetActive(isLost);
    if (isLost)
        PlayerDetection->UpdatePositionAndRotation();
}

}
