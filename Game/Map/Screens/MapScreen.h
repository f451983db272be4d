#pragma once

#include <functional>
#include <optional>

#include "Engine/Animation/Tween.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Game/Map/State/MapLoadSetup.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
class ParticleSystem;
}

namespace Vardun
{

class CurrencyPanel;
class GameCurrency;
class IMapService;
class IVardunRemoteConfigService;
class IWorldMap;
class InfoDialog;
class InteractablesDetectorView;
class MapProgress;
class MiniMapView;
class MovementProgressBarWidget;
class PickupView;
struct MapInfoDialogArgs;
struct ObjectPickupArgs;

struct MapScreenData
{
    std::optional<MapLoadSetup> MapSetup; // none: whatever map is loaded
    bool ForceMapReload = false;          // also when it is the loaded one
    bool Navigation = true;
    bool BackButton = true;
    std::function<void()> OnMapLeft; // called once
    bool SetUiVisible = true;
    bool SetPlusButtonsVisible = true;
    const GameCurrency* Currency = nullptr; // counted above this map
    bool SetTutorialFrameVisible = false;   // says that it is a player's first sight of a map; the screen does not mind
};

/// What developers see over a map while the game is in debug mode. Only their program has this service.
class IMapDebugPanel : public virtual Orlamet::IService
{
public:
    virtual void Initialize(IWorldMap& map) = 0;
    virtual void DeInitialize() = 0;
};

/// The buttons and bars over an adventure map. The map is seen exactly while this screen is:
///     screens.Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 2}});
/// The player is "on the map" from such a request until he leaves it; a popup or a battle is no leaving.
class MapScreen final : public Orlamet::ScreenView<MapScreen, MapScreenData>,
                        public IInitializableContext,
                        public INavigationScreenView,
                        public Orlamet::IStarteable
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

    /// The map that it was last asked for; -1 before the first.
    int CurrentMap() const { return m_CurrentMap; }
    Engine::Button& AddMovementPointsButton() const;
    Engine::Label& AddMovementPointsButtonText() const;
    /// Only its look: whoever says so gives the points himself.
    void SetRefillShownAsFree(bool isFree);

    MapScreen& WithBackButton(bool isShown);
    MapScreen& WithNavigation(bool isShown);
    MapScreen& WithMapLeft(std::function<void()> onMapLeft);
    void SetUiVisible(bool isVisible);
    void SetPlusButtonsVisible(bool isVisible);

    /// At once when the player is not on the map.
    Engine::Task<> WaitForMapLeave();
    /// Closes the screen, if the player is on the map.
    void Leave();

    // For the buttons.
    void LeaveMap();
    void OnRecenterClick();
    void OnWorldMapClick();
    void OnQuestClick();
    void OnMoveToOriginClick();
    /// Forgets all that the player has done on the map he played last.
    void UnloadMap();

    bool OnCanHideScreen(bool isTopScreen) override;

private:
    Engine::Task<> OnSetupBeforeShow(MapScreenData data) override;
    void OnShow(bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;
    void OnStackChange(bool visible, int stackPositionFromTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;

    void ShowCounterOf(const GameCurrency* currency);
    Engine::Task<> ShowMapAsync(MapLoadSetup mapSetup, bool forceReload);
    Engine::Task<> LoadMap(const MapLoadSetup& setup);
    void ShowLoadedMap();
    void RefreshProgress();
    void LetMapRest();
    void TrackMapLeft();
    void MakeWayForBar();
    Engine::Task<> MoveToOrigin();

    void OnProgressRewardClick(int index);
    void OnObjectPickup(const ObjectPickupArgs& pickup);
    void OnInfoDialog(const MapInfoDialogArgs& info);

    Engine::Ref<PickupView> PickupVIew;
    Engine::Ref<Vardun::InfoDialog> InfoDialog;
    Engine::Ref<Vardun::MapProgress> MapProgress;
    Engine::Ref<MiniMapView> miniMapView;
    Engine::Ref<InteractablesDetectorView> DetactorView;
    Engine::Ref<Engine::SceneObject> BackButton;
    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;
    float PickupYOffset = 150.0f;
    float PickupDuration = 1.0f;
    Engine::Ref<Engine::SceneObject> Loading;
    Engine::Ref<Engine::SceneObject> PortalEffect; // plays while it is active
    std::vector<Engine::Ref<Engine::SceneObject>> UIelemnts;
    std::vector<Engine::Ref<Engine::SceneObject>> PlusButtons;
    Engine::Ref<MovementProgressBarWidget> m_MovementProgressBarWidget;
    Engine::Ref<Engine::SceneObject> m_ShowWorldMapButton;
    Engine::Ref<Engine::SceneObject> m_QuestButton;
    Engine::Ref<Engine::SceneObject> MovementCurrencyDisplay;
    Engine::Ref<CurrencyPanel> m_Counters;
    Engine::Ref<Engine::UIPlace> m_Bottom; // makes way for the navigation bar

    IVardunGameContext* m_Context = nullptr;
    IMapService* m_MapService = nullptr;
    IVardunRemoteConfigService* m_VardunRemoteConfigService = nullptr;
    int m_CurrentMap = -1;
    bool m_MapActive = false;
    bool m_HasNavigation = false;
    std::function<void()> m_OnMapLeft;
    Engine::Tween m_PickupRise;
    Engine::Routine m_InfoTimer;
    Engine::Routine m_WayToOrigin;

    BOOST_DESCRIBE_CLASS(MapScreen, (View),
                         (LeaveMap, OnRecenterClick, OnWorldMapClick, OnQuestClick, OnMoveToOriginClick, UnloadMap), (),
                         (PickupVIew, InfoDialog, MapProgress, miniMapView, DetactorView, BackButton, NavigationPanel,
                          PickupYOffset, PickupDuration, Loading, PortalEffect, UIelemnts, PlusButtons,
                          m_MovementProgressBarWidget, m_ShowWorldMapButton, m_QuestButton, MovementCurrencyDisplay,
                          m_Counters, m_Bottom))
};

}
