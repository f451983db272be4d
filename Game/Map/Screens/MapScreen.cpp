/*
 * Drives the screen over an adventure map: it has the map service load the map, then hands the
 * result to the progress bar, the minimap and the detector. An opening applies its options in
 * OnSetupBeforeShow and may load through ShowMapAsync; that path and the MAP_LOADED message both
 * end in ShowLoadedMap. m_MapActive says whether the player is on the map, and TrackMapLeft clears
 * it and reports the leaving. Initialize has to run before the rest, since it finds the services
 * that the other methods use without a test.
 */
#include "Game/Map/Screens/MapScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/Screens/CurrencyPanel.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Map/Screens/InteractablesDetectorView.h"
#include "Game/Map/Screens/MapNotices.h"
#include "Game/Map/Screens/MapPortalPopup.h"
#include "Game/Map/Screens/MapProgress.h"
#include "Game/Map/Screens/MiniMapView.h"
#include "Game/Map/Screens/MovementProgressBarWidget.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Progress/Quests/Screens/QuestsPopup.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/Overlay.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Vardun
{

ENGINE_TYPE(MapScreen);

namespace
{

constexpr float InfoDialogSeconds = 8.0f;
constexpr float PortalSeconds = 1.0f;

/// The main screens, and the hall of dungeons.
bool IsAnotherPlace(const Orlamet::Screen& screen)
{
    // MapScreen is itself an INavigationScreenView, so it is ruled out by name before the cast.
    // The dungeon screen counts by its name alone, whatever it derives from.
    const std::string_view name = screen.GetType().Name();
    return name == "DungeonMainScreen" || (name != "MapScreen" && dynamic_cast<const INavigationScreenView*>(&screen));
}

}

void MapScreen::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_MapService, m_VardunRemoteConfigService);
    m_MovementProgressBarWidget->Initialize(context);
    MapProgress->OnProgressRewardClick.Add(this, &MapScreen::OnProgressRewardClick);
    // Each of these four subscriptions has its counterpart in DeInitialize; one added here needs
    // one there.
    Orlamet::Messages::Subscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapScreen::OnObjectPickup);
    Orlamet::Messages::Subscribe(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapScreen::RefreshProgress);
    Orlamet::Messages::Subscribe(ChannelId::Map::SHOW_INFO_DIALOG, this, &MapScreen::OnInfoDialog);
    Orlamet::Messages::Subscribe(ChannelId::Map::MAP_LOADED, this, &MapScreen::ShowLoadedMap);
}

void MapScreen::DeInitialize()
{
    if (m_MovementProgressBarWidget)
        m_MovementProgressBarWidget->DeInitialize();
    Orlamet::Messages::Unsubscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapScreen::OnObjectPickup);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapScreen::RefreshProgress);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::SHOW_INFO_DIALOG, this, &MapScreen::OnInfoDialog);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::MAP_LOADED, this, &MapScreen::ShowLoadedMap);
}

void MapScreen::OnStart()
{
    m_MovementProgressBarWidget->OnStart();
}

Engine::Button& MapScreen::AddMovementPointsButton() const
{
    return m_MovementProgressBarWidget->AddMovementPointsButton();
}

Engine::Label& MapScreen::AddMovementPointsButtonText() const
{
    return m_MovementProgressBarWidget->AddMovementPointsButtonText();
}

void MapScreen::SetRefillShownAsFree(bool isFree)
{
    m_MovementProgressBarWidget->SetRefillShownAsFree(isFree);
}

MapScreen& MapScreen::WithBackButton(bool isShown)
{
    BackButton->SetActive(isShown);
    return *this;
}

MapScreen& MapScreen::WithNavigation(bool isShown)
{
    m_HasNavigation = isShown;
    isShown ? NavigationPanel->Show(true) : NavigationPanel->Hide(true);
    return *this;
}

MapScreen& MapScreen::WithMapLeft(std::function<void()> onMapLeft)
{
    // Replaces a callback that has not run yet without calling it. Every opening comes through
    // here, so one without a callback clears the one before.
    m_OnMapLeft = std::move(onMapLeft);
    return *this;
}

void MapScreen::SetUiVisible(bool isVisible)
{
    for (const Engine::Ref<Engine::SceneObject>& element : UIelemnts)
        element->SetActive(isVisible);
}

void MapScreen::SetPlusButtonsVisible(bool isVisible)
{
    for (const Engine::Ref<Engine::SceneObject>& button : PlusButtons)
        button->SetActive(isVisible);
}

void MapScreen::ShowCounterOf(const GameCurrency* currency)
{
    // A counter stays on only if it counts this very currency object; with null, every counter
    // that has a Stat goes off.
    for (const Engine::Ref<CurrencyDisplay>& counter : m_Counters->CurrencuDisplays)
        counter->Owner().SetActive(counter->Stat == currency);
}

Engine::Task<> MapScreen::OnSetupBeforeShow(MapScreenData data)
{
    NavigationPanel->RefreshNavigators();
    PickupVIew->Owner().SetActive(false);
    WithNavigation(data.Navigation).WithBackButton(data.BackButton).WithMapLeft(std::move(data.OnMapLeft));
    SetUiVisible(data.SetUiVisible);
    SetPlusButtonsVisible(data.SetPlusButtonsVisible);
    ShowCounterOf(data.Currency);
    // Without a setup the loaded map stays as it is, and OnShow brings the bars up to date.
    if (data.MapSetup)
        co_await ShowMapAsync(std::move(*data.MapSetup), data.ForceMapReload);
}

// The setup is taken by value, so it lives in this coroutine and the reference given to LoadMap
// stays good through its waits.
Engine::Task<> MapScreen::ShowMapAsync(MapLoadSetup mapSetup, bool forceReload)
{
    // -1 asks for the map played last: if that was 2 and map 2 is still loaded, nothing is loaded
    // again unless forceReload is set.
    if (mapSetup.MapId == -1)
        mapSetup.MapId = m_MapService->LastMapPlayed();
    // Set before the load, so that WaitForMapLeave also waits while the map is loading. A failed
    // load puts the former value back, not simply false, because the player may have been on a map
    // already.
    const bool wasActive = std::exchange(m_MapActive, true);
    if (forceReload || m_MapService->LoadedMapId() != mapSetup.MapId)
        try
        {
            co_await LoadMap(mapSetup);
        }
        catch (const std::exception&)
        {
            Loading->SetActive(false);
            m_MapActive = wasActive;
            throw;
        }
    ShowLoadedMap();
    // Reached only when the load did not throw; after a failure the earlier number stays.
    m_CurrentMap = mapSetup.MapId;
}

Engine::Task<> MapScreen::LoadMap(const MapLoadSetup& setup)
{
    Loading->SetActive(true);
    // A journey to the origin belongs to the old map; left running, it would move the player on
    // the new one. Once stopped it no longer reaches its own last line, so the effect is switched
    // off here.
    m_WayToOrigin.Stop();
    PortalEffect->SetActive(false);
    // The minimap has to let go while the old map is still there, since it takes its handler off
    // that map.
    miniMapView->Unload();
    DetactorView->Unload();
    // Copied before the load, because the notice after it depends on the state that the map had
    // until then.
    const MapInstance before = m_MapService->GetMap(setup.MapId);
    const bool isRemade = before.IsRemade() && !before.Settings->Hidden;
    co_await m_MapService->LoadMap(setup);
    if (isRemade)
        m_ScreenHolder->Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok,
                                                      .Caption = before.Settings->Name(),
                                                      .Description = LocalizedTerms::Info::Land_remade});
    // Comes after the wait, so a load that throws announces no entry.
    Orlamet::Messages::Publish(ChannelId::Map::MAP_ENTER, setup.MapId);
}

void MapScreen::ShowLoadedMap()
{
    IWorldMap* map = m_MapService->LoadedMap();
    if (!map)
        return;
    MapProgress->Setup(*m_MapService->CurrentMap());
    // Off the stack, the map is only made ready; OnShow makes it visible later.
    if (m_ScreenOnStack)
        m_MapService->ShowMap();
    RefreshProgress();
    m_MovementProgressBarWidget->OnShow(); // a portal changes the map under a screen that stays
    Loading->SetActive(false);
    miniMapView->MapLoaded(*map);
    DetactorView->MapLoaded(*map);
    if (auto* debugPanel = m_Context->ServiceLocator().Get<IMapDebugPanel>())
        m_Context->GameState().Debug() ? debugPanel->Initialize(*map) : debugPanel->DeInitialize();
}

// Works without a loaded map too: the progress is skipped and the world map button goes off, as it
// also does on a hidden map.
void MapScreen::OnShow(bool)
{
    const MapInstance* map = m_MapService->CurrentMap();
    if (map)
    {
        m_MapActive = true; // also when he comes back from another place
        MapProgress->Setup(*map);
        m_MapService->ShowMap();
        RefreshProgress();
    }
    MakeWayForBar();
    m_MovementProgressBarWidget->OnShow();
    m_QuestButton->SetActive(m_Context->GameState().QuestsEnabled());
    m_ShowWorldMapButton->SetActive(map && !map->Settings->Hidden);
    MovementCurrencyDisplay->SetActive(m_VardunRemoteConfigService->Config().MovementRestricted);
    Engine::Sounds::PlayMusic("Default");
}

void MapScreen::OnUpdate(float, bool isTopScreen)
{
    MakeWayForBar();
    IWorldMap* map = m_MapService->LoadedMap();
    if (map && (!isTopScreen || Orlamet::Overlay::IsAnyOpen())) // or the figure might begin a battle over what has come
        map->Player().Get<PlayerMapNavigation>()->StopWalking();
}

void MapScreen::MakeWayForBar()
{
    // Called each frame, because the height of the bar can change while the screen is open; the
    // place is written only when it differs.
    if (const float height = NavigationPanel->Height(); m_Bottom->AnchoredPosition().y != height)
        m_Bottom->SetAnchoredPosition({0.0f, height});
}

void MapScreen::OnHide(bool stayOnStack, bool)
{
    if (Owner().IsDoomedInScene())
        return; // the game ends, and its services with it
    m_MapService->HideMap();
    InfoDialog->Hide();
    if (Engine::Frames::IsPaused())
        return; // he comes back to what he was doing

    SetUiVisible(true); // an opening without bars ends when he leaves
    m_WayToOrigin.Stop();
    PortalEffect->SetActive(false);
    // Under a popup the screen stays on the stack, so the player still counts as being on the map.
    if (!stayOnStack)
        LetMapRest();
}

void MapScreen::OnStackChange(bool visible, int)
{
    // Catches what OnHide lets pass: this screen stays on the stack, but the one now on top is
    // another place. While this screen is visible there is nothing to ask.
    const Orlamet::Screen* top = visible || !m_ScreenHolder ? nullptr : m_ScreenHolder->GetTopOnStack();
    if (top && IsAnotherPlace(*top) && !Owner().IsDoomedInScene())
        LetMapRest();
}

void MapScreen::LetMapRest()
{
    if (IWorldMap* map = m_MapService->LoadedMap())
        map->DropPictures();
    // Both OnHide and OnStackChange may lead here for one leaving; the flag lets only the first of
    // them report it.
    TrackMapLeft();
}

/// The back key leads nowhere that no button leads to: a new player stays on his map.
bool MapScreen::OnCanHideScreen(bool isTopScreen)
{
    // Refuses only when all of it holds: no way out is shown, this screen is on top, the player is
    // on the map and the back key went down. Closing from code in a frame without that key still
    // works.
    const bool hasWayOut = BackButton->IsActive() || m_HasNavigation;
    return hasWayOut || !isTopScreen || !m_MapActive || !Engine::Input::BackWentDown();
}

void MapScreen::TrackMapLeft()
{
    if (!std::exchange(m_MapActive, false))
        return;
    // Emptied before the call, so the callback runs once and may itself set a new one that is not
    // wiped afterwards.
    if (const std::function<void()> onMapLeft = std::exchange(m_OnMapLeft, {}))
        onMapLeft();
    Orlamet::Messages::Publish(ChannelId::Map::MAP_LEFT, m_CurrentMap);
}

Engine::Task<> MapScreen::WaitForMapLeave()
{
    // Asks once a frame; a caller goes on in the frame that finds the flag cleared, not inside
    // TrackMapLeft.
    while (m_MapActive)
        co_await Engine::NextFrame();
}

void MapScreen::Leave()
{
    if (m_MapActive)
        LeaveMap();
}

void MapScreen::LeaveMap()
{
    // Reports the leaving before closing, so OnHide finds the flag already cleared and does not
    // report it again. Unlike Leave, this closes the screen even when the player is not on the
    // map.
    TrackMapLeft();
    CloseScreen();
}

void MapScreen::UnloadMap()
{
    // Nobody waits for this task, so the method can return before the map is cleared.
    m_MapService->ClearMap(m_MapService->LastMapPlayed()).Forget();
}

void MapScreen::OnRecenterClick()
{
    Orlamet::Messages::Publish(ChannelId::Map::RECENTER_CAMERA);
}

void MapScreen::OnWorldMapClick()
{
    m_ScreenHolder->Show(MapPortalPopup::ID, m_CurrentMap);
}

void MapScreen::OnQuestClick()
{
    m_ScreenHolder->Show(QuestsPopup::ID);
}

void MapScreen::OnMoveToOriginClick()
{
    const IWorldMap* map = m_MapService->LoadedMap();
    if (m_WayToOrigin.IsRunning() || !map)
        return;
    map->Player().Get<PlayerMapNavigation>()->Stop();
    // Kept in a member so that a second click is ignored while it runs, and LoadMap and OnHide can
    // stop it.
    m_WayToOrigin = Engine::RunOn(*this, MoveToOrigin());
}

Engine::Task<> MapScreen::MoveToOrigin()
{
    const Engine::InputBlock block; // the figure waits for its journey
    const Engine::Ref<IWorldMap> map = m_MapService->LoadedMap();
    OnRecenterClick();
    PortalEffect->SetActive(true);
    // The map is held as a Ref and tested at each step, since it may go away while the effect
    // plays.
    const auto followFigure = [this, map](float) {
        if (map)
            PortalEffect->GetPlace().SetPosition(map->ToInterface(map->PlayerPosition()));
    };
    followFigure(0.0f);
    // The tween's value is not used; it serves as a clock that calls followFigure for
    // PortalSeconds, and the player is moved only after that.
    co_await Engine::TweenValue(0.0f, 1.0f, PortalSeconds, followFigure).OwnedBy(*this);
    m_MapService->MovePlayerToOrigin();
    PortalEffect->SetActive(false);
}

void MapScreen::RefreshProgress()
{
    const MapInstance* map = m_MapService->CurrentMap();
    if (!map)
        return;
    MapProgress->SetFill(*map, true);
    // With a reward waiting the minimap slides in; if it is in already, the call changes nothing.
    if (MapProgress->RefreshCheckpointsReached(*map))
        miniMapView->Show();
}

void MapScreen::OnProgressRewardClick(int index)
{
    if (!m_MapService->ClaimProgressReward(index))
        return;
    // The map is asked for again after the claim, so that the chests are set up from the state
    // that includes it.
    MapProgress->Setup(*m_MapService->CurrentMap());
    RefreshProgress();
}

void MapScreen::OnObjectPickup(const ObjectPickupArgs& pickup)
{
    const IWorldMap* map = m_MapService->LoadedMap();
    if (!map)
        return;
    const glm::vec3 from = map->ToInterface(pickup.WorldPosition);
    Engine::SceneObject& popUp = PickupVIew->Owner();
    // A rise left over from an earlier pickup would go on moving the shared pop-up, and would hide
    // it at its own end while the new one is showing.
    m_PickupRise.Kill();
    PickupVIew->Create(pickup.PickedItems);
    popUp.GetPlace().SetPosition(from + glm::vec3(PickupYOffset, 0.0f, 0.0f));
    popUp.SetActive(true);
    // The rise ends PickupYOffset above the object: from y 300 with an offset of 150 it stops at
    // 450.
    m_PickupRise = Engine::MoveTo(popUp.GetPlace(), Engine::Axis::Y, from.y + PickupYOffset, PickupDuration)
                       .SetEase(Engine::Ease::InOutQuart)
                       .OnEnd({this, [this] { PickupVIew->Owner().SetActive(false); }});
}

void MapScreen::OnInfoDialog(const MapInfoDialogArgs& info)
{
    InfoDialog->Set(info.Caption, info.Description);
    InfoDialog->Show();
    // Each dialog gets its full time: without the stop, one opened five seconds after another
    // would be hidden after three.
    m_InfoTimer.Stop();
    m_InfoTimer = Orlamet::Execute(*this, [this] { InfoDialog->Hide(); }, InfoDialogSeconds);
}

}
