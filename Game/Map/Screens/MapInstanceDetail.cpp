/*
 * Fills one row from a map and sets its marks for locked, current, new and completed.
 * SetMapInstance stores the map first, because the progress shown afterwards is read from the
 * stored copy.
 */
#include "Game/Map/Screens/MapInstanceDetail.h"

#include "Engine/UI/Button.h"

namespace Vardun
{

ENGINE_TYPE(MapInstanceDetail);
ENGINE_TYPE(MapInstancePanel);

void MapInstanceDetail::SetMapInstance(const MapInstance& map)
{
    m_Map = map;
    ResetUnlock();
    Graphic->SetPicture(map.Settings->Graphic);
    NameLabel->SetText(map.Settings->Name());
    SetLocked(!map.IsPlayable);
    SetSelected(map.IsCurrent);
    SetNew(map.IsNew);
    SetCompleted(GetProgress() >= 100.0f);
    RefreshProgress();
}

void MapInstanceDetail::ResetUnlock()
{
    for (const Engine::Ref<Engine::SceneObject>& object : HideOnSet)
        if (object)
            object->SetActive(false);
}

void MapInstanceDetail::SetLocked(bool locked)
{
    if (LockedObject)
        LockedObject->SetActive(locked);
    if (auto* button = Owner().Get<Engine::Button>())
        button->SetUsable(!locked);
}

void MapInstanceDetail::SetNew(bool isNew)
{
    // Unlike the other marks this one is just an event: for a map that isn't new, nobody is told.
    if (isNew)
        OnNewMap();
}

void MapInstanceDetail::SetCompleted(bool completed)
{
    for (const Engine::Ref<Engine::SceneObject>& object : CompletedOverlay)
        object->SetActive(completed);
}

void MapInstanceDetail::RefreshProgress()
{
    // A progress of 0.125 reads "12.5 %", while none at all reads "0 %" without a decimal.
    PercentageLabel->SetText(GetProgress() > 0.0f ? Engine::Format("{0:F1} %", GetProgress()) : "0 %");
}

void MapInstancePanel::SetupPrefab(const MapInstance& map, MapInstanceDetail& row)
{
    row.SetMapInstance(map);
    OnMapClick.CopyTo(row.OnMapClick);
}

}
