#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/Toggles.h"
#include "Game/Map/State/MapInstance.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class ScrollArea;
}

namespace Vardun
{

class IMapService;

/// On from so much of a map.
class ProgressPoint final : public EventToggle
{
public:
    float ProgressValue = 0.0f;

    void SetProgress(float progress) { SetValue(progress >= ProgressValue); }

private:
    BOOST_DESCRIBE_CLASS(ProgressPoint, (EventToggle), (ProgressValue), (), ())
};

/// One map among those to which the player can travel. Its picture is its template's.
class MapDetailView final : public Engine::Component
{
public:
    Engine::Event<const MapInstance&> OnMapClick;

    void SetMapInstance(const MapInstance& map);
    /// Nothing before it has a map.
    void Click();

private:
    Engine::Ref<Engine::Label> NameLabel;
    Engine::Ref<EventToggle> LockedToggle;
    Engine::Ref<EventToggle> CurrentToggle;
    Engine::Ref<EventToggle> CompletedToggle;
    Engine::Ref<EventToggle> NewMapToggle;
    std::vector<Engine::Ref<ProgressPoint>> ProgressPoints;

    std::optional<MapInstance> m_Map;

    BOOST_DESCRIBE_CLASS(MapDetailView, (Engine::Component), (Click), (),
                         (NameLabel, LockedToggle, CurrentToggle, CompletedToggle, NewMapToggle, ProgressPoints))
};

/// The maps of the campaign side by side; a tap travels. It is shown with the id of a map that the player may enter
/// even if he has never been there.
class MapPortalPopup final : public Orlamet::ScreenView<MapPortalPopup, int>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void WithNewMap(int mapId);
    void ScrollToCurrentMap();

private:
    Engine::Task<> OnSetupBeforeShow(int mapId) override;
    void OnShow(bool isOnTop) override { ScrollToCurrentMap(); }
    void OnMapClick(const MapInstance& map);

    std::vector<Engine::Ref<MapDetailView>> MapDetails; // all in the strip, unless they are given
    Engine::Ref<Engine::ScrollArea> m_ScrollRect;
    float m_OffsetFraction = 0.5f; // of the view's width: there the current map comes to lie
    float m_ScrollDuration = 0.5f;

    IMapService* m_MapService = nullptr;
    Engine::Ref<MapDetailView> m_CurrentMap;
    bool m_Clickable = false;

    BOOST_DESCRIBE_CLASS(MapPortalPopup, (View), (), (), (MapDetails, m_ScrollRect, m_OffsetFraction, m_ScrollDuration))
};

}
