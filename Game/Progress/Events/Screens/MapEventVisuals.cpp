/*
 * Shows the popups of events played on a map: the map itself, its progress, the camps left and the
 * chests. Both kinds share ShowMap. The plain one calls it once for each Setup; the one with
 * intervals calls it again when the interval changes, and can show objects as back before the map
 * has been refreshed.
 */
#include "Game/Progress/Events/Screens/MapEventVisuals.h"

#include "Engine/Text/Format.h"
#include "Engine/UI/Bar.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Screens/MapInstanceDetail.h"
#include "Game/Progress/Events/Modes/MapGameModes.h"
#include "Game/Progress/Events/Screens/EventPrizes.h"

namespace Vardun
{

ENGINE_TYPE(MapEventVisualBase);
ENGINE_TYPE(MapGameModeVisualPrefab);
ENGINE_TYPE(IntervalMapGameModeVisualPrefab);

void MapEventVisualBase::ShowMap(const EventMap& map, std::span<const int> revived)
{
    MapInstance instance = map.Instance();
    // Without data there is no list of active objects to add to, and everything counts as there
    // anyway.
    if (instance.Data && !revived.empty())
    {
        // A copy, so that showing the revived objects does not change the event's own map. With 3
        // and 7 active and 3 and 9 revived, the copy holds 3, 7 and 9; the test in the loop keeps
        // 3 from being added twice.
        const auto refreshed = std::make_shared<MapData>(*instance.Data);
        for (const int id : revived)
            if (!refreshed->IsActive(id))
                refreshed->ActiveInteractables.push_back(id);
        // Must happen before the lines below, so that graphic, progress, camps and chests agree
        // about the revived objects.
        instance.Data = refreshed;
    }
    m_MapGraphic->SetMapInstance(instance);
    m_ProgressBar->SetValue(instance.Progress());

    // Reads the instance by reference, and so sees the copy with the revived objects.
    const auto isThere = [&](const BaseInteractableSettings& object) {
        return !instance.Data || instance.Data->IsActive(object.Id);
    };
    const auto camps = static_cast<int>(std::ranges::count_if(map.Objects().Battles, isThere));
    m_Camps->SetText(Engine::Format("{0}", camps));

    std::vector<EventPrize> prizes;
    // A chest no longer active on the map counts as won, and a revived one as still to be won.
    for (const ChestInteractableSettings& chest : map.Objects().Chests)
        prizes.push_back({.Chest = chest.Chest, .IsWon = !isThere(chest)});
    // Puts chests of the same kind side by side; being stable, it leaves those with equal ids in
    // the order of the map.
    std::ranges::stable_sort(prizes, {}, [](const EventPrize& prize) { return prize.Chest->Id(); });
    Prizes->Create(prizes);
}

void MapGameModeVisualPrefab::Initialize(IVardunGameContext& context, MapGameMode& mode)
{
    m_Mode = &mode;
    VardunEventVisualPrefab::Initialize(context);
    ShowRules(mode.Definition.Environment());
}

void MapGameModeVisualPrefab::Setup(ITimedEvent& timedEvent)
{
    // Stores the event in m_Event, as the base class asks; ShowInterval and EachFrame of the other
    // popup rely on the same step.
    MapEventVisualBase::Setup(timedEvent);
    ShowMap(m_Mode->Map());
}

void IntervalMapGameModeVisualPrefab::Initialize(IVardunGameContext& context, RefreshingMapGameMode& mode)
{
    m_Mode = &mode;
    VardunEventVisualPrefab::Initialize(context);
    ShowRules(mode.Definition.Environment());
}

void IntervalMapGameModeVisualPrefab::Setup(ITimedEvent& timedEvent)
{
    MapEventVisualBase::Setup(timedEvent);
    ShowInterval();
}

void IntervalMapGameModeVisualPrefab::ShowInterval()
{
    // Remembered so that EachFrame draws the map again only when the interval changes, not at each
    // frame.
    m_CurrentInterval = m_Mode->CurrentInterval();
    // Off in the last interval: with 3 of them it shows for 0 and 1, but not for 2.
    m_NextInterval->SetActive(m_CurrentInterval + 1 < m_Mode->IntervalCount());
    // A due refresh is shown ahead of time through ShowMap's copy. After the end the map stays as
    // the player left it.
    if (m_Mode->IsRefreshDue() && !m_Event->Finished())
        ShowMap(m_Mode->Map(), m_Mode->Definition.RefreshingInteractableIds);
    else
        ShowMap(m_Mode->Map());
}

void IntervalMapGameModeVisualPrefab::EachFrame()
{
    // Before the first Setup there is no event, and ShowInterval would read it.
    if (!m_Event)
        return;
    m_Countdown.Show(*m_IntervalRemaining, m_Mode->IntervalRemaining);
    if (m_CurrentInterval != m_Mode->CurrentInterval())
        ShowInterval();
}

void IntervalMapGameModeVisualPrefab::AdvanceInterval()
{
    if (m_Mode)
        SkipInterval(*m_Mode);
}

}
