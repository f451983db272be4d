/*
 * Lays the maps out as a strip of views and starts the travel when one is tapped. Initialize
 * gathers the views and listens to them. Before each showing, WithNewMap spreads the maps over the
 * views and notes the one of the current map, which ScrollToCurrentMap needs in OnShow. A tap runs
 * from a view's Click to OnMapClick, which opens the map screen and closes this one.
 */
#include "Game/Map/Screens/MapPortalPopup.h"

#include "Engine/Animation/Motions.h"
#include "Engine/UI/Layout.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ProgressPoint);
ENGINE_TYPE(MapDetailView);
ENGINE_TYPE(MapPortalPopup);

void MapDetailView::SetMapInstance(const MapInstance& map)
{
    m_Map = map;
    NameLabel->SetText(map.Settings->Name());
    LockedToggle->SetValue(!map.IsPlayable);
    CurrentToggle->SetValue(map.IsCurrent);
    NewMapToggle->SetValue(map.IsNew);
    CompletedToggle->SetValue(map.Progress() >= 1.0f);
    // At a progress of 0.5, points set to 0.25 and 0.5 are on, and one at 0.75 is off.
    for (const Engine::Ref<ProgressPoint>& point : ProgressPoints)
        point->SetProgress(map.Progress());
    if (auto* material = Owner().Get<Orlamet::DynamicMaterial>())
        material->SetOn(!map.IsPlayable);
}

void MapDetailView::Click()
{
    if (m_Map)
        OnMapClick(*m_Map);
}

void MapPortalPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    // A second Initialize finds the list filled and adds no view twice.
    if (MapDetails.empty())
        for (MapDetailView* view : m_ScrollRect->Owner().GetAllBelow<MapDetailView>(Engine::Search::All))
            MapDetails.emplace_back(view);
    for (const Engine::Ref<MapDetailView>& view : MapDetails)
        view->OnMapClick.Add(this, &MapPortalPopup::OnMapClick);
}

void MapPortalPopup::DeInitialize()
{
    for (const Engine::Ref<MapDetailView>& view : MapDetails)
        if (view)
            view->OnMapClick.Remove(this, &MapPortalPopup::OnMapClick);
}

Engine::Task<> MapPortalPopup::OnSetupBeforeShow(int mapId)
{
    WithNewMap(mapId);
    return {};
}

void MapPortalPopup::WithNewMap(int mapId)
{
    const std::vector<MapInstance> maps = m_MapService->GetMaps(mapId);
    // Maps beyond the last view are left out; the rest are still shown.
    if (maps.size() > MapDetails.size())
        Orlamet::LogOf<MapPortalPopup>().Error("There are ", maps.size(), " maps, but only ", MapDetails.size(),
                                               " views of them");
    m_CurrentMap = nullptr;
    for (std::size_t i = 0; i < MapDetails.size(); i++)
    {
        MapDetails[i]->Owner().SetActive(i < maps.size());
        if (i >= maps.size())
            continue;
        MapDetails[i]->SetMapInstance(maps[i]);
        if (maps[i].IsCurrent)
            m_CurrentMap = MapDetails[i];
    }
    m_Clickable = true;
}

void MapPortalPopup::ScrollToCurrentMap()
{
    if (!m_CurrentMap)
        return;
    const Engine::UIPlace& content = *m_ScrollRect->Content();
    // Views were just switched on or off, so sizes and places are right only after a new layout.
    Engine::Layout::LayOutNow(Owner());
    const float view = m_ScrollRect->View().Size().x;
    const float room = content.Size().x - view;
    const float x = m_CurrentMap->Owner().GetPlace().LocalPosition().x - content.Rectangle().Low.x;
    // With a view of 800 in a content of 2000, room is 1200. A map at x 1000 and an offset of 0.5
    // give (1000 - 400) / 1200 = 0.5. If everything fits, there is nothing to scroll and it stays
    // 0.
    const float position = room > 0.0f ? std::clamp((x - view * m_OffsetFraction) / room, 0.0f, 1.0f) : 0.0f;
    Engine::ScrollTo(*m_ScrollRect, Engine::Axis::X, position, m_ScrollDuration).SetEase(Engine::Ease::InOutQuad);
}

void MapPortalPopup::OnMapClick(const MapInstance& map)
{
    // The order counts: a tap on a locked map stops at the first test and doesn't use up
    // m_Clickable. The exchange lets one travel through until WithNewMap sets it again.
    if (!map.IsPlayable || !std::exchange(m_Clickable, false))
        return;
    m_ScreenHolder->Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = map.MapId}});
    CloseScreen();
}

}
